/*
 * Keeps a value within limits and mirrors it in the anchors or fill amount of other objects.
 * Changes run through Bounded, then Show, then the event; the slider feeds pointer positions into
 * that same path.
 */
#include "engine/ui/slider.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/image.h"
#include "engine/ui/members.h"

namespace engine {

float ProgressBar::Share() const {
    return most_ > least_ ? (value_ - least_) / (most_ - least_) : 0;
}

float ProgressBar::Bounded(float value) const {
    // std::clamp needs an upper bound no lower than the lower one, so reversed limits collapse to
    // `least_`.
    return std::clamp(whole_ ? std::round(value) : value, least_, std::max(least_, most_));
}

void ProgressBar::SetValue(float value) {
    // Compares after rounding and clamping: with whole numbers, moving from 3 to 3.4 tells nobody.
    if (Bounded(value) == value_) return;
    SetValueWithoutEvent(value);
    changes_.Emit(value_);
}

void ProgressBar::SetValueWithoutEvent(float value) {
    value_ = Bounded(value);
    Show();
}

void ProgressBar::SetLimits(float least, float most) {
    least_ = least;
    most_ = most;
    SetValue(value_);
    // SetValue returns early when the value still fits, yet its share may have moved: 5 is half of
    // 0..10 but a quarter of 0..20.
    Show();
}

void ProgressBar::Show() {
    const float share = std::clamp(Share(), 0.0f, 1.0f);
    if (fill_) {
        auto* image = fill_->Get<Image>();
        Transform& place = fill_->GetTransform();
        if (image && image->Kind() == ImageKind::Filled)
            image->SetFillAmount(share);
        else
            place.SetAnchors(place.AnchorMin(), {share, place.AnchorMax().y});
    }
    if (handle_) {
        Transform& place = handle_->GetTransform();
        place.SetAnchors({share, place.AnchorMin().y}, {share, place.AnchorMax().y});
    }
}

void Slider::Follow(const PointerEvent& event) {
    if (!IsInteractable()) return;
    const Transform& place = GetTransform();
    const Rect area = place.LocalRect();
    // With the left edge at -100 and a width of 200, a local x of 50 gives 150/200 = 0.75 of the
    // range.
    if (area.width > 0)
        SetValue(Lerp(least_, most_,
                      std::clamp((place.WorldToLocal(event.position).x - area.x) / area.width, 0.0f, 1.0f)));
}

void ProgressBar::Members(base::MembersOf<ProgressBar>& list) {
    list.Add("Value", &ProgressBar::value_)
        .Add("Least", &ProgressBar::least_)
        .Add("Most", &ProgressBar::most_)
        .Add("Whole", &ProgressBar::whole_)
        .Add("Fill", &ProgressBar::fill_)
        .Add("Handle", &ProgressBar::handle_)
        .Inherit<Control>();
}
void Slider::Members(base::MembersOf<Slider>& list) {
    list.Inherit<ProgressBar>();
}
ENGINE_COMPONENT(ProgressBar)
ENGINE_COMPONENT(Slider)

}  // namespace engine

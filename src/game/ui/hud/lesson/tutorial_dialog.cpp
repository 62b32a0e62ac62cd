/*
 * Shows the tutorial's texts one after another in a box that keeps out of the way. Show puts up
 * the first text and queues the others; each OK takes the next from the queue or hides the box.
 * With every text the box remembers what the hand points at and looks for a height at which it
 * covers nothing important. Each frame it then checks that this thing is still there and that no
 * hand points at another.
 */
#include "game/ui/hud/lesson/tutorial_dialog.h"

#include <algorithm>
#include <array>

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/ui/hud/lesson/tutorial_hands.h"
#include "game/ui/lobby_places.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/neighbours.h"

namespace QX {

// In the order of Height, whose value is the index: Low is 250, Middle 886, High 1050. A new
// height needs its entry here, or at() throws.
static constexpr std::array<float, 3> ContentRectY{250, 886, 1050};

// What the hand points at is to be seen, most of which is above the fingertip.
static bool HidesPointedPlace(const engine::Transform& content) {
    constexpr float beside = 80, below = 115;
    const engine::Rect box = content.LocalRect();
    // Measured in the box's own coordinates. A place counts as covered up to 80 beside or above
    // the box and up to 115 below it, because the hand reaches up from the place.
    const engine::Rect covered = engine::Rect::FromCorners(box.Min() - engine::Vec2{beside, below},
                                                           box.Max() + engine::Vec2{beside, beside});
    const auto isCovered = [&](engine::Vec2 place) { return covered.Contains(content.WorldToLocal(place)); };
    return std::ranges::any_of(TutorialHandClick::Places(), isCovered) ||
           std::ranges::any_of(TutorialHandMerge::Places(), isCovered);
}

static bool Hides(const engine::Transform& content, const engine::Object* thing) {
    constexpr float portrait = 60;  // so much higher than the box
    constexpr float rim = 40;       // of a picture, where nothing is drawn
    if (!thing || !thing->ActiveInTree()) return false;
    const engine::Rect seen = thing->GetTransform().WorldRect(), box = content.LocalRect();
    // The thing shrinks by 40 on each side and the box grows by 60 at the top, so touching the
    // empty rim of a picture doesn't count.
    return engine::Rect::FromCorners(content.WorldToLocal(seen.Min()), content.WorldToLocal(seen.Max()))
        .Grown(-rim)
        .Overlaps(engine::Rect::FromCorners(box.Min(), box.Max() + engine::Vec2{0, portrait}));
}

static engine::Object* PointedThing() {
    engine::Object* const tapped = TutorialHandClick::Target();
    return tapped ? tapped : TutorialHandMerge::Target();
}

void TutorialDialog::Construct(base::Container& scene) {
    Instance = this;
    places_ = &scene.Resolve<LobbyPlaces>();
    Subscriptions() += OnClickSoundAsObservable(*buttonOK_).Subscribe([this](base::Unit) { OnClickOK(); });
}

void TutorialDialog::Show(const std::string& term, Height height) {
    locTerms_.clear();
    ShowTerm(term, height);
}
void TutorialDialog::Show(const std::vector<std::string>& terms, Height height) {
    if (terms.empty()) return;
    // An empty list has returned before this and leaves both the shown text and the queue alone.
    locTerms_.assign(terms.begin() + 1, terms.end());
    ShowTerm(terms.front(), height);
}

void TutorialDialog::ShowTerm(const std::string& term, Height height) {
    text_->SetTerm(term);
    // Read anew for each text, so one said after the hand has moved on belongs to the new thing.
    pointed_ = engine::Ref(PointedThing());
    // Comes before the box shrinks to 0.6, because the checks measure in its local coordinates,
    // which scale with it.
    Place(height);
    // A box already on screen only changes its text and height; the pop is for one that was
    // hidden.
    if (GetObject().ActiveSelf()) return;
    GetObject().SetActive(true);
    engine::Transform& content = contentRect_->GetTransform();
    engine::KillTweens(*contentRect_);
    content.SetScale(0.6f);
    engine::ScaleTo(*contentRect_, 1, 0.25f).SetEase(engine::Ease::OutBack);
}

bool TutorialDialog::IsInRoom() const {
    return places_->Place().Value() == LobbyPlace::Room;
}
bool TutorialDialog::HidesWhatMatters() const {
    const engine::Transform& content = contentRect_->GetTransform();
    return HidesPointedPlace(content) || (IsInRoom() && (Hides(content, NextFurniture.Get()) ||
                                                         Hides(content, &places_->Rooms()->ChoiceWindow())));
}
bool TutorialDialog::HidesFurniture() const {
    const engine::Transform& content = contentRect_->GetTransform();
    return IsInRoom() &&
           std::ranges::any_of(Furniture, [&](const auto& thing) { return Hides(content, thing.Get()); });
}

// As near to its usual height as it hides nothing.
void TutorialDialog::Place(Height height) {
    constexpr float lowest = 250, highest = 1440, step = 10;
    const float usual = ContentRectY.at(static_cast<std::size_t>(height));
    engine::Transform& content = contentRect_->GetTransform();
    const auto isFreeAt = [this, &content](float y, bool furnitureToo) {
        // The check moves the box itself, so a successful one leaves it in place, and a failed
        // search has to set the usual height again at the end.
        content.SetPosition({content.Position().x, y});
        return y >= lowest && y <= highest && !HidesWhatMatters() && !(furnitureToo && HidesFurniture());
    };
    // Goes outwards by 10, upwards first: from 886 it tries 896, 876, 906, 866. From 250 only the
    // way up is within the limits. The second round accepts covering furniture that already stands
    // there.
    for (const bool furnitureToo : {true, false})
        for (float away = 0; away <= highest - lowest; away += step)
            if (isFreeAt(usual + away, furnitureToo) || isFreeAt(usual - away, furnitureToo)) return;
    content.SetPosition({content.Position().x, usual});
}

// Words that came with a hand make no sense beside another one, nor without the thing that they are about.
void TutorialDialog::OnLateUpdate() {
    if (!pointed_) return;
    const engine::Object* const pointed = PointedThing();
    // No hand at all is no reason to hide: the text stays while its thing is active. Hiding leaves
    // the queue untouched.
    if (!pointed_->ActiveInTree() || (pointed && pointed != pointed_.Get())) Hide();
}

bool TutorialDialog::IsSaying(std::string_view term) const {
    return GetObject().ActiveSelf() && text_->Term() == term;
}

void TutorialDialog::OnClickOK() {
    if (locTerms_.empty()) {
        Hide();
    } else {
        // A copy, since pop_front destroys the string that front() refers to.
        const std::string next = locTerms_.front();
        locTerms_.pop_front();
        ShowTerm(next, Height::Low);
    }
    // Sent last and for every OK, so listeners find the next text already up or the box hidden,
    // and may call Show themselves.
    subjectOk_.Emit();
}

void TutorialDialog::Members(base::MembersOf<TutorialDialog>& list) {
    list.Add("Text", &TutorialDialog::text_)
        .Add("ButtonOK", &TutorialDialog::buttonOK_)
        .Add("ContentRect", &TutorialDialog::contentRect_);
}
ENGINE_COMPONENT(TutorialDialog)

}  // namespace QX

/*
 * Shows and hides named panels by moving one number, the share, between 0 (out of sight) and 1 (in
 * place). Show and Hide set the state, emit the start event and then either finish at once or let
 * a tween feed Pose until the finishing method runs. Two static lists of raw pointers hold the
 * constructed views and those on show. Because receivers may call back into the view, code that
 * runs after such a call first compares the change counter.
 */
#include "engine/ui/view.h"

#include <algorithm>

#include "base/log.h"
#include "engine/ui/members.h"

namespace engine {

static constexpr float ShowSeconds = 0.3f, HideSeconds = 0.2f;
static std::vector<UIView*> allViews, visibleViews;

std::vector<UIView*> UIView::VisibleViews() {
    return visibleViews;
}

static UIView* FindIn(const std::vector<UIView*>& views, std::string_view name, std::string_view category) {
    for (UIView* view : views)
        if (view->ViewName() == name && view->Category() == category) return view;
    return nullptr;
}

// Also true while the view is still showing, unlike the member without arguments, which waits for
// the end of the animation.
bool UIView::IsVisible(std::string_view name, std::string_view category) {
    return FindIn(visibleViews, name, category);
}
UIView* UIView::Find(std::string_view name, std::string_view category) {
    return FindIn(allViews, name, category);
}

// Looks only in the default category; a view of another category is reported as missing.
UIView* UIView::ShowByName(std::string_view name, bool instant) {
    UIView* view = Find(name);
    if (view)
        view->Show(instant);
    else
        base::LogWarning("There is no view '" + std::string(name) + "' to show");
    return view;
}

void UIView::Construct(base::Container&) {
    allViews.push_back(this);
    // The rest pose must be read before the first Pose, which places the panel relative to it.
    restPosition_ = Panel().GetTransform().Position();
    restScale_ = Panel().GetTransform().Scale();
    GetObject().SetActive(false);
}

void UIView::OnDestroyed() {
    std::erase(allViews, this);
    std::erase(visibleViews, this);
}

void UIView::Show(bool instant) {
    if (state_ == ViewState::Showing || state_ == ViewState::Visible) return;
    // If a receiver of the start event hides the view, change_ goes from, say, 1 to 2 while this
    // call still holds 1, so it stops and leaves the rest to the newer call.
    const unsigned change = ++change_;
    running_.Kill();
    state_ = ViewState::Showing;
    visibleViews.push_back(this);
    if (showAnimation_ == ViewAnimation::None) instant = true;
    // Posed before the object becomes active, so that it does not appear in its old place. After
    // an interrupted hide share_ is still between 0 and 1, and the view turns round from there.
    Pose(showAnimation_, instant ? 1 : share_);
    GetObject().SetActive(true);
    showStarts_.Emit();
    if (change != change_) return;
    if (instant)
        FinishShow();
    else
        Animate(showAnimation_, 1, ShowSeconds, Ease::OutBack, &UIView::FinishShow);
}

void UIView::FinishShow() {
    state_ = ViewState::Visible;
    showEnds_.Emit();
}

void UIView::Hide(bool instant) {
    if (state_ == ViewState::Hiding || state_ == ViewState::Hidden) return;
    const unsigned change = ++change_;
    running_.Kill();
    state_ = ViewState::Hiding;
    // Leaves the list before the event, so receivers no longer find it among the visible views.
    std::erase(visibleViews, this);
    hideStarts_.Emit();
    if (change != change_) return;
    if (instant || hideAnimation_ == ViewAnimation::None)
        FinishHide();
    else
        Animate(hideAnimation_, 0, HideSeconds, Ease::InQuad, &UIView::FinishHide);
}

void UIView::FinishHide() {
    const unsigned change = change_;
    state_ = ViewState::Hidden;
    // An instant hide runs no tween, so the share is reset here; otherwise the next Show would
    // start from the place where the panel already is.
    share_ = 0;
    GetObject().SetActive(false);
    // Deactivating the object may lead to another Show or Hide; then the end of this one is not
    // announced.
    if (change == change_) hideEnds_.Emit();
}

void UIView::Animate(ViewAnimation kind, float end, float seconds, Ease ease, void (UIView::*finish)()) {
    // A slide that swings past its end would show what lies behind the panel's edge.
    if (kind != ViewAnimation::Pop && ease == Ease::OutBack) ease = Ease::OutCubic;
    running_ = Tween::Value(
        seconds, [this, kind, from = share_, end](float share) { Pose(kind, Lerp(from, end, share)); });
    running_.SetTarget(*this).SetUnscaled().SetEase(ease).OnComplete([this, finish] { (this->*finish)(); });
}

void UIView::Pose(ViewAnimation kind, float share) {
    share_ = share;
    Transform& place = Panel().GetTransform();
    const float hidden = 1 - share;
    Vec2 away;
    if (kind == ViewAnimation::SlideUp) away = {0, -1};
    if (kind == ViewAnimation::SlideDown) away = {0, 1};
    if (kind == ViewAnimation::SlideLeft) away = {1, 0};
    if (kind == ViewAnimation::SlideRight) away = {-1, 0};
    // SlideUp at share 0.25 puts the panel three quarters of the view's height from its rest
    // position, on the negative side. The distance is the size of the view, not of the panel.
    place.SetPosition(restPosition_ + away * GetTransform().Size() * hidden);
    // Pop grows from 0.7 of the rest scale: share 0.5 gives 0.85, and an overshoot to 1.1 gives
    // 1.03.
    place.SetScale(restScale_ * (kind == ViewAnimation::Pop ? 1 - 0.3f * hidden : 1.0f));
    const bool fades = kind == ViewAnimation::Pop || kind == ViewAnimation::Fade;
    auto* group = GetObject().Get<CanvasGroup>();
    if (!group && fades) group = &GetObject().Add<CanvasGroup>();
    // The clamp keeps the overshoot of Pop out of the alpha. Kinds that do not fade set it back to
    // 1, since an interrupted fade may have left it lower.
    if (group) group->SetAlpha(fades ? std::clamp(share, 0.0f, 1.0f) : 1);
}

void UIView::Members(base::MembersOf<UIView>& list) {
    list.Add("ViewName", &UIView::viewName_)
        .Add("Category", &UIView::category_)
        .Add("ShowAnimation", &UIView::showAnimation_)
        .Add("HideAnimation", &UIView::hideAnimation_)
        .Add("Panel", &UIView::panel_);
}
ENGINE_COMPONENT(UIView)

}  // namespace engine

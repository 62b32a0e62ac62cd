/*
 * Shows a picture while its count of locks is above zero. SetCount stores the number and starts
 * Follow unless one is running; Follow then plays animations until the picture agrees with the
 * count.
 */
#include "game/community/friends/views/fx_ui_view.h"

#include <algorithm>

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/members.h"
#include "game/ui/misc/fade.h"

namespace QX {

void FXUIView::Construct(base::Container&) {
    picture_->SetActive(false);
}

// Whoever gave a lock back when the view was gone already has nothing to tell it.
base::Subscription FXUIView::ScopeLock() {
    Inc();
    return base::Subscription([view = engine::Ref<FXUIView>(*this)] {
        if (view) view->Dec();
    });
}

void FXUIView::SetCount(int count) {
    // Surplus releases stop at 0, so they cannot use up a later lock.
    _count = std::max(0, count);
    if (!isRunning_ && IsActiveAndEnabled()) base::Start(GetLife(), Follow());
}

// What changed during an animation follows behind it.
base::Task<> FXUIView::Follow() {
    isRunning_ = true;
    while (currentOnOff != (_count > 0)) {
        const bool onOff = _count > 0;
        co_await StartFX(onOff);
        // Set only after the animation, then compared with the latest count: a count that goes 1,
        // 0, 1 meanwhile needs no second animation.
        currentOnOff = onOff;
    }
    isRunning_ = false;
}

base::Task<> FXUIView::StartFX(bool onOff) {
    constexpr float half = 0.25f, wide = 1.2f;
    if (onOff) {
        picture_->GetTransform().SetScale(1);
        FadeForce(picture_->Need<engine::Image>(), true, 0.2f);
    }
    co_await engine::ScaleTo(*picture_, wide, half).End();
    co_await engine::ScaleTo(*picture_, onOff ? 1.f : 0.f, half).End();
    picture_->SetActive(onOff);
}

void FXUIView::OnDisabled() {
    GetLife().CancelAll();
    engine::KillTweens(*picture_);
    picture_->SetActive(false);
    // A cancelled Follow does not reach its last line. Left set, isRunning_ would keep SetCount
    // from starting another.
    currentOnOff = isRunning_ = false;
}

void FXUIView::Members(base::MembersOf<FXUIView>& list) {
    list.Add("Picture", &FXUIView::picture_);
}
ENGINE_COMPONENT(FXUIView)

}  // namespace QX

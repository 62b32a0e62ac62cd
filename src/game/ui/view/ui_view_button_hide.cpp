/*
 * Closes the enclosing view on a click, once the button has been enabled for ReleaseTime.
 */
#include "game/ui/view/ui_view_button_hide.h"

#include "base/scheduler.h"
#include "engine/core/object.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

void UIViewButtonHide::Construct(base::Container&) {
    uiView_ = GetObject().GetInParents<engine::UIView>();
    uiViewBase_ = GetObject().GetInParents<UIViewBase>();
    // Clicks in the deaf time are dropped before the throttle and so don't start its half second,
    // in which further clicks after an accepted one are ignored.
    Subscriptions() += WithClickSound(GetObject()
                                          .Need<engine::Button>()
                                          .Clicks()
                                          .Where([this](base::Unit) { return isReleased_; })
                                          .ThrottleFirst(0.5))
                           .Subscribe([this](base::Unit) { Close(); });
}

void UIViewButtonHide::Close() {
    // Preferred over the bare view, because its Hide also handles the stack.
    if (uiViewBase_)
        uiViewBase_->Hide();
    else if (uiView_)
        uiView_->Hide();
}

void UIViewButtonHide::OnEnabled() {
    isReleased_ = false;
    release_ =
        base::Scheduler::Current().After(ReleaseTime, base::TimeKind::Scaled, [this] { isReleased_ = true; });
}

ENGINE_COMPONENT(UIViewButtonHide)

}  // namespace QX

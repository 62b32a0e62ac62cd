#include "game/ui/view/ui_view_button_hide.h"

#include "base/scheduler.h"
#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

void UIViewButtonHide::Construct(base::Container&) {
    button_ = &GetObject().Need<engine::Button>();
    uiView_ = GetObject().GetInParents<engine::UIView>();
    uiViewBase_ = GetObject().GetInParents<UIViewBase>();
    Subscriptions() += OnClickSoundAsObservable(*button_).ThrottleFirst(0.5).Subscribe([this](base::Unit) { Close(); });
}

void UIViewButtonHide::Close() {
    if (uiViewBase_)
        uiViewBase_->Hide();
    else if (uiView_)
        uiView_->Hide();
}

void UIViewButtonHide::OnEnabled() {
    button_->SetInteractable(false);
    release_ = base::Scheduler::Current().After(ReleaseTime, base::TimeKind::Scaled,
                                                [this] { button_->SetInteractable(true); });
}

void UIViewButtonHide::OnDisabled() {
    release_.End();
    button_->SetInteractable(true);
}

const base::MemberTable& UIViewButtonHide::Members() {
    static const base::MemberTable table = base::MembersOf<UIViewButtonHide>().Table();
    return table;
}
ENGINE_COMPONENT(UIViewButtonHide)

}  // namespace QX

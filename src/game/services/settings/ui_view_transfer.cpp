#include "game/services/settings/ui_view_transfer.h"

#include "engine/ui/members.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

void UIViewTransferStart::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Subscriptions() += OnClickSoundAsObservable(*Btn_Submit).Subscribe([](base::Unit) {});
}
void UIViewTransferStart::OnStartShow() {
    UIViewBase::OnStartShow();
    Input_Code->SetText("");
}
const base::MemberTable& UIViewTransferStart::Members() {
    static const base::MemberTable table = base::MembersOf<UIViewTransferStart>()
                                               .Add("InputCode", &UIViewTransferStart::Input_Code)
                                               .Add("ButtonSubmit", &UIViewTransferStart::Btn_Submit)
                                               .Inherit<UIViewBase>()
                                               .Table();
    return table;
}
ENGINE_COMPONENT(UIViewTransferStart)

void UIViewTransferThanks::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Subscriptions() += OnClickSoundAsObservable(*buttonOK_).First().Subscribe([this](base::Unit) { Hide(); });
}
const base::MemberTable& UIViewTransferThanks::Members() {
    static const base::MemberTable table = base::MembersOf<UIViewTransferThanks>()
                                               .Add("ButtonOK", &UIViewTransferThanks::buttonOK_)
                                               .Inherit<UIViewBase>()
                                               .Table();
    return table;
}
ENGINE_COMPONENT(UIViewTransferThanks)

}  // namespace QX

/*
 * Runs two small views: one empties its code field whenever it begins to show, the other closes
 * itself on a click.
 */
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
    // Drops what was typed during an earlier show, as the same field serves again.
    Input_Code->SetText("");
}
void UIViewTransferStart::Members(base::MembersOf<UIViewTransferStart>& list) {
    list.Add("InputCode", &UIViewTransferStart::Input_Code)
        .Add("ButtonSubmit", &UIViewTransferStart::Btn_Submit)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewTransferStart)

void UIViewTransferThanks::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    // First lets a single click through, so a quick second one does not call Hide on a view that
    // is already closing.
    Subscriptions() += OnClickSoundAsObservable(*buttonOK_).First().Subscribe([this](base::Unit) { Hide(); });
}
void UIViewTransferThanks::Members(base::MembersOf<UIViewTransferThanks>& list) {
    list.Add("ButtonOK", &UIViewTransferThanks::buttonOK_).Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewTransferThanks)

}  // namespace QX

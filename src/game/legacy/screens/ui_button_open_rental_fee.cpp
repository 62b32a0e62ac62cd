/*
 * Opens the rental fee popup from the lobby, and shows an icon once the coin timer reports that it
 * is complete. OnStart subscribes to that message and to the clicks of the button on the same
 * object, if there is one.
 */
#include "game/legacy/screens/ui_button_open_rental_fee.h"

#include "base/message_broker.h"
#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "game/legacy/framework/popup_library.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/legacy/screens/coin_save_manager.h"
#include "game/legacy/screens/tutorial_manager_lobby.h"

namespace Legacy {

void UIButtonOpenRentalFee::OnStart() {
    Subscriptions() += base::Receive<CoinTimeSecondComplete>().Subscribe(
        [this](const CoinTimeSecondComplete&) { iconFull_->SetActive(true); });
    if (const auto* const button = GetObject().Get<engine::Button>())
        Subscriptions() += button->Clicks().Subscribe([this](base::Unit) { OnClick(); });
}

void UIButtonOpenRentalFee::OnClick() {
    iconFull_->SetActive(false);
    TutorialManager_Lobby* const tutorial = TutorialManager_Lobby::Instance();
    // The check matters, because SetEndTutorial calls the stored end callback whether or not a
    // tour is running. Ending the tour first also takes its blocker away before the popup opens.
    if (tutorial && tutorial->IsTutorialInProgress()) tutorial->SetEndTutorial();
    ShowPopup(&PopupLibrary::RentalFeePopup);
}

void UIButtonOpenRentalFee::Members(base::MembersOf<UIButtonOpenRentalFee>& list) {
    list.Add("FxArrow", &UIButtonOpenRentalFee::fxArrow_).Add("IconFull", &UIButtonOpenRentalFee::iconFull_);
}
ENGINE_COMPONENT(UIButtonOpenRentalFee)

}  // namespace Legacy

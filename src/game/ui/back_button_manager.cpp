/*
 * Listens for device buttons from Initialize until Dispose and passes a press of back down a chain
 * that stops at the first taker, so one press makes one step.
 */
#include "game/ui/back_button_manager.h"

#include "base/message_broker.h"
#include "engine/ui/cover.h"
#include "engine/ui/pointer.h"
#include "engine/ui/view.h"
#include "game/ui/lobby_places.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/view/ui_view_name.h"

namespace QX {

void BackButtonManager::Initialize() {
    messages_ = base::Receive<engine::DeviceButton>().Subscribe([this](const engine::DeviceButton& button) {
        if (button.name == engine::BackButton) OnBack();
    });
}

void BackButtonManager::OnBack() {
    if (engine::Cover::TakeBackKey()) return;
    if (screenManager_.ScreenState().Value() == ScreenState::InGame)
        screenManager_.TransitionLobby();
    else
        MoveToBack();
}

void BackButtonManager::MoveToBack() {
    // The result tells whether the press was used up here; only if not is the exit view
    // considered, and it is not shown again while CheckView finds it.
    if (places_.ClosePanel()) return;
    if (!UIViewManager::CheckView(UIViewName::ExitGame)) engine::UIView::ShowByName(UIViewName::ExitGame);
}

}  // namespace QX

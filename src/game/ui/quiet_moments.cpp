/*
 * Answers from the present state whether the home screen is undisturbed; nothing is kept, so ask
 * again each time.
 */
#include "game/ui/quiet_moments.h"

#include "game/data/save/user_data.h"
#include "game/ui/home_map.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/neighbours.h"
#include "game/ui/screen_transition.h"
#include "game/ui/ui_view_manager.h"

namespace QX {

bool QuietMoments::IsNow() const {
    // Without a lobby HUD there is nothing that could be held.
    const bool isHudFree = !LobbyUIManager::Instance || !LobbyUIManager::Instance->IsHeld();
    // The state says Lobby while the curtain still opens, so IsChanging is asked too.
    return !userData_.AwaySince && grounds_.HasStarted() && !story_.IsProgress().Value() && isHudFree &&
           views_.IsEmpty() && ScreenTransition::ScreenState() == ScreenState::Lobby &&
           !screens_.IsChanging();
}

}  // namespace QX

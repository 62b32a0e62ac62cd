/*
 * Sends a lobby button's click to the reports only while the scene's ScreenManager stands at
 * Lobby; a scene without a ScreenManager counts as elsewhere.
 */
#include "game/services/settings/lobby_click.h"

#include "game/reports/app_event_manager.h"
#include "game/ui/screen_manager.h"

namespace QX {

bool IsInLobby(base::Container& scene) {
    const auto* const screens = scene.TryResolve<ScreenManager>();
    return screens && screens->ScreenState().Value() == ScreenState::Lobby;
}

void ReportLobbyClick(base::Container& scene, LobbyButtonCategory button) {
    if (IsInLobby(scene)) AppEventManager::LogEvent_Lobby_ButtonClicked(button);
}

}  // namespace QX

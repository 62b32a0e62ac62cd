#pragma once

#include <string_view>

#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/hud/top_bar/top_ui_manager.h"

namespace QX::HudKeys {

// Under which name each part of the rooms holds the top bar and the lobby's buttons: with one name for all,
// the window's closing would bring them back in the middle of the talk that its purchase began.
inline constexpr std::string_view SlotWindow = "SlotWindow", Cutscene = "Cutscene", Completion = "EpisodeEnd",
                                  Picker = "EpisodePicker", Opening = "EpisodeOpening",
                                  Looking = "EpisodeLook";

inline void Push(std::string_view key, TopUIType top) {
    if (TopUIManager::Instance) TopUIManager::Instance->Push(key, top);
    if (LobbyUIManager::Instance) LobbyUIManager::Instance->Push(key, LobbyBtnType::Default);
}
inline void Pop(std::string_view key) {
    if (TopUIManager::Instance) TopUIManager::Instance->Pop(key);
    if (LobbyUIManager::Instance) LobbyUIManager::Instance->Pop(key);
}

}  // namespace QX::HudKeys

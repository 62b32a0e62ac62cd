#pragma once

#include "game/sound/game_sound_manager.h"

namespace QX {

// For authored components; services are handed their IGameSoundManager. Outside of the game scene nothing is
// heard.
inline void PlaySfx(SFX sound) {
    if (GameSoundManager::Instance) GameSoundManager::Instance->PlaySfx(sound);
}
inline void PlaySfx(LobbySFX sound) {
    if (GameSoundManager::Instance) GameSoundManager::Instance->PlaySfx(sound);
}

}  // namespace QX

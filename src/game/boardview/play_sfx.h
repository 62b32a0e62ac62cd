/*
 * Plays a sound, or does nothing while no sound manager exists.
 */
#pragma once

#include "game/sound/game_sound_manager.h"

namespace QX {

inline void PlaySfx(SFX sound) {
    if (GameSoundManager::Instance) GameSoundManager::Instance->PlaySfx(sound);
}

}  // namespace QX

#pragma once

#include "game/sound/play_sfx.h"

// What is heard while a room is furnished.
namespace QX::EpisodeSounds {

inline void Click() {
    PlaySfx(SFX::qx_common_click);
}
// Each variant has its tone.
inline void Look(int variant) {
    constexpr SFX tones[] = {SFX::qx_room_look_1, SFX::qx_room_look_2, SFX::qx_room_look_3};
    PlaySfx(tones[variant % 3]);
}
// A step higher with each thing that stands, so that a room sounds the fuller the more is in it.
inline void Furnish(int placed) {
    constexpr SFX steps[] = {SFX::qx_room_place_1, SFX::qx_room_place_2, SFX::qx_room_place_3,
                             SFX::qx_room_place_4, SFX::qx_room_place_5, SFX::qx_room_place_6,
                             SFX::qx_room_place_7};
    PlaySfx(steps[placed <= 0 ? 0 : (placed - 1) % 7]);
}
inline void ClearAway() {
    PlaySfx(SFX::qx_room_clear);
}

}  // namespace QX::EpisodeSounds

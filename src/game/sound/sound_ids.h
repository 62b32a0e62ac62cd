/*
 * Lists the ids of effects, home map effects and music as macros, which BASE_ENUM turns into enums
 * whose names base::NameOf gives back. GameSoundManager hands the audio that name and not the
 * number, so the spelling of an entry decides which sound is heard.
 */
#pragma once

#include "base/enum_names.h"

// All sounds of the game. Their recipes lie in content/sounds under the same names.
namespace QX {

// Every entry but the last ends in a backslash, so one added at the end needs a backslash on the
// line before it. A line comment between entries would swallow the rest of the list, because lines
// are joined before comments are removed. GameSoundManager::OnMerge puts the names qx_merge_1 to
// qx_merge_8 and qx_xp_merge_1 to qx_xp_merge_5 together from text, so the compiler does not
// notice when one of them is renamed.
#define SFX_IDS(X)              \
    X(None, 0)                  \
    X(qx_transition, 1)         \
    X(qx_common_click, 2)       \
    X(qx_common_popup, 3)       \
    X(qx_bubble_break, 4)       \
    X(qx_bubble_gem_remove, 5)  \
    X(qx_unpack_box, 6)         \
    X(qx_level_up, 7)           \
    X(qx_level_up_btn_click, 8) \
    X(qx_tap, 9)                \
    X(qx_tap_energy, 10)        \
    X(qx_tap_coin, 11)          \
    X(qx_tap_jewel, 12)         \
    X(qx_tap_xp, 13)            \
    X(qx_tap_timeskip, 14)      \
    X(qx_merge_1, 15)           \
    X(qx_merge_2, 16)           \
    X(qx_merge_3, 17)           \
    X(qx_merge_4, 18)           \
    X(qx_merge_5, 19)           \
    X(qx_merge_6, 20)           \
    X(qx_merge_7, 21)           \
    X(qx_merge_8, 22)           \
    X(qx_merge_1_b, 23)         \
    X(qx_merge_2_b, 24)         \
    X(qx_merge_3_b, 25)         \
    X(qx_merge_4_b, 26)         \
    X(qx_merge_5_b, 27)         \
    X(qx_merge_6_b, 28)         \
    X(qx_merge_7_b, 29)         \
    X(qx_merge_8_b, 30)         \
    X(qx_xp_merge_1, 31)        \
    X(qx_xp_merge_2, 32)        \
    X(qx_xp_merge_3, 33)        \
    X(qx_xp_merge_4, 34)        \
    X(qx_xp_merge_5, 35)        \
    X(qx_xp_spawn, 36)          \
    X(qx_mission_complete, 37)  \
    X(ProduceItem, 38)          \
    X(QuestSuccess, 39)         \
    X(qx_inven_in, 40)          \
    X(qx_inven_out, 41)         \
    X(qx_send_gift, 42)         \
    X(qx_evt_web_remove, 43)    \
    X(qx_evt_factory_start, 44) \
    X(qx_room_look_1, 45)       \
    X(qx_room_look_2, 46)       \
    X(qx_room_look_3, 47)       \
    X(qx_room_clear, 48)        \
    X(qx_room_place_1, 49)      \
    X(qx_room_place_2, 50)      \
    X(qx_room_place_3, 51)      \
    X(qx_room_place_4, 52)      \
    X(qx_room_place_5, 53)      \
    X(qx_room_place_6, 54)      \
    X(qx_room_place_7, 55)      \
    X(qx_refuse, 56)
BASE_ENUM(SFX, SFX_IDS)

// On the home map.
#define LOBBY_SFX_IDS(X)  \
    X(None, 0)            \
    X(qx_leaves_clean, 1) \
    X(qx_plant, 2)        \
    X(CuttingTree, 3)     \
    X(Making, 4)
BASE_ENUM(LobbySFX, LOBBY_SFX_IDS)

#define BGM_IDS(X)          \
    X(TitleBGM, 0)          \
    X(qx_lobby_ambience, 1) \
    X(InGameBGM, 2)         \
    X(qx_flower_evt_bgm, 3) \
    X(qx_halloween_popup_loop, 4)
BASE_ENUM(BGM, BGM_IDS)

}  // namespace QX

/*
 * Holds two separate lists of buttons, one for the boards and one for the lobby, each expanded
 * into an enum by BASE_ENUM. The numbers belong to their own list: Level is 5 in the first and 1
 * in the second, so a value must not be cast from one enum to the other.
 */
#pragma once

#include "base/enum_names.h"

namespace QX {

// Which buttons analytics counts.
#define INGAME_BUTTON_CATEGORIES(X) \
    X(Inventory, 1)                 \
    X(Shop, 2)                      \
    X(Coin, 3)                      \
    X(Jewel, 4)                     \
    X(Level, 5)                     \
    X(Energy, 6)                    \
    X(Quest, 7)                     \
    X(Exit, 8)                      \
    X(Information, 9)               \
    X(JewelCollection, 10)          \
    X(CoinCollection, 11)           \
    X(PopupInformation, 12)         \
    X(Sell, 13)                     \
    X(AlertPopupYes, 14)            \
    X(AlertPopupNo, 15)             \
    X(FlowerInventory, 16)          \
    X(Dump, 17)                     \
    X(FlowerQuest, 18)              \
    X(ETC, 99)
// ETC stands apart at 99, so new buttons can follow 17 or 18 without moving it. Inside the list a
// line comment would swallow the entries after it, because the backslash joins the lines first.
BASE_ENUM(IngameButtonCategory, INGAME_BUTTON_CATEGORIES)

#define LOBBY_BUTTON_CATEGORIES(X) \
    X(Level, 1)                    \
    X(Energy, 2)                   \
    X(Coin, 3)                     \
    X(Jewel, 4)                    \
    X(Option, 5)                   \
    X(Ingame, 6)                   \
    X(Quest, 7)                    \
    X(Effect_On, 8)                \
    X(Effect_Off, 9)               \
    X(BGM_On, 10)                  \
    X(BGM_Off, 11)                 \
    X(Push, 12)                    \
    X(Question, 13)                \
    X(Find, 14)                    \
    X(Zoom_Out, 15)                \
    X(Zoom_In, 16)                 \
    X(ETC, 99)
BASE_ENUM(LobbyButtonCategory, LOBBY_BUTTON_CATEGORIES)

}  // namespace QX

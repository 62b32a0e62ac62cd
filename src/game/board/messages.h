#pragma once

#include <string>

#include "base/message_broker.h"
#include "game/board/coord.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/enums/screen_state.h"

namespace engine {
class UIView;
}

// What the board and the screens tell the rest of the game. Most say only that something happened: whoever
// needs to know more reads the board.
namespace QX {

class ItemContainer;

#define SPAWNED_FROM(X)     \
    X(Exist, 0)             \
    X(UndoSale, 1)          \
    X(ByMergeAdditional, 2) \
    X(FromCoord, 3)         \
    X(ByConsumed, 4)        \
    X(ByUnhidden, 5)        \
    X(ByBubble, 6)          \
    X(ByMerge, 7)           \
    X(ByStack, 8)           \
    X(ByInventory, 9)       \
    X(Unlock, 10)           \
    X(TimerChange, 11)      \
    X(FlowerFactory, 12)    \
    X(Replace, 13)
// Why an item came onto the board. Exist: it stood there when the board was entered, so it is no progress.
BASE_ENUM(SpawnedFrom, SPAWNED_FROM)

// The item is complete and in its cell.
struct ItemSpawn {
    ItemType itemType{};
    SpawnedFrom spawnedFrom{};
};
struct ItemRemove {};
struct ItemMove {};  // also before each ItemSpawn but those of Exist
struct ItemMerge {
    ItemType From{};
    ItemType To{};
    ItemType NewItem{};
};
// The rewards beside the board.
struct ItemStackPush {
    QX::ItemType ItemType{};
};
struct ItemStackPop {
    QX::ItemType ItemType{};
};

struct BoardChanged {
    MergeBoardIdent Ident = MergeBoardIdent::None;
};
// An item was tapped and gave what it holds.
struct EffectItemActivation {
    QX::ItemType ItemType{};
    QX::Coord Coord;
};
struct ActivationBooster {
    ItemContainer* Item = nullptr;
};
struct ForceDirtyItemSelectIndicator {};

struct EnterScreen {
    ScreenState Screen = ScreenState::Lobby;
};
struct ClearInGame {};  // the board is being left
struct ClearLobby {};
struct UIViewPush {
    engine::UIView* UIView = nullptr;
};
struct UIViewPop {
    engine::UIView* UIView = nullptr;
};
struct QuestOpenEventEnd {
    int QuestId = 0;
};

// A purchase is complete, and what it holds was granted.
struct PurchaseSucceed {
    std::string ShopKey;
};

// The player's finger moves an item.
struct ItemBeginMove {};
struct ItemOnTheMove {};
struct ItemMoveRestore {};
struct ItemMoveTweenComplete {};

}  // namespace QX

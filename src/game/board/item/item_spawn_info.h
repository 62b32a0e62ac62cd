#pragma once

#include "game/board/coord.h"
#include "game/data/save/merge_item_local.h"

namespace engine {
class Object;
}

namespace QX {

#define ITEM_SPAWN_TYPES(X) \
    X(Exist, 0)             \
    X(Merge, 1)             \
    X(Inventory, 2)         \
    X(Coord, 3)             \
    X(Stack, 4)             \
    X(Bubble, 5)            \
    X(UndoSale, 6)          \
    X(Consumed, 7)          \
    X(Unhidden, 8)          \
    X(Unlock, 9)            \
    X(SelfLevelUp, 10)      \
    X(FlowerFactory, 11)    \
    X(Replace, 12)
BASE_ENUM(ItemSpawnType, ITEM_SPAWN_TYPES)

// How an item comes onto the board. Its features and its view read it while the item is being made; it is
// gone right after, so nobody keeps it.
struct ItemSpawnInfo {
    MergeItemPtr ItemLocal;
    QX::Coord Coord;
    ItemSpawnType SpawnType = ItemSpawnType::Exist;
    QX::Coord FromCoord = QX::Coord::Invalid;  // of ItemSpawnType::Coord: the cell that it comes out of
    const MergeItemLocal* From = nullptr;      // of ItemSpawnType::Merge: the two that were merged
    const MergeItemLocal* To = nullptr;
    engine::Object* Factory = nullptr;  // of ItemSpawnType::FlowerFactory: what delivers it
};

}  // namespace QX

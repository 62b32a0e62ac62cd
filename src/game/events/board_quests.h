#pragma once

#include <utility>
#include <vector>

#include "engine/draw/math.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"

namespace QX {

struct UserData;
class OwnedItems;

// What quests for the things of a side board have in common.
class BaseOnBoardQuestManager {
  public:
    using Needs = std::vector<std::pair<ItemType, int>>;
    using Taken = std::vector<std::pair<ItemType, engine::Vec2>>;  // and where it was seen, in the world

    int GetItemCount(ItemType type) const;  // that could be handed in
    Taken RemoveBoardItem(const Needs& needs);
    int GetQuestEventPoints(int questId) const;  // that the quest brings for an event of the lobby

  protected:
    BaseOnBoardQuestManager(UserData& userData, OwnedItems& items) : userData_(userData), items_(items) {}
    ~BaseOnBoardQuestManager() = default;

    UserData& userData_;
    OwnedItems& items_;
    MergeBoardIdent ident_ = MergeBoardIdent::None;  // the board that is played, when its quests are these
};

}  // namespace QX

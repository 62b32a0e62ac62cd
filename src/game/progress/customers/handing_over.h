#pragma once

#include <utility>
#include <vector>

#include "engine/core/object.h"
#include "game/data/save/merge_item_local.h"
#include "game/ui/neighbours.h"

namespace QX {

class GetEffectManager;
class MergeBoardContainer;

// How a granted wish is seen. All of it is granted by then, and nothing waits for these pictures.
//
//   const HandedThings things(board, wish);  // remembers where they lie
//   if (quests.CompleteQuest(id)) things.FlyTo(customer, effects);
class HandedThings final {
  public:
    HandedThings(const MergeBoardContainer& board, const ICustomerQuests::Wish& wish);
    void FlyTo(engine::Object& customer,
               GetEffectManager& effects) const;  // those that have left the board since

  private:
    const MergeBoardContainer& board_;
    std::vector<std::pair<MergeItemPtr, engine::Vec2>> seen_;
};

}  // namespace QX

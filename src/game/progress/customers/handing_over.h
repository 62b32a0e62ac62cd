#pragma once

#include <utility>
#include <vector>

#include "engine/core/object.h"
#include "game/data/save/merge_item_local.h"
#include "game/ui/neighbours.h"

namespace QX {

// How a granted wish is seen. All of it is granted by then, and nothing waits for these pictures.
//
//   const HandedThings things(wish);  // remembers where they lie
//   if (quests.CompleteQuest(id)) things.FlyTo(customer);
class HandedThings final {
  public:
    explicit HandedThings(const ICustomerQuests::Wish& wish);
    void FlyTo(engine::Object& customer) const;  // those that have left the board since

  private:
    std::vector<std::pair<MergeItemPtr, engine::Vec2>> seen_;
};

}  // namespace QX

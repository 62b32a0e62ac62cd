#pragma once

#include "game/data/tables/data_progress.h"

namespace QX {

class OwnedItems;
struct IShop;

// What the wishes of the main board cost: items that lie there, or a balance.
class QuestNeeds final {
  public:
    QuestNeeds(IShop& shop, OwnedItems& items) : shop_(shop), items_(items) {}

    int GetItemCount(ItemType type) const;  // that could be handed in
    int CountOf(const DataQuestItem& need) const;
    bool AreThere(int questId) const;
    void Take(int questId);

  private:
    IShop& shop_;
    OwnedItems& items_;
};

}  // namespace QX

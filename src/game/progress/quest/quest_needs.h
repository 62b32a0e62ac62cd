#pragma once

#include "base/container.h"
#include "game/data/tables/data_progress.h"

namespace QX {

class MergeBoardManager;
struct IShop;
struct MergeBoardLocal;
struct UserData;

// What the wishes of the main board cost: items that lie there, or a balance.
class QuestNeeds final {
  public:
    QuestNeeds(UserData& userData, IShop& shop, base::Lazy<MergeBoardManager> boards)
        : userData_(userData), shop_(shop), boards_(boards) {}

    int GetItemCount(ItemType type) const;  // that could be handed in
    int CountOf(const DataQuestItem& need) const;
    bool AreThere(int questId) const;
    void Take(int questId);

  private:
    MergeBoardLocal& MainBoard() const;
    int RemoveItems(ItemType type, int count);

    UserData& userData_;
    IShop& shop_;
    base::Lazy<MergeBoardManager> boards_;
};

}  // namespace QX

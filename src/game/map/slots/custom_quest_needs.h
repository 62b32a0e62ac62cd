#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "base/observable.h"
#include "game/data/tables/data_progress.h"
#include "game/data/tables/story_rows.h"

namespace QX {

class LevelManager;
class OwnedItems;
struct IQuestProgress;
struct IShop;

// What the wishes of the grounds cost: items on their boards, a balance, or nothing but a level.
class CustomQuestNeeds final {
  public:
    using Need = std::pair<DataQuestItem, int>;

    CustomQuestNeeds(LevelManager& levelManager, IShop& shop, OwnedItems& items)
        : levelManager_(levelManager), shop_(shop), items_(items) {}

    static std::vector<Need> Of(const CustomQuestRow& row);
    bool AreThere(const CustomQuestRow& row) const;
    void Take(const CustomQuestRow& row);
    // Null: nothing to show, it is granted as it comes.
    std::shared_ptr<const IQuestProgress> GetProgress(const CustomQuestRow& row, const std::string& mapArea,
                                                      int index) const;
    base::Observable<base::Unit> ObservableChanges() const;  // of the items and the level

  private:
    int CountOf(const DataQuestItem& need) const;

    LevelManager& levelManager_;
    IShop& shop_;
    OwnedItems& items_;
};

}  // namespace QX

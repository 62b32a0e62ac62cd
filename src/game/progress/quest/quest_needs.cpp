/*
 * Counts what a quest asks for, as items on the main board or as a currency balance, and takes it
 * away; Take compares nothing itself, so AreThere has to be asked first.
 */
#include "game/progress/quest/quest_needs.h"

#include <algorithm>

#include "game/board/services/owned_items.h"
#include "game/ui/neighbours.h"

namespace QX {

int QuestNeeds::GetItemCount(ItemType type) const {
    return items_.CountOn(MergeBoardIdent::Main, type);
}

int QuestNeeds::CountOf(const DataQuestItem& need) const {
    if (need.item != ItemType{}) return GetItemCount(need.item);
    return shop_.GetCurrentCurrency(need.currency);
}

// A quest without needs counts as lacking, where all_of alone would say yes. Needs of 3 and 2
// against counts of 3 and 1 give false.
bool QuestNeeds::AreThere(int questId) const {
    const auto needs = DataQuest::GetNeedItem(questId);
    return !needs.empty() && std::ranges::all_of(needs, [this](const auto& need) {
        return CountOf(need.first) >= need.second;
    });
}

void QuestNeeds::Take(int questId) {
    for (const auto& [need, count] : DataQuest::GetNeedItem(questId)) {
        if (need.item != ItemType{})
            items_.TakeFrom(MergeBoardIdent::Main, need.item, count);
        else
            shop_.ConsumeCurrency(need.currency, count);
    }
}

}  // namespace QX

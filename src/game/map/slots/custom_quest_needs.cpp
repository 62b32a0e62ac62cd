/*
 * Turns a quest row into a price, compares it with what the player owns and takes it. The row's
 * item list decides the kind of wish: with entries it is paid in items or currency, without any it
 * asks only for a level. Checking, taking and showing progress read the same pairs from Of, so
 * they agree on the price.
 */
#include "game/map/slots/custom_quest_needs.h"

#include <algorithm>

#include "game/board/services/owned_items.h"
#include "game/data/economy/level_manager.h"
#include "game/map/slots/custom_quest_progress.h"
#include "game/ui/neighbours.h"
#include "game/util/reactive_extensions.h"

namespace QX {

std::vector<CustomQuestNeeds::Need> CustomQuestNeeds::Of(const CustomQuestRow& row) {
    std::vector<Need> needs;
    // Names and counts are paired by position up to the shorter list: three names with two counts
    // give two needs.
    for (std::size_t i = 0; i < std::min(row.NeedItem.size(), row.NeedItemCount.size()); ++i)
        needs.emplace_back(ToQuestItem(row.NeedItem[i]), row.NeedItemCount[i]);
    return needs;
}

int CustomQuestNeeds::CountOf(const DataQuestItem& need) const {
    if (need.currency == Currencies::None) return items_.GetBoardItemCount(need.item);
    return shop_.GetCurrentCurrency(need.currency);
}

bool CustomQuestNeeds::AreThere(const CustomQuestRow& row) const {
    // Reaching the level is enough: with NeedLevel 5, level 4 fails and level 5 passes.
    if (row.NeedItem.empty()) return levelManager_.Level().Value() >= row.NeedLevel;
    return std::ranges::all_of(Of(row),
                               [this](const Need& need) { return CountOf(need.first) >= need.second; });
}

void CustomQuestNeeds::Take(const CustomQuestRow& row) {
    // Does not check the stock itself; the caller asks AreThere first, as CompleteQuest does. A
    // level wish has no pairs, so nothing is taken.
    for (const auto& [need, count] : Of(row)) {
        if (need.currency == Currencies::None)
            items_.RemoveBoardItems(need.item, count);
        else
            shop_.ConsumeCurrency(need.currency, count);
    }
}

std::shared_ptr<const IQuestProgress> CustomQuestNeeds::GetProgress(const CustomQuestRow& row,
                                                                    const std::string& mapArea,
                                                                    int index) const {
    const auto countOf = [this](const DataQuestItem& need) { return CountOf(need); };
    if (!row.NeedItem.empty())
        return std::make_shared<CustomQuestProgressItem>(mapArea, index, row.Id,
                                                         QuestProgressItem::Count(Of(row), countOf));
    // A needed level of 0 or 1 gives no progress; from 2 on, the current level is shown against
    // it.
    if (row.NeedLevel < 2) return nullptr;
    return std::make_shared<CustomQuestProgressLevel>(mapArea, index, row.Id, levelManager_.Level().Value(),
                                                      row.NeedLevel);
}

base::Observable<base::Unit> CustomQuestNeeds::ObservableChanges() const {
    // Carries no value, so listeners must count again for themselves.
    return Merge(items_.ObservableChanges(), WithoutValue(levelManager_.Level().AsObservable()));
}

}  // namespace QX

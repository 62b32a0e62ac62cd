#include "game/progress/quest/quest_needs.h"

#include <algorithm>

#include "base/message_broker.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/data/save/user_data.h"
#include "game/ui/neighbours.h"

namespace QX {

MergeBoardLocal& QuestNeeds::MainBoard() const {
    return *userData_.DictBoardLocals.At(MergeBoardIdent::Main);
}

static bool IsUsable(const MergeItemPtr& item, ItemType type) {
    return item && item->ItemType == type && item->IsFree() && item->PossibleBoard;
}

int QuestNeeds::GetItemCount(ItemType type) const {
    return static_cast<int>(std::ranges::count_if(
        MainBoard().BoardItems, [type](const MergeItemPtr& item) { return IsUsable(item, type); }));
}

int QuestNeeds::CountOf(const DataQuestItem& need) const {
    if (need.item != ItemType{}) return GetItemCount(need.item);
    return shop_.GetCurrentCurrency(need.currency);
}

bool QuestNeeds::AreThere(int questId) const {
    const auto needs = DataQuest::GetNeedItem(questId);
    return !needs.empty() && std::ranges::all_of(needs, [this](const auto& need) {
        return CountOf(need.first) >= need.second;
    });
}

void QuestNeeds::Take(int questId) {
    int removed = 0;
    for (const auto& [need, count] : DataQuest::GetNeedItem(questId)) {
        if (need.item != ItemType{})
            removed += RemoveItems(need.item, count);
        else
            shop_.ConsumeCurrency(need.currency, count);
    }
    if (removed > 0) base::Publish(ItemRemove{});
}

// Row by row from the top.
int QuestNeeds::RemoveItems(ItemType type, int count) {
    auto& cells = MainBoard().BoardItems;
    MergeBoardContainer* const live = boards_->BoardContainer().Value();
    int removed = 0;
    for (int row = 0; row < cells.Rows(); ++row) {
        for (int column = 0; column < cells.Columns() && removed < count; ++column) {
            const MergeItemPtr item = cells.At(column, row);
            if (!IsUsable(item, type)) continue;
            if (live) live->ItemContainerManager().Remove(item.get());
            cells.At(column, row) = nullptr;  // the live board may be another one
            ++removed;
        }
    }
    return removed;
}

}  // namespace QX

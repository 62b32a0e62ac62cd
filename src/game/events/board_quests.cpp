#include "game/events/board_quests.h"

#include <algorithm>

#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/board/neighbours.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/data_progress.h"

namespace QX {

static bool IsUsable(const MergeItemPtr& item, ItemType type) {
    return item && item->ItemType == type && item->IsFree();
}

int BaseOnBoardQuestManager::GetItemCount(ItemType type) const {
    const MergeBoardPtr* const board = userData_.DictBoardLocals.Find(ident_);
    if (!board) return 0;
    return static_cast<int>(std::ranges::count_if((*board)->BoardItems, [type](const MergeItemPtr& item) {
        return IsUsable(item, type) && item->PossibleBoard;
    }));
}

BaseOnBoardQuestManager::Taken BaseOnBoardQuestManager::RemoveBoardItem(const Needs& needs) {
    Taken taken;
    const MergeBoardPtr* const saved = userData_.DictBoardLocals.Find(ident_);
    MergeBoardContainer* const live = boardManager_.BoardContainer().Value();
    if (!saved || !live || live->Data() != *saved) return taken;
    MergeItemContainerManager& items = live->ItemContainerManager();
    const auto& cells = (*saved)->BoardItems;
    bool hasTaken = false;
    for (const auto& [type, count] : needs) {
        int left = count;
        for (int row = 0; row < cells.Rows(); ++row) {
            for (int column = 0; column < cells.Columns() && left > 0; ++column) {
                const MergeItemPtr item = cells.At(column, row);
                const ItemContainer* const container = IsUsable(item, type) ? items.Get(item.get()) : nullptr;
                if (!container) continue;
                const auto* const view = container->TryResolve<IItemFacade>();
                if (view && view->Facade()) taken.emplace_back(type, view->Facade()->Position());
                items.Remove(item.get());
                hasTaken = true;
                --left;
            }
        }
    }
    if (hasTaken) base::Publish(ItemRemove{});
    return taken;
}

int BaseOnBoardQuestManager::GetQuestEventPoints(int questId) const {
    const IEventQuestRow* const row = DataEventQuest::GetData(ident_, questId);
    if (!row) return 0;
    int points = 0;
    const auto& names = row->GetNeedItem();
    for (std::size_t i = 0; i < std::min(names.size(), row->GetNeedItemCount().size()); ++i) {
        const DataQuestItem need = ToQuestItem(names[i]);
        const ItemRow* const item = need.item == ItemType{} ? nullptr : DataItem::GetData(need.item);
        points += row->GetNeedItemCount()[i] * (item ? std::max(0, item->LobbyEventPoint) : 1);
    }
    return points;
}

}  // namespace QX

/*
 * Finds the item on the board to select for something a quest lacks. LeadToBoard gathers the
 * lacking types, changes to the board and selects the first way that FindWayTo returns. FindWayTo
 * searches breadth first through the item kinds and asks FindBest for a candidate at each step.
 */
#include "game/progress/customers/way_to_item.h"

#include <algorithm>
#include <vector>

#include "game/board/merge_board_manager.h"
#include "game/board/services/item_select_manager.h"
#include "game/boardview/info/producers.h"
#include "game/data/tables/data_item.h"
#include "game/ui/quest_progress.h"
#include "game/ui/screen_manager.h"

namespace QX {

// The best is the highest ItemType value among the processable items of the kind; of equals the
// first found stays. With givesSomething, only items that resolve an IItemTap count.
static ItemContainer* FindBest(const MergeBoardContainer& board, ItemCategory kind, bool givesSomething) {
    ItemContainer* best = nullptr;
    for (const auto& item : board.ItemContainerManager().ItemContainers())
        if (DataItem::GetCategory(item->ItemType()) == kind && item->ProcessAble() &&
            (!givesSomething || item->TryResolve<IItemTap>()) &&
            (!best || item->ItemType() > best->ItemType()))
            best = item.get();
    return best;
}

ItemContainer* FindWayTo(const MergeBoardContainer& board, ItemType wanted) {
    std::vector<ItemCategory> kinds{DataItem::GetCategory(wanted)};
    // Walked by index because kinds grows inside the loop, which would invalidate iterators.
    for (std::size_t next = 0; next < kinds.size(); ++next) {
        const ItemCategory kind = kinds[next];
        const std::vector<ItemType>* const chain = DataItem::GetItemTypes(kind);
        if (!chain) continue;
        const std::vector<ItemType> sources = FindProducers(kind, *chain);
        for (const ItemType source : sources)
            if (auto* const item = FindBest(board, DataItem::GetCategory(source), true)) return item;
        if (auto* const item = FindBest(board, kind, false)) return item;
        // Only kinds not yet listed are queued, so two kinds that produce each other are visited
        // once each and the search ends.
        for (const ItemType source : sources)
            if (const ItemCategory further = DataItem::GetCategory(source);
                std::ranges::find(kinds, further) == kinds.end())
                kinds.push_back(further);
    }
    return nullptr;
}

// The lacking types are copied into the callback, so it doesn't depend on the quest still existing
// when it runs. Any other sort of quest leaves the list empty: the board is still entered, but
// nothing gets selected.
void LeadToBoard(base::Container& scene, const IQuestProgress& quest) {
    std::vector<ItemType> lacking;
    if (const auto* const items = dynamic_cast<const QuestProgressItem*>(&quest))
        for (const auto& item : items->Items)
            if (item.Type != ItemType{} && !item.IsComplete()) lacking.push_back(item.Type);
    scene.Resolve<ScreenManager>().TransitionInGame([&scene, lacking] {
        const MergeBoardContainer& board = *scene.Resolve<MergeBoardManager>().BoardContainer().Value();
        for (const ItemType type : lacking)
            if (ItemContainer* const way = FindWayTo(board, type))
                return scene.Resolve<ItemSelectManager>().SetSelect(way);
    });
}

}  // namespace QX

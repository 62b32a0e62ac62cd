/*
 * Counts and takes the things that quests ask for on the board in ident_, and works out what a
 * quest is worth to a lobby event.
 */
#include "game/events/board_quests.h"

#include <algorithm>

#include "game/board/services/owned_items.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/data_progress.h"

namespace QX {

int BaseOnBoardQuestManager::GetItemCount(ItemType type) const {
    return items_.CountOn(ident_, type);
}

BaseOnBoardQuestManager::Taken BaseOnBoardQuestManager::RemoveBoardItem(const Needs& needs) {
    Taken taken;
    // Just the things with a known place are reported, so the result may be shorter than the
    // needs.
    for (const auto& [type, count] : needs)
        for (const auto& place : items_.TakeFrom(ident_, type, count))
            if (place) taken.emplace_back(type, *place);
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
        // An item without a row counts 1 apiece, a negative value 0: two of an item worth 5 and
        // three without a row give 2 * 5 + 3 * 1 = 13.
        points += row->GetNeedItemCount()[i] * (item ? std::max(0, item->LobbyEventPoint) : 1);
    }
    return points;
}

}  // namespace QX

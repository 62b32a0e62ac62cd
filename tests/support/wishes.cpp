/*
 * Keeps count of what the open quests of the entered board, and other places, still need. Refresh
 * works it out, and Needed and LevelAhead answer from its results, so they are out of date until
 * the next Refresh once items or quests change.
 */
#include "tests/support/wishes.h"

#include <algorithm>

#include "game/board/merge_board_manager.h"
#include "game/board/services/owned_items.h"
#include "game/data/tables/data_item.h"
#include "game/ui/neighbours.h"
#include "tests/support/scene_service.h"

using namespace QX;

ICustomerQuests* Wishes::Quests() const {
    if (!MergeBoardManager::Instance) return nullptr;
    const MergeBoardIdent board = MergeBoardManager::Instance->BoardIdent().Value();
    const auto found = ICustomerQuests::OfBoard.find(board);
    const bool isLeftAlone = board == MergeBoardIdent::Main && !ofMainToo_;
    return isLeftAlone || found == ICustomerQuests::OfBoard.end() ? nullptr : found->second;
}

void Wishes::Refresh() {
    needed_ = others_;
    missing_.clear();
    // The remembered ways lead to what was missing before, so they go with it.
    ways_.clear();
    ICustomerQuests* const quests = Quests();
    if (quests)
        for (const int quest : quests->ObservableOpen())
            for (const auto& [type, count] : quests->GetWish(quest).Needs) needed_[type] += count;
    // If 3 are needed and 1 is usable, 2 are missing. What is covered gets no entry, so LevelAhead
    // can take any entry as missing.
    for (const auto& [type, count] : needed_)
        if (const int lacks = count - SceneService<OwnedItems>().GetTotalUsableItemCount(type); lacks > 0)
            missing_[type] = lacks;
}

int Wishes::Needed(ItemType type) const {
    const auto found = needed_.find(type);
    return found == needed_.end() ? 0 : found->second;
}

int Wishes::LevelAhead(ItemType type) const {
    if (missing_.empty()) return 0;
    if (missing_.contains(type)) return DataItem::GetLevel(type);
    const auto [known, isNew] = ways_.try_emplace(type, 0);  // also ends what goes in circles
    if (!isNew) return known->second;
    const ItemRow* const row = DataItem::GetData(type);
    if (!row) return 0;
    int lowest = 0;
    const auto consider = [&](const ItemRow* next) {
        const int level = next ? LevelAhead(next->ItemType()) : 0;
        // 0 means no way and must not win: of 0, 5 and 3 the lowest is 3.
        if (level > 0 && (lowest == 0 || level < lowest)) lowest = level;
    };
    consider(DataItem::GetDataMergeItem(type));
    const IProductsByProbability* const sources[]{row->DisposableProduct.Get(), row->Chest.Get()};
    for (const auto* const source : sources)
        if (source)
            for (const auto& [name, weight] : source->GetProducts()) consider(DataItem::GetDataByName(name));
    return ways_[type] = lowest;
}

int Wishes::HandIn() {
    ICustomerQuests* const quests = Quests();
    if (!quests) return 0;
    // Goes through a copy, as completing a quest may change the open ones. If one can't be
    // completed, the next is tried.
    for (const int quest : std::vector(quests->ObservableOpen().Items()))
        if (quests->IsQuestComplete(quest) && quests->CompleteQuest(quest)) return quest;
    return 0;
}

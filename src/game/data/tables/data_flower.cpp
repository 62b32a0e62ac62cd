/*
 * Draws from the flower tables: board quests and seeds by their AppearChance, a workshop's pair of
 * items evenly by item, the shop's items by Ratio and a seed. The shop's quests are not drawn but
 * looked up by number. Most results point into the loaded tables or are built from their rows.
 */
#include "game/data/tables/data_flower.h"

#include <algorithm>
#include <limits>
#include <map>
#include <stdexcept>
#include <string_view>
#include <vector>

#include "game/data/tables/data_item.h"
#include "game/util/enum_helper.h"
#include "game/util/random.h"
#include "game/util/random_seed_util.h"

namespace QX {

namespace {

template <class Row>
const Row& SelectByAppearChance(const std::vector<const Row*>& rows) {
    // The weights stand in the order of the rows, so the index that is drawn is also the index of
    // the row.
    std::vector<int> weights;
    for (const Row* const row : rows) weights.push_back(row->AppearChance);
    return *rows.at(static_cast<std::size_t>(GameUtils::RandomWeightedList(weights)));
}

ItemType TypeNamed(std::string_view name) {
    const ItemRow* const row = DataItem::GetDataByName(name);
    // Throws instead of answering with some default type, so a quest never asks for an item that
    // has no row.
    if (!row) throw std::out_of_range("no such item: " + std::string(name));
    return row->ItemType();
}

}  // namespace

int DataFlowerBoardQuestUtils::GetNewQuestID(int level, int appearBoard, int beforeId) {
    std::vector<const FlowerBoardQuestRow*> candidates;
    for (const auto& row : GameTables::GetAll<FlowerBoardQuestRow>()) {
        const auto& boards = row.AppearableBoard;
        // Both ends of the level range count: 5 and 10 admit levels 5 to 10. A row without boards
        // may appear on any board.
        if (level >= row.QuestLevel.at(0) && level <= row.QuestLevel.at(1) &&
            (boards.empty() || std::ranges::find(boards, appearBoard) != boards.end()))
            candidates.push_back(&row);
    }
    // 0 tells the caller that no quest fits this level and board.
    if (candidates.empty()) return 0;
    if (const auto* const before = GameTables::Get<FlowerBoardQuestRow>(beforeId)) {
        const auto asksTheSame = [before](const auto* row) { return row->NeedItem == before->NeedItem; };
        // Avoids asking for the same item twice running, but only while something else is left: of
        // A, A, B after an A only B remains, while A, A stays as it is. A beforeId without a row
        // skips this step.
        if (!std::ranges::all_of(candidates, asksTheSame)) std::erase_if(candidates, asksTheSame);
    }
    return SelectByAppearChance(candidates).Id;
}

ItemType DataFlowerBoardQuestUtils::GetRandomSeeds() {
    std::vector<const FlowerSeedsRow*> rows;
    for (const auto& row : GameTables::GetAll<FlowerSeedsRow>()) rows.push_back(&row);
    return GameStaticUtils::ToEnumString<ItemType>(SelectByAppearChance(rows).Name);
}

DataFlowerGardenFactoryQuest::Quest DataFlowerGardenFactoryQuest::GetRandom() {
    using Row = FlowerGardenFactoryQuestRow;
    // Rows are grouped by the item they ask for, and one row is drawn from each of two groups. The
    // two items therefore differ, and the table must name at least two, or at(1) throws.
    std::map<std::string_view, std::vector<const Row*>> byItem;
    for (const Row& row : GameTables::GetAll<Row>()) byItem[row.NeedItem].push_back(&row);
    std::vector<std::vector<const Row*>> groups;
    for (auto& [item, rows] : byItem) groups.push_back(std::move(rows));
    SequenceExtensions::Shuffle(groups);  // an item's chance doesn't grow with its rows
    const Row& first = *SequenceExtensions::Random(groups.at(0));
    const Row& second = *SequenceExtensions::Random(groups.at(1));
    // Time and price are the sums of both rows: 60 and 90 seconds make a quest of 150 seconds.
    return {.Items = {TypeNamed(first.NeedItem), TypeNamed(second.NeedItem)},
            .Duration = base::TimeSpan::FromSeconds(first.Time + second.Time),
            .TimeSkipJewel = first.TimeSkipJewel + second.TimeSkipJewel};
}

const FlowerGardenShopItemQuestRow* DataFlowerGardenShopItemQuest::GetData(int id) {
    return GameTables::Get<FlowerGardenShopItemQuestRow>(id);
}
const FlowerGardenShopItemQuestRow& DataFlowerGardenShopItemQuest::GetRandom(int seed) {
    using Limits = std::numeric_limits<int>;
    // 0 means that the caller has no seed, and one is drawn from the range of int. Any other seed
    // is passed on unchanged.
    if (seed == 0) seed = GameUtils::RandomRange(Limits::min(), Limits::max());
    std::vector<std::pair<const FlowerGardenShopItemQuestRow*, float>> rows;
    for (const auto& row : GameTables::GetAll<FlowerGardenShopItemQuestRow>())
        rows.emplace_back(&row, row.Ratio);
    return *RandomSeedUtil::RandomSelectByWeight(rows, seed);
}

const FlowerGardenShopQuestRow& DataFlowerGardenShopQuest::GetData(int id) {
    const auto rows = GameTables::GetAll<FlowerGardenShopQuestRow>();
    // Numbers outside the table are drawn to its ends: with rows 1 to 10 in order, 0 gives the
    // first and 12 the last. The table must have a row, as an empty one has neither front nor
    // back.
    if (id < 1) return rows.front();
    const auto* const row = GameTables::Get<FlowerGardenShopQuestRow>(id);
    return row ? *row : rows.back();
}

}  // namespace QX

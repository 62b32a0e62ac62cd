/*
 * Ties the item tables' columns to their row types and pairs the names of products with their
 * weights for a random draw. An ItemRow refers to the rows that say what the item can do, and
 * those of chests and producers answer GetProducts through PairUp. Names and weights are separate
 * lists in the table, matched by index only.
 */
#include "game/data/tables/item_rows.h"

#include "game/data/tables/table_reader.h"

namespace QX {

namespace {

// Items "A", "B" with weights 70, 30 give ("A", 70), ("B", 30); the weights aren't scaled. Fewer
// weights than items throw std::out_of_range, and surplus weights are ignored. The views point
// into the strings of the row, so the result must not outlive it.
WeightedItems PairUp(const std::vector<std::string>& items, const std::vector<int>& weights) {
    WeightedItems pairs;
    pairs.reserve(items.size());
    for (std::size_t i = 0; i < items.size(); ++i)
        pairs.emplace_back(items[i], static_cast<float>(weights.at(i)));
    return pairs;
}

}  // namespace

WeightedItems ChestRow::GetProducts() const {
    return PairUp(Items, Probability);
}
WeightedItems ReachingProductRow::GetProducts() const {
    return PairUp(Items, Probability);
}
WeightedItems DisposableProductRow::GetProducts() const {
    return PairUp(Items, Probability);
}
// What is left behind at the end has its own lists, independent of Items and Probability.
WeightedItems DisposableProductRow::GetConsumed() const {
    return PairUp(Consumed, ConsumedProbability);
}

// References that test false are left out. With only MergeSpawn2 set the list has one entry, so an
// index doesn't tell which of the two it came from.
std::vector<const ItemRow*> ItemRow::GetAllMergeSpawnData() const {
    std::vector<const ItemRow*> rows;
    for (const RowReference<ItemRow>& spawn : {MergeSpawn1, MergeSpawn2})
        if (spawn) rows.push_back(spawn.Get());
    return rows;
}

void ItemTapRow::Members(base::MembersOf<ItemTapRow>& list) {
    list.Add("XP", &ItemTapRow::XP)
        .Add("Energy", &ItemTapRow::Energy)
        .Add("Gold", &ItemTapRow::Gold)
        .Add("Jewel", &ItemTapRow::Jewel)
        .Add("TimeSkip", &ItemTapRow::TimeSkip)
        .Add("TimeBooster", &ItemTapRow::TimeBooster)
        .Add("Event_XP", &ItemTapRow::Event_XP)
        .Add("HalloweenXP", &ItemTapRow::HalloweenXP);
}

void ItemCategoryRow::Members(base::MembersOf<ItemCategoryRow>& list) {
    list.Add("CollectionJewel", &ItemCategoryRow::CollectionJewel)
        .Add("Key", &ItemCategoryRow::Key)
        .Add("NameKey", &ItemCategoryRow::NameKey)
        .Add("DescriptionKey", &ItemCategoryRow::DescriptionKey);
}

void ChestRow::Members(base::MembersOf<ChestRow>& list) {
    list.Add("SpeedUpAd", &ChestRow::SpeedUpAd)
        .Add("OpenTime", &ChestRow::OpenTime)
        .Add("SpeedUpJewel", &ChestRow::SpeedUpJewel)
        .Add("Amount", &ChestRow::Amount)
        .Add("Name", &ChestRow::Name)
        .Add("Probability", &ChestRow::Probability)
        .Add("Items", &ChestRow::Items);
}

// ChargeTime, SpeedUpJewel and ChargeAmount go by order, whereas Probability goes with Items.
// MaxOrderCount looks at ChargeTime alone: three times mean orders 0 to 2, and ChargeAmount needs
// three values as well. SpeedUpJewel may be empty, so check that before calling GetSpeedUpJewel.
void ReachingProductRow::Members(base::MembersOf<ReachingProductRow>& list) {
    list.Add("SpeedUpAd", &ReachingProductRow::SpeedUpAd)
        .Add("MaxAmount", &ReachingProductRow::MaxAmount)
        .Add("Name", &ReachingProductRow::Name)
        .Add("ChargeTime", &ReachingProductRow::ChargeTime)
        .Add("SpeedUpJewel", &ReachingProductRow::SpeedUpJewel)
        .Add("ChargeAmount", &ReachingProductRow::ChargeAmount)
        .Add("Probability", &ReachingProductRow::Probability)
        .Add("Items", &ReachingProductRow::Items);
}

// Two pairs of lists share their types, so exchanging the pointers of Probability and
// ConsumedProbability would still compile and mix up the weights.
void DisposableProductRow::Members(base::MembersOf<DisposableProductRow>& list) {
    list.Add("UseEnergy", &DisposableProductRow::UseEnergy)
        .Add("IsLock", &DisposableProductRow::IsLock)
        .Add("SpeedUpAd", &DisposableProductRow::SpeedUpAd)
        .Add("ChargeTime", &DisposableProductRow::ChargeTime)
        .Add("SpeedUpJewel", &DisposableProductRow::SpeedUpJewel)
        .Add("Amount", &DisposableProductRow::Amount)
        .Add("Name", &DisposableProductRow::Name)
        .Add("ConsumedProbability", &DisposableProductRow::ConsumedProbability)
        .Add("Probability", &DisposableProductRow::Probability)
        .Add("Consumed", &DisposableProductRow::Consumed)
        .Add("Items", &DisposableProductRow::Items);
}

void InventoryRow::Members(base::MembersOf<InventoryRow>& list) {
    list.Add("Amount", &InventoryRow::Amount)
        .Add("Gold", &InventoryRow::Gold)
        .Add("Jewel", &InventoryRow::Jewel);
}

// Type and Level add up to the item's number: 1200 and 3 make 1203. DataItem::GetData uses that
// number as the row's key, so the key has to agree with the sum. Merge is a plain name, looked up
// when asked for, while the members from MergeSpawn1 on are references to rows.
void ItemRow::Members(base::MembersOf<ItemRow>& list) {
    list.Add("Type", &ItemRow::Type)
        .Add("Level", &ItemRow::Level)
        .Add("SaleConform", &ItemRow::SaleConform)
        .Add("SaleGold", &ItemRow::SaleGold)
        .Add("UnlockJewel", &ItemRow::UnlockJewel)
        .Add("BubbleSpawnPer", &ItemRow::BubbleSpawnPer)
        .Add("BubbleUnlockJewel", &ItemRow::BubbleUnlockJewel)
        .Add("InfoUnlockCoin", &ItemRow::InfoUnlockCoin)
        .Add("TimerChange", &ItemRow::TimerChange)
        .Add("LobbyEventPoint", &ItemRow::LobbyEventPoint)
        .Add("Name", &ItemRow::Name)
        .Add("Merge", &ItemRow::Merge)
        .Add("TimerChangeTarget", &ItemRow::TimerChangeTarget)
        .Add("EventKey", &ItemRow::EventKey)
        .Add("MergeSpawn1", &ItemRow::MergeSpawn1)
        .Add("MergeSpawn2", &ItemRow::MergeSpawn2)
        .Add("Chest", &ItemRow::Chest)
        .Add("DisposableProduct", &ItemRow::DisposableProduct)
        .Add("ReachingProduct", &ItemRow::ReachingProduct)
        .Add("SelfReachingProduct", &ItemRow::SelfReachingProduct)
        .Add("ItemTap", &ItemRow::ItemTap);
}

}  // namespace QX

/*
 * Ties the names of the flower tables' columns to the members of their row types, and turns a
 * range of an order into one value. Each Members function fills the list it is handed with pairs
 * of a name and a pointer to member. The names are plain strings, so renaming a member in C++
 * leaves the name in the table as it was.
 */
#include "game/data/tables/flower_rows.h"

#include <cmath>

namespace QX {

// Only the first and last numbers count. For {10, 20} a fraction of 0.25 gives 10 + 2 = 12, since
// 2.5 rounds to 2, and 0.75 gives 10 + 8 = 18. Rounding lets a fraction close to 1 reach 20,
// though 1 itself is excluded.
int FlowerBoardQuestRow::ValueOf(const std::vector<int>& range, float fraction) {
    // front() and back() are undefined on an empty vector.
    if (range.empty()) return 0;
    const float width = static_cast<float>(range.back() - range.front());
    return range.front() +
           static_cast<int>(std::nearbyint(width * fraction));  // halves to the even neighbour
}

// AppearableBoard has the same type as the ranges, but is a set of places and must not go through
// ValueOf.
void FlowerBoardQuestRow::Members(base::MembersOf<FlowerBoardQuestRow>& list) {
    list.Add("Id", &FlowerBoardQuestRow::Id)
        .Add("AppearChance", &FlowerBoardQuestRow::AppearChance)
        .Add("NeedItem", &FlowerBoardQuestRow::NeedItem)
        .Add("QuestLevel", &FlowerBoardQuestRow::QuestLevel)
        .Add("NeedItemCount", &FlowerBoardQuestRow::NeedItemCount)
        .Add("RewardXP", &FlowerBoardQuestRow::RewardXP)
        .Add("RewardCoin", &FlowerBoardQuestRow::RewardCoin)
        .Add("RewardSeed", &FlowerBoardQuestRow::RewardSeed)
        .Add("Cooltime", &FlowerBoardQuestRow::Cooltime)
        .Add("RefreshCost", &FlowerBoardQuestRow::RefreshCost)
        .Add("AppearableBoard", &FlowerBoardQuestRow::AppearableBoard);
}

void FlowerBoardLevelRow::Members(base::MembersOf<FlowerBoardLevelRow>& list) {
    list.Add("NeedExp", &FlowerBoardLevelRow::NeedExp)
        .Add("OpenTime", &FlowerBoardLevelRow::OpenTime)
        .Add("BreakTime", &FlowerBoardLevelRow::BreakTime)
        .Add("Var_0", &FlowerBoardLevelRow::Var_0)
        .Add("Key", &FlowerBoardLevelRow::Key)
        .Add("RewardItemCount", &FlowerBoardLevelRow::RewardItemCount)
        .Add("RewardItem", &FlowerBoardLevelRow::RewardItem);
}

void FlowerSeedsRow::Members(base::MembersOf<FlowerSeedsRow>& list) {
    list.Add("AppearChance", &FlowerSeedsRow::AppearChance).Add("Name", &FlowerSeedsRow::Name);
}

void FlowerGardenFactoryQuestRow::Members(base::MembersOf<FlowerGardenFactoryQuestRow>& list) {
    list.Add("Time", &FlowerGardenFactoryQuestRow::Time)
        .Add("TimeSkipJewel", &FlowerGardenFactoryQuestRow::TimeSkipJewel)
        .Add("NeedItem", &FlowerGardenFactoryQuestRow::NeedItem);
}

// Ratio is a float, unlike the AppearChance weights of the orders and seeds, which are whole
// numbers.
void FlowerGardenShopItemQuestRow::Members(base::MembersOf<FlowerGardenShopItemQuestRow>& list) {
    list.Add("NeedCount", &FlowerGardenShopItemQuestRow::NeedCount)
        .Add("RefreshTime", &FlowerGardenShopItemQuestRow::RefreshTime)
        .Add("TimeSkipJewel", &FlowerGardenShopItemQuestRow::TimeSkipJewel)
        .Add("RewardGold", &FlowerGardenShopItemQuestRow::RewardGold)
        .Add("RewardJewel", &FlowerGardenShopItemQuestRow::RewardJewel)
        .Add("Ratio", &FlowerGardenShopItemQuestRow::Ratio)
        .Add("NeedItem", &FlowerGardenShopItemQuestRow::NeedItem)
        .Add("RewardItem", &FlowerGardenShopItemQuestRow::RewardItem);
}

// Has no weight, as these rows are picked by id and not drawn.
void FlowerGardenShopQuestRow::Members(base::MembersOf<FlowerGardenShopQuestRow>& list) {
    list.Add("NeedCount", &FlowerGardenShopQuestRow::NeedCount)
        .Add("RewardGold", &FlowerGardenShopQuestRow::RewardGold)
        .Add("RewardJewel", &FlowerGardenShopQuestRow::RewardJewel)
        .Add("RewardItem", &FlowerGardenShopQuestRow::RewardItem);
}

}  // namespace QX

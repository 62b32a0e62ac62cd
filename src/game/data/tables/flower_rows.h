#pragma once

#include <string>
#include <vector>

#include "game/data/tables/table.h"

namespace QX {

// An order for the garden's flowers. Its lists are ranges from the least to the greatest value, fixed when
// the order comes; one number is a fixed value, none is 0.
struct FlowerBoardQuestRow : TableRow {
    int Id = 0;
    int AppearChance = 0;         // weight
    std::string NeedItem;         // name of the item's type
    std::vector<int> QuestLevel;  // of the order board
    std::vector<int> NeedItemCount;
    std::vector<int> RewardXP;
    std::vector<int> RewardCoin;
    std::vector<int> RewardSeed;
    std::vector<int> Cooltime;  // minutes until the next order may come
    std::vector<int> RefreshCost;
    std::vector<int> AppearableBoard;  // no range: the places where it may stand; empty: everywhere

    // The value of a range, by a fraction in [0, 1) that all ranges of one order share.
    static int ValueOf(const std::vector<int>& range, float fraction);
    static void Members(base::MembersOf<FlowerBoardQuestRow>& list);
};

struct FlowerBoardLevelRow : TableRow {
    int NeedExp = 0;
    int OpenTime = 0;
    int BreakTime = 0;
    int Var_0 = 0;
    std::string Key;
    std::vector<int> RewardItemCount;
    std::vector<std::string> RewardItem;

    static void Members(base::MembersOf<FlowerBoardLevelRow>& list);
};

struct FlowerSeedsRow : TableRow {
    int AppearChance = 0;  // weight
    std::string Name;      // name of the pouch's type

    static void Members(base::MembersOf<FlowerSeedsRow>& list);
};

// One half of an order of the garden's factories.
struct FlowerGardenFactoryQuestRow : TableRow {
    int Time = 0;  // seconds
    int TimeSkipJewel = 0;
    std::string NeedItem;

    static void Members(base::MembersOf<FlowerGardenFactoryQuestRow>& list);
};

struct FlowerGardenShopItemQuestRow : TableRow {
    int NeedCount = 0;
    int RefreshTime = 0;
    int TimeSkipJewel = 0;
    int RewardGold = 0;
    int RewardJewel = 0;
    float Ratio = 0;  // weight
    std::string NeedItem;
    std::string RewardItem;

    static void Members(base::MembersOf<FlowerGardenShopItemQuestRow>& list);
};

struct FlowerGardenShopQuestRow : TableRow {
    int NeedCount = 0;
    int RewardGold = 0;
    int RewardJewel = 0;
    std::string RewardItem;

    static void Members(base::MembersOf<FlowerGardenShopQuestRow>& list);
};

}  // namespace QX

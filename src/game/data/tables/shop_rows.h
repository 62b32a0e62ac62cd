#pragma once

#include <string>
#include <vector>

#include "game/data/tables/table.h"

namespace QX {

// An offer for coins, diamonds, an advertisement or nothing.
struct ShopRow : TableRow {
    int Index = 0;
    int FlashGrouping = 0;  // not 0: steps through that group of flash sales instead of drawing
    int PurchaseCount = 0;  // for each period; below 1: unlimited
    int OpenedLevel = 0;
    int Cost_IncreasedValue = 0;
    int Cost_MaxValue = 0;
    int LimitedInfo_Cooltime = 0;  // hours; 0: sold once only
    int Cost = 0;
    int LobbyEventPoint = 0;
    float Cost_IncreasedMultiple = 0;
    std::string Key;
    std::string TabID;
    std::string ItemIcon;
    std::string PurchaseType;  // "Free", "Coins", "Diamonds", "IA" or "AD"
    std::string PrefabName;
    std::string NameKey;
    std::string DescKey;
    std::vector<int> RefreshHours;  // after midnight
    std::vector<int> AfterClearQuest;
    std::vector<int> ItemRandomChance;  // weights: one of the items is granted
    std::vector<int> ItemCount;
    std::vector<int> ItemCountRandom;  // the greatest counts, where the count is drawn too
    std::vector<std::string> SaleTypes;
    std::vector<std::string> ItemKey;  // items, "Coin", "Diamond", "Energy" or "RandomItem"

    static void Members(base::MembersOf<ShopRow>& list);
};

// An offer for money.
struct Shop_InAppRow : TableRow {
    bool RepeatInfo_OpenOnCooltime = false;
    int Index = 0;
    int RepeatInfo_Duration = 0;   // minutes
    int RepeatInfo_Cooltime = 0;   // minutes
    int LimitedInfo_Cooltime = 0;  // hours; 0: sold once only
    int OpenedLevel = 0;
    int DiscountedRate = 0;  // percent on the tag; 0: no tag
    int LobbyEventPoint = 0;
    float InAppUSD = 0;
    std::string Key;
    std::string TabID;
    std::string ItemIcon;
    std::string PurchaseType;
    std::string InAppKey;      // the store's product
    std::string SalePriceKey;  // the product whose price it had before
    std::string NameKey;
    std::string DescKey;
    std::string PrefabName;
    std::string ShopKey_Second;
    std::vector<int> RepeatInfo_LevelCondition;  // the least and the greatest player level
    std::vector<int> OnlyQuestOpened;
    std::vector<int> AfterClearQuest;
    std::vector<int> StartDate;
    std::vector<int> EndDate;
    std::vector<int> ItemCount;
    std::vector<std::string> SaleTypes;
    std::vector<std::string> ItemKey;

    static void Members(base::MembersOf<Shop_InAppRow>& list);
};

// An item that a flash sale may draw, by its name.
struct FlashSaleRow : TableRow {
    int AppearStartLevel = 0;
    int AppearMaxLevel = 0;  // 0: every player level, whatever AppearStartLevel says
    int CoinCost = 0;        // 0: not sold for coins
    int DiamondCost = 0;     // 0: not sold for diamonds
    int GroupIndex = 0;
    std::string Key;
    std::string ItemKey;
    std::string TabID;

    static void Members(base::MembersOf<FlashSaleRow>& list);
};

// Settings by name. Which column holds a value depends on the setting.
struct Shop_BaseRow : TableRow {
    std::string Var_0;
    std::vector<std::string> Var_1;
    std::vector<int> Var_2;
    int Var_3 = 0;
    std::string Key;

    static void Members(base::MembersOf<Shop_BaseRow>& list);
};

struct Game_BaseRow : TableRow {
    std::string Var_0;
    int Var_1 = 0;
    std::vector<std::string> Var_2;
    std::vector<int> Var_3;
    std::string Key;

    static void Members(base::MembersOf<Game_BaseRow>& list);
};

}  // namespace QX

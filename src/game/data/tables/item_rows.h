#pragma once

#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/data/enums/item_type.h"
#include "game/data/tables/table.h"

namespace QX {

// Names of items with their weights, for RandomSeedUtil::RandomSelectByWeight. The names live in the row.
using WeightedItems = std::vector<std::pair<std::string_view, float>>;

struct IProductsByProbability {
    virtual ~IProductsByProbability() = default;
    virtual WeightedItems GetProducts() const = 0;
};

struct IConsumedByProbability {
    virtual ~IConsumedByProbability() = default;
    virtual WeightedItems GetConsumed() const = 0;
};

struct ISpeedUpAd {
    virtual ~ISpeedUpAd() = default;
    virtual bool IsPossibleSpeedUpAd() const = 0;  // watching an advertisement may end the wait
};

// What tapping an item grants. Each positive amount counts.
struct ItemTapRow : TableRow {
    int XP = 0;
    int Energy = 0;
    int Gold = 0;
    int Jewel = 0;
    int TimeSkip = 0;     // minutes that the board jumps ahead
    int TimeBooster = 0;  // minutes; the item stays while it works
    int Event_XP = 0;
    int HalloweenXP = 0;

    static void Members(base::MembersOf<ItemTapRow>& list);
};

struct ItemCategoryRow : TableRow {
    int CollectionJewel = 0;  // for the complete collection
    std::string Key;
    std::string NameKey;
    std::string DescriptionKey;

    static void Members(base::MembersOf<ItemCategoryRow>& list);
};

struct ChestRow : TableRow, IProductsByProbability, ISpeedUpAd {
    bool SpeedUpAd = false;
    int OpenTime = 0;      // seconds; 0: open from the start
    int SpeedUpJewel = 0;  // for the whole wait
    int Amount = 0;        // items, one for each tap
    std::string Name;
    std::vector<int> Probability;
    std::vector<std::string> Items;

    WeightedItems GetProducts() const override;
    bool IsPossibleSpeedUpAd() const override { return SpeedUpAd; }
    static void Members(base::MembersOf<ChestRow>& list);
};

// A producer that recharges for ever, in orders of different length: 0, 1, ... and again from 0.
struct ReachingProductRow : TableRow, IProductsByProbability, ISpeedUpAd {
    bool SpeedUpAd = false;
    int MaxAmount = 0;
    std::string Name;
    std::vector<int> ChargeTime;    // seconds of each order
    std::vector<int> SpeedUpJewel;  // for each order; empty: waiting cannot be bought off
    std::vector<int> ChargeAmount;  // for each order; the first is also what a new producer holds
    std::vector<int> Probability;
    std::vector<std::string> Items;

    int MaxOrderCount() const { return static_cast<int>(ChargeTime.size()); }
    // Throw std::out_of_range for an order that the row does not have.
    int GetChargeTime(int order) const { return ChargeTime.at(static_cast<std::size_t>(order)); }
    int GetSpeedUpJewel(int order) const { return SpeedUpJewel.at(static_cast<std::size_t>(order)); }
    int GetChargeAmount(int order) const { return ChargeAmount.at(static_cast<std::size_t>(order)); }

    WeightedItems GetProducts() const override;
    bool IsPossibleSpeedUpAd() const override { return SpeedUpAd; }
    static void Members(base::MembersOf<ReachingProductRow>& list);
};

// A producer that charges once and is used up.
struct DisposableProductRow : TableRow, IProductsByProbability, IConsumedByProbability, ISpeedUpAd {
    bool UseEnergy = false;
    bool IsLock = false;  // its items appear locked
    bool SpeedUpAd = false;
    int ChargeTime = 0;  // seconds
    int SpeedUpJewel = 0;
    int Amount = 0;
    std::string Name;
    std::vector<int> ConsumedProbability;
    std::vector<int> Probability;
    std::vector<std::string> Consumed;  // one of them takes its place in the end
    std::vector<std::string> Items;

    WeightedItems GetProducts() const override;
    WeightedItems GetConsumed() const override;
    bool IsPossibleSpeedUpAd() const override { return SpeedUpAd; }
    static void Members(base::MembersOf<DisposableProductRow>& list);
};

// One slot more for the bag, by the size that it then has.
struct InventoryRow : TableRow {
    int Amount = 0;
    int Gold = 0;
    int Jewel = 0;

    static void Members(base::MembersOf<InventoryRow>& list);
};

// An item, by the number of its type. What else it can do is in the rows that it refers to.
struct ItemRow : TableRow {
    int Type = 0;  // the number of its category
    int Level = 0;
    int SaleConform = 0;        // 0: sells at once; 1 and 2: asks first, each with its own text
    int SaleGold = 0;           // 0: can only be thrown away
    int UnlockJewel = 0;        // frees it from a web
    int BubbleSpawnPer = 0;     // percent of the merges that also give one in a bubble
    int BubbleUnlockJewel = 0;  // below 1: never in a bubble
    int InfoUnlockCoin = 0;     // for finding it the first time
    int TimerChange = 0;        // seconds until it turns into TimerChangeTarget
    int LobbyEventPoint = 0;
    std::string Name;
    std::string Merge;  // what two of it give
    std::string TimerChangeTarget;
    std::string EventKey;  // "Lemon" and "Flower" for the items of those boards
    RowReference<ItemRow> MergeSpawn1;
    RowReference<ItemRow> MergeSpawn2;
    RowReference<ChestRow> Chest;
    RowReference<DisposableProductRow> DisposableProduct;
    RowReference<ReachingProductRow> ReachingProduct;
    RowReference<ReachingProductRow> SelfReachingProduct;
    RowReference<ItemTapRow> ItemTap;

    QX::ItemType ItemType() const { return static_cast<QX::ItemType>(Type + Level); }
    // What a merge gives beside the result: none, one or two rows.
    std::vector<const ItemRow*> GetAllMergeSpawnData() const;
    static void Members(base::MembersOf<ItemRow>& list);
};

}  // namespace QX

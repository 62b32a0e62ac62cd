#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/currencies.h"
#include "game/data/enums/merge_board_ident.h"

namespace QX {

// What was bought of one offer in its present period.
struct ShopItemLocal {
    std::string ShopKey;
    base::ReactiveProperty<int> PurchaseCount;
    std::int64_t LatestPurchase = 0;  // in ticks; 0: never
    base::UnknownMembers Unknown;

    // Observers of the old count hear nothing: views read the count again after a reset.
    void ResetPurchaseCount() { PurchaseCount = base::ReactiveProperty<int>(); }
    static void Members(base::MembersOf<ShopItemLocal>& list);
};

struct ShopItemDailyLocal : ShopItemLocal {
    static void Members(base::MembersOf<ShopItemDailyLocal>& list);
};

// A drawn slot of a flash sale.
struct ShopItemBoardLocal : ShopItemLocal {
    QX::Currencies Currencies = QX::Currencies::None;
    MergeBoardIdent BoardIdent = MergeBoardIdent::None;
    std::string ItemKey;
    static void Members(base::MembersOf<ShopItemBoardLocal>& list);
};

struct ShopItemDailyCollection {
    base::DateTime End;  // of the present period
    int RefreshCount = 0;
    base::ReactiveDictionary<std::string, ShopItemDailyLocal> Items;
    base::UnknownMembers Unknown;

    bool CheckExpire() const;
    static void Members(base::MembersOf<ShopItemDailyCollection>& list);
};

struct ShopItemBoardCollection {
    int RefreshCount = 0;
    base::DateTime End;  // the next draw
    MergeBoardIdent BoardIdent = MergeBoardIdent::None;
    base::ReactiveDictionary<std::string, ShopItemBoardLocal> Items;
    base::UnknownMembers Unknown;

    bool CheckExpire() const;
    void SetEndTime(const base::DateTime& end) { End = end; }
    void Clear();  // the slots stay, without goods
    static void Members(base::MembersOf<ShopItemBoardCollection>& list);
};

// A chain of offers, one at a time.
struct ShopItemRepeatCollection {
    base::DateTime End;       // of the present item's sale
    base::DateTime CoolTime;  // of the rest that follows
    std::optional<ShopItemDailyLocal> Item;
    std::optional<ShopItemDailyLocal> CoolTimeItem;  // offered during the rest
    int RefreshCount = 0;
    base::UnknownMembers Unknown;

    enum class ProgressInfo { None, Progress, Cooltime, Expire };
    void SetItem(const std::string& shopKey);
    void SetCoolTimeItem(const std::string& shopKey);
    void SetEndTime(const base::DateTime& end) { End = end; }
    void SetCoolTime(const base::DateTime& end) { CoolTime = end; }
    bool CheckProgress() const;
    bool CheckCooltime() const;
    bool CheckExpire() const;
    ProgressInfo GetProgressInfo() const;

    static void Members(base::MembersOf<ShopItemRepeatCollection>& list);
};

// What the shop remembers. Which of the three stores counts an offer follows from the offer's tab.
struct ShopLocal {
    base::ReactiveDictionary<std::string, ShopItemDailyCollection> ShopItems;
    base::ReactiveDictionary<MergeBoardIdent, ShopItemBoardCollection> Board;
    base::ReactiveDictionary<std::string, ShopItemRepeatCollection> RepeatItems;
    base::DateTime RedDotTime;  // the shop's next change
    bool IsPayUser = false;
    int PayCount = 0;
    std::string LastPayItem;
    base::DateTime LastPayTime;
    int LastPayJewel = 0;  // held before that purchase was granted
    int LastPayCoin = 0;
    base::UnknownMembers Unknown;

    // Orders of the store whose goods are in this document, the newest last: none is given twice.
    std::vector<std::string> DeliveredOrders;

    // --- The stores. What is missing is made, where nothing else is said.
    ShopItemDailyCollection& GetDailyItems(const std::string& tab);
    ShopItemBoardCollection& GetBoard(MergeBoardIdent board);
    void SetBoard(MergeBoardIdent board, ShopItemBoardCollection collection);
    ShopItemRepeatCollection& GetRepeatItems(const std::string& tab);
    void AddShopItem(MergeBoardIdent board, const std::string& shopKey, const std::string& itemKey,
                     Currencies currency);
    ShopItemBoardLocal* GetShopItem(MergeBoardIdent board, const std::string& shopKey);  // null: never drawn

    // --- Counters of an offer's present period. A chain of offers counts on its present item; asked about a
    // chain that has none yet, it begins with the offer asked for.
    int GetPurchaseCount(const std::string& shopKey);
    int GetPurchaseCount(const std::string& shopKey) const;  // begins no chain
    void SetPurchaseCount(const std::string& shopKey, int count);
    void AddPurchaseCount(const std::string& shopKey);  // one more, made now
    // The same for an offer of a tab with daily periods, whatever the tables say of it.
    void AddDailyPurchase(const std::string& tab, const std::string& shopKey);
    ShopItemLocal* GetShopItemLocal(const std::string& shopKey);
    base::DateTime GetEndTime(const std::string& shopKey) const;  // the earliest date when there is none
    void SetEndTime(const std::string& shopKey, const base::DateTime& end);
    int GetRefreshCount(const std::string& tab);  // paid ones
    void AddRefreshCount(const std::string& tab, int value);

    // Whether an offer was bought and is locked: for so many hours, or for good when they are 0.
    bool CheckLimitedPurchase(const std::string& shopKey, int hours) const;
    bool CheckLimitedPurchase(const std::string& shopKey) const;  // for the hours that its row says
    bool CheckBoardExpand() const { return CheckLimitedPurchase("BoardExpand_0"); }
    bool CheckEnergyBooster() const { return CheckLimitedPurchase("EnergyBooster_0"); }
    bool CheckEventBoardExpand() const { return CheckLimitedPurchase("EventBoardExpand_0"); }
    base::DateTime GetEnergyBoosterExpiredTime() const;  // the earliest date when it was never bought

    // Notes a purchase for money and what the player held before it was granted.
    void SetPayInfo(const std::string& shopKey, int firstInstallVersion, int jewel, int coin);

    static void Members(base::MembersOf<ShopLocal>& list);
};

}  // namespace QX

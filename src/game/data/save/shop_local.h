#pragma once

#include <cstdint>
#include <optional>
#include <string>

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
    static const base::MemberTable& Members();
};

struct ShopItemDailyLocal : ShopItemLocal {
    static const base::MemberTable& Members();
};

// A drawn slot of a flash sale.
struct ShopItemBoardLocal : ShopItemLocal {
    QX::Currencies Currencies = QX::Currencies::None;
    MergeBoardIdent BoardIdent = MergeBoardIdent::None;
    std::string ItemKey;
    static const base::MemberTable& Members();
};

struct ShopItemDailyCollection {
    base::DateTime End;  // of the present period
    int RefreshCount = 0;
    base::ReactiveDictionary<std::string, ShopItemDailyLocal> Items;
    base::UnknownMembers Unknown;

    static const base::MemberTable& Members();
};

struct ShopItemBoardCollection {
    int RefreshCount = 0;
    base::DateTime End;  // the next draw
    MergeBoardIdent BoardIdent = MergeBoardIdent::None;
    base::ReactiveDictionary<std::string, ShopItemBoardLocal> Items;
    base::UnknownMembers Unknown;

    static const base::MemberTable& Members();
};

// A chain of offers, one at a time.
struct ShopItemRepeatCollection {
    base::DateTime End;       // of the present item's sale
    base::DateTime CoolTime;  // of the rest that follows
    std::optional<ShopItemDailyLocal> Item;
    std::optional<ShopItemDailyLocal> CoolTimeItem;  // offered during the rest
    int RefreshCount = 0;
    base::UnknownMembers Unknown;

    static const base::MemberTable& Members();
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

    // Counts one purchase, made now, of an offer of a tab with daily periods.
    void AddDailyPurchase(const std::string& tab, const std::string& shopKey);
    // What works for some hours from its purchase: whether it still does, and until when.
    bool CheckLimitedPurchase(const std::string& shopKey) const;
    base::DateTime GetExpiredTime(const std::string& shopKey) const;
    bool CheckBoardExpand() const { return CheckLimitedPurchase("BoardExpand_0"); }
    bool CheckEnergyBooster() const { return CheckLimitedPurchase("EnergyBooster_0"); }
    bool CheckEventBoardExpand() const { return CheckLimitedPurchase("EventBoardExpand_0"); }
    base::DateTime GetEnergyBoosterExpiredTime() const { return GetExpiredTime("EnergyBooster_0"); }
    // Of an offer's present period: how often it was bought, and its end. Zero when there is none.
    int GetPurchaseCount(const std::string& shopKey) const;
    base::DateTime GetEndTime(const std::string& shopKey) const;
    // Of an offer of a tab with daily periods.
    void SetPurchaseCount(const std::string& shopKey, int count);
    void SetEndTime(const std::string& shopKey, base::DateTime end);

    static const base::MemberTable& Members();

  private:
    ShopItemDailyLocal& DailyItem(const std::string& tab, const std::string& shopKey);  // made when missing
};

}  // namespace QX

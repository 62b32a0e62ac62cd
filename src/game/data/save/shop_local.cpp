#include "game/data/save/shop_local.h"

#include "game/data/tables/shop_rows.h"
#include "game/util/game_time.h"

namespace QX {

ShopItemDailyLocal& ShopLocal::DailyItem(const std::string& tab, const std::string& shopKey) {
    if (!ShopItems.ContainsKey(tab)) ShopItems.Set(tab, {});
    auto& items = ShopItems.At(tab).Items;
    if (!items.ContainsKey(shopKey)) {
        ShopItemDailyLocal item;
        item.ShopKey = shopKey;
        items.Set(shopKey, std::move(item));
    }
    return items.At(shopKey);
}

void ShopLocal::AddDailyPurchase(const std::string& tab, const std::string& shopKey) {
    ShopItemDailyLocal& item = DailyItem(tab, shopKey);
    item.PurchaseCount.SetValue(item.PurchaseCount.Value() + 1);
    item.LatestPurchase = GameUtils::GetGameTime().Ticks();
}

static const ShopItemDailyCollection* FindTab(const ShopLocal& shop, const std::string& shopKey) {
    const ShopRow* row = GameTables::Get<ShopRow>(shopKey);
    return row == nullptr ? nullptr : shop.ShopItems.Find(row->TabID);
}
static const ShopItemDailyLocal* FindItem(const ShopLocal& shop, const std::string& shopKey) {
    const ShopItemDailyCollection* tab = FindTab(shop, shopKey);
    return tab == nullptr ? nullptr : tab->Items.Find(shopKey);
}

int ShopLocal::GetPurchaseCount(const std::string& shopKey) const {
    const ShopItemDailyLocal* item = FindItem(*this, shopKey);
    return item == nullptr ? 0 : item->PurchaseCount.Value();
}
base::DateTime ShopLocal::GetEndTime(const std::string& shopKey) const {
    const ShopItemDailyCollection* tab = FindTab(*this, shopKey);
    return tab == nullptr ? base::DateTime() : tab->End;
}

void ShopLocal::SetPurchaseCount(const std::string& shopKey, int count) {
    if (const ShopRow* row = GameTables::Get<ShopRow>(shopKey))
        DailyItem(row->TabID, shopKey).PurchaseCount.SetValue(count);
}
void ShopLocal::SetEndTime(const std::string& shopKey, base::DateTime end) {
    const ShopRow* row = GameTables::Get<ShopRow>(shopKey);
    if (row == nullptr) return;
    if (!ShopItems.ContainsKey(row->TabID)) ShopItems.Set(row->TabID, {});
    ShopItems.At(row->TabID).End = end;
}

bool ShopLocal::CheckLimitedPurchase(const std::string& shopKey) const {
    if (GetPurchaseCount(shopKey) < 1) return false;
    const bool forEver = GameTables::Get<ShopRow>(shopKey)->LimitedInfo_Cooltime == 0;
    return forEver || GameUtils::GetGameTime() < GetExpiredTime(shopKey);
}
base::DateTime ShopLocal::GetExpiredTime(const std::string& shopKey) const {
    const ShopItemDailyLocal* item = FindItem(*this, shopKey);
    if (item == nullptr || item->PurchaseCount.Value() < 1) return {};
    const int hours = GameTables::Get<ShopRow>(shopKey)->LimitedInfo_Cooltime;
    return base::DateTime(item->LatestPurchase) + base::TimeSpan::FromHours(hours);
}

const base::MemberTable& ShopItemLocal::Members() {
    using Self = ShopItemLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("ShopKey", &Self::ShopKey)
                                               .Add("PurchaseCount", &Self::PurchaseCount)
                                               .Add("LatestPurchase", &Self::LatestPurchase)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& ShopItemDailyLocal::Members() {
    using Self = ShopItemDailyLocal;
    static const base::MemberTable table = base::MembersOf<Self>().Inherit<ShopItemLocal>().Table();
    return table;
}

const base::MemberTable& ShopItemBoardLocal::Members() {
    using Self = ShopItemBoardLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("Currencies", &Self::Currencies)
                                               .Add("BoardIdent", &Self::BoardIdent)
                                               .Add("ItemKey", &Self::ItemKey)
                                               .Inherit<ShopItemLocal>()
                                               .Table();
    return table;
}

const base::MemberTable& ShopItemDailyCollection::Members() {
    using Self = ShopItemDailyCollection;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("End", &Self::End)
                                               .Add("RefreshCount", &Self::RefreshCount)
                                               .Add("Items", &Self::Items)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& ShopItemBoardCollection::Members() {
    using Self = ShopItemBoardCollection;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("RefreshCount", &Self::RefreshCount)
                                               .Add("End", &Self::End)
                                               .Add("BoardIdent", &Self::BoardIdent)
                                               .Add("Items", &Self::Items)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& ShopItemRepeatCollection::Members() {
    using Self = ShopItemRepeatCollection;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("End", &Self::End)
                                               .Add("CoolTime", &Self::CoolTime)
                                               .Add("Item", &Self::Item)
                                               .Add("CoolTimeItem", &Self::CoolTimeItem)
                                               .Add("RefreshCount", &Self::RefreshCount)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& ShopLocal::Members() {
    using Self = ShopLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("ShopItems", &Self::ShopItems)
                                               .Add("Board", &Self::Board)
                                               .Add("RepeatItems", &Self::RepeatItems)
                                               .Add("RedDotTime", &Self::RedDotTime)
                                               .Add("IsPayUser", &Self::IsPayUser)
                                               .Add("PayCount", &Self::PayCount)
                                               .AddUnlessEmpty("LastPayItem", &Self::LastPayItem)
                                               .Add("LastPayTime", &Self::LastPayTime)
                                               .Add("LastPayJewel", &Self::LastPayJewel)
                                               .Add("LastPayCoin", &Self::LastPayCoin)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX

#include "game/data/save/shop_local.h"

namespace QX {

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
                                               .AddUnlessEmpty("DeliveredOrders", &Self::DeliveredOrders)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX

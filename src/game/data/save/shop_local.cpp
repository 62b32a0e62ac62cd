/*
 * Lists which members of the shop's records are saved and under which names. The lists nest: the
 * shop holds three dictionaries of collections, and these hold items that share the members of one
 * base record. A changed name would no longer match documents that were already saved.
 */
#include "game/data/save/shop_local.h"

namespace QX {

// Shared by daily items, board slots and chain items, so a member added here is saved with all
// three.
void ShopItemLocal::Members(base::MembersOf<ShopItemLocal>& list) {
    list.Add("ShopKey", &ShopItemLocal::ShopKey)
        .Add("PurchaseCount", &ShopItemLocal::PurchaseCount)
        .Add("LatestPurchase", &ShopItemLocal::LatestPurchase)
        .KeepUnknown(&ShopItemLocal::Unknown);
}

void ShopItemDailyLocal::Members(base::MembersOf<ShopItemDailyLocal>& list) {
    // Has nothing of its own to save; even the store for unknown members comes from the base.
    list.Inherit<ShopItemLocal>();
}

void ShopItemBoardLocal::Members(base::MembersOf<ShopItemBoardLocal>& list) {
    // Only what a slot has beyond the base is named here. ItemKey may be saved empty, since
    // clearing a board keeps its slots.
    list.Add("Currencies", &ShopItemBoardLocal::Currencies)
        .Add("BoardIdent", &ShopItemBoardLocal::BoardIdent)
        .Add("ItemKey", &ShopItemBoardLocal::ItemKey)
        .Inherit<ShopItemLocal>();
}

void ShopItemDailyCollection::Members(base::MembersOf<ShopItemDailyCollection>& list) {
    list.Add("End", &ShopItemDailyCollection::End)
        .Add("RefreshCount", &ShopItemDailyCollection::RefreshCount)
        .Add("Items", &ShopItemDailyCollection::Items)
        .KeepUnknown(&ShopItemDailyCollection::Unknown);
}

void ShopItemBoardCollection::Members(base::MembersOf<ShopItemBoardCollection>& list) {
    list.Add("RefreshCount", &ShopItemBoardCollection::RefreshCount)
        .Add("End", &ShopItemBoardCollection::End)
        .Add("BoardIdent", &ShopItemBoardCollection::BoardIdent)
        .Add("Items", &ShopItemBoardCollection::Items)
        .KeepUnknown(&ShopItemBoardCollection::Unknown);
}

// End and CoolTime are both points in time, and the chain's state is worked out from them on each
// question rather than saved.
void ShopItemRepeatCollection::Members(base::MembersOf<ShopItemRepeatCollection>& list) {
    list.Add("End", &ShopItemRepeatCollection::End)
        .Add("CoolTime", &ShopItemRepeatCollection::CoolTime)
        .Add("Item", &ShopItemRepeatCollection::Item)
        .Add("CoolTimeItem", &ShopItemRepeatCollection::CoolTimeItem)
        .Add("RefreshCount", &ShopItemRepeatCollection::RefreshCount)
        .KeepUnknown(&ShopItemRepeatCollection::Unknown);
}

// LastPayItem and DeliveredOrders are written only when they hold something, so their absence from
// a document is normal.
void ShopLocal::Members(base::MembersOf<ShopLocal>& list) {
    list.Add("ShopItems", &ShopLocal::ShopItems)
        .Add("Board", &ShopLocal::Board)
        .Add("RepeatItems", &ShopLocal::RepeatItems)
        .Add("RedDotTime", &ShopLocal::RedDotTime)
        .Add("IsPayUser", &ShopLocal::IsPayUser)
        .Add("PayCount", &ShopLocal::PayCount)
        .AddUnlessEmpty("LastPayItem", &ShopLocal::LastPayItem)
        .Add("LastPayTime", &ShopLocal::LastPayTime)
        .Add("LastPayJewel", &ShopLocal::LastPayJewel)
        .Add("LastPayCoin", &ShopLocal::LastPayCoin)
        .AddUnlessEmpty("DeliveredOrders", &ShopLocal::DeliveredOrders)
        .KeepUnknown(&ShopLocal::Unknown);
}

}  // namespace QX

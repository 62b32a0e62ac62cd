/*
 * Trades a board item for its sale price and remembers that item and its cell, so that the sale
 * can be undone. Each Sale replaces the one remembered before; UndoSale takes the price back, puts
 * the item on the board or on the stack, and forgets it. Selecting an item or leaving the board
 * forgets it as well.
 */
#include "game/board/services/item_sale_manager.h"

#include <algorithm>

#include "game/board/merge_board_manager.h"
#include "game/board/neighbours.h"
#include "game/board/services/item_select_manager.h"
#include "game/board/services/item_stack_manager.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"

namespace QX {

ItemSaleManager::ItemSaleManager(MergeBoardManager& boardManager, BoardServices& services,
                                 SceneDisposable& disposable)
    : boardManager_(boardManager), services_(services) {
    disposable += services.Select.Select().Subscribe([this](const ItemContainer* item) {
        // ItemSelectManager sets null when the selected item has left the board, as a sold one
        // does. Clearing on null too would lose the undo right after the sale.
        if (item) Clear();
    });
    disposable += boardManager.ObserveLeave().Subscribe([this](const base::Unit&) { Clear(); });
}

void ItemSaleManager::Sale(const ItemContainer& item) {
    auto* board = boardManager_.BoardContainer().Value();
    if (!board || !board->ItemContainerManager().Contains(&item)) return;
    const auto coord = item.Coord().Coord();
    const ItemRow* row = DataItem::GetData(item.ItemType());
    if (!coord || !row) return;

    services_.Fund.AddGold(row->SaleGold, CoinEarnedBy::Object_Sell);
    lastCoord_ = *coord;
    lastSale_.SetValue(item.ItemLocal());
    services_.GetEffect.ScaledOut(item.ItemType(), services_.Slots.Position(*coord));
    board->ItemContainerManager().Remove(item.ItemLocal().get());
    // Each type is added only once, since HasBeenSold only asks whether it is there.
    if (!HasBeenSold(item.ItemType())) services_.User.ItemSold.push_back(item.ItemType());
    Invalidate::Publish(Invalidate::TargetType::Gold);
    services_.AppEvent.LogEvent_InGame_Sale(row->Name);
    CountSale(static_cast<bool>(row->ReachingProduct));
}

void ItemSaleManager::CountSale(bool isProducer) {
    services_.AppEvent.LogDBEvent(isProducer ? "sell_object_source" : "sell_object");
    // Only event boards keep counts of their own; on the others the logged event is all.
    if (!EnumExtensions::IsEventBoard(boardManager_.BoardIdent().Value())) return;
    EventAppEventData& event = services_.User.EventDataLocal->AppEventData;
    Increase(isProducer ? event.SellSourceObjCount : event.SellObjCount);
}

void ItemSaleManager::UndoSale() {
    auto* board = boardManager_.BoardContainer().Value();
    const MergeItemPtr item = lastSale_.Value();
    if (!board || !item) return;
    const ItemRow& row = *DataItem::GetData(item->ItemType);
    // With a price of 5 and 3 coins left, 2 are missing. The sale stays remembered here, so the
    // player can try again once he has the coins.
    if (const int missing = row.SaleGold - services_.Fund.Gold().Value(); missing > 0)
        return ToastHelper::Refuse(GameUtils::LocFormat("Toast_NotEnoughCoins", {missing}));

    services_.Fund.AddGold(-row.SaleGold, CoinEarnedBy::ETC);
    // The old cell comes first, then another empty one. When the board is full the item goes to
    // the stack, so it is not lost once it has been paid for.
    const auto coord = board->SlotManager().IsEmpty(lastCoord_)
                           ? lastCoord_
                           : board->SlotManager().GetEmptyAnyCoord(lastCoord_);
    if (coord)
        board->ItemContainerManager().CreateUndoSale(item, *coord);
    else
        services_.Stack.Push(item);
    Invalidate::Publish(Invalidate::TargetType::Gold);
    Clear();
    services_.AppEvent.LogEvent_InGame_UndoSale(row.Name);
}

bool ItemSaleManager::HasBeenSold(ItemType type) const {
    const auto& sold = services_.User.ItemSold;
    return std::ranges::find(sold, type) != sold.end();
}

void ItemSaleManager::Clear() {
    lastCoord_ = Coord::Invalid;
    lastSale_.SetValue(nullptr);
}

}  // namespace QX

/*
 * Moves items between the board and the player's inventory and sells further places in it. The
 * items and the number of places live in the user data; the constructor's subscriptions derive
 * from that number what the next place costs, and from level and board whether the inventory is
 * enabled. Push and Pop put the item into its new home before taking it out of the old one.
 */
#include "game/board/services/item_inventory_manager.h"

#include "game/board/merge_board_manager.h"
#include "game/board/neighbours.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"

namespace QX {

ItemInventoryManager::ItemInventoryManager(MergeBoardManager& boardManager, BoardServices& services,
                                           SceneDisposable& disposable)
    : boardManager_(boardManager), services_(services) {
    disposable += CombineLatest(services.User.Level.AsObservable(), boardManager.BoardIdent().AsObservable())
                      .Subscribe([this](const auto& now) {
                          const auto& [level, board] = now;
                          enableInventory_.SetValue(level > 0 && EnumExtensions::IsMainBoard(board));
                      });
    disposable += Amount().Subscribe([this](int amount) {
        // With 5 places this reads row 6; no row means that there is nothing more to buy, and the
        // price becomes 0.
        const InventoryRow* next = DataInventory::GetData(amount + 1);
        expansionGold_.SetValue(next ? next->Jewel : 0);
        possibleExpansion_.SetValue(next != nullptr);
    });
}

const base::ReactiveCollection<MergeItemPtr>& ItemInventoryManager::Inventory() const {
    return services_.User.Inventory;
}

const base::ReactiveProperty<int>& ItemInventoryManager::Amount() const {
    return services_.User.InventoryAmount;
}

void ItemInventoryManager::Push(const MergeItemPtr& item) {
    auto* board = boardManager_.BoardContainer().Value();
    // An item may have become another one while it was under the finger.
    if (board && !board->ItemContainerManager().Contains(item.get())) return;
    services_.User.Inventory.Add(item);
    if (board) board->ItemContainerManager().Remove(item.get());
}

bool ItemInventoryManager::Pop(const MergeItemPtr& item) {
    auto* board = boardManager_.BoardContainer().Value();
    // An item that has already left the inventory is refused, so a second request for it creates
    // nothing.
    if (!board || !Inventory().Contains(item)) return false;
    const auto coord = board->SlotManager().GetEmptyAnyRandom();
    if (!coord) {
        TellBoardIsFull();
        return false;
    }
    board->ItemContainerManager().CreateByInventory(item, *coord);
    services_.User.Inventory.Remove(item);
    return true;
}

bool ItemInventoryManager::TryExpansion() {
    // Jewels are asked for only when a further place exists, and a failed payment leaves the
    // amount as it was.
    if (!possibleExpansion_.Value() || !services_.Fund.UseJewel(expansionGold_.Value(), JewelSpent::Etc))
        return false;
    // The subscription to Amount then sets the price of the place after this one.
    services_.User.InventoryAmount.SetValue(Amount().Value() + 1);
    services_.AppEvent.LogDBEvent("buy_inventory");
    return true;
}

}  // namespace QX

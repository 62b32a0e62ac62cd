/*
 * Builds an item out of features, chosen from its saved state and its table row. Every item gets
 * the basic ones, a web or bubble adds its own, and only a free item that the table knows gets
 * production. Features with progress work directly on records inside the saved item, so they go on
 * where they stopped. The answers of the helpers travel back up to decide whether the item gets
 * the control for advertisements.
 */
#include "base/log.h"
#include "game/board/features/activation.h"
#include "game/board/features/booster.h"
#include "game/board/features/bubble_and_lock.h"
#include "game/board/features/chest.h"
#include "game/board/features/disposable_product.h"
#include "game/board/features/reaching_product.h"
#include "game/board/features/timer_change.h"
#include "game/board/item/basic_features.h"
#include "game/board/item/item_container.h"
#include "game/data/tables/data_item.h"

namespace QX {

namespace {

// Makes the record only when there is none, so saved progress is never overwritten.
template <class Record>
Record& Existing(std::unique_ptr<Record>& record) {
    if (!record) record = std::make_unique<Record>();
    return *record;
}

// A row that cannot work would stop the board at every start.
bool CanProduce(const ReachingProductRow* row) {
    // Most rows are no producer at all, which is no error and is not logged.
    if (!row) return false;
    const bool isSound = ItemReachingProductBase::IsInstantiate(*row);
    if (!isSound) base::LogError("The producer " + row->RowKey + " is no use: look at its charges and items");
    return isSound;
}

// Whether it works by itself over time, so that watching advertisements can help.
bool AddProducers(ItemContainer& item, const ItemRow& row) {
    MergeItemLocal& saved = *item.ItemLocal();
    if (const auto* product = row.DisposableProduct.Get())
        item.Add<ItemDisposableProduct>(Existing(saved.DisposableItemProduct), *product);
    const auto* self = row.SelfReachingProduct.Get();
    const bool dropsItself = CanProduce(self);
    if (dropsItself) item.Add<ItemSelfReachingProduct>(Existing(saved.SelfReachingItemProduct), *self);
    const auto* reaching = row.ReachingProduct.Get();
    const bool givesOnTap = CanProduce(reaching);
    if (givesOnTap) {
        // Must be read before Existing, which fills the pointer. Only a new item gets its first
        // charges; one saved with none left stays empty when it is loaded again.
        const bool isNew = !saved.ReachingItemProduct;
        ReachingItemProductLocal& charges = Existing(saved.ReachingItemProduct);
        if (isNew) charges.ProductAmount.SetValue(reaching->GetChargeAmount(0));
        item.Add<ItemReachingProduct>(charges, *reaching);
    }
    if (const auto* chest = row.Chest.Get()) item.Add<ItemChest>(Existing(saved.Chest), *chest);
    // A disposable product alone does not count, nor do a booster or a timed change, which are
    // added elsewhere.
    return dropsItself || givesOnTap || row.Chest;
}

// What an item does by itself or when it is tapped: only a free one does, and only one that the table knows.
// Answers whether advertisements can help it.
bool AddProduction(ItemContainer& item, const ItemRow& row) {
    if (row.ItemTap) item.Add<ItemActivation>(*row.ItemTap);
    const bool worksOverTime = AddProducers(item, row);
    if (row.ItemTap && row.ItemTap->TimeBooster > 0)
        item.Add<ItemBooster>(base::TimeSpan::FromMinutes(row.ItemTap->TimeBooster));
    if (ItemTimerChange::IsInstantiate(row))
        item.Add<ItemTimerChange>(Existing(item.ItemLocal()->TimerChange));
    return worksOverTime;
}

}  // namespace

void ComposeItem(ItemContainer& item) {
    const MergeItemLocal& saved = *item.ItemLocal();
    // Read once here: the set of features fits the state at this moment and does not follow later
    // changes of the lock, bubble or visibility.
    const bool isVisible = saved.Visibility == ItemVisibility::Visible;

    item.Add<ItemProcessAble>();
    item.Add<ItemCoord>();
    item.Add<ItemUnlockAreaChecker>();
    item.Add<ItemItemMoveAble>();
    item.Add<ItemItemMergeAble>();
    item.Add<ItemQuestNotice>();
    item.Add<ItemGetEffect>();
    item.Add<ItemBoosterEffect>();
    item.Add<ItemFacade>();
    // A lock on an item that is not visible yet adds no web, but it still keeps the item from
    // being free.
    if (saved.Lock && isVisible) item.Add<ItemLock>();
    if (saved.InsideBubble) item.Add<ItemBubble>();

    const ItemRow* row = DataItem::GetData(item.ItemType());
    const bool isFree = isVisible && !saved.Lock && !saved.InsideBubble;
    // The order of the conditions matters: the row is used only when it exists, and nothing
    // productive is added to an item that is not free. An item unknown to the table keeps its
    // basic features.
    const bool worksOverTime = row && isFree && AddProduction(item, *row);
    item.Add<ItemInventoryCanBeAdded>();
    if (worksOverTime) item.Add<ItemSpeedUpAdCtrl>();
}

}  // namespace QX

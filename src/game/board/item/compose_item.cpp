#include "game/board/item/basic_features.h"
#include "game/board/item/item_container.h"
#include "game/data/tables/data_item.h"

namespace QX {

namespace {

// What an item does by itself or when it is tapped: only a free one does, and only one that the table knows.
void AddProduction(ItemContainer& /*item*/, const ItemRow& /*row*/) {}

}  // namespace

void ComposeItem(ItemContainer& item) {
    const MergeItemLocal& saved = *item.ItemLocal();
    const bool isVisible = saved.Visibility == ItemVisibility::Visible;

    item.Add<ItemProcessAble>();
    item.Add<ItemCoord>();
    item.Add<ItemUnlockAreaChecker>();
    item.Add<ItemItemMoveAble>();
    item.Add<ItemItemMergeAble>();
    item.Add<ItemQuestNotice>();
    item.Add<ItemGetEffect>();
    item.Add<ItemFacade>();

    const ItemRow* row = DataItem::GetData(item.ItemType());
    if (row && isVisible && !saved.Lock && !saved.InsideBubble) AddProduction(item, *row);

    item.Add<ItemInventoryCanBeAdded>();
}

}  // namespace QX

/*
 * Frees items from bubbles and webs for diamonds, and bursts bubbles whose time is over. Payment
 * comes first, and a refused one changes nothing. Then the captive item is removed and a new one
 * is created in its cell, at once when paid for and at the end of the frame when a bubble bursts.
 */
#include "game/board/features/bubble_and_lock.h"

#include "game/board/board_services.h"
#include "game/board/calculations.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"

namespace QX {

base::TimeSpan ItemBubble::Left() const {
    return CalcBubble::BubbleLeftTime(item_.ItemLocal()->CreateTime);
}

int ItemBubble::Jewel() const {
    return CalcBubble::BubbleUnlockJewel(item_.ItemType());
}

// What is paid for is there at once: nothing can come between.
void ItemBubble::TryUnlock() {
    const auto coord = item_.Coord().Coord();
    // Tested before paying, so that no diamonds go for a bubble that is already on its way out.
    if (item_.IsLeaving() || !coord) return;
    if (!item_.Services().Fund.UseJewel(Jewel(), JewelSpent::Object_Bubble_Unlock)) return;
    MergeItemContainerManager& items = item_.Board().ItemContainerManager();
    items.Remove(item_.ItemLocal().get());
    Leave(items, item_.ItemType(), *coord, true);
    item_.Services().Sound.PlaySfx("qx_bubble_gem_remove");
}

void ItemBubble::HandlerProcess(float /*deltaTime*/) {
    // A bubble that is already leaving is passed over, so it is not replaced twice and does not
    // sound again.
    if (item_.IsLeaving() || !CalcBubble::BubbleTimeout(item_.ItemLocal()->CreateTime)) return;
    item_.ReplaceAtEndOfFrame([this](MergeItemContainerManager& items, Coord cell) {
        Leave(items, ItemType::Gold_01, cell, false);
    });
    item_.Services().Sound.PlaySfx("qx_bubble_break");
}

void ItemBubble::Leave(MergeItemContainerManager& items, ItemType type, Coord coord, bool isUnlock) {
    items.CreateByBubble(type, coord, isUnlock);
    const ItemRow* row = DataItem::GetData(type);
    // Applies to the coin of a burst bubble as well as to a bought item that is itself gold. The
    // amount logged is what a tap on it grants.
    if (DataItem::GetCategory(type) == ItemCategory::Gold && row && row->ItemTap)
        item_.Services().AppEvent.LogEvent_Currency_CoinGenerated_Bubble(row->ItemTap->Gold);
}

int ItemLock::Jewel() const {
    const ItemRow* row = DataItem::GetData(item_.ItemType());
    return row ? row->UnlockJewel : 0;
}

void ItemLock::TryUnlock() {
    const auto coord = item_.Coord().Coord();
    if (!coord || !item_.Services().Fund.UseJewel(Jewel(), JewelSpent::Web_Unlock)) return;
    MergeItemContainerManager& items = item_.Board().ItemContainerManager();
    // The cell is cleared before the free item is put there; its coordinate was copied beforehand.
    items.Remove(item_.ItemLocal().get());
    items.CreateByUnlock(item_.ItemType(), *coord);
}

}  // namespace QX

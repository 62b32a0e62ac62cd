/*
 * Charges producers in repeating orders and hands out what they gathered, by tap or by themselves.
 * The base class turns time into an amount in Gather and shows progress only while that amount is
 * 0. Both kinds spend the amount through Give, after checking for themselves that there is
 * something to give and a cell for it. The saved amount is reactive and drives the rest: it
 * switches the tap on and off, and it makes the self-dropping kind try again.
 */
#include "game/board/features/reaching_product.h"

#include <algorithm>

#include "game/board/board_services.h"
#include "game/board/calculations.h"
#include "game/board/features/production.h"
#include "game/board/item/item_spawn_info.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/notification_local.h"
#include "game/data/save/settings_local.h"
#include "game/data/save/user_data.h"
#include "game/util/reactive_extensions.h"
#include "game/util/reactive_numbers.h"

namespace QX {

bool ItemReachingProductBase::IsInstantiate(const ReachingProductRow& row) {
    // With positive times and amounts each pass of the loop in Gather uses up time and adds items,
    // so the loop ends.
    const auto isPositive = [](int value) { return value > 0; };
    // Times, amounts and prices are read with the same order number, so the other lists must reach
    // as far as the times. An empty price list is allowed and means that jewels cannot speed it
    // up.
    return row.MaxAmount > 0 && !row.Items.empty() && !row.ChargeTime.empty() &&
           row.ChargeAmount.size() >= row.ChargeTime.size() &&
           (row.SpeedUpJewel.empty() || row.SpeedUpJewel.size() >= row.ChargeTime.size()) &&
           std::ranges::all_of(row.ChargeTime, isPositive) &&
           std::ranges::all_of(row.ChargeAmount, isPositive);
}

ItemReachingProductBase::ItemReachingProductBase(ItemContainer& item, ReachingItemProductLocal& saved,
                                                 const ReachingProductRow& row)
    : ItemFeature(item), saved_(saved), row_(row) {
    saved_.OrderCharging %= row_.MaxOrderCount();  // the row may have had more orders once
    // Named with its class because the derived part does not exist yet: its override would use
    // members that are not built.
    ItemReachingProductBase::HandlerProcess(0);
}

Wait ItemReachingProductBase::Charge() const {
    const int price = row_.SpeedUpJewel.empty() ? 0 : row_.GetSpeedUpJewel(saved_.OrderCharging);
    return {price, saved_.CumulativeTime, static_cast<float>(row_.GetChargeTime(saved_.OrderCharging))};
}

void ItemReachingProductBase::HandlerProcess(float deltaTime) {
    if (!item_.ProcessAble()) return ShowIdle(-1);
    Gather(deltaTime);
    // Past this line the amount is 0, so Gather stopped for lack of time and the progress stays
    // below 1.
    if (saved_.ProductAmount.Value() > 0) return ShowIdle(1);
    const Wait charge = Charge();
    progress_.SetValue(charge.Done / charge.Total);
    possibleSpeedUp_.SetValue(!row_.SpeedUpJewel.empty());
    activeProgress_.SetValue(true);
    possibleSpeedUpAd_.SetValue(row_.IsPossibleSpeedUpAd() && IsAdOffered(charge, item_.Services(), false));
}

// After a long absence many charges arrive at once. A full producer keeps no time for later.
void ItemReachingProductBase::Gather(float seconds) {
    // Counted in a local, so that observers get one new amount and not one for each order. For
    // example, with room for 10 and orders of 60 seconds for 3 and 120 seconds for 5, an empty
    // producer after 200 seconds has 8 items, and 20 seconds already count for the first order
    // again.
    int amount = saved_.ProductAmount.Value();
    saved_.CumulativeTime += seconds;
    while (amount < row_.MaxAmount) {
        const auto needed = static_cast<float>(row_.GetChargeTime(saved_.OrderCharging));
        if (saved_.CumulativeTime < needed) break;
        // What goes beyond the maximum is lost: 8 and 5 with room for 10 make 10.
        amount = std::min(amount + row_.GetChargeAmount(saved_.OrderCharging), row_.MaxAmount);
        saved_.CumulativeTime -= needed;
        saved_.OrderCharging = (saved_.OrderCharging + 1) % row_.MaxOrderCount();
    }
    if (amount >= row_.MaxAmount) saved_.CumulativeTime = 0;
    saved_.ProductAmount.SetValue(amount);
}

void ItemReachingProductBase::ShowIdle(float progress) {
    progress_.SetValue(progress);
    activeProgress_.SetValue(false);
    possibleSpeedUp_.SetValue(false);
    possibleSpeedUpAd_.SetValue(false);
}

void ItemReachingProductBase::TrySpeedUp() {
    // The flag is false without a price list, so the price of 0 from Charge never becomes a free
    // speed-up.
    if (possibleSpeedUp_.Value() && PayToEnd(Charge(), item_)) SpeedUp();
}

void ItemReachingProductBase::SpeedUp() {
    // Exactly the time of the current order, so Gather completes this one and has nothing over for
    // the next.
    saved_.CumulativeTime = Charge().Total;
    HandlerProcess(0);
}

ItemType ItemReachingProductBase::RandomSelect() {
    return CalcProduct::RandomSelectProduct(row_, item_.ItemLocal()->RandomSeed());
}

ItemType ItemReachingProductBase::Give(Coord from, Coord to, bool withEventItem) {
    MergeItemContainerManager& items = item_.Board().ItemContainerManager();
    const ItemType product = RandomSelect();
    items.CreateFromCoord(product, to, from, false);
    if (withEventItem) items.TryCreateEventItem(from, CreateType::Product);
    Increase(saved_.NumberGenerations);
    // Does not check for 0; the callers do. It comes last because observers react to the new
    // amount, and by then the item and the count of generations are in place.
    saved_.ProductAmount.SetValue(saved_.ProductAmount.Value() - 1);
    return product;
}

ItemReachingProduct::ItemReachingProduct(ItemContainer& item, ReachingItemProductLocal& saved,
                                         const ReachingProductRow& row)
    : ItemReachingProductBase(item, saved, row) {
    item.Disposable() +=
        CombineLatest(saved.ProductAmount.AsObservable(), item.Services().Tutorial.PossibleReachingProduct())
            .Subscribe([this](const auto& latest) {
                const auto [amount, isAllowed] = latest;
                possibleTap_.SetValue(amount > 0 && isAllowed && item_.ProcessAble());
            });
}

void ItemReachingProduct::Tap() {
    const auto coord = item_.Coord().Coord();
    if (!possibleTap_.Value() || !coord) return;
    const auto target = item_.Board().SlotManager().GetEmptyAnyCoord(*coord);
    if (!target) return TellBoardIsFull();
    BoardServices& services = item_.Services();
    const bool isGardenSource = DataItem::IsFlowerGardenFixedItem(item_.ItemType());
    // A garden source costs no energy and brings no event item. For the others the energy goes
    // only after a cell was found, so a full board costs nothing.
    if (!isGardenSource && !services.Energy.UseEnergy(1)) return;

    const ItemType product = Give(*coord, *target, !isGardenSource);
    services.Sound.PlaySfx("qx_tap");
    Production::Count(item_, product);
    if (services.User.Settings->OptionHaptic.Value()) services.Sound.HapticSelection();
    Production::CountEmptyEnergy(item_);
}

ItemType ItemReachingProduct::RandomSelect() {
    ITutorialManager& tutorial = item_.Services().Tutorial;
    // The category is tested first, so that other producers do not use up the tutorial's scripted
    // items.
    if (DataItem::GetCategory(item_.ItemType()) == ItemCategory::GardenToolbox &&
        tutorial.HasFixedGardenToolbox())
        return tutorial.PopFixedGardenToolbox();
    return ItemReachingProductBase::RandomSelect();
}

void ItemReachingProduct::HandlerInitialize(const ItemSpawnInfo& info) {
    // A producer that comes from a merge starts full, whatever the merged ones had left.
    if (info.SpawnType == ItemSpawnType::Merge) saved_.ProductAmount.SetValue(row_.MaxAmount);
    item_.Disposable() += ActiveProgress().Subscribe(
        [this](bool isActive) { AddNotification(isActive && IsLastOrderCharging()); });
}

void ItemReachingProduct::HandlerProcess(float deltaTime) {
    ItemReachingProductBase::HandlerProcess(deltaTime);
    // The subscription in HandlerInitialize hears only of charging that starts or stops; here the
    // moment of being ready is checked again as time passes.
    if (ActiveProgress().Value() && IsLastOrderCharging()) AddNotification(true);
}

void ItemReachingProduct::AddNotification(bool onOff) {
    NotificaltionLocal& notification = *item_.Services().User.Notification;
    // The creation time tells this item's notification from those of others, so that removing one
    // leaves the rest.
    const std::int64_t id = item_.ItemLocal()->CreateTimeTicks();
    const float left = Charge().Left();
    if (!onOff) {
        notification.itemNotifications.Remove(id);
        // Forgets the announced moment, so that the next charge is judged afresh.
        ready_ = {};
    } else if (left > 0 && ready_.Moves(item_, left)) {
        notification.AddNotification(DataItem::GetCategory(item_.ItemType()), id, ready_.Value());
    }
}

void ItemSelfReachingProduct::HandlerInitialize(const ItemSpawnInfo& info) {
    if (info.SpawnType != ItemSpawnType::Merge) return;
    // The new item takes over what both had left, so 2 and 3 add 5. Either may be null or have no
    // such product.
    for (const MergeItemLocal* merged : {info.From, info.To})
        if (merged && merged->SelfReachingItemProduct)
            Add(saved_.ProductAmount, merged->SelfReachingItemProduct->ProductAmount.Value());
}

// Every drop changes the amount, which is a reason to look again in the next frame.
void ItemSelfReachingProduct::HandlerLateInitialize() {
    item_.Disposable() +=
        Merge(WithoutValue(base::Receive<ItemRemove>()), WithoutValue(base::Receive<ItemMove>()),
              WithoutValue(saved_.ProductAmount.AsObservable()))
            .BatchFrame()
            .Subscribe([this](const base::Unit&) { TryDrop(); });
}

void ItemSelfReachingProduct::TryDrop() {
    const auto coord = item_.Coord().Coord();
    if (item_.Services().IsBoardEditor || !coord || saved_.ProductAmount.Value() < 1) return;
    // Looks only at the cells next to it. Without a free one nothing is spent, and the next
    // removal, move or change of amount leads to another try.
    const auto target = item_.Board().SlotManager().GetEmptyCoord(*coord, AreaType::Near1x1);
    if (target) Give(*coord, *target, true);
}

}  // namespace QX

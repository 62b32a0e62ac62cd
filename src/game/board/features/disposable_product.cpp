/*
 * Charges a producer once, lets taps turn the charge into items, and replaces the producer when
 * the last one is out. HandlerProcess adds time until the amount is set, and passes what can be
 * seen and done to Show. Tap spends the amount and calls UseUp at 0. An amount without a value
 * means still charging, and since nothing here empties it again, there is no second charge.
 */
#include "game/board/features/disposable_product.h"

#include "game/board/board_services.h"
#include "game/board/calculations.h"
#include "game/board/features/production.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/tables/data_item.h"
#include "game/util/reactive_numbers.h"

namespace QX {

ItemDisposableProduct::ItemDisposableProduct(ItemContainer& item, DisposableItemProductLocal& saved,
                                             const DisposableProductRow& row)
    : ItemFeature(item), saved_(saved), row_(row) {
    // Sets the properties from the saved state at once, without letting any time pass.
    HandlerProcess(0);
}

Wait ItemDisposableProduct::Charge() const {
    return {row_.SpeedUpJewel, saved_.CumulativeTime, static_cast<float>(row_.ChargeTime)};
}

void ItemDisposableProduct::HandlerProcess(float deltaTime) {
    if (!item_.ProcessAble()) return Show(-1, false, false);
    if (!saved_.ProductAmount) {
        saved_.CumulativeTime += deltaTime;
        const Wait charge = Charge();
        // With 20 of 80 seconds done this shows 0.25.
        if (charge.Left() > 0) return Show(charge.Done / charge.Total, true, false);
        saved_.ProductAmount = row_.Amount;
    }
    saved_.CumulativeTime = 0;
    Show(1, false, true);
}

void ItemDisposableProduct::Show(float progress, bool isCharging, bool isCharged) {
    progress_.SetValue(progress);
    activeProgress_.SetValue(isCharging);
    possibleTap_.SetValue(isCharged);
    possibleSpeedUpAd_.SetValue(isCharging && row_.IsPossibleSpeedUpAd() &&
                                IsAdOffered(Charge(), item_.Services(), false));
}

void ItemDisposableProduct::TrySpeedUp() {
    // The flag is tested before the payment, so nothing is paid for a producer that is not
    // charging.
    if (activeProgress_.Value() && PayToEnd(Charge(), item_)) SpeedUp();
}

void ItemDisposableProduct::SpeedUp() {
    // If the amount is already set, HandlerProcess puts this time back to 0, so a late call adds
    // nothing.
    saved_.CumulativeTime = Charge().Total;
    HandlerProcess(0);
}

base::Observable<bool> ItemDisposableProduct::ShowEnergy() const {
    return row_.UseEnergy ? possibleTap_.AsObservable() : base::Observable<bool>().StartWith(false);
}

void ItemDisposableProduct::Tap() {
    const auto coord = item_.Coord().Coord();
    // Refuses a producer that is still charging, which has no value, as well as a used up one.
    if (!coord || saved_.ProductAmount.value_or(0) < 1) return;
    const auto target = item_.Board().SlotManager().GetEmptyAnyCoord(*coord);
    if (!target) return TellBoardIsFull();
    BoardServices& services = item_.Services();
    // Energy is spent only after a free cell was found, so a tap on a full board costs nothing.
    if (row_.UseEnergy && !services.Energy.UseEnergy(1)) return;

    MergeItemContainerManager& items = item_.Board().ItemContainerManager();
    const ItemType product = CalcProduct::RandomSelectProduct(row_, item_.ItemLocal()->RandomSeed());
    items.CreateFromCoord(product, *target, *coord, row_.IsLock);
    items.TryCreateEventItem(*coord, CreateType::Product);
    Increase(saved_.NumberGenerations);
    --*saved_.ProductAmount;
    services.Sound.PlaySfx("qx_tap");
    if (*saved_.ProductAmount < 1) UseUp(*coord);

    services.AppEvent.TryLogEvent_Currency_CoinGenerated(item_.ItemType(), product);
    Production::Count(item_, product);
    Production::CountEmptyEnergy(item_);
}

// What can be tapped itself moves aside, so that the next quick tap does not use it.
void ItemDisposableProduct::UseUp(Coord coord) {
    MergeBoardContainer& board = item_.Board();
    // The cell has to be free before what is left can be created in it.
    board.ItemContainerManager().Remove(item_.ItemLocal().get());
    item_.Services().BoardEffect.SpawnDestroyMergeItem(coord);
    if (row_.Consumed.empty()) return;

    const ItemType left = CalcProduct::RandomSelectConsume(row_, item_.ItemLocal()->RandomSeed());
    const ItemRow* leftRow = DataItem::GetData(left);
    if (!leftRow) return;
    // The producer's own cell is empty by now and would count as free, so it is excluded. Without
    // another free cell the leftover goes into the own cell after all.
    const auto aside =
        leftRow->ItemTap ? board.SlotManager().GetEmptyAnyCoordExcept(coord, coord) : std::nullopt;
    if (aside)
        board.ItemContainerManager().CreateFromCoord(left, *aside, coord, false);
    else
        board.ItemContainerManager().CreateByConsumed(left, coord);
}

}  // namespace QX

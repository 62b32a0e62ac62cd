/*
 * Runs one factory through its cycle: opened for jewels, given a wish, set to work, then holding
 * its products until all are taken. The four parts work on the same saved record, and its fields
 * tell where the factory stands: Start and End both set mean work, a ProductAmount above 0 means
 * that goods wait. Work is measured by the saved times and not by counting ticks, so the first
 * Process() after a long pause can finish it. Process() has to run regularly, since it ends the
 * work, draws the next wish and renews the skip price.
 */
#include "game/events/garden/flower_garden_factory_container.h"

#include <algorithm>
#include <cmath>

#include "game/board/calculations.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/data_flower.h"
#include "game/data/tables/data_item.h"
#include "game/events/garden/flower_garden_factory_quest_manager.h"
#include "game/util/random.h"
#include "game/util/time_util.h"

namespace QX {

// A default DateTime stands for "no time"; ProductComplete() puts it back into Start and End.
static constexpr base::DateTime Unset;

static bool IsWorking(const FlowerGardenFactoryLocal& factory) {
    return factory.Start.Value() != Unset && factory.End.Value() != Unset;
}

// --- GardenFactoryOpen ----------------------------------------------------------------------------------

bool GardenFactoryOpen::TryOpen() {
    // The open check comes first, so a factory that is open already is never charged again.
    if (factory_.IsOpen.Value() || !fund_.UseJewel(GetOpenJewel(), JewelSpent::FlowerGardenFactory_Unlock))
        return false;
    factory_.IsOpen.SetValue(true);
    return true;
}

// --- GardenFactoryProduct -------------------------------------------------------------------------------

void GardenFactoryProduct::Process() {
    if (!factory_.IsOpen.Value() || !IsWorking(factory_)) return;
    const base::TimeSpan left = -TimeUtil::Since(factory_.End.Value());
    const bool isOver = TimeUtil::IsOver(left, base::TimeSpan::FromSeconds(factory_.Duration));
    // Rounded up, so that the count doesn't reach 0 early: with 0.4 seconds left it still shows 1.
    SetRemainTime(isOver ? 0 : static_cast<int>(std::ceil(left.TotalSeconds())));
    if (remainTime_.Value() == 0) ProductComplete();
}

void GardenFactoryProduct::SetRemainTime(int seconds) {
    remainTime_.SetValue(seconds);
    inProduction_.SetValue(seconds > 0);
}

void GardenFactoryProduct::ProductComplete() {
    // Products that still wait would be overwritten by the new amount.
    if (factory_.ProductAmount.Value() != 0) return;
    SetRemainTime(0);
    // The amount is set before Start is cleared. The other way round, PossibleQuest would see an
    // idle factory with nothing to take and turn true for a moment.
    factory_.ProductAmount.SetValue(factory_.ReservAmount.Value());
    factory_.End.SetValue(Unset);
    factory_.Start.SetValue(Unset);
    factory_.TimeSkipJewel.SetValue(0);
    factory_.ReservAmount.SetValue(0);
    // Without items HasWish() is false, so Process() draws a new wish once the last product is
    // taken.
    factory_.QuestItems.Clear();
}

std::optional<ItemType> GardenFactoryProduct::TabProduct() {
    const auto* const pouches = DataItem::GetItemTypes(ItemCategory::Flower_mysterypouch);
    // Both checks come before the count is lowered, so no product is lost when there is no pouch
    // to draw from.
    if (factory_.ProductAmount.Value() < 1 || !pouches) return {};
    factory_.ProductAmount.SetValue(factory_.ProductAmount.Value() - 1);
    return SequenceExtensions::Random(*pouches);
}

// --- GardenFactoryQuest ---------------------------------------------------------------------------------

GardenFactoryQuest::GardenFactoryQuest(FlowerGardenFactoryLocal& factory,
                                       const FlowerGardenFactoryQuestManager& quests)
    : factory_(factory), quests_(quests) {
    // The subscription captures this, so the object must stay where it was built.
    state_ = CombineLatest(factory.IsOpen.AsObservable(), factory.ProductAmount.AsObservable(),
                           factory.Start.AsObservable())
                 .Subscribe([this](const auto&) {
                     possibleQuest_.SetValue(factory_.IsOpen.Value() && factory_.ProductAmount.Value() == 0 &&
                                             factory_.Start.Value() == Unset);
                 });
}

bool GardenFactoryQuest::IsComplete() const {
    // all_of is true for an empty list, so a factory without a wish has to be ruled out first.
    return !QuestItems().IsEmpty() &&
           std::ranges::all_of(QuestItems(), [this](ItemType type) { return quests_.HasQuestItem(type); });
}

void GardenFactoryQuest::Complete() {
    const base::DateTime now = TimeUtil::Now();
    // The end first: whoever hears of the start may read both.
    factory_.End.SetValue(TimeUtil::After(base::TimeSpan::FromSeconds(factory_.Duration), now));
    // Setting Start turns PossibleQuest false. The items stay listed until ProductComplete()
    // clears them.
    factory_.Start.SetValue(now);
}

// An update may take away what a workshop wishes for: then it wishes anew.
bool GardenFactoryQuest::HasWish() const {
    return !QuestItems().IsEmpty() && std::ranges::all_of(QuestItems(), [](ItemType type) {
        return DataItem::GetData(type) != nullptr;
    });
}

void GardenFactoryQuest::Process() {
    if (possibleQuest_.Value() && factory_.End.Value() == Unset && !HasWish()) NewQuest();
}

void GardenFactoryQuest::NewQuest() {
    using base::TimeSpan;
    auto quest = DataFlowerGardenFactoryQuest::GetRandom();
    // Every factory begins with the same wish, one that the garden's first minutes can fulfil.
    if (factory_.NumberProgress == 0) quest.Items = {ItemType::Flower_Water_03, ItemType::Flower_Soil_02};
    factory_.Duration = static_cast<int>(quest.Duration.TotalSeconds());
    factory_.TimeSkipJewel.SetValue(quest.TimeSkipJewel);
    // Longer work yields more: 25 minutes give 3 products, 10 minutes give 2, and 9 minutes give
    // 1.
    factory_.ReservAmount.SetValue(quest.Duration >= TimeSpan::FromMinutes(20)   ? 3
                                   : quest.Duration >= TimeSpan::FromMinutes(10) ? 2
                                                                                 : 1);
    ++factory_.NumberProgress;
    // The items come last, so whoever hears of them finds the duration, price and amount of the
    // same wish.
    factory_.QuestItems.Clear();
    factory_.QuestItems.Add(quest.Items.first);
    factory_.QuestItems.Add(quest.Items.second);
}

// --- GardenFactoryTimeSkip ------------------------------------------------------------------------------

bool GardenFactoryTimeSkip::CanSkip() const {
    return factory_.IsOpen.Value() && factory_.TimeSkipJewel.Value() > 0 && IsWorking(factory_);
}

int GardenFactoryTimeSkip::GetTimeSkipJewel() const {
    if (!CanSkip()) return 0;
    return CalcFund::CalcJewelProgressTime(factory_.TimeSkipJewel.Value(), factory_.Start.Value(),
                                           factory_.End.Value(), TimeUtil::Now());
}

bool GardenFactoryTimeSkip::TrySpeedUp() {
    if (!CanSkip()) return false;
    const int price = GetTimeSkipJewel();
    // Both times are read before ProductComplete() clears them. Started 100 seconds ago with 500
    // to go, it reports a Time of 100 and a Remain of 500.
    const SkippedTime skipped{
        .Time = static_cast<int>(TimeUtil::Since(factory_.Start.Value()).TotalSeconds()),
        .Remain = static_cast<int>(-TimeUtil::Since(factory_.End.Value()).TotalSeconds())};
    if (!fund_.UseJewel(price, JewelSpent::Time_Skip, skipped)) return false;
    product_.ProductComplete();
    return true;
}

// --- FlowerGardenFactoryContainer -----------------------------------------------------------------------

FlowerGardenFactoryContainer::FlowerGardenFactoryContainer(FlowerGardenFactoryLocal& factory,
                                                           FundManager& fund,
                                                           const FlowerGardenFactoryQuestManager& quests)
    : GardenFactoryOpen(factory, fund),
      GardenFactoryProduct(factory),
      GardenFactoryQuest(factory, quests),
      GardenFactoryTimeSkip(factory, fund, GardenFactoryProduct) {
    // Settles at once what ended while nobody looked, so views that bind later find the current
    // state.
    Process();
}

void FlowerGardenFactoryContainer::Process() {
    // The order matters: finished work is booked first, then the wish is judged by that state, and
    // the price comes out as 0 if the work has just ended.
    GardenFactoryProduct.Process();
    GardenFactoryQuest.Process();
    GardenFactoryTimeSkip.Process();
}

}  // namespace QX

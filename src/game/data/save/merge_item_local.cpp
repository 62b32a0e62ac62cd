/*
 * Creates the records of single items, derives their random seeds and describes how they are
 * saved. The factory turns an ItemLocalInfo into a shared record through the full constructor, so
 * the rule that hidden items are locked holds there too. Reading from a save bypasses that
 * constructor, and OnAfterRead settles the lock instead. Producer, chest, booster and timer parts
 * are separate records that may be null.
 */
#include "game/data/save/merge_item_local.h"

#include "game/util/time_util.h"

namespace QX {

// LastProcess copies StartTime, so no time has passed yet for a new booster. StartTime must stay
// declared before it.
BoosterLocal::BoosterLocal() : StartTime(TimeUtil::Now()), LastProcess(StartTime) {}

// Leaves all the optional parts null; whoever creates a producer or a chest has to attach its part
// afterwards.
MergeItemLocal::MergeItemLocal(QX::ItemType itemType, base::DateTime createTime, ItemVisibility visibility,
                               bool insideBubble, bool isLock)
    : ItemType(itemType),
      InsideBubble(insideBubble),
      Lock(isLock || visibility != ItemVisibility::Visible),
      Visibility(visibility),
      CreateTime(createTime) {}

// Joins the creation time with the number of items given by each part that is present. With ticks
// 0x0000000500000003 the halves give 3 ^ 5 = 6, and a chest that gave 2 items makes it 6 ^ 2 = 4.
// The same state gives the same seed again, also after a reload.
int MergeItemLocal::RandomSeed() const {
    const std::int64_t ticks = CreateTime.Ticks();
    // The first cast keeps the low 32 bits and the shift brings in the high ones, so both halves
    // count.
    int seed = static_cast<int>(ticks) ^ static_cast<int>(ticks >> 32);
    if (ReachingItemProduct) seed ^= ReachingItemProduct->RandomSeed();
    if (SelfReachingItemProduct) seed ^= SelfReachingItemProduct->RandomSeed();
    if (DisposableItemProduct) seed ^= DisposableItemProduct->RandomSeed();
    if (Chest) seed ^= Chest->RandomSeed();
    return seed;
}

void MergeItemLocal::OnAfterRead() {
    // A saved lock wins, even a false one on a hidden item. Only without one does visibility
    // decide.
    Lock = savedLock_.value_or(Visibility != ItemVisibility::Visible);
}

ItemLocalInfo ItemLocalInfo::CreateDefault() {
    // Type keeps its zero value here, so the caller must set it, as the factory's CreateDefault
    // does.
    return {.CreateTime = TimeUtil::Now()};
}

MergeItemPtr MergeItemLocalFactory::Create(const ItemLocalInfo& info) {
    return std::make_shared<MergeItemLocal>(info.Type, info.CreateTime, info.Visible, info.Bubble,
                                            info.IsLock);
}

// Gives an item that is visible, unlocked and in no bubble, so IsFree holds for it at once.
MergeItemPtr MergeItemLocalFactory::CreateDefault(ItemType type) {
    ItemLocalInfo info = ItemLocalInfo::CreateDefault();
    info.Type = type;
    return Create(info);
}

void ReachingItemProductLocal::Members(base::MembersOf<ReachingItemProductLocal>& list) {
    list.Add("CumulativeTime", &ReachingItemProductLocal::CumulativeTime)
        .Add("NumberGenerations", &ReachingItemProductLocal::NumberGenerations)
        .Add("ProductAmount", &ReachingItemProductLocal::ProductAmount)
        .Add("OrderCharging", &ReachingItemProductLocal::OrderCharging)
        .KeepUnknown(&ReachingItemProductLocal::Unknown);
}

void DisposableItemProductLocal::Members(base::MembersOf<DisposableItemProductLocal>& list) {
    list.Add("CumulativeTime", &DisposableItemProductLocal::CumulativeTime)
        .Add("NumberGenerations", &DisposableItemProductLocal::NumberGenerations)
        .Add("ProductAmount", &DisposableItemProductLocal::ProductAmount)
        .KeepUnknown(&DisposableItemProductLocal::Unknown);
}

void ChestLocal::Members(base::MembersOf<ChestLocal>& list) {
    list.Add("CumulativeTime", &ChestLocal::CumulativeTime)
        .Add("NumberGenerations", &ChestLocal::NumberGenerations)
        .Add("ProductAmount", &ChestLocal::ProductAmount)
        .Add("State", &ChestLocal::State)
        .KeepUnknown(&ChestLocal::Unknown);
}

void BoosterLocal::Members(base::MembersOf<BoosterLocal>& list) {
    list.Add("StartTime", &BoosterLocal::StartTime)
        .Add("LastProcess", &BoosterLocal::LastProcess)
        .KeepUnknown(&BoosterLocal::Unknown);
}

void TimerChangeLocal::Members(base::MembersOf<TimerChangeLocal>& list) {
    list.Add("CumulativeTime", &TimerChangeLocal::CumulativeTime).KeepUnknown(&TimerChangeLocal::Unknown);
}

void MergeItemLocal::Members(base::MembersOf<MergeItemLocal>& list) {
    // "Lock" is bound to savedLock_ and not to Lock, so that a missing entry can be told from
    // false. OnBeforeWrite copies Lock into it, and without that step a change of the lock would
    // not reach the save.
    list.Add("ItemType", &MergeItemLocal::ItemType)
        .Add("InsideBubble", &MergeItemLocal::InsideBubble)
        .Add("Lock", &MergeItemLocal::savedLock_)
        .Add("Visibility", &MergeItemLocal::Visibility)
        .Add("CreateTime", &MergeItemLocal::CreateTime)
        .Add("ReachingItemProduct", &MergeItemLocal::ReachingItemProduct)
        .Add("SelfReachingItemProduct", &MergeItemLocal::SelfReachingItemProduct)
        .Add("DisposableItemProduct", &MergeItemLocal::DisposableItemProduct)
        .Add("Chest", &MergeItemLocal::Chest)
        .Add("Booster", &MergeItemLocal::Booster)
        .Add("TimerChange", &MergeItemLocal::TimerChange)
        .Add("PossibleBoard", &MergeItemLocal::PossibleBoard)
        .BeforeWrite(&MergeItemLocal::OnBeforeWrite)
        .AfterRead(&MergeItemLocal::OnAfterRead)
        .KeepUnknown(&MergeItemLocal::Unknown);
}

}  // namespace QX

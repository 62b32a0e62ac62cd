#include "game/data/save/merge_item_local.h"

#include "game/util/time_util.h"

namespace QX {

BoosterLocal::BoosterLocal() : StartTime(TimeUtil::Now()), LastProcess(StartTime) {}

MergeItemLocal::MergeItemLocal(QX::ItemType itemType, base::DateTime createTime, ItemVisibility visibility,
                               bool insideBubble, bool isLock)
    : ItemType(itemType),
      InsideBubble(insideBubble),
      Lock(isLock || visibility != ItemVisibility::Visible),
      Visibility(visibility),
      CreateTime(createTime) {}

int MergeItemLocal::RandomSeed() const {
    const std::int64_t ticks = CreateTime.Ticks();
    int seed = static_cast<int>(ticks) ^ static_cast<int>(ticks >> 32);
    if (ReachingItemProduct) seed ^= ReachingItemProduct->RandomSeed();
    if (SelfReachingItemProduct) seed ^= SelfReachingItemProduct->RandomSeed();
    if (DisposableItemProduct) seed ^= DisposableItemProduct->RandomSeed();
    if (Chest) seed ^= Chest->RandomSeed();
    return seed;
}

void MergeItemLocal::OnAfterRead() {
    Lock = savedLock_.value_or(Visibility != ItemVisibility::Visible);
}

ItemLocalInfo ItemLocalInfo::CreateDefault() {
    return {.CreateTime = TimeUtil::Now()};
}

MergeItemPtr MergeItemLocalFactory::Create(const ItemLocalInfo& info) {
    return std::make_shared<MergeItemLocal>(info.Type, info.CreateTime, info.Visible, info.Bubble,
                                            info.IsLock);
}

MergeItemPtr MergeItemLocalFactory::CreateDefault(ItemType type) {
    ItemLocalInfo info = ItemLocalInfo::CreateDefault();
    info.Type = type;
    return Create(info);
}

const base::MemberTable& ReachingItemProductLocal::Members() {
    using Self = ReachingItemProductLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("CumulativeTime", &Self::CumulativeTime)
                                               .Add("NumberGenerations", &Self::NumberGenerations)
                                               .Add("ProductAmount", &Self::ProductAmount)
                                               .Add("OrderCharging", &Self::OrderCharging)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& DisposableItemProductLocal::Members() {
    using Self = DisposableItemProductLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("CumulativeTime", &Self::CumulativeTime)
                                               .Add("NumberGenerations", &Self::NumberGenerations)
                                               .Add("ProductAmount", &Self::ProductAmount)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& ChestLocal::Members() {
    static const base::MemberTable table = base::MembersOf<ChestLocal>()
                                               .Add("CumulativeTime", &ChestLocal::CumulativeTime)
                                               .Add("NumberGenerations", &ChestLocal::NumberGenerations)
                                               .Add("ProductAmount", &ChestLocal::ProductAmount)
                                               .Add("State", &ChestLocal::State)
                                               .KeepUnknown(&ChestLocal::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& BoosterLocal::Members() {
    static const base::MemberTable table = base::MembersOf<BoosterLocal>()
                                               .Add("StartTime", &BoosterLocal::StartTime)
                                               .Add("LastProcess", &BoosterLocal::LastProcess)
                                               .KeepUnknown(&BoosterLocal::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& TimerChangeLocal::Members() {
    static const base::MemberTable table = base::MembersOf<TimerChangeLocal>()
                                               .Add("CumulativeTime", &TimerChangeLocal::CumulativeTime)
                                               .KeepUnknown(&TimerChangeLocal::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& MergeItemLocal::Members() {
    using Self = MergeItemLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("ItemType", &Self::ItemType)
                                               .Add("InsideBubble", &Self::InsideBubble)
                                               .Add("Lock", &Self::savedLock_)
                                               .Add("Visibility", &Self::Visibility)
                                               .Add("CreateTime", &Self::CreateTime)
                                               .Add("ReachingItemProduct", &Self::ReachingItemProduct)
                                               .Add("SelfReachingItemProduct", &Self::SelfReachingItemProduct)
                                               .Add("DisposableItemProduct", &Self::DisposableItemProduct)
                                               .Add("Chest", &Self::Chest)
                                               .Add("Booster", &Self::Booster)
                                               .Add("TimerChange", &Self::TimerChange)
                                               .Add("PossibleBoard", &Self::PossibleBoard)
                                               .BeforeWrite(&Self::OnBeforeWrite)
                                               .AfterRead(&Self::OnAfterRead)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX

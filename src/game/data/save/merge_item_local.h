#pragma once

#include <memory>
#include <optional>

#include "base/date_time.h"
#include "base/members.h"
#include "base/reactive.h"
#include "game/data/enums/item_states.h"
#include "game/data/enums/item_type.h"

namespace QX {

// A producer that gathers charges over time. All times gathered are in seconds.
struct ReachingItemProductLocal {
    float CumulativeTime = 0;
    int NumberGenerations = 0;                  // items given so far
    base::ReactiveProperty<int> ProductAmount;  // charges ready to spend
    int OrderCharging = 0;                      // place in the producer's list of charges
    base::UnknownMembers Unknown;

    int RandomSeed() const { return NumberGenerations; }
    static void Members(base::MembersOf<ReachingItemProductLocal>& list);
};

// A producer that gives its items once and is used up.
struct DisposableItemProductLocal {
    float CumulativeTime = 0;
    int NumberGenerations = 0;
    std::optional<int> ProductAmount;  // nothing while it charges
    base::UnknownMembers Unknown;

    int RandomSeed() const { return NumberGenerations; }
    static void Members(base::MembersOf<DisposableItemProductLocal>& list);
};

struct ChestLocal {
    float CumulativeTime = 0;
    int NumberGenerations = 0;
    std::optional<int> ProductAmount;  // nothing until it has opened
    base::ReactiveProperty<ChestState> State{ChestState::NotOpen};
    base::UnknownMembers Unknown;

    int RandomSeed() const { return NumberGenerations; }
    static void Members(base::MembersOf<ChestLocal>& list);
};

struct BoosterLocal {
    base::DateTime StartTime;
    base::DateTime LastProcess;
    base::UnknownMembers Unknown;

    BoosterLocal();  // started now
    static void Members(base::MembersOf<BoosterLocal>& list);
};

struct TimerChangeLocal {
    float CumulativeTime = 0;
    base::UnknownMembers Unknown;

    static void Members(base::MembersOf<TimerChangeLocal>& list);
};

// One item that the player has, on a board, in a board's stack or in the bag. The board changes it in place.
// Two items are the same only when they are the same record.
struct MergeItemLocal {
    QX::ItemType ItemType{};
    bool InsideBubble = false;
    bool Lock = false;
    ItemVisibility Visibility = ItemVisibility::Visible;
    base::DateTime CreateTime;
    std::unique_ptr<ReachingItemProductLocal> ReachingItemProduct;
    std::unique_ptr<ReachingItemProductLocal> SelfReachingItemProduct;
    std::unique_ptr<DisposableItemProductLocal> DisposableItemProduct;
    std::unique_ptr<ChestLocal> Chest;
    std::unique_ptr<BoosterLocal> Booster;
    std::unique_ptr<TimerChangeLocal> TimerChange;
    bool PossibleBoard = true;  // its row is one that the board has opened
    base::UnknownMembers Unknown;

    MergeItemLocal() = default;
    // A hidden item is locked, whatever is asked.
    MergeItemLocal(QX::ItemType itemType, base::DateTime createTime, ItemVisibility visibility,
                   bool insideBubble, bool isLock);

    // In no web and no bubble, and seen.
    bool IsFree() const { return !Lock && !InsideBubble && Visibility == ItemVisibility::Visible; }
    std::int64_t CreateTimeTicks() const { return CreateTime.Ticks(); }
    // Changes with every item that this one gives.
    int RandomSeed() const;

    static void Members(base::MembersOf<MergeItemLocal>& list);

  private:
    void OnBeforeWrite() { savedLock_ = Lock; }
    void OnAfterRead();

    std::optional<bool> savedLock_;  // nothing in boards written by hand: then hidden items are locked
};

using MergeItemPtr = std::shared_ptr<MergeItemLocal>;

namespace MergeItemLocalExtension {
// For what a merge of the two gives.
inline int RandomSeedMerge(const MergeItemLocal& self, const MergeItemLocal& other) {
    return self.RandomSeed() ^ other.RandomSeed();
}
}  // namespace MergeItemLocalExtension

// An item to be created.
struct ItemLocalInfo {
    ItemType Type{};
    base::DateTime CreateTime;
    ItemVisibility Visible = ItemVisibility::Visible;
    bool Bubble = false;
    bool IsLock = false;

    static ItemLocalInfo CreateDefault();  // created now
};

namespace MergeItemLocalFactory {
MergeItemPtr Create(const ItemLocalInfo& info);
MergeItemPtr CreateDefault(ItemType type);
}  // namespace MergeItemLocalFactory

}  // namespace QX

#pragma once

#include <string>
#include <string_view>

#include "base/observable.h"
#include "game/data/enums/item_type.h"

namespace QX {

// What becomes of the counters of the top bar: one shows all of its balance at once, or a reward flies there
// and has landed. Every stream tells once, at the end of the frame.
struct Invalidate {
    enum class TargetType { Exp, Energy, Gold, Jewel, EventCoin, Level, All };
    // DelayedBefore: a picture starts to fly to the counter; DelayedAfter: it has landed.
    enum class InvalidateType { Immediate, DelayedBefore, DelayedAfter };

    TargetType targetType;
    InvalidateType invalidateType;

    static void Publish(TargetType type);
    static void DelayedPublish(TargetType type, bool onOff);  // on: landed

    static base::Observable<base::Unit> Receive(TargetType type);
    static base::Observable<base::Unit> DelayedReceive(TargetType type, bool onOff);
    // Not told by messages to all.
    static base::Observable<base::Unit> DelayedReceiveSpecificTarget(TargetType type, bool onOff);

    static TargetType GetTargetType(ItemType type);
};

// Makes the counter of a balance show that there is not enough of it.
struct NotifyLack {
    std::string lackType;  // "Coins" or "Diamonds"

    static void Publish(std::string_view type);
    static base::Observable<base::Unit> Receive(std::string_view type);
};

}  // namespace QX

/*
 * Carries news for the balance counters over the message broker. Publishers send an Invalidate
 * with a target and a kind, or a NotifyLack with a name; receivers get a stream filtered down to
 * what concerns them, without the message's content. Delayed turns the flag into the kind for
 * senders and receivers alike, so both must pass the same flag to meet.
 */
#include "game/data/economy/counter_messages.h"

#include "base/message_broker.h"
#include "game/data/calc_item.h"

namespace QX {

namespace {

Invalidate::InvalidateType Delayed(bool onOff) {
    return onOff ? Invalidate::InvalidateType::DelayedAfter : Invalidate::InvalidateType::DelayedBefore;
}

base::Observable<base::Unit> ReceiveKind(Invalidate::TargetType type, Invalidate::InvalidateType kind) {
    return base::Receive<Invalidate>()
        .Where([type, kind](const Invalidate& message) {
            // A message to All passes for every target, but its kind must still match.
            const bool isMeant =
                message.targetType == type || message.targetType == Invalidate::TargetType::All;
            return isMeant && message.invalidateType == kind;
        })
        .BatchFrame();
}

}  // namespace

void Invalidate::Publish(TargetType type) {
    base::Publish(Invalidate{type, InvalidateType::Immediate});
}
void Invalidate::DelayedPublish(TargetType type, bool onOff) {
    base::Publish(Invalidate{type, Delayed(onOff)});
}

base::Observable<base::Unit> Invalidate::Receive(TargetType type) {
    return ReceiveKind(type, InvalidateType::Immediate);
}
base::Observable<base::Unit> Invalidate::DelayedReceive(TargetType type, bool onOff) {
    return ReceiveKind(type, Delayed(onOff));
}
base::Observable<base::Unit> Invalidate::DelayedReceiveSpecificTarget(TargetType type, bool onOff) {
    return base::Receive<Invalidate>()
        .Where([type, kind = Delayed(onOff)](const Invalidate& message) {
            return message.targetType == type && message.invalidateType == kind;
        })
        .BatchFrame();
}

Invalidate::TargetType Invalidate::GetTargetType(ItemType type) {
    if (CalcItem::GetGold(type) > 0) return TargetType::Gold;
    if (CalcItem::GetJewel(type) > 0) return TargetType::Jewel;
    if (CalcItem::GetExp(type) > 0) return TargetType::Exp;
    // Items worth none of the four, such as those of HalloweenXP, answer All, which reaches the
    // plain receivers of every target.
    return CalcItem::GetEnergy(type) > 0 ? TargetType::Energy : TargetType::All;
}

void NotifyLack::Publish(std::string_view type) {
    base::Publish(NotifyLack{std::string(type)});
}
base::Observable<base::Unit> NotifyLack::Receive(std::string_view type) {
    // The filter keeps its own copy of the name, because the stream may outlive the text behind
    // the caller's view.
    return base::Receive<NotifyLack>()
        .Where([type = std::string(type)](const NotifyLack& message) { return message.lackType == type; })
        .BatchFrame();
}

}  // namespace QX

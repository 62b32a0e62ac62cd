#include "game/legacy/screens/date_notifiers.h"

#include "base/clock.h"
#include "engine/ui/members.h"
#include "game/util/debug.h"

namespace Legacy {

const base::MemberTable& DateNotifier::Members() {
    static const base::MemberTable table =
        base::MembersOf<DateNotifier>().Add("ExpireDate", &DateNotifier::expireDate_).Table();
    return table;
}

bool DateNotifier::CheckDay() {
    const auto day = base::DateTime::FromIsoText(expireDate_);
    if (!day) {
        QX::Debug::LogError("'" + expireDate_ + "' is no date");
        return false;
    }
    if (base::Clock::UtcNow().Date() < *day) return false;
    Notify();
    return true;
}

void DateNotifier::Notify() {
    if (const auto listener = std::exchange(onListener_, {})) listener();
}

ENGINE_COMPONENT(StartDateNotifyer)
ENGINE_COMPONENT(ExpireDateNotifyer)

}  // namespace Legacy

/*
 * Calls one stored listener when the current UTC date has reached a configured day; OnStart()
 * makes the check, and CheckDay() can be called again later.
 */
#include "game/legacy/screens/date_notifiers.h"

#include "base/clock.h"
#include "engine/ui/members.h"
#include "game/util/debug.h"

namespace Legacy {

void DateNotifier::Members(base::MembersOf<DateNotifier>& list) {
    list.Add("ExpireDate", &DateNotifier::expireDate_);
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
    // The listener is taken out before it runs, so it fires once and may itself set a new one.
    if (const auto listener = std::exchange(onListener_, {})) listener();
}

ENGINE_COMPONENT(StartDateNotifyer)
ENGINE_COMPONENT(ExpireDateNotifyer)

}  // namespace Legacy

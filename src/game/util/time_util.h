#pragma once

#include <string>

#include "base/date_time.h"
#include "base/observable.h"

namespace QX {

// The device's clock, as the timers of the board and of energy read it, and two streams for whole process.
namespace TimeUtil {

base::DateTime Now();

// How long it is since that moment, and which moment lies so far behind another: by instants, whatever the
// clock face did meanwhile (summer time, a journey) and whether or not frames ran. Negative for a moment to
// come.
base::TimeSpan Since(const base::DateTime& moment, const base::DateTime& now = Now());
base::DateTime After(base::TimeSpan span, const base::DateTime& moment = Now());

// Whether a wait that never lasts longer than that is over. Also when far more seems to be left: then it
// began by a clock that has been put right since, and nobody shall wait for years. (A clock that is set back
// by a day only makes waits longer.)
bool IsOver(base::TimeSpan left, base::TimeSpan longest);

// One tick a second for all countdown texts; who starts it gets a tick at once.
base::Observable<base::Unit> IntervalRemainTime();
// Fires when the device's day of the week changes, looked at once a second.
base::Observable<base::Unit> IntervalDay();
// CountTime, CountTime - 1, ... 1, then the end: the first in the next frame, the others a second apart.
base::Observable<int> CountDown(int CountTime, bool ignoreTimeScale);
// Forgets both streams; the next use builds them afresh.
void DomainCleanup();

// "05h 03m 04s", without the parts at its end that are zero; from a day on all hours are counted together.
std::string ToTimeString(base::TimeSpan time);

}  // namespace TimeUtil

}  // namespace QX

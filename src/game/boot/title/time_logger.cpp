/*
 * Keeps the start and the latest check; outside development builds checks change nothing, so
 * Passed stays zero.
 */
#include "game/boot/title/time_logger.h"

#include "game/util/debug.h"
#include "game/util/time_util.h"

namespace QX {

TimeLogger::TimeLogger(std::string title)
    : title_(std::move(title)), start_(TimeUtil::Now()), check_(start_) {}

void TimeLogger::Check(std::string_view) {
    if (!Debug::isDebugBuild) return;
    check_ = TimeUtil::Now();
    ++checkCount_;
}

}  // namespace QX

/*
 * Holds reports back until the service is ready: Add runs or queues one, and a Watch task polls
 * each frame until IsReady has emptied the queue.
 */
#include "game/reports/waiting_reports.h"

#include "base/log.h"

namespace QX {

bool WaitingReports::IsReady() {
    if (!isReady_()) return false;
    while (!waiting_.empty()) {
        // Taken out before it runs, so a report that itself calls Add does not meet itself again.
        const auto report = std::move(waiting_.front());
        waiting_.pop_front();
        base::RunGuarded("Telling what waited", report);
    }
    return true;
}

void WaitingReports::Add(std::function<void()> report) {
    if (IsReady()) return report();
    waiting_.push_back(std::move(report));
    if (waiting_.size() > Most) waiting_.pop_front();
    if (life_.RunningTasks() == 0) base::Start(life_, Watch());
}

base::Task<> WaitingReports::Watch() {
    while (!IsReady()) co_await base::NextFrame();
}

}  // namespace QX

#pragma once

#include <deque>
#include <functional>

#include "base/task.h"

namespace QX {

// What has to be told to a service that may not be ready yet. It is told in order, as soon as it can be. For
// a service that never gets ready only the newest reports are kept.
class WaitingReports {
  public:
    static constexpr std::size_t Most = 500;

    explicit WaitingReports(std::function<bool()> isReady) : isReady_(std::move(isReady)) {}

    bool IsReady();  // whether the next one can be told now; tells first what waits
    void Add(std::function<void()> report);

  private:
    base::Task<> Watch();

    std::function<bool()> isReady_;
    std::deque<std::function<void()>> waiting_;
    base::Life life_;
};

}  // namespace QX

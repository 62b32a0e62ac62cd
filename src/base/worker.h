#pragma once

#include <chrono>
#include <functional>
#include <future>

#include "base/task.h"

namespace base {

// For tests, whose frames take no time: how many seconds each wait for a worker may hold them up.
inline double workerPatience = 0;

// Runs work on a thread of its own, and ends with its result or failure in one of the next frames. The work
// uses nothing that others may change meanwhile. Who drops the task waits for the end of the work.
template <class T>
Task<T> OnWorker(std::function<T()> work) {
    std::future<T> result = std::async(std::launch::async, std::move(work));
    result.wait_for(std::chrono::duration<double>(workerPatience));
    const auto isReady = [&result] {
        return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    };
    if (!isReady()) co_await Until(isReady);
    co_return result.get();
}

}  // namespace base

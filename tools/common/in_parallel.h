/*
 * Worker threads draw indices from a shared counter until it reaches count, while the caller
 * waits.
 */
#pragma once

#include <algorithm>
#include <atomic>
#include <cstddef>
#include <exception>
#include <functional>
#include <thread>
#include <vector>

// Runs the job for each index on all cores; passes the first failure on.
inline void InParallel(size_t count, const std::function<void(size_t)>& job) {
    std::atomic<size_t> next = 0;
    std::atomic<bool> failed = false;
    std::exception_ptr failure;
    const auto work = [&] {
        for (size_t i = next++; i < count; i = next++) {
            try {
                job(i);
            } catch (...) {
                // exchange gives false to one thread only, so failure is written once; the
                // remaining jobs still run.
                if (!failed.exchange(true)) {
                    failure = std::current_exception();
                }
            }
        }
    };
    {
        // Leaving this block joins the threads, so failure is settled before it is read.
        std::vector<std::jthread> workers;
        // hardware_concurrency may return 0.
        for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) {
            workers.emplace_back(work);
        }
    }
    if (failure) {
        std::rethrow_exception(failure);
    }
}

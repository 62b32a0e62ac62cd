#pragma once

#include <functional>
#include <string_view>

#include "base/subscription.h"

namespace base {

enum class LogLevel { Info, Warning, Error };

void LogInfo(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);

// Only inside a catch block: logs the exception being handled, with what was being done.
void LogException(std::string_view doing);

// Receives each line that the main thread logs. What a receiver logs itself goes to the console only, so that
// a failing one cannot call itself for ever. Other threads log to the console only.
Subscription ObserveLog(std::function<void(LogLevel, std::string_view)> receiver);

// Runs code that belongs to somebody else: its failure is logged and stops nobody else.
template <class Function>
void RunGuarded(std::string_view doing, Function&& function) {
    try {
        function();
    } catch (...) {
        LogException(doing);
    }
}

}  // namespace base

/*
 * Writes each line to stderr with a mark for its level, then hands those of the main thread to the
 * receivers added through ObserveLog. The public functions all end in Log, which blocks receivers
 * from being called again while they are being told.
 */
#include "base/log.h"

#include <cstdio>
#include <exception>
#include <string>
#include <thread>

#include "base/callback_list.h"

namespace base {

namespace {

struct Line {
    LogLevel level;
    std::string_view text;
};

// Set during static initialisation, so it is the thread that starts the program.
const std::thread::id mainThread = std::this_thread::get_id();
bool isTellingReceivers = false;

CallbackList<Line>& Receivers() {
    // Never destroyed: destructors at the process's end may still log.
    static auto& receivers = *new CallbackList<Line>();
    return receivers;
}

void Log(LogLevel level, std::string_view text) {
    const char* mark = level == LogLevel::Info ? "" : level == LogLevel::Warning ? "warning: " : "error: ";
    std::fprintf(stderr, "%s%.*s\n", mark, static_cast<int>(text.size()), text.data());
    // The thread is tested first, so other threads never touch the flag, which is no atomic.
    if (std::this_thread::get_id() != mainThread || isTellingReceivers) return;
    isTellingReceivers = true;
    Receivers().Emit({level, text});
    isTellingReceivers = false;
}

}  // namespace

void LogInfo(std::string_view text) {
    Log(LogLevel::Info, text);
}
void LogWarning(std::string_view text) {
    Log(LogLevel::Warning, text);
}
void LogError(std::string_view text) {
    Log(LogLevel::Error, text);
}

void LogException(std::string_view doing) {
    std::string reason = "unknown failure";
    try {
        // Throws the handled exception again to learn its type; with none being handled this would
        // end the process.
        throw;
    } catch (const std::exception& error) {
        reason = error.what();
    } catch (...) {
    }
    LogError(std::string(doing) + ": " + reason);
}

Subscription ObserveLog(std::function<void(LogLevel, std::string_view)> receiver) {
    return Receivers().Subscribe(
        [receiver = std::move(receiver)](const Line& line) { receiver(line.level, line.text); });
}

}  // namespace base

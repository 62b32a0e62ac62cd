/*
 * Schedules and cancels notices by running systemd and notify-send commands in the background. The
 * public methods only queue a command; one thread takes them out in order and waits for each to
 * finish. The lock guards the queue and the closing flag, while the notice counter is touched by
 * callers alone, who should therefore stay on one thread.
 */
#include "platform/notifications.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>

#include <ctime>
#include <utility>

#include "base/log.h"

extern char** environ;

namespace platform {

// The thread is the last member, so the lock and the queue exist before it starts.
DesktopNotifications::DesktopNotifications() : thread_([this] { RunCommands(); }) {}

DesktopNotifications::~DesktopNotifications() {
    {
        const std::lock_guard guard(lock_);
        // Set under the lock, so that the thread cannot miss it between its check and its sleep.
        closing_ = true;
    }
    added_.notify_one();
    thread_.join();
}

void DesktopNotifications::CancelAll() {
    // Numbers start at 1 again. The stop is queued ahead of later notices, so the old timers are
    // dealt with before their names return.
    scheduled_ = 0;
    Add({"systemctl", "--user", "--quiet", "stop", "thatchwood-notice-*.timer"});
}

// As the player's calendar time: a sleeping computer does not stretch the wait.
static std::string MomentAfter(base::TimeSpan delay) {
    // Whole seconds only: a delay of 90.5 seconds counts as 90.
    const std::time_t moment = std::time(nullptr) + delay.Ticks() / base::TimeSpan::TicksPerSecond;
    std::tm parts{};
    gmtime_r(&moment, &parts);
    char text[32];
    std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S UTC", &parts);
    return text;
}

void DesktopNotifications::Schedule(const std::string& title, const std::string& text, base::TimeSpan delay) {
    // The "--" keeps a title that begins with a dash from being read as an option.
    Add({"systemd-run", "--user", "--quiet", "--collect",
         "--unit=thatchwood-notice-" + std::to_string(++scheduled_), "--on-calendar=" + MomentAfter(delay),
         "notify-send", "--app-name=Thatchwood", "--", title, text});
}

void DesktopNotifications::Add(Command command) {
    {
        const std::lock_guard guard(lock_);
        commands_.push_back(std::move(command));
    }
    added_.notify_one();
}

// Without a shell, so that no text can become a command. What the programs say is of no use to a player.
static bool Run(const std::vector<std::string>& command) {
    std::vector<char*> words;
    // The pointers lead into the strings of the command, which must stay unchanged until the
    // spawn.
    for (const std::string& word : command) words.push_back(const_cast<char*>(word.c_str()));
    words.push_back(nullptr);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addopen(&files, 1, "/dev/null", O_WRONLY, 0);
    posix_spawn_file_actions_addopen(&files, 2, "/dev/null", O_WRONLY, 0);
    pid_t child = 0;
    const int failure = posix_spawnp(&child, words[0], &files, nullptr, words.data(), environ);
    posix_spawn_file_actions_destroy(&files);
    int status = 0;
    // Only an exit with code 0 counts as done.
    return failure == 0 && waitpid(child, &status, 0) == child && status == 0;
}

void DesktopNotifications::RunCommands() {
    bool isTold = false;
    std::unique_lock guard(lock_);
    while (true) {
        added_.wait(guard, [this] { return closing_ || !commands_.empty(); });
        // Empty after the wait means closing, so what is still queued is run before the thread
        // ends.
        if (commands_.empty()) return;
        const Command command = std::move(commands_.front());
        commands_.pop_front();
        // Released while the command runs, so that Add never waits for a program.
        guard.unlock();
        const bool done = Run(command);
        guard.lock();
        if (done) continue;
        if (closing_) commands_.clear();  // they would fail as well, while the player waits for the end
        if (!std::exchange(isTold, true)) base::LogWarning("This desktop shows no notices later");
    }
}

}  // namespace platform

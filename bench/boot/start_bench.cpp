// How long a player waits from the start of the program to the map, without a server. The title stays for one
// second by itself; aim: half a second more. Other work on the machine stretches the wait, but not the work
// of the main thread, which nothing else can take over.
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <string>
#include <thread>

#include "bench/brief.h"
#include "game/boot/game.h"

using Clock = std::chrono::steady_clock;

static double SecondsSince(Clock::time_point start) {
    return std::chrono::duration<double>(Clock::now() - start).count();
}

static double WorkOfThisThread() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

struct Start {
    double title = 0, wait = 0, work = 0, boot = 0, longestFrame = 0, lastFrame = 0;  // seconds
};

// Frames as they come, at most 60 a second.
static Start StartToTheMap(const std::string& folder) {
    Start result;
    const auto start = Clock::now();
    const double before = WorkOfThisThread();
    QX::GameOptions options;
    options.dataFolder = folder;
    options.screen = engine::Screen::Offscreen;
    const auto app = QX::BootGame(options);
    result.boot = WorkOfThisThread() - before;
    auto last = Clock::now();
    while (!app->CurrentScene() || app->CurrentScene()->Name() != "SceneGame") {
        std::this_thread::sleep_until(last + std::chrono::microseconds(16667));
        const double passed = SecondsSince(last);
        last = Clock::now();
        result.longestFrame = std::max(result.longestFrame, result.lastFrame);
        const double frame = WorkOfThisThread();
        app->Frame(passed);
        result.lastFrame = WorkOfThisThread() - frame;
        if (result.title == 0) result.title = SecondsSince(start);
    }
    result.wait = SecondsSince(start);
    result.work = WorkOfThisThread() - before;
    return result;
}

static void PrintStart(const std::string& folder) {
    const Start start = StartToTheMap(folder);
    std::printf(
        "title after %.2f s, map after %.2f s (aim 1.50); work of the main thread %.0f ms: before the first "
        "frame %.0f, longest frame of the title %.0f, first frame of the game %.0f\n",
        start.title, start.wait, start.work * 1e3, start.boot * 1e3, start.longestFrame * 1e3,
        start.lastFrame * 1e3);
    std::fflush(stdout);
}

// Each start has a process of its own, like a player's, and the memory settings of ./run.
static void StartInNewProcess(char* program, const std::string& folder) {
    const pid_t player = fork();
    if (player == 0) {
        setenv("GLIBC_TUNABLES", "glibc.malloc.hugetlb=1", 0);
        execl("/proc/self/exe", program, folder.c_str(), nullptr);
        std::_Exit(EXIT_FAILURE);
    }
    waitpid(player, nullptr, 0);
}

int main(int count, char** words) {
    if (count > 1) {
        PrintStart(words[1]);
        return EXIT_SUCCESS;
    }
    const auto folder =
        std::filesystem::temp_directory_path() / ("thatchwood-start-bench-" + std::to_string(getpid()));
    std::filesystem::remove_all(folder);
    for (int run = 0; run < Brief(5, 1); ++run) StartInNewProcess(words[0], folder);
    std::filesystem::remove_all(folder);
}

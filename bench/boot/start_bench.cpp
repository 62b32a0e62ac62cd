// How long a player waits from the start of the program to the map, without a server. The title stays for one
// second by itself; aim: half a second more.
#include <chrono>
#include <cstdio>
#include <filesystem>

#include "game/boot/game.h"

using Clock = std::chrono::steady_clock;

static double SecondsSince(Clock::time_point start) {
    return std::chrono::duration<double>(Clock::now() - start).count();
}

// Frames as fast as they come, at most 60 a second.
static double SecondsToTheMap(const std::string& folder) {
    const auto start = Clock::now();
    QX::GameOptions options;
    options.dataFolder = folder;
    options.screen = engine::Screen::Offscreen;
    const auto app = QX::BootGame(options);
    auto last = start;
    double slowest = 0;
    while (!app->CurrentScene() || app->CurrentScene()->Name() != "SceneGame") {
        while (SecondsSince(last) < 1.0 / 60) {
        }
        const double passed = SecondsSince(last);
        if (last != start) slowest = std::max(slowest, passed);
        last = Clock::now();
        app->Frame(passed);
    }
    const double seconds = SecondsSince(start);
    std::printf("start to map: %.2f s, slowest frame of the title: %.0f ms\n", seconds, slowest * 1000);
    return seconds;
}

int main() {
    const auto folder = std::filesystem::temp_directory_path() / "thatchwood-start-bench";
    std::filesystem::remove_all(folder);
    double sum = 0;
    constexpr int runs = 5;
    for (int run = 0; run < runs; ++run) sum += SecondsToTheMap(folder);
    std::filesystem::remove_all(folder);
    std::printf("mean: %.2f s (aim: 1.50 s)\n", sum / runs);
}

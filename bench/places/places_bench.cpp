// What the game costs while nobody touches it, in each of its places: processor time, frames that took long,
// and memory. It draws as for a player.
//   bench_places [desktop]   on a window of this desktop
#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <functional>
#include <string>

#include "bench/brief.h"
#include "engine/core/app.h"
#include "engine/core/frame_pace.h"
#include "engine/ui/input_system.h"
#include "game/ui/screen_manager.h"
#include "tests/support/game_driver.h"

namespace {

// User and system time of the whole process, so the share in Measure can pass 100 %: two threads
// at work all the time make 200.
double BusySeconds() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    const auto seconds = [](const timeval& time) {
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_usec) * 1e-6;
    };
    return seconds(usage.ru_utime) + seconds(usage.ru_stime);
}

// Its own share of what it uses together with others.
long MemoryInMegabytes() {
    // Reads word by word until the exact label "Pss:", whose number follows in kilobytes. Where
    // the file cannot be opened the loop does not run and the result is 0.
    std::ifstream file("/proc/self/smaps_rollup");
    for (std::string word; file >> word;)
        if (long kilobytes = 0; word == "Pss:" && file >> kilobytes) return kilobytes / 1024;
    return 0;
}

class Visit {
  public:
    explicit Visit(GameDriver& game) : game_(game) {}

    void Rest(const char* place) {
        game_.Advance(Brief(35.0, 1.5));  // until he is busy elsewhere
        // The empty function tells Play that nobody touches the game.
        Measure(place, {});
    }

    void Measure(const char* what, const std::function<void()>& touch) {
        using Clock = std::chrono::steady_clock;
        const auto start = Clock::now();
        const double before = BusySeconds();
        Play(Brief(8.0, 0.1), touch);
        const double seconds = std::chrono::duration<double>(Clock::now() - start).count();
        std::ranges::sort(frames_);
        // The frames are in order of time now. Of 480 frames the median is number 240 and the slow
        // one number 475, counted from 0. At least one frame is needed, which Play gives for any
        // time above zero.
        std::printf("%-24s %5.1f %% of a core, frame %5.2f ms, the slowest of 100 %5.2f ms, %4ld MB\n", what,
                    (BusySeconds() - before) / seconds * 100, frames_[frames_.size() / 2],
                    frames_[frames_.size() * 99 / 100], MemoryInMegabytes());
        std::fflush(stdout);
    }

  private:
    // Runs for a span of time and not for a number of frames, so a place with a lower frame rate
    // yields fewer of them.
    void Play(double seconds, const std::function<void()>& touch) {
        using Clock = std::chrono::steady_clock;
        frames_.clear();
        engine::FramePace pace;
        for (double left = seconds; left > 0;) {
            // While something is touched the pace is full; otherwise the app says how many frames
            // it wants.
            const double passed =
                pace.NextFrame(touch ? engine::FramePace::Full : game_.App().FramesPerSecond());
            // Taken after NextFrame, so that waiting for the next frame is not counted as work.
            const auto begin = Clock::now();
            if (touch) touch();
            game_.Step(passed);
            frames_.push_back(std::chrono::duration<double, std::milli>(Clock::now() - begin).count());
            left -= passed;
        }
    }

    // Only a reference: the driver must outlive the visit.
    GameDriver& game_;
    std::vector<double> frames_;
};

}  // namespace

int main(int count, char**) {
    // Any word on the command line opens the desktop window; what it says is not looked at.
    GameDriver game(count > 1 ? engine::Screen::Desktop : engine::Screen::Offscreen);
    game.DrawFrames();
    game.UseSave("gardener");
    game.Advance(5);
    game.Back();
    game.Advance(1);
    Visit visit(game);
    // Measure takes a std::function, so each call gets a copy of this lambda in which frame is
    // still 0. Both drags therefore start with Began, and all their later frames send Moved.
    const auto pan = [&game, frame = 0]() mutable {
        const float way = static_cast<float>(frame++) / 40;
        game.App().Input().InjectPointer(0,
                                         frame == 1 ? engine::TouchPhase::Began : engine::TouchPhase::Moved,
                                         {270 + 150 * std::sin(way), 480 + 200 * std::sin(way * 0.7f)});
    };
    const auto letGo = [&game] {
        game.App().Input().InjectPointer(0, engine::TouchPhase::Ended, {270, 480});
    };

    visit.Rest("rooms");
    QX::ScreenManager::Instance->TransitionInGame();
    visit.Rest("workbench");
    visit.Measure("  an item is dragged", pan);
    // Lifts the pointer that pan has put down. Without this it would stay down through the next
    // place, which is to be measured untouched.
    letGo();
    game.EnterGrounds();
    visit.Rest("grounds");
    visit.Measure("  they are panned", pan);
    letGo();
    game.Advance(1);  // until the buttons are back
    game.Tap("ButtonFlowerBoard");
    visit.Rest("flower garden");
    game.Tap("ButtonLobby");
    visit.Rest("rooms again");
}

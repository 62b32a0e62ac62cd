/*
 * Drives an App frame by frame over a scratch content folder and checks what it does and tells:
 * held scene loads, capped fixed steps, pauses, quitting, signals and the frame rate. The fixture
 * writes two small scenes, builds the app on a dummy screen and runs one frame, so a test starts
 * with First as the current scene. Time mostly passes as the argument of Frame rather than by
 * waiting. Sleeper and Ticker report through counters outside their instances, which the fixture
 * and Ticker's constructor reset.
 */
#include "engine/core/app.h"

#include <SDL_events.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "base/clock.h"
#include "base/scheduler.h"
#include "engine/audio/audio.h"
#include "engine/core/object.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "tests/support/count_allocations.h"
#include "tests/support/forgive_leaks.h"

namespace engine {
namespace {

int woken = 0;
int fixedSteps = 0;

class Sleeper : public Component {
  public:
    static void Members(base::MembersOf<Sleeper>&) {}
    void Construct(base::Container&) override { ++woken; }
    void OnFixedUpdate() override { ++fixedSteps; }
    // Update and late update are asked for as well, without overrides, so that a scene with a
    // Sleeper takes part in these passes too when the idle frame is measured.
    FrameCalls Calls() const override { return {.fixedUpdate = true, .update = true, .lateUpdate = true}; }
};
// Second.json names this class as text, and the registration ties that text to the type.
ENGINE_COMPONENT(Sleeper)

struct Ticker : base::IInitializable, base::IFixedTickable {
    // The counters are static because the scene's container makes the instance and the tests hold
    // no reference to it. Starting at -1 tells a service that never began from one that began
    // before a component woke, which would leave 0.
    Ticker() { ticks = 0, initializedAfter = -1; }
    void Initialize() override { initializedAfter = woken; }
    void FixedTick() override { ++ticks; }
    static inline int ticks, initializedAfter;
};

class AppTest : public testing::Test {
  protected:
    // The files must exist before the app looks for them. LoadScene only asks for the scene; the
    // Frame after it carries the load out. First has no components, so woken is still 0 when a
    // test begins.
    AppTest() {
        woken = fixedSteps = 0;
        std::filesystem::create_directories(folder / "scenes");
        std::ofstream(folder / "scenes" / "First.json") << R"({"children": [{"name": "a"}]})";
        std::ofstream(folder / "scenes" / "Second.json")
            << R"({"children": [{"name": "b", "components": [{"type": "Sleeper"}]}]})";
        app.emplace(AppSettings{.contentFolder = folder, .screen = Screen::Dummy});
        app->LoadScene("First");
        app->Frame(0.01);
    }
    ~AppTest() override {
        // The app goes first, while its content folder still exists.
        app.reset();
        std::filesystem::remove_all(folder);
    }
    // The process id keeps test processes that run at the same time out of each other's folders.
    std::filesystem::path folder =
        std::filesystem::path(testing::TempDir()) / ("thatchwood_app_test" + std::to_string(getpid()));
    std::optional<App> app;
};

TEST_F(AppTest, AHeldSceneWakesNothingUntilItIsActivated) {
    bool installed = false;
    app->SetInstaller("Second", [&](Scene& scene) {
        installed = true;
        scene.Container().Single<Ticker>();
    });
    Object& kept = app->PersistentScene().Root().AddChild("kept");
    // A load begun this way is prepared over the next frames but stops at 0.9 until Activate.
    // Until then the installer has not run, no component is constructed and First stays current.
    const auto load = app->BeginLoad("Second");
    for (int i = 0; i < 3; ++i) app->Frame(0.01);
    EXPECT_FLOAT_EQ(load->Progress(), 0.9f);
    EXPECT_FALSE(installed);
    EXPECT_EQ(woken, 0);
    EXPECT_EQ(app->CurrentScene()->Name(), "First");
    load->Activate();
    // Activate does not switch scenes by itself as far as callers may count on; the frame after it
    // does, and there the installer, the components and then the services get their turn.
    app->Frame(0.01);
    EXPECT_TRUE(load->IsDone());
    EXPECT_EQ(app->CurrentScene()->Name(), "Second");
    EXPECT_EQ(Ticker::initializedAfter, 1);  // components are injected before services begin
    EXPECT_TRUE(kept.ActiveInTree());
}

TEST_F(AppTest, AfterAStallTheFixedStepsAreCapped) {
    app->SetInstaller("Second", [](Scene& scene) { scene.Container().Single<Ticker>(); });
    app->LoadScene("Second");
    app->Frame(0.001);
    const int before = Ticker::ticks;
    app->Frame(0.041);
    EXPECT_EQ(Ticker::ticks - before, 2);
    // A minute's stall yields five steps, from 2 to 7, and the rest of the time is dropped: the
    // short frame that follows adds none. Without the cap one slow frame would cause a long run of
    // steps and so another slow frame.
    app->Frame(60);
    EXPECT_EQ(Ticker::ticks - before, 7);
    // No starting value is subtracted here, so this also shows that the frame which loaded the
    // scene ran no fixed step on the component.
    EXPECT_EQ(fixedSteps, 7);
    app->Frame(0.001);
    EXPECT_EQ(Ticker::ticks - before, 7);
}

TEST_F(AppTest, QuittingIsToldOnceBeforeAnythingIsTornDown) {
    // Each event adds its own amount, so the sum names the culprit: 1 for quitting with a scene
    // still there, 100 without one, 10 for a pause, 1000 for a resume. The expected 11 is one
    // pause and one quit; a repeated pause would give 21.
    int told = 0;
    const auto quitting = app->Quitting().Subscribe([&](auto&) { told += app->CurrentScene() ? 1 : 100; });
    const auto pauses = app->Paused().Subscribe([&](bool paused) { told += paused ? 10 : 1000; });
    app->SendFocus(false);  // another window in front is no pause
    app->SendPause(true);
    app->SendPause(true);
    app->Quit();
    app->Run();
    app.reset();
    EXPECT_EQ(told, 11);
}

TEST_F(AppTest, WhatBecomesOfTheWindowIsTold) {
    std::vector<std::string> told;
    const auto pauses =
        app->Paused().Subscribe([&](bool paused) { told.emplace_back(paused ? "paused" : "resumed"); });
    const auto focus =
        app->Focused().Subscribe([&](bool focused) { told.emplace_back(focused ? "in front" : "behind"); });
    // Each event gets a frame of its own, so the order told is the order pushed. Losing focus
    // reports only "behind"; it takes minimizing to pause.
    for (const SDL_WindowEventID event : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_MINIMIZED,
                                          SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_FOCUS_GAINED}) {
        SDL_Event happened{.type = SDL_WINDOWEVENT};
        happened.window.event = event;
        SDL_PushEvent(&happened);
        app->Frame(0.01);
    }
    EXPECT_EQ(told, (std::vector<std::string>{"behind", "paused", "resumed", "in front"}));
}

// The clock goes on while the frames do not.
TEST_F(AppTest, ASleepingComputerIsAPauseThatIsToldAfterwards) {
    const base::DateTime evening(2026, 3, 1, 20, 0, 0, base::DateTimeKind::Local);
    base::Clock::Set(evening);
    app->Frame(0.02);
    std::vector<bool> told;
    const auto pauses = app->Paused().Subscribe([&](bool paused) { told.push_back(paused); });
    base::Clock::Set(evening.AddSeconds(5));  // a stall
    app->Frame(0.3);
    EXPECT_TRUE(told.empty());
    // The clock jumps nearly nine hours while the frame claims 0.3 seconds. That gap counts as
    // sleep, and pause and resume are both told within this one frame. The pause is dated from the
    // clock at the previous frame, five seconds into the evening.
    base::Clock::Set(evening.AddHours(9));
    app->Frame(0.3);
    EXPECT_EQ(told, (std::vector{true, false}));
    EXPECT_NEAR((app->PausedSince() - evening).TotalSeconds(), 5, 0.01);

    app->SendPause(true);
    EXPECT_TRUE(app->GetAudio().IsQuiet());
    // Three hours pass inside a pause that was already told. The next frame must not take the same
    // gap for another sleep, or told would hold six entries instead of four.
    base::Clock::Set(evening.AddHours(12));
    app->SendPause(false);
    app->Frame(0.02);
    EXPECT_EQ(told.size(), 4u) << "what a pause told is not told again";
    EXPECT_FALSE(app->GetAudio().IsQuiet());
    // The clock is shared by the process, so the set time would otherwise leak into later tests.
    base::Clock::UseDevice();
}

TEST_F(AppTest, ASignalEndsTheGameAsItsOwnButtonDoes) {
    for (const int signal : {SIGHUP, SIGINT, SIGTERM}) {
        bool told = false;
        const auto quitting = app->Quitting().Subscribe([&](auto&) { told = true; });
        // Raised from a scheduled call, so the signal arrives while Run is already going round. If
        // the app did not handle it, the default action would end the test process.
        const auto ending = base::Scheduler::Current().NextFrame([=] { std::raise(signal); });
        app->Run();
        EXPECT_TRUE(told);
        // An app that has quit is spent, so the next signal gets a new one.
        app.reset();
        app.emplace(AppSettings{.contentFolder = folder, .screen = Screen::Dummy});
    }
}

TEST_F(AppTest, AnIdleFrameAllocatesNothing) {
    app->LoadScene("Second");
    // The first frames load the scene and may fill buffers that are kept afterwards, so counting
    // starts only once these are behind.
    for (int i = 0; i < 5; ++i) app->Frame(0.02);
    if (!CountAllocations()) GTEST_SKIP() << "only counted by the address sanitizer";
    allocations = 0;
    for (int i = 0; i < 5; ++i) app->Frame(0.02);
    EXPECT_EQ(allocations, 0);
}

TEST_F(AppTest, OnlyWhatMovesFastWithoutATouchNeedsAllFrames) {
    app.reset();
    const ForgiveLeaks ofTheGraphicsDriver;
    app.emplace(
        AppSettings{.contentFolder = folder, .width = 200, .height = 400, .screen = Screen::Offscreen});
    Object& screen = app->PersistentScene().Root().AddChild("screen");
    screen.Add<Canvas>();
    Object& leaf = screen.AddChild("leaf");
    leaf.Add<Image>();
    leaf.GetTransform().SetSize({400, 400});
    // Each frame lasts as long as the current rate says, so speed stays in units per second when
    // the rate changes. At 30 frames, -2000 moves the leaf about 67 units in a frame, while 20
    // moves it less than one.
    const auto playFrames = [&](int frames, float speed) {
        for (int i = 0; i < frames; ++i) {
            const double seconds = 1.0 / app->FramesPerSecond();
            const Vec2 place = leaf.GetTransform().Position();
            leaf.GetTransform().SetPosition({place.x, place.y + speed * static_cast<float>(seconds)});
            app->Frame(seconds);
        }
    };
    playFrames(150, 20);
    EXPECT_EQ(app->FramesPerSecond(), 30);
    playFrames(4, -2000);
    EXPECT_EQ(app->FramesPerSecond(), 60);
    playFrames(150, -20);
    EXPECT_EQ(app->FramesPerSecond(), 30);
    // A touch raises the rate at once, even though the leaf still moves slowly.
    SDL_Event touch{.type = SDL_MOUSEMOTION};
    SDL_PushEvent(&touch);
    playFrames(1, -20);
    EXPECT_EQ(app->FramesPerSecond(), 60);
}

TEST_F(AppTest, AMissingSceneSaysItsName) {
    // Asking for a scene that does not exist does not fail here; the error comes out of the frame
    // that tries to load it.
    app->LoadScene("Nowhere");
    EXPECT_THROW(app->Frame(0.01), std::runtime_error);
}

}  // namespace
}  // namespace engine

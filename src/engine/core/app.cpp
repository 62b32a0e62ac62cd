/*
 * Drives the game frame by frame: Run waits for each frame's moment and calls Frame, which moves
 * the clocks, opens a pending scene, takes in events, updates the persistent and the current
 * scene, lays out, draws and frees. The services they share live in Parts. Pause, focus, idleness
 * and quitting are kept as flags, and listeners hear only of changes. Idleness is measured on the
 * scheduler's unscaled clock; the wall clock serves to find time in which no frames ran.
 */
#include "engine/core/app.h"

#include <SDL.h>

#include <chrono>
#include <csignal>
#include <filesystem>

#include "base/clock.h"
#include "base/life.h"
#include "base/log.h"
#include "base/scheduler.h"
#include "engine/audio/audio.h"
#include "engine/core/frame_pace.h"
#include "engine/draw/atlas.h"
#include "engine/draw/painter.h"
#include "engine/tween/tween.h"
#include "engine/ui/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/input_system.h"
#include "engine/ui/layout.h"
#include "engine/ui/ui_walk.h"

namespace engine {

static App* instance = nullptr;
App* App::Instance() {
    return instance;
}

struct App::Parts {
    // Members are made in the order of their declaration, so the atlases begin to load before the
    // window opens and are there to be moved into the sprites. Without an atlas folder the
    // templates get no sprite library, and sprite fields stay null.
    explicit Parts(const AppSettings& settings)
        : atlases(BeginAtlases(settings)),
          window({settings.windowTitle, settings.width, settings.height, settings.screen}),
          sprites(settings.screen == Screen::Dummy ? nullptr : window.Renderer(), std::move(atlases)),
          templates(settings.contentFolder, settings.atlasFolder.empty() ? nullptr : &sprites),
          painter(window.Renderer()),
          audio(settings.soundFolder,
                settings.screen == Screen::Desktop ? AudioOutput::Device : AudioOutput::Silent) {}

    static AtlasLoading BeginAtlases(const AppSettings& settings) {
        AtlasLoading loading(settings.screen != Screen::Dummy);
        if (!settings.atlasFolder.empty()) loading.AddFolder(settings.atlasFolder, settings.firstAtlases);
        return loading;
    }

    base::Scheduler scheduler;
    Tweens tweens;
    AtlasLoading atlases;  // opening the window takes a while; they are read meanwhile
    Window window;
    SpriteLibrary sprites;
    TemplateLibrary templates;
    Painter painter;
    Audio audio;
    InputSystem input;
    base::Container process;
    std::vector<Scene*> drawn;  // kept, so that a frame allocates nothing
};

App::App(AppSettings settings) : settings_(std::move(settings)), parts_(std::make_unique<Parts>(settings_)) {
    instance = this;
    persistent_ = std::make_unique<Scene>("Persistent", this, &parts_->process);
}

// Quitting is told while scenes and services still exist; after Run it has been told already and
// is not repeated. The services in Parts outlive both scenes.
App::~App() {
    SendQuit();
    lastWork_.End();
    base::Life::Process().CancelAll();  // no frame will wake these tasks any more
    scene_.reset();
    persistent_.reset();
    instance = nullptr;
}

base::Container& App::ProcessContainer() {
    return parts_->process;
}
TemplateLibrary& App::Templates() {
    return parts_->templates;
}
SpriteLibrary& App::Sprites() {
    return parts_->sprites;
}
Window& App::GetWindow() {
    return parts_->window;
}
InputSystem& App::Input() {
    return parts_->input;
}
Audio& App::GetAudio() {
    return parts_->audio;
}
double App::Time() const {
    return parts_->scheduler.Time(base::TimeKind::Scaled);
}
double App::UnscaledTime() const {
    return parts_->scheduler.Time(base::TimeKind::Unscaled);
}

// ---- Application events

void App::SendPause(bool paused) {
    TellPause(paused, base::Clock::Now());
}

void App::TellPause(bool paused, const base::DateTime& since) {
    // A window that is minimised and then hidden as well is paused only once.
    if (std::exchange(isPaused_, paused) == paused) return;
    if (paused) {
        pausedAt_ = UnscaledTime();
        pausedSince_ = since;
        parts_->input.CancelAll();
    } else {
        touchedAt_ = UnscaledTime();
        // Otherwise the next NoticeAbsence would find the same gap and tell a second pause.
        lastFrame_ = base::Clock::Now();
        // Frames may go on during a pause, and the scheduler has counted those: of 60 s by the
        // wall clock with 5 s of frames it missed 55. A wall clock that was set back must not give
        // negative time.
        const double away = (lastFrame_.ToUniversalTime() - pausedSince_.ToUniversalTime()).TotalSeconds();
        parts_->scheduler.Miss(std::max(0.0, away - (UnscaledTime() - pausedAt_)));
    }
    parts_->audio.SetPaused(paused);
    paused_.Emit(paused);
}

// Nothing tells a program that the computer slept: the clock went on, and the frames did not.
void App::NoticeAbsence(double frameSeconds) {
    constexpr double longestStall = 10;  // seconds; more than any loading takes
    const base::DateTime now = base::Clock::Now();
    const base::DateTime last = std::exchange(lastFrame_, now);
    const double unseen = (now.ToUniversalTime() - last.ToUniversalTime()).TotalSeconds() - frameSeconds;
    // The first frame has no predecessor to compare with, and a pause already told accounts for
    // its own time. After ten minutes of sleep, a frame of 0.33 s leaves about 599.7 s unseen.
    if (isPaused_ || last == base::DateTime() || unseen < longestStall) return;
    TellPause(true, last);
    TellPause(false, last);
}

void App::NoticeTouches() {
    constexpr double pondering = 10;  // seconds
    // A finger that rests sends no events, so held touches renew the moment here.
    if (!parts_->input.Touches().empty()) touchedAt_ = UnscaledTime();
    const bool alone = UnscaledTime() - touchedAt_ > pondering;
    if (std::exchange(isAlone_, alone) != alone) leftAlone_.Emit(alone);
}

void App::SendFocus(bool focused) {
    if (std::exchange(hasFocus_, focused) == focused) return;
    if (!focused) parts_->input.CancelAll();
    focused_.Emit(focused);
}

void App::SendQuit() {
    quitting_ = true;
    // Marked as sent before the listeners run, so one that leads back here does not start a second
    // round.
    if (!std::exchange(quitSent_, true)) quit_.Emit();
}

void App::PumpEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        touchedAt_ = UnscaledTime();
        if (event.type == SDL_QUIT) Quit();
        if (event.type == SDL_WINDOWEVENT) {
            const auto kind = event.window.event;
            if (kind == SDL_WINDOWEVENT_MINIMIZED || kind == SDL_WINDOWEVENT_HIDDEN) SendPause(true);
            if (kind == SDL_WINDOWEVENT_RESTORED || kind == SDL_WINDOWEVENT_SHOWN) SendPause(false);
            if (kind == SDL_WINDOWEVENT_FOCUS_GAINED) SendFocus(true);
            if (kind == SDL_WINDOWEVENT_FOCUS_LOST) SendFocus(false);
        }
        parts_->input.HandleEvent(event);
    }
}

// ---- Scenes

void App::SetInstaller(std::string sceneName, std::function<void(Scene&)> install) {
    installers_[std::move(sceneName)] = std::move(install);
}

void App::LoadScene(std::string name) {
    BeginLoad(std::move(name))->Activate();
}

std::shared_ptr<SceneLoad> App::BeginLoad(std::string name) {
    // Not make_shared, which cannot reach the private constructor. A replaced load stays with
    // whoever holds it, but ContinueLoad no longer sees it.
    load_.reset(new SceneLoad(std::move(name)));
    return load_;
}

// At the start of a frame, so that no code of the old scene is running.
void App::ContinueLoad() {
    if (!load_) return;
    const auto load = load_;
    // Progress 0 marks the first visit: a held load looks up its scene once and then waits at 0.9.
    if (load->progress_ == 0) parts_->templates.FindScene(load->name_);  // reads and checks the file
    load->progress_ = 0.9f;
    if (!load->allowed_) return;
    // Cleared before the scene opens, or a load that the new scene begins while it is built would
    // be thrown away.
    load_.reset();
    OpenScene(load->name_);
    load->progress_ = 1;
}

void App::OpenScene(const std::string& name) {
    // Looked up before the old scene goes, so an unknown name throws with that scene still in
    // place.
    const Template* authored = parts_->templates.FindScene(name);
    if (!authored) throw std::runtime_error("There is no scene '" + name + "'");
    scene_.reset();
    scene_ = std::make_unique<Scene>(name, this, &parts_->process);
    Object& root = scene_->Root();
    root.Hold();
    // Construct draws on the container, so the installer fills it first. ConstructAll comes before
    // Activate, so that components are injected before they are created and enabled.
    if (const auto install = installers_.find(name); install != installers_.end()) install->second(*scene_);
    parts_->templates.Fill(*authored, root);
    root.ConstructAll(scene_->Container());
    root.Activate();
    scene_->Container().Start();
}

template <class Call>
void App::EachScene(Call&& call) {
    call(*persistent_);
    if (scene_) call(*scene_);
}

// ---- The frame

// Closing the terminal, logging out and Ctrl+C end the game as its own button does: saved.
static volatile std::sig_atomic_t endSignal = 0;
static void EndBySignals() {
    endSignal = 0;
    // Little is allowed inside a signal handler, so it only stores the number, which Run's loop
    // looks at.
    for (const int signal : {SIGHUP, SIGINT, SIGTERM})
        std::signal(signal, [](int received) { endSignal = received; });
    std::signal(SIGPIPE, SIG_IGN);  // whoever read the log may be gone first
}

void App::Run() {
    EndBySignals();
    // What a pause has started, sending the save for example, gets time to end. Then nothing moves while
    // nobody can see it.
    constexpr double secondsAfterPause = 5;
    FramePace pace;
    const auto goesOn = [this] { return !quitting_ && endSignal == 0; };
    while (goesOn()) {
        Frame(pace.NextFrame(FramesPerSecond()));
        // With a pause told at 100 s, frames run until 105 s. Then the scheduler's clock stands
        // still, so the waiting lasts until the pause or the program ends.
        while (isPaused_ && goesOn() && UnscaledTime() > pausedAt_ + secondsAfterPause) {
            SDL_WaitEventTimeout(nullptr, 1000);  // a signal may not wake it
            PumpEvents();
            pace.Restart();
        }
    }
    Close();
}

void App::Close() {
    using RealTime = std::chrono::steady_clock;
    constexpr std::chrono::seconds most(2);
    parts_->window.Hide();  // what is left to do at the end is not the player's affair
    SendQuit();
    // Tasks that listeners of Quitting have just started get their frames here. Only the scheduler
    // runs, no scene, and real time sets the limit.
    const auto end = RealTime::now() + most;
    for (FramePace pace; lastWork_.RunningTasks() > 0 && RealTime::now() < end;)
        parts_->scheduler.RunFrame(pace.NextFrame());
}

void App::Frame(double seconds) {
    unscaledDeltaTime_ = seconds;
    deltaTime_ = seconds * timeScale_;
    // Comes first, so that the rest of the frame works with the new time.
    parts_->scheduler.BeginFrame(deltaTime_, unscaledDeltaTime_);
    NoticeAbsence(seconds);
    ContinueLoad();
    FitToWindow();
    PumpEvents();
    parts_->input.Update();
    NoticeTouches();
    RunFixedSteps();
    EachScene([](Scene& scene) { scene.StartAndUpdate(); });
    parts_->scheduler.RunUpdate();
    parts_->tweens.Update(deltaTime_, unscaledDeltaTime_);
    EachScene([](Scene& scene) { scene.LateUpdate(); });
    parts_->tweens.LateUpdate(deltaTime_, unscaledDeltaTime_);
    FitToWindow();  // canvases that appeared in this frame
    RunLayout();
    parts_->scheduler.RunEndOfFrame();
    RunLayout();
    if (settings_.drawFrames && settings_.screen != Screen::Dummy) Draw();
    EachScene([](Scene& scene) { scene.FreeDestroyed(); });
}

int App::FramesPerSecond() const {
    constexpr double calm = 2, away = 30;  // seconds
    const double untouched = UnscaledTime() - touchedAt_;
    // Ten seconds without touch or movement give 30 frames, forty give 20; a movement in the last
    // two seconds gives the full 60.
    if (untouched < calm || UnscaledTime() - movedAt_ < calm) return FramePace::Full;
    return untouched < away ? 30 : 20;
}

// What changes in a single frame, like a number that counts, is no movement yet.
void App::NoticeMovement() {
    constexpr double slow = 0.15;  // window heights a second: leaves that fall, somebody who breathes
    constexpr double rounding = 1;
    // With a height of 960 and 60 frames a second: 0.15 * 960 / 60 + 1 = 3.4.
    const double step = slow * parts_->window.PixelSize().y * unscaledDeltaTime_ + rounding;
    const bool moved = std::exchange(moves_, parts_->painter.LongestMove() > step);
    if (moved && moves_) movedAt_ = UnscaledTime();
}

void App::FitToWindow() {
    const Vec2 pixels = parts_->window.PixelSize();
    Camera2D::SetWindow(pixels);
    for (Canvas* canvas : Canvas::All()) canvas->FitWindow(pixels);
}

void App::RunFixedSteps() {
    constexpr int most = 5;  // after a stall; the game catches up from clocks
    constexpr double rounding = 1e-9;
    // The tiny addition lets a sum that rounding left just below a step count as a whole one; it
    // is taken off again below. A frame of 0.05 s gives 2 steps and keeps 0.01. One of a third of
    // a second owes 16 and runs 5; the other 11 are dropped.
    fixedTime_ += deltaTime_ + rounding;
    const int due = static_cast<int>(fixedTime_ / FixedStep);
    fixedTime_ = std::max(0.0, fixedTime_ - due * FixedStep - rounding);
    for (int step = 0; step < std::min(due, most); ++step) {
        EachScene([](Scene& scene) { scene.FixedUpdate(); });
        parts_->scheduler.RunFixedStep();
    }
}

bool App::Draw(const std::string& pictureFile) {
    Painter& painter = parts_->painter;
    parts_->drawn.clear();
    EachScene([this](Scene& scene) { parts_->drawn.push_back(&scene); });
    // Collecting starts over as long as BringBack returns true, so the pass that gets finished is
    // one for which it returned false.
    do {
        painter.Begin();
        DrawScenes(parts_->drawn, painter);
    } while (parts_->sprites.BringBack(painter.Collected()));
    const bool wantsPicture = !pictureFile.empty();
    const bool isDone = wantsPicture ? painter.SavePicture(pictureFile) : painter.End();
    // A wanted picture is presented even if saving it failed, an ordinary frame only if End
    // returned true.
    if (isDone || wantsPicture) parts_->window.Present();
    parts_->sprites.ContinueLoading();
    NoticeMovement();
    return isDone;
}

// Fits and lays out by itself, since it may be called between frames, after objects have changed.
bool App::SavePicture(const std::string& file) {
    FitToWindow();
    RunLayout();
    return Draw(file);
}

}  // namespace engine

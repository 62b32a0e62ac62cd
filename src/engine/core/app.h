#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "base/container.h"
#include "base/date_time.h"
#include "base/life.h"
#include "base/observable.h"
#include "engine/core/scene.h"
#include "engine/core/template.h"
#include "engine/draw/window.h"

namespace engine {

class Audio;
class InputSystem;
class Painter;
class SpriteLibrary;
class Tweens;

struct AppSettings {
    std::string contentFolder;              // scenes/ and templates/
    std::string atlasFolder;                // what the build drew; empty: no pictures
    std::vector<std::string> firstAtlases;  // those of the first scene, which must not wait for the others
    std::string soundFolder;
    std::string windowTitle;
    int width = 540, height = 960;
    Screen screen = Screen::Desktop;
    bool drawFrames = true;  // false: draws only what SavePicture wants
};

// A scene that is being loaded. It wakes nothing and binds nothing until it is activated.
class SceneLoad {
  public:
    const std::string& Name() const { return name_; }
    float Progress() const { return progress_; }  // stops at 0.9 while activation is held
    void Activate() { allowed_ = true; }
    bool IsDone() const { return progress_ >= 1; }

  private:
    friend class App;
    explicit SceneLoad(std::string name) : name_(std::move(name)) {}
    std::string name_;
    float progress_ = 0;
    bool allowed_ = false;
};

// The program: window, services of the engine, the current scene and the frame loop.
// One frame: input and application events; fixed steps of 0.02 s (at most 5); starts, updates, resumed tasks
// and timers, tweens; late updates, late tweens; layout; end-of-frame work; layout again where touched,
// drawing; memory of destroyed objects.
class App {
  public:
    static constexpr double FixedStep = 0.02;

    explicit App(AppSettings settings);
    ~App();
    App(const App&) = delete;
    App& operator=(const App&) = delete;
    static App* Instance();  // null before and after

    void Run();                  // until Quit
    void Frame(double seconds);  // one frame; tests call it with their own steps
    // Fewer while nobody touches the game and only leaves and smoke move: it may stay open all day.
    int FramesPerSecond() const;
    void Quit() { quitting_ = true; }
    void Close();  // the last thing that Run does
    // Tasks that are started when Quitting is told go on behind the closed window, for two seconds at most.
    base::Life& LastWork() { return lastWork_; }
    bool IsEnding() const { return quitSent_; }  // from the Quitting signal on: make nothing new

    // Scenes are built from content/scenes/<name>.json; the installer registered for a name fills the
    // scene's container before any object is created.
    void SetInstaller(std::string sceneName, std::function<void(Scene&)> install);
    void LoadScene(std::string name);  // at the start of the next frame
    // Held until Activate; a later load takes its place.
    std::shared_ptr<SceneLoad> BeginLoad(std::string name);
    Scene* CurrentScene() const { return scene_.get(); }
    Scene& PersistentScene() { return *persistent_; }

    // Application events. Minimised or hidden means paused; losing the keyboard only means focus lost. A
    // computer that slept, or a program that was stopped, has been paused too: that is told, from its
    // beginning to its end, when the frames go on.
    base::Observable<bool> Paused() const { return paused_.AsObservable(); }
    // The last pause, also when it is over.
    const base::DateTime& PausedSince() const { return pausedSince_; }
    base::Observable<bool> Focused() const { return focused_.AsObservable(); }
    // The window stays open, and nobody has touched it for ten seconds; false with the next touch.
    base::Observable<bool> LeftAlone() const { return leftAlone_.AsObservable(); }
    // Before anything is torn down.
    base::Observable<base::Unit> Quitting() const { return quit_.AsObservable(); }
    void SendPause(bool paused);  // for tests; the window's events end here too
    void SendFocus(bool focused);

    double Time() const;  // scaled seconds, equal all through a frame
    double UnscaledTime() const;
    double DeltaTime() const { return deltaTime_; }
    double UnscaledDeltaTime() const { return unscaledDeltaTime_; }
    void SetTimeScale(double scale) { timeScale_ = scale; }

    // Draws what is there now into a PNG file; false when it cannot be written.
    bool SavePicture(const std::string& file);

    base::Container& ProcessContainer();
    TemplateLibrary& Templates();
    SpriteLibrary& Sprites();
    Window& GetWindow();
    InputSystem& Input();
    Audio& GetAudio();
    const AppSettings& Settings() const { return settings_; }

  private:
    struct Parts;
    void PumpEvents();
    void NoticeAbsence(double frameSeconds);
    void NoticeTouches();
    void TellPause(bool paused, const base::DateTime& since);
    void ContinueLoad();
    void OpenScene(const std::string& name);
    void FitToWindow();
    void RunFixedSteps();
    bool Draw(const std::string& pictureFile = {});
    void NoticeMovement();
    void SendQuit();
    template <class Call>
    void EachScene(Call&& call);

    AppSettings settings_;
    std::unique_ptr<Parts> parts_;
    base::Subject<bool> paused_, focused_, leftAlone_;
    base::Subject<base::Unit> quit_;
    bool isPaused_ = false, hasFocus_ = true, isAlone_ = false, quitting_ = false, quitSent_ = false;
    double deltaTime_ = 0, unscaledDeltaTime_ = 0, timeScale_ = 1, fixedTime_ = 0, pausedAt_ = 0;
    double touchedAt_ = 0, movedAt_ = 0;
    bool moves_ = false;
    base::DateTime pausedSince_, lastFrame_;
    std::map<std::string, std::function<void(Scene&)>> installers_;
    std::shared_ptr<SceneLoad> load_;
    std::unique_ptr<Scene> persistent_;
    std::unique_ptr<Scene> scene_;
    base::Life lastWork_;
};

}  // namespace engine

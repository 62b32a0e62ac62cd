#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "base/container.h"
#include "base/observable.h"
#include "base/scheduler.h"
#include "base/task.h"
#include "engine/core/scene.h"
#include "engine/core/template.h"

namespace engine {

class Audio;
class InputSystem;
class Painter;
class SpriteLibrary;
class Tweens;
class Window;

struct AppSettings {
    std::string contentFolder;
    std::string windowTitle;
    int width = 540, height = 960;
    bool offscreen = false;  // no screen: SDL's offscreen driver
    bool drawing = true;     // false: logic only, with the dummy driver
};

// A scene that is being loaded. It wakes nothing and binds nothing until it is activated.
class SceneLoad {
  public:
    float Progress() const { return progress_; }  // stops at 0.9 while activation is held
    void Activate() { allowed_ = true; }

  private:
    friend class App;
    std::string name_;
    float progress_ = 0;
    bool allowed_ = false;
};

// The program: window, services of the engine, the current scene and the frame loop.
// One frame: input and application events; fixed steps of 0.02 s (at most 5); starts, updates, resumed tasks
// and timers, tweens; late updates, late tweens; layout; end-of-frame work; layout again where touched, drawing;
// memory of destroyed objects.
class App {
  public:
    explicit App(AppSettings settings);
    ~App();
    static App* Instance();

    void Run();                  // until Quit
    void Frame(double seconds);  // one frame; tests call it with their own steps
    void Quit();

    // Scenes are built from content/scenes/<name>.json; the installer registered for a name fills the
    // scene's container before any object is created.
    void SetInstaller(std::string sceneName, std::function<void(Scene&)> install);
    void LoadScene(std::string name);                      // at the start of the next frame
    std::shared_ptr<SceneLoad> BeginLoad(std::string name);  // held until Activate
    Scene* CurrentScene() const { return scene_.get(); }
    Scene& PersistentScene() { return *persistent_; }

    // Application events. Minimised or hidden means paused; losing the keyboard only means focus lost.
    base::Observable<bool> Paused();
    base::Observable<bool> Focused();
    base::Observable<base::Unit> Quitting();  // once, before anything is torn down
    void SendPause(bool paused);              // for tests; the window's events end here too
    void SendFocus(bool focused);

    double Time() const;          // scaled seconds, equal all through a frame
    double UnscaledTime() const;
    double DeltaTime() const;
    double UnscaledDeltaTime() const;
    void SetTimeScale(double scale);

    base::Container& ProcessContainer();
    TemplateLibrary& Templates();
    SpriteLibrary& Sprites();
    Window& GetWindow();
    Painter& GetPainter();
    InputSystem& Input();
    Tweens& GetTweens();
    Audio& GetAudio();
    const AppSettings& Settings() const { return settings_; }

  private:
    struct Parts;
    AppSettings settings_;
    std::unique_ptr<Parts> parts_;
    std::unique_ptr<Scene> persistent_;
    std::unique_ptr<Scene> scene_;
};

}  // namespace engine

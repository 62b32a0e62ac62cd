#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>

#include "base/enum_names.h"
#include "engine/core/app.h"
#include "game/legacy/framework/log.h"

namespace Legacy {

// A scene's file is called like its member.
#define LEGACY_SCENE_NAMES(X) \
    X(_0_Init, 0)             \
    X(_1_Login, 1)            \
    X(_2_Lobby, 2)            \
    X(Ingame_LandScape, 3)    \
    X(_3_GamePlay, 4)         \
    X(_2_Lobby_AutoTest, 5)
BASE_ENUM(EnumSceneNames, LEGACY_SCENE_NAMES)

// Leads from one scene of the earlier game to the next, one state a frame at most.
class SceneController final : public engine::Component {
  public:
    enum class SceneState { Reset, Preload, Load, Unload, Postload, Ready, Run, Count };
    using OnFinishToLoad = std::function<void(float progress)>;

    static bool IsActivated() { return static_cast<bool>(mainController_); }
    static bool IsSwitching() { return mainController_ && mainController_->isSwitching_; }
    static EnumSceneNames ThisSceneName();

    // Nothing without a controller, during a switch, and for the scene that is there already. Without a
    // callback the one before goes on being told. A scene that isn't activated waits for ActivateScene.
    static void SwitchScene(EnumSceneNames next, OnFinishToLoad onFinishToLoad = {}, bool activation = true);
    static void ActivateScene();
    // Throws away what survives scenes, but for the objects of the very first one, and begins anew with the
    // login.
    static void ResetAndRestartGame();

    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;

  private:
    using UpdateDelegate = void (SceneController::*)();
    void UpdateReset();
    void UpdatePreload();
    void UpdateLoad();
    void UpdateUnload();
    void UpdatePostload();
    void UpdateReady();
    void UpdateRun();

    static inline engine::Ref<SceneController> mainController_;  // the one made last
    static inline OnFinishToLoad onFinishToLoad_;  // outlives controllers, but not the program's run

    EnumSceneNames currentSceneName_{}, nextSceneName_{};
    std::shared_ptr<engine::SceneLoad> sceneLoadTask_;
    SceneState sceneState_ = SceneState::Ready;
    std::unique_ptr<TLog> myLog_;
    bool bSceneActivation_ = true, isSwitching_ = false;
};

// Changes scenes by name, past the controller.
struct CustomSceneManager {
    static inline std::string lastSceneName;
    static inline bool IS_FROM_TEST_LOBBY = false;
    static void ChangeScene(const std::string& sceneName);
    static void ChangeScene(const std::string& previous, const std::string& sceneName);
};

class LoadingSceneManager final : public engine::Component {};

// Its object survives every change of scene.
class DontDestroy final : public engine::Component {
  public:
    void OnStart() override;
};

// The same from the object's first moment, and until the game is begun anew.
class DoNotDestroyObjects final : public engine::Component {
  public:
    void OnCreated() override;
};

}  // namespace Legacy

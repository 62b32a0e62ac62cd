/*
 * Switches scenes with a state machine that takes one step in each update. SwitchScene only notes
 * the wish; UpdateRun sees that the names differ and starts the round of Reset, Preload, Load,
 * Unload, Postload and Ready, back to Run. The static methods reach the live controller through
 * mainController_. isSwitching_ stays set for the whole round and keeps other requests out.
 */
#include "game/legacy/framework/scene_controller.h"

#include "base/log.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/util/scene_load.h"

namespace Legacy {

EnumSceneNames SceneController::ThisSceneName() {
    return mainController_ ? mainController_->currentSceneName_ : EnumSceneNames::_0_Init;
}

void SceneController::SwitchScene(EnumSceneNames next, OnFinishToLoad onFinishToLoad, bool activation) {
    SceneController* const controller = mainController_.Get();
    // A request during a switch, or for the current scene, is dropped together with its callback;
    // it is not queued.
    if (!controller || controller->isSwitching_ || next == controller->currentSceneName_) return;
    controller->isSwitching_ = true;
    controller->bSceneActivation_ = activation;
    controller->nextSceneName_ = next;
    // Without a new callback the earlier one stays in use.
    if (onFinishToLoad) onFinishToLoad_ = std::move(onFinishToLoad);
}

void SceneController::ActivateScene() {
    if (!mainController_) return;
    // Noted as well as passed on: when the load has not begun yet, UpdatePreload reads it and
    // activates the task itself.
    mainController_->bSceneActivation_ = true;
    if (mainController_->sceneLoadTask_) mainController_->sceneLoadTask_->Activate();
}

// Popups are forgotten first, then the lasting objects go, except those whose name begins with the
// Init prefix. On the login scene the final switch does nothing, but the clearing has been done.
void SceneController::ResetAndRestartGame() {
    if (PopupManager* const popups = PopupManager::Instance()) popups->ClearAll();
    const auto& lasting = engine::App::Instance()->PersistentScene().Root();
    for (const auto* const object : lasting.AllInChildren<DoNotDestroyObjects>()) {
        const std::string& name = object->GetObject().Name();
        if (name.starts_with("DoNotDestroyObjects_Init")) continue;
        base::LogError(name);
        object->GetObject().Destroy();
    }
    SwitchScene(EnumSceneNames::_1_Login);
}

void SceneController::OnCreated() {
    mainController_ = this;
    myLog_ = std::make_unique<TLog>("SceneController", false);
}

void SceneController::OnDestroyed() {
    mainController_ = nullptr;
    // The callback is static and outlives a controller. At the end of the program it is emptied
    // here, so that what it captured is not released as late as the statics.
    if (engine::App::Instance()->IsEnding()) onFinishToLoad_ = {};
}

void SceneController::OnUpdate() {
    // Indexed by the value of SceneState, so the order must be that of the enum. A new state
    // without its entry would leave a null pointer to be called.
    static constexpr std::array<UpdateDelegate, static_cast<std::size_t>(SceneState::Count)> updateDelegates{
        &SceneController::UpdateReset,  &SceneController::UpdatePreload,  &SceneController::UpdateLoad,
        &SceneController::UpdateUnload, &SceneController::UpdatePostload, &SceneController::UpdateReady,
        &SceneController::UpdateRun};
    (this->*updateDelegates[static_cast<std::size_t>(sceneState_)])();
}

void SceneController::UpdateRun() {
    if (currentSceneName_ != nextSceneName_) sceneState_ = SceneState::Reset;
}

void SceneController::UpdateReset() {
    // Set before loading begins, so ThisSceneName already names the new scene while it loads.
    currentSceneName_ = nextSceneName_;
    sceneState_ = SceneState::Preload;
}

void SceneController::UpdatePreload() {
    sceneLoadTask_ = engine::App::Instance()->BeginLoad(base::NameOf(nextSceneName_));
    if (bSceneActivation_) sceneLoadTask_->Activate();
    sceneState_ = SceneState::Load;
}

void SceneController::UpdateLoad() {
    if (!sceneLoadTask_) return;
    // Called in each update of the load with the progress so far, not just at the end.
    if (onFinishToLoad_) onFinishToLoad_(sceneLoadTask_->Progress());
    if (sceneLoadTask_->IsDone()) sceneState_ = SceneState::Unload;
}

// The engine lets go of what the old scene used by itself.
void SceneController::UpdateUnload() {
    sceneLoadTask_ = nullptr;
    sceneState_ = SceneState::Postload;
}

void SceneController::UpdatePostload() {
    sceneState_ = SceneState::Ready;
}

void SceneController::UpdateReady() {
    sceneState_ = SceneState::Run;
    // Only from here on does SwitchScene accept a request again.
    isSwitching_ = false;
}

void CustomSceneManager::ChangeScene(const std::string& sceneName) {
    QX::SceneLoad::LoadScene(sceneName);
}

void CustomSceneManager::ChangeScene(const std::string& previous, const std::string& sceneName) {
    lastSceneName = previous;
    ChangeScene(sceneName);
}

// ResetAndRestartGame does not look for this component, only for DoNotDestroyObjects.
void DontDestroy::OnStart() {
    KeepThroughScenes(GetObject());
}
void DoNotDestroyObjects::OnCreated() {
    KeepThroughScenes(GetObject());
}

ENGINE_COMPONENT(SceneController)
ENGINE_COMPONENT(LoadingSceneManager)
ENGINE_COMPONENT(DontDestroy)
ENGINE_COMPONENT(DoNotDestroyObjects)

}  // namespace Legacy

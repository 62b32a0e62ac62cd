/*
 * Closes a curtain of two panels, swaps the objects of the lobby and the boards behind it, and
 * opens it again. TransitionBehaviour starts the task that does this: first its own switch of
 * objects, then the caller's action, then the opening, and last the call of done. The state kept
 * here changes with the objects, thus before the caller's action runs.
 */
#include "game/ui/screen_transition.h"

#include <algorithm>
#include <stdexcept>
#include <string_view>

#include "base/log.h"
#include "base/message_broker.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/ui/input_system.h"
#include "engine/ui/members.h"
#include "game/board/messages.h"
#include "game/sound/play_sfx.h"
#include "game/util/zen_id.h"

namespace QX {

void ScreenTransition::Construct(base::Container& scene) {
    Instance = this;
    scene.Single<ScreenTransition, IScreenTransitionBehaviour>().Instance(*this);
    places_ = &scene.Resolve<LobbyPlaces>();
    canvas_ = GetObject().Need<engine::Canvas>();
    canvas_->SetEnabled(false);
    // The flag is optional: without it this is not the board editor.
    const bool* const isBoardEditor = scene.TryResolve<bool>(ZenId::BoardEditor);
    boardEditor_ = isBoardEditor && *isBoardEditor;
}

void ScreenTransition::OnStart() {
    // The first screen is set up without a curtain.
    if (!boardEditor_) ScreenLobby();
}

void ScreenTransition::TransitionBehaviour(QX::ScreenState screen, Action action, Action done) {
    // Thrown before the task starts, so neither the action nor done is called.
    if (screen != QX::ScreenState::Lobby && screen != QX::ScreenState::InGame)
        throw std::invalid_argument("screen");
    const bool isLobby = screen == QX::ScreenState::Lobby;
    engine::SpriteLibrary& sprites = GetScene().GetApp().Sprites();
    // The lobby expects all three atlases, a board only InGame.
    for (const char* const atlas : {"InGame", "Lobby", "OutGame"})  // while the curtain closes
        if (isLobby || atlas == std::string_view("InGame")) sprites.Expect(atlas);
    const Action switchObjects = [this, isLobby] { isLobby ? ScreenLobby() : ScreenInGame(); };
    base::Start(GetLife(), Transition(switchObjects, std::move(action), std::move(done)));
}

// The curtain opens again whatever fails behind it.
static void RunBehindCurtain(const std::function<void()>& action) {
    // A std::exception ends here, so the next step and done still follow. What the failed action
    // had left to do is not done.
    try {
        if (action) action();
    } catch (const std::exception& fault) {
        base::LogError("The screen could not be changed: " + std::string(fault.what()));
    }
}

void ScreenTransition::RaiseCurtain() {
    GetScene().GetApp().Input().EndSeries();  // what other fingers have pressed goes with the old screen
    canvas_->SetEnabled(true);
    // It may have changed since the last time.
    canvas_->FitWindow(GetScene().GetApp().GetWindow().PixelSize());
    for (const auto& panel : {transitionUp_, transitionDown_}) {
        panel->GetTransform().SetSizeDelta({0, 0});
        engine::Transform& picture = panel->Child(0).GetTransform();
        // The picture is enlarged to the curtain's width but never shrunk: 1200 over a picture of
        // 1000 gives 1.2, 800 gives 1.
        picture.SetScale(std::max(1.0f, GetTransform().Size().x / picture.Size().x));
    }
}

base::Task<> ScreenTransition::Transition(Action action1, Action action2, Action done) {
    RaiseCurtain();
    PlaySfx(SFX::qx_transition);
    // Each panel covers half the height, 960 of 1920, so that they meet in the middle.
    co_await MovePanels(GetTransform().Size().y / 2, engine::Ease::OutSine);
    // Gives the closed curtain a frame before the objects change behind it.
    co_await base::NextFrame();
    RunBehindCurtain(action1);
    co_await base::NextFrame();
    RunBehindCurtain(action2);
    co_await base::NextFrame();
    co_await MovePanels(0, engine::Ease::InSine);
    canvas_->SetEnabled(false);
    // Last, because done may begin the next change: switching the canvas off after it could hide
    // the new curtain.
    if (done) done();
}

base::Task<> ScreenTransition::MovePanels(float height, engine::Ease ease) {
    // Closing and opening share the duration: of 1 second each gets 0.5.
    const float seconds = duration_ / 2;
    // Both panels take equally long, so waiting for one is enough.
    const engine::Tween up = engine::SizeTo(*transitionUp_, {0, height}, seconds).SetEase(ease);
    engine::SizeTo(*transitionDown_, {0, height}, seconds).SetEase(ease);
    co_await up.End();
}

void ScreenTransition::ScreenInGame() {
    // Set before the messages, so that a receiver who asks for the state gets the new screen.
    screenState_ = QX::ScreenState::InGame;
    base::Publish(ClearLobby{});
    base::Publish(EnterScreen{screenState_});
    places_->Leave();
    SwitchObjects(false);
}

void ScreenTransition::ScreenLobby() {
    screenState_ = QX::ScreenState::Lobby;
    base::Publish(ClearInGame{});
    base::Publish(EnterScreen{screenState_});
    places_->Enter();
    SwitchObjects(true);
}

void ScreenTransition::SwitchObjects(bool isLobby) {
    // An object in both lists follows the second loop and is hidden in the lobby.
    for (const auto& object : goLobby_) object->SetActive(isLobby);
    for (const auto& object : goInGame_) object->SetActive(!isLobby);
}

void ScreenTransition::Members(base::MembersOf<ScreenTransition>& list) {
    list.Add("Duration", &ScreenTransition::duration_)
        .Add("Up", &ScreenTransition::transitionUp_)
        .Add("Down", &ScreenTransition::transitionDown_)
        .Add("Lobby", &ScreenTransition::goLobby_)
        .Add("InGame", &ScreenTransition::goInGame_);
}
ENGINE_COMPONENT(ScreenTransition)

}  // namespace QX

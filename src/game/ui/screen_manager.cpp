/*
 * Lets one screen change run at a time and keeps at most one request for afterwards. Transition
 * runs the action directly, stores it or hands it to Change, and the curtain reports back to
 * Finish, which goes on with what waited.
 */
#include "game/ui/screen_manager.h"

#include <utility>

namespace QX {

ScreenManager::ScreenManager(LobbyPlaces& places, base::Lazy<IScreenTransitionBehaviour> curtain,
                             base::Lazy<MergeBoardManager> boards)
    : places_(places), curtain_(curtain), boards_(boards) {
    Instance = this;
}
ScreenManager::~ScreenManager() {
    Instance = nullptr;
}

// The lobby has places of its own, so the right screen state alone is not enough for it.
bool ScreenManager::IsThere(QX::ScreenState screen) const {
    return screen == screenState_.Value() && (screen != QX::ScreenState::Lobby || places_.IsThere());
}

void ScreenManager::Transition(QX::ScreenState screen, std::function<void()> action) {
    if (isChanging_) {
        waiting_ = Request{screen, std::move(action)};
        return;
    }
    if (IsThere(screen)) {
        if (action) action();
        return;
    }
    Change(screen, std::move(action));
}

void ScreenManager::Change(QX::ScreenState screen, std::function<void()> action) {
    isChanging_ = true;
    curtain_->TransitionBehaviour(
        screen,
        [this, screen, action = std::move(action)] {
            // The action comes first: if it throws, the state keeps its old value, by which Finish
            // knows that the change failed.
            if (action) action();
            screenState_.SetValue(screen);
        },
        [this, screen] { Finish(screen); });
}

void ScreenManager::TransitionInGame(std::function<void()> action) {
    Transition(QX::ScreenState::InGame, [this, action = std::move(action)] {
        boards_->Init(MergeBoardIdent::Main);
        if (action) action();
    });
}

void ScreenManager::TransitionLobby(LobbyPlace place, std::function<void()> action) {
    // Set at once, even when the request itself has to wait.
    places_.OpenNextAt(place);
    Transition(QX::ScreenState::Lobby, std::move(action));
}

void ScreenManager::Finish(QX::ScreenState wanted) {
    // Cleared first, or Transition below would only store the request again.
    isChanging_ = false;
    const auto next = std::exchange(waiting_, std::nullopt);
    // Change and not Transition: after a failed board the state may still be Lobby, and Transition
    // could take the lobby for present. A waiting request is dropped here.
    if (wanted != screenState_.Value())
        Change(QX::ScreenState::Lobby, {});  // the board could not be opened, and its screen is empty
    else if (next)
        Transition(next->screen, next->action);
}

}  // namespace QX

#pragma once

#include <functional>
#include <optional>

#include "base/container.h"
#include "base/reactive.h"
#include "game/board/merge_board_manager.h"
#include "game/data/enums/screen_state.h"
#include "game/ui/lobby_places.h"

namespace QX {

// What hides the change from one screen to the other: the curtain of the game scene.
class IScreenTransitionBehaviour {
  public:
    virtual ~IScreenTransitionBehaviour() = default;
    // Runs the action behind the closed curtain; `done` runs when it is open again, whatever went wrong.
    virtual void TransitionBehaviour(QX::ScreenState screen, std::function<void()> action,
                                     std::function<void()> done) = 0;
};

// Changes between the home map and the boards.
class ScreenManager final {
  public:
    ScreenManager(LobbyPlaces& places, base::Lazy<IScreenTransitionBehaviour> curtain,
                  base::Lazy<MergeBoardManager> boards);
    ~ScreenManager();
    ScreenManager(const ScreenManager&) = delete;
    ScreenManager& operator=(const ScreenManager&) = delete;
    static inline ScreenManager* Instance = nullptr;

    // Changes when the new screen is complete, still behind the curtain.
    const base::ReactiveProperty<QX::ScreenState>& ScreenState() const { return screenState_; }
    bool IsChanging() const { return isChanging_; }  // the curtain moves

    // On the screen that is there already only the action runs, at once. While a change is under way the
    // newest request waits for its end, and the others are forgotten.
    void Transition(QX::ScreenState screen, std::function<void()> action = {});
    // To the main board, which is there when the action runs.
    void TransitionInGame(std::function<void()> action = {});
    void TransitionLobby() { Transition(QX::ScreenState::Lobby); }
    // To the rooms or the grounds, also from one to the other.
    void TransitionLobby(LobbyPlace place, std::function<void()> action = {});

  private:
    struct Request {
        QX::ScreenState screen;
        std::function<void()> action;
    };
    bool IsThere(QX::ScreenState screen) const;
    void Change(QX::ScreenState screen, std::function<void()> action);
    void Finish(QX::ScreenState screen);

    LobbyPlaces& places_;
    base::Lazy<IScreenTransitionBehaviour> curtain_;
    base::Lazy<MergeBoardManager> boards_;
    base::ReactiveProperty<QX::ScreenState> screenState_{QX::ScreenState::Lobby};
    bool isChanging_ = false;
    std::optional<Request> waiting_;
};

}  // namespace QX

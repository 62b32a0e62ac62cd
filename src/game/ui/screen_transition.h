#pragma once

#include <vector>

#include "base/task.h"
#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "engine/ui/canvas.h"
#include "game/ui/screen_manager.h"

namespace QX {

// The curtain of the game scene: two hedges that close from above and below. Behind them the objects of one
// screen are switched off and those of the other on.
class ScreenTransition final : public engine::Component, public IScreenTransitionBehaviour {
  public:
    static inline engine::Ref<ScreenTransition> Instance;
    // The screen whose objects are on; it changes a frame before that of the ScreenManager.
    static QX::ScreenState ScreenState() {
        return Instance ? Instance->screenState_ : QX::ScreenState::Lobby;
    }

    void TransitionBehaviour(QX::ScreenState screen, std::function<void()> action,
                             std::function<void()> done) override;

    static void Members(base::MembersOf<ScreenTransition>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    using Action = std::function<void()>;

    void RaiseCurtain();
    base::Task<> Transition(Action action1, Action action2, Action done);
    base::Task<> MovePanels(float height, engine::Ease ease);
    void ScreenLobby();
    void ScreenInGame();
    void SwitchObjects(bool isLobby);

    float duration_ = 0.5f;
    engine::Ref<engine::Object> transitionUp_, transitionDown_;
    std::vector<engine::Ref<engine::Object>> goLobby_, goInGame_;
    engine::Ref<engine::Canvas> canvas_;
    LobbyPlaces* places_ = nullptr;
    bool boardEditor_ = false;  // it shows a board and nothing else
    QX::ScreenState screenState_ = QX::ScreenState::Lobby;
};

}  // namespace QX

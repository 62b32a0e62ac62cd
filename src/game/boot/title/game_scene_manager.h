#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "base/task.h"
#include "engine/core/component.h"
#include "game/boot/title/time_logger.h"

namespace OutGameCore::Title {

// A plain way into the game, for scenes that place it: one step after the other, with the title's music and
// without a server. Whatever step fails is logged, and the next one begins. The game's own title is
// SceneTitle.
class GameSceneManager final : public engine::Component {
  public:
    static constexpr float LoadingTimeMin = 4;  // seconds from the first step until it goes
    static inline bool Init = false;            // the last step has run

    void OnCreated() override;

    base::Task<> InitializeOutGame();
    int CurrentStep() const { return currentStep_; }
    int TotalSteps() const { return totalSteps_; }

    // For developers, and without effect in a player's build: forgets everything that was ever kept.
    static void RemoveAllDatas();

  private:
    base::Task<> SyncStep(std::string_view msg, std::function<void()> action);
    base::Task<> Step(std::string_view msg, base::Task<> task);

    int totalSteps_ = 0, currentStep_ = 0;
    QX::TimeLogger initLogger_{"GameScene / InitializeOutGame()"};
};

}  // namespace OutGameCore::Title

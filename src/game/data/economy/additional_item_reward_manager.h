#pragma once

#include <optional>

#include "base/container.h"
#include "base/life.h"
#include "base/task.h"
#include "game/data/economy/economy_neighbours.h"

namespace QX {

struct UserData;
class RewardManager;

// Makes up for quests that paid too little when the player finished them: once, with the newest reward that
// is due. Who finishes such a quest now is owed nothing.
class AdditionalItemRewardManager final : public base::IInitializable {
  public:
    AdditionalItemRewardManager(UserData& userData, RewardManager& rewardManager, IEconomyScreen& screen);

    void Initialize() override;
    void ShowView(int id);
    void CompleteQuestId(int qid);
    void Reward(int id);  // once each time the view is shown
    void SetAdditionalItemReward(int id);

  private:
    base::Task<> Check();

    UserData& userData_;
    RewardManager& rewardManager_;
    IEconomyScreen& screen_;
    std::optional<int> claimed_;  // since the view was shown: a second press gives nothing
    base::Life life_;
};

}  // namespace QX

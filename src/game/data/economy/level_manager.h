#pragma once

#include <string>

#include "base/container.h"
#include "base/reactive.h"
#include "game/data/economy/economy_neighbours.h"
#include "game/util/disposables.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct UserData;
class RewardManager;

// Experience is counted from the start of the game and only grows. Enough of it opens the player's level
// view, where he takes one level after the other, each with its reward.
class LevelManager final : public base::IInitializable {
  public:
    LevelManager(UserData& userData, base::Lazy<RewardManager> rewardManager, SceneDisposable& disposable,
                 IEconomyScreen& screen, IEconomyEvents& events);
    ~LevelManager() override;
    LevelManager(const LevelManager&) = delete;
    LevelManager& operator=(const LevelManager&) = delete;
    static inline LevelManager* Inastance = nullptr;

    void Initialize() override;  // offers a level that is due, now that the scene has its views

    const ObscuredIntReactiveProperty& Level() const;
    const ObscuredIntReactiveProperty& Exp() const;
    const base::ReactiveProperty<int>& StartExp() const { return startExp_; }  // at which this level began
    const base::ReactiveProperty<int>& NextExp() const { return nextExp_; }    // and the next one begins
    const base::ReactiveProperty<float>& LevelUpPercent() const { return levelUpPercent_; }  // 0 to 1
    const base::ReactiveProperty<bool>& PossibleLevelUp() const { return possibleLevelUp_; }
    const base::ReactiveProperty<bool>& IsReachMaxLevel() const { return isReachMaxLevel_; }

    std::string ExpText() const;  // within the level, "52/130"; empty at the last one, which has no end

    void AddExp(int exp);
    bool ReachLevel();  // one level up, with its reward; false when it is not due
    static int GetLevelByExp(int exp);

  private:
    void Update();

    UserData& userData_;
    base::Lazy<RewardManager> rewardManager_;
    SceneDisposable& disposable_;
    IEconomyScreen& screen_;
    base::ReactiveProperty<int> startExp_;
    base::ReactiveProperty<int> nextExp_;
    base::ReactiveProperty<float> levelUpPercent_;
    base::ReactiveProperty<bool> possibleLevelUp_;
    base::ReactiveProperty<bool> isReachMaxLevel_;
};

}  // namespace QX

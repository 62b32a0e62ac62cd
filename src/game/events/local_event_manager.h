#pragma once

#include "base/container.h"
#include "base/reactive.h"
#include "game/board/neighbours.h"
#include "game/events/event_rewards.h"
#include "game/ui/neighbours.h"
#include "game/util/disposables.h"
#include "game/util/reactive_numbers.h"

namespace QX {

struct UserData;
class MergeBoardManager;
class RewardManager;
class ScreenManager;
class UIViewManager;

// The timed event: a board of its own for some days, where experience raises a level. When the time is up the
// player is led home, and there he takes what all his levels paid. Everything follows from the saved record,
// so whoever changes that starts or ends an event.
class LocalEventManager final : public ILocalEventManager, public ILocalEvent, public base::IFixedTickable {
  public:
    LocalEventManager(UserData& userData, base::Lazy<RewardManager> rewardManager, ScreenManager& screen,
                      MergeBoardManager& boards, UIViewManager& views, SceneDisposable& disposable);
    ~LocalEventManager() override;
    static inline LocalEventManager* Instance = nullptr;

    const base::ReactiveProperty<std::string>& Key() const;  // empty: no event
    const ObscuredIntReactiveProperty& Exp() const;          // since the event's start
    const ObscuredIntReactiveProperty& Level() const;
    const base::ReactiveProperty<int>& StartExp() const { return startExp_; }  // at which this level began
    const base::ReactiveProperty<int>& NextExp() const { return nextExp_; }    // and the next one begins
    const base::ReactiveProperty<float>& LevelUpPercent() const { return levelUpPercent_; }  // 0 to 1
    const base::ReactiveProperty<bool>& IsReachMaxLevel() const { return isReachMaxLevel_; }

    void FixedTick() override { CheckEvent(); }
    void CheckEvent() override;
    base::TimeSpan GetLeftTime() const override { return leftTime_.Value(); }
    base::Observable<base::Unit> ObservableCheckEvent() const override { return check_; }
    void AddEventXp(int xp) override;

    EventRewardList GetRewardList() const;  // of all levels reached so far
    EventRewardList GetRewardList(int level) const;
    // Pays them, clears the event away and saves, all at once: a second call finds nothing to pay.
    void GetReward();

    std::shared_ptr<const IQuestProgress> GetProgress() const override;
    static std::string GetEventKey(MergeBoardIdent board);  // empty: no event is played there

  private:
    void FollowExp();
    void UpdateLevel();
    void LeaveBoard();

    UserData& userData_;
    base::Lazy<RewardManager> rewardManager_;
    ScreenManager& screen_;
    UIViewManager& views_;
    base::ReactiveProperty<base::TimeSpan> leftTime_;
    base::ReactiveProperty<bool> isRunning_;
    base::ReactiveProperty<int> startExp_, nextExp_;
    base::ReactiveProperty<float> levelUpPercent_;
    base::ReactiveProperty<bool> isReachMaxLevel_;
    base::Observable<base::Unit> check_;
};

}  // namespace QX

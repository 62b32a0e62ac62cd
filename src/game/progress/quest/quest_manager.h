#pragma once

#include <memory>
#include <vector>

#include "base/container.h"
#include "game/board/neighbours.h"
#include "game/data/save/quest_local.h"
#include "game/data/tables/data_progress.h"
#include "game/ui/quest_progress.h"
#include "game/util/disposables.h"

namespace QX {

class AdditionalItemRewardManager;
class FundManager;
class GameSoundManager;
class InterstitialGate;
class QuestNeeds;
class QuestOpener;
class QuestPassRateManager;
struct UserData;

// The wishes of the main board's customers: which are open, whether they can be granted now, and granting
// them. Only the ids are saved; what a wish still lacks is counted on the saved board whenever something
// changes.
class QuestManager final : public IQuestManager,
                           public IMainQuests,
                           public ICustomerQuests,
                           public base::IInitializable {
  public:
    QuestManager(UserData& userData, QuestOpener& opener, QuestNeeds& needs, FundManager& fund,
                 AdditionalItemRewardManager& additionalRewards, QuestPassRateManager& passRate,
                 GameSoundManager& sound, InterstitialGate& interstitial, SceneDisposable& disposable);
    ~QuestManager() override;
    static inline QuestManager* Instance = nullptr;

    void Initialize() override;
    void CheckOpen();  // lets new wishes come
    void OpenQuest(int questId) override;

    bool IsQuestComplete(int questId) const override;
    bool CompleteQuest(int questId) override;  // false, and nothing taken, when something is lacking
    bool IsQuestOpened(int questId) const { return quests_.Opened.Contains(questId); }
    bool IsQuestClear(int questId) const override { return quests_.Completed.Contains(questId); }
    int GetQuestCount() const override { return quests_.Opened.Count(); }
    int GetItemCount(ItemType type) const;  // that could be handed in
    bool IsQuestItem(ItemType type) const override;
    int GetRewardGold(int questId) const { return DataQuest::GetReward(questId); }
    Wish GetWish(int questId) const override;

    QuestProgressItem GetQuestProgressItem(const NormalQuestRow& row) const;
    // Of the open quests, those that can be completed first.
    std::vector<std::shared_ptr<const IQuestProgress>> GetSortProgresses() const;

    const base::ReactiveCollection<int>& ObservableOpen() const override { return quests_.Opened; }
    const base::ReactiveProperty<int>& CompleteCount() const override { return completeCount_; }
    const base::ReactiveProperty<bool>& InitializeComplete() const override { return initializeComplete_; }

    // These answer at every change of the board, the wallet or the quests, once a frame.
    base::Observable<bool> ObservableIsQuestItem(ItemType type) const override;
    base::Observable<bool> ObservableQuestComplete(int questId) const override;
    base::Observable<bool> ObservableQuestIs(int questId) const;
    // And these also at once.
    base::Observable<bool> ObservableHasQuestItem(ItemType type, int count) const override;
    base::Observable<bool> ObservableQuestClear(int questId) const override;
    base::Observable<base::Unit> ObservableQuestOpenComplete() const override { return openComplete_; }

    bool CompleteQuest_Force(int questId) override;
    void RollbackQuest_Force(int questId) override;

  private:
    void MoveToCompleted(int questId);
    void GetReward(int questId);
    void Report(int questId);

    QuestLocal& quests_;
    QuestOpener& opener_;
    QuestNeeds& needs_;
    FundManager& fund_;
    AdditionalItemRewardManager& additionalRewards_;
    QuestPassRateManager& passRate_;
    GameSoundManager& sound_;
    InterstitialGate& interstitial_;
    base::Observable<base::Unit> check_, openComplete_;
    base::ReactiveProperty<int> completeCount_;
    base::ReactiveProperty<bool> initializeComplete_;
};

}  // namespace QX

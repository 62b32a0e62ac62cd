#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/date_time.h"
#include "base/reactive.h"
#include "base/task.h"
#include "game/data/tables/story_rows.h"
#include "game/ui/neighbours.h"
#include "game/util/disposables.h"

namespace QX {

struct UserData;
class ChangeObjectManager;
class ChangeablePressInteractionObj;
class CustomQuestNeeds;
class InteractableManager;
class OutGame;
class RewardManager;

// The wish that stands over a bed.
struct CustomChangeableQuestData {
    int Id = 0;
    std::string MapArea;
    int Index = 0;             // of the bed
    base::DateTime PlantTime;  // of what brought it
    bool operator==(const CustomChangeableQuestData&) const = default;
};

// Wishes that come with what has grown in a bed: told in a story, marked over the bed, granted with items or
// by a level. A granted one frees the bed, and the player can plant again. None is saved: the bed opens its
// wish anew at every start.
class CustomQuestManager final : public ICustomQuests {
  public:
    CustomQuestManager(UserData& userData, CustomQuestNeeds& needs, InteractableManager& interactableManager,
                       RewardManager& rewardManager, IQuestInfo& questInfo, ChangeObjectManager& planting,
                       OutGame& grounds, SceneDisposable& disposable);
    ~CustomQuestManager() override;
    static inline CustomQuestManager* Instance = nullptr;

    base::Task<> OpenQuest(ChangeablePressInteractionObj& slot, int questId);
    bool CompleteQuest(int questId, const std::string& mapArea, int index) override;

    bool IsQuestComplete(int questId) const;  // all that it needs is there
    bool IsUntold(int questId) const;         // it leads to a story that is told once, and was not yet
    base::Observable<bool> ObservableQuestComplete(int questId) const;
    const base::ReactiveProperty<int>& CompleteCount() const override { return completeCount_; }
    bool IsQuestItem(ItemType type) const;
    std::vector<ItemType> GetReward(int questId) const override;
    int GetQuestEventPoints(int questId) const;

    std::vector<std::shared_ptr<const IQuestProgress>> GetCurrentQuestProgresses() const override;
    std::string GetActor(int questId) const override;
    engine::Object* GetCompleteMark() const override;
    void ShowQuestInfoView(const CustomQuestRow& row, const std::string& mapArea, int index);

  private:
    void LookAt(const ChangeablePressInteractionObj& slot);
    void FreeSlot(ChangeablePressInteractionObj& slot, const CustomChangeableQuestData& quest);
    base::Task<> CompletionEvent(engine::Ref<ChangeablePressInteractionObj> slot, int dialogue);
    int CountComplete() const;

    UserData& userData_;
    CustomQuestNeeds& needs_;
    InteractableManager& interactableManager_;
    RewardManager& rewardManager_;
    IQuestInfo& questInfo_;
    ChangeObjectManager& planting_;
    OutGame& grounds_;
    SceneDisposable& disposable_;
    base::ReactiveDictionary<std::string, CustomChangeableQuestData> currentQuestProgresses_;
    base::Observable<base::Unit> observableCheckQuest_;
    base::ReactiveProperty<int> completeCount_;
};

}  // namespace QX

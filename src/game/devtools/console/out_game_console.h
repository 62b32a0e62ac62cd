#pragma once

#include "game/devtools/map/map_steps.h"
#include "game/map/objects/sprite_gradation.h"

namespace QX {

class PlaceableChildFacade;
struct IMainQuests;

// What developers do to the grounds, the quests and the game's clock while they play: the actions that the
// console lists while the grounds exist. It sits beside OutGame after a start with --developer, and nowhere
// else.
class OutGameConsole final : public engine::Component {
  public:
    static inline OutGameConsole* Instance = nullptr;

    void Test_ConsoleStart();
    void Test_ConsoleDestroy();

    void Test_LoadNextObjects(bool loadDesc, bool isNew) { steps_->Test_LoadNextObjects(loadDesc, isNew); }
    void Test_RollbackObjects(bool isNew) { steps_->Test_RollbackObjects(isNew); }
    void Test_LoadNextQuest(bool /*isNew*/) {}  // quests are stepped with Test_PassAllQuset
    void Test_RollbackQuest(bool /*isNew*/) {}
    void Test_LoadTitleScene();
    void Test_SetLanguageEnglish();
    void Test_SetLanguageKorean();
    void Test_SetAllFakeUnFriends();

    // No action runs these; they are for a debugger or a passing need.
    void Test_OpenQuestForce(int id);
    void Test_CompleteQuestForce(int id);
    void Test_StackItem();
    void Test_EnergyBoosterPurchaseCnt();
    void Test_AddRewardAdsShownCount();
    void GetAllAreaDatas_AddCharPos();
    void GetNewAreaDatas_AddCharPos();
    void Test_GetQuestCompleteCharcaterPos();
    void Test_GetDialogueCharcaterPos();
    void Test_SpawnItem(const std::string& templateName);  // of the grounds' pool
    void Test_DespawnItems(const std::string& templateName);
    void Test_Gradation(PlaceableChildFacade& piece, bool isHide, GradationType type, float duration);
    static void Test_Show();  // the plants for a bed, with one that costs three gloves

    void Construct(base::Container&) override;
    void OnStart() override;
    void OnDestroyed() override;

  private:
    struct Entry;
    static const Entry Entries[];

    IMainQuests& Quests() const;
    void StartEvent();
    void ShiftClock(double hours, double minutes);
    void ResetClock();
    void ToggleUI();
    void ToggleLayer(int layer);
    void ForgetTestQuests();

    OutGame* map_ = nullptr;
    std::optional<MapSteps> steps_;
    bool uiOnOff_ = true;
};

}  // namespace QX

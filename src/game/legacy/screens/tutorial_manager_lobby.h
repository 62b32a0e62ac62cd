#pragma once

#include <map>

#include "game/legacy/screens/tutorial_scenario.h"

namespace Legacy {

// Runs one of the lobby's tours at a time, over a blocker that they share.
class TutorialManager_Lobby final : public engine::Component {
  public:
    static TutorialManager_Lobby* Instance() { return instance_.Get(); }  // the one made last

    void CreateTutorial(Enum_TutorialCode code);
    // False: it was not created.
    bool TutorialStart(Enum_TutorialCode code, std::function<void()> onEnd);
    void SetStartTutorial();
    void SetEndTutorial();
    bool MoveNextStep(Enum_TutorialCode code);  // false: another one runs, or none
    bool CheckAvailibility(Enum_TutorialCode code) const;
    static bool TutorialAvailibilityCheck(Enum_TutorialCode) { return false; }
    bool IsTutorialInProgress() const { return isTutorialInProgress_; }

    static void Members(base::MembersOf<TutorialManager_Lobby>& list);
    void OnCreated() override;

  private:
    TutorialSenarioBase* Find(Enum_TutorialCode code) const;

    static inline engine::Ref<TutorialManager_Lobby> instance_;
    engine::Ref<engine::Object> blocker_;
    engine::Ref<Tutorial_FirstSlot> first_step_;
    std::map<Enum_TutorialCode, engine::Ref<TutorialSenarioBase>> dicTutorialInfo_;
    engine::Ref<TutorialSenarioBase> currentTutorial_;
    std::function<void()> onEndCallBack_;
    bool isTutorialInProgress_ = false;
};

}  // namespace Legacy

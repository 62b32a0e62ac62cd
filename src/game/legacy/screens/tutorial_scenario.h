#pragma once

#include "base/enum_names.h"
#include "base/task.h"
#include "game/legacy/screens/tutorial_step_info.h"

namespace Legacy {

#define LEGACY_TUTORIALS(X) \
    X(None, 0)              \
    X(FirstSlot, 1)
BASE_ENUM(Enum_TutorialCode, LEGACY_TUTORIALS)

// A guided tour: its steps run in their order, each until somebody moves on.
class TutorialSenarioBase : public engine::Component {
  public:
    Enum_TutorialCode code = Enum_TutorialCode::None;

    virtual void StartTutorial(engine::Object& blocker, std::function<void()> onTutorialEnd);
    virtual void EndTutorial() = 0;
    virtual bool CheckAvailibility() = 0;
    void MoveNext() { isAbleToMoveNext_ = true; }

  protected:
    TutorialStepInfo& AddStep(const std::string& name);  // the first one is shown from the beginning

  private:
    base::Task<> RunSteps();

    engine::Ref<engine::Object> circleBlocker_;
    std::vector<engine::Ref<TutorialStepInfo>> tutorialStepList_;
    bool isAbleToMoveNext_ = false;
    base::Life tour_;
};

// Leads through the first place of the first room.
class Tutorial_FirstSlot final : public TutorialSenarioBase {
  public:
    void StartTutorial(engine::Object& blocker, std::function<void()> onTutorialEnd) override;
    void EndTutorial() override;
    bool CheckAvailibility() override { return false; }

    static void Members(base::MembersOf<Tutorial_FirstSlot>& list);
    void OnCreated() override;

  private:
    void ShowWhereTheFeeIs();

    std::vector<engine::Ref<engine::Object>> step3Targets_, step4Targets_;
    const engine::Template* prefStartButtonFinger_ = nullptr;
    std::function<void()> onTutorialEnd_;
};

}  // namespace Legacy

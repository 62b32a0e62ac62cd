#pragma once

#include <memory>
#include <vector>

#include "base/container.h"

namespace QX {

class TutorialStepBase;
class TutorialStepDialogueAfterOpenBoard;

// Teaches the first steps. It takes the whole scene: its hands point at places all over the screen, which are
// bound there by name.
class TutorialLessons final : public base::IInitializable {
  public:
    explicit TutorialLessons(base::Container& scene);
    ~TutorialLessons() override;

    void Initialize() override;

  private:
    void BuildSteps();
    void InitializeQuestDialogueAfterOpenBoard();
    void TellFinishedSteps();

    base::Container& scene_;
    std::vector<std::unique_ptr<TutorialStepBase>> steps_;
    std::vector<std::unique_ptr<TutorialStepDialogueAfterOpenBoard>> afterTalks_;
    base::Subscription finished_;
};

}  // namespace QX

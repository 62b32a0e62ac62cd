/*
 * Builds the lessons and starts them in list order, then the talks that follow the opening of the
 * board, and last announces finished steps to whoever listens, the level lesson among them.
 */
#include "game/progress/tutorial/tutorial_lessons.h"

#include "base/message_broker.h"
#include "game/data/save/tutorial_local.h"
#include "game/data/save/user_data.h"
#include "game/progress/tutorial/garden_steps.h"
#include "game/progress/tutorial/tutorial_step.h"
#include "game/ui/neighbours.h"
#include "game/util/zen_id.h"

namespace QX {

TutorialLessons::TutorialLessons(base::Container& scene) : scene_(scene) {}
// Defined here because the header only declares the step classes, and destroying the unique_ptrs
// needs them complete.
TutorialLessons::~TutorialLessons() = default;

void TutorialLessons::Initialize() {
    const bool* const editor = scene_.TryResolve<bool>(ZenId::BoardEditor);
    if (editor && *editor) return;
    BuildSteps();
    for (std::size_t i = 0; i < steps_.size(); ++i) steps_[i]->Initialize();
    InitializeQuestDialogueAfterOpenBoard();
    TellFinishedSteps();
}

// Once for all steps that finish in the same frame.
void TutorialLessons::TellFinishedSteps() {
    base::Observable<bool> open;
    bool hasOpen = false;
    for (const auto& [step, done] : scene_.Resolve<UserData>().Tutorial->TutorialStep) {
        // Steps done before this start can bring no news; only the open ones are merged.
        if (done.Value()) continue;
        open = hasOpen ? Merge(open, done.Changes()) : done.Changes();
        hasOpen = true;
    }
    finished_ = open.BatchFrame().Subscribe([](base::Unit) { base::Publish(TutorialStepFinish{}); });
}

}  // namespace QX

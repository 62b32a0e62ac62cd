/*
 * Runs a tour as a list of step objects, each begun in its turn and hidden once MoveNext has been
 * called. The base class holds the list and the task that walks through it, while
 * Tutorial_FirstSlot fills the list in OnCreated and reports its progress to the launch funnel.
 * The caller's end callback stays with the derived class, which calls it from EndTutorial.
 */
#include "game/legacy/screens/tutorial_scenario.h"

#include <cmath>

#include "engine/core/scene.h"
#include "engine/ui/camera.h"
#include "engine/ui/members.h"
#include "game/legacy/framework/define_values.h"
#include "game/legacy/screens/app_events.h"
#include "game/legacy/screens/ui_button_open_rental_fee.h"

namespace Legacy {

// ---- Any tour

TutorialStepInfo& TutorialSenarioBase::AddStep(const std::string& name) {
    engine::Object& object = GetObject().AddChild(name);
    // Asked before the step joins the list, so it is true for the first step alone.
    object.SetActive(tutorialStepList_.empty());
    return *tutorialStepList_.emplace_back(object.Add<TutorialStepInfo>());
}

void TutorialSenarioBase::StartTutorial(engine::Object& blocker, std::function<void()>) {
    circleBlocker_ = blocker;
    tour_.CancelAll();  // the player may have left the last one in the middle
    base::Start(tour_, RunSteps());
}

// A step may move on while it begins.
base::Task<> TutorialSenarioBase::RunSteps() {
    for (size_t i = 0; i < tutorialStepList_.size(); ++i) {
        // Cleared before Begin, not after it: a custom action that calls MoveNext would otherwise
        // lose its call, and the tour would wait for another.
        isAbleToMoveNext_ = false;
        tutorialStepList_[i]->Begin(*circleBlocker_);
        while (!isAbleToMoveNext_) co_await base::NextFrame();
        tutorialStepList_[i]->GetObject().SetActive(false);
    }
    // Reached when the last step has moved on, or straight away if the tour has no steps.
    EndTutorial();
}

// ---- The first place

static void TellFunnel(const std::string& step) {
    AppEventManagerCorvale::AppEvent_INITIAL_LAUNCH_FUNNEL(step);
}

void Tutorial_FirstSlot::OnCreated() {
    const float scale = DefineValues::CanvasScaleFactor;
    const engine::Vec2 window = engine::Camera2D::WindowPixels();

    // Only the 500 is scaled, as the window is already in pixels: 1080 by 1920 with a factor of
    // 1.5 gives (540, 960 - 750), which is (540, 210).
    AddStep("Step1").blockInfo = {.showTargetCircle = true,
                                  .pos = {std::floor(window.x / 2), std::floor(window.y / 2) - 500 * scale}};
    // Having no blockInfo, this step switches the blocker off when it begins, and so do Step3 and
    // Step4.
    AddStep("Step2");

    TutorialStepInfo& start = AddStep("Step3");
    start.prefFinger = prefStartButtonFinger_;
    start.fingerTargets = step3Targets_;
    start.fingerPos = {0, 200 * scale};

    AddStep("Step4").onCustomAction = [] { TellFunnel("07. Second Cutscene Started"); };

    TutorialStepInfo& fee = AddStep("Step5");
    // The place is read once, here, so the circle does not follow a target that moves later. The
    // list needs at least one object, since at(0) throws on an empty one.
    fee.blockInfo = {.showTargetCircle = true,
                     .blockingEnable = true,
                     .pos = step4Targets_.at(0)->GetTransform().WorldPosition()};
    // No finger appears in this step, as prefFinger stays null; the targets are listed so that
    // TargetDepth reaches their canvases.
    fee.fingerTargets = step4Targets_;
    fee.TargetDepth = 31;
    fee.onCustomAction = [this] { ShowWhereTheFeeIs(); };
}

void Tutorial_FirstSlot::ShowWhereTheFeeIs() {
    // The button may be absent from the scene; the funnel hears of the step either way.
    if (auto* const button = GetScene().FindActive<UIButtonOpenRentalFee>()) button->ShowStartButtonArrow();
    TellFunnel("08. Second Cutscene Ended");
}

void Tutorial_FirstSlot::StartTutorial(engine::Object& blocker, std::function<void()> onTutorialEnd) {
    TellFunnel("06. Lobby Tutorial Started");
    onTutorialEnd_ = std::move(onTutorialEnd);
    // The base class ignores its callback parameter, so it gets an empty one; EndTutorial calls
    // the one stored above.
    TutorialSenarioBase::StartTutorial(blocker, {});
}

void Tutorial_FirstSlot::EndTutorial() {
    TellFunnel("09. Lobby Tutorial Ended");
    if (onTutorialEnd_) onTutorialEnd_();
}

void Tutorial_FirstSlot::Members(base::MembersOf<Tutorial_FirstSlot>& list) {
    list.Add("Step3Targets", &Tutorial_FirstSlot::step3Targets_)
        .Add("Step4Targets", &Tutorial_FirstSlot::step4Targets_)
        .Add("StartButtonFinger", &Tutorial_FirstSlot::prefStartButtonFinger_);
}
ENGINE_COMPONENT(Tutorial_FirstSlot)

}  // namespace Legacy

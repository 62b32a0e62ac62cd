/*
 * Puts one step of a tour on the screen. Begin runs the parts in a fixed order: it lifts the
 * chosen canvases, sets up the shared blocker, creates fingers at the targets, sets the order of
 * the targets' canvases and lastly runs the custom action. A field left at its default makes its
 * part do nothing, except that a step without blockInfo turns the blocker off.
 */
#include "game/legacy/screens/tutorial_step_info.h"

#include "engine/core/app.h"
#include "engine/ui/image.h"
#include "game/util/debug.h"

namespace Legacy {

void TutorialStepInfo::Begin(engine::Object& blocker) {
    GetObject().SetActive(true);
    SetObjectsSortingOrder();
    SetBlocker(blocker);
    SetSpeaker();
    ShowFingers();
    SetTargetDepth();
    // Comes last, so that the action finds the step set up and may already move the tour on.
    if (onCustomAction) onCustomAction();
}

void TutorialStepInfo::SetObjectsSortingOrder() {
    // Added to the present order instead of replacing it, so lifted canvases keep their order
    // among themselves: 3 and 7 become 53 and 57.
    constexpr int lift = 50;
    for (const auto& canvas : showingObjects) {
        if (!canvas) continue;
        if (canvas->OnMap())
            QX::Debug::LogError(
                "RenderMode is not ScreenSpaceOverlay. This script works on only ScreenSpaceOverlay mode.");
        else
            canvas->SetSortOrder(canvas->SortOrder() + lift);
    }
}

void TutorialStepInfo::SetBlocker(engine::Object& blocker) {
    // True only if blockInfo has a value, which is why the lines after the early return use it
    // unchecked.
    const bool isShown = blockInfo && blockInfo->showTargetCircle;
    blocker.SetActive(isShown);
    if (!isShown) return;
    if (auto* const image = blocker.Get<engine::Image>()) image->SetRaycastTarget(blockInfo->blockingEnable);
    blocker.GetTransform().SetScale(static_cast<float>(blockInfo->scale));
    blocker.GetTransform().SetWorldPosition(blockInfo->pos);
}

void TutorialStepInfo::SetSpeaker() {
    if (speakerInfo) QX::Debug::LogError("아직 준비 안됨");
}

void TutorialStepInfo::ShowFingers() {
    // Each finger becomes a child of this step's object, so it disappears with the step when the
    // tour switches that off.
    if (!prefFinger) return;
    for (const auto& target : fingerTargets)
        if (target) ShowFinger(*target, CreatedObject(*prefFinger), fingerPos);
}

// Its size needs no care: below a canvas everything has the canvas's scale.
void TutorialStepInfo::ShowFinger(const engine::Object& target, engine::Object& finger, engine::Vec2 offset) {
    // Set once, when the finger is made; it does not follow a target that moves afterwards.
    finger.GetTransform().SetWorldPosition(target.GetTransform().WorldPosition() + offset);
}

void TutorialStepInfo::SetTargetDepth() {
    // KeepDepth marks that no order was asked for, so its value, -999, cannot serve as a real one.
    if (TargetDepth == KeepDepth) return;
    for (const auto& target : fingerTargets)
        if (auto* const canvas = target ? target->Get<engine::Canvas>() : nullptr)
            canvas->SetSortOrder(TargetDepth);
}

engine::Object& TutorialStepInfo::CreatedObject(const engine::Template& source) {
    engine::Object& created = GetScene().GetApp().Templates().Instantiate(source, GetObject());
    createdObjects.emplace_back(created);
    return created;
}

ENGINE_COMPONENT(TutorialStepInfo)

}  // namespace Legacy

/*
 * Shows and hides a picture over the screen, and starts a level once two things have come, in
 * either order: the end of the intro and the callback given to LetsLevelStart. Whichever comes
 * second leads through CompleteStartEffect, which hides the effects, closes the blocker and runs
 * the callback.
 */
#include "game/legacy/framework/ui_loading_blocker.h"

#include "engine/ui/members.h"

namespace Legacy {

void UILoadingBlocker::Members(base::MembersOf<UILoadingBlocker>& list) {
    list.Add("Blocker", &UILoadingBlocker::goBlocker_)
        .Add("LoadingText", &UILoadingBlocker::goFxLoadingText_)
        .Add("FX_Intro", &UILoadingBlocker::goFxIntro_)
        .Add("FX_Intro_hard", &UILoadingBlocker::goFxIntroHard_)
        .Add("Intro", &UILoadingBlocker::intro_);
}

void UILoadingBlocker::OnCreated() {
    if (intro_)
        introEnds_ = intro_->StateEnds().Subscribe([this](const std::string&) { OnAnimationFinished(); });
}

void UILoadingBlocker::ShowLoadingBlocker(bool isAnimationHidden) {
    if (!goBlocker_) return;
    if (goFxLoadingText_) goFxLoadingText_->SetActive(!isAnimationHidden);
    goBlocker_->SetColor(isAnimationHidden ? engine::Color::Clear() : engine::Color::White());
    goBlocker_->GetObject().SetActive(true);
}

void UILoadingBlocker::CloseLoadingBlocker() {
    if (!goBlocker_) return;
    goBlocker_->SetColor(engine::Color::White());
    goBlocker_->GetObject().SetActive(false);
}

void UILoadingBlocker::LetsLevelStart(std::function<void()> onEffectComplete) {
    onEffectComplete_ = std::move(onEffectComplete);
    if (isGameStartEffectEnd_) CompleteStartEffect();
}

void UILoadingBlocker::CompleteStartEffect() {
    if (!onEffectComplete_) return;
    for (const auto& effect : {goFxIntro_, goFxIntroHard_})
        if (effect) effect->SetActive(false);
    CloseLoadingBlocker();
    // The member is emptied before the call, so the callback may hand in a new one, and a second
    // completion runs nothing.
    std::exchange(onEffectComplete_, {})();
}

void UILoadingBlocker::OnAnimationFinished() {
    // Only the first state's end counts. The flag stays set, so a later LetsLevelStart completes
    // at once.
    introEnds_.End();
    isGameStartEffectEnd_ = true;
    CompleteStartEffect();
}

ENGINE_COMPONENT(UILoadingBlocker)

}  // namespace Legacy

#pragma once

#include <functional>

#include "engine/ui/animator.h"
#include "engine/ui/image.h"
#include "game/legacy/framework/singleton.h"

namespace Legacy {

// Lies over the whole screen while the player has to wait, and plays the intro of a level.
class UILoadingBlocker final : public Singleton<UILoadingBlocker> {
  public:
    void ShowLoadingBlocker(bool isAnimationHidden);  // hidden: nobody sees it, but it blocks all the same
    void CloseLoadingBlocker();

    void LetsLevelStart(std::function<void()> onEffectComplete);  // when the intro is over
    void CompleteStartEffect();
    void OnAnimationFinished();
    bool IsGameStartEffectEnd() const { return isGameStartEffectEnd_; }

    static void Members(base::MembersOf<UILoadingBlocker>& list);
    void OnCreated() override;

  private:
    engine::Ref<engine::Image> goBlocker_;
    engine::Ref<engine::Object> goFxLoadingText_, goFxIntro_, goFxIntroHard_;
    engine::Ref<engine::Animator> intro_;
    base::Subscription introEnds_;
    bool isGameStartEffectEnd_ = false;
    std::function<void()> onEffectComplete_;
};

}  // namespace Legacy

#pragma once

#include "game/map/objects/interaction_obj.h"

namespace QX {

// Reacts to a finger that stays on it for a while. A mark above it opens as soon as the finger goes down.
class PressInteractionObj : public engine::Component, public IInteractionObj {
  public:
    void OnPress() final;
    void OnPressMove() final;
    void OnRelease() final;

    static void Members(base::MembersOf<PressInteractionObj>& list);
    void Construct(base::Container& scene) override;
    void OnDisabled() override { timer_.End(), onClick = false; }

  protected:
    virtual bool CanPress() const;
    virtual void OnTapped() {}  // the finger left too soon
    float pressDuration_ = 1;

  private:
    base::Task<> Press();
    void StartTimer();
    void Complete();
    void DisposeTimer();

    int presses_ = 0;  // tells a check that its press is over
    engine::Ref<engine::Object> pressFX_;
    base::Subscription timer_;
};

}  // namespace QX

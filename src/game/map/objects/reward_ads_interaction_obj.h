#pragma once

#include "engine/tween/tween.h"
#include "game/map/objects/interaction_obj.h"

namespace QX {

// A place where for a while an advertisement waits that gives something. It hides when it starts, so it must
// be active in its template.
class RewardAdsInteractionObj final : public ShopInteractionObj {
  public:
    std::string mapKey;  // its area

    void StartShow();
    void OnRelease() override;

    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnStart() override;
    void OnUpdate() override { CheckExposure(); }

  private:
    void SetOnOff(bool isOnOff);
    base::Task<> Pop(bool isShown);
    void Leave();
    void CheckExposure();
    base::Task<> Watch();
    base::Task<> GiveReward();
    void ShowCount(int count);

    bool isStarted_ = false, isOnOff_ = false, isReported_ = false, isAsking_ = false;
    engine::ShapeCollider* collider_ = nullptr;
    engine::Tween scale_;
    base::Subscription showTimer_;
};

}  // namespace QX

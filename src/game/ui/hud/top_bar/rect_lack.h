#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/tween/tween.h"

namespace QX {

class TextBalance;

// Shakes the frame of a balance and makes its number flash when there is not enough of it.
class RectLack final : public engine::Component {
  public:
    static void Members(base::MembersOf<RectLack>& list);
    void Construct(base::Container& scene) override;

  private:
    void Shake();
    void Flash();

    std::string kind_;  // "Coins" or "Diamonds"
    TextBalance* counter_ = nullptr;
    engine::Vec2 initPos_;
    engine::Color initColor_;
    engine::Tween moveTweener_, flash_;
};

}  // namespace QX

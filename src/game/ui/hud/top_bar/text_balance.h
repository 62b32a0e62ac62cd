#pragma once

#include "engine/core/component.h"
#include "engine/ui/text.h"
#include "game/data/economy/counter_messages.h"

namespace QX {

// The number of a balance in the top bar.
class TextBalance : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
    engine::Text& GetText() const { return *text_; }

  protected:
    explicit TextBalance(Invalidate::TargetType target) : target_(target) {}

  private:
    Invalidate::TargetType target_;
    engine::Text* text_ = nullptr;
};

class TextGold final : public TextBalance {
  public:
    TextGold() : TextBalance(Invalidate::TargetType::Gold) {}
};

class TextJewel final : public TextBalance {
  public:
    TextJewel() : TextBalance(Invalidate::TargetType::Jewel) {}
};

class TextEnergy final : public TextBalance {
  public:
    TextEnergy() : TextBalance(Invalidate::TargetType::Energy) {}
};

// The timed event's coins, in the short form for large numbers once they have moved.
class TextEventCoin final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

}  // namespace QX

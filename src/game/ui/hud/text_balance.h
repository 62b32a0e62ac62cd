#pragma once

#include <deque>
#include <functional>

#include "base/date_time.h"
#include "engine/core/component.h"
#include "engine/ui/text.h"
#include "game/data/economy/counter_messages.h"

namespace QX {

// The number of a balance in the top bar. It does not follow the balance itself: while a reward flies to it,
// it keeps its number, and each landing shows the balance as it was when that flight started.
class TextBalance : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
    engine::Text& GetText() const { return *text_; }

  protected:
    explicit TextBalance(Invalidate::TargetType target) : target_(target) {}
    virtual std::function<int()> FindBalance(base::Container& scene) = 0;

  private:
    struct Flight {
        int balance;
        base::DateTime time;
    };

    void ShowLive();
    void Start();
    void Land();

    Invalidate::TargetType target_;
    std::function<int()> balance_;
    engine::Text* text_ = nullptr;
    base::DateTime updateTime_;  // of the last live balance on show
    std::deque<Flight> delayedValue_;
    int flying_ = 0;
};

class TextGold final : public TextBalance {
  public:
    TextGold() : TextBalance(Invalidate::TargetType::Gold) {}

  protected:
    std::function<int()> FindBalance(base::Container& scene) override;
};

class TextJewel final : public TextBalance {
  public:
    TextJewel() : TextBalance(Invalidate::TargetType::Jewel) {}

  protected:
    std::function<int()> FindBalance(base::Container& scene) override;
};

class TextEnergy final : public TextBalance {
  public:
    TextEnergy() : TextBalance(Invalidate::TargetType::Energy) {}

  protected:
    std::function<int()> FindBalance(base::Container& scene) override;
};

// The timed event's coins, in the short form for large numbers once they have moved.
class TextEventCoin final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
    void OnEnabled() override;

  private:
    void Refresh();

    std::function<int()> balance_;
    engine::Text* text_ = nullptr;
    bool wasEnabled_ = false;
};

}  // namespace QX

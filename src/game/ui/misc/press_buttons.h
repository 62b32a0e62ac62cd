#pragma once

#include <functional>

#include "base/subscription.h"
#include "engine/core/component.h"
#include "engine/ui/pointer.h"

namespace QX {

// What the three share: a finger held on the control, in real time, and everything over when it lifts or when
// the control goes.
class PressButton : public engine::Component, public engine::IPointerDown, public engine::IPointerUp {
  public:
    static void Members(base::MembersOf<PressButton>& list);
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnDisabled() override { EndPress(); }

  protected:
    virtual void BeginPress() {}
    virtual void PressedLong() = 0;  // the first delay has passed
    virtual void Released() {}
    void EndPress();

    float onPressFirstDelay_ = 0.2f;
    base::Subscription timer_;

  private:
    bool buttonPressed_ = false;
};

// Acts once, when the finger has stayed for a moment.
class ButtonDelayed final : public PressButton {
  public:
    std::function<void()> DoWhenPressed;
    static void Members(base::MembersOf<ButtonDelayed>& list);

  protected:
    void PressedLong() override;
};

// Acts at once, and again and again while the finger stays.
class ButtonPressed final : public PressButton {
  public:
    std::function<void()> DoWhilePressed;
    static void Members(base::MembersOf<ButtonPressed>& list);

  protected:
    void BeginPress() override;
    void PressedLong() override;

  private:
    float onPressDelay_ = 0.3f;
};

// Tells when holding begins and when the finger lifts, also when that was too short to begin.
class ButtonPressing final : public PressButton {
  public:
    std::function<void(bool)> DoWhenPressed;
    static void Members(base::MembersOf<ButtonPressing>& list);

  protected:
    void PressedLong() override;
    void Released() override;
};

}  // namespace QX

#pragma once

#include <functional>

#include "base/subscription.h"
#include "engine/core/component.h"
#include "game/episode/panel/ui_effect_player.h"

namespace QX {

class BackButtonHandler;

// A panel of the rooms. What it opens can be closed from outside, through the stack of close actions.
class UIObject : public engine::Component {
  public:
    void RegisterCloseButtonEvent(std::function<void()> onCloseEvent);
    virtual void RemoveCloseButtonEvent() { onCloseEvent_.End(); }

    void Construct(base::Container& scene) override;

  private:
    base::Subscription onCloseEvent_;
    BackButtonHandler* openPanels_ = nullptr;
};

class UIObjectBase : public UIObject {
  public:
    virtual void UIOpen() = 0;
    virtual void UIClose() = 0;
};

// A panel whose close action is its own UIClose.
class UIObjectBackButtonBase : public UIObjectBase {
  public:
    void UIOpen() override;
    void UIClose() override { RemoveCloseButtonEvent(); }
};

// A panel that opens and closes with a puff of particles and a little bounce.
class UIObjectWithEffectBase : public UIObjectBase {
  public:
    void UIOpen() override;
    void UIClose() override;

  protected:
    using Action = std::function<void()>;

    virtual void PlayOpenAnimation(const Action& endAnimation);   // the action runs at once
    virtual void PlayCloseAnimation(const Action& endAnimation);  // hiding the panel is its own business
    // One at a time: a newer effect ends the wait for the older one.
    void PlayEffect(UIEffectPlayer* effect, const Action& effectPlayEnd = {});

    engine::Ref<UIEffectPlayer> openEffect_, closeEffect_;
    Action eventOpenAnimationEnd_, eventCloseAnimationEnd_;

  private:
    void Punch();
    base::Subscription effectWait_;
};

}  // namespace QX

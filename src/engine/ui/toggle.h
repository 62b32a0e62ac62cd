#pragma once

#include <vector>

#include "engine/ui/button.h"

namespace engine {

class Toggle;

// Of its toggles at most one is on. Unless it may be empty, that one cannot be switched off by a tap.
class ToggleGroup : public Component {
  public:
    Toggle* Active() const;
    bool MayBeEmpty() const { return mayBeEmpty_; }
    static void Members(base::MembersOf<ToggleGroup>& list);

  private:
    friend class Toggle;
    void SwitchOffOthers(const Toggle& chosen);

    bool mayBeEmpty_ = false;
    std::vector<Ref<Toggle>> toggles_;
};

// A button that stays on or off, and shows one of two objects for it.
class Toggle : public Control, public IPointerClick {
  public:
    bool IsOn() const { return isOn_; }
    void SetOn(bool on);  // tells the receivers when it changes
    void SetOnWithoutEvent(bool on);
    base::Observable<bool> Changes() const { return changes_.AsObservable(); }

    static void Members(base::MembersOf<Toggle>& list);
    void Construct(base::Container&) override;
    void OnPointerClick(PointerEvent& event) override;

  private:
    void Show();

    bool isOn_ = false;
    Ref<Object> onLook_, offLook_;
    Ref<ToggleGroup> group_;
    base::Subject<bool> changes_;
};

}  // namespace engine

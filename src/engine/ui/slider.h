#pragma once

#include "base/observable.h"
#include "engine/ui/button.h"

namespace engine {

// Shows a value between two others: the fill reaches from the left edge of its parent to the value's share,
// and the handle stands there.
class ProgressBar : public Control {
  public:
    float Value() const { return value_; }
    float Share() const;         // 0..1
    void SetValue(float value);  // kept within the limits; tells the receivers when it changes
    void SetValueWithoutEvent(float value);
    void SetLimits(float least, float most);
    base::Observable<float> Changes() const { return changes_.AsObservable(); }

    static void Members(base::MembersOf<ProgressBar>& list);
    void Construct(base::Container&) override { Show(); }

  protected:
    float least_ = 0, most_ = 1, value_ = 0;
    bool whole_ = false;  // whole numbers only

  private:
    float Bounded(float value) const;
    void Show();

    Ref<Object> fill_, handle_;
    base::Subject<float> changes_;
};

// A progress bar that the finger sets.
class Slider : public ProgressBar, public IPointerDown, public IPointerDrag {
  public:
    static void Members(base::MembersOf<Slider>& list);
    void OnPointerDown(PointerEvent& event) override { Follow(event); }
    void OnDrag(PointerEvent& event) override { Follow(event); }

  private:
    void Follow(const PointerEvent& event);
};

}  // namespace engine

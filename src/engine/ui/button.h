#pragma once

#include "base/observable.h"
#include "engine/tween/tween.h"
#include "engine/ui/pointer.h"
#include "engine/ui/ui_part.h"

namespace engine {

// What a person can operate. "Interactable" off greys it and makes it deaf, but it still stands in the way of
// the pointer; switching the component off lets the pointer through to its parents.
class Control : public UiPart {
  public:
    bool Interactable() const { return interactable_; }
    void SetInteractable(bool interactable) { interactable_ = interactable; }
    // Its own switch, and those of all canvas groups around it.
    bool IsInteractable() const;

    static void Members(base::MembersOf<Control>& list);
    void Enter(UiState& state) const override;

  protected:
    bool interactable_ = true;
    bool pressed_ = false;  // darkens it
};

// Somebody tapped a greyed button. Told to all, so that one place can answer it.
struct ClickRefused {};

// Shrinks a little under the finger, and tells its clicks.
class Button : public Control, public IPointerDown, public IPointerUp, public IPointerClick {
  public:
    base::Observable<base::Unit> Clicks() const { return clicks_.AsObservable(); }
    void Click();  // as if a finger had done it: nothing while not interactable

    static void Members(base::MembersOf<Button>& list);
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerClick(PointerEvent&) override;
    void OnDisabled() override;

  private:
    float pressScale_ = 0.94f;
    Vec2 restScale_{1, 1};
    Tween pressTween_;  // the running change of the scale
    base::Subject<base::Unit> clicks_;
};

}  // namespace engine

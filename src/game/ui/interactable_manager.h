#pragma once

#include "base/reactive.h"
#include "base/subscription.h"

namespace QX {

// Counts who locks the game's buttons, and who locks moving and zooming the home map. Each is free at zero
// only.
class InteractableManager final {
  public:
    InteractableManager();
    ~InteractableManager();
    InteractableManager(const InteractableManager&) = delete;
    InteractableManager& operator=(const InteractableManager&) = delete;
    static inline InteractableManager* Instance = nullptr;

    // False adds one lock, true takes one away.
    void SetInteractableUI(bool value);
    void SetInteractablePanAndZoom(bool value);

    // Locked until the returned value ends.
    [[nodiscard]] base::Subscription LockUI();
    [[nodiscard]] base::Subscription LockPanAndZoom();

    bool IsInteractableUI() const { return interactableUI_.Value() == 0; }
    bool IsInteractablePanAndZoom() const { return interactablePanAndZoom_.Value() == 0; }
    // The present value first, then every change.
    base::Observable<bool> InteractableUI() const;
    base::Observable<bool> InteractablePanAndZoom() const;

  private:
    base::ReactiveProperty<int> interactableUI_{0}, interactablePanAndZoom_{0};
};

}  // namespace QX

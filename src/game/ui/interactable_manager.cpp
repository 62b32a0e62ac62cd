/*
 * Keeps two separate lock counts, one for the buttons and one for panning and zooming. Several
 * holders can overlap, because a control is free again only when the last lock has gone. Each call
 * with false therefore needs exactly one matching call with true, which LockUI and LockPanAndZoom
 * arrange through the subscription they return.
 */
#include "game/ui/interactable_manager.h"

namespace QX {

InteractableManager::InteractableManager() {
    Instance = this;
}
InteractableManager::~InteractableManager() {
    Instance = nullptr;
}

static void Count(base::ReactiveProperty<int>& locks, bool value) {
    locks.SetValue(locks.Value() + (value ? -1 : 1));
}

void InteractableManager::SetInteractableUI(bool value) {
    Count(interactableUI_, value);
}
void InteractableManager::SetInteractablePanAndZoom(bool value) {
    Count(interactablePanAndZoom_, value);
}

// A lock may end later than the scene, whose counts are gone then.
base::Subscription InteractableManager::LockUI() {
    SetInteractableUI(false);
    return base::Subscription([this] {
        // Compares the pointer before touching any member, as this object may already be
        // destroyed.
        if (Instance == this) SetInteractableUI(true);
    });
}
base::Subscription InteractableManager::LockPanAndZoom() {
    SetInteractablePanAndZoom(false);
    return base::Subscription([this] {
        if (Instance == this) SetInteractablePanAndZoom(true);
    });
}

static base::Observable<bool> IsFree(const base::ReactiveProperty<int>& locks) {
    // Going from one lock to two maps to false twice, and the repeat is dropped; listeners hear
    // only real changes.
    return locks.AsObservable().Map([](int count) { return count == 0; }).DistinctUntilChanged();
}

base::Observable<bool> InteractableManager::InteractableUI() const {
    return IsFree(interactableUI_);
}
base::Observable<bool> InteractableManager::InteractablePanAndZoom() const {
    return IsFree(interactablePanAndZoom_);
}

}  // namespace QX

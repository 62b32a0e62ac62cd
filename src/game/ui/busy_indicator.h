#pragma once

#include "base/reactive.h"
#include "game/ui/indicator.h"

namespace QX {

// Counts who keeps the game busy; the overlay shows while somebody does.
class BusyIndicator final : public IIndicator {
  public:
    void Inc() { locks_.SetValue(locks_.Value() + 1); }
    void Dec() { locks_.SetValue(locks_.Value() - 1); }
    void Clear() { locks_.SetValue(0); }
    base::Subscription ScopeLock() override {
        Inc();
        return base::Subscription([this] { Dec(); });
    }
    const base::ReactiveProperty<int>& Locks() const { return locks_; }

  private:
    base::ReactiveProperty<int> locks_;
};

}  // namespace QX

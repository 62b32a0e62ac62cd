#pragma once

#include "base/reactive.h"
#include "game/ui/indicator.h"

namespace QX {

// Counts who keeps the game busy; the overlay shows while somebody does.
class BusyIndicator final : public IIndicator {
  public:
    base::Subscription ScopeLock() override {
        locks_.SetValue(locks_.Value() + 1);
        return base::Subscription([this] { locks_.SetValue(locks_.Value() - 1); });
    }
    const base::ReactiveProperty<int>& Locks() const { return locks_; }

  private:
    base::ReactiveProperty<int> locks_;
};

}  // namespace QX

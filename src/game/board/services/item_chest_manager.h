/*
 * Holds a pointer to the chest that is opening and lets others watch it change. ClearInGame
 * empties it, so no chest of a board that is being left stays here.
 */
#pragma once

#include "base/message_broker.h"
#include "base/reactive.h"
#include "game/board/messages.h"
#include "game/util/disposables.h"

namespace QX {

struct IItemChest;

// Only one chest opens at a time: this one, or null.
class ItemChestManager {
  public:
    explicit ItemChestManager(SceneDisposable& disposable) {
        disposable += base::Receive<ClearInGame>().Subscribe([this](const ClearInGame&) { Clear(); });
    }

    const base::ReactiveProperty<IItemChest*>& OpeningChest() const { return openingChest_; }
    void SetOpeningChest(IItemChest* chest) { openingChest_.SetValue(chest); }
    // Another chest may have taken the place since; it must not be cleared by the earlier one.
    void ClearIf(const IItemChest* chest) {
        if (openingChest_.Value() == chest) Clear();
    }
    void Clear() { openingChest_.SetValue(nullptr); }

  private:
    base::ReactiveProperty<IItemChest*> openingChest_{nullptr};
};

}  // namespace QX

#pragma once

#include "game/board/item/item_container.h"

namespace QX {

// Switched on, it gives the producers around it the same time once more, so that they work twice as fast,
// until its own time is over and it falls apart. That time runs on while the board is left.
class ItemBooster final : public ItemFeature,
                          public IItemBooster,
                          public IHandlerProcess,
                          public IHandlerItemInitialize {
  public:
    ItemBooster(ItemContainer& item, base::TimeSpan duration) : ItemFeature(item), duration_(duration) {}
    void Active() override;
    bool IsActive() const override { return item_.ItemLocal()->Booster != nullptr; }
    base::Observable<base::Unit> ObservableActive() const override { return active_.AsObservable(); }
    void HandlerInitialize(const ItemSpawnInfo& info) override;
    void HandlerProcess(float deltaTime) override;

  private:
    void BoostNeighbours(float seconds);

    base::TimeSpan duration_;
    base::Subject<base::Unit> active_;
};

// On every item: whether a booster helped it in the last step.
class ItemBoosterEffect final : public ItemFeature, public IItemBoosterEffect, public IHandlerLateProcess {
  public:
    explicit ItemBoosterEffect(ItemContainer& item) : ItemFeature(item) {}
    const base::ReactiveProperty<bool>& ObservableApply() const override { return reactiveApply_; }
    void Apply() override { apply_ = true; }
    void HandlerLateProcess() override;

  private:
    bool apply_ = false;
    base::ReactiveProperty<bool> reactiveApply_;
};

}  // namespace QX

#pragma once

#include "game/board/features/ready_moment.h"
#include "game/board/features/speed_up.h"
#include "game/data/tables/item_rows.h"

namespace QX {

// A producer that gathers charges over time, each good for one item. The charges come in orders of different
// length and size, one after the other and then again from the first. Only an empty producer shows its
// progress and can be sped up; it goes on charging until it is full.
class ItemReachingProductBase : public ItemFeature,
                                public IItemProductProgress,
                                public IHandlerProcess,
                                public IItemSpeedUp,
                                public IItemSpeedUpAd {
  public:
    // Whether the row can work at all: the others make an item without this feature.
    static bool IsInstantiate(const ReachingProductRow& row);

    const base::ReactiveProperty<float>& Progress() const override { return progress_; }
    const base::ReactiveProperty<bool>& ActiveProgress() const override { return activeProgress_; }
    void HandlerProcess(float deltaTime) override;

    const base::ReactiveProperty<bool>& PossibleSpeedUp() const override { return possibleSpeedUp_; }
    int JewelSpeedUp() const override { return Charge().Jewel(); }
    void TrySpeedUp() override;
    void SpeedUp() override;
    const base::ReactiveProperty<bool>& PossibleSpeedUpAd() const override { return possibleSpeedUpAd_; }
    void TrySpeedUpAd() override { WatchAdToEnd(*this, item_); }

  protected:
    ItemReachingProductBase(ItemContainer& item, ReachingItemProductLocal& saved,
                            const ReachingProductRow& row);

    Wait Charge() const;  // the order that charges now
    bool IsLastOrderCharging() const { return saved_.OrderCharging + 1 == row_.MaxOrderCount(); }
    virtual ItemType RandomSelect();  // the next product: the same one until it was given
    // Spends one charge on a new item in the cell.
    ItemType Give(Coord from, Coord to, bool withEventItem);

    ReachingItemProductLocal& saved_;
    const ReachingProductRow& row_;

  private:
    void Gather(float seconds);
    void ShowIdle(float progress);

    base::ReactiveProperty<float> progress_;
    base::ReactiveProperty<bool> activeProgress_;
    base::ReactiveProperty<bool> possibleSpeedUp_;
    base::ReactiveProperty<bool> possibleSpeedUpAd_;
};

// Gives an item for a tap and one energy.
class ItemReachingProduct final : public ItemReachingProductBase,
                                  public IItemTap,
                                  public IHandlerItemInitialize,
                                  public IItemShowEnergy,
                                  public IItemNotification,
                                  public IItemRemoved {
  public:
    ItemReachingProduct(ItemContainer& item, ReachingItemProductLocal& saved, const ReachingProductRow& row);

    int ProductProgressOrder() const override { return 0; }
    int SpeedUpOrder() const override { return 0; }
    int SpeedUpOrderAd() const override { return 0; }

    const base::ReactiveProperty<bool>& PossibleTap() const override { return possibleTap_; }
    void Tap() override;
    base::Observable<bool> ShowEnergy() const override { return possibleTap_.AsObservable(); }

    void HandlerInitialize(const ItemSpawnInfo& info) override;
    void HandlerProcess(float deltaTime) override;
    void AddNotification(bool onOff) override;  // for when the last charge of a round is there
    void HandlerItemRemoved() override { AddNotification(false); }

  private:
    ItemType RandomSelect() override;

    ReadyMoment ready_;
    base::ReactiveProperty<bool> possibleTap_;
};

// Drops its items into the cells around it by itself, one a frame, as long as there is room.
class ItemSelfReachingProduct final : public ItemReachingProductBase,
                                      public IHandlerLateInitialize,
                                      public IHandlerItemInitialize {
  public:
    ItemSelfReachingProduct(ItemContainer& item, ReachingItemProductLocal& saved,
                            const ReachingProductRow& row)
        : ItemReachingProductBase(item, saved, row) {}

    int ProductProgressOrder() const override { return 1; }
    int SpeedUpOrder() const override { return 1; }
    int SpeedUpOrderAd() const override { return 1; }

    void HandlerInitialize(const ItemSpawnInfo& info) override;
    void HandlerLateInitialize() override;

  private:
    void TryDrop();
};

}  // namespace QX

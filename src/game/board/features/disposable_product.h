/*
 * Declares the feature that shows, speeds up and taps a producer with a single charge. Its
 * interfaces answer from one saved record, one table row and four reactive properties, which
 * HandlerProcess refreshes through Show.
 */
#pragma once

#include "game/board/features/speed_up.h"
#include "game/data/tables/item_rows.h"

namespace QX {

// A producer that charges once, gives its items tap by tap, and leaves something else, or nothing, when it is
// used up.
class ItemDisposableProduct final : public ItemFeature,
                                    public IItemProductProgress,
                                    public IHandlerProcess,
                                    public IItemSpeedUp,
                                    public IItemTap,
                                    public IItemShowEnergy,
                                    public IItemSpeedUpAd {
  public:
    ItemDisposableProduct(ItemContainer& item, DisposableItemProductLocal& saved,
                          const DisposableProductRow& row);

    const base::ReactiveProperty<float>& Progress() const override { return progress_; }
    const base::ReactiveProperty<bool>& ActiveProgress() const override { return activeProgress_; }
    int ProductProgressOrder() const override { return 0; }
    void HandlerProcess(float deltaTime) override;

    // Charging and being open to a speed-up are the same condition here, so both share one
    // property.
    const base::ReactiveProperty<bool>& PossibleSpeedUp() const override { return activeProgress_; }
    int JewelSpeedUp() const override { return Charge().Jewel(); }
    void TrySpeedUp() override;
    int SpeedUpOrder() const override { return 0; }
    void SpeedUp() override;
    const base::ReactiveProperty<bool>& PossibleSpeedUpAd() const override { return possibleSpeedUpAd_; }
    void TrySpeedUpAd() override { WatchAdToEnd(*this, item_); }
    int SpeedUpOrderAd() const override { return 0; }

    const base::ReactiveProperty<bool>& PossibleTap() const override { return possibleTap_; }
    void Tap() override;
    base::Observable<bool> ShowEnergy() const override;

  private:
    // Built anew from the saved time at each call, so a result kept across a change of that time
    // is out of date.
    Wait Charge() const;
    // Sets all four properties together, so that progress, tap and speed-up cannot contradict each
    // other.
    void Show(float progress, bool isCharging, bool isCharged);
    void UseUp(Coord coord);

    // This and the row are references, so both must outlive the feature.
    DisposableItemProductLocal& saved_;
    const DisposableProductRow& row_;
    base::ReactiveProperty<float> progress_;
    base::ReactiveProperty<bool> activeProgress_;
    base::ReactiveProperty<bool> possibleTap_;
    // Needs its own property because an ad depends on more than the charging.
    base::ReactiveProperty<bool> possibleSpeedUpAd_;
};

}  // namespace QX

#pragma once

#include "game/board/features/ready_moment.h"
#include "game/board/features/speed_up.h"
#include "game/data/tables/item_rows.h"

namespace QX {

// A chest takes its time to open, one at a time on a board. Then every tap takes an item out, and the empty
// chest disappears. The first blue and brown ones of a new player open fast, and what they hold is written
// by the tutorial.
class ItemChest final : public ItemFeature,
                        public IHandlerProcess,
                        public IItemTap,
                        public IItemSpeedUpChest,
                        public IItemChest,
                        public IItemProductProgress,
                        public IHandlerDisposable,
                        public IItemNotification,
                        public IItemSpeedUpAd {
  public:
    static constexpr int TutorialOpenChestTime = 30;  // seconds

    ItemChest(ItemContainer& item, ChestLocal& saved, const ChestRow& row);

    const base::ReactiveProperty<QX::ChestState>& ChestState() const override { return saved_.State; }
    base::TimeSpan OpenTime() const override;
    void TryOpen() override;
    bool IsFinishTutorial() const;

    void HandlerProcess(float deltaTime) override;
    void HandlerDispose() override;
    const base::ReactiveProperty<float>& Progress() const override { return progress_; }
    const base::ReactiveProperty<bool>& ActiveProgress() const override { return activeProgress_; }
    int ProductProgressOrder() const override { return 0; }

    const base::ReactiveProperty<bool>& PossibleTap() const override { return possibleTap_; }
    void Tap() override;

    const base::ReactiveProperty<bool>& PossibleSpeedUp() const override { return possibleSpeedUp_; }
    int JewelSpeedUp() const override { return Opening().Jewel(); }
    void TrySpeedUp() override;
    void SpeedUp() override;
    base::TimeSpan LeftTime() const override;
    const base::ReactiveProperty<bool>& PossibleSpeedUpAd() const override { return possibleSpeedUpAd_; }
    void TrySpeedUpAd() override { WatchAdToEnd(*this, item_); }
    int SpeedUpOrderAd() const override { return 0; }

    void AddNotification(bool onOff) override;

  private:
    bool IsOpening() const { return saved_.State.Value() == QX::ChestState::Opening; }
    Wait Opening() const;
    float StartTime() const;
    void Fill();
    void FinishOpening();
    bool HasScriptedContents() const;
    ItemType RandomSelect();

    ChestLocal& saved_;
    const ChestRow& row_;
    int& tutorial_;  // see FirstChests
    ReadyMoment ready_;
    base::ReactiveProperty<float> progress_;
    base::ReactiveProperty<bool> activeProgress_;
    base::ReactiveProperty<bool> possibleTap_;
    base::ReactiveProperty<bool> possibleSpeedUp_;
    base::ReactiveProperty<bool> possibleSpeedUpAd_;
};

}  // namespace QX

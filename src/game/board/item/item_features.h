#pragma once

#include <optional>

#include "base/date_time.h"
#include "base/reactive.h"
#include "game/board/coord.h"
#include "game/data/enums/item_states.h"

// What items can do, and when the board calls them for it. An item implements a feature's interface or it
// has no such feature: ask for it with ItemContainer::TryResolve.
namespace QX {

struct IMergeItemFacade;
struct ItemSpawnInfo;
struct NotificaltionLocal;

// --- When the board calls a feature ---------------------------------------------------------------------

struct IHandlerItemInitialize {
    virtual void HandlerInitialize(const ItemSpawnInfo& info) = 0;  // while the item is being made
};
struct IHandlerLateInitialize {
    virtual void HandlerLateInitialize() = 0;  // at the end of that frame
};
struct IHandlerProcess {
    // Every step of the board, and once more for each booster beside the item. Must not change which items
    // are on the board: see ItemContainer::AtEndOfFrame.
    virtual void HandlerProcess(float deltaTime) = 0;
};
struct IHandlerLateProcess {
    virtual void HandlerLateProcess() = 0;  // after all items were processed
};
struct IHandlerDisposable {
    virtual void HandlerDispose() = 0;  // the item leaves the board, or the board is left
};
struct IItemRemoved {
    virtual void HandlerItemRemoved() = 0;  // only when the item leaves the board, after HandlerDispose
};

// --- What every item has --------------------------------------------------------------------------------

struct IItemCoord {
    virtual std::optional<QX::Coord> Coord() const = 0;  // nothing once the item has left the board
    virtual void Set(QX::Coord coord) = 0;  // who stands there makes room; the caller moves the views
    virtual int Index() const = 0;          // rises from the upper left to the lower right; -1 without a cell
};
struct IItemProcessAble {
    virtual bool ProcessAble() const = 0;
};
struct IItemUnlockAreaChecker {
    virtual bool IsUnlockArea() const = 0;  // stands in an open row
};
struct IItemMoveAble {
    virtual bool PossibleMove() const = 0;
};
struct IItemMergeAble {
    virtual bool PossibleMerge() const = 0;
};
struct IItemQuestNotice {
    virtual base::Observable<bool> Notice() const = 0;  // a quest asks for it
};
struct IItemGetEffect {
    virtual void GetEffect() = 0;  // its picture flies to the counter that it fills
};
struct IItemInventoryCanBeAdded {
    virtual bool InventoryCanBeAdded() const = 0;
};
struct IItemFacade {
    virtual IMergeItemFacade* Facade() const = 0;  // null without a view
};
struct IItemBoosterEffect {
    virtual const base::ReactiveProperty<bool>& ObservableApply() const = 0;  // boosted in the last step
    virtual void Apply() = 0;
};

// --- What some items have -------------------------------------------------------------------------------

struct IItemTap {
    virtual const base::ReactiveProperty<bool>& PossibleTap() const = 0;
    virtual void Tap() = 0;
};
struct IItemProductProgress {
    virtual const base::ReactiveProperty<float>& Progress() const = 0;  // 0 to 1; -1: cannot work now
    virtual const base::ReactiveProperty<bool>& ActiveProgress() const = 0;
    virtual int ProductProgressOrder() const = 0;  // the lowest is shown
};
// Ending a wait early. SpeedUp does it at once, for nothing; the others pay for it first.
struct IItemSpeedUp {
    virtual void SpeedUp() = 0;
    virtual const base::ReactiveProperty<bool>& PossibleSpeedUp() const = 0;
    virtual int JewelSpeedUp() const = 0;
    virtual void TrySpeedUp() = 0;
    virtual int SpeedUpOrder() const = 0;
};
struct IItemSpeedUpChest {
    virtual void SpeedUp() = 0;
    virtual const base::ReactiveProperty<bool>& PossibleSpeedUp() const = 0;
    virtual int JewelSpeedUp() const = 0;
    virtual void TrySpeedUp() = 0;
    virtual base::TimeSpan LeftTime() const = 0;
};
struct IItemSpeedUpAd {
    virtual void SpeedUp() = 0;
    virtual const base::ReactiveProperty<bool>& PossibleSpeedUpAd() const = 0;
    virtual void TrySpeedUpAd() = 0;
    virtual int SpeedUpOrderAd() const = 0;
};
struct IItemSpeedUpAdCtrl {
    virtual base::Observable<bool> ObservablePossibleSpeedUp() const = 0;
    virtual void TrySpeedUpAd() = 0;
};
struct IItemShowEnergy {
    virtual base::Observable<bool> ShowEnergy() const = 0;  // tapping costs energy
};
struct IItemNotification {
    virtual void AddNotification(bool onOff) = 0;
};
struct IItemChest {
    virtual const base::ReactiveProperty<QX::ChestState>& ChestState() const = 0;
    virtual base::TimeSpan OpenTime() const = 0;
    virtual void TryOpen() = 0;
};
struct IItemBubble {
    virtual base::TimeSpan Left() const = 0;  // until it bursts
    virtual int Jewel() const = 0;            // frees the item
    virtual void TryUnlock() = 0;
};
struct IItemLock {
    virtual int Jewel() const = 0;
    virtual void TryUnlock() = 0;
};
struct IItemBooster {
    virtual void Active() = 0;
    virtual bool IsActive() const = 0;
    virtual base::Observable<base::Unit> ObservableActive() const = 0;
};
struct IItemTimerChange {
    virtual const base::ReactiveProperty<float>& Progress() const = 0;
};

}  // namespace QX

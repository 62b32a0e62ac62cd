#pragma once

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "game/board/item/item_features.h"
#include "game/data/save/merge_item_local.h"
#include "game/util/disposables.h"

namespace QX {

class ItemContainer;
class MergeBoardContainer;
class MergeItemContainerManager;
struct BoardServices;
struct ItemSpawnInfo;

// One thing that an item can do. It lives as long as its item, and reaches the board and the game through it.
class ItemFeature {
  public:
    virtual ~ItemFeature() = default;
    ItemFeature(const ItemFeature&) = delete;
    ItemFeature& operator=(const ItemFeature&) = delete;

  protected:
    explicit ItemFeature(ItemContainer& item) : item_(item) {}

    ItemContainer& item_;
};

// A live item of the board: its saved record, and the features that follow from what the record and the item
// table say (see ComposeItem). The features never change; an item that becomes something else leaves the
// board, and a new one takes its cell. One that has left stays readable until the frame is over.
class ItemContainer {
  public:
    ItemContainer(MergeItemPtr itemLocal, MergeBoardContainer& board);
    ~ItemContainer();
    ItemContainer(const ItemContainer&) = delete;
    ItemContainer& operator=(const ItemContainer&) = delete;

    QX::ItemType ItemType() const { return itemLocal_->ItemType; }
    const MergeItemPtr& ItemLocal() const { return itemLocal_; }  // features change it in place
    MergeBoardContainer& Board() const { return board_; }
    BoardServices& Services() const;
    ObjectDisposable& Disposable() { return disposable_; }  // ends when the item leaves the board
    bool HasLeft() const { return hasLeft_; }               // for good: its record may live on in a new item

    // The feature that implements T, by interface or by class; null when the item has none.
    template <class T>
    T* TryResolve() const {
        for (const auto& feature : features_)
            if (T* found = dynamic_cast<T*>(feature.get())) return found;
        return nullptr;
    }
    IItemCoord& Coord() const { return *coord_; }
    IItemMoveAble& ItemMoveAble() const { return *moveAble_; }
    IItemMergeAble& ItemMergeAble() const { return *mergeAble_; }
    IItemUnlockAreaChecker& UnlockAreaChecker() const { return *unlockAreaChecker_; }
    bool ProcessAble() const { return processAble_->ProcessAble(); }
    bool InventoryCanBeAdded() const;
    IItemBubble* Bubble() const { return bubble_; }     // null unless it is in a bubble
    IItemBooster* Booster() const { return booster_; }  // null unless it is a booster
    std::vector<IItemProductProgress*>& ProductProgress() { return productProgress_; }
    std::vector<IItemSpeedUp*>& SpeedUp() { return speedUps_; }
    std::vector<IItemSpeedUpAd*>& SpeedUpAd() { return speedUpAds_; }

    // Appends a feature. The order of adding is the order in which features are called.
    template <class T, class... Arguments>
    T& Add(Arguments&&... arguments) {
        auto owned = std::make_unique<T>(*this, std::forward<Arguments>(arguments)...);
        T& feature = *owned;
        features_.push_back(std::move(owned));
        List(feature, initializes_);
        List(feature, lateInitializes_);
        List(feature, processes_);
        List(feature, lateProcesses_);
        List(feature, disposables_);
        List(feature, removes_);
        List(feature, productProgress_);
        List(feature, speedUps_);
        List(feature, speedUpAds_);
        Keep(feature, coord_);
        Keep(feature, moveAble_);
        Keep(feature, mergeAble_);
        Keep(feature, unlockAreaChecker_);
        Keep(feature, processAble_);
        Keep(feature, bubble_);
        Keep(feature, booster_);
        Keep(feature, boosterEffect_);
        return feature;
    }

    // For what changes the board in consequence of a step: once all steps of the frame are done, unless the
    // item has left the board by then.
    void AtEndOfFrame(std::function<void()> action);
    // Then takes the item off the board, and `successor` has its cell. The first one to ask for it is the
    // only one.
    using Successor = std::function<void(MergeItemContainerManager& items, QX::Coord cell)>;
    void ReplaceAtEndOfFrame(Successor successor);
    bool IsLeaving() const { return isLeaving_; }

    void HandlerInitialize(const ItemSpawnInfo& info);
    void Process(float deltaTime);
    void LateProcess();
    void BoosterProcess(float deltaTime);  // a booster beside the item gives it more time
    void Dispose();
    void Removed();

  private:
    template <class T, class Interface>
    static void List(T& feature, std::vector<Interface*>& list) {
        if constexpr (std::is_base_of_v<Interface, T>) list.push_back(&feature);
    }
    template <class T, class Interface>
    static void Keep(T& feature, Interface*& place) {
        if constexpr (std::is_base_of_v<Interface, T>) place = &feature;
    }
    bool IsNeverBoosted() const;

    MergeItemPtr itemLocal_;
    MergeBoardContainer& board_;
    ObjectDisposable disposable_;
    std::vector<std::unique_ptr<ItemFeature>> features_;

    std::vector<IHandlerItemInitialize*> initializes_;
    std::vector<IHandlerLateInitialize*> lateInitializes_;
    std::vector<IHandlerProcess*> processes_;
    std::vector<IHandlerLateProcess*> lateProcesses_;
    std::vector<IHandlerDisposable*> disposables_;
    std::vector<IItemRemoved*> removes_;
    std::vector<IItemProductProgress*> productProgress_;
    std::vector<IItemSpeedUp*> speedUps_;
    std::vector<IItemSpeedUpAd*> speedUpAds_;

    IItemCoord* coord_ = nullptr;
    IItemMoveAble* moveAble_ = nullptr;
    IItemMergeAble* mergeAble_ = nullptr;
    IItemUnlockAreaChecker* unlockAreaChecker_ = nullptr;
    IItemProcessAble* processAble_ = nullptr;
    IItemBubble* bubble_ = nullptr;
    IItemBooster* booster_ = nullptr;
    IItemBoosterEffect* boosterEffect_ = nullptr;
    bool skipBoosterProcess_ = false;
    bool isLeaving_ = false, hasLeft_ = false;
};

// Gives a new item its features. The one place that says which item can do what.
void ComposeItem(ItemContainer& item);

}  // namespace QX

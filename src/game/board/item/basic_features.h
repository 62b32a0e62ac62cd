/*
 * Declares the small features that answer whether an item can work, move, merge, be stored or be
 * noticed for a quest, and where it lies. Each one implements a single interface on top of
 * ItemFeature and reaches the others through the item. Only ItemCoord and ItemFacade take part in
 * initialization, and only ItemFacade has state of its own.
 */
#pragma once

#include "game/board/item/item_container.h"

// What every item has, whatever it is.
namespace QX {

class ItemProcessAble final : public ItemFeature, public IItemProcessAble {
  public:
    explicit ItemProcessAble(ItemContainer& item) : ItemFeature(item) {}
    bool ProcessAble() const override;
};

// Keeps no copy of the cell but searches the saved board at each question, so it cannot differ
// from what is saved.
class ItemCoord final : public ItemFeature, public IItemCoord, public IHandlerItemInitialize {
  public:
    explicit ItemCoord(ItemContainer& item) : ItemFeature(item) {}
    std::optional<QX::Coord> Coord() const override;
    void Set(QX::Coord coord) override;
    int Index() const override;
    void HandlerInitialize(const ItemSpawnInfo& info) override;
};

// False also for an item without a cell.
class ItemUnlockAreaChecker final : public ItemFeature, public IItemUnlockAreaChecker {
  public:
    explicit ItemUnlockAreaChecker(ItemContainer& item) : ItemFeature(item) {}
    bool IsUnlockArea() const override;
};

class ItemItemMoveAble final : public ItemFeature, public IItemMoveAble {
  public:
    explicit ItemItemMoveAble(ItemContainer& item) : ItemFeature(item) {}
    bool PossibleMove() const override;  // also in a bubble
};

class ItemItemMergeAble final : public ItemFeature, public IItemMergeAble {
  public:
    explicit ItemItemMergeAble(ItemContainer& item) : ItemFeature(item) {}
    bool PossibleMerge() const override;  // also in a web
};

// The board is read when Notice is called; the result then follows the quests of that board.
class ItemQuestNotice final : public ItemFeature, public IItemQuestNotice {
  public:
    explicit ItemQuestNotice(ItemContainer& item) : ItemFeature(item) {}
    base::Observable<bool> Notice() const override;
};

// Only gold, experience, jewels, energy and event experience have an effect; for other categories
// nothing happens.
class ItemGetEffect final : public ItemFeature, public IItemGetEffect {
  public:
    explicit ItemGetEffect(ItemContainer& item) : ItemFeature(item) {}
    void GetEffect() override;
};

// Boosters are refused, and so is whatever cannot work at the moment.
class ItemInventoryCanBeAdded final : public ItemFeature, public IItemInventoryCanBeAdded {
  public:
    explicit ItemInventoryCanBeAdded(ItemContainer& item) : ItemFeature(item) {}
    bool InventoryCanBeAdded() const override;
};

// Holds the item's view.
class ItemFacade final : public ItemFeature,
                         public IItemFacade,
                         public IHandlerItemInitialize,
                         public IHandlerDisposable {
  public:
    explicit ItemFacade(ItemContainer& item) : ItemFeature(item) {}
    IMergeItemFacade* Facade() const override { return facade_; }
    void HandlerInitialize(const ItemSpawnInfo& info) override;
    void HandlerDispose() override;

  private:
    // Null before initialization and after disposal, so users must check it.
    IMergeItemFacade* facade_ = nullptr;
};

}  // namespace QX

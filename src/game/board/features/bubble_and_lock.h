#pragma once

#include "game/board/item/item_container.h"

// Items that are held captive until the player pays for them. The freed item is a new one.
namespace QX {

// Bursts one minute after it was made, and leaves a coin.
class ItemBubble final : public ItemFeature, public IItemBubble, public IHandlerProcess {
  public:
    explicit ItemBubble(ItemContainer& item) : ItemFeature(item) {}
    base::TimeSpan Left() const override;
    int Jewel() const override;
    void TryUnlock() override;
    void HandlerProcess(float deltaTime) override;

  private:
    void Leave(MergeItemContainerManager& items, ItemType type, Coord coord, bool isUnlock);
};

// Sits in a web. Freeing it shows what is hidden beside it, as merging it does.
class ItemLock final : public ItemFeature, public IItemLock {
  public:
    explicit ItemLock(ItemContainer& item) : ItemFeature(item) {}
    int Jewel() const override;
    void TryUnlock() override;
};

}  // namespace QX

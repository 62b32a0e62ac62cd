#pragma once

#include "engine/ui/image.h"
#include "game/boardview/item/item_facade.h"

// What the item is: its picture, and what hides it. None of this changes while the item lives.
namespace QX::ItemView {

class MonoFacadeIcon final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void SetIcon(ItemType type, float scale);
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
};

// Covers a hidden item, and every item in a closed row.
class MonoFacadeVisible final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeVisible>& list);

  private:
    engine::Ref<engine::Image> imageIcon_;
};

// A web over the greyed item.
class MonoFacadeLock final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeLock>& list);

  private:
    engine::Ref<engine::Image> imageIcon_;
};

// The bubble, and the item in it, float up and down.
class MonoFacadeBubble final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    static void Members(base::MembersOf<MonoFacadeBubble>& list);
    void OnDisabled() override;

  private:
    engine::Ref<engine::Object> bubble_, facade_;
};

}  // namespace QX::ItemView

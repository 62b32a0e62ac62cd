#pragma once

#include "engine/core/ref.h"
#include "game/boardview/board/drop_zone.h"
#include "game/boardview/effect/effect_in_out.h"
#include "game/boardview/select/selected_item_button.h"

namespace QX {

class GetEffectManager;
class ItemContainer;
class ItemInventoryManager;
struct IFlowerBag;

// A button that opens a bag, and takes the items that are dropped on it.
class BagButton : public DropZone {
  public:
    void In(engine::Object& dragged) override;
    void Out(engine::Object& dragged) override;
    bool Drop(engine::Object& dragged) override;
    bool Takes(const ItemContainer& item) const;
    bool Take(const ItemContainer* item);  // null: it is no item. What it does not take, it says why

    static void Members(base::MembersOf<BagButton>& list);
    void Construct(base::Container& scene) override;

  protected:
    virtual bool HasRoomFor(const ItemContainer& item) const = 0;
    virtual bool Store(const ItemContainer& item) = 0;                     // and off the board
    virtual std::string_view WhyNot(const ItemContainer* item) const = 0;  // a term
    virtual void OnClick() = 0;

  private:
    engine::Ref<EffectInOut> effectInOut_;     // while something that fits hovers over it
    engine::Ref<engine::Object> effectStore_;  // plays whenever it is switched on
};

// The bag of the main board.
class ButtonInventory final : public BagButton {
  public:
    static void Members(base::MembersOf<ButtonInventory>& list);
    void Construct(base::Container& scene) override;

  protected:
    bool HasRoomFor(const ItemContainer& item) const override;
    bool Store(const ItemContainer& item) override;
    std::string_view WhyNot(const ItemContainer* item) const override;
    void OnClick() override;

  private:
    ItemInventoryManager* inventory_ = nullptr;
};

// The basket of the flower garden: for finished flowers.
class ButtonFlowerGardenInventory final : public BagButton {
  public:
    static void Members(base::MembersOf<ButtonFlowerGardenInventory>& list);
    void Construct(base::Container& scene) override;

  protected:
    bool HasRoomFor(const ItemContainer& item) const override;
    bool Store(const ItemContainer& item) override;
    std::string_view WhyNot(const ItemContainer* item) const override;
    void OnClick() override;

  private:
    IFlowerBag* inventory_ = nullptr;
    MergeBoardManager* boards_ = nullptr;
};

// Beside a selected flower in full bloom: puts it into the basket.
class ButtonIntoBasket final : public SelectedItemButton {
  public:
    static void Members(base::MembersOf<ButtonIntoBasket>& list);
    void Construct(base::Container& scene) override;

  protected:
    base::Observable<bool> ObservePossible(ItemContainer& item) override;
    void OnClick(ItemContainer& item) override;

  private:
    engine::Ref<ButtonFlowerGardenInventory> basket_;
    GetEffectManager* effects_ = nullptr;
};

}  // namespace QX

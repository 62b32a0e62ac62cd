#pragma once

#include "base/task.h"
#include "engine/core/template.h"
#include "engine/ui/image.h"
#include "engine/ui/pointer.h"
#include "engine/ui/text.h"
#include "game/events/garden/flower_garden_inventory_manager.h"
#include "game/ui/view/ui_view_base.h"

// The flower garden's bag, opened: every stack stands in a pot. A tap puts one flower onto the board; a stack
// that is dragged joins one of its kind, or changes places.
namespace QX {

class GetEffectManager;
class MergeBoardManager;
class UIViewFlowerGardenInventory;

// The place of one stack.
class FlowerGardenInventorySlot final : public engine::Component {
  public:
    int SlotIndex() const { return slotIndex_; }
    static void Members(base::MembersOf<FlowerGardenInventorySlot>& list);

  private:
    int slotIndex_ = 0;
};

// A stack. The bag changes first, and the stack's motion only follows.
class FlowerGardenInventoryItem final : public engine::Component,
                                        public engine::IPointerClick,
                                        public engine::IPointerDrag {
  public:
    void SetInfo(UIViewFlowerGardenInventory& view, int slot);
    int SlotIndex() const { return slot_; }

    static void Members(base::MembersOf<FlowerGardenInventoryItem>& list);
    void Construct(base::Container& scene) override;
    void OnPointerClick(engine::PointerEvent& event) override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

  private:
    void InfoValidate();
    void OnSwap(int first, int second);
    void MoveOwnerSlot(bool immediate);
    void Pop();
    void DropTo(const FlowerGardenInventorySlot* place);
    base::Task<> MoveAndDespawn(int target);

    engine::Ref<engine::Image> imageIcon_;
    engine::Ref<engine::Text> textCount_;
    FlowerGardenInventoryManager* bag_ = nullptr;
    MergeBoardManager* boards_ = nullptr;
    GetEffectManager* effects_ = nullptr;
    UIViewFlowerGardenInventory* view_ = nullptr;
    int slot_ = 0;
    bool enable_ = true;  // false: it is on its way into another stack
};

class UIViewFlowerGardenInventory final : public UIViewBase {
  public:
    // Where the stacks of that slot stand, for objects beside the pots.
    engine::Vec2 PlaceOf(int slot) const;

    static void Members(base::MembersOf<UIViewFlowerGardenInventory>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;

  private:
    void CreateItems();

    const engine::Template* item_ = nullptr;
    engine::Ref<engine::Object> transItemParent_;
    engine::Ref<engine::Text> textHint_;  // what the flowers are for
    std::vector<engine::Ref<FlowerGardenInventorySlot>> slots_;
    base::Container* scene_ = nullptr;
};

}  // namespace QX

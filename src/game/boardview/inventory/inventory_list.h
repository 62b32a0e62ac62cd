#pragma once

#include <vector>

#include "engine/core/template.h"
#include "engine/ui/button.h"
#include "engine/ui/list_view.h"
#include "engine/ui/text.h"
#include "game/data/save/merge_item_local.h"

namespace QX {

class GetEffectManager;
class ItemInventoryManager;

// One slot of the bag.
class InventoryScrollerRowCellView final : public engine::Component {
  public:
    struct Data {
        MergeItemPtr ItemLocal;
        bool Empty = false;
    };
    void SetData(const Data* data);  // null: there is no such slot

    static void Members(base::MembersOf<InventoryScrollerRowCellView>& list);
    void Construct(base::Container& scene) override;

  private:
    void OnClick();  // back to the board
    void OnClickInfo();

    engine::Ref<engine::Object> exist_;  // shown while it holds something
    engine::Ref<engine::Button> icon_, info_;
    Data data_;
    ItemInventoryManager* inventory_ = nullptr;
    GetEffectManager* effects_ = nullptr;
};

// A row of slots.
class InventoryScrollerCellView final : public engine::ListCell {
  public:
    void SetData(const std::vector<InventoryScrollerRowCellView::Data>& datas, int startingIndex);

    static void Members(base::MembersOf<InventoryScrollerCellView>& list);

  private:
    std::vector<engine::Ref<InventoryScrollerRowCellView>> rowCellViews_;
};

// Fills the list of the bag: what is in it by type, then its free slots.
class InventoryScrollerController final : public engine::Component, public engine::IListSource {
  public:
    static constexpr int numberOfCellsPerRow = 5;

    int GetNumberOfCells(engine::ListView& list) override;
    float GetCellViewSize(engine::ListView&, int) override { return cellViewSize_; }
    engine::ListCell* GetCellView(engine::ListView& list, int index) override;

    static void Members(base::MembersOf<InventoryScrollerController>& list);
    void Construct(base::Container& scene) override;

  private:
    void Reload();

    engine::Ref<engine::ListView> scroller_;
    engine::Ref<engine::Text> hint_;  // how to take things out, or how to put them in
    const engine::Template* rowTemplate_ = nullptr;
    float cellViewSize_ = 190;
    std::vector<InventoryScrollerRowCellView::Data> datas_;
    ItemInventoryManager* inventory_ = nullptr;
};

// Buys one more slot.
class ButtonInventoryExpansion final : public engine::Component {
  public:
    static void Members(base::MembersOf<ButtonInventoryExpansion>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Text> textPrice_;
    engine::Ref<engine::Object> disable_;  // in its place when there is none to buy
};

}  // namespace QX

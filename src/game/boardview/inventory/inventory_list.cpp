/*
 * Shows the inventory as a scrolling list of rows and sells more slots. The controller copies the
 * inventory into datas_, sorts it and pads it with empty slots; the list then asks it for rows,
 * and each row hands its share to its cells. A click on a cell pops the item, which changes the
 * inventory's count and so leads back to Reload. The expansion button sits apart and talks to the
 * manager alone.
 */
#include "game/boardview/inventory/inventory_list.h"

#include <algorithm>
#include <utility>

#include "engine/ui/image.h"
#include "engine/ui/members.h"
#include "engine/ui/text.h"
#include "game/board/services/item_inventory_manager.h"
#include "game/boardview/info/item_picture.h"
#include "game/boardview/info/ui_view_item_info.h"
#include "game/data/episode/global_functions.h"
#include "game/data/save/user_data.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/get_effect_manager.h"

namespace QX {

// --- InventoryScrollerRowCellView -----------------------------------------------------------------------

void InventoryScrollerRowCellView::Construct(base::Container& scene) {
    inventory_ = &scene.Resolve<ItemInventoryManager>();
    effects_ = &scene.Resolve<GetEffectManager>();
    Subscriptions() += icon_->Clicks().Subscribe([this](base::Unit) { OnClick(); });
    Subscriptions() += info_->Clicks().Subscribe([this](base::Unit) { OnClickInfo(); });
}

// Null means that there is no slot here, as at the end of the last row, and hides the cell. Data
// without an item is an empty slot: the cell stays, but exist_ is off.
void InventoryScrollerRowCellView::SetData(const Data* data) {
    // Cells are filled again on each reload, so the old item is kept just long enough to see
    // whether this cell now shows another one.
    const MergeItemPtr previous = std::exchange(data_, data ? *data : Data()).ItemLocal;
    if (data_.ItemLocal != previous) icon_->GetObject().AppearAnew();  // a double click takes one thing out
    GetObject().SetActive(data != nullptr);
    exist_->SetActive(data_.ItemLocal != nullptr);
    if (data_.ItemLocal) ItemPicture::Set(icon_->GetObject().Get<engine::Image>(), data_.ItemLocal->ItemType);
}

void InventoryScrollerRowCellView::OnClick() {
    const MergeItemPtr item = data_.ItemLocal;  // the list is filled anew within Pop
    if (!item) return;
    PlaySfx(SFX::qx_common_click);
    // Taken before Pop, as the flight starts from where the item was when it was clicked.
    const engine::Vec2 from = icon_->GetTransform().WorldPosition();
    // If Pop refuses, there is neither flight nor second sound.
    if (!inventory_->Pop(item)) return;
    effects_->PopInventory(item->ItemType, from);
    PlaySfx(SFX::qx_inven_out);
}

void InventoryScrollerRowCellView::OnClickInfo() {
    // Empty slots have nothing to explain, and the info view may not have been constructed.
    if (!data_.ItemLocal || !UIViewItemInfo::Instance) return;
    PlaySfx(SFX::qx_common_click);
    UIViewItemInfo::Instance->Show(data_.ItemLocal->ItemType);
}

void InventoryScrollerRowCellView::Members(base::MembersOf<InventoryScrollerRowCellView>& list) {
    list.Add("Exist", &InventoryScrollerRowCellView::exist_)
        .Add("Icon", &InventoryScrollerRowCellView::icon_)
        .Add("Info", &InventoryScrollerRowCellView::info_);
}
ENGINE_COMPONENT(InventoryScrollerRowCellView)

// --- InventoryScrollerCellView --------------------------------------------------------------------------

void InventoryScrollerCellView::SetData(const std::vector<InventoryScrollerRowCellView::Data>& datas,
                                        int startingIndex) {
    // Cells past the end get null and hide. With 4 cells to a row and 10 entries, the third row
    // starts at 8, fills two cells and hides two.
    auto at = static_cast<size_t>(startingIndex);
    for (const auto& slot : rowCellViews_) {
        slot->SetData(at < datas.size() ? &datas[at] : nullptr);
        ++at;
    }
}
void InventoryScrollerCellView::Members(base::MembersOf<InventoryScrollerCellView>& list) {
    list.AddArray("RowCellViews", &InventoryScrollerCellView::rowCellViews_);
}
ENGINE_COMPONENT(InventoryScrollerCellView)

// --- InventoryScrollerController ------------------------------------------------------------------------

void InventoryScrollerController::Construct(base::Container& scene) {
    inventory_ = &scene.Resolve<ItemInventoryManager>();
    // Both the number of slots and the number of items shape the list, so a change in either loads
    // it again.
    Subscriptions() += inventory_->Amount().Subscribe([this](int) { Reload(); });
    Subscriptions() +=
        inventory_->Inventory().ObserveCountChanged().Subscribe([this](const auto&) { Reload(); });
    scroller_->SetSource(this);  // it loads itself when it is first seen
}

void InventoryScrollerController::Reload() {
    datas_.clear();
    for (const MergeItemPtr& item : inventory_->Inventory()) datas_.push_back({item, false});
    // Equal types end up side by side, and the stable sort keeps them in the inventory's order. It
    // must run before the padding, since it reads through ItemLocal, which is null in empty slots.
    std::ranges::stable_sort(datas_, {}, [](const auto& data) { return data.ItemLocal->ItemType; });
    // Also before the padding, after which datas_ would no longer be empty for a bag without
    // items.
    hint_->SetTerm(datas_.empty() ? "UIInventory_Empty" : "UIInventory_Hint");
    // A negative amount would turn into a huge size_t, so it is held at 0. With 5 items and 8
    // slots, three empty ones are added; with more items than slots, none are, and all items stay
    // in the list.
    const auto slots = static_cast<size_t>(std::max(0, inventory_->Amount().Value()));
    while (datas_.size() < slots) datas_.push_back({nullptr, true});

    // Kept across the reload, so that taking out an item far down does not move the list under the
    // player's finger.
    const float position = scroller_->ScrollPosition();
    scroller_->ReloadData();
    scroller_->SetScrollPosition(position);
}

int InventoryScrollerController::GetNumberOfCells(engine::ListView&) {
    // Rounds up, so that a row that is only partly filled counts too: 10 entries at 4 to a row
    // give 13 / 4 = 3 rows, and no entries give 0.
    return (static_cast<int>(datas_.size()) + numberOfCellsPerRow - 1) / numberOfCellsPerRow;
}
engine::ListCell* InventoryScrollerController::GetCellView(engine::ListView& list, int index) {
    auto* const row = dynamic_cast<InventoryScrollerCellView*>(list.GetCell(*rowTemplate_));
    // The row's index becomes the index of its first entry: row 2 at 4 to a row starts at 8.
    if (row) row->SetData(datas_, index * numberOfCellsPerRow);
    return row;
}
void InventoryScrollerController::Members(base::MembersOf<InventoryScrollerController>& list) {
    list.Add("Scroller", &InventoryScrollerController::scroller_)
        .Add("Hint", &InventoryScrollerController::hint_)
        .Add("RowTemplate", &InventoryScrollerController::rowTemplate_)
        .Add("CellViewSize", &InventoryScrollerController::cellViewSize_);
}
ENGINE_COMPONENT(InventoryScrollerController)

// --- ButtonInventoryExpansion ---------------------------------------------------------------------------

void ButtonInventoryExpansion::Construct(base::Container& scene) {
    auto& inventory = scene.Resolve<ItemInventoryManager>();
    Subscriptions() += inventory.ExpansionGold().Subscribe(
        [this](int price) { textPrice_->SetText(GlobalFunctions::GetAmountWithComma(price)); });
    Subscriptions() += inventory.PossibleExpansion().Subscribe([this](bool possible) {
        GetObject().SetActive(possible);
        disable_->SetActive(!possible);
    });
    // A double click buys once.
    const auto clicks = GetObject().Need<engine::Button>().Clicks().ThrottleFirst(0.5);
    // The lambda holds the manager by reference, so the manager has to outlive this subscription.
    Subscriptions() += clicks.Subscribe([&inventory](base::Unit) {
        PlaySfx(SFX::qx_common_click);
        // No price is checked here; the manager is left to decide whether the expansion goes
        // through.
        inventory.TryExpansion();
    });
}
void ButtonInventoryExpansion::Members(base::MembersOf<ButtonInventoryExpansion>& list) {
    list.Add("TextPrice", &ButtonInventoryExpansion::textPrice_)
        .Add("Disable", &ButtonInventoryExpansion::disable_);
}
ENGINE_COMPONENT(ButtonInventoryExpansion)

}  // namespace QX

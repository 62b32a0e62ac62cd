/*
 * Lets items go from the board into a bag, by dropping them on its button or by pressing the
 * button beside a selected item. Both ways end in BagButton::Take, which checks, stores and gives
 * the feedback, while the derived buttons say whether there is room, how to store and why not.
 * Each derived Construct runs the base one first, which connects the click, and then ties the
 * button's visibility to the game's state.
 */
#include "game/boardview/inventory/bag_buttons.h"

#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/board/merge_board_manager.h"
#include "game/board/services/item_inventory_manager.h"
#include "game/boardview/item/item_facade.h"
#include "game/data/tables/data_item.h"
#include "game/reports/app_event_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/neighbours.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"

namespace QX {

// --- BagButton ------------------------------------------------------------------------------------------

void BagButton::Construct(base::Container&) {
    effectStore_->SetActive(false);
    effectInOut_->GetObject().SetActive(false);
    Subscriptions() +=
        GetObject().Need<engine::Button>().Clicks().Subscribe([this](base::Unit) { OnClick(); });
}

// Combines the bag's own condition with the item's. The hover effect, the drop and
// ButtonIntoBasket share this test, so they agree on what fits.
bool BagButton::Takes(const ItemContainer& item) const {
    return HasRoomFor(item) && item.InventoryCanBeAdded();
}

bool BagButton::Take(const ItemContainer* item) {
    // The order matters: null is ruled out before the item is used, and Store, which changes
    // things, runs only after Takes has agreed. A Store that fails is reported like any other
    // refusal.
    if (!item || !Takes(*item) || !Store(*item)) {
        ToastHelper::Refuse(GameUtils::LocFormat(WhyNot(item)));
        return false;
    }
    PlaySfx(SFX::qx_inven_in);
    // It may still be on from the item before, and switching on what is on would not play it
    // again.
    effectStore_->SetActive(false);
    effectStore_->SetActive(true);
    return true;
}

void BagButton::In(engine::Object& dragged) {
    const ItemContainer* const item = ItemView::ItemOf(dragged);
    // Only the way in is tested. Out runs for whatever leaves, fitting or not.
    if (item && Takes(*item)) effectInOut_->In();
}
void BagButton::Out(engine::Object&) {
    effectInOut_->Out();
}
bool BagButton::Drop(engine::Object& dragged) {
    return Take(ItemView::ItemOf(dragged));
}

void BagButton::Members(base::MembersOf<BagButton>& list) {
    list.Add("EffectInOut", &BagButton::effectInOut_).Add("EffectStore", &BagButton::effectStore_);
}

// --- ButtonInventory ------------------------------------------------------------------------------------

void ButtonInventory::Construct(base::Container& scene) {
    BagButton::Construct(scene);
    inventory_ = &scene.Resolve<ItemInventoryManager>();
    Subscriptions() += CombineLatest(scene.Resolve<IContentPossible>().ObservableInventory(),
                                     inventory_->EnableInventory().AsObservable())
                           .Subscribe([this](const auto& latest) {
                               // Both must hold: the content is open to the player and the
                               // inventory is enabled. Either one changing sets the button anew.
                               GetObject().SetActive(std::get<0>(latest) && std::get<1>(latest));
                           });
}
bool ButtonInventory::HasRoomFor(const ItemContainer&) const {
    return inventory_->PossiblePush();
}
bool ButtonInventory::Store(const ItemContainer& item) {
    inventory_->Push(MergeItemPtr(item.ItemLocal()));
    // There is no refusal to pass on here, as Takes has asked for room just before.
    return true;
}
std::string_view ButtonInventory::WhyNot(const ItemContainer*) const {
    // If there is room, the refusal came from the item itself, or there was no item at all.
    return inventory_->PossiblePush() ? "Toast_BagNotNow" : "Toast_BagFull";
}
void ButtonInventory::OnClick() {
    AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::Inventory);
    PlaySfx(SFX::qx_common_click);
    engine::UIView::ShowByName(UIViewName::Inventory);
}
void ButtonInventory::Members(base::MembersOf<ButtonInventory>& list) {
    list.Inherit<BagButton>();
}
ENGINE_COMPONENT(ButtonInventory)

// --- ButtonFlowerGardenInventory ------------------------------------------------------------------------

void ButtonFlowerGardenInventory::Construct(base::Container& scene) {
    BagButton::Construct(scene);
    inventory_ = &scene.Resolve<IFlowerBag>();
    boards_ = &scene.Resolve<MergeBoardManager>();
    Subscriptions() +=
        IMergeBoardManagerExtensions::ObservableIsIdent(boards_->BoardIdent(), MergeBoardIdent::FlowerGarden)
            .Subscribe([this](bool isHere) { GetObject().SetActive(isHere); });
}
bool ButtonFlowerGardenInventory::HasRoomFor(const ItemContainer& item) const {
    return inventory_->PossibleAddItem(item.ItemType());
}
bool ButtonFlowerGardenInventory::Store(const ItemContainer& item) {
    // The basket has to accept the item before it leaves the board. In the other order, a refusal
    // would lose it.
    if (!inventory_->AddItem(item.ItemType())) return false;
    // There may be no current board, and then there is nothing to remove it from.
    if (auto* const board = boards_->BoardContainer().Value())
        board->ItemContainerManager().Remove(item.ItemLocal().get());
    return true;
}
std::string_view ButtonFlowerGardenInventory::WhyNot(const ItemContainer* item) const {
    // A garden item of the highest level is of the right kind, so only a lack of room can be to
    // blame. For anything else, null included, the answer is that the basket is for flowers.
    const bool isInBloom =
        item && DataItem::IsFlowerGardenItem(item->ItemType()) && DataItem::IsMaxLevel(item->ItemType());
    return isInBloom ? "Toast_BasketFull" : "Toast_BasketFlowersOnly";
}
void ButtonFlowerGardenInventory::OnClick() {
    AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::FlowerInventory);
    PlaySfx(SFX::qx_common_click);
    engine::UIView::ShowByName(UIViewName::FlowerGardenInventory);
}
void ButtonFlowerGardenInventory::Members(base::MembersOf<ButtonFlowerGardenInventory>& list) {
    list.Inherit<BagButton>();
}
ENGINE_COMPONENT(ButtonFlowerGardenInventory)

// --- ButtonIntoBasket -----------------------------------------------------------------------------------

void ButtonIntoBasket::Construct(base::Container& scene) {
    SelectedItemButton::Construct(scene);
    effects_ = &scene.Resolve<GetEffectManager>();
}
base::Observable<bool> ButtonIntoBasket::ObservePossible(ItemContainer& item) {
    // Worked out at the moment of the call. The basket's button is active only on the garden's
    // board, so this one is not offered elsewhere.
    return Always(basket_->GetObject().ActiveSelf() && basket_->Takes(item));
}
void ButtonIntoBasket::OnClick(ItemContainer& item) {
    const ItemType type = item.ItemType();
    const auto cell = item.Coord().Coord();
    // Type and position are read before Take, because storing removes the item from the board.
    // Without a cell the item is still stored, but no flight is shown, as it would have no place
    // to start from.
    const engine::Vec2 from = cell ? item.Services().Slots.Position(*cell) : engine::Vec2();
    if (basket_->Take(&item) && cell) effects_->Get(type, from, basket_->GetObject());
}
void ButtonIntoBasket::Members(base::MembersOf<ButtonIntoBasket>& list) {
    list.Add("Basket", &ButtonIntoBasket::basket_);
}
ENGINE_COMPONENT(ButtonIntoBasket)

}  // namespace QX

/*
 * Runs the buttons that sell, dump or bring back an item. Sale and dump follow the item chosen in
 * ItemSelectManager and share the tests in ItemWorth: a price above zero leads to sale, a price of
 * zero to dump, so one item never fits both. A sale goes through ItemSaleManager, possibly after a
 * question to the player, and that manager's last sale drives the undo button and its label.
 * Showing a button and acting on a click are checked separately, because the item can change in
 * between.
 */
#include "game/boardview/sale/sale_buttons.h"

#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "game/board/features/activation.h"
#include "game/board/merge_board_manager.h"
#include "game/board/services/item_sale_manager.h"
#include "game/board/services/item_select_manager.h"
#include "game/boardview/sale/ui_view_sale_conform.h"
#include "game/data/episode/global_functions.h"
#include "game/data/tables/data_item.h"
#include "game/reports/app_event_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/neighbours.h"

namespace QX {

// The component must stand on the same object as its button.
static base::Observable<base::Unit> Clicks(const engine::Component& component) {
    return component.GetObject().Need<engine::Button>().Clicks();
}

// What this build does not know may be worth much to the next one, and the garden is nothing without its
// sources.
bool ItemWorth::CanGo(const ItemContainer& item) {
    return DataItem::GetData(item.ItemType()) && item.ItemLocal()->IsFree() && !item.ItemLocal()->Booster &&
           !DataItem::IsFlowerGardenFixedItem(item.ItemType());
}
int ItemWorth::SaleGold(const ItemContainer& item) {
    const ItemRow* const row = DataItem::GetData(item.ItemType());
    // An unknown type counts as worth nothing. That alone would make it fit for dumping, which is
    // why CanGo asks for the row as well.
    return row ? row->SaleGold : 0;
}

// --- ButtonItemSale -------------------------------------------------------------------------------------

bool ButtonItemSale::PossibleSale(const ItemContainer& item) {
    return ItemWorth::CanGo(item) && ItemWorth::SaleGold(item) > 0;
}

void ButtonItemSale::Construct(base::Container& scene) {
    scene_ = &scene;
    select_ = &scene.Resolve<ItemSelectManager>();
    const auto& possible = scene.Resolve<IContentPossible>();
    Subscriptions() +=
        CombineLatest(select_->Select().AsObservable(), btnSpeedUpAd_->ObservableEnable())
            .Subscribe([this, &possible](const auto& latest) {
                const auto& [item, isAdShown] = latest;
                // With nothing selected the button keeps its last state. OnClick checks for an
                // item itself.
                if (!item) return;
                GetObject().AppearAnew();
                const bool isSellable = PossibleSale(*item);
                if (isSellable)
                    textGold_->SetText(GlobalFunctions::GetAmountWithComma(ItemWorth::SaleGold(*item)));
                GetObject().SetActive(isSellable && !isAdShown && possible.PossibleSale(item->ItemType()));
            });
    Subscriptions() += Clicks(*this).Subscribe([this](base::Unit) { OnClick(); });
}

void ButtonItemSale::OnClick() {
    ItemContainer* const item = select_->Select().Value();
    if (!item) return;
    PlaySfx(SFX::qx_common_click);
    AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::Sell);
    // Asked again, as the item may have changed since the button was drawn. The sound and the
    // event come either way.
    if (PossibleSale(*item)) TrySale(*item);
}

void ButtonItemSale::TrySale(ItemContainer& item) {
    const ItemType type = item.ItemType();
    // The row is there: PossibleSale has just passed, and it refuses types without one.
    const int conform = DataItem::GetData(type)->SaleConform;
    // The answer may come much later, when the container is gone. The callback therefore holds the
    // saved record and not the item.
    const MergeItemPtr saved = item.ItemLocal();
    // Three cases sell at once: the table asks for no confirmation, the type has been sold before,
    // or the scene has no dialog. A type with SaleConform 2 that was never sold opens the dialog
    // with 2.
    if (conform == 0 || scene_->Resolve<ItemSaleManager>().HasBeenSold(type) || !UIViewSaleConform::Instance)
        return Sale(saved);
    UIViewSaleConform::Instance->Show(type, conform, [this, saved] { Sale(saved); });
}

void ButtonItemSale::Sale(const MergeItemPtr& saved) {
    const auto* const board = scene_->Resolve<MergeBoardManager>().BoardContainer().Value();
    // Finds the item again by its record on the board that is live now. If the board has changed
    // or the item has gone, this gives null and nothing is sold.
    const ItemContainer* const item = board ? board->ItemContainerManager().Get(saved.get()) : nullptr;
    if (item) scene_->Resolve<ItemSaleManager>().Sale(*item);
}

void ButtonItemSale::Members(base::MembersOf<ButtonItemSale>& list) {
    list.Add("TextGold", &ButtonItemSale::textGold_).Add("BtnSpeedUpAd", &ButtonItemSale::btnSpeedUpAd_);
}
ENGINE_COMPONENT(ButtonItemSale)

// --- ButtonItemDump -------------------------------------------------------------------------------------

bool ButtonItemDump::PossibleDump(const ItemContainer& item) {
    // An item with an ItemActivation cannot be dumped, though it has no price.
    return ItemWorth::CanGo(item) && ItemWorth::SaleGold(item) == 0 && !item.TryResolve<ItemActivation>();
}

void ButtonItemDump::Construct(base::Container& scene) {
    select_ = &scene.Resolve<ItemSelectManager>();
    const auto& possible = scene.Resolve<IContentPossible>();
    Subscriptions() += select_->Select().Subscribe([this, &possible](const ItemContainer* item) {
        GetObject().AppearAnew();
        // As with the sale button, an empty selection leaves the state as it was.
        if (item) GetObject().SetActive(PossibleDump(*item) && possible.PossibleSale(item->ItemType()));
    });
    Subscriptions() += Clicks(*this).Subscribe([this](base::Unit) { OnClick(); });
}

void ButtonItemDump::OnClick() {
    const ItemContainer* const item = select_->Select().Value();
    if (!item) return;
    PlaySfx(SFX::qx_common_click);
    AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::Dump);
    if (PossibleDump(*item)) Remove(*item);
}

void ButtonItemDump::Remove(const ItemContainer& item) {
    BoardServices& services = item.Services();
    // Comes before the removal, because the type and the cell are read from the item. An item
    // without a cell goes without the effect.
    if (const auto coord = item.Coord().Coord())
        services.GetEffect.ScaledOut(item.ItemType(), services.Slots.Position(*coord));
    // Does not pass through ItemSaleManager and asks no question, unlike a sale.
    item.Board().ItemContainerManager().Remove(item.ItemLocal().get());
}

ENGINE_COMPONENT(ButtonItemDump)

// --- Undo -----------------------------------------------------------------------------------------------

void ButtonItemUndoSale::Construct(base::Container& scene) {
    auto& sales = scene.Resolve<ItemSaleManager>();
    // A second click within 0.1 seconds is dropped, so that a double click does not undo twice.
    Subscriptions() += Clicks(*this).ThrottleFirst(0.1).Subscribe([&sales](base::Unit) {
        // With no sale to undo, the click makes no sound either.
        if (!sales.LastSale().Value()) return;
        PlaySfx(SFX::qx_common_click);
        sales.UndoSale();
    });
}
ENGINE_COMPONENT(ButtonItemUndoSale)

void UndoSaleItemActive::Construct(base::Container& scene) {
    const auto& sales = scene.Resolve<ItemSaleManager>();
    const auto& boards = scene.Resolve<MergeBoardManager>();
    Subscriptions() +=
        CombineLatest(sales.PossibleUndoSale(), boards.BoardIdent().AsObservable())
            .Subscribe([this](const auto& latest) {
                const auto& [possible, live] = latest;
                // None stands for any board. With another ident set, the target shows only while
                // that board is live and an undo is possible.
                SetTargetActive(possible && (ident_ == MergeBoardIdent::None || ident_ == live));
            });
    Subscriptions() += sales.LastSale().Subscribe([this](const MergeItemPtr& item) {
        // The label is optional. When the last sale is cleared the old name stays in it.
        if (item && textName_) textName_->SetTerm(DataItem::GetNameLocKey(item->ItemType));
    });
}
void UndoSaleItemActive::Members(base::MembersOf<UndoSaleItemActive>& list) {
    list.Add("Ident", &UndoSaleItemActive::ident_)
        .Add("TextName", &UndoSaleItemActive::textName_)
        .Inherit<TargetActive>();
}
ENGINE_COMPONENT(UndoSaleItemActive)

// --- SaleItemActive -------------------------------------------------------------------------------------

void SaleItemActive::Construct(base::Container& scene) {
    const auto& possible = scene.Resolve<IContentPossible>();
    Subscriptions() += scene.Resolve<ItemSelectManager>().Select().Subscribe([this, &possible](
                                                                                 const ItemContainer* item) {
        // Wider than the sale button's test: CanGo is not asked, so a priced item that may not go
        // still counts. Here an empty selection does switch the target off.
        SetTargetActive(item && ItemWorth::SaleGold(*item) > 0 && possible.PossibleSale(item->ItemType()));
    });
}
void SaleItemActive::Members(base::MembersOf<SaleItemActive>& list) {
    list.Inherit<TargetActive>();
}
ENGINE_COMPONENT(SaleItemActive)

}  // namespace QX

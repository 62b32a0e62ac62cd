/*
 * Answers the basic questions about an item from its saved state, its cell and the tables. Nothing
 * is cached except the view, so a change of the saved item shows in the next answer. The cell is
 * the base for much of it: without one the area counts as locked, and outside the board editor the
 * item can then neither be moved nor merged. The view is made when the item is initialized and
 * given up when it is disposed.
 */
#include "game/board/item/basic_features.h"

#include <utility>

#include "game/board/board_services.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"

namespace QX {

bool ItemProcessAble::ProcessAble() const {
    return item_.ItemLocal()->IsFree() && !item_.Services().IsBoardEditor;
}

// Without a cell an item can do nothing, so whoever still uses one that has left does no harm.
std::optional<QX::Coord> ItemCoord::Coord() const {
    if (item_.HasLeft()) return {};
    return item_.Board().BoardItems().GetCoord(item_.ItemLocal().get());
}

void ItemCoord::Set(QX::Coord coord) {
    item_.Board().ItemContainerManager().Move(item_.ItemLocal(), coord);
}

int ItemCoord::Index() const {
    return item_.Board().BoardItems().GetIndex(item_.ItemLocal().get());
}

void ItemCoord::HandlerInitialize(const ItemSpawnInfo& info) {
    // An item that exists already lies in its saved cell; any other kind of spawn must first be
    // put into one.
    if (info.SpawnType != ItemSpawnType::Exist) Set(info.Coord);
}

bool ItemUnlockAreaChecker::IsUnlockArea() const {
    const auto coord = item_.Coord().Coord();
    return coord && item_.Board().AreaLockManager().IsUnlock(*coord);
}

bool ItemItemMoveAble::PossibleMove() const {
    // The editor may move everything, so this comes before the checks for locks, visibility and
    // open rows.
    if (item_.Services().IsBoardEditor) return true;
    const MergeItemLocal& item = *item_.ItemLocal();
    return !item.Lock && item.Visibility == ItemVisibility::Visible &&
           item_.UnlockAreaChecker().IsUnlockArea() && !DataItem::IsFlowerGardenFixedItem(item.ItemType);
}

bool ItemItemMergeAble::PossibleMerge() const {
    const MergeItemLocal& item = *item_.ItemLocal();
    // A merge needs an entry in the merge table, so an item at the end of its chain without one is
    // refused.
    return !item_.Services().IsBoardEditor && !item.InsideBubble && !item.Booster &&
           item.Visibility == ItemVisibility::Visible && DataItem::GetDataMergeItem(item.ItemType) &&
           item_.UnlockAreaChecker().IsUnlockArea();
}

base::Observable<bool> ItemQuestNotice::Notice() const {
    const BoardServices& services = item_.Services();
    const ItemType type = item_.ItemType();
    if (item_.ItemLocal()->IsFree() && !services.IsBoardEditor) {
        const MergeBoardIdent board = item_.Board().BoardIdent();
        if (EnumExtensions::IsMainBoard(board)) return services.Quest.ObservableIsQuestItem(type);
        if (EnumExtensions::IsEventBoard(board)) return services.EventQuest.ObservableIsQuestItem(type);
        // In the garden two kinds of quests can ask for the same item, and one of them is enough
        // for the notice.
        if (EnumExtensions::IsFlowerGarden(board))
            return CombineLatest(services.FlowerFactoryQuest.ObservableIsQuestItem(type),
                                 services.FlowerBoardQuest.ObservableIsQuestItem(type))
                .Map([](const auto& asked) { return std::get<0>(asked) || std::get<1>(asked); });
    }
    // Items that are not free, the editor and other boards get a steady false, so a listener still
    // receives a first value.
    return base::Observable<bool>().StartWith(false);
}

void ItemGetEffect::GetEffect() {
    switch (DataItem::GetCategory(item_.ItemType())) {
        case ItemCategory::Gold:
        case ItemCategory::XP:
        case ItemCategory::Jewel:
        case ItemCategory::Energy:
        case ItemCategory::Event_XP:
            // The effect starts from the view's position, so an item without a view gives none.
            if (const auto* facade = item_.TryResolve<IItemFacade>()->Facade())
                item_.Services().GetEffect.Get(item_.ItemType(), facade->Position());
            break;
        default:
            break;
    }
}

bool ItemInventoryCanBeAdded::InventoryCanBeAdded() const {
    const MergeItemLocal& item = *item_.ItemLocal();
    const auto* chest = item_.TryResolve<IItemChest>();
    // A chest blocks the inventory only while it is opening; one that is still closed or already
    // open does not.
    return item_.ProcessAble() && !item.Booster &&
           !(chest && chest->ChestState().Value() == ChestState::Opening);
}

void ItemFacade::HandlerInitialize(const ItemSpawnInfo& info) {
    facade_ = item_.Services().Facades.Create(item_, info);
}

void ItemFacade::HandlerDispose() {
    // The pointer is cleared before the view is disposed, so a second call does nothing and
    // whoever asks for the view meanwhile gets null.
    if (auto* facade = std::exchange(facade_, nullptr)) facade->Dispose();
}

}  // namespace QX

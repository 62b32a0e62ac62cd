/*
 * Owns the live items of a board and keeps them in step with the grid of saved records. The Create
 * methods differ in the spawn info and the reason they give, and all go through Make, which builds
 * and initialises an item, and Enter, which lists and announces it. Remove goes the other way and
 * keeps the container until the frame ends. Items may come or leave only between processing
 * passes, since those walk the same list.
 */
#include "game/board/merge_item_container_manager.h"

#include <algorithm>
#include <stdexcept>

#include "base/during.h"
#include "base/scheduler.h"
#include "game/board/board_services.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/board/services/item_collection_manager.h"
#include "game/board/services/item_select_manager.h"

namespace QX {

namespace {

MergeItemPtr NewItem(ItemType type, bool isLock = false) {
    auto item = MergeItemLocalFactory::CreateDefault(type);
    item->Lock = isLock;
    return item;
}

}  // namespace

MergeItemContainerManager::MergeItemContainerManager(MergeBoardContainer& board)
    : board_(board), cells_(board.BoardItems()) {}

MergeItemContainerManager::~MergeItemContainerManager() = default;

ItemContainer& MergeItemContainerManager::CreateExist(const MergeItemPtr& item) {
    // The record must already stand in a cell: value() throws when it has none.
    return Create({.ItemLocal = item, .Coord = cells_.GetCoord(item.get()).value()}, SpawnedFrom::Exist);
}

ItemContainer& MergeItemContainerManager::CreateUndoSale(const MergeItemPtr& item, Coord coord) {
    return Create({item, coord, ItemSpawnType::UndoSale}, SpawnedFrom::UndoSale, true);
}

ItemContainer& MergeItemContainerManager::CreateFromCoord(const MergeItemPtr& item, Coord coord, Coord from) {
    // Shares its spawn type with the overload below, but listeners to ItemSpawn hear
    // ByMergeAdditional instead of FromCoord.
    return Create({item, coord, ItemSpawnType::Coord, from}, SpawnedFrom::ByMergeAdditional);
}

ItemContainer& MergeItemContainerManager::CreateFromCoord(ItemType type, Coord coord, Coord from,
                                                          bool isLock) {
    return Create({NewItem(type, isLock), coord, ItemSpawnType::Coord, from}, SpawnedFrom::FromCoord);
}

ItemContainer& MergeItemContainerManager::CreateByConsumed(ItemType type, Coord coord) {
    return Create({NewItem(type), coord, ItemSpawnType::Consumed}, SpawnedFrom::ByConsumed);
}

ItemContainer& MergeItemContainerManager::CreateByUnhidden(ItemType type, Coord coord) {
    // What comes out of hiding starts locked.
    return Create({NewItem(type, true), coord, ItemSpawnType::Unhidden}, SpawnedFrom::ByUnhidden);
}

ItemContainer& MergeItemContainerManager::CreateByUnlock(ItemType type, Coord coord) {
    // The item is entered and selected before its neighbours are revealed, so its ItemSpawn goes
    // out ahead of theirs.
    ItemContainer& item = Create({NewItem(type), coord, ItemSpawnType::Unlock}, SpawnedFrom::Unlock, true);
    RevealNeighbours(coord);
    return item;
}

ItemContainer& MergeItemContainerManager::CreateByTimerChange(ItemType type, Coord coord, float progress) {
    // Make and Enter are called apart so that the timer is in place before ItemSpawn is published.
    // A timer that a feature set while initialising is kept, and progress is then ignored.
    auto item = Make({NewItem(type), coord, ItemSpawnType::SelfLevelUp});
    auto& timer = item->ItemLocal()->TimerChange;
    if (!timer) {
        timer = std::make_unique<TimerChangeLocal>();
        timer->CumulativeTime = progress;
    }
    return Enter(std::move(item), SpawnedFrom::TimerChange);
}

ItemContainer& MergeItemContainerManager::CreateReplace(ItemType type, Coord coord) {
    return Create({NewItem(type), coord, ItemSpawnType::Replace}, SpawnedFrom::Replace);
}

ItemContainer& MergeItemContainerManager::CreateByBubble(ItemType type, Coord coord, bool isUnlock) {
    // isUnlock decides only whether the new item is selected; the record is a default one either
    // way.
    return Create({NewItem(type), coord, ItemSpawnType::Bubble}, SpawnedFrom::ByBubble, isUnlock);
}

ItemContainer& MergeItemContainerManager::CreateByMerge(const MergeItemPtr& item, Coord coord,
                                                        const MergeItemLocal* from,
                                                        const MergeItemLocal* to) {
    return Create(
        {.ItemLocal = item, .Coord = coord, .SpawnType = ItemSpawnType::Merge, .From = from, .To = to},
        SpawnedFrom::ByMerge, true);
}

ItemContainer& MergeItemContainerManager::CreateByFlowerFactory(const MergeItemPtr& item, Coord coord,
                                                                engine::Object* factory) {
    return Create(
        {.ItemLocal = item, .Coord = coord, .SpawnType = ItemSpawnType::FlowerFactory, .Factory = factory},
        SpawnedFrom::FlowerFactory);
}

ItemContainer& MergeItemContainerManager::CreateByStack(const MergeItemPtr& item, Coord coord) {
    return Create({item, coord, ItemSpawnType::Stack}, SpawnedFrom::ByStack);
}

ItemContainer& MergeItemContainerManager::CreateByInventory(const MergeItemPtr& item, Coord coord) {
    return Create({item, coord, ItemSpawnType::Inventory}, SpawnedFrom::ByInventory);
}

ItemContainer* MergeItemContainerManager::TryCreateEventItem(Coord from, CreateType type) {
    const ItemType item = board_.Services().InGameEvent.GetRandomCreate(type);
    // The zero value means that the event gives nothing this time. The draw comes before the
    // search for a cell, so null can also mean that an item was drawn but no cell was free.
    if (item == ItemType{}) return nullptr;
    const auto coord = board_.SlotManager().GetEmptyAnyCoord(from);
    return coord ? &CreateFromCoord(NewItem(item), *coord, from) : nullptr;
}

ItemContainer& MergeItemContainerManager::Create(const ItemSpawnInfo& info, SpawnedFrom reason,
                                                 bool isSelected) {
    return Enter(Make(info), reason, isSelected);
}

std::unique_ptr<ItemContainer> MergeItemContainerManager::Make(const ItemSpawnInfo& info) {
    // Checked before anything is built, so a refusal leaves neither a container nor a changed
    // record behind.
    RefuseWhileProcessing();
    auto item = std::make_unique<ItemContainer>(info.ItemLocal, board_);
    // Must come before HandlerInitialize, which walks the lists that composing fills. The item is
    // not in items_ yet, so a feature that looks itself up through Get during initialisation finds
    // nothing.
    ComposeItem(*item);
    item->HandlerInitialize(info);
    return item;
}

ItemContainer& MergeItemContainerManager::Enter(std::unique_ptr<ItemContainer> made, SpawnedFrom reason,
                                                bool isSelected) {
    ItemContainer& item = *made;
    // The list may reallocate here, but item refers to the container itself, which does not move.
    items_.push_back(std::move(made));
    Discover(item);
    if (isSelected) board_.Services().Select.SetSelect(&item);
    // Published last, so a listener finds the item in the list, its type in the collection if it
    // qualifies, and the selection already made.
    base::Publish(ItemSpawn{item.ItemType(), reason});
    return item;
}

void MergeItemContainerManager::Discover(const ItemContainer& item) {
    ItemCollectionManager& collection = board_.Services().Collection;
    // An item that is hidden or in a closed row is not collected on entering.
    if (!collection.HasCollection(item.ItemType()) &&
        item.ItemLocal()->Visibility == ItemVisibility::Visible && item.UnlockAreaChecker().IsUnlockArea())
        collection.AddCollection(item.ItemType());
}

void MergeItemContainerManager::RevealNeighbours(Coord coord) {
    for (const Coord cell : coord.GetNearHorizontalAndVertical()) {
        const ItemContainer* hidden = Get(cell);
        if (!hidden || hidden->ItemLocal()->Visibility != ItemVisibility::HiddenWithVisibleInside) continue;
        // Only the effect and the sound depend on the row being open; the item is revealed in a
        // closed row too.
        if (hidden->UnlockAreaChecker().IsUnlockArea()) {
            board_.Services().BoardEffect.SpawnDestroyMergeItem(cell);
            board_.Services().Sound.PlaySfx("qx_unpack_box");
        }
        const ItemType type = hidden->ItemType();
        // The old item has to go first, as the new one takes the same cell. CreateByUnhidden
        // reveals no neighbours itself, so the opening spreads one cell from the unlocked item and
        // no further.
        Remove(cell);
        CreateByUnhidden(type, cell);
    }
}

void MergeItemContainerManager::Remove(const MergeItemLocal* saved) {
    RefuseWhileProcessing();
    ItemContainer* leaving = Get(saved);
    // Null, or a record without a live item, ends here, so removing the same item twice does no
    // harm.
    if (!leaving) return;
    // Both calls come while the item is still listed and its cell still filled, so its features
    // can look up where they stand.
    leaving->Dispose();
    leaving->Removed();
    const auto place = std::ranges::find(items_, leaving, &std::unique_ptr<ItemContainer>::get);
    // This leaves a null pointer in items_, which Get would dereference, so the erase must follow
    // before anything searches the list.
    KeepUntilFrameEnds(std::move(*place));
    items_.erase(place);
    // The kept container still holds the record, so saved stays valid even if the cell was its
    // only other owner.
    cells_.Remove(saved);
    base::Publish(ItemRemove{});
}

// Whoever removes an item, or hears of it, may be in the middle of using it.
void MergeItemContainerManager::KeepUntilFrameEnds(std::unique_ptr<ItemContainer> item) {
    left_.push_back(std::move(item));
    if (!freeing_) freeing_ = base::Scheduler::Current().EndOfFrame([this] { left_.clear(); });
}

void MergeItemContainerManager::Remove(Coord coord) {
    Remove(cells_.Get(coord).get());
}

void MergeItemContainerManager::Move(const MergeItemPtr& item, Coord coord) {
    const MergeItemPtr moved = item;  // the cell that is emptied may be what holds it
    // Emptied before the search for a free cell, so that the old place counts as one. On a full
    // board, moving from (1,1) to (1,2) leaves only (1,1) free for the displaced item, and the two
    // swap. Moving an item onto its own cell finds nobody there and simply puts it back.
    cells_.Remove(moved.get());
    const MergeItemPtr displaced = cells_.Get(coord);
    const auto free = displaced ? board_.SlotManager().GetEmptyAnyCoord(coord) : std::nullopt;
    // With nowhere to go, the displaced item gives up its container and waits in the stack, while
    // its record lives on.
    if (displaced && !free) SetAside(displaced);
    cells_.SetItem(moved, coord);
    if (free) cells_.SetItem(displaced, *free);
    base::Publish(ItemMove{});
}

void MergeItemContainerManager::SetAside(const MergeItemPtr& item) {
    board_.Data()->InsertStack(item);
    Remove(item.get());
    base::Publish(ItemStackPush{item->ItemType});
}

ItemContainer* MergeItemContainerManager::Get(Coord coord) const {
    return Get(cells_.Get(coord).get());
}

ItemContainer* MergeItemContainerManager::Get(const MergeItemLocal* saved) const {
    // Matches by the identity of the record, so two items of the same type are never confused. An
    // empty cell gives a null record, which matches no item made from a real one.
    const auto found =
        std::ranges::find(items_, saved, [](const auto& item) { return item->ItemLocal().get(); });
    return found == items_.end() ? nullptr : found->get();
}

std::optional<Coord> MergeItemContainerManager::GetCoord(const MergeItemLocal* item) const {
    return cells_.GetCoord(item);
}

int MergeItemContainerManager::GetIndex(const MergeItemLocal* item) const {
    return cells_.GetIndex(item);
}

bool MergeItemContainerManager::Contains(const ItemContainer* item) const {
    // Compares addresses without touching item, so it can be asked about a container that may be
    // gone. One that waits in left_ counts as absent.
    return std::ranges::find(items_, item, &std::unique_ptr<ItemContainer>::get) != items_.end();
}

void MergeItemContainerManager::RefuseWhileProcessing() const {
    // Adding or erasing would invalidate the iterators of the loops below, so this throws before
    // the list is touched.
    if (isProcessing_) throw std::logic_error("No item may come or leave while the board processes them");
}

void MergeItemContainerManager::ProcessAllItem(float deltaTime) {
    const base::During processing(isProcessing_);
    for (const auto& item : items_) item->Process(deltaTime);
}

void MergeItemContainerManager::ProcessAllItemLate() {
    // The late pass is guarded like the first: here too, features must put off changes to the
    // board until the end of the frame.
    const base::During processing(isProcessing_);
    for (const auto& item : items_) item->LateProcess();
}

void MergeItemContainerManager::Dispose() {
    // Neither Removed nor cells_.Remove is called: the board is being left, not emptied, and the
    // records keep their cells for the next visit.
    for (const auto& item : items_) item->Dispose();
    // exchange empties items_ before the containers are set aside, so lookups find nothing from
    // here on.
    for (auto& item : std::exchange(items_, {})) KeepUntilFrameEnds(std::move(item));
}

}  // namespace QX

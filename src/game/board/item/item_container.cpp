/*
 * Passes each phase of an item's life on to its features, by walking the list that Add filled for
 * that phase, in the order of adding. Work that would change the board waits in disposable_ until
 * the end of the frame, so an item that is disposed before then drops it. A request to be replaced
 * counts once, and the item's cell goes from it to the successor.
 */
#include "game/board/item/item_container.h"

#include "base/scheduler.h"
#include "game/board/board_services.h"
#include "game/board/merge_board_container.h"
#include "game/data/enums/item_names.h"

namespace QX {

ItemContainer::ItemContainer(MergeItemPtr itemLocal, MergeBoardContainer& board)
    : itemLocal_(std::move(itemLocal)), board_(board) {}

ItemContainer::~ItemContainer() {
    disposable_.Dispose();  // nothing calls the features while they go
}

BoardServices& ItemContainer::Services() const {
    return board_.Services();
}

bool ItemContainer::InventoryCanBeAdded() const {
    const auto* check = TryResolve<IItemInventoryCanBeAdded>();
    return check && check->InventoryCanBeAdded();
}

void ItemContainer::AtEndOfFrame(std::function<void()> action) {
    disposable_.Add(base::Scheduler::Current().EndOfFrame(std::move(action)));
}

void ItemContainer::ReplaceAtEndOfFrame(Successor successor) {
    // exchange returns the old flag while setting it: the first request sees false and goes on, a
    // second one sees true and its successor is dropped.
    if (std::exchange(isLeaving_, true)) return;
    AtEndOfFrame([this, successor = std::move(successor)] {
        // Read before Remove, which empties the cell.
        const auto cell = coord_->Coord();
        if (!cell) return;
        MergeItemContainerManager& items = board_.ItemContainerManager();
        items.Remove(itemLocal_.get());
        successor(items, *cell);
    });
}

void ItemContainer::HandlerInitialize(const ItemSpawnInfo& info) {
    // Decided once, before any feature initialises; later changes to the record do not reopen it.
    skipBoosterProcess_ = IsNeverBoosted();
    for (auto* feature : initializes_) feature->HandlerInitialize(info);
    if (lateInitializes_.empty()) return;
    AtEndOfFrame([this] {
        for (auto* feature : lateInitializes_) feature->HandlerLateInitialize();
    });
}

bool ItemContainer::IsNeverBoosted() const {
    const MergeItemLocal& item = *itemLocal_;
    return DataItem::GetCategory(item.ItemType) == ItemCategory::MagicTimer || item.InsideBubble ||
           item.Lock || item.Visibility != ItemVisibility::Visible || productProgress_.empty();
}

void ItemContainer::Process(float deltaTime) {
    for (auto* feature : processes_) feature->HandlerProcess(deltaTime);
}

void ItemContainer::LateProcess() {
    for (auto* feature : lateProcesses_) feature->HandlerLateProcess();
}

void ItemContainer::BoosterProcess(float deltaTime) {
    if (skipBoosterProcess_) return;
    // Marked before the extra time is spent. After a step of 0.02, a booster passing 0.02 brings
    // the features to 0.04.
    if (boosterEffect_) boosterEffect_->Apply();
    Process(deltaTime);
}

void ItemContainer::Dispose() {
    // hasLeft_ is set last, so a feature that asks during its own disposal still hears false.
    for (auto* feature : disposables_) feature->HandlerDispose();
    disposable_.Dispose();
    hasLeft_ = true;
}

void ItemContainer::Removed() {
    for (auto* feature : removes_) feature->HandlerItemRemoved();
}

}  // namespace QX

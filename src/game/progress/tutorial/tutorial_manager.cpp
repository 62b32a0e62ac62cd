/*
 * Answers what the player may do at this point of the tutorial, working from three parts of the
 * save: the lists of fixed items, the steps done and the quests completed. Boxes take their fixed
 * items from the front of a list until it is empty. While the toolbox list still has items,
 * certain pairs of steps hold the toolboxes back, and PossibleReachingProduct turns that into a
 * stream. The item lookups go through the saved main board and return the live containers, so that
 * a lesson can point at them.
 */
#include "game/progress/tutorial/tutorial_manager.h"

#include <algorithm>
#include <array>

#include "game/board/merge_board_manager.h"
#include "game/board/services/item_inventory_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/data_item.h"
#include "game/util/reactive_extensions.h"

namespace QX {

using FixedItems = base::ReactiveCollection<ItemType>;
using Step = TutorialStep;

// A newer manager may have put itself into Instance before this one dies, and that entry must
// stay.
TutorialManager::~TutorialManager() {
    if (Instance == this) Instance = nullptr;
}

static bool HasAny(const FixedItems& items) {
    return items.Count() > 0;
}

// The list must not be empty, so callers ask the matching Has method first. A list of A, B, C
// gives A and keeps B, C.
static ItemType Pop(FixedItems& items) {
    const ItemType first = items[0];
    items.RemoveAt(0);
    return first;
}

// --- Items of the first boxes ---------------------------------------------------------------------------

bool TutorialManager::HasFixedBlueChest01() const {
    return HasAny(userData_.Tutorial->FixedBlueChest01);
}
ItemType TutorialManager::PopFixedBlueChest01() {
    return Pop(userData_.Tutorial->FixedBlueChest01);
}
bool TutorialManager::HasFixedBrownChest01() const {
    return HasAny(userData_.Tutorial->FixedBrwonChest01);
}
ItemType TutorialManager::PopFixedBrownChest01() {
    return Pop(userData_.Tutorial->FixedBrwonChest01);
}
bool TutorialManager::HasFixedGardenToolbox() const {
    return HasAny(userData_.Tutorial->FixedGardenToolbox);
}

ItemType TutorialManager::PopFixedGardenToolbox() {
    const ItemType first = Pop(userData_.Tutorial->FixedGardenToolbox);
    // Only the toolbox counts what it has handed out; the two chests just shrink their lists.
    auto& created = userData_.Tutorial->CreateFixedProductCnt;
    created.SetValue(created.Value() + 1);
    return first;
}

// --- Holding the toolboxes ------------------------------------------------------------------------------

// From the first step's end to the second one's they give nothing.
static constexpr std::array<std::pair<Step, Step>, 5> Windows{{
    {Step::ProductItem1, Step::QuestClear1000},
    {Step::ProductItem2, Step::QuestClear1010},
    {Step::ProductItem3, Step::QuestClear1020},
    {Step::QuestClear1020, Step::Task01},
    {Step::ProductItem4, Step::LobbyDesign5},
}};

// One open window is enough. ProductItem1 done and QuestClear1000 not done means held; after
// QuestClear1000 the toolboxes are free until ProductItem2. QuestClear1020 ends the third window
// and begins the fourth, so the hold runs from ProductItem3 to Task01 without a gap. Once the
// fixed items are used up nothing is held, whatever the steps say.
bool TutorialManager::IsHeld() const {
    return HasFixedGardenToolbox() && std::ranges::any_of(Windows, [this](const auto& window) {
               return IsDone(window.first) && !IsDone(window.second);
           });
}

base::Observable<bool> TutorialManager::PossibleReachingProduct() const {
    base::Observable<base::Unit> changes =
        WithoutValue(userData_.Tutorial->FixedGardenToolbox.ObserveCountChanged(true));
    // The sources only say when to look again; the answer is worked out afresh each time.
    // QuestClear1020 stands in two windows and so is merged twice, and DistinctUntilChanged
    // swallows the repeat.
    for (const auto& [first, second] : Windows)
        changes = Merge(changes, WithoutValue(userData_.Tutorial->GetStep(first).Changes()),
                        WithoutValue(userData_.Tutorial->GetStep(second).Changes()));
    return changes.Map([this](base::Unit) { return !IsHeld() || HasGardenTool(); }).DistinctUntilChanged();
}

// Who has got that far can do without the lessons.
bool TutorialManager::HasGardenTool() const {
    // Reads the saved main board, whichever board is played. A tool of level 4 is enough and one
    // of level 3 is not; empty places, locked items and hidden ones do not count.
    return std::ranges::any_of(
        userData_.DictBoardLocals.At(MergeBoardIdent::Main)->BoardItems, [](const MergeItemPtr& item) {
            return item && DataItem::GetCategory(item->ItemType) == ItemCategory::GardenTool && !item->Lock &&
                   item->Visibility == ItemVisibility::Visible && DataItem::GetLevel(item->ItemType) > 3;
        });
}

// Two separate stretches: with LobbyDesign3 done and LobbyDesign4 still open the answer is false.
bool TutorialManager::IsTutorialProcess() const {
    return (IsDone(Step::LobbyDesign1) && !IsDone(Step::LobbyDesign3)) ||
           (IsDone(Step::LobbyDesign4) && !IsDone(Step::LobbyDesign5));
}

// --- Items of the board ---------------------------------------------------------------------------------

std::vector<ItemContainer*> TutorialManager::GetItems(ItemType type) const {
    std::vector<ItemContainer*> items;
    MergeBoardContainer* const live = boards_->BoardContainer().Value();
    if (!live || live->BoardIdent() != MergeBoardIdent::Main) return items;
    for (const MergeItemPtr& saved : live->Data()->BoardItems) {
        // Locked items pass here on purpose, since GetMergeItems may use one as its second. Who
        // needs a free item must test the lock too.
        if (!saved || saved->ItemType != type || saved->InsideBubble ||
            saved->Visibility != ItemVisibility::Visible)
            continue;
        // A saved item without a live container is left out, so callers get no null entries.
        if (ItemContainer* const item = live->ItemContainerManager().Get(saved.get())) items.push_back(item);
    }
    return items;
}

static bool IsUnlocked(const ItemContainer* item) {
    return !item->ItemLocal()->Lock;
}

ItemContainer* TutorialManager::GetItem(ItemType type) const {
    const auto items = GetItems(type);
    const auto found = std::ranges::find_if(items, IsUnlocked);
    return found == items.end() ? nullptr : *found;
}

std::optional<std::pair<ItemContainer*, ItemContainer*>> TutorialManager::GetMergeItems(ItemType type) const {
    auto items = GetItems(type);
    const auto first = std::ranges::find_if(items, IsUnlocked);
    if (first == items.end() || items.size() < 2) return {};
    // Brings the first unlocked item to the front and keeps the others in order. From locked A,
    // locked B, free C, free D it makes C, A, B, D, and the pair is C and A.
    std::rotate(items.begin(), first, first + 1);
    return std::pair(items[0], items[1]);
}

// --- Features -------------------------------------------------------------------------------------------

bool TutorialManager::IsAnyPlaceFree() const {
    // No live board counts as room, so PossibleSale then rests on the shop sale alone. The bag
    // counts only once its feature is open.
    MergeBoardContainer* const board = boards_->BoardContainer().Value();
    return !board || board->SlotManager().GetEmptyCount() > 0 ||
           (PossibleInventory() && inventory_->PossiblePush());
}

// What the first wishes are made of comes only once.
static bool IsScripted(ItemType type) {
    const ItemCategory category = DataItem::GetCategory(type);
    return category == ItemCategory::GardenTool || category == ItemCategory::GardenGloves ||
           category == ItemCategory::GardenToolbox;
}

// Before quest 1130 selling is a way out of a full board and bag only. Even then garden tools,
// gloves and toolboxes stay unsaleable until quest 1030.
bool TutorialManager::PossibleSale(ItemType type) const {
    return PossibleShopSale() || (!IsAnyPlaceFree() && (IsCompleted(1030) || !IsScripted(type)));
}

// Completing 1040 turns this to true; completing 1050 afterwards sends nothing more.
base::Observable<bool> TutorialManager::ObservableInventory() const {
    return userData_.Quest->Completed.ObserveCountChanged(true)
        .Map([this](int) { return PossibleInventory(); })
        .DistinctUntilChanged();
}
base::Observable<bool> TutorialManager::ObservableShopSale() const {
    return userData_.Quest->Completed.ObserveCountChanged(true)
        .Map([this](int) { return PossibleShopSale(); })
        .DistinctUntilChanged();
}

}  // namespace QX

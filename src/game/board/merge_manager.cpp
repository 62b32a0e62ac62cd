/*
 * Decides whether one item may be dropped on another and carries the drop out. PossibleMerge
 * allows two cases: equal items that become the next of their kind, and a bubble popper that frees
 * what sits in a bubble. Merge removes both items, puts the result into the target's cell and, for
 * equal items only, adds extras, perhaps a bubble, and the statistics. It does not check the pair
 * again, so PossibleMerge has to be asked first. ItemMerge is published last, when the board holds
 * the result.
 */
#include "game/board/merge_manager.h"

#include <limits>
#include <string>

#include "game/board/board_services.h"
#include "game/board/calculations.h"
#include "game/board/merge_board_container.h"
#include "game/board/neighbours.h"
#include "game/board/services/item_stack_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/util/reactive_numbers.h"

namespace QX {

namespace {

constexpr int FirstLevelWithBubbles = 3;

// The dearest bubble that an item bursts, in diamonds.
int LargestBubble(ItemType type) {
    // The value is an inclusive limit on the unlock price: 30 still passes for BubblePop_01, 31
    // needs BubblePop_02, and above 100 only BubblePop_03 will do.
    switch (type) {
        case ItemType::BubblePop_01:
            return 30;
        case ItemType::BubblePop_02:
            return 100;
        case ItemType::BubblePop_03:
            return std::numeric_limits<int>::max();
        default:
            return 0;
    }
}

bool IsFreeAndVisible(const MergeItemLocal& item) {
    return !item.Lock && item.Visibility == ItemVisibility::Visible;
}

}  // namespace

bool MergeManager::PossibleMerge(const ItemContainer& from, const ItemContainer& to) const {
    // Neither side may be without a cell, since Merge takes the target's coordinate without
    // checking it.
    if (&from == &to || !from.Coord().Coord() || !to.Coord().Coord()) return false;
    if (PossibleMergeBubblePop(from, to)) return true;
    return from.ItemType() == to.ItemType() && from.ItemMergeAble().PossibleMerge() &&
           to.ItemMergeAble().PossibleMerge();
}

bool MergeManager::PossibleMergeBubblePop(const ItemContainer& from, const ItemContainer& to) const {
    return to.ItemLocal()->InsideBubble && IsFreeAndVisible(*to.ItemLocal()) &&
           DataItem::GetCategory(from.ItemType()) == ItemCategory::BubblePop &&
           IsFreeAndVisible(*from.ItemLocal()) &&
           CalcBubble::BubbleUnlockJewel(to.ItemType()) <= LargestBubble(from.ItemType());
}

void MergeManager::Merge(ItemContainer& from, ItemContainer& to) {
    MergeItemContainerManager& items = board_.ItemContainerManager();
    const Coord coord = to.Coord().Coord().value();
    // The records are held here because their types are still read after Remove; the seed and the
    // kind of merge are settled while both items are on the board.
    const MergeItemPtr fromLocal = from.ItemLocal();
    const MergeItemPtr toLocal = to.ItemLocal();
    const int seed = MergeItemLocalExtension::RandomSeedMerge(*fromLocal, *toLocal);
    const bool isBubblePop = PossibleMergeBubblePop(from, to);

    PlayMergeOut(from, to);
    // The target's cell must be free before the result is created in it, so both items go first.
    items.Remove(fromLocal.get());
    items.Remove(toLocal.get());
    items.RevealNeighbours(coord);

    // When a bubble bursts this stays the target's own type, so ItemMerge carries the same type in
    // To and NewItem.
    ItemType created = toLocal->ItemType;
    if (isBubblePop) {
        items.CreateByBubble(created, coord, true);
    } else {
        const ItemRow& row = *DataItem::GetData(toLocal->ItemType);
        created = DataItem::GetDataMergeItem(toLocal->ItemType)->ItemType();
        items.CreateByMerge(MergeItemLocalFactory::CreateDefault(created), coord, fromLocal.get(),
                            toLocal.get());
        // Extras take free cells before the bubble does: with one cell left and one extra, the
        // extra gets it and no bubble appears.
        for (const ItemRow* extra : row.GetAllMergeSpawnData()) MergeSpawnItem(*extra, coord);
        MergeSpawnBubbleItem(created, seed, coord);
        items.TryCreateEventItem(coord, CreateType::Merge);
        CountMerge(created);
        board_.Services().AppEvent.LogEvent_InGame_Merged(row.Name);
    }
    base::Publish(ItemMerge{fromLocal->ItemType, toLocal->ItemType, created});
}

void MergeManager::PlayMergeOut(const ItemContainer& from, const ItemContainer& to) {
    const auto* fromFacade = from.TryResolve<IItemFacade>()->Facade();
    const auto* toFacade = to.TryResolve<IItemFacade>()->Facade();
    if (fromFacade && toFacade)
        board_.Services().BoardEffect.MergeOutEffect(from.ItemType(), fromFacade->Position(),
                                                     toFacade->Position());
}

// A full board does not lose the extra: it goes to the stack instead, without the sound.
void MergeManager::MergeSpawnItem(const ItemRow& row, Coord coord) {
    const MergeItemPtr item = MergeItemLocalFactory::CreateDefault(row.ItemType());
    const auto free = board_.SlotManager().GetEmptyAnyCoord(coord);
    if (!free) return board_.Services().Stack.Push(item);
    board_.ItemContainerManager().CreateFromCoord(item, *free, coord);
    const ItemCategory category = DataItem::GetCategory(item->ItemType);
    if (category == ItemCategory::XP || category == ItemCategory::Event_XP)
        board_.Services().Sound.PlaySfx("qx_xp_spawn");
}

// Unlike an extra, the bubble is given up when no cell is free. The seed comes from the two merged
// items, taken by Merge before they left.
void MergeManager::MergeSpawnBubbleItem(ItemType type, int seed, Coord coord) {
    const BoardServices& services = board_.Services();
    if (services.User.Level.Value() < FirstLevelWithBubbles || !services.Tutorial.PossibleBubble() ||
        !CalcBubble::SpawnBubble(type, seed))
        return;
    const auto free = board_.SlotManager().GetEmptyAnyCoord(coord);
    if (!free) return;
    const MergeItemPtr item = MergeItemLocalFactory::CreateDefault(type);
    item->InsideBubble = true;
    board_.ItemContainerManager().CreateFromCoord(item, *free, coord);
}

// Expects the type that the merge made, not those that went in. Levels below 4 leave no level
// statistic, 4 to 8 have one each, and 9 upwards share one.
void MergeManager::CountMerge(ItemType type) {
    IAppEventManager& statistics = board_.Services().AppEvent;
    const ItemCategory category = DataItem::GetCategory(type);
    const bool isLast = DataItem::IsMaxLevel(type);
    if (isLast && category == ItemCategory::XP) statistics.LogDBEvent("merge_max_xp");
    if (isLast && category == ItemCategory::Gold) statistics.LogDBEvent("merge_max_gold");
    if (isLast && category == ItemCategory::Jewel) statistics.LogDBEvent("merge_max_jewel");

    const int level = DataItem::GetLevel(type);
    if (level >= 9)
        statistics.LogDBEvent("merge_level_9_more");
    else if (level >= 4)
        statistics.LogDBEvent("merge_level_" + std::to_string(level));

    if (!EnumExtensions::IsEventBoard(board_.BoardIdent())) return;
    EventAppEventData& event = board_.Services().User.EventDataLocal->AppEventData;
    Increase(event.MergeCount);
    if (isLast && category == ItemCategory::XP) Increase(event.MainExpMaxProduced);
    if (isLast && category == ItemCategory::Event_XP) Increase(event.EventExpMaxProduced);
    int* const byLevel[] = {&event.MergeLevel4, &event.MergeLevel5, &event.MergeLevel6,
                            &event.MergeLevel7, &event.MergeLevel8, &event.MergeLevel9More};
    // Level 4 uses slot 0 and level 9 slot 5; level 11 is cut to 9 and lands in slot 5 too, which
    // keeps the index inside the six entries.
    if (level >= 4) Increase(*byLevel[std::min(level, 9) - 4]);
}

}  // namespace QX

/*
 * Waits until merges, removals, spawns and booster uses have paused for three seconds, then looks
 * for two items of one type to point out. CheckHint keeps a hint whose items are both still on the
 * board; otherwise it takes a group from FindHintItems and puts a free item and a partner into
 * itemHint_. Other subscriptions empty the hint sooner: when one of its items is gone, when the
 * board is left, or when a booster is used on a hinted item.
 */
#include "game/board/services/item_merge_hint_manager.h"

#include <algorithm>

#include "game/board/merge_board_manager.h"
#include "game/board/neighbours.h"
#include "game/util/random.h"
#include "game/util/reactive_extensions.h"

namespace QX {

namespace {

constexpr double HintDelayTimeSecond = 3;

bool IsFree(const ItemContainer* item) {
    return !item->ItemLocal()->Lock;
}

// Items that can merge, by type, in the order in which they came onto the board.
std::vector<std::vector<ItemContainer*>> PairsOf(const MergeBoardContainer& board) {
    std::vector<std::vector<ItemContainer*>> groups;
    for (const auto& item : board.ItemContainerManager().ItemContainers()) {
        if (!item->ItemMergeAble().PossibleMerge()) continue;
        const auto group = std::ranges::find(groups, item->ItemType(),
                                             [](const auto& items) { return items.front()->ItemType(); });
        if (group == groups.end())
            groups.push_back({item.get()});
        else
            group->push_back(item.get());
    }
    // A lone item has no partner. With three items of one type and one of another, only the group
    // of three is left.
    std::erase_if(groups, [](const auto& items) { return items.size() < 2; });
    return groups;
}

}  // namespace

ItemMergeHintManager::ItemMergeHintManager(MergeBoardManager& boardManager, BoardServices& services,
                                           SceneDisposable& disposable)
    : boardManager_(boardManager), services_(services) {
    // StartWith counts as a first event, so a check follows even when the player does nothing
    // after the start.
    disposable +=
        Merge(WithoutValue(base::Receive<ItemMerge>()), WithoutValue(base::Receive<ItemRemove>()),
              WithoutValue(base::Receive<ItemSpawn>()), WithoutValue(base::Receive<ActivationBooster>()))
            .StartWith({})
            .BatchFrame()
            .Throttle(HintDelayTimeSecond)
            .Subscribe([this](const base::Unit&) { CheckHint(); });
    disposable += base::Receive<ItemRemove>().Subscribe([this](const ItemRemove&) { ClearIfGone(); });
    disposable += boardManager.ObserveLeave().Subscribe([this](const base::Unit&) { Clear(); });
    disposable += base::Receive<ActivationBooster>().Subscribe([this](const ActivationBooster& booster) {
        if (itemHint_.Contains(booster.Item)) Clear();
    });
}

void ItemMergeHintManager::ClearIfGone() {
    const auto* board = boardManager_.BoardContainer().Value();
    if (board && !StillStands(*board)) Clear();
}

bool ItemMergeHintManager::StillStands(const MergeBoardContainer& board) const {
    // all_of is true for an empty range. Without the test for emptiness CheckHint would take an
    // empty hint for one that still stands and would never search.
    return !itemHint_.IsEmpty() && std::ranges::all_of(itemHint_, [&](const ItemContainer* item) {
        return board.ItemContainerManager().Contains(item);
    });
}

void ItemMergeHintManager::CheckHint() {
    const auto* board = boardManager_.BoardContainer().Value();
    if (!board || StillStands(*board)) return;
    Clear();
    Items items = FindHintItems(*board);
    SequenceExtensions::Shuffle(items);
    const auto first = std::ranges::find_if(items, IsFree);
    // FindHintItems returns either nothing or a group with at least one free item, so getting here
    // means that no group qualified.
    if (first == items.end()) return services_.AppEvent.LogDBEvent("merge_impossible");
    ItemContainer* const free = *first;
    items.erase(first);
    // A partner in a web is preferred. The group had at least two items, so front() still exists
    // after the erase.
    const auto inWeb = std::ranges::find_if_not(items, IsFree);
    itemHint_.Add(free);
    itemHint_.Add(inWeb != items.end() ? *inWeb : items.front());
}

ItemMergeHintManager::Items ItemMergeHintManager::FindHintItems(const MergeBoardContainer& board) const {
    auto groups = PairsOf(board);
    SequenceExtensions::Shuffle(groups);
    // Four passes, the quest rule outweighing the web rule: two free items that no quest wants win
    // over a pair that would free an item but is wanted by a quest. The groups are shuffled, so
    // within a pass the choice is random.
    for (const bool mayBeAskedFor : {false, true})
        for (const bool mustFreeOne : {true, false})
            for (const Items& items : groups)
                if (std::ranges::any_of(items, IsFree) &&
                    (!mustFreeOne || !std::ranges::all_of(items, IsFree)) &&
                    (mayBeAskedFor || !IsQuestItem(board, items.front()->ItemType())))
                    return items;
    return {};
}

bool ItemMergeHintManager::IsQuestItem(const MergeBoardContainer& board, ItemType type) const {
    const MergeBoardIdent ident = board.BoardIdent();
    if (EnumExtensions::IsMainBoard(ident)) return services_.Quest.IsQuestItem(type);
    if (EnumExtensions::IsEventBoard(ident)) return services_.EventQuest.IsQuestItem(type);
    if (EnumExtensions::IsFlowerGarden(ident)) return services_.FlowerFactoryQuest.IsQuestItem(type);
    return false;
}

}  // namespace QX

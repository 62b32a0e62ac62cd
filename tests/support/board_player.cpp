/*
 * Plays the merge board without a person. Act does at most one thing for each call, trying the
 * possibilities in a fixed order, and the Play methods repeat it and let game time pass in
 * between. What to merge or tap is chosen by a score, what to keep or sell by a rank, and both ask
 * wishes_ what the guests still need. The choice is the same for both ways of playing up to the
 * last step, where the hands either tap and drag through the driver or call the board's services.
 * Time played and time away are counted apart, and the diary and the summary are written from
 * them.
 */
#include "tests/support/board_player.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include <fmt/format.h>

#include "base/clock.h"
#include "base/message_broker.h"
#include "engine/core/app.h"
#include "engine/core/scene.h"
#include "game/board/board_services.h"
#include "game/board/merge_board_manager.h"
#include "game/board/services/item_chest_manager.h"
#include "game/board/services/item_inventory_manager.h"
#include "game/board/services/item_sale_manager.h"
#include "game/board/services/item_select_manager.h"
#include "game/board/services/item_stack_manager.h"
#include "game/board/services/owned_items.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/ui/ui_view_manager.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

using namespace QX;

namespace {

constexpr double SecondsPerAction = 1.5;
constexpr double HoursBetweenVisits = 4;
constexpr double NightHours = 8;
constexpr int CellsToKeepFree = 3;     // for what a merge or a tap may bring along
constexpr int CellsForPlay = 15;       // with so many free he also makes what nobody wishes for
constexpr int LeastLevelForBag = 4;    // what took less work is sold
constexpr int MostForPlaceInBag = 30;  // diamonds

// Looks the board up anew each time, so that no helper holds on to one that has closed. Without a
// board it throws, and so does whatever uses Items or FreeCells.
MergeBoardContainer& Board() {
    auto* const board =
        MergeBoardManager::Instance ? MergeBoardManager::Instance->BoardContainer().Value() : nullptr;
    if (!board) throw DriverFailure("no board is being played");
    return *board;
}

auto Items() {
    return Board().ItemContainerManager().ItemContainers();
}
int FreeCells() {
    return Board().SlotManager().GetEmptyCount();
}
Coord CellOf(const ItemContainer& item) {
    return item.Coord().Coord().value();
}
// Cells count from 0 and their names from 1: x 0 and y 2 give "c1r3".
std::string PlaceOf(Coord cell) {
    return fmt::format("c{}r{}", cell.x + 1, cell.y + 1);
}

bool IsCovered(const ItemContainer& item) {
    return item.ItemLocal()->Visibility != ItemVisibility::Visible;
}
// A source itself, or on the way to one.
bool LeadsToSource(const ItemRow* row) {
    // Climbs from the item to what two of it merge into, and so on, until a row has products or
    // the chain ends.
    for (; row; row = DataItem::GetDataMergeItem(row->ItemType()))
        if (row->ReachingProduct || row->SelfReachingProduct) return true;
    return false;
}

}  // namespace

BoardPlayer::BoardPlayer(GameDriver& game, bool withFingers, bool servesAll)
    : game_(game), wishes_(servesAll), withFingers_(withFingers) {
    // What already lies open at the start counts as seen, so the diary tells of later arrivals
    // only.
    for (const auto& item : Items())
        if (!item->ItemLocal()->Lock) seen_.insert(item->ItemType());
    arrivals_ = base::Receive<ItemSpawn>().Subscribe([this](const ItemSpawn& spawn) {
        if (spawn.spawnedFrom == SpawnedFrom::ByUnhidden) return;  // it is still in a web
        const ItemRow* const row = DataItem::GetData(spawn.itemType);
        // insert comes first in the condition, so a type is remembered even if it is not worth a
        // note, and none is noted twice.
        if (seen_.insert(spawn.itemType).second && row && (row->ReachingProduct || row->Chest))
            Note("first " + row->Name);
    });
}

void BoardPlayer::PlayVisit(int energyToKeep) {
    // Stays in force after the visit: a later Play or PlayUntil keeps the same energy back.
    energyToKeep_ = energyToKeep;
    // An event's board may close under his hands.
    while (MergeBoardManager::Instance->BoardContainer().Value() && Act()) Pass(SecondsPerAction);
}

void BoardPlayer::Play(double minutes) {
    for (const double end = played_ + minutes * 60; played_ < end;) {
        const bool isIdle = !Act();
        // Time passes even when there was nothing to do; otherwise played_ would stand still and
        // the loop would not end.
        Pass(SecondsPerAction);
        if (isIdle) idle_ += SecondsPerAction;
    }
}

void BoardPlayer::PlayUntil(const std::string& itemName) {
    const ItemRow* const wanted = DataItem::GetDataByName(itemName);
    if (!wanted) throw DriverFailure("there is no item '" + itemName + "'");
    const auto isThere = [&] {
        return std::ranges::any_of(Items(), [&](const auto& item) {
            return item->ItemType() == wanted->ItemType() && item->ProcessAble();
        });
    };
    constexpr double mostSeconds = 14 * 24 * 3600;
    while (!isThere()) {
        // Hours away count as well. The limit is looked at between actions, so the last absence
        // may overshoot it.
        if (played_ + away_ > mostSeconds)
            throw DriverFailure("two weeks brought no " + itemName + "\n" + Diary());
        if (Act())
            Pass(SecondsPerAction);
        else
            Leave();
    }
    Note("reached " + itemName);
}

// ---- What to do next

bool BoardPlayer::Act() {
    LevelManager::Inastance->ReachLevel();  // those that the level's view, already open, did not take
    // exchange stores the new level while the old one is compared, so a rise is noted once and the
    // next call goes on to the board.
    if (const int level = LevelManager::Inastance->Level().Value(); level != std::exchange(level_, level)) {
        Note(fmt::format("level {}", level));
        return true;
    }
    if (withFingers_ && !UIViewManager::Instance->IsEmpty()) {
        game_.Back();  // whatever opened by itself
        return true;
    }
    // Must come before the choices below, since IsSpare and PromiseOf rely on what wishes_ knows.
    wishes_.Refresh();
    if (const int wish = wishes_.HandIn()) {
        ++counts_["wishes"];
        Note(fmt::format("served {}", wish));
        return true;
    }
    // The first that returns true ends the row. Merging, which frees a cell, comes before whatever
    // brings new items, and selling is the last resort.
    return MergeBest() || TakeFromBag() || TakeReward() || UseChest() || TapBest() || MakeRoom();
}

bool BoardPlayer::TakeReward() {
    if (Board().Data()->Stack.IsEmpty() || FreeCells() < CellsToKeepFree) return false;
    if (withFingers_)
        game_.Tap("StackButton/Button");
    else
        Board().Services().Stack.Pop();
    return true;
}

int BoardPlayer::CoversAround(Coord cell) const {
    return static_cast<int>(std::ranges::count_if(cell.GetNearHorizontalAndVertical(), [](Coord near) {
        const ItemContainer* const item = Board().ItemContainerManager().Get(near);
        return item && IsCovered(*item);
    }));
}

// Whether so many of them can go without a neighbour missing them.
bool BoardPlayer::IsSpare(ItemType type, int used) const {
    // With 2 needed and 5 usable, a merge of two leaves 3 and is allowed; with 3 usable it would
    // leave 1 and is not. What nobody needs is spare in any number.
    const int needed = wishes_.Needed(type);
    return needed == 0 || SceneService<OwnedItems>().GetTotalUsableItemCount(type) - used >= needed;
}

// What frees something is best.
int BoardPlayer::Promise(const ItemContainer& from, const ItemContainer& to) const {
    if (from.ItemType() != to.ItemType()) return -1;  // most of them, and quickly told
    if (!from.ItemMoveAble().PossibleMove() || !Board().MergeManager().PossibleMerge(from, to)) return -1;
    // A locked target is not counted among those used up, so such a merge costs one item instead
    // of two.
    if (!IsSpare(from.ItemType(), to.ItemLocal()->Lock ? 1 : 2)) return -1;
    // The 10 outweighs the at most four neighbours: a locked target with no cover around it (10)
    // beats an open one with four (4).
    return (to.ItemLocal()->Lock ? 10 : 0) + CoversAround(CellOf(to));
}

bool BoardPlayer::MergeBest() {
    ItemContainer *from = nullptr, *to = nullptr;
    // An ordinary merge has a promise of 0, so the search must start below that.
    int best = -1;
    // Both directions are tried, because moving one item onto the other may be possible when the
    // reverse is not.
    for (const auto& one : Items())
        for (const auto& other : Items())
            if (const int promise = Promise(*one, *other); promise > best) {
                best = promise;
                from = one.get();
                to = other.get();
            }
    if (!from) return false;
    MergeItems(*from, *to);
    return true;
}

bool BoardPlayer::UseChest() {
    for (const auto& item : Items()) {
        auto* const chest = item->TryResolve<IItemChest>();
        if (!chest || !item->ProcessAble()) continue;
        // An opened chest waits while there is too little room, and the search goes on with the
        // next one. A closed chest is started only while no other is opening.
        if (chest->ChestState().Value() == ChestState::Opened && FreeCells() >= CellsToKeepFree) {
            ++counts_["taken from chests"];
            Tap(*item);
            return true;
        }
        if (chest->ChestState().Value() == ChestState::NotOpen &&
            !Board().Services().Chest.OpeningChest().Value()) {
            OpenChest(*item);
            return true;
        }
    }
    return false;
}

// The share of useful products, between 0 and one half. With weights 3 and 1, where the first is
// two levels ahead and the second helps nobody, it is 3 / 4 / 4 = 0.1875.
double BoardPlayer::PromiseOf(const IProductsByProbability& source) const {
    double useful = 0, all = 0;
    for (const auto& [name, weight] : source.GetProducts()) {
        const ItemRow* const row = DataItem::GetDataByName(name);
        all += weight;
        // Each level is twice the work: what is soon done comes first.
        if (const int level = row ? wishes_.LevelAhead(row->ItemType()) : 0; level > 0)
            useful += std::ldexp(weight, -level);
    }
    return all > 0 ? useful / all : 0;
}

// Scores every item that can be tapped now and takes the highest, the first among equals. A later
// rule replaces the score of an earlier one, and a score of 0 is never tapped.
bool BoardPlayer::TapBest() {
    ItemContainer* best = nullptr;
    int bestPromise = 0;
    for (const auto& item : Items()) {
        auto* const tap = item->TryResolve<IItemTap>();
        const ItemRow& row = *DataItem::GetData(item->ItemType());
        if (!tap || !tap->PossibleTap().Value() || row.Chest) continue;
        const bool isAtWork = item->Booster() && item->Booster()->IsActive();
        int promise = row.ItemTap && !isAtWork ? 1000 : 0;
        const ItemRow* const next = DataItem::GetDataMergeItem(row.ItemType());
        if (row.DisposableProduct && FreeCells() >= CellsToKeepFree && IsSpare(row.ItemType(), 1) &&
            !(next && wishes_.IsWayTo(next->ItemType())))
            promise = 500;
        // The comparison is strict: with 10 to keep he taps at 11 but not at 10.
        if (row.ReachingProduct && FreeCells() > 0 && EnergyManager::Instance->EnoughEnergy() &&
            EnergyManager::Instance->Energy().Value() > energyToKeep_) {
            const double use = PromiseOf(*row.ReachingProduct);
            const bool isForNobody = use <= 0 && !wishes_.Missing().empty();
            // While wishes are open, a source that helps none of them is left alone unless the
            // board has plenty of room. The score it may have had from the rules above is dropped
            // too.
            if (isForNobody && FreeCells() < CellsForPlay) continue;
            const bool isToolbox = DataItem::GetCategory(item->ItemType()) == ItemCategory::GardenToolbox;
            // A source of level 5 with a use of 0.1875 gets 100 + 5 + 281 = 386, less than the 500
            // of a disposable item. From a use of about 0.27 on it goes first.
            promise = 100 + row.Level + (wishes_.Missing().empty() && isToolbox ? 50 : 0) +
                      static_cast<int>(1500 * use);
        }
        if (promise <= bestPromise) continue;
        bestPromise = promise;
        best = item.get();
    }
    if (!best) return false;
    ++counts_["taps"];
    Tap(*best);
    return true;
}

// What will be a source one day waits in the bag for its twin; so does what took much work, until it is
// wished for.
bool BoardPlayer::PutIntoBag() {
    auto& bag = SceneService<ItemInventoryManager>();
    // With fingers the bag is not filled at all, and MakeRoom goes on to sell.
    if (withFingers_ || !bag.EnableInventory().Value()) return false;
    const ItemContainer* dearest = nullptr;
    // Tuples compare from the left: an item of level 2 that leads to a source outranks one of
    // level 9 that does not.
    const auto rank = [](const ItemRow& row) { return std::tuple(LeadsToSource(&row), row.Level); };
    for (const auto& item : Items()) {
        const ItemRow& row = *DataItem::GetData(item->ItemType());
        // Sources, chests and items with an effect of their own stay on the board, where they can
        // be used.
        if (!item->ProcessAble() || row.ReachingProduct || row.SelfReachingProduct || row.Chest ||
            row.ItemTap)
            continue;
        if (!LeadsToSource(&row) && (row.Level < LeastLevelForBag || wishes_.Needed(row.ItemType()) > 0 ||
                                     wishes_.IsWayTo(row.ItemType())))
            continue;
        if (!dearest || rank(row) > rank(*DataItem::GetData(dearest->ItemType()))) dearest = item.get();
    }
    if (!dearest) return false;
    const int price = bag.ExpansionGold().Value();
    // With 12 diamonds a place for 20 is out of reach; with 500 one for 40 is still too dear.
    const bool isWorthIt = price <= std::min(MostForPlaceInBag, UserData::Instance->Jewel.Value());
    // The order matters: TryExpansion is reached only when nothing more can be pushed and the
    // price is right, so no diamonds are spent on a place that is not needed yet.
    if (!bag.PossiblePush() && !(isWorthIt && bag.TryExpansion())) return false;
    bag.Push(dearest->ItemLocal());
    return true;
}

bool BoardPlayer::TakeFromBag() {
    auto& bag = SceneService<ItemInventoryManager>();
    if (!bag.EnableInventory().Value() || FreeCells() == 0) return false;
    // An item comes out when a guest needs it, or when a usable twin on the board can merge with
    // it. Pop gets a copy of the pointer, since kept refers to the bag's own entry.
    for (const MergeItemPtr& kept : bag.Inventory())
        if (wishes_.Needed(kept->ItemType) > 0 || std::ranges::any_of(Items(), [&](const auto& item) {
                return item->ItemType() == kept->ItemType && item->ProcessAble() &&
                       !DataItem::IsMaxLevel(kept->ItemType);
            }))
            return bag.Pop(MergeItemPtr(kept));
    return false;
}

// Gives away what can grow no more, then the humblest thing, as wishes of the guests would do with better
// ones.
bool BoardPlayer::MakeRoom() {
    if (FreeCells() >= CellsToKeepFree) return false;
    if (PutIntoBag()) return true;
    const ItemContainer* humblest = nullptr;
    for (const auto& item : Items()) {
        const ItemRow& row = *DataItem::GetData(item->ItemType());
        // What a guest still needs is not sold, nor is anything that may become a source. If
        // nothing else is left, the board stays full and Act returns false.
        if (!item->ProcessAble() || row.Chest || LeadsToSource(&row) || !IsSpare(row.ItemType(), 1)) continue;
        const auto rank = [this](ItemType type) {
            // false sorts before true, so what is on no way to a wish goes first, among those what
            // has reached its highest level, and then the lowest level.
            return std::tuple(wishes_.IsWayTo(type), !DataItem::IsMaxLevel(type), DataItem::GetLevel(type));
        };
        if (!humblest || rank(row.ItemType()) < rank(humblest->ItemType())) humblest = item.get();
    }
    if (!humblest) return false;
    ++counts_["sales"];
    SceneService<ItemSaleManager>().Sale(*humblest);
    return true;
}

// ---- Hands

void BoardPlayer::MergeItems(ItemContainer& from, ItemContainer& to) {
    ++counts_["merges"];
    if (withFingers_)
        game_.Drag(PlaceOf(CellOf(from)), PlaceOf(CellOf(to)));
    else
        Board().MergeManager().Merge(from, to);
}

void BoardPlayer::Tap(ItemContainer& item) {
    if (withFingers_)
        game_.Tap(PlaceOf(CellOf(item)));  // the first tap may only select it: then the next one comes
    else
        item.TryResolve<IItemTap>()->Tap();
}

void BoardPlayer::OpenChest(ItemContainer& item) {
    if (!withFingers_) return item.TryResolve<IItemChest>()->TryOpen();
    // Takes two actions: the first tap selects the chest. It is still closed at the next call, so
    // UseChest comes back to it and the button is tapped.
    if (Board().Services().Select.Select().Value() != &item)
        game_.Tap(PlaceOf(CellOf(item)));
    else
        game_.Tap("ChestOpen");
}

// ---- Time

void BoardPlayer::Pass(double seconds) {
    played_ += seconds;
    if (withFingers_) return game_.Advance(seconds);
    game_.Step(seconds);
}

void BoardPlayer::Leave() {
    // From 20:00 on the night is added, which makes 12 hours instead of 4.
    const bool isLate = base::Clock::Now().Hour() >= 20;
    const double seconds = (isLate ? NightHours + HoursBetweenVisits : HoursBetweenVisits) * 3600;
    Pass(seconds);
    // Pass has booked the absence as played, so it is moved over to away_. The sum of both, from
    // which Note takes the day and the hour, stays the same.
    played_ -= seconds;
    away_ += seconds;
    ++counts_["visits"];
}

void BoardPlayer::Note(const std::string& what) {
    // Counts from the start of the game, not by the calendar: 93784 seconds give "day 2 02:03:04".
    const int all = static_cast<int>(played_ + away_);
    diary_ += fmt::format("day {} {:02}:{:02}:{:02}, played {:.1f} min: {}\n", all / 86400 + 1,
                          all / 3600 % 24, all / 60 % 60, all % 60, played_ / 60, what);
}

std::string BoardPlayer::Summary() const {
    const auto covered = std::ranges::count_if(Items(), [](const auto& item) { return IsCovered(*item); });
    // Covered items carry the lock too, so the webs are the difference: 20 locked and 12 covered
    // make 8.
    const auto locked =
        std::ranges::count_if(Items(), [](const auto& item) { return item->ItemLocal()->Lock; });
    std::string text = fmt::format(
        "{:.1f} min played, {:.1f} idle, {:.1f} h away; energy {}; {} cells free, {} covered, {} webs",
        played_ / 60, idle_ / 60, away_ / 3600, EnergyManager::Instance->Energy().Value(), FreeCells(),
        covered, locked - covered);
    for (const auto& [what, count] : counts_) text += fmt::format(", {} {}", count, what);
    return text + "\n";
}

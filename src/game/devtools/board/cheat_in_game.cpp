/*
 * Carries out the developers' operations on the live board, the item stack and the energy.
 * Construct fetches the three managers, and each of them may be missing. LoadBoard and CacheBoard
 * hand a board to MergeBoardManager; the item operations then reach it through Live, and those
 * that fill cells go through Replace. The public fields are read when an operation runs, so an
 * edited setting counts from the next one on.
 */
#include "game/devtools/board/cheat_in_game.h"

#include "base/message_broker.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/board/services/item_stack_manager.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/enums/item_names.h"
#include "game/util/random.h"
#include "game/util/time_util.h"

namespace QX {

template <class Visit>
static void EachCell(Visit&& visit) {
    for (int y = 0; y < Define::BoardRow; ++y)
        for (int x = 0; x < Define::BoardCol; ++x) visit(Coord{x, y});
}

CheatInGame::CheatInGame() : ItemType(QX::ItemType::Energy_01) {}

void CheatInGame::Construct(base::Container& scene) {
    boardManager_ = scene.TryResolve<MergeBoardManager>();
    stackManager_ = scene.TryResolve<ItemStackManager>();
    energyManager_ = scene.TryResolve<EnergyManager>();
}

void CheatInGame::OnStart() {
    base::Start(GetLife(), LoadFirst());
}
base::Task<> CheatInGame::LoadFirst() {
    co_await base::NextFrame();
    // BoardType is read after the wait, so a change made before then still counts; None loads
    // nothing.
    LoadBoard(BoardType);
}

MergeBoardContainer* CheatInGame::Live() const {
    return boardManager_ ? boardManager_->BoardContainer().Value() : nullptr;
}
// Sees to a board first, yet still returns null when the scene has no manager, which is why the
// callers check.
MergeBoardContainer* CheatInGame::LiveOrNew() {
    CacheBoard();
    return Live();
}

// ---- Boards

void CheatInGame::LoadBoard(MergeBoardIdent ident) {
    if (ident == MergeBoardIdent::None) return;
    // Published before the new board is set, and also when there is no manager to set it.
    base::Publish(ClearInGame{});
    if (boardManager_) boardManager_->Init(ident);
}

void CheatInGame::CacheBoard() {
    // A live board stays as it is; otherwise each CreateItem would begin on a new one.
    if (boardManager_ && !Live())
        boardManager_->Init(
            std::make_shared<MergeBoardLocal>(MergeBoardIdent::Test, Define::BoardCol, Define::BoardRow));
}

// ---- Items

MergeItemPtr CheatInGame::NewItem() const {
    return std::make_shared<MergeItemLocal>(ItemType, TimeUtil::Now(), Visibility, Bubble, Lock);
}

void CheatInGame::Replace(MergeBoardContainer& board, const MergeItemPtr& item, QX::Coord cell) {
    // A cell outside the board ends here, before the lock manager is asked about it.
    if (!cell.IsOnBoard() || !board.AreaLockManager().IsUnlock(cell)) return;
    // The old item leaves before the new one comes; with a null item the cell just stays empty.
    board.ItemContainerManager().Remove(cell);
    if (item) board.ItemContainerManager().CreateByMerge(item, cell, nullptr, nullptr);
}

void CheatInGame::CreateItem() {
    MergeBoardContainer* const board = LiveOrNew();
    // The setting is an array that can have another length: [3] creates nothing, while [3, 4]
    // means column 3, row 4.
    if (board && Cell.size() == 2) Replace(*board, NewItem(), {Cell[0], Cell[1]});
}

void CheatInGame::CreateItemAll() {
    // NewItem runs for each cell: items are shared pointers, and a single one would put the same
    // object into all cells.
    if (MergeBoardContainer* const board = LiveOrNew())
        EachCell([&](QX::Coord cell) { Replace(*board, NewItem(), cell); });
}

void CheatInGame::PushStackItem() {
    if (LiveOrNew() && stackManager_) stackManager_->Push(NewItem());
}
void CheatInGame::PopStackItem() {
    if (LiveOrNew() && stackManager_) stackManager_->Pop();
}

// ---- The whole table

void CheatInGame::RemoveAll() {
    MergeBoardContainer* const board = Live();
    if (!board) return;
    // Gathered first, so that nothing is removed during the walk over ItemContainers(); the
    // pointers also keep the items alive while they are being removed.
    std::vector<MergeItemPtr> items;
    for (const auto& item : board->ItemContainerManager().ItemContainers())
        items.push_back(item->ItemLocal());
    for (const MergeItemPtr& item : items) board->ItemContainerManager().Remove(item.get());
}

// Every tenth of them waits in its web.
static MergeItemPtr RandomItem() {
    constexpr float shareOfItems = 0.5f, shareOfLocked = 0.1f;
    // Null for about half of the rolls, and Replace then empties the cell. The share of locked
    // ones is taken from the other half: of 100 open cells about 50 get an item, and about 5 of
    // those are locked.
    if (GameUtils::RandomRange(0.0f, 1.0f) > shareOfItems) return nullptr;
    ItemLocalInfo info = ItemLocalInfo::CreateDefault();
    info.Type = SequenceExtensions::Random(base::AllValues<ItemType>());
    if (GameUtils::RandomRange(0.0f, 1.0f) < shareOfLocked) {
        info.IsLock = true;
        info.Visible = ItemVisibility::HiddenWithVisibleInside;
    }
    return MergeItemLocalFactory::Create(info);
}

void CheatInGame::RandomCreate() {
    if (MergeBoardContainer* const board = Live())
        EachCell([board](QX::Coord cell) { Replace(*board, RandomItem(), cell); });
}

void CheatInGame::RandomStack() {
    // Needs no board, unlike PushStackItem.
    if (stackManager_)
        stackManager_->Push(MergeItemLocalFactory::CreateDefault(
            SequenceExtensions::Random(base::AllValues<QX::ItemType>())));
}

// ---- Energy

void CheatInGame::UseEnergy() {
    if (energyManager_) energyManager_->UseEnergy(1);
}
void CheatInGame::AddEnergy100() {
    if (energyManager_) energyManager_->AddEnergy(100);
}

void CheatInGame::Members(base::MembersOf<CheatInGame>& list) {
    list.Add("ItemType", &CheatInGame::ItemType)
        .AddArray("Coord", &CheatInGame::Cell)
        .Add("Bubble", &CheatInGame::Bubble)
        .Add("Lock", &CheatInGame::Lock)
        .Add("Visibility", &CheatInGame::Visibility)
        .Add("BoardType", &CheatInGame::BoardType);
}
ENGINE_COMPONENT(CheatInGame)

}  // namespace QX

#include "game/board/merge_board_container.h"

#include <algorithm>
#include <array>
#include <utility>

#include "game/board/board_services.h"
#include "game/board/neighbours.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/util/time_util.h"

namespace QX {

namespace {

constexpr double SecondsBeforeProcessing = 0.5;

struct FixedItem {
    Coord Cell;
    ItemType Type;
};
// The sources of the flower garden. They stand here for good.
constexpr std::array FlowerGardenItems = {
    FixedItem{{0, 1}, ItemType::Flower_pot_Product_01},
    FixedItem{{0, 5}, ItemType::Flower_light_Product_01},
    FixedItem{{6, 1}, ItemType::Flower_Water_Product_01},
    FixedItem{{6, 5}, ItemType::Flower_Soil_Product_01},
};

bool IsReserved(Coord cell) {
    for (const FixedItem& fixed : FlowerGardenItems)
        if (fixed.Cell == cell) return true;
    return false;
}

}  // namespace

MergeBoardContainer::MergeBoardContainer(MergeBoardPtr data, BoardServices& services)
    : data_(std::move(data)),
      services_(services),
      boardItems_(*data_),
      slots_(boardItems_, areaLock_),
      items_(*this),
      merges_(*this) {}

MergeBoardContainer::~MergeBoardContainer() = default;

void MergeBoardContainer::Initialize() {
    DirtyRow();
    services_.EventQuest.Init(BoardIdent());
    services_.FlowerFactoryQuest.Init(BoardIdent());
    if (EnumExtensions::IsFlowerGarden(BoardIdent())) FreeReservedCells();
    BringToLife(false);
    if (EnumExtensions::IsFlowerGarden(BoardIdent())) TryRestoreFlowerGardenItem();
    Start(life_, CatchUp());
    purchases_ = base::Receive<PurchaseSucceed>().DelayFrame().Subscribe(
        [this](const PurchaseSucceed& purchase) { OnPurchaseSucceed(purchase.ShopKey); });
}

void MergeBoardContainer::DirtyRow() {
    const int rows = GetRow();
    services_.Slots.SetRow(rows, BoardIdent());
    areaLock_.SetRow(rows);
}

int MergeBoardContainer::GetRow() const {
    if (services_.IsBoardEditor) return Define::BoardRow;
    if (EnumExtensions::IsFlowerGarden(BoardIdent())) return 7;
    if (EnumExtensions::IsEventBoard(BoardIdent()))
        return services_.User.Shop->CheckEventBoardExpand() ? 8 : 7;
    return Define::BoardRow;
}

void MergeBoardContainer::BringToLife(bool alsoInClosedRows) {
    for (int x = 0; x < Define::BoardCol; ++x)
        for (int y = 0; y < Define::BoardRow; ++y) {
            const MergeItemPtr item = boardItems_.Get({x, y});
            if (!item) continue;
            const bool isOpen = areaLock_.IsUnlock(y);
            if ((isOpen || alsoInClosedRows) && !items_.Contains(item.get())) items_.CreateExist(item);
            item->PossibleBoard = isOpen;
        }
}

// Whatever else was saved in the cells of the sources moves aside, or to the rewards when the board is full.
void MergeBoardContainer::FreeReservedCells() {
    for (const FixedItem& fixed : FlowerGardenItems) {
        const MergeItemPtr item = boardItems_.Get(fixed.Cell);
        if (!item || item->ItemType == fixed.Type) continue;
        boardItems_.Remove(item.get());
        std::optional<Coord> free;
        for (const Coord cell : fixed.Cell.GetNearAll())
            if (!free && slots_.IsEmpty(cell) && !IsReserved(cell)) free = cell;
        if (free)
            boardItems_.SetItem(item, *free);
        else
            data_->InsertStack(item);
    }
}

void MergeBoardContainer::TryRestoreFlowerGardenItem() {
    for (const FixedItem& fixed : FlowerGardenItems)
        if (!items_.Get(fixed.Cell)) items_.CreateReplace(fixed.Type, fixed.Cell);
}

// Nothing works in the first moment, while the views appear; then all time away counts at once.
base::Task<> MergeBoardContainer::CatchUp() {
    co_await base::Delay(SecondsBeforeProcessing);
    co_await base::NextFixedStep();
    isProcessing_ = true;
    ProcessTimePassed();
}

void MergeBoardContainer::FixedTick() {
    if (!isProcessing_) return;
    ProcessTimePassed();
    items_.ProcessAllItemLate();
}

// By the clock, not by steps: none runs while the window is minimised or the computer sleeps. The items get
// their time after the board's moved on, so that what they plan counts from now.
void MergeBoardContainer::ProcessTimePassed() {
    const base::DateTime now = TimeUtil::Now();
    const base::TimeSpan passed = TimeUtil::Since(std::exchange(data_->LastProcessingTime, now), now);
    items_.ProcessAllItem(static_cast<float>(std::max(passed, base::TimeSpan()).TotalSeconds()));
}

void MergeBoardContainer::OnPurchaseSucceed(const std::string& shopKey) {
    if (shopKey != "BoardExpand_0" && shopKey != "EventBoardExpand_0") return;
    DirtyRow();
    if (BoardIdent() != MergeBoardIdent::None) BringToLife(true);
}

void MergeBoardContainer::Dispose() {
    life_.End();
    purchases_.End();
    items_.Dispose();
}

}  // namespace QX

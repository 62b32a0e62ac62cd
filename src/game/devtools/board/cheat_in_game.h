#pragma once

#include <vector>

#include "base/task.h"
#include "engine/core/component.h"
#include "game/board/coord.h"
#include "game/data/enums/item_type.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/save/merge_item_local.h"

namespace QX {

class EnergyManager;
class ItemStackManager;
class MergeBoardContainer;
class MergeBoardManager;

// Loads boards and puts items onto them, as developers want them. What a scene does not have is left out:
// then the operations that need it do nothing. Cells in rows that are closed on the live board are skipped.
class CheatInGame final : public engine::Component {
  public:
    CheatInGame();

    QX::ItemType ItemType;        // what is created, how, and where
    std::vector<int> Cell{0, 0};  // column and row
    bool Bubble = false, Lock = false;
    ItemVisibility Visibility = ItemVisibility::Visible;
    MergeBoardIdent BoardType = MergeBoardIdent::Test;  // the one to begin with

    // Board
    void LoadBoard(MergeBoardIdent ident);
    void OnChangeBoardType() { LoadBoard(BoardType); }
    void CacheBoard();  // so that there is one
    // Item
    void CreateItem();
    void CreateItemAll();
    void PushStackItem();
    void PopStackItem();
    // Table
    void RemoveAll();
    void RandomCreate();  // about half of the cells
    void RandomStack();
    // ETC
    void UseEnergy();
    void AddEnergy100();

    // In place of what is there.
    static void Replace(MergeBoardContainer& board, const MergeItemPtr& item, QX::Coord cell);

    static void Members(base::MembersOf<CheatInGame>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;

  private:
    base::Task<> LoadFirst();
    MergeItemPtr NewItem() const;
    MergeBoardContainer* Live() const;
    MergeBoardContainer* LiveOrNew();

    MergeBoardManager* boardManager_ = nullptr;
    ItemStackManager* stackManager_ = nullptr;
    EnergyManager* energyManager_ = nullptr;
};

}  // namespace QX

#pragma once

#include <functional>
#include <string>

#include "base/grid.h"
#include "game/data/enums/merge_board_ident.h"
#include "game/data/save/merge_item_local.h"

namespace QX {

// A saved board: its cells, and the rewards that wait beside it.
struct MergeBoardLocal {
    MergeBoardIdent BoardIdent = MergeBoardIdent::None;
    base::Grid<MergeItemPtr> BoardItems;  // by column and row; null is an empty cell
    base::DateTime CreateTime;
    base::DateTime LastProcessingTime;             // its items still have to catch up the time since then
    base::ReactiveCollection<MergeItemPtr> Stack;  // the newest reward first
    base::ReactiveCollection<int> AreaLock;
    base::UnknownMembers Unknown;

    MergeBoardLocal();  // without cells
    MergeBoardLocal(MergeBoardIdent boardIdent, int col, int row);

    void InsertStack(MergeItemPtr itemLocal) { Stack.Insert(0, std::move(itemLocal)); }

    // Boards as they are at first, from their templates. Throw when the template cannot be read.
    static std::shared_ptr<MergeBoardLocal> DefaultBoard();
    static std::shared_ptr<MergeBoardLocal> EventBoardLemonTree();
    static std::shared_ptr<MergeBoardLocal> BoardFlowerGarden();
    // Null for a board without a template, and for the main one, which every saved state has.
    static std::shared_ptr<MergeBoardLocal> CreateBoard(MergeBoardIdent ident);
    static std::shared_ptr<MergeBoardLocal> EventBoard(MergeBoardIdent ident);

    static void Members(base::MembersOf<MergeBoardLocal>& list);
};

using MergeBoardPtr = std::shared_ptr<MergeBoardLocal>;

// Where the templates come from: the text of "board/board_main" and the like. Throws when it is missing.
// Whoever loads the game's content sets it before the first document is read.
struct BoardTemplates {
    static inline std::function<std::string(const std::string& path)> Load;
};

}  // namespace QX

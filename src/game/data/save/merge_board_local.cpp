/*
 * Makes boards, either with empty cells of a given size or filled from a template that is found by
 * its path and parsed as a grid of items. CreateBoard handles the flower garden itself and hands
 * every other ident to EventBoard, which knows only the lemon tree. BoardTemplates::Load must be
 * set before any template board is made.
 */
#include "game/data/save/merge_board_local.h"

#include <stdexcept>

#include "base/json.h"
#include "game/util/time_util.h"

namespace QX {

namespace {

// A failure here is the content's, never that of the player's document: it must not pass for a JsonError.
base::Grid<MergeItemPtr> ReadTemplate(const std::string& path) {
    // Calling an empty std::function would throw std::bad_function_call, which says nothing of
    // templates.
    if (!BoardTemplates::Load) throw std::logic_error("no source of board templates");
    try {
        return base::FromJson<base::Grid<MergeItemPtr>>(BoardTemplates::Load(path), {.Source = path});
    } catch (const base::JsonError& error) {
        // Only the message survives the change of type. Whatever else Load throws passes through
        // as it is.
        throw std::logic_error(error.what());
    }
}

MergeBoardPtr FromTemplate(MergeBoardIdent ident, const std::string& path) {
    // A template holds cells only; the times come from the constructor, so a new board has nothing
    // to catch up.
    auto board = std::make_shared<MergeBoardLocal>();
    board->BoardIdent = ident;
    board->BoardItems = ReadTemplate(path);
    return board;
}

}  // namespace

// Copying CreateTime instead of asking the clock twice makes both times equal. It relies on
// CreateTime being declared first.
MergeBoardLocal::MergeBoardLocal() : CreateTime(TimeUtil::Now()), LastProcessingTime(CreateTime) {}

MergeBoardLocal::MergeBoardLocal(MergeBoardIdent boardIdent, int col, int row) : MergeBoardLocal() {
    BoardIdent = boardIdent;
    BoardItems = base::Grid<MergeItemPtr>(col, row);
}

MergeBoardPtr MergeBoardLocal::DefaultBoard() {
    return FromTemplate(MergeBoardIdent::Main, "board/board_main");
}

MergeBoardPtr MergeBoardLocal::EventBoardLemonTree() {
    return FromTemplate(MergeBoardIdent::LemonTree, "board/board_lemontree");
}

MergeBoardPtr MergeBoardLocal::BoardFlowerGarden() {
    return FromTemplate(MergeBoardIdent::FlowerGarden, "board/board_flowergarden");
}

MergeBoardPtr MergeBoardLocal::CreateBoard(MergeBoardIdent ident) {
    // Main, for example, falls through to EventBoard and comes back as null; DefaultBoard is the
    // way to get it.
    return ident == MergeBoardIdent::FlowerGarden ? BoardFlowerGarden() : EventBoard(ident);
}

MergeBoardPtr MergeBoardLocal::EventBoard(MergeBoardIdent ident) {
    return ident == MergeBoardIdent::LemonTree ? EventBoardLemonTree() : nullptr;
}

void MergeBoardLocal::Members(base::MembersOf<MergeBoardLocal>& list) {
    list.Add("BoardIdent", &MergeBoardLocal::BoardIdent)
        .Add("BoardItems", &MergeBoardLocal::BoardItems)
        .Add("CreateTime", &MergeBoardLocal::CreateTime)
        .Add("LastProcessingTime", &MergeBoardLocal::LastProcessingTime)
        .Add("Stack", &MergeBoardLocal::Stack)
        .Add("AreaLock", &MergeBoardLocal::AreaLock)
        .KeepUnknown(&MergeBoardLocal::Unknown);
}

}  // namespace QX

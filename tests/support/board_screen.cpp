/*
 * Lets a test read the played board, put another in its place and find its cells in the window. It
 * goes through the static instances of the game's managers, so a game must be running. Enter
 * stores a drawing first and starts the board afterwards.
 */
#include "tests/support/board_screen.h"

#include "game/board/merge_board_manager.h"
#include "game/boardview/board/board_slot.h"
#include "game/boardview/board/board_slot_manager.h"
#include "game/data/save/user_data.h"
#include "tests/game/board/board_text.h"
#include "tests/support/game_driver.h"

using namespace QX;

std::string BoardScreen::Text() {
    const auto* const manager = MergeBoardManager::Instance;
    // The manager and its board may each be missing; the failure below tells of both.
    const auto* const board = manager ? manager->BoardContainer().Value() : nullptr;
    if (!board) throw DriverFailure("no board is being played");
    return Draw(*board->Data());
}

void BoardScreen::Enter(const std::string& name, const std::string& drawing) {
    const auto ident = base::EnumFromText<MergeBoardIdent>(name);
    if (!ident) throw DriverFailure("there is no board '" + name + "'");
    if (!drawing.empty()) UserData::Instance->DictBoardLocals.Set(*ident, BoardFrom(drawing, *ident));
    MergeBoardManager::Instance->Init(*ident);
}

engine::Vec2 BoardScreen::PlaceOf(int column, int row) {
    const auto* const slots = BoardSlotManager::Instance;
    // Slots count from 0: column 1, row 1 is slot {0, 0}.
    const auto* const slot = slots ? slots->Get({column - 1, row - 1}) : nullptr;
    if (!slot || !slot->GetObject().ActiveInTree()) throw DriverFailure("that cell is not on the screen");
    return slot->Position();
}

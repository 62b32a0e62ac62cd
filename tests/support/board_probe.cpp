/*
 * Fills three hooks of a GameProbe from one static registration: the played board as text,
 * entering a board by name, and the window place of a cell. The hooks capture nothing and ask the
 * game's managers at each call. What is missing becomes a DriverFailure.
 */
#include "game/board/merge_board_manager.h"
#include "game/boardview/board/board_slot.h"
#include "game/boardview/board/board_slot_manager.h"
#include "game/data/save/user_data.h"
#include "tests/game/board/board_text.h"
#include "tests/support/game_driver.h"
#include "tests/support/game_probe.h"

static const ProbeRegistration boards([](GameProbe& probe) {
    probe.boardText = [] {
        const auto* const manager = QX::MergeBoardManager::Instance;
        const auto* const board = manager ? manager->BoardContainer().Value() : nullptr;
        if (!board) throw DriverFailure("no board is being played");
        return QX::Draw(*board->Data());
    };
    probe.enterBoard = [](const std::string& name, const std::string& drawing) {
        const auto ident = base::EnumFromText<QX::MergeBoardIdent>(name);
        if (!ident) throw DriverFailure("there is no board '" + name + "'");
        // Has to come before Init; an empty drawing leaves the player's own board as it is.
        if (!drawing.empty())
            QX::UserData::Instance->DictBoardLocals.Set(*ident, QX::BoardFrom(drawing, *ident));
        QX::MergeBoardManager::Instance->Init(*ident);
    };
    probe.cellPosition = [](int column, int row) {
        const auto* const slots = QX::BoardSlotManager::Instance;
        // Columns and rows count from 1, slots from 0: column 1, row 1 is slot {0, 0}.
        const auto* const slot = slots ? slots->Get({column - 1, row - 1}) : nullptr;
        if (!slot || !slot->GetObject().ActiveInTree()) throw DriverFailure("that cell is not on the screen");
        return slot->Position();
    };
});

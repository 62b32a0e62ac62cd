/*
 * Runs the view tests in a real game that one suite shares, with helpers that reach both sides of
 * it. Enter draws a board and lets 0.6 seconds pass so that the views can settle. At reads the
 * board's data, ViewAt goes from the item in a cell to the object on screen, and Home gives the
 * place where that object belongs, so a test can compare the two.
 */
#pragma once

#include <gmock/gmock.h>

#include <memory>
#include <string>

#include "engine/core/app.h"
#include "engine/ui/input_system.h"
#include "game/board/merge_board_manager.h"
#include "game/board/messages.h"
#include "game/board/services/item_select_manager.h"
#include "game/boardview/board/board_slot_manager.h"
#include "game/boardview/item/item_facade.h"
#include "tests/game/board/board_text.h"
#include "tests/support/game_driver.h"

namespace QX {

// The real game on a board that the test draws. Cells are named as in stories: "c1r1" is Coord{0, 0}.
class BoardScreenTest : public testing::Test {
  protected:
    static void SetUpTestSuite() { game_ = std::make_unique<GameDriver>(); }
    static void TearDownTestSuite() { game_.reset(); }
    // The game outlives the test, so a pointer still held down would reach into the next one.
    ~BoardScreenTest() override { game_->Release(); }

    void Enter(const std::string& drawing) {
        game_->EnterBoard("Main", drawing);
        game_->Advance(0.6);
    }
    static MergeBoardContainer& Board() { return *MergeBoardManager::Instance->BoardContainer().Value(); }
    static MergeItemContainerManager& Items() { return Board().ItemContainerManager(); }
    // The cell must hold an item: Get gives null for an empty one.
    static ItemContainer& At(Coord cell) { return *Items().Get(cell); }
    static engine::Object& ViewAt(Coord cell) {
        auto* const view = At(cell).TryResolve<IItemFacade>()->Facade();
        return dynamic_cast<ItemView::ItemFacade&>(*view).GetObject();
    }
    static engine::Object& PartAt(Coord cell, const char* name) { return *ViewAt(cell).FindDescendant(name); }
    static engine::Vec2 Home(Coord cell) { return BoardSlotManager::Instance->Position(cell); }
    static void ExpectAtHome(Coord cell) {
        EXPECT_LT(Distance(ViewAt(cell).GetTransform().WorldPosition(), Home(cell)), 0.5f) << cell.ToString();
    }
    static std::string Now() { return Draw(*Board().Data()); }
    // Both this and Now pass through Draw, so a short drawing such as ". t2" compares equal to a
    // whole board with the other cells empty.
    static std::string Drawn(const std::string& drawing) { return Draw(*BoardFrom(drawing)); }
    static ItemContainer* Selected() {
        return game_->App().CurrentScene()->Container().Resolve<ItemSelectManager>().Select().Value();
    }
    static void Finger(int finger, engine::TouchPhase phase, engine::Vec2 pixels) {
        game_->App().Input().InjectPointer(finger, phase, pixels);
    }

    static inline std::unique_ptr<GameDriver> game_;
};

}  // namespace QX

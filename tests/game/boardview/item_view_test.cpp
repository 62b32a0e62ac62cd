/*
 * Checks what a single item view shows and how it reacts: clicks, flying in, growing, the pulse of
 * a hint and the marks for its state. Views are used again for later items, so several tests look
 * at what is left on them once an item goes. Movement acts on a view's root and growth on its
 * child "Facade", which is why sizes are read from that child. Time is moved on by hand, so an
 * animation can be measured halfway.
 */
#include "engine/tween/tween.h"
#include "game/boardview/item/facade_move.h"
#include "game/data/enums/item_names.h"
#include "tests/game/boardview/board_screen_test.h"

namespace QX {

TEST_F(BoardScreenTest, TheFirstClickSelectsAndTheNextOneTaps) {
    Enter("g2 ?t1 #t2");
    game_->Tap("c1r1");
    game_->Tap("c2r1");  // hidden: nothing to select
    // With nothing selected this compares an empty type and fails, where reading through null
    // would crash.
    EXPECT_EQ(Selected() ? Selected()->ItemType() : ItemType{}, ItemType::Gold_02);
    game_->Tap("c3r1");
    EXPECT_EQ(Selected(), &At({2, 0}));
    // Another item was selected in between, so this click selects the coins again and does not use
    // them up. The click after the checks does, and empties the cell.
    game_->Tap("c1r1");
    EXPECT_TRUE(PartAt({0, 0}, "SelectIndicator").ActiveInTree());
    EXPECT_FALSE(PartAt({2, 0}, "SelectIndicator").ActiveInTree());
    game_->Tap("c1r1");
    EXPECT_EQ(Now(), Drawn(". ?t1 #t2"));
}

TEST_F(BoardScreenTest, WhatFliesInTakesNoTouchUntilItLands) {
    Enter("t1");
    // For the board the item is in its cell at once, while its view is still on the way under a
    // different parent. That is why a tap on c7r9 can meet it too early.
    Items().CreateFromCoord(ItemType::GardenTool_02, {6, 8}, {0, 0}, false);
    game_->Frames(5);
    EXPECT_EQ(ViewAt({6, 8}).Parent()->Name(), "MergeItemMoveParent");
    game_->Tap("c7r9");
    EXPECT_NE(Selected(), &At({6, 8}));
    game_->Advance(1.5);
    ExpectAtHome({6, 8});
    // Compared exactly: the flight must leave no remainder in the size.
    EXPECT_EQ(ViewAt({6, 8}).GetTransform().Scale(), (engine::Vec2{1, 1}));
    game_->Tap("c7r9");
    EXPECT_EQ(Selected(), &At({6, 8}));
}

// The root is moved from cell to cell, and what is inside grows: neither stops the other.
TEST_F(BoardScreenTest, AMoveDoesNotDisturbAnItemThatGrows) {
    Enter("t1");
    Items().CreateByConsumed(ItemType::GardenTool_02, {2, 2});
    engine::Object& view = ViewAt({2, 2});
    const engine::Transform& inner = PartAt({2, 2}, "Facade").GetTransform();
    game_->Frames(2);
    const float early = inner.Scale().x;
    // Starts and stops a move on the root while the child is growing. If stopping ended every
    // animation of the view, the size would stay at its early value.
    view.Need<ItemView::MonoFacadeMove>().LinerMove(Coord{2, 2}, 0.4f);
    view.Need<ItemView::MonoFacadeMove>().StopMove();
    game_->Frames(2);
    EXPECT_NE(inner.Scale().x, early);
    game_->Advance(1.1);
    EXPECT_EQ(inner.Scale().x, 1);
}

TEST_F(BoardScreenTest, AViewShowsNothingOfTheItemBefore) {
    Enter("(b5)");
    game_->Advance(0.5);
    engine::Object& view = ViewAt({0, 0});
    // In its bubble the picture is shifted, which gives the test something that must be undone.
    EXPECT_NE(view.FindDescendant("Picture")->GetTransform().Position().y, 0);
    Items().CreateByConsumed(ItemType::GardenTool_02, {2, 2});
    // Three frames in, the second view is still growing when its item is removed.
    game_->Frames(3);
    engine::Object& growing = ViewAt({2, 2});
    Items().Remove(Coord{0, 0});
    Items().Remove(Coord{2, 2});
    // Both references are still good after the removal: the views stay, and are put back to normal
    // size and position as soon as their items go.
    EXPECT_EQ(growing.FindDescendant("Facade")->GetTransform().Scale().x, 1);
    EXPECT_EQ(view.FindDescendant("Picture")->GetTransform().Position(), engine::Vec2{});
    // Fills the 7 by 9 cells row by row, i = 9 being {2, 1}. So many items need all the views, and
    // the old one must turn up among them, which the next line makes sure of.
    for (int i = 0; i < 63; ++i) Items().CreateByConsumed(ItemType::GardenTool_01, {i % 7, i / 7});
    ASSERT_EQ(view.Need<ItemView::ItemFacade>().GetItemContainer()->ItemType(), ItemType::GardenTool_01);
    for (const char* mark : {"Bubble", "Energy", "Timer", "Web", "SelectIndicator"})
        EXPECT_FALSE(view.FindDescendant(mark)->ActiveInTree()) << mark;
}

TEST_F(BoardScreenTest, AFullBoardUsesTheViewsMadeAtTheStart) {
    std::string full;
    for (int row = 0; row < 9; ++row) full += "t1 t2 t3 t4 t5 t6 t7\n";
    Enter(full);
    const engine::Object& parent = *ViewAt({0, 0}).Parent();
    // One view for each of the 7 * 9 cells: none is made on top and none is left over.
    EXPECT_EQ(parent.ChildCount(), 63);
    // Lower rows are drawn over higher ones.
    EXPECT_LT(ViewAt({6, 0}).SiblingIndex(), ViewAt({0, 1}).SiblingIndex());
    // The order follows the cells row by row: 8 * 7 + 6 = 62, the last child.
    EXPECT_EQ(ViewAt({6, 8}).SiblingIndex(), 62);
}

TEST_F(BoardScreenTest, AHintPulsesAtOnceAndAgainAfterAPause) {
    Enter("t1 . t1 t2");
    const engine::Transform& inner = PartAt({2, 0}, "Facade").GetTransform();
    // A little above 1, so that rounding is not taken for a pulse.
    const auto swells = [&] { return inner.Scale().x > 1.01f; };
    game_->WaitFor("the hint", swells);
    // WaitFor returns as the swelling begins; a third of a second later it is near its largest.
    game_->Advance(0.33);
    EXPECT_NEAR(inner.Scale().x, 1.15f, 0.02f);
    game_->Advance(1.5);
    EXPECT_EQ(inner.Scale().x, 1);
    // Together with the 1.5 above this is 3.15 seconds after the first peak, when the next one is
    // due.
    game_->Advance(3.15 - 1.5);
    EXPECT_NEAR(inner.Scale().x, 1.15f, 0.02f);
    EXPECT_EQ(PartAt({3, 0}, "Facade").GetTransform().Scale().x, 1);
    // A hint needs both items, so the one that stays must stop and be back at its size within two
    // frames.
    Items().Remove(Coord{0, 0});  // its partner
    game_->Frames(2);
    EXPECT_EQ(inner.Scale().x, 1);
}

struct MarkCase {
    const char* item;
    std::vector<std::string> marks;
};

TEST_F(BoardScreenTest, EveryItemHasTheMarksOfWhatItCanDo) {
    // The marks must match exactly, so one too many fails as well. The last case is a b5 again,
    // but hidden: it must show neither of the marks it has in the open.
    const std::vector<MarkCase> cases{{"t1", {}},
                                      {"#t1", {"Web"}},
                                      {"(t1)", {"Bubble"}},
                                      {"b5", {"Energy", "Tap"}},
                                      {"C1", {"ChestOpen"}},
                                      {"T5", {"Timer"}},
                                      {"g2", {"Tap"}},
                                      {"?b5", {}}};
    for (const MarkCase& one : cases) {
        Enter(one.item);
        std::vector<std::string> shown;
        for (const char* mark : {"Web", "Bubble", "Energy", "ChestOpen", "ChestTab", "Timer", "Tap"})
            if (PartAt({0, 0}, mark).ActiveInTree()) shown.emplace_back(mark);
        EXPECT_THAT(shown, testing::UnorderedElementsAreArray(one.marks)) << one.item;
    }
}

}  // namespace QX

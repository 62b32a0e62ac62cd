/*
 * Drags items with simulated fingers and checks where item and view end up. A drag is a press, one
 * or more moves and a release, with frames in between because the view trails behind the finger.
 * The first part runs a table of plain drops; the rest disturbs a drag halfway, by a lock, a lost
 * window focus, a removed item or a second finger. After nearly every one the board's data and the
 * views must agree again.
 */
#include "engine/ui/image.h"
#include "game/boardview/board/drop_zone.h"
#include "game/data/enums/item_names.h"
#include "tests/game/boardview/board_screen_test.h"

using engine::TouchPhase;

namespace QX {

// Drawings before and after, with the cells where the drag starts and ends. The text in what
// becomes the test's name, so it must differ from case to case.
struct DropCase {
    const char *what, *before, *from, *to, *after;
    // Found by the test library when it prints a parameter; without it a failure would show the
    // struct as raw bytes.
    friend void PrintTo(const DropCase& drop, std::ostream* out) { *out << drop.from << " to " << drop.to; }
};

class BoardDrop : public BoardScreenTest, public testing::WithParamInterface<DropCase> {};

TEST_P(BoardDrop, EndsWithEveryViewInItsCell) {
    Enter(GetParam().before);
    game_->Drag(GetParam().from, GetParam().to);
    game_->Advance(1);
    EXPECT_EQ(Now(), Drawn(GetParam().after));
    // Checks the items that were pushed aside too, not just the dragged one.
    for (const auto& item : Items().ItemContainers()) ExpectAtHome(*item->Coord().Coord());
}

// Where two items cannot merge, the dropped one takes the cell and the other moves down: t1 on t2
// in c4r1 leaves t1 there and t2 in c4r2. If the target is in a web it stays, and t1 goes to c4r2
// instead. Dropped on a webbed item right next to its own cell, t1 just goes back.
INSTANTIATE_TEST_SUITE_P(
    Drops, BoardDrop,
    testing::Values(DropCase{"an equal one merges", "t1 . t1", "c1r1", "c3r1", ". . t2"},
                    DropCase{"an equal one in a web merges", "t1 #t1", "c1r1", "c2r1", ". t2"},
                    DropCase{"a free cell takes it", "t1", "c1r1", "c4r5", ".\n.\n.\n.\n. . . t1"},
                    DropCase{"its own cell takes it back", "t1", "c1r1", "c1r1", "t1"},
                    DropCase{"another one makes room", "t1 . . t2", "c1r1", "c4r1", ". . . t1\n. . . t2"},
                    DropCase{"beside a fixed one", "t1 . . #t2", "c1r1", "c4r1", ". . . #t2\n. . . t1"},
                    DropCase{"a neighbour of a fixed one stays", "t1 #t2", "c1r1", "c2r1", "t1 #t2"},
                    DropCase{"a fixed one does not move", "#t1 .", "c1r1", "c2r1", "#t1 ."}),
    [](const auto& info) {
        std::string name = info.param.what;
        // Test names may not contain spaces.
        std::ranges::replace(name, ' ', '_');
        return name;
    });

TEST_F(BoardScreenTest, AnItemFollowsTheFingerAndLightsUpWhatItCanMergeWith) {
    Enter("t1 . t1 t2");
    game_->Press("c1r1");
    game_->Move("c3r1");
    // Gives the view time to catch up with the finger.
    game_->Frames(20);
    EXPECT_LT(Distance(ViewAt({0, 0}).GetTransform().WorldPosition(), Home({2, 0})), 1);
    EXPECT_TRUE(PartAt({2, 0}, "MergeAble").ActiveInTree());
    game_->Move("c4r1");
    game_->Frames(20);
    // The mark must go out as the finger leaves the equal item, and the t2 now under it must not
    // light up.
    EXPECT_FALSE(PartAt({2, 0}, "MergeAble").ActiveInTree());
    EXPECT_FALSE(PartAt({3, 0}, "MergeAble").ActiveInTree());
}

// Notes what is asked of it, and whether the selection frame was to be seen then.
class NotingZone final : public DropZone {
  public:
    // Static, so the test can read the notes without a pointer to the zone that Add created.
    static inline std::vector<std::string> notes;
    void In(engine::Object& view) override { Note("in", view); }
    void Out(engine::Object& view) override { Note("out", view); }
    // Notes the call and then refuses, so the item goes back to its cell.
    bool Drop(engine::Object& view) override { return Note("drop", view), false; }

  private:
    static void Note(const char* what, engine::Object& view) {
        const bool framed = view.FindDescendant("SelectIndicator")->ActiveInTree();
        notes.push_back(std::string(what) + (framed ? " framed" : ""));
    }
};

TEST_F(BoardScreenTest, AReleaseLeavesTheTargetBeforeItDropsAndFramesTheItemLast) {
    Enter("t1");
    engine::Object& zone = ViewAt({0, 0}).Parent()->AddChild("Zone");
    zone.Add<engine::Image>();
    zone.Add<NotingZone>();
    // Over the empty cell c4r5, where the drag below ends.
    zone.GetTransform().SetWorldPosition(Home({3, 4}));
    // Notes of an earlier run would still be there.
    NotingZone::notes.clear();
    game_->Drag("c1r1", "c4r5");
    // None of the notes says "framed": the frame is hidden through all three calls and is back
    // once the drag is over.
    EXPECT_THAT(NotingZone::notes, testing::ElementsAre("in", "out", "drop"));
    EXPECT_TRUE(PartAt({0, 0}, "SelectIndicator").ActiveInTree());
}

TEST_F(BoardScreenTest, ARefusedDropGoesHome) {
    Enter("t1");
    int restored = 0;
    const auto ears = base::Receive<ItemMoveRestore>().Subscribe([&](const ItemMoveRestore&) { ++restored; });
    game_->Press("c1r1");
    game_->Move("5,900");                                        // beside the board
    // Locked in mid-drag, so it is the release that gets refused and not the press. The refusal
    // must be told once, or the view would stay where the finger left it.
    Items().ItemContainers().front()->ItemLocal()->Lock = true;  // it cannot be moved any more
    game_->Release();
    EXPECT_EQ(restored, 1);
    EXPECT_TRUE(PartAt({0, 0}, "SelectIndicator").ActiveInTree());
    game_->Advance(0.5);
    ExpectAtHome({0, 0});
}

TEST_F(BoardScreenTest, AnotherWindowInFrontEndsTheDragWithoutADrop) {
    Enter("t1 . t1");
    game_->Press("c1r1");
    game_->Move("c3r1");
    // The finger is over an equal item, where a release would merge. An unchanged board shows that
    // losing the focus does not count as one.
    game_->App().SendFocus(false);
    game_->Advance(0.5);
    EXPECT_EQ(Now(), Drawn("t1 . t1"));
    ExpectAtHome({0, 0});
}

TEST_F(BoardScreenTest, ASlipOfTheFingerLeavesTheItemInItsCell) {
    Enter("t1 t2");
    game_->Press("c1r1");
    game_->Move("c2r1");
    game_->Move("c1r1");
    game_->Release();
    game_->Advance(0.5);
    ExpectAtHome({0, 0});
    // Being at the right spot is not enough: the view must also be back under the parent of the
    // resting items.
    EXPECT_EQ(ViewAt({0, 0}).Parent()->Name(), "MergeItemParent");
}

TEST_F(BoardScreenTest, AnItemMayVanishUnderTheFinger) {
    Enter("t1 . t1 t5");
    game_->Press("c1r1");
    game_->Move("c3r1");
    // The held item goes while its equal in c3r1 is lit, and a t3 takes its cell. The rest of the
    // drag must not carry the t3 along, and the light must go out.
    Items().Remove(Coord{0, 0});
    Items().CreateByConsumed(ItemType::GardenTool_03, {0, 0});  // may get the same view
    game_->Move("c4r1");
    game_->Release();
    game_->Advance(1);
    EXPECT_EQ(Now(), Drawn("t3 . t1 t5"));
    EXPECT_FALSE(PartAt({2, 0}, "MergeAble").ActiveInTree());
    ExpectAtHome({0, 0});
    // A fresh drag has to work afterwards, which fails if the old one was never ended.
    game_->Drag("c1r1", "c2r1");
    EXPECT_EQ(Now(), Drawn(". t3 t1 t5"));
}

TEST_F(BoardScreenTest, ASecondFingerDragsNothingAndCanUseUpWhatTheFirstOneHolds) {
    Enter("g2 t2 t3");
    game_->Press("c1r1");
    game_->Move("c5r5");
    game_->Frames(20);
    // While the first finger holds the coins over c5r5, the second slides from t2 to t3. The t2
    // must not follow it.
    Finger(1, TouchPhase::Began, Home({1, 0}));
    game_->Frames(1);
    Finger(1, TouchPhase::Moved, Home({2, 0}));
    game_->Frames(2);
    EXPECT_LT(Distance(ViewAt({1, 0}).GetTransform().WorldPosition(), Home({1, 0})), 1);
    Finger(1, TouchPhase::Ended, Home({2, 0}));
    game_->Frames(1);

    // Now the second finger clicks where the coins hang, and that collects them out of the first
    // one's hold.
    Finger(1, TouchPhase::Began, Home({4, 4}));
    game_->Frames(1);
    Finger(1, TouchPhase::Ended, Home({4, 4}));
    game_->Frames(1);
    EXPECT_EQ(Now(), Drawn(". t2 t3")) << "the coins went to the player";
    // The first finger goes on with nothing in its hold; moving and releasing it must not bring
    // the item back.
    game_->Move("c6r6");
    game_->Release();
    game_->Frames(30);
    EXPECT_EQ(Now(), Drawn(". t2 t3"));
}

}  // namespace QX

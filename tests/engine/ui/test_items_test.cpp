/*
 * Plays one session on the item board: an item is dragged from the first cell to the last, tapped,
 * covered by the popup and tapped again once that is closed. Each touch passes a frame, and the
 * longer waits let tweens end before positions are compared. The app is declared before the scene,
 * which is built from it.
 */
#include "tests/engine/ui/test_items.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

class TestItemsTest : public testing::Test {
  protected:
    void Frames(int count) {
        while (count-- > 0) app.Frame(1.0 / 60);
    }
    void Touch(TouchPhase phase, Vec2 pixels) {
        app.Input().InjectPointer(0, phase, pixels);
        Frames(1);
    }
    void Tap(const Object& object) {
        Touch(TouchPhase::Began, object.GetTransform().WorldPosition());
        Touch(TouchPhase::Ended, object.GetTransform().WorldPosition());
        // 40 frames are about 0.67 seconds, longer than the 0.3 of a punch.
        Frames(40);
    }
    App app{{.contentFolder = "content", .screen = Screen::Dummy}};
    TestItems scene{app};
};

TEST_F(TestItemsTest, ItemsAreDraggedDroppedAndTappedUntilAPopupCoversThem) {
    TestItem& first = *scene.items.front();
    TestItem& last = *scene.items.back();
    // Both homes are read before the drag, because the drop swaps the cells they depend on.
    const Vec2 from = first.Home(), to = last.Home();
    Touch(TouchPhase::Began, from);
    for (int i = 1; i <= 10; ++i) Touch(TouchPhase::Moved, Lerp(from, to, static_cast<float>(i) / 10));
    EXPECT_EQ(first.GetTransform().WorldPosition(), to);
    Touch(TouchPhase::Ended, to);
    Frames(30);
    EXPECT_EQ(first.cell, 62);
    EXPECT_NEAR(Distance(last.GetTransform().WorldPosition(), from), 0, 0.01);
    // A drag that ends in a drop must not count as a tap as well.
    EXPECT_EQ(first.taps, 0);

    Tap(first.GetObject());
    EXPECT_EQ(first.taps, 1);
    Object& root = app.CurrentScene()->Root();
    Tap(*root.FindDescendant("OpenButton"));
    Tap(first.GetObject());
    EXPECT_EQ(first.taps, 1) << "the popup lies over it";
    Tap(*root.FindDescendant("CloseButton"));
    Tap(first.GetObject());
    EXPECT_EQ(first.taps, 2);
}

}  // namespace
}  // namespace engine

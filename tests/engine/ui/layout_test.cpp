/*
 * Builds small trees of panels under the canvas, lets a frame or a direct layout run place them,
 * and compares sizes and edges with numbers worked out by hand. Column() gives the vertical tests
 * a parent with known padding and spacing, and Top() turns world rectangles into distances from
 * the parent's upper edge. The canvas cases stand apart from the fixture because they start an App
 * of their own for each window size.
 */
#include "engine/ui/layout.h"

#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

class LayoutTest : public UiTest {
  protected:
    // A column 200 wide, as high as its content.
    Object& Column() {
        // The height of 10 is only a start; the fitter below replaces it with the preferred
        // height.
        Object& object = Panel(canvas, "column", {}, {200, 10});
        auto& layout = object.Add<VerticalLayout>();
        layout.SetPadding({.bottom = 5, .top = 10});
        layout.SetSpacing({0, 20});
        object.Add<ContentSizeFitter>().SetFit(Fit::Free, Fit::Preferred);
        return object;
    }
    // World y grows upwards, so the upper edge is Max().y and the result counts downwards: 0 is
    // flush with the parent's top.
    static float Top(const Object& object) {
        return object.Parent()->GetTransform().WorldRect().Max().y -
               object.GetTransform().WorldRect().Max().y;
    }
};

TEST_F(LayoutTest, AColumnGrowsWithItsChildrenAndLeavesOutHiddenOnes) {
    Object& column = Column();
    Object& a = Panel(column, "a", {}, {50, 100});
    Object& hidden = Panel(column, "hidden", {}, {50, 500});
    Object& b = Panel(column, "b", {}, {50, 30});
    hidden.SetActive(false);
    Frames(1);
    // Two visible children have one gap of 20 between them; the hidden one adds neither its 500
    // nor a second gap.
    EXPECT_EQ(column.GetTransform().Size().y, 10 + 100 + 20 + 30 + 5);
    EXPECT_EQ(Top(a), 10);
    EXPECT_EQ(Top(b), 130);
    a.Destroy();
    RebuildLayout(column);
    EXPECT_EQ(Top(b), 10) << "a destroyed child no longer counts, before its memory goes";
}

TEST_F(LayoutTest, ColumnsInsideOfColumnsSettleInOneRun) {
    Object& outer = Column();
    Object& inner = Column();
    inner.SetParent(outer);
    Object& below = Panel(outer, "below", {}, {50, 10});
    Panel(inner, "a", {}, {50, 100});
    // The inner column needs its height of 115 before the outer one can place what lies below it,
    // all within this run.
    RunLayout();
    EXPECT_EQ(Top(below), 10 + (10 + 100 + 5) + 20);
}

TEST_F(LayoutTest, BetweenChangesChildrenMayBeMoved) {
    Object& column = Column();
    Object& a = Panel(column, "a", {}, {50, 100});
    Frames(1);
    const Vec2 placed = a.GetTransform().Position();
    a.GetTransform().SetPosition({7, 7});
    Frames(1);
    EXPECT_EQ(a.GetTransform().Position(), Vec2(7, 7));
    MarkLayout(column);
    Frames(1);
    EXPECT_EQ(a.GetTransform().Position(), placed);
}

TEST_F(LayoutTest, FlexibleChildrenShareWhatIsLeft) {
    Object& row = Panel(canvas, "row", {}, {500, 100});
    row.Add<HorizontalLayout>().SetControl(true, false);
    const auto add = [&](float preferred, float flexible) -> Object& {
        Object& child = Panel(row, "child");
        auto& element = child.Add<LayoutElement>();
        element.SetPreferred({preferred, -1});
        element.SetFlexible({flexible, -1});
        return child;
    };
    Object& fixed = add(100, 0);
    Object& one = add(0, 1);
    Object& three = add(0, 3);
    // The fixed child takes 100 of the 500; the other 400 are shared 1 to 3, which gives 100 and
    // 300.
    Frames(1);
    EXPECT_EQ(fixed.GetTransform().Size().x, 100);
    EXPECT_EQ(one.GetTransform().Size().x, 100);
    EXPECT_EQ(three.GetTransform().Size().x, 300);
}

TEST_F(LayoutTest, AGridBreaksItsRows) {
    Object& grid = Panel(canvas, "grid", {}, {250, 400});
    auto& layout = grid.Add<GridLayout>();
    layout.SetCellSize({100, 60});
    layout.SetSpacing({10, 10});
    for (int i = 0; i < 3; ++i) Panel(grid, "cell");
    // Two cells need 100 + 10 + 100 = 210 of the 250 and a third would need 320, so the third
    // opens a row 60 + 10 = 70 further down.
    Frames(1);
    EXPECT_EQ(Top(grid.Child(1)), 0);
    EXPECT_EQ(Top(grid.Child(2)), 70);
    EXPECT_EQ(grid.Child(2).GetTransform().WorldRect().x, grid.GetTransform().WorldRect().x);
}

class CanvasTest : public testing::TestWithParam<std::pair<int, int>> {};

TEST_P(CanvasTest, TheAuthoredAreaFitsAndWorldPositionsArePixels) {
    const auto [width, height] = GetParam();
    App app({.contentFolder = "content", .width = width, .height = height, .screen = Screen::Dummy});
    Object& object = app.PersistentScene().Root().AddChild("Canvas");
    object.Add<Canvas>();
    app.Frame(0.02);
    const Transform& place = object.GetTransform();
    // The canvas may be larger than 1080 x 1920 on one axis when the window has another shape, but
    // not smaller; the missing 0.1 allows for float rounding.
    EXPECT_GE(place.Size().x, 1079.9f);
    EXPECT_GE(place.Size().y, 1919.9f);
    const Rect world = place.WorldRect();
    EXPECT_NEAR(world.x, 0, 0.01);
    EXPECT_NEAR(world.y, 0, 0.01);
    EXPECT_NEAR(world.width, width, 0.01);
    EXPECT_NEAR(world.height, height, 0.01);
}
INSTANTIATE_TEST_SUITE_P(Windows, CanvasTest,
                         testing::Values(std::pair(540, 960), std::pair(600, 800), std::pair(450, 1050)));

}  // namespace
}  // namespace engine

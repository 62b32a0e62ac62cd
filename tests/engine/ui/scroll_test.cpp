/*
 * Drives scroll areas, pagers and lists with injected touches and checks offsets, pages and the
 * rows that hold cells. Window() builds the same 500 x 400 window around whichever scroll type a
 * test names, and Swipe() moves a finger across it. The list tests add Rows, a source whose hook
 * runs before a cell is fetched, so that a test can fail or change the data in the middle of a
 * fill. A list given a source fills itself in the next frame, so those tests pass one before they
 * look at its cells.
 */
#include "engine/ui/list_view.h"
#include "engine/ui/pager_view.h"
#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

using testing::ElementsAre;

class ScrollTest : public UiTest {
  protected:
    // A window 500 x 400 with content.
    template <class Area>
    Area& Window(Vec2 contentSize) {
        Object& window = Panel(canvas, "window", {}, {500, 400});
        Object& content = Panel(window, "content", {}, contentSize);
        auto& area = window.Add<Area>();
        area.SetContent(content);
        return area;
    }
    // Starts at the canvas centre, where Window() puts its panel, and moves in equal steps of one
    // frame each: {0, 200} in 5 frames is 40 a step. The release repeats the last point, so it
    // adds no movement of its own.
    void Swipe(Vec2 way, int frames = 5) {
        const Vec2 from = canvas.GetTransform().WorldPosition();
        Touch(TouchPhase::Began, from);
        for (int i = 1; i <= frames; ++i)
            Touch(TouchPhase::Moved, from + way * (static_cast<float>(i) / static_cast<float>(frames)));
        Touch(TouchPhase::Ended, from + way);
    }
};

TEST_F(ScrollTest, OneIsTheTop) {
    auto& area = Window<ScrollArea>({500, 1000});
    const Transform& content = area.Content()->GetTransform();
    const Rect window = area.GetTransform().WorldRect();
    // The content is 600 higher than the window, so it cannot touch both ends: 1 lines up the
    // upper edges, 0 the lower ones.
    area.SetVerticalPosition(1);
    EXPECT_EQ(content.WorldRect().Max().y, window.Max().y);
    area.SetVerticalPosition(0);
    EXPECT_EQ(content.WorldRect().y, window.y);
    EXPECT_EQ(area.VerticalPosition(), 0);
}

TEST_F(ScrollTest, GlidesOnAndComesBackFromBeyondItsEnds) {
    auto& area = Window<ScrollArea>({500, 3000});
    Frames(1);
    Swipe({0, 200});
    const float letGo = area.Offset().y;
    EXPECT_GT(letGo, 150);
    // No finger is down in these frames, so a growing offset can only come from the speed of the
    // swipe.
    Frames(5);
    EXPECT_GT(area.Offset().y, letGo);
    // 200 frames of 0.02 are four seconds, time for the glide to die out before the pull from the
    // top begins.
    Frames(200);
    area.SetVerticalPosition(1);
    const Vec2 from = canvas.GetTransform().WorldPosition();
    Touch(TouchPhase::Began, from);
    Touch(TouchPhase::Moved, from + Vec2{0, -50});
    Touch(TouchPhase::Moved, from + Vec2{0, -150});
    EXPECT_LT(area.Offset().y, -10);
    EXPECT_GT(area.Offset().y, -100) << "it resists";
    Touch(TouchPhase::Ended, from + Vec2{0, -150});
    Frames(100);
    EXPECT_EQ(area.Offset().y, 0);
}

TEST_F(ScrollTest, AListLeavesSidewaysSwipesToThePagesAroundIt) {
    auto& pager = Window<PagerView>({1000, 400});
    for (int i = 0; i < 3; ++i) {
        Object& page = Panel(*pager.Content(), "page");
        auto& list = page.Add<ScrollArea>();
        list.SetContent(Panel(page, "content", {}, {500, 900}));
    }
    Frames(1);
    ASSERT_EQ(pager.PageCount(), 3);
    std::vector<int> pages;
    const auto listening = pager.PageChanges().Subscribe([&](int page) { pages.push_back(page); });
    // The larger part of the way decides who gets the swipe: 150 sideways against 10 turns the
    // page, and the next one, 150 up against 10, scrolls the list inside page 1.
    Swipe({-150, 10});
    Frames(60);
    EXPECT_EQ(pager.PagePosition(), 1);
    Swipe({10, 150});
    EXPECT_EQ(pager.CurrentPage(), 1);
    EXPECT_GT(pager.Page(1)->Get<ScrollArea>()->Offset().y, 100);
    // A jump takes effect without a frame and is told to the receivers like a swipe; page 0, where
    // the pager began, is not told.
    pager.JumpToPage(2);
    EXPECT_EQ(pager.PagePosition(), 2);
    EXPECT_THAT(pages, ElementsAre(1, 2));
}

class Rows : public IListSource {
  public:
    explicit Rows(App& app) : row(*app.Templates().Find("Row")) {}
    int GetNumberOfCells(ListView&) override { return count; }
    float GetCellViewSize(ListView&, int index) override { return index == 0 ? 200 : 100; }
    ListCell* GetCellView(ListView& list, int index) override {
        // The hook comes before the cell is taken, so a row that throws here has used no cell and
        // leaves no entry in objects.
        if (onBind) onBind(index);
        ListCell* cell = list.GetCell(row);
        // A set counts a reused cell object once, so its size is the number of different objects
        // the list has ever needed.
        objects.insert(&cell->GetObject());
        return cell;
    }
    const Template& row;
    int count = 1000;
    std::function<void(int)> onBind;
    std::set<Object*> objects;
};

class ListTest : public ScrollTest {
  protected:
    std::vector<int> Shown() const {
        std::vector<int> indices;
        for (const ListCell* cell : list.ActiveCells()) indices.push_back(cell->DataIndex());
        return indices;
    }
    ListView& list = Window<ListView>({500, 0});
    Rows rows{app};
};

TEST_F(ListTest, HasCellsOnlyForWhatIsInSight) {
    list.SetSource(&rows);
    EXPECT_EQ(list.ScrollSize(), 0);
    Frames(1);
    // One row of 200 and 999 of 100 make 100,100; less the window's 400, 99,700 are left to
    // scroll.
    EXPECT_EQ(list.ScrollSize(), 200 + 999 * 100 - 400);
    // Rows 0 to 2 fill the 400 exactly. Row 3 begins on the lower edge and still counts as in
    // sight.
    EXPECT_THAT(Shown(), ElementsAre(0, 1, 2, 3));
    for (int i = 0; i < 500; i += 3) list.JumpTo(i);
    // The last jump goes to 498, the highest multiple of 3 below 500. Rows 498 to 501 fill the
    // window and 502 touches its lower edge, while 497, which ends on the upper edge, has no cell.
    EXPECT_THAT(Shown(), ElementsAre(498, 499, 500, 501, 502));
    EXPECT_LE(rows.objects.size(), 6u);
    const Rect window = list.GetTransform().WorldRect();
    EXPECT_EQ(list.ActiveCells()[0]->GetTransform().WorldRect().Max().y, window.Max().y);
}

TEST_F(ListTest, ARowThatCannotBeFilledStaysEmpty) {
    rows.onBind = [](int index) {
        if (index == 1) throw std::runtime_error("this row has no data");
    };
    list.SetSource(&rows);
    Frames(1);
    // The empty row keeps its height: if the rows closed up, row 4 would reach the lower edge and
    // appear here too.
    EXPECT_THAT(Shown(), ElementsAre(0, 2, 3));
    rows.onBind = {};
    list.ReloadData();
    EXPECT_THAT(Shown(), ElementsAre(0, 1, 2, 3));
}

TEST_F(ListTest, AReloadAskedForWhileRowsAreFilledComesAfterThem) {
    list.SetSource(&rows);
    Frames(1);
    // Row 3 shrinks the source to two rows while the list is still filling. The reload it asks for
    // has to wait until that fill is done, and then only rows 0 and 1 remain.
    rows.onBind = [&](int index) {
        if (index != 3) return;
        rows.count = 2;
        list.ReloadData();
        rows.onBind = {};
    };
    list.ReloadData(0.5f);
    list.SetScrollPosition(0);
    EXPECT_THAT(Shown(), ElementsAre(0, 1));
    rows.onBind = [&](int) { list.ReloadData(); };  // one that never rests must not hang the frame
    list.ReloadData();
    rows.onBind = {};
    rows.count = 0;
    list.ReloadData(1);
    EXPECT_THAT(Shown(), ElementsAre());
    // With no rows the content is lower than the window; the scroll size stops at 0 and does not
    // become -400.
    EXPECT_EQ(list.ScrollSize(), 0);
}

}  // namespace
}  // namespace engine

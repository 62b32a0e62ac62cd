/*
 * Checks which events a view sends, in what order, and which state it is in at each of them. Views
 * made by Add() write into one shared log, one line for each event with name, event and state, so
 * the order between several views shows as well. Tests empty the log with Taken() and compare what
 * it held.
 */
#include "engine/ui/view.h"

#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

using testing::ElementsAre;

class ViewTest : public UiTest {
  protected:
    UIView& Add(const std::string& name) {
        Object& object = Panel(canvas, name);
        auto& view = object.Add<UIView>();
        // Works in two steps: the outer call fixes the word for the event, the inner one runs when
        // the event comes. The state is read only then, so the log shows whether it had changed
        // before the receivers were told.
        const auto note = [this, &view, name](const char* event) {
            return [this, &view, name, event](const base::Unit&) {
                // Indexed by the number of the state, so the words must follow the order of
                // ViewState.
                static constexpr const char* states[] = {"hidden", "showing", "visible", "hiding"};
                log.push_back(name + " " + event + " " + states[static_cast<int>(view.State())]);
            };
        };
        object.Subscriptions() += view.ShowStarts().Subscribe(note("start"));
        object.Subscriptions() += view.ShowEnds().Subscribe(note("shown"));
        object.Subscriptions() += view.HideStarts().Subscribe(note("leave"));
        object.Subscriptions() += view.HideEnds().Subscribe(note("gone"));
        return view;
    }
    std::vector<std::string> Taken() { return std::exchange(log, {}); }
    std::vector<std::string> log;
};

TEST_F(ViewTest, InstantAndAnimatedChangesTellTheSame) {
    UIView& view = Add("v");
    EXPECT_FALSE(view.GetObject().ActiveSelf());
    for (bool instant : {true, false}) {
        view.Show(instant);
        // The second call must add no lines, neither while the view is showing nor when it is
        // already visible.
        view.Show(instant);
        EXPECT_TRUE(view.GetObject().ActiveInTree());
        // An instant change must be complete without any frame; an animated one gets 30 frames,
        // 0.6 seconds.
        Frames(instant ? 0 : 30);
        EXPECT_THAT(Taken(), ElementsAre("v start showing", "v shown visible")) << instant;
        view.Hide(instant);
        view.Hide(instant);
        Frames(instant ? 0 : 30);
        EXPECT_THAT(Taken(), ElementsAre("v leave hiding", "v gone hidden")) << instant;
        EXPECT_FALSE(view.GetObject().ActiveSelf());
    }
}

TEST_F(ViewTest, AReceiverMayHideTheViewBelowAndThisOneToo) {
    UIView& lower = Add("lower");
    UIView& upper = Add("upper");
    lower.Show(true);
    // The receivers nest: showing the upper view hides the lower one, and its end hides the upper
    // one, all before upper.Show() returns. The upper view therefore never reports that it is
    // shown.
    canvas.Subscriptions() += upper.ShowStarts().Subscribe([&](auto&) { lower.Hide(true); });
    canvas.Subscriptions() += lower.HideEnds().Subscribe([&](auto&) { upper.Hide(true); });
    // Drops the lines that showing the lower view has just written.
    Taken();
    upper.Show(true);
    EXPECT_THAT(Taken(), ElementsAre("upper start showing", "lower leave hiding", "lower gone hidden",
                                     "upper leave hiding", "upper gone hidden"));
    EXPECT_EQ(upper.State(), ViewState::Hidden);
    EXPECT_TRUE(UIView::VisibleViews().empty());
}

TEST_F(ViewTest, HidingInTheMiddleOfAShowEndsItOnce) {
    UIView& view = Add("v");
    view.Show();
    // 0.06 seconds in, the show is still running. Hiding now cuts it off, and its end must not be
    // told later.
    Frames(3);
    view.Hide();
    Frames(30);
    EXPECT_THAT(Taken(), ElementsAre("v start showing", "v leave hiding", "v gone hidden"));
}

}  // namespace
}  // namespace engine

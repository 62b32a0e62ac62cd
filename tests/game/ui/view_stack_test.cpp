/*
 * Checks how UIViewManager stacks views, which of them can be seen, and how the locks follow. The
 * views come from the template "Views" and are found by name; showing and hiding them sends push
 * and pop messages, which the fixture writes into log. TestView notes each OnClosed in a list of
 * its own, so a view that merely waits below another can be told from one that has ended.
 * Animations advance only through Frames, so a state read before that is the one right after the
 * call.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <functional>

#include "base/message_broker.h"
#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/board/messages.h"
#include "game/ui/interactable_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {
namespace {

using engine::ViewState;
using testing::ElementsAre;

class TestView final : public UIViewBase {
  public:
    // Static because the views are made by the template and the tests hold no list of them. It
    // outlives a test, so the fixture empties it at the start.
    static inline std::vector<std::string> closed;

    static void Members(base::MembersOf<TestView>& list) { list.Inherit<UIViewBase>(); }

  protected:
    void OnClosed() override { closed.push_back(GetView().ViewName()); }
};
ENGINE_COMPONENT(TestView)

class ViewStackTest : public testing::Test {
  protected:
    ViewStackTest() {
        TestView::closed.clear();
        container.Single<SceneDisposable>();
        container.Single<InteractableManager>();
        container.Single<UIViewManager>().Needs<InteractableManager, SceneDisposable>();
        // The services are registered before this, because the new views are given the container.
        app.Templates().Instantiate("Views", app.PersistentScene().Root(), &container);
        messages += base::Receive<UIViewPush>().Subscribe(
            [this](const UIViewPush& push) { log.push_back("push " + push.UIView->ViewName()); });
        messages += base::Receive<UIViewPop>().Subscribe(
            [this](const UIViewPop& pop) { log.push_back("pop " + pop.UIView->ViewName()); });
    }

    UIViewBase& View(const char* name) { return engine::UIView::Find(name)->GetObject().Need<UIViewBase>(); }
    ViewState StateOf(const char* name) { return engine::UIView::Find(name)->State(); }
    std::vector<std::string> Stack() const {
        std::vector<std::string> names;
        for (const engine::UIView* view : Manager().AllStack()) names.push_back(view->ViewName());
        return names;
    }
    UIViewManager& Manager() const { return *UIViewManager::Instance; }
    InteractableManager& Locks() const { return *InteractableManager::Instance; }
    std::vector<std::string> Taken() { return std::exchange(log, {}); }
    void Frames(int count) {
        while (count-- > 0) app.Frame(0.02);
    }

    engine::App app{{.contentFolder = "tests/game/ui/content", .screen = engine::Screen::Dummy}};
    base::Container container;
    base::SubscriptionBag messages;
    std::vector<std::string> log;
};

TEST_F(ViewStackTest, ANewViewHidesTheOneBelowUntilItCloses) {
    View("A").Show();
    EXPECT_EQ(StateOf("A"), ViewState::Showing);
    Frames(30);
    View("B").Show();
    // With two views no animation runs: A is Hidden and B Visible at once. Only the first view to
    // come and the last to go move, as Showing above and Hiding below show.
    EXPECT_EQ(StateOf("A"), ViewState::Hidden);
    EXPECT_EQ(StateOf("B"), ViewState::Visible);
    View("B").Hide();
    EXPECT_EQ(StateOf("B"), ViewState::Hidden);
    EXPECT_EQ(StateOf("A"), ViewState::Visible);
    // A was shown again by B's closing, without a push of its own: the log below has only one
    // "push A".
    EXPECT_TRUE(View("A").IsShown());
    View("A").Hide();
    EXPECT_EQ(StateOf("A"), ViewState::Hiding);
    EXPECT_THAT(Taken(), ElementsAre("push A", "push B", "pop B", "pop A"));
    // Already empty, although A is still moving out.
    EXPECT_TRUE(Manager().IsEmpty());
}

TEST_F(ViewStackTest, SomeViewsStayBelowOthersAndOneAlwaysMoves) {
    // The true skips the animation, so Shop is Visible without any frame.
    View("Shop").Show(true);
    View("DetailedMail").Show();
    EXPECT_EQ(StateOf("Shop"), ViewState::Visible);
    // DetailedMail moves both in and out even with a view below it, unlike B in the test above.
    EXPECT_EQ(StateOf("DetailedMail"), ViewState::Showing);
    Frames(30);
    View("DetailedMail").Hide();
    EXPECT_EQ(StateOf("DetailedMail"), ViewState::Hiding);
    EXPECT_THAT(Stack(), ElementsAre("Shop"));
}

TEST_F(ViewStackTest, AViewClosedBelowAnotherDoesNotSwallowTheBackKey) {
    View("Shop").Show(true);
    View("A").Show();
    // Shop is not on top here. It must leave the middle of the stack, or it would remain there
    // after A is gone, and the back key would be spent on a view nobody sees.
    View("Shop").Hide(true);
    EXPECT_THAT(Stack(), ElementsAre("A"));
    View("A").Hide(true);
    EXPECT_THAT(Stack(), ElementsAre());
    EXPECT_FALSE(Manager().PopLastByBackButton());
    EXPECT_TRUE(Locks().IsInteractablePanAndZoom());
}

TEST_F(ViewStackTest, EachOpeningEndsOnceHoweverItEnds) {
    // Six ways to end two open views, B above A. Some close A while it is hidden below B, and the
    // last one empties the stack before B closes.
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"its button", [this] { View("B").Hide(), View("A").Hide(); }},
        {"closed while it waits", [this] { View("A").Hide(), View("B").Hide(); }},
        {"forced while it waits", [this] { View("A").HideForce(), View("B").HideForce(); }},
        {"the back key", [this] { Manager().PopLastByBackButton(), Manager().PopLastByBackButton(); }},
        {"all at once", [this] { Manager().HideAll(); }},
        {"the stack forgotten", [this] { Manager().ClearStack(), View("B").Hide(); }},
    };
    for (const auto& [name, end] : ends) {
        SCOPED_TRACE(name);
        View("A").Show();
        View("B").Show();
        EXPECT_THAT(TestView::closed, ElementsAre());  // A only waits
        end();
        Frames(30);
        // One more HideAll for whatever the ending left open; a view that already reported its end
        // must not do so twice.
        Manager().HideAll();
        // The exchange empties the list for the next row. The order of the two names is left open.
        EXPECT_THAT(std::exchange(TestView::closed, {}), testing::UnorderedElementsAre("A", "B"));
        EXPECT_EQ(StateOf("A"), ViewState::Hidden);
    }
}

TEST_F(ViewStackTest, TheBackKeyClosesTheTopViewUnlessThatOneForbidsIt) {
    View("A").Show(true);
    View("Stubborn").Show();
    // True means that the key was used up, not that a view closed: Stubborn stays.
    EXPECT_TRUE(Manager().PopLastByBackButton());
    EXPECT_EQ(StateOf("Stubborn"), ViewState::Visible);
    View("Stubborn").HideForce();
    EXPECT_TRUE(Manager().PopLastByBackButton());
    EXPECT_TRUE(Manager().IsEmpty());
}

TEST_F(ViewStackTest, TheMapIsLockedOnceWhileAnyViewIsOpen) {
    std::vector<bool> free;
    messages += Locks().InteractablePanAndZoom().Subscribe([&free](bool value) { free.push_back(value); });
    // Had this counted as an unlocking, free would hold one more value than expected below.
    Manager().HideAll();  // nothing is open: nothing may be unlocked either
    for (const char* name : {"A", "B", "DetailedMail"}) View(name).Show(true);
    Manager().HideAll();
    EXPECT_THAT(Stack(), ElementsAre());
    Frames(30);
    // The first true is the value at subscribing. Three views opened give a single false, and
    // closing them all gives a single true.
    EXPECT_THAT(free, ElementsAre(true, false, true));
    EXPECT_TRUE(engine::UIView::VisibleViews().empty());
}

TEST_F(ViewStackTest, LocksOfTheButtonsAreCounted) {
    std::vector<bool> free;
    messages += Locks().InteractableUI().Subscribe([&free](bool value) { free.push_back(value); });
    auto outer = Locks().LockUI();
    {
        auto inner = Locks().LockUI();
        // The lock moves along with the subscription and ends with this block. It must be released
        // once, not again by the emptied inner.
        base::Subscription moved = std::move(inner);
    }
    EXPECT_FALSE(Locks().IsInteractableUI());
    outer.End();
    // The second End must do nothing, or the count would go wrong for the next lock.
    outer.End();
    EXPECT_THAT(free, ElementsAre(true, false, true));
}

}  // namespace
}  // namespace QX

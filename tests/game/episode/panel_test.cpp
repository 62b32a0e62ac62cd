/*
 * Checks three ways in which panels hear of things: a stack of close actions for the back key,
 * signals that are shared by the whole program, and a dispatcher that each panel owns. In all
 * three a listener is registered with a callback and answered with a Subscription, whose End()
 * takes it out again. The callbacks write into a vector, so the tests can compare who was called
 * and in which order.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/episode/panel/back_button_handler.h"
#include "game/episode/panel/event_dispatcher.h"
#include "game/episode/panel/signal_manager.h"

namespace QX {
namespace {

using testing::ElementsAre;

class CloseActionsTest : public testing::Test {
  protected:
    // The stack is one object for the whole process, so actions left by another test would be run
    // here.
    CloseActionsTest() { stack.RemoveAllEvents(); }
    // The actions write into this fixture. They are taken out while its members still live, since
    // the body of a destructor runs before they are destroyed.
    ~CloseActionsTest() override { stack.RemoveAllEvents(); }
    base::Subscription Open(const char* panel) {
        return stack.RegisterEvent([this, panel] { closed.emplace_back(panel); });
    }
    BackButtonHandler& stack = BackButtonHandler::Instance();
    std::vector<std::string> closed;
};

TEST_F(CloseActionsTest, TheNewestClosesFirst) {
    const auto list = Open("list"), window = Open("window");
    stack.ExecuteAll();
    EXPECT_THAT(closed, ElementsAre("window", "list"));
    // Running an action also takes it off the stack, even though both subscriptions are still
    // held.
    EXPECT_FALSE(stack.ExecuteTop());
}

TEST_F(CloseActionsTest, APanelThatTakesItselfOutTakesNoOtherAlong) {
    const auto list = Open("list");
    // The subscription is captured by reference, as it gets its value only after the action is
    // registered. The action then ends itself while it runs; a stack that afterwards removed its
    // top once more would lose "list".
    base::Subscription window = stack.RegisterEvent([&] {
        closed.emplace_back("window");
        window.End();
    });
    EXPECT_TRUE(stack.ExecuteTop());
    EXPECT_THAT(closed, ElementsAre("window"));
    EXPECT_TRUE(stack.ExecuteTop());
    EXPECT_THAT(closed, ElementsAre("window", "list"));
}

TEST_F(CloseActionsTest, WhatBelongedToAPanelThatIsGoneDoesNothing) {
    Open("gone").End();
    EXPECT_FALSE(stack.ExecuteTop());
    EXPECT_THAT(closed, ElementsAre());
}

TEST(Signals, AreHeardByNameAndTypeFromTheNextCallOn) {
    std::vector<std::string> heard;
    // Kept outside the callback, so that the subscription made in there outlives the call.
    base::Subscription late;
    const auto onBool = SignalManager<bool>::AddListener("closed", [&](const bool& value) {
        heard.push_back(value ? "yes" : "no");
        // A listener that is added during a notification is not called in that same round, so
        // "late" is missing from what was heard.
        late = SignalManager<bool>::AddListener("closed", [&](const bool&) { heard.emplace_back("late"); });
    });
    // The same name with another type is another signal: a bool that is sent does not reach this
    // one.
    const auto onInt = SignalManager<int>::AddListener("closed", [&](int) { heard.emplace_back("int"); });
    SignalManager<bool>::Notify("closed", true);
    EXPECT_THAT(heard, ElementsAre("yes"));
    SignalManager<bool>::Notify("nobody knows this", true);
    // Silences both bool listeners, although their subscriptions have not been ended.
    SignalManager<bool>::RemoveAllListener("closed");
    SignalManager<bool>::Notify("closed", false);
    EXPECT_THAT(heard, ElementsAre("yes"));
}

TEST(Events, AreHeardByThoseWhoListenForTheirType) {
    EventDispatcherGeneric<int> panel;
    std::vector<int> heard;
    auto listener =
        panel.AddEventListener("close", [&](std::string_view, int value) { heard.push_back(value); });
    panel.DispatchEvent("close", 3);
    // An event nobody listens for is dropped: the 4 is not heard, and no entry for "select" comes
    // into being.
    panel.DispatchEvent("select", 4);
    EXPECT_TRUE(panel.HasEventListener("close"));
    EXPECT_FALSE(panel.HasEventListener("select"));
    EXPECT_THAT(heard, ElementsAre(3));
    listener.End();
    EXPECT_FALSE(panel.HasEventListener("close"));
}

}  // namespace
}  // namespace QX

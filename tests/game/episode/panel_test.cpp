#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/episode/panel/back_button_handler.h"
#include "game/episode/panel/event_dispatcher.h"
#include "game/episode/panel/signal_manager.h"

namespace QX {
namespace {

using testing::ElementsAre;

struct Panel : engine::Referable {
    NamedCall<> Closing(std::vector<std::string>& closed, std::string_view name) const {
        return {*this, name, [&closed, name] { closed.emplace_back(name); }};
    }
};

class CloseActionsTest : public testing::Test {
  protected:
    CloseActionsTest() { stack.RemoveAllEvents(); }
    ~CloseActionsTest() override { stack.RemoveAllEvents(); }
    BackButtonHandler& stack = BackButtonHandler::Instance();
    std::vector<std::string> closed;
    Panel first, second;
};

TEST_F(CloseActionsTest, TheNewestClosesFirstAndAnEqualOneIsThereOnce) {
    stack.RegisterEvent(first.Closing(closed, "list"));
    stack.RegisterEvent(second.Closing(closed, "window"));
    stack.RegisterEvent(first.Closing(closed, "list"));
    stack.ExecuteAll();
    EXPECT_THAT(closed, ElementsAre("window", "list"));
    EXPECT_FALSE(stack.ExecuteTop());
}

TEST_F(CloseActionsTest, APanelThatTakesItselfOutTakesNoOtherAlong) {
    stack.RegisterEvent(first.Closing(closed, "list"));
    const NamedCall<> window{second, "window", [&] {
                                 closed.emplace_back("window");
                                 stack.RemoveEvent(second.Closing(closed, "any"));
                             }};
    stack.RegisterEvent(window);
    EXPECT_TRUE(stack.ExecuteTop());
    EXPECT_THAT(closed, ElementsAre("window"));
    EXPECT_TRUE(stack.ExecuteTop());
    EXPECT_THAT(closed, ElementsAre("window", "list"));
}

TEST_F(CloseActionsTest, WhatBelongedToAPanelThatIsGoneDoesNothing) {
    auto gone = std::make_unique<Panel>();
    stack.RegisterEvent(gone->Closing(closed, "gone"));
    gone.reset();
    stack.ExecuteAll();
    EXPECT_THAT(closed, ElementsAre());
}

TEST(Signals, AreHeardByNameAndTypeFromTheNextCallOn) {
    Panel panel;
    std::vector<std::string> heard;
    SignalManager<bool>::AddListener(
        "closed", {panel, "bool", [&](const bool& value) {
                       heard.push_back(value ? "yes" : "no");
                       SignalManager<bool>::RemoveListener("closed", {panel, "bool", {}});
                       SignalManager<bool>::AddListener(
                           "closed", {panel, "late", [&](const bool&) { heard.emplace_back("late"); }});
                   }});
    SignalManager<int>::AddListener("closed", {panel, "int", [&](const int&) { heard.emplace_back("int"); }});
    SignalManager<bool>::Notify("closed", true);
    SignalManager<bool>::Notify("closed", false);
    SignalManager<bool>::Notify("nobody knows this", true);
    EXPECT_THAT(heard, ElementsAre("yes", "late"));
    SignalManager<bool>::RemoveAllListener("closed");
    SignalManager<int>::RemoveAllListener("closed");
}

TEST(Events, ListenersAreThereOnceAndTheTypeGoesWithTheLast) {
    Panel panel;
    int calls = 0;
    EventListeners<std::string_view> listeners;
    const NamedCall<std::string_view> count{panel, "count", [&](std::string_view) { ++calls; }};
    listeners.Add("close", count);
    listeners.Add("close", count);
    listeners.Call("close", "close");
    EXPECT_EQ(calls, 1);
    listeners.Remove("close", count);
    EXPECT_FALSE(listeners.Has("close"));
}

}  // namespace
}  // namespace QX

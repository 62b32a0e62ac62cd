/*
 * Presses three kinds of buttons in a small App and checks when their callbacks run. Hold sends a
 * pointer down, lets frames pass, sends the pointer up and waits on; Note writes the test's own
 * clock into calls, and Taken reads and empties that list. The clock and the frames advance
 * together in Wait, so the noted numbers tell how long after the press a callback came.
 */
#include "game/ui/misc/press_buttons.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>

#include "engine/core/app.h"

namespace QX {
namespace {

using testing::ElementsAre;

class PressButtonsTest : public testing::Test {
  protected:
    template <class T>
    T& Add() {
        return object.Add<T>();
    }
    // Waits one second more after the release to catch late calls, then turns the clock back. So
    // each Hold in a test counts from zero again.
    void Hold(PressButton& button, double seconds) {
        engine::PointerEvent event;
        const double start = time;
        button.OnPointerDown(event);
        Wait(seconds);
        button.OnPointerUp(event);
        Wait(1);
        time = start;
    }
    void Wait(double seconds) {
        // Rounds because a product such as 0.05 * 100 need not be exactly 5, and cutting it could
        // lose a frame.
        for (int i = 0; i < std::lround(seconds * 100); ++i) {
            time += 0.01;
            app.Frame(0.01);
        }
    }
    std::function<void()> Note() {
        return [this] { calls.push_back(static_cast<int>(std::lround(time * 10))); };
    }
    std::vector<int> Taken() { return std::exchange(calls, {}); }  // in tenths of a second

    engine::App app{{.contentFolder = "tests/game/ui/content", .screen = engine::Screen::Dummy}};
    engine::Object& object = app.PersistentScene().Root().AddChild("Button");
    double time = 0;
    std::vector<int> calls;
};

TEST_F(PressButtonsTest, TheDelayedOneActsOnceAfterAMoment) {
    auto& button = Add<ButtonDelayed>();
    button.DoWhenPressed = Note();
    Hold(button, 0.1);
    EXPECT_THAT(Taken(), ElementsAre());
    Hold(button, 1);
    // Held for 0.1 s it did nothing; held for 1 s it acts once, about 0.2 s after the press.
    EXPECT_THAT(Taken(), ElementsAre(2));
}

TEST_F(PressButtonsTest, TheRepeatingOneActsAtOnceAndAgainInRealTime) {
    auto& button = Add<ButtonPressed>();
    button.DoWhilePressed = Note();
    // The game's time stands still, yet the repeats below must come.
    app.SetTimeScale(0);
    Hold(button, 0.05);
    EXPECT_THAT(Taken(), ElementsAre(0));
    Hold(button, 1);
    EXPECT_THAT(Taken(), ElementsAre(0, 5, 8));
}

TEST_F(PressButtonsTest, TheReportingOneTellsEveryReleaseButNotASwitchOff) {
    auto& button = Add<ButtonPressing>();
    std::vector<bool> told;
    button.DoWhenPressed = [&told](bool pressed) { told.push_back(pressed); };
    Hold(button, 0.1);
    EXPECT_THAT(std::exchange(told, {}), ElementsAre(false));
    Hold(button, 0.5);
    EXPECT_THAT(std::exchange(told, {}), ElementsAre(true, false));
    engine::PointerEvent event;
    button.OnPointerDown(event);
    // Switched off while still pressed: neither true nor false may be told.
    object.SetActive(false);
    Wait(1);
    EXPECT_THAT(told, ElementsAre());
}

}  // namespace
}  // namespace QX

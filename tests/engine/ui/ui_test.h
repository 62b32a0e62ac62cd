/*
 * Gives UI tests an App on a dummy screen with one canvas, and helpers to add panels, pass frames
 * and inject touches. The canvas is initialised after the app it lives in, and the constructor
 * then passes a frame of no time, so that a test starts with the canvas in place. Touch() also
 * ends with a frame, so its event has been handled when it returns.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/input_system.h"

namespace engine {

// An app without pictures whose window has one pixel for each canvas unit, and a finger.
class UiTest : public testing::Test {
  protected:
    UiTest()
        : app({.contentFolder = "tests/engine/ui/content",
               .width = 1080,
               .height = 1920,
               .screen = Screen::Dummy}) {
        app.Frame(0);
    }

    // A plain rectangle; positions count from the parent's centre.
    static Object& Panel(Object& parent, std::string name, Vec2 position = {}, Vec2 size = {100, 100}) {
        Object& object = parent.AddChild(std::move(name));
        object.GetTransform().SetPosition(position);
        object.GetTransform().SetSizeDelta(size);
        object.Add<Image>();
        return object;
    }

    void Frames(int count, double seconds = 0.02) {
        while (count-- > 0) app.Frame(seconds);
    }
    void Touch(TouchPhase phase, Vec2 pixels, int finger = 0) {
        app.Input().InjectPointer(finger, phase, pixels);
        Frames(1);
    }
    // Waits until the input accepts a click at this point, for at most 50 frames or one second,
    // and then taps even if it still does not.
    void Tap(Vec2 pixels) {
        for (int patience = 50; patience > 0 && !app.Input().TakesClick(pixels); --patience) Frames(1);
        TapHastily(pixels);
    }
    // Does not wait, so a test can also tap while clicks are refused.
    void TapHastily(Vec2 pixels) {
        Touch(TouchPhase::Began, pixels);
        Touch(TouchPhase::Ended, pixels);
    }
    void Tap(const Object& object) { Tap(object.GetTransform().WorldPosition()); }

    App app;
    Object& canvas = [this]() -> Object& {
        Object& object = app.PersistentScene().Root().AddChild("Canvas");
        object.Add<Canvas>();
        return object;
    }();
};

}  // namespace engine

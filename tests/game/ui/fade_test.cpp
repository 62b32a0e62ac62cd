/*
 * Checks how each kind of fade treats a picture's starting alpha and its active state, and how a
 * screen position maps to a quarter. The fades run in a small app without a real screen, advanced
 * frame by frame to the middle and then past the end.
 */
#include "game/ui/misc/fade.h"

#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "engine/ui/image.h"
#include "game/ui/misc/screen_size.h"

namespace QX {
namespace {

using engine::Tween;

struct FadeCase {
    const char* name;
    Tween (*fade)(engine::Graphic&, bool, float);
    bool on;
    bool activeBefore;
    float alphaBefore;
    float alphaHalfway;
    bool activeAfter;
};

TEST(Fade, SwitchesAndStartsAsItsKindSays) {
    // Alpha halfway reveals the start: a visible picture goes from 0.4 to 1 and passes 0.7, while
    // a forced fade begins at 0 and passes 0.5. Fading out deactivates the object at the end,
    // except with JustFade.
    const FadeCase cases[] = {
        {"in from hidden", &Fade, true, false, 0.5f, 0.5f, true},
        {"in from hidden but opaque", &Fade, true, false, 1, 1, true},
        {"in goes on from what is seen", &Fade, true, true, 0.4f, 0.7f, true},
        {"out", &Fade, false, true, 1, 0.5f, false},
        {"forced in", &FadeForce, true, true, 0.4f, 0.5f, true},
        {"just out", &JustFade, false, true, 1, 0.5f, true},
    };
    engine::App app{{.contentFolder = "tests/game/ui/content", .screen = engine::Screen::Dummy}};
    for (const FadeCase& each : cases) {
        SCOPED_TRACE(each.name);
        engine::Object& object = app.PersistentScene().Root().AddChild("Picture");
        auto& picture = object.Add<engine::Image>();
        picture.SetAlpha(each.alphaBefore);
        object.SetActive(each.activeBefore);
        // Linear easing makes the middle value simple arithmetic.
        each.fade(picture, each.on, 1).SetEase(engine::Ease::Linear);
        for (int i = 0; i < 50; ++i) app.Frame(0.01);
        EXPECT_TRUE(object.ActiveSelf());
        EXPECT_NEAR(picture.GetColor().a, each.alphaHalfway, 0.03);
        // Together 1.1 seconds, so the fade of 1 second has surely ended.
        for (int i = 0; i < 60; ++i) app.Frame(0.01);
        EXPECT_EQ(object.ActiveSelf(), each.activeAfter);
        EXPECT_EQ(picture.GetColor().a, each.on ? 1 : 0);
        object.Destroy();
    }
}

TEST(ScreenSize, TheCentreBelongsToTheLowerRight) {
    engine::Camera2D::SetWindow({200, 100});
    // Quarters run clockwise from the upper left, with y pointing up. The centre (100, 50) counts
    // as right and as lower.
    const std::pair<engine::Vec2, int> points[] = {
        {{99, 51}, 0}, {{100, 51}, 1}, {{100, 50}, 2}, {{99, 50}, 3}};
    for (const auto& [pixel, quarter] : points) EXPECT_EQ(ScreenSize::GetWhereAmIOnScreen(pixel), quarter);
}

}  // namespace
}  // namespace QX

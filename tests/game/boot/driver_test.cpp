#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <sstream>

#include "base/read_file.h"
#include "engine/core/app.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/input_system.h"
#include "tests/support/game_driver.h"
#include "tests/support/story.h"

namespace {

using engine::Object;
using testing::HasSubstr;

class DriverTest : public testing::Test {
  protected:
    DriverTest() {
        game.Frames(1);
        canvas.Add<engine::Canvas>().SetSortOrder(1000);
        game.Frames(1);
    }
    Object& Square(Object& parent, const std::string& name, engine::Vec2 position) {
        Object& object = parent.AddChild(name);
        object.GetTransform().SetPosition(position);
        object.Add<engine::Image>();
        return object;
    }
    std::string FailureOfTap(const std::string& name) {
        try {
            game.Tap(name);
        } catch (const DriverFailure& failure) {
            return failure.what();
        }
        return "none";
    }
    GameDriver game;
    Object& canvas = game.App().PersistentScene().Root().AddChild("TestCanvas");
};

TEST_F(DriverTest, ATapReachesItsTargetOrSaysWhyNot) {
    Object& button = Square(canvas, "Go", {0, 0});
    int clicks = 0;
    const auto clicked = button.Add<engine::Button>().Clicks().Subscribe([&](auto&) { ++clicks; });
    Square(button, "Icon", {0, 0}).Get<engine::Image>()->SetRaycastTarget(false);
    game.Tap("Go");
    game.Tap("Go/Icon");  // a picture on the button stands for it
    EXPECT_EQ(clicks, 2);

    Object& cover = Square(canvas, "Cover", {20, 20});
    EXPECT_THAT(FailureOfTap("Go"), HasSubstr("'TestCanvas/Go' is covered by 'TestCanvas/Cover'"));
    cover.GetTransform().SetPosition({2000, 0});
    EXPECT_THAT(FailureOfTap("Cover"), HasSubstr("outside of the window"));
    button.SetActive(false);
    EXPECT_THAT(FailureOfTap("Go"), HasSubstr("no active object 'Go'"));
    EXPECT_EQ(clicks, 2);
}

TEST_F(DriverTest, ADragThatCannotEndLeavesNoFingerDown) {
    Square(canvas, "Thing", {0, 0});
    EXPECT_THROW(game.Drag("Thing", "Nowhere"), DriverFailure);
    game.Frames(1);
    EXPECT_TRUE(game.App().Input().Touches().empty());
}

TEST(StoryTest, AFailingCommandEndsTheStoryWithItsLine) {
    const std::pair<const char*, const char*> cases[] = {
        {"frames 1\n\nprint objects LoadingText\nexpect \"no such words\"\nframes 1",
         "line 4: the last print"},
        {"jump", "line 1: unknown command"},
        {"frames many", "line 1: 'many' is no number"},
        {"hold Canvas", "line 1: use: hold PLACE SECONDS"},
        {"# nothing\nprint save /no/such/place", "line 2: "},
    };
    for (const auto& [text, failure] : cases) {
        std::ostringstream out;
        EXPECT_FALSE(Story(out, ".", text).Play());
        EXPECT_THAT(out.str(), HasSubstr(failure));
    }
}

TEST(StoryTest, TakesPicturesUnlessNobodyWantsThem) {
    const std::string file = testing::TempDir() + "story-" + std::to_string(getpid()) + ".png";
    for (const auto wanted : {Story::Pictures::Skipped, Story::Pictures::Taken}) {
        std::ostringstream out;
        EXPECT_TRUE(Story(out, ".", "frames 3\npicture " + file, wanted).Play()) << out.str();
        EXPECT_EQ(base::ReadFile(file).value_or("").starts_with("\x89PNG"), wanted == Story::Pictures::Taken);
    }
    std::filesystem::remove(file);
}

}  // namespace

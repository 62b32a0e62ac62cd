/*
 * Loads the EarlierGallery scene and steps it by seconds or frames while the legacy presentation
 * components work in it. Some are found in the scene, others are added to new objects under Cards.
 * Their results arrive as callbacks and broadcast messages, which the tests count to make sure
 * that an end is reported once, or are read from transforms and the main camera. The coin timer,
 * the tour and the camera are reached through static members, so their state is not bound to one
 * local object.
 */
#include <gtest/gtest.h>

#include <vector>

#include "base/message_broker.h"
#include "base/scheduler.h"
#include "engine/core/app.h"
#include "engine/ui/image.h"
#include "game/legacy/presentation/cameras.h"
#include "game/legacy/presentation/display.h"
#include "game/legacy/presentation/effectors.h"
#include "game/legacy/presentation/motion.h"
#include "game/legacy/presentation/number_auto_count_effect.h"
#include "game/legacy/presentation/particle_effects.h"
#include "game/legacy/screens/coin_save_manager.h"
#include "game/legacy/screens/rental_content.h"
#include "game/legacy/screens/tutorial_manager_lobby.h"
#include "tests/support/game_driver.h"

namespace Legacy {
namespace {

class GalleryTest : public testing::Test {
  protected:
    GalleryTest() {
        game.SetScene("EarlierGallery");
        game.Advance(0.2);
    }
    template <class T>
    T& Find() {
        // The result is dereferenced unchecked, so the scene must hold an active T.
        return *game.App().CurrentScene()->FindActive<T>();
    }
    // The children share one name, so a test holds on to the reference instead of searching for
    // it.
    engine::Object& NewObject() { return game.Need("Cards").AddChild("New"); }

    GameDriver game;
};

TEST_F(GalleryTest, ABowBendsToTheSideThatWasAsked) {
    for (const bool isLeft : {false, true}) {
        auto& flyer = NewObject().Add<BezierMoveTween>();
        bool isThere = false;
        flyer.PlayLocalBezier({.To = {10, 0}, .Height = 2, .Duration = 1, .IsLeft = isLeft},
                              [&] { isThere = true; });
        game.Advance(0.5);
        EXPECT_NEAR(flyer.GetTransform().Position().x, 5, 0.2);
        // Halfway along, the bow is at its full height of 2, above the line when it bends left and
        // below it otherwise.
        EXPECT_NEAR(flyer.GetTransform().Position().y, isLeft ? 2 : -2, 0.1);
        game.Advance(0.6);
        // Compared exactly: after 1.1 of the 1 second the flyer must sit on its goal, not merely
        // near it.
        EXPECT_EQ(flyer.GetTransform().Position(), (engine::Vec2{10, 0}));
        EXPECT_TRUE(isThere);
    }
}

TEST_F(GalleryTest, AFollowerArrivesOnceWhereItsTargetIsThen) {
    engine::Object &start = NewObject(), &target = NewObject();
    target.GetTransform().SetWorldPosition({100, 100});
    auto& follower = NewObject().Add<Follower>();
    int arrivals = 0;
    follower.SetTarget(start, target, 1, [&] { ++arrivals; });
    game.Frames(60);
    EXPECT_EQ(arrivals, 0);
    // Moved while the follower is under way. It must land where the target is at the end and not
    // at 100, 100, where the target was at the start.
    target.GetTransform().SetWorldPosition({300, 200});
    game.Frames(10);
    EXPECT_EQ(arrivals, 1);
    EXPECT_EQ(follower.GetTransform().WorldPosition(), (engine::Vec2{300, 200}));
}

TEST_F(GalleryTest, AnEffectThatInterruptsAnotherCompletesIt) {
    auto& effect = Find<EffectorByTimer>();
    std::vector<int> completed;
    effect.Play("Turn", [&] { completed.push_back(1); });
    EXPECT_TRUE(completed.empty());
    effect.Play("Turn", [&] { completed.push_back(2); });
    // The first callback runs inside the second Play(), before any time has passed, so whoever
    // waits for the interrupted effect is not left waiting.
    EXPECT_EQ(completed, std::vector{1});
    game.Advance(1);
    EXPECT_EQ(completed, (std::vector{1, 2}));

    auto& goal = Find<FX_GoalCollect>();
    goal.Play();
    game.Advance(0.4);
    goal.Play();
    game.Advance(0.4);
    // One play lasts longer than 0.4 but no longer than 0.8. At 0.8 the first would be over, so it
    // is the second Play() that keeps the effect going; by 1.2 that one has ended too.
    EXPECT_FALSE(goal.IsStop());
    game.Advance(0.4);
    EXPECT_TRUE(goal.IsStop());
}

TEST_F(GalleryTest, TheFeeCountsDownAndIsReadyOnce) {
    // Declared before the subscriptions whose lambdas write to them, so they are destroyed after
    // these.
    std::vector<std::string> left;
    int ready = 0;
    const auto seconds = base::Receive<CoinTimeSecondData>().Subscribe(
        [&](const CoinTimeSecondData& data) { left.push_back(data.RemainTimeString); });
    const auto end =
        base::Receive<CoinTimeSecondComplete>().Subscribe([&](const CoinTimeSecondComplete&) { ++ready; });
    auto& fee = Find<CoinSaveManager>();
    EXPECT_TRUE(CoinSaveManager::IsTimeOver());
    fee.currentClearedEpisodes.resize(2);
    fee.currentClearedEpisodes[0].episodeClearReward = 100;
    fee.currentClearedEpisodes[1].episodeClearReward = 250;
    // The two episodes bring 100 + 250 = 350. The other 3000 does not depend on them.
    EXPECT_EQ(fee.GetCollectableCoinAmount(), 3350);

    fee.CollectingCoin();
    EXPECT_FALSE(CoinSaveManager::IsTimeOver());
    game.Advance(1.1);
    // Collecting starts a wait of six hours, and 1.1 seconds later exactly one whole second has
    // been reported.
    ASSERT_EQ(left, std::vector<std::string>{"05:59:59"});
    // A day is missed, four times the whole wait. The end must still be announced once and not
    // once for each second or period that went by.
    base::Scheduler::Current().Miss(86400);  // the computer slept
    game.Advance(3);
    EXPECT_EQ(ready, 1);
    EXPECT_TRUE(CoinSaveManager::IsTimeOver());
}

TEST_F(GalleryTest, TheTourWaitsAtEachStepAndCanBeLeftAndBegunAgain) {
    auto& tour = *TutorialManager_Lobby::Instance();
    constexpr auto first = Enum_TutorialCode::FirstSlot;
    // A tour must be created before it can start, and must be started before it can move on. A
    // refused start leaves no Blocker behind.
    EXPECT_FALSE(tour.TutorialStart(first, {}));
    EXPECT_FALSE(game.Find("Blocker"));
    tour.CreateTutorial(first);
    EXPECT_FALSE(tour.MoveNextStep(first));

    int ends = 0;
    // The first round is left after two steps through SetEndTutorial(), the second ends by itself
    // with its fifth step. Both call the end action, which makes two ends, and the second shows
    // that a tour left early can start again.
    for (const int steps : {2, 5}) {
        EXPECT_TRUE(tour.TutorialStart(first, [&] { ++ends; }));
        for (int step = 0; step < steps; ++step) {
            EXPECT_TRUE(tour.MoveNextStep(first)) << step;
            game.Frames(2);
        }
        if (steps == 2) tour.SetEndTutorial();
        EXPECT_FALSE(tour.IsTutorialInProgress());
        EXPECT_FALSE(game.Find("Blocker"));
    }
    EXPECT_EQ(ends, 2);
}

TEST_F(GalleryTest, TheEarlierCamerasShowWhatTheirSceneWasDrawnFor) {
    struct Case {
        const char* policy;
        float height, narrow;  // on a window of 3 by 4, and on one of 9 by 19.5
    };
    engine::Camera2D& camera = *engine::Camera2D::Main();
    // FIXED_WIDTH keeps half the width at 4.8 * 3 / 4 = 3.6, which on the narrow window needs a
    // half height of 3.6 * 19.5 / 9 = 7.8. FIXED_HEIGHT stays at 6.4, and NO_BORDER takes the
    // smaller of the two: 4.8, then 6.4. SHOW_ALL leaves the 1 that was set beforehand.
    for (const Case& one : {Case{"SHOW_ALL", 1, 1},
                            {"EXACT_FIT", 4.8f, 6.4f},
                            {"FIXED_WIDTH", 4.8f, 7.8f},
                            {"FIXED_HEIGHT", 6.4f, 6.4f},
                            {"NO_BORDER", 4.8f, 6.4f},
                            {"STRETCH", 6.4f, 6.4f}})
        for (const bool isNarrow : {false, true}) {
            engine::Camera2D::SetWindow(isNarrow ? engine::Vec2{900, 1950} : engine::Vec2{1440, 1920});
            // Set back before every case, so the height from the case before cannot pass for a
            // result.
            camera.SetHalfHeight(1);
            MultiScaleCamera fit;
            const std::string text = std::string(R"({"ScalePolicy": ")") + one.policy + "\"}";
            // The policy is read by its name in JSON through the member table. The camera belongs
            // to no scene object here, so OnStart() is called by hand.
            base::TableOf(MultiScaleCamera::Members).Read(base::JsonDocument(text).Root(), &fit);
            fit.OnStart();
            EXPECT_NEAR(camera.HalfHeight(), isNarrow ? one.narrow : one.height, 0.01) << one.policy;
        }
}

}  // namespace
}  // namespace Legacy

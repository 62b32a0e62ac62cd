/*
 * Checks in which order ScreenManager carries out screen changes, with a curtain that moves only
 * when the test says so. Transition hands the curtain the new screen and two callbacks;
 * SlowCurtain keeps them until Finish runs the action and then reports the end. That leaves room
 * to send further requests in the middle of a change. The log shows which actions ran, and
 * curtain.changes which changes were begun.
 */
#include "game/ui/screen_manager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/scheduler.h"
#include "engine/core/scene.h"
#include "game/data/save/user_data.h"
#include "game/ui/home_map.h"

namespace QX {
namespace {

using testing::ElementsAre;

// Holds every change until the test lets it happen.
struct SlowCurtain : IScreenTransitionBehaviour {
    void TransitionBehaviour(ScreenState screen, std::function<void()> action,
                             std::function<void()> done) override {
        changes.push_back(screen);
        action_ = std::move(action);
        done_ = std::move(done);
    }
    // With works = false the action is left out, as if the new screen could not be opened, but the
    // end is still reported.
    void Finish(bool works = true) {
        if (works) action_();
        // Taken out first, because done may begin the next change at once, and that stores a new
        // done_ while the old one is still running.
        const auto done = std::move(done_);
        done();
    }
    std::vector<ScreenState> changes;

  private:
    std::function<void()> action_, done_;
};

struct EmptyGrounds : IHomeMap {
    engine::Object& Root() override { return scene.Root(); }
    engine::Scene scene{"Grounds"};
};

class ScreenManagerTest : public testing::Test {
  protected:
    ScreenManagerTest() {
        // ScreenManager gets the curtain lazily through the container, so it must be registered
        // before the first change.
        container.Single<SlowCurtain, IScreenTransitionBehaviour>().Instance(curtain);
        places.Enter();
    }
    std::function<void()> Note(const char* text) {
        return [this, text] { log.emplace_back(text); };
    }

    SlowCurtain curtain;
    base::Container container;
    base::Scheduler scheduler;
    UserData user;
    EmptyGrounds grounds;
    LobbyPlaces places{user, grounds};
    ScreenManager screens{places, base::Lazy<IScreenTransitionBehaviour>(container),
                          base::Lazy<MergeBoardManager>(container)};
    std::vector<std::string> log;
};

TEST_F(ScreenManagerTest, OnTheSameScreenOnlyTheActionRuns) {
    screens.Transition(ScreenState::Lobby, Note("at once"));
    EXPECT_THAT(log, ElementsAre("at once"));
    EXPECT_TRUE(curtain.changes.empty());
}

TEST_F(ScreenManagerTest, OfTheRequestsDuringAChangeTheLastOneCounts) {
    screens.Transition(ScreenState::InGame, Note("first"));
    screens.Transition(ScreenState::InGame, Note("lost"));
    screens.Transition(ScreenState::Lobby, Note("last"));
    // The value follows the action, not the request: still Lobby here, InGame after the first
    // Finish, Lobby again after the second.
    EXPECT_EQ(screens.ScreenState().Value(), ScreenState::Lobby);
    curtain.Finish();
    EXPECT_EQ(screens.ScreenState().Value(), ScreenState::InGame);
    curtain.Finish();
    EXPECT_EQ(screens.ScreenState().Value(), ScreenState::Lobby);
    EXPECT_THAT(log, ElementsAre("first", "last"));
    EXPECT_THAT(curtain.changes, ElementsAre(ScreenState::InGame, ScreenState::Lobby));
}

TEST_F(ScreenManagerTest, ABoardThatDoesNotOpenLeadsBackToTheMap) {
    screens.Transition(ScreenState::InGame);
    curtain.Finish(false);
    // The change back to the lobby was begun from within done, without a new request from the
    // test.
    EXPECT_THAT(curtain.changes, ElementsAre(ScreenState::InGame, ScreenState::Lobby));
    curtain.Finish();
    EXPECT_EQ(screens.ScreenState().Value(), ScreenState::Lobby);
    EXPECT_EQ(curtain.changes.size(), 2u);
}

}  // namespace
}  // namespace QX

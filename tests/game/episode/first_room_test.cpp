/*
 * Plays the first room as a new player would, and ends the game at every step to see that nothing
 * is lost or paid twice. Small helpers wait, tap and buy, while Now() takes a snapshot of the
 * progress that is compared before and after a restart. The one test leads from the prologue over
 * seven purchases to the reward and into the next room. Its order matters, since each step starts
 * from the save that the one before has left.
 */
#include <gtest/gtest.h>

#include "engine/core/scene.h"
#include "engine/ui/view.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"
#include "game/episode/flow/episode_manager.h"
#include "game/ui/lobby_places.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

// The first room, from the first moment of a new player to its reward.
class FirstRoomTest : public testing::Test {
  protected:
    // What a restart must bring back. The comparison covers every field, so a new one is checked
    // as soon as Now() fills it.
    struct State {
        std::vector<int> placed;
        int gold, exp, energy, episode;
        bool operator==(const State&) const = default;
    };
    // Lets a failed comparison print its values. Argument-dependent lookup finds it, because State
    // is nested in the class that declares it a friend.
    friend std::ostream& operator<<(std::ostream& out, const State& state) {
        for (const int item : state.placed) out << item << ' ';
        return out << "gold " << state.gold << " exp " << state.exp << " energy " << state.energy << " in "
                   << state.episode;
    }

    // The manager does not exist right after a start, hence the null check. The level's panel is
    // taken away at the end, as it would cover the icons that are tapped next.
    void WaitForRoom() {
        game.WaitFor(
            "the room", [] { return EpisodeManager::Instance && EpisodeManager::Instance->IsReady(); }, 30);
        game.Advance(0.5);
        TakeLevel();
    }
    // It opens by itself when enough stars are there.
    void TakeLevel() {
        game.Advance(1);
        if (!game.Find("PlayerLevel/Panel/Done")) return;
        game.Tap("PlayerLevel/Panel/Done");
        game.Advance(1);
    }
    // Lays another window over the screen and takes it off again; whatever waited below should
    // still be there.
    void Cover() {
        engine::UIView::ShowByName("Settings");
        game.Advance(1);
        game.Back();
        game.Advance(1);
    }
    // Waits for the balloon only once and then taps blindly, so the count must not exceed the
    // lines that are left; further taps would hit whatever follows the talk.
    void HearLines(int count) {
        game.WaitFor("the talk", [this] { return game.Find("Speaking/Balloon") != nullptr; }, 30);
        for (int i = 0; i < count; ++i) {
            game.Advance(0.6);
            game.Tap("270,500");
        }
    }
    // The save is looked up through the running scene at each call, so this works after a restart
    // too. The values must keep the order of the fields: four of them are plain integers, and a
    // swap would compile.
    State Now() {
        const UserData& save = EpisodeManager::Instance->GetScene().Container().Resolve<UserData>();
        return {save.Episode->Current().selectedSlotItems, FundManager::Instance->Gold().Value(),
                LevelManager::Inastance->Exp().Value(), EnergyManager::Instance->Energy().Value(),
                save.Episode->FurnishedCode()};
    }
    // A thing without a choice opens no window: the tap on its icon has done it already, and the
    // variant is ignored.
    void Buy(int variant) {
        game.Tap("IconActivated");
        game.Advance(0.6);
        if (game.Find("UIObjects/Panel/Buy")) {
            game.Tap("UIObjects/Panel/Variant" + std::to_string(variant));
            game.Advance(0.2);
            game.Tap("UIObjects/Panel/Buy");
        }
    }

    GameDriver game;
};

TEST_F(FirstRoomTest, IsFurnishedWithAnEndOfTheGameBetweenEveryTwoSteps) {
    HearLines(2);
    game.Restart();  // a prologue that was not heard to its end begins again
    HearLines(4);
    game.WaitFor("the board", [] { return SceneService<LobbyPlaces>().Place().Value() == LobbyPlace::None; });
    game.Advance(1);
    // Enough to the last coin: after the seventh purchase the balance has to be 0.
    FundManager::Instance->AddGold(120, CoinEarnedBy::ETC);  // what the first wishes pay
    game.SetPaused(true);
    game.Restart();
    for (int thing = 0; thing < 6; ++thing) {
        WaitForRoom();
        Buy(thing % 3 + 1);
        // The level is taken before the snapshot; otherwise WaitForRoom() might take it after the
        // restart, and the two states would differ.
        TakeLevel();
        const State before = Now();
        // The variants go round as 1, 2, 3, 1, 2, 3. The third thing offers no choice and is
        // stored as 1, which gives 1, 2, 1, 1, 2, 3.
        EXPECT_EQ(before.placed[static_cast<size_t>(thing)], thing == 2 ? 1 : thing % 3 + 1);
        game.SetPaused(true);
        game.Restart();
        WaitForRoom();
        EXPECT_EQ(Now(), before);
    }
    // The seventh thing completes the room. Its 30 energy are there before the talk begins, and
    // the same sum is expected at the very end, after the kill.
    const int energy = Now().energy;
    Buy(2);
    EXPECT_EQ(Now().gold, 0);
    EXPECT_EQ(Now().energy, energy + 30);
    HearLines(1);
    game.Kill();  // the reward is not paid again, and the talk is heard to its end
    HearLines(2);
    game.WaitFor("the reward", [this] { return game.Find("ButtonContinue") != nullptr; }, 20);
    game.Advance(0.5);
    // The back key stands in for a tap on either button: after the first one it has to bring up
    // the second.
    for (const char* const button : {"ButtonContinue", "ButtonUnlock"}) {
        Cover();
        EXPECT_NE(game.Find(button), nullptr) << "it only waited";
        game.Back();
        game.Advance(1);
    }
    HearLines(1);
    EXPECT_EQ(Now().episode, 10012);
    // The next room begins with an empty slot, which is stored as -1.
    EXPECT_EQ(Now().placed.front(), -1);
    EXPECT_EQ(Now().energy, energy + 30);
}

}  // namespace
}  // namespace QX

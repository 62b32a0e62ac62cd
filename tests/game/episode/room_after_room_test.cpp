/*
 * Checks that the rooms come one after another and that none is left out. The first test lets a
 * random but repeatable player furnish them all while windows, visits, the board and killed games
 * come between, and then compares the save with the tables. The second one builds a save by hand
 * and follows which room it names as the next to furnish.
 */
#include <gtest/gtest.h>

#include <random>

#include "engine/core/scene.h"
#include "engine/ui/view.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/story_rows.h"
#include "game/episode/flow/episode_manager.h"
#include "game/ui/lobby_places.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "tests/support/game_driver.h"
#include "tests/support/scene_service.h"

namespace QX {
namespace {

// Furnishes all rooms, and something always comes between.
class Distracted {
  public:
    // With the same seed the same acts are drawn on any platform: the standard fixes the numbers
    // of mt19937, and a plain remainder is used instead of a distribution, whose results may
    // differ.
    explicit Distracted(unsigned seed) : random_(seed) {
        game.ServeContent();
        game.UseSave("room_10011_found");
        Arrive();
        FundManager::Instance->AddGold(60000, CoinEarnedBy::ETC);
    }

    EpisodeDataLocal& Rooms() { return *UserData::Instance->Episode; }
    // The current room moves on when it is finished. If it is finished and still the current one,
    // no other room follows.
    bool IsThrough() { return Rooms().IsFinished(Rooms().FurnishedCode()); }

    // Six of the twelve outcomes disturb the player and the other six go on with the room, so
    // about every second act is progress.
    void Act() {
        switch (random_() % 12) {
            case 0:
                acts_ += " back";
                game.Back();
                break;
            case 1:
                acts_ += " settings";
                engine::UIView::ShowByName("Settings");
                break;
            case 2:
                acts_ += " kill";
                game.Advance(1);  // in which the last purchase is written
                game.Kill();
                // The managers are made anew after a kill, and the next act uses them without a
                // check.
                Arrive();
                break;
            case 3:
                acts_ += " visit";
                if (EpisodeManager::Instance->IsReady()) EpisodeManager::Instance->Visit(10011);
                break;
            case 4:
                acts_ += " board";
                if (!EpisodeManager::Instance->IsBusy()) ScreenManager::Instance->TransitionInGame();
                break;
            case 5:
                acts_ += " all closed";
                UIViewManager::Instance->HideAll();
                break;
            default:
                GoOn();
        }
        // Between 0.25 and 2 seconds, so that the next act may fall into the middle of a
        // transition as well as after it.
        game.Advance(0.25 * static_cast<double>(1 + random_() % 8));
    }
    // Hands the list of acts over and empties it; it is what a failed run prints.
    std::string Taken() { return std::exchange(acts_, {}); }

    GameDriver game;

  private:
    void Arrive() {
        game.WaitFor("the game", [] { return EpisodeManager::Instance && ScreenManager::Instance; }, 30);
        game.Advance(1);
    }
    // Does one thing per act. Outside the room it only goes there, and the tapping is left to a
    // later act.
    void GoOn() {
        if (SceneService<LobbyPlaces>().Place().Value() != LobbyPlace::Room)
            return ScreenManager::Instance->TransitionLobby(LobbyPlace::Room);
        // The first place that is found wins, so the order counts: an open window's purchase comes
        // before the icons that open such windows.
        for (const char* const place :
             {"ButtonContinue", "ButtonUnlock", "UIObjects/Panel/Buy", "IconActivated"})
            if (game.Find(place)) return Tap(place);
        Tap("270,500");  // the next line
    }
    void Tap(const char* place) {
        // Noted before the tap, so that the list also shows the taps that failed.
        acts_ += std::string(" ") + place;
        try {
            game.Tap(place);
        } catch (const DriverFailure&) {
            // The tap is not repeated here; a later act looks again for what can be tapped.
            game.Back();  // whatever covers it
        }
    }

    std::mt19937 random_;
    std::string acts_;
};

TEST(RoomAfterRoom, NoneIsPassedOverWhateverComesBetween) {
    Distracted player(7);
    // The bound makes a player who is stuck fail the test instead of keeping it running for ever.
    for (int act = 0; act < 2000 && !player.IsThrough(); ++act) player.Act();
    ASSERT_TRUE(player.IsThrough()) << player.Rooms().FurnishedCode() << player.Taken();
    for (const EpisodeListRow& row : GameTables::GetAll<EpisodeListRow>()) {
        // A room that was never entered in the save makes at() throw, which fails the test too.
        const EpisodeProgressInfo& room = player.Rooms().EpisodeSaveData.at(row.id);
        EXPECT_TRUE(room.isProloguePlayed) << row.id;
        EXPECT_TRUE(room.IsThisEpisodeCleared()) << row.id;
        EXPECT_EQ(room.episodeClearReward, row.reward_num.front()) << row.id;
    }
}

TEST(RoomAfterRoom, WhereOneWasPassedOverThePlayerIsLedBack) {
    // A save of its own, apart from that of the running game, which is needed here only for its
    // tables.
    EpisodeDataLocal rooms;
    const auto add = [&rooms](int code, bool isFinished) {
        EpisodeProgressInfo& room = rooms.EpisodeSaveData[code];
        // One slot is enough: 1 is a variant that stands there and -1 an empty place. The epilogue
        // is marked along with it.
        room.selectedSlotItems = {isFinished ? 1 : -1};
        room.isEpiloguePlayed = isFinished;
    };
    GameDriver game;
    game.WaitFor("the tables", [] { return EpisodeManager::Instance != nullptr; });
    EXPECT_EQ(rooms.FurnishedCode(), 10011);
    add(10011, true);
    EXPECT_EQ(rooms.FurnishedCode(), 10012);
    add(10021, false);
    // Room 10021 is already in the save, but 10012 comes before it and has no entry yet, so the
    // answer stays 10012. Once that one is finished, the unfinished 10021 is next.
    EXPECT_EQ(rooms.FurnishedCode(), 10012);
    add(10012, true);
    EXPECT_EQ(rooms.FurnishedCode(), 10021);
    add(10021, true);
    add(10022, true);
    EXPECT_EQ(rooms.FurnishedCode(), 10031);  // which is newer than many a finished cottage
}

}  // namespace
}  // namespace QX

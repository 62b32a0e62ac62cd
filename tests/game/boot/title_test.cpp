/*
 * Checks how the title decides between the copy on the device and the one on the server before the
 * game opens. The fixture marks the copies by their coins, 1 for the device and 2 for the server,
 * so Gold tells which one is being played. Most tests place both copies, run a frame to start, and
 * wait either for the game or for the SaveChoice window. Others add a faulty or late server, a
 * notice of a new version, or two devices in turn.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "base/clock.h"
#include "engine/core/app.h"
#include "engine/ui/cover.h"
#include "engine/ui/view.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_data_extensions.h"
#include "game/server/user_data_save_manager.h"
#include "platform/key_value_store.h"
#include "tests/server/game_server.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

// Saved games that differ in what decides between them, and in the coins that tell them apart.
constexpr const char* Mine =
    R"({"DataVersion": 4, "Exp": 340, "Gold": 1, "DateTimeSave": "2026-03-02T08:00:00"})";

// Members go in as raw JSON between the comma and the closing brace, so they must not be empty or
// end in a comma.
std::string Server(const std::string& members) {
    return R"({"DataVersion": 4, "Gold": 2, )" + members + "}";
}

class TitleTest : public testing::Test {
  protected:
    bool Plays() { return game.App().CurrentScene() && game.App().CurrentScene()->Name() == "SceneGame"; }
    void WaitForGame(double seconds = 10) {
        game.WaitFor("the game", [&] { return Plays(); }, seconds);
    }
    bool Shows(const char* view) { return engine::UIView::IsVisible(view); }
    void WaitFor(const char* view) {
        game.WaitFor(view, [&] { return Shows(view); });
    }
    // Confirms the card with the enter key instead of tapping the window's button.
    void Pick(const std::string& card) {
        game.Tap(card);
        game.Advance(0.3);
        engine::Cover::TakeEnterKey();
    }
    int Gold() { return UserData::Instance->Gold.Value(); }

    GameDriver game;
};

TEST_F(TitleTest, WithoutAServerTheGameOpensAfterASecond) {
    game.Frames(1);
    // Together with the wait below this sets both limits: the game must not be open after 0.9
    // seconds and must be within 0.5 seconds more.
    game.Advance(0.9);
    EXPECT_FALSE(Plays());
    WaitForGame(0.5);
}

// Whatever the server does, the game opens with the copy on the device, which the server's is not replaced
// by.
TEST_F(TitleTest, AFaultyServerStopsNobody) {
    using Fault = GameServer::Fault;
    for (const Fault fault :
         {Fault::Late, Fault::Refused, Fault::CutOff, Fault::Empty, Fault::NotJson, Fault::ResultFalse}) {
        SCOPED_TRACE(static_cast<int>(fault));
        // With 900 against 340 experience the server's copy is the further one and would win if it
        // arrived whole. Gold 1 thus shows that the fault kept it away.
        game.Server().SetSave(game.Server().Player(), Server(R"("Exp": 900)"));
        game.Server().SetFault("*", fault);
        game.PlaceSave(Mine);
        game.Frames(1);
        // Forty seconds instead of the usual ten leave the game time to give up on a server that
        // doesn't answer.
        WaitForGame(40);
        EXPECT_EQ(Gold(), 1);
        // The server works again while the game with 340 runs on. After ten seconds it must still
        // hold 900, so the lesser copy wasn't sent over it.
        game.Server().SetFault("*", Fault::None);
        game.Advance(10);
        EXPECT_EQ(
            UserDataSaveManager::Load(game.Server().GetAccount(game.Server().Player()).save)->Exp.Value(),
            900);
    }
}

TEST_F(TitleTest, TheFurtherCopyGoesOnWithoutAQuestion) {
    // Mine has 340 experience, saved at 08:00. One point more wins even with a date years older,
    // and one point less loses even when saved an hour later. With equal experience a gap of
    // exactly six minutes still raises no question.
    const struct {
        const char* members;
        int gold;
    } cases[] = {{R"("Exp": 341, "DateTimeSave": "2020-01-01T00:00:00")", 2},
                 {R"("Exp": 339, "DateTimeSave": "2026-03-02T09:00:00")", 1},
                 {R"("Exp": 340, "DateTimeSave": "2026-03-02T08:06:00")", 1}};
    for (const auto& [members, gold] : cases) {
        SCOPED_TRACE(members);
        game.Server().SetSave(game.Server().Player(), Server(members));
        game.PlaceSave(Mine);
        game.Frames(1);
        WaitForGame();
        EXPECT_EQ(Gold(), gold);
    }
}

TEST_F(TitleTest, ThePlayerChoosesBetweenEqualCopies) {
    // One second more than the last case above: at 361 seconds apart with equal experience the
    // player is asked, at 360 not.
    game.Server().SetSave(game.Server().Player(),
                          Server(R"("Exp": 340, "DateTimeSave": "2026-03-02T08:06:01")"));
    for (const auto& [card, gold] : {std::pair("LocalCard", 1), std::pair("ServerCard", 2)}) {
        game.PlaceSave(Mine);
        game.Frames(1);
        WaitFor("SaveChoice");
        // Without the window the game would have opened long before, so this shows that the
        // question holds it back.
        game.Advance(5);
        EXPECT_FALSE(Plays());
        Pick(card);
        WaitForGame();
        EXPECT_EQ(Gold(), gold);
        // Playing on with the local card may have replaced the server's copy, so it is put back
        // for the second round.
        game.Server().SetSave(game.Server().Player(),
                              Server(R"("Exp": 340, "DateTimeSave": "2026-03-02T08:06:01")"));
    }
}

// On a new device the choice and the notice of a new version both want the screen. The one whose answer is
// late comes second.
class TwoWindowsTest : public TitleTest, public testing::WithParamInterface<const char*> {};

TEST_P(TwoWindowsTest, TheChoiceIsPutOffAndNotForgotten) {
    game.Server().SetVersion(2000, false);
    game.Server().SetSave(game.Server().Player(), Server(R"("Exp": 900)"));
    // The parameter names the request that is answered late, and so decides which window comes
    // first: a late version lets SaveChoice appear, a late login lets Update appear.
    game.Server().SetFault(GetParam(), GameServer::Fault::Late);
    game.Frames(1);
    WaitFor(GetParam() == std::string("auth/version") ? "SaveChoice" : "Update");
    game.Server().SetFault(GetParam(), GameServer::Fault::None);
    // Frames pass quicker than the answer travels.
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    // From here both orders must look alike: Update is in front and the choice is hidden, even if
    // it was already showing. Closing Update brings the choice back.
    WaitFor("Update");
    game.Advance(1);
    EXPECT_FALSE(Shows("SaveChoice"));
    game.Tap("Update/Panel/CloseButton");
    WaitFor("SaveChoice");
    game.Advance(1);
    Pick("ServerCard");
    WaitForGame();
    EXPECT_EQ(Gold(), 2);
}
INSTANTIATE_TEST_SUITE_P(Late, TwoWindowsTest, testing::Values("auth/version", "auth/login"));

// Two devices take turns; each still has the copy of its own last turn, saved later than the server's.
TEST_F(TitleTest, APlayerOfTwoDevicesGoesOnWhereHeStopped) {
    // Even turns belong to the first device and odd ones to the second. Turn 0 goes from 0 to 100
    // experience and turn 1 takes the server's 100 to 200. In turn 2 the first device still holds
    // its copy with 100, yet the game must go on with 200, and without a question.
    game.Server();
    std::string copies[2];
    for (int turn = 0; turn < 5; ++turn) {
        SCOPED_TRACE(turn);
        std::string& copy = copies[turn % 2];
        if (!copy.empty()) game.PlaceSave(copy);
        game.Restart();
        if (turn == 1) {
            platform::KeyValueStore::Device()->Remove(UserDataSaveManager::Key);  // a new device
            WaitFor("SaveChoice");
            Pick("ServerCard");
        }
        WaitForGame();
        EXPECT_EQ(UserData::Instance->Exp.Value(), turn * 100);
        UserData::Instance->Exp.SetValue(turn * 100 + 100);
        // Nothing is saved by hand here, so the game's own saving has to bring the new experience
        // to the server within these 400 seconds.
        game.Advance(400);
        game.SetClock(base::Clock::Now().AddHours(2));
        // Taken after the clock has moved on two hours, and placed again when this device has its
        // next turn.
        copy = UserDataExtensions::ToJson(*UserData::Instance);
    }
}

TEST_F(TitleTest, AForcedUpdateHoldsThePlayer) {
    // SetVersion gets the same arguments as in TwoWindowsTest, where the notice can be closed.
    // What differs is the device's save with DataVersion 5, and here the window must have no
    // CloseButton and must hold the player.
    game.PlaceSave(R"({"DataVersion": 5, "Gold": 1})");  // written by a newer program
    game.Server().SetSave(game.Server().Player(), Server(R"("Exp": 900)"));
    game.Server().SetVersion(2000, false);
    game.Frames(1);
    WaitFor("Update");
    game.Advance(30);
    EXPECT_FALSE(Plays());
    EXPECT_EQ(game.Find("Update/Panel/CloseButton"), nullptr);
}

}  // namespace
}  // namespace QX

/*
 * Spoils the stored game in different ways and checks what the player is told and which copy the
 * game goes on with. Each test drives one GameDriver. The damage tests write to save.db while no
 * game is running, then start the game, wait for the SaveDamage notice and confirm it. Where a
 * server copy takes part, the SaveChoice window has to follow before anything is replaced. The
 * last test damages nothing: it swaps the device's store for a FullStore and checks that the game
 * keeps its scene until the real store is back.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "base/clock.h"
#include "base/read_file.h"
#include "engine/core/app.h"
#include "engine/ui/view.h"
#include "game/data/save/user_data.h"
#include "game/server/save_at_once.h"
#include "game/server/user_data_save_manager.h"
#include "game/util/localization.h"
#include "platform/key_value_store.h"
#include "tests/server/game_server.h"
#include "tests/support/full_store.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

namespace fs = std::filesystem;

class SpoiltDiskTest : public testing::Test {
  protected:
    // Gives an empty name while there is no current scene, so a wait that compares names goes on
    // instead of following a null pointer.
    std::string Scene() { return game.App().CurrentScene() ? game.App().CurrentScene()->Name() : ""; }
    void WaitForGame() {
        game.WaitFor("the game", [&] { return Scene() == "SceneGame"; });
    }
    void WaitFor(const char* view) {
        game.WaitFor(view, [&] { return engine::UIView::IsVisible(view); });
    }
    std::string Told() { return game.Objects("SaveDamage/Panel/Message"); }
    fs::path File(const std::string& name) { return fs::path(game.DataFolder()) / name; }

    GameDriver game;
};

TEST_F(SpoiltDiskTest, ADamagedStoreStillLeadsToTheServersCopy) {
    game.Server();
    WaitForGame();
    game.Advance(5);
    // Taken while the first game runs, so that the copy placed after UseDevice goes to the same
    // account.
    const std::int64_t player = game.Server().Player();
    game.UseDevice("first");  // ends the program
    game.Server().SetSave(player, R"({"DataVersion": 4, "Exp": 900, "Gold": 2})");
    game.Server().TakeQuestions();
    // Opening an ofstream truncates the file, so the whole store becomes 50,000 bytes of 'x' and
    // nothing in it can be recovered. The 2 gold at the end can therefore come from the server
    // alone.
    std::ofstream(File("save.db")) << std::string(50'000, 'x');

    WaitFor("SaveDamage");
    EXPECT_NE(Told().find("cannot be read any more"), std::string::npos);
    game.Advance(1);
    game.Tap("SaveDamage/Panel/OkButton");
    WaitFor("SaveChoice");
    game.Advance(1);
    game.Tap("ServerCard");
    game.Advance(0.3);
    game.Tap("SaveChoice/Panel/SelectButton");
    WaitForGame();
    EXPECT_EQ(UserData::Instance->Gold.Value(), 2);
}

// The new game that began meanwhile is the further one by now: the player is asked all the same.
TEST_F(SpoiltDiskTest, ASaveThatWasLostWithoutANetworkLeavesTheServersCopy) {
    // Loads the account's save anew at each call, so the same check serves before and after the
    // damage.
    const auto onServer = [&] {
        return UserDataSaveManager::Load(game.Server().GetAccount(game.Server().Player()).save)->Exp.Value();
    };
    // The five seconds after SaveAtOnce give the save time to reach the server. The check for 900
    // right after the first call depends on it.
    const auto play = [&](int experience) {
        WaitForGame();
        game.Advance(1);
        UserData::Instance->Exp.SetValue(experience);
        SaveAtOnce();
        game.Advance(5);
    };
    game.SkipTutorial();
    game.Server();
    play(900);
    ASSERT_EQ(onServer(), 900);

    game.UseDevice("first");  // ends the program
    // The store stays readable here and only the value under UserData is broken. The blank after
    // \x02 matters: without it the 'd' of "damaged" would be read as part of the hex escape.
    platform::OpenStore(File("save.db")).Store->Set("UserData", "{\"Exp\": 9\x01\x02 damaged");
    game.Server().SetFault("*", GameServer::Fault::Refused);
    WaitFor("SaveDamage");
    game.Advance(1);
    game.Tap("SaveDamage/Panel/OkButton");
    // With 1000 against the server's 900, the new game would win a comparison by experience.
    play(1000);

    game.Server().SetFault("*", GameServer::Fault::None);
    game.Restart();
    WaitFor("SaveChoice");
    // While the question is open the server must still hold the old 900, so nothing was sent ahead
    // of the answer.
    EXPECT_EQ(onServer(), 900);
}

TEST_F(SpoiltDiskTest, ARepairIsToldOnce) {
    constexpr std::size_t page = 4096;
    game.PlaceSave(R"({"DataVersion": 4, "Exp": 340, "Gold": 7})");
    platform::OpenStore(File("save.db")).Store->Set("spoilt", std::string(10 * page, '#'));
    // Half a page of '#' is enough to find the filler, so the search doesn't need the ten pages to
    // lie in one piece.
    const std::size_t place = base::ReadFile(File("save.db"))->find(std::string(page / 2, '#'));
    // Opening with in and out overwrites in place, where out alone would empty the file. The
    // offset is rounded down to a page and moved on by two: a find at 9000 gives page 2, so bytes
    // 16384 to 20479 become 0xff. The saved game has to survive this, as the 7 gold show.
    std::fstream(File("save.db"), std::ios::in | std::ios::out)
            .seekp(static_cast<long>((place / page + 2) * page))
        << std::string(page, '\xff');

    WaitFor("SaveDamage");
    EXPECT_NE(Told().find("could be saved"), std::string::npos);
    // The program ends before OK is tapped, so the notice doesn't count as read and has to come
    // again.
    game.Kill();
    WaitFor("SaveDamage");
    game.Advance(1);
    game.Tap("SaveDamage/Panel/OkButton");
    WaitForGame();
    EXPECT_EQ(UserData::Instance->Gold.Value(), 7);
    // The notice was confirmed by now, so this start has to reach the game without another tap.
    game.Restart();
    WaitForGame();
}

// What could be saved of a damaged store may be older than what was sent from here.
TEST_F(SpoiltDiskTest, ARecoveredGameDoesNotReplaceTheServersCopyUnasked) {
    game.SkipTutorial();
    game.Server();
    WaitForGame();
    game.Advance(1);
    // Kept from before the experience is raised, to stand in for what a repair might bring back.
    const std::string older = game.SavedDocument();
    UserData::Instance->Exp.SetValue(900);
    SaveAtOnce();
    game.Advance(5);

    game.UseDevice("first");  // ends the program
    const auto store = platform::OpenStore(File("save.db")).Store;
    store->Set("UserData", older);
    // Setting this key brings up the notice although the store is sound, so the test needs no real
    // damage.
    store->Set(store->RepairedKey, 1);
    WaitFor("SaveDamage");
    game.Advance(1);
    game.Tap("SaveDamage/Panel/OkButton");
    WaitFor("SaveChoice");
}

// Every way back to the title reads the file anew: what only the memory holds must not be lost there.
TEST_F(SpoiltDiskTest, OnAFullDiskTheGameStaysInItsScene) {
    WaitForGame();
    game.Advance(1);
    UserData::Instance->Exp.SetValue(40);
    // Five hours away normally lead back to the title, as the end of this test shows with the
    // device's own store.
    const auto leaveForLong = [&] {
        game.SetPaused(true);
        game.SetClock(base::Clock::Now().AddHours(5));
        game.SetPaused(false);
        game.Advance(1.2);
    };
    const auto choose = [&](const char* language) {
        engine::UIView::ShowByName("Language");
        for (const char* place : {language, "Request/Panel/ButtonOK"}) {
            game.Advance(1);
            game.Tap(place);
        }
        game.Advance(0.5);
    };
    // The game belongs to the fixture and outlives the local FullStore, so the device's store has
    // to be put back before the test returns.
    platform::KeyValueStore* const device = platform::KeyValueStore::Device();
    FullStore full;
    platform::KeyValueStore::SetDevice(&full);
    // A second absence shows that the refusal to leave holds and isn't used up by the first.
    for (int evening = 0; evening < 2; ++evening) {
        leaveForLong();
        EXPECT_EQ(Scene(), "SceneGame");
    }
    choose("Language2/Choose");
    EXPECT_EQ(ILocalization::Instance()->CurrentLanguage(), "en");
    platform::KeyValueStore::SetDevice(device);
    EXPECT_EQ(Scene(), "SceneGame");
    // The same absence now leads to the title. The 40 experience points must have been written on
    // the way, for the game that follows is read from the store.
    leaveForLong();
    EXPECT_EQ(Scene(), "SceneTitle");
    WaitForGame();
    EXPECT_EQ(UserData::Instance->Exp.Value(), 40);
}

}  // namespace
}  // namespace QX

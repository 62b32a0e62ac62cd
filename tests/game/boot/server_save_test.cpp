/*
 * Checks when the game is sent to the server and which copy wins when the device and the server
 * differ. ServerSaveTest builds the save managers by hand and counts the requests that arrive.
 * ResumeTest runs the real program through pauses, restarts and jumps of the clock, while the test
 * server's copy is changed as if by another device. The SaveGate is what both watch: saving must
 * stay off until a login has shown that the server's copy may be replaced.
 */
#include <algorithm>
#include <chrono>
#include <functional>
#include <thread>

#include "engine/core/app.h"
#include "engine/ui/view.h"
#include "game/board/messages.h"
#include "game/boot/game.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/quest_pass_rate_data_local.h"
#include "game/data/save/user_data_extensions.h"
#include "game/data/save/what_was_played.h"
#include "game/server/user_data_save_manager.h"
#include "game/server/user_data_save_server_manager.h"
#include "game/ui/busy_indicator.h"
#include "platform/data_folder.h"
#include "tests/game/server/net_test.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

class ServerSaveTest : public NetTest {
  protected:
    // With a known account and a gate that is already open, saves go out without a login. Tests
    // about the login undo one or both of these.
    ServerSaveTest() {
        process->account.SetId(server.Player());
        process->gate.Settle(SaveState::Playing);
    }

    // The server manager is given the device manager, and both refer to the user data, so the
    // three have to be made in this order. May be called again for a new round.
    void Begin() {
        userData = UserDataSaveManager::InitUserData();
        userData->Init();
        device.emplace(*userData, disposable, process->gate);
        manager.emplace(*userData, disposable, *device, process->gate, process->login, process->copy);
        manager->Initialize();
    }
    std::ptrdiff_t SendsWithin(double seconds) { return AskedWithin(seconds, "save"); }
    // Taking the questions also empties the server's record. The count therefore includes what was
    // asked since the last call, not just during these seconds.
    std::ptrdiff_t AskedWithin(double seconds, const char* path) {
        Advance(seconds);
        return std::ranges::count(server.TakeQuestions(), path, &GameServer::Question::Path);
    }

    // Each member depends on those above it. Destruction runs upwards, so the managers go before
    // the data they refer to.
    std::unique_ptr<UserData> userData;
    SceneDisposable disposable;
    std::optional<UserDataSaveManager> device;
    std::optional<UserDataSaveServerManager> manager;
};

TEST_F(ServerSaveTest, APlayerIsSavedWhenHeBeginsWhileHePlaysAndAfterwards) {
    Begin();
    EXPECT_EQ(SendsWithin(1), 1);
    EXPECT_EQ(SendsWithin(310), 1);
    EXPECT_EQ(SendsWithin(1000), 0);
    for (int i = 0; i < 10; ++i) {
        userData->Gold.SetValue(i + 100);
        // Ten changes, six seconds apart: the first is sent at once, the others are gathered.
        EXPECT_EQ(SendsWithin(6), i == 0 ? 1 : 0);
    }
    EXPECT_EQ(SendsWithin(290), 0);
    // The last change came at second 54 and this send falls between 350 and 360. The pause of
    // about 300 seconds is thus counted from the last change, not from the first.
    EXPECT_EQ(SendsWithin(10), 1);
    EXPECT_EQ(SendsWithin(1000), 0);

    base::Publish(ItemSpawn{.spawnedFrom = SpawnedFrom::Exist});
    EXPECT_EQ(SendsWithin(1), 0);
    // An item made in play is sent without that pause, while one that already existed causes
    // nothing.
    base::Publish(ItemSpawn{.spawnedFrom = SpawnedFrom::FromCoord});
    EXPECT_EQ(SendsWithin(1), 1);
}

TEST_F(ServerSaveTest, RequestsOfFeaturesWaitForEachOther) {
    Begin();
    SendsWithin(1);
    for (int i = 0; i < 3; ++i) {
        manager->RequestAsync();
        EXPECT_EQ(SendsWithin(1), 0);
    }
    // Three requests end in one send, no sooner than a second and no later than three seconds
    // after the last of them.
    EXPECT_EQ(SendsWithin(2), 1);

    manager->RequestAsync();
    {
        // While somebody holds the gate, a request that falls due isn't sent.
        const auto hold = process->gate.Hold();
        EXPECT_EQ(SendsWithin(3), 0);
    }
    manager->RequestAsync();
    disposable.Dispose();  // the scene ends
    // Long enough for both the waiting request and the save that follows a change; neither may
    // outlive the scene.
    EXPECT_EQ(SendsWithin(400), 0);
}

// Nobody has compared the copies yet, or the last login failed: the next save logs in first.
TEST_F(ServerSaveTest, WhatTheServerHasDecidesWhetherItIsReplaced) {
    const std::string further = R"({"DataVersion": 4, "Exp": 900})";
    // The device has 10 experience. Copies that are empty, damaged or at 5 are replaced, and one
    // at 900 is kept. The same unreadable value is replaced under version 4 but kept under version
    // 5. When the device has lost its own document, even the copy at 5 stays, and only an empty
    // one is replaced. A gate that was held back before isn't opened by an empty copy.
    const struct {
        SaveState before;
        std::string server;
        SaveState after;
        bool isDocumentLost = false;
    } cases[] = {
        {SaveState::NotCompared, "", SaveState::Playing},
        {SaveState::NotCompared, "null", SaveState::Playing},
        {SaveState::NotCompared, "{ damaged", SaveState::Playing},
        {SaveState::NotCompared, R"({"DataVersion": 4, "Exp": "much"})", SaveState::Playing},
        {SaveState::NotCompared, R"({"DataVersion": 4, "Exp": 5})", SaveState::Playing},
        {SaveState::NotCompared, further, SaveState::HeldBack},
        {SaveState::NotCompared, R"({"DataVersion": 5, "Exp": "much"})", SaveState::HeldBack},
        {SaveState::NotCompared, R"({"DataVersion": 4, "Exp": 5})", SaveState::HeldBack, true},
        {SaveState::NotCompared, "", SaveState::Playing, true},
        {SaveState::HeldBack, "", SaveState::HeldBack},
    };
    int titles = 0;
    const auto counting = base::Receive<ServerIsFurther>().Subscribe([&](const auto&) { ++titles; });
    for (const auto& [before, copy, after, isDocumentLost] : cases) {
        SCOPED_TRACE(copy);
        server.SetSave(server.Player(), copy);
        process->gate.Settle(before);
        // The remembered copy lives in the store and in memory; both have to go, or a case would
        // compare with the one before it.
        store.Store->Remove("ServerCopy");
        process->copy = ServerCopy();  // they never met
        if (isDocumentLost) process->copy.BeginAnew();
        Begin();
        userData->Exp.SetValue(10);
        Advance(20);
        EXPECT_EQ(process->gate.State(), after);
        EXPECT_EQ(server.GetAccount(server.Player()).save != copy, after == SaveState::Playing);
        // The old manager and its subscriptions must be gone before the next round, or they would
        // send for it too. Clear leaves the container usable, as Begin needs it again.
        manager.reset();
        disposable.Clear();
    }
    // Four cases end held back, but only two of them announce that the server is further.
    EXPECT_EQ(titles, 2);
}

// Nothing is unsent here, and the server has a copy that this device doesn't remember.
TEST_F(ServerSaveTest, ACopyThatIsBehindInAnythingDoesNotGoOnUnasked) {
    using GoesOn = ServerCopy::GoesOn;
    // Takes a wish out of the completed ones and marks it as started again.
    static constexpr auto open = [](UserData& data, int wish) {
        data.Quest->Completed.Remove(wish);
        data.QuestPassRateDataLocal->SetStatus(MergeBoardIdent::Main, wish,
                                               QuestPassRateDataLocal::Status::Start);
    };
    // Each change is made to the server's copy, which otherwise equals the one here: 50
    // experience, a bag of 9 and wish 1060 completed. One loss is enough to ask the player, and a
    // gain elsewhere doesn't make up for it. The two cases with wish 1060 differ only in the call
    // of SetStatus: a wish that was started again isn't lost, one that is just missing is.
    const struct {
        const char* there;
        void (*change)(UserData&);
        GoesOn goesOn;
    } cases[] = {
        {"other coins", [](UserData& data) { data.Gold.SetValue(9); }, GoesOn::Server},
        {"a wish is asked once more", [](UserData& data) { open(data, 1060); }, GoesOn::Server},
        {"a wish less", [](UserData& data) { data.Quest->Completed.Remove(1060); }, GoesOn::PlayerDecides},
        {"less experience", [](UserData& data) { data.Exp.SetValue(49); }, GoesOn::PlayerDecides},
        {"a smaller bag", [](UserData& data) { data.InventoryAmount.SetValue(8); }, GoesOn::PlayerDecides},
        {"a wish more, but less experience",
         [](UserData& data) { data.Quest->Completed.Add(1070), data.Exp.SetValue(49); },
         GoesOn::PlayerDecides},
    };
    for (const bool wasAnswerLost : {false, true})
        for (const auto& [what, change, goesOn] : cases) {
            SCOPED_TRACE(what);
            const auto here = UserDataSaveManager::Load(R"({"Exp": 50, "InventoryAmount": 9})");
            open(*here, 1060);
            here->Quest->Completed.Add(1060);
            // Either the device knows that this state was sent, or it knows an earlier one and has
            // signed this one without an answer. The decisions must be the same.
            process->copy.BeginAnew(wasAnswerLost ? "an earlier one" : WhatWasPlayed(*here));
            if (wasAnswerLost) process->copy.Sign(*here);
            const auto there = UserDataSaveManager::Load(UserDataExtensions::ToJson(*here));
            change(*there);
            EXPECT_EQ(process->copy.Compare(*here, *there), goesOn) << "answer lost: " << wasAnswerLost;
        }
}

// A new player whose first start had no network gets his account while he plays.
TEST_F(ServerSaveTest, TheLoginThatFailedIsTriedAgainEverMoreSeldom) {
    process->account.SetId(0);
    process->gate.Settle(SaveState::NotCompared);
    server.SetFault("auth/login", GameServer::Fault::Refused);
    Begin();
    EXPECT_EQ(AskedWithin(25, "auth/login"), 2);
    // At the pace of the first 25 seconds an hour would bring 288 logins; the growing pauses leave
    // at most 18.
    EXPECT_LE(AskedWithin(3600, "auth/login"), 18);
    server.SetFault("auth/login", GameServer::Fault::None);
    EXPECT_EQ(SendsWithin(310), 1);
    EXPECT_EQ(process->account.Id, server.Player());
}

// ---- Coming back

// The real program, past its title.
class ResumeTest : public testing::Test {
  protected:
    ResumeTest() {
        game.Server();
        game.WaitFor("the game", [&] { return Scene() == "SceneGame"; });
        UserIdManager::Instance().SetId(game.Server().Player());
        game.Advance(1);
        // Empties the server's record, so that the logins of the start aren't counted by a test.
        Logins();
    }

    std::string Scene() { return game.App().CurrentScene() ? game.App().CurrentScene()->Name() : ""; }
    SaveGate& Gate() { return game.App().ProcessContainer().Resolve<SaveGate>(); }
    bool Saves() { return Gate().MaySaveByItself(); }
    int Locks() { return game.App().CurrentScene()->Container().Resolve<BusyIndicator>().Locks().Value(); }
    std::ptrdiff_t Logins() {
        return std::ranges::count(game.Server().TakeQuestions(), "auth/login", &GameServer::Question::Path);
    }

    // The clock moves while the game is paused, which makes it look like an absence; negative
    // seconds are a clock that was set back. No frame is run after the return, so a caller sees
    // what happens at once.
    void Leave(double seconds) {
        game.SetPaused(true);
        EXPECT_FALSE(Saves());
        game.SetClock(base::Clock::Now().AddSeconds(seconds));
        game.SetPaused(false);
    }
    // Both copies have the same progress; the server's was saved so many minutes later, with other coins when
    // that was long enough to play.
    void PlayElsewhere(double minutes) {
        const auto other = UserDataSaveManager::Load(UserDataExtensions::ToJson(*UserData::Instance));
        const base::DateTime now = base::Clock::Now();
        // The clock is put forward only while the copy is written, because the time of saving is
        // taken from it. Exactly 5 minutes leave the coins as they are.
        game.SetClock(now.AddMinutes(minutes));
        if (minutes > 5) other->Gold.SetValue(other->Gold.Value() + 1);
        game.Server().SetSave(game.Server().Player(), UserDataExtensions::ToJson(*other));
        game.SetClock(now);
    }
    std::string OnServer() { return game.Server().GetAccount(game.Server().Player()).save; }
    // Picking a card decides nothing yet; the button below confirms it.
    void Choose(const char* card) {
        game.WaitFor("the choice", [] { return engine::UIView::IsVisible("SaveChoice"); });
        game.Advance(0.5);
        game.Tap(card);
        game.Advance(0.3);
        game.Tap("SaveChoice/Panel/SelectButton");
    }

    GameDriver game;
};

TEST_F(ResumeTest, HowLongHeWasAwayAndWhatTheServerHasDecide) {
    // Below 180 seconds the player can go on while the server is asked; from 180 on he waits for
    // the answer. Past four hours nothing is asked and the title comes anyway. A clock set back by
    // a minute counts as a short absence. The last row has to be last because it leaves the game
    // scene.
    const struct {
        double seconds, playedElsewhere;
        bool waits, asksServer, goesOn;
    } cases[] = {{-60, 5, false, true, true},
                 {179, 5, false, true, true},
                 {180, 5, true, true, true},
                 {4 * 3600 - 1, 5, true, true, true},
                 {4 * 3600 + 1, 0, true, false, false}};
    for (const auto& [seconds, elsewhere, waits, asksServer, goesOn] : cases) {
        SCOPED_TRACE(seconds);
        PlayElsewhere(elsewhere);
        // Throws away the logins counted so far, so that only those of this return remain.
        Logins();
        Leave(seconds);
        EXPECT_EQ(Locks(), waits ? 1 : 0);
        game.Advance(0.5);
        EXPECT_EQ(Logins() > 0, asksServer);
        EXPECT_EQ(Saves(), goesOn);
        EXPECT_EQ(Locks(), goesOn ? 0 : 1);
        game.Advance(0.7);
        EXPECT_EQ(Scene(), goesOn ? "SceneGame" : "SceneTitle");
    }
}

TEST_F(ResumeTest, AMinuteAtAnotherComputerIsNoticedAtTheReturn) {
    PlayElsewhere(30);
    Leave(60);
    game.Advance(0.2);
    // An absence of 60 seconds doesn't lock by itself. This lock comes from the answer, which
    // showed the later copy.
    EXPECT_EQ(Locks(), 1);  // before he can do anything here
    game.WaitFor("the title", [&] { return Scene() == "SceneTitle"; }, 2);
}

// Two computers stand side by side, and he closes or minimises nothing. What was sent counts also when only
// the answer of the server got lost.
TEST_F(ResumeTest, WindowsThatStayOpenArePlayedInTurns) {
    for (const auto answer : {GameServer::Fault::None, GameServer::Fault::Refused}) {
        SCOPED_TRACE(static_cast<int>(answer));
        game.Advance(2);  // the beginning of the game is sent
        const int before = UserData::Instance->Gold.Value();
        UserData::Instance->Gold.SetValue(before + 10);
        // Even when refused, the save arrives in the server's account, as the check of the sent
        // coins below shows; only the device doesn't learn of it.
        game.Server().SetFault("save", answer);
        game.Advance(12);
        game.Server().SetFault("save", GameServer::Fault::None);
        const auto sent = UserDataSaveManager::Load(OnServer());
        EXPECT_EQ(sent->Gold.Value(), before + 10);
        PlayElsewhere(30);
        // No pause and no return happen here, so this tap is what makes the game look at the
        // server.
        game.Tap("1,1");
        game.WaitFor("the title", [&] { return Scene() == "SceneTitle"; }, 2);
        game.WaitFor("the game", [&] { return Scene() == "SceneGame"; });  // and no question
        // Ten coins were added here and one elsewhere, so 11 shows that the other computer went on
        // from what was sent.
        EXPECT_EQ(UserData::Instance->Gold.Value(), before + 11);
    }
}

// The first check is still waiting for its answer when the player leaves again.
TEST_F(ResumeTest, OnlyTheLastReturnDecides) {
    PlayElsewhere(30);  // leaving saves the game here, which makes it look newer
    game.Server().SetFault("auth/login", GameServer::Fault::Late);
    Leave(600);
    game.Advance(1);
    Leave(10);
    // Ten seconds alone wouldn't lock, so this is the wait of the first return. It must be one
    // lock and not two, or it could never be fully released.
    EXPECT_EQ(Locks(), 1);
    EXPECT_FALSE(Saves());
    game.Server().SetFault("auth/login", GameServer::Fault::None);
    game.Advance(0.5);
    EXPECT_FALSE(Saves());  // else the older game would be sent over the newer one
    game.Advance(1);
    EXPECT_EQ(Scene(), "SceneTitle");
}

// A login to another account keeps saving off while it takes the player to a browser and back.
TEST_F(ResumeTest, SavingThatWasOffStaysOff) {
    {
        // The return must not open a gate that somebody else holds. Saving is possible again only
        // when this hold goes at the end of the block.
        const auto login = Gate().Hold();
        Leave(10);
        EXPECT_FALSE(Saves());
    }
    EXPECT_TRUE(Saves());
}

// A window that nobody touches: only its energy grows.
TEST_F(ResumeTest, AWindowThatStaysOpenGivesWayToWhatWasPlayedElsewhere) {
    // The old date makes sure that progress decides here and not the time of saving. The text
    // stops at the experience, which each case adds.
    const std::string elsewhere =
        R"({"DataVersion": 4, "DateTimeSave": "2020-01-01T00:00:00", "Gold": 7, "Exp": )";
    // With nothing gained here the server's copy is taken without a question, even at equal
    // experience. Once both sides have gained something the player is asked, also when the server
    // is further, as with 50 here and 60 there.
    const struct {
        int expHere, expElsewhere;
        bool asks;
    } cases[] = {{0, 0, false}, {0, 20, false}, {40, 30, true}, {50, 60, true}};
    for (const auto& [here, there, asks] : cases) {
        SCOPED_TRACE(there);
        // Lets the device send its state first, so that both sides start from the same experience.
        game.Advance(400);
        UserData::Instance->Exp.SetValue(UserData::Instance->Exp.Value() + here);
        const int both = UserData::Instance->Exp.Value() - here;
        game.Server().SetSave(game.Server().Player(), elsewhere + std::to_string(both + there) + "}");
        // Energy is no progress, but changing it causes a save, and the comparison comes before
        // that.
        UserData::Instance->Energy.SetValue(UserData::Instance->Energy.Value() + 1);
        game.WaitFor("the title", [&] { return Scene() == "SceneTitle"; }, 400);
        if (asks) Choose("ServerCard");
        game.WaitFor("the game", [&] { return Scene() == "SceneGame"; });
        EXPECT_EQ(UserData::Instance->Gold.Value(), 7);
        EXPECT_EQ(UserData::Instance->Exp.Value(), both + there);
        // Makes the coins differ from the server's 7, so that the next case can't pass with what
        // was left over.
        UserData::Instance->Gold.SetValue(1);
    }
}

// As after a restored backup. It is noticed at the title, at a return or before a send.
TEST_F(ResumeTest, WhenTheServerFallsBackHeChoosesOnce) {
    // The last way looks up the manager when it is called, because each start of the scene brings
    // another one.
    const std::function<void()> ways[] = {[&] { game.Restart(); }, [&] { Leave(10); }, [&] { Leave(600); },
                                          [&] { UserDataSaveServerManager::Instance->RequestAsync(); }};
    int older = 0;
    for (const auto& notice : ways)
        for (const auto& [card, keepsOlder] : {std::pair("LocalCard", false), {"ServerCard", true}}) {
            SCOPED_TRACE(++older);
            UserData::Instance->Exp.SetValue(100 + older);
            game.Restart();
            game.Advance(5);
            game.Server().SetSave(game.Server().Player(), R"({"Exp": )" + std::to_string(older) + "}");
            notice();
            Choose(card);
            game.Advance(5);
            // Another start must reach the game without a question, or the choice wasn't settled
            // on both sides.
            game.Restart();
            game.Advance(5);
            ASSERT_EQ(Scene(), "SceneGame");
            const int kept = keepsOlder ? older : 100 + older;
            EXPECT_EQ(UserData::Instance->Exp.Value(), kept);
            EXPECT_EQ(UserDataSaveManager::Load(OnServer())->Exp.Value(), kept);
        }
}

// Since the backup he only got diamonds, but so often that the device has forgotten that copy.
TEST_F(ResumeTest, WhatThisDeviceSentLongAgoDoesNotComeBackUnasked) {
    game.Advance(3);
    const std::string backup = OnServer();
    // Eleven saves follow the backup, each in its own three seconds. Diamonds are the only
    // difference, so progress can't tell which copy is newer, and the player has to be asked.
    for (int diamonds = 1000; diamonds <= 1010; ++diamonds) {
        UserData::Instance->Jewel.SetValue(diamonds);
        game.Advance(3);
    }
    game.Server().SetSave(game.Server().Player(), backup);
    game.Restart();
    Choose("LocalCard");
    game.WaitFor("the game", [&] { return Scene() == "SceneGame"; });
    EXPECT_EQ(UserData::Instance->Jewel.Value(), 1010);
}

// The login before a send is answered when the frames of the minimised window have stopped. Then he plays
// elsewhere.
TEST_F(ResumeTest, AnAnswerThatLayUnreadForHoursPermitsNothing) {
    const struct {
        double hours;
        bool closes;
    } cases[] = {{8, true}, {8, false}, {-8, true}};
    for (const auto& [hours, closes] : cases) {
        SCOPED_TRACE(testing::Message() << hours << " hours, closes: " << closes);
        game.Advance(5);
        // The changed diamonds call for a save, and the login before it stays unanswered until the
        // window is paused.
        game.Server().SetFault("auth/login", GameServer::Fault::Late);
        UserData::Instance->Jewel.SetValue(UserData::Instance->Jewel.Value() + 1);
        game.Advance(3);
        game.SetPaused(true);
        game.Advance(5);
        game.Server().SetFault("auth/login", GameServer::Fault::None);
        std::this_thread::sleep_for(std::chrono::milliseconds(300));  // it answers, in no frame
        // Comes after the answer was given, so that answer describes a copy which is no longer
        // there.
        PlayElsewhere(30);
        const std::string elsewhere = OnServer();
        game.SetClock(base::Clock::Now().AddHours(hours));
        if (closes) game.Restart();
        game.SetPaused(false);
        game.Advance(3);
        // Nothing may have been sent on the strength of the old answer, whether the program was
        // restarted, just resumed or found its clock set back.
        ASSERT_EQ(OnServer(), elsewhere);
        Choose("ServerCard");
    }
}

// The same while an account is linked, which logs in and sends by itself.
TEST_F(ResumeTest, LinkingBelievesNoOldAnswerEither) {
    game.Server().SetSignIn("player");
    game.UseSave("two_computers");
    game.Advance(4);
    game.Tap("Setting/Button");
    game.Advance(1);
    // Has to be set before the tap on the link, whose own login is the one that must hang.
    game.Server().SetFault("auth/login", GameServer::Fault::Late);
    game.Tap("Link/Button");
    game.Advance(2);
    game.SetPaused(true);
    game.Server().SetFault("auth/login", GameServer::Fault::None);
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    PlayElsewhere(30);
    // Thirty minutes elsewhere brought one coin more than here, so a send from this device would
    // show as a lower number.
    const int coinsElsewhere = UserDataSaveManager::Load(OnServer())->Gold.Value();
    game.SetClock(base::Clock::Now().AddHours(2));
    game.SetPaused(false);
    game.Advance(3);
    EXPECT_EQ(UserDataSaveManager::Load(OnServer())->Gold.Value(), coinsElsewhere);
}

TEST_F(ResumeTest, QuittingSendsWhatIsUnsentAndDoesNotWaitForLong) {
    using RealTime = std::chrono::steady_clock;
    // Measured in real time, since closing blocks and the game's clock is moved by the tests.
    const auto quit = [this] {
        const auto start = RealTime::now();
        game.App().Close();
        return std::chrono::duration<double>(RealTime::now() - start).count();
    };
    game.Advance(10);
    game.Server().SetFault("save", GameServer::Fault::ResultFalse);
    UserData::Instance->Gold.SetValue(77);
    // Long enough for the regular save to be tried and turned down, so the 77 coins are still
    // unsent when the program closes.
    game.Advance(310);
    game.Server().SetFault("save", GameServer::Fault::None);
    EXPECT_LT(quit(), 2);
    const auto sent = UserDataSaveManager::Load(OnServer());
    EXPECT_EQ(sent->Gold.Value(), 77);

    game.Restart();
    game.WaitFor("the game", [&] { return Scene() == "SceneGame"; });
    game.Advance(10);
    UserData::Instance->Gold.SetValue(78);
    game.Server().SetFault("*", GameServer::Fault::Late);
    EXPECT_LT(quit(), 4);
    auto& copy = game.App().ProcessContainer().Resolve<ServerCopy>();
    // Nothing could be sent this time, so the 78 coins must at least be found on the device.
    EXPECT_EQ(UserDataSaveManager::Load(copy, false)->Gold.Value(), 78);
    game.Server().SetFault("*", GameServer::Fault::None);
}

// Nobody tells the game that the computer sleeps, and in the morning it is there before the network.
TEST_F(ResumeTest, AfterANightTheFurtherCopyOfAnotherDeviceStays) {
    UserData::Instance->Exp.SetValue(10);
    game.Advance(400);
    const std::string further = R"({"DataVersion": 4, "Exp": 900, "Gold": 2})";
    game.Server().SetSave(game.Server().Player(), further);
    game.Server().SetFault("*", GameServer::Fault::Refused);
    // Two hours pass without a pause, as when the computer sleeps. With no network there is no
    // answer, and the game just stays open.
    game.SetClock(base::Clock::Now().AddHours(2));
    game.Advance(5);
    EXPECT_EQ(Scene(), "SceneGame");
    game.Server().SetFault("*", GameServer::Fault::None);
    // The change calls for a save, but the login before it finds the further copy and the title
    // comes instead.
    UserData::Instance->Energy.SetValue(50);
    game.WaitFor("the title", [&] { return Scene() == "SceneTitle"; }, 400);
    game.WaitFor("the game", [&] { return Scene() == "SceneGame"; });
    EXPECT_EQ(UserData::Instance->Gold.Value(), 2);
    // Compared as text: even a save with the same progress would have changed it.
    EXPECT_EQ(OnServer(), further);

    game.SetClock(base::Clock::Now().AddHours(5));
    game.Advance(2);
    // After five hours the title comes without a pause too, beyond the same four hours as at a
    // return.
    EXPECT_EQ(Scene(), "SceneTitle");
}

TEST_F(ResumeTest, ASecondStartLeavesTheFirstAlone) {
    GameOptions second;
    // Sharing the folder is what must stop the second start; two programs writing there would
    // overwrite each other's save. The first has to run on undisturbed.
    second.dataFolder = game.DataFolder();
    second.screen = engine::Screen::Dummy;
    EXPECT_THROW(BootGame(second), platform::DataFolderInUse);
    EXPECT_EQ(Scene(), "SceneGame");
}

}  // namespace
}  // namespace QX

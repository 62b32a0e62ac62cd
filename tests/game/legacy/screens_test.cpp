/*
 * Takes the legacy screens through a running game: popups, the bar at the top of the lobby, the
 * error file, downloaded episode texts and the change of scenes. The lobby tests share a fixture
 * that loads _2_Lobby and gives it time to settle; after that they tap, press back or call the
 * singletons, and let frames pass before they look. The scene test starts from _0_Init by itself,
 * and the two time tests need no game at all.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "base/read_file.h"
#include "base/scheduler.h"
#include "engine/ui/text.h"
#include "game/legacy/framework/crash_manager.h"
#include "game/legacy/framework/file_logger.h"
#include "game/legacy/framework/popup_library.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/legacy/framework/scene_controller.h"
#include "game/legacy/framework/time_manager.h"
#include "game/legacy/framework/ui_loading_blocker.h"
#include "game/legacy/screens/download_language_text.h"
#include "game/legacy/screens/global_functions.h"
#include "game/legacy/screens/ui_lobby_main.h"
#include "game/util/localization.h"
#include "platform/settings.h"
#include "tests/server/game_server.h"
#include "tests/support/game_driver.h"

namespace {

using namespace Legacy;
using testing::ElementsAre;
using testing::HasSubstr;

class LobbyTest : public testing::Test {
  protected:
    LobbyTest() {
        game.SetScene("_2_Lobby");
        game.Advance(2);
    }
    // Every popup comes from the same template and so has the same name, which lets one tap path
    // reach whichever is on the screen.
    DefaultPopup& Show(PopupOptions options = {}) {
        return *PopupManager::Instance()->ShowPopup<DefaultPopup>(
            PopupLibrary::Instance()->PopUpConnectionLost, std::move(options));
    }
    GameDriver game;
};

TEST_F(LobbyTest, PopupsComeBackWhenTheOneBeforeThemIsClosed) {
    std::vector<std::string> closed;
    // The inner lambda copies the name, because the outer one's parameter is gone by the time a
    // popup closes.
    const auto note = [&](const char* name) { return [&closed, name] { closed.emplace_back(name); }; };
    Show().SetPopupClosedAction(note("first"));
    game.Frames(2);
    // This one does not push the first popup aside but queues up behind the others. Hence the
    // order second, first, waits, though it was asked for before the second.
    Show({.AfterActive = true}).SetPopupClosedAction(note("waits"));
    Show().SetPopupClosedAction(note("second"));
    for (int i = 0; i < 3; ++i) {
        game.Advance(0.5);
        game.Tap("ConnectionLost/Panel/OkButton");  // one popup at most is on the screen
    }
    game.Advance(0.5);
    EXPECT_THAT(closed, ElementsAre("second", "first", "waits"));
    EXPECT_FALSE(game.Find("ConnectionLost"));
    EXPECT_FALSE(PopupManager::Instance()->AreThereActivePopups());
    game.Tap("PlayButton");  // the shade behind them is gone
}

TEST_F(LobbyTest, TheBackKeyClosesAPopupOnce) {
    int closed = 0;
    Show().SetPopupClosedAction([&] { ++closed; });
    game.Advance(0.5);
    game.Back();
    // No frame lies between the two presses, so the second meets a popup that is already closing
    // and must not run its action again.
    game.Back();
    game.Advance(0.5);
    EXPECT_EQ(closed, 1);
}

TEST_F(LobbyTest, TheLiftedBarGetsItsPartsBack) {
    auto& bar = *UITopUIGroupInfo::Instance();
    auto& canvas = *bar.GetObject().GetInParents<engine::Canvas>();
    // Switched off before the bar is lifted, to show that restoring brings back the state from
    // before and does not simply switch every part on.
    game.Need("Hearts").SetActive(false);
    bar.TopUISortingOrder_Restore();  // without a lift
    const int order = canvas.SortOrder();
    // Lifted twice but raised by 100 only once. The second lift must also not remember the parts
    // hidden by the first as having been off, or OptionButton would stay hidden after the restore.
    for (int i = 0; i < 2; ++i) UITopUIGroupInfo::TopUI_UpFront();
    EXPECT_EQ(canvas.SortOrder(), order + 100);
    EXPECT_FALSE(game.Find("OptionButton"));
    UITopUIGroupInfo::TopUI_Restore();
    EXPECT_EQ(canvas.SortOrder(), order);
    EXPECT_TRUE(game.Find("OptionButton"));
    EXPECT_FALSE(game.Find("Hearts"));
}

TEST_F(LobbyTest, ErrorsFillTheErrorFileOnce) {
    // Added before anything is logged, as it is what carries errors to the file.
    game.Need("Canvas").Add<CrashManager>();
    base::LogWarning("only a warning");
    base::LogError("a real error");
    const std::string text = base::ReadFile(Filelogger::PathForTempLogFile("error.txt")).value();
    EXPECT_THAT(text, HasSubstr("a real error"));
    EXPECT_THAT(text, HasSubstr("Scene _2_Lobby"));
    EXPECT_THAT(text, testing::Not(HasSubstr("only a warning")));
}

TEST_F(LobbyTest, TextsOfAnEpisodeAreFetchedOnce) {
    const std::filesystem::path folder = game.DataFolder() + "/served";
    std::filesystem::create_directories(folder / "episode_data/Language/Real/0");
    // The text is in quotes because it holds a comma, a line break and doubled quotes; read
    // correctly it becomes One, two, a new line, and "three". The rows end in CRLF.
    std::ofstream(folder / "episode_data/Language/Real/0/10000.csv")
        << "Key,Type,english,ko\r\nEp_1,Text,\"One, two\nand "
           "\"\"three\"\"\",하나\r\nEarlier_Start,Text,Go,가\r\n";
    GameServer server;
    server.ServeContent(folder);
    platform::Settings::Change({{"EarlierJointContentServer", server.Address()}});
    std::vector<bool> answers;
    auto& texts = *DownloadLanguageText::Instance();
    // There is no file for 20000, so its answer is false. The two requests may finish in either
    // order.
    texts.CheckAndUpdateEpisodeText(20000, [&](bool succeeded) { answers.push_back(succeeded); });
    texts.CheckAndUpdateEpisodeText(10000, [&](bool succeeded) { answers.push_back(succeeded); });
    game.WaitFor("both answers", [&] { return answers.size() == 2; });
    EXPECT_THAT(answers, testing::UnorderedElementsAre(false, true));
    const auto* const terms = QX::ILocalization::Instance();
    EXPECT_EQ(terms->FindText("Ep_1", "en"), "One, two\nand \"three\"");
    EXPECT_EQ(terms->FindText("Ep_1", "ko"), "하나");
    EXPECT_EQ(terms->FindText("Earlier_Start", "en"), "Start") << "a server changes no text of the game";
    EXPECT_TRUE(std::filesystem::exists(texts.LocalPath() / "10000.csv"));
    // The text is already there, so nothing is fetched and the callback is not called: the count
    // stays at 2.
    texts.CheckAndUpdateEpisodeText(10000, [&](bool) { answers.push_back(false); });
    game.Frames(5);
    EXPECT_EQ(answers.size(), 2U);
}

TEST(Scenes, ALoadedSceneWaitsUntilItMayBegin) {
    GameDriver game;
    game.SetScene("_0_Init");
    // Waiting for the name alone would not do, since a switch requested while another is in
    // progress is ignored, as the second one below shows.
    game.WaitFor("the login", [] {
        return SceneController::ThisSceneName() == EnumSceneNames::_1_Login &&
               !SceneController::IsSwitching();
    });
    std::vector<float> progress;
    SceneController::SwitchScene(
        EnumSceneNames::_2_Lobby, [&](float share) { progress.push_back(share); }, false);
    SceneController::SwitchScene(EnumSceneNames::_0_Init);  // too late
    game.Frames(20);
    EXPECT_EQ(game.App().CurrentScene()->Name(), "_1_Login");
    EXPECT_GT(progress.size(), 10U);
    SceneController::ActivateScene();
    game.Frames(8);
    EXPECT_EQ(game.App().CurrentScene()->Name(), "_2_Lobby");

    // An object in the persistent scene outlives ordinary switches. The restart has to remove it
    // through its DoNotDestroyObjects, and then passes through to the login again.
    game.App().PersistentScene().Root().AddChild("Guest").Add<DoNotDestroyObjects>();
    SceneController::ResetAndRestartGame();
    game.Frames(12);
    EXPECT_EQ(game.App().CurrentScene()->Name(), "_1_Login");
    EXPECT_FALSE(game.Find("Guest"));
    EXPECT_TRUE(SceneController::IsActivated());
}

TEST(TimeCounter, CountsToTheFirstStepBelowZeroAlsoAfterASleep) {
    base::Scheduler scheduler;
    TimeCounter counter(3, 1);
    std::vector<float> left;
    auto listener = counter.AddIntervalListener([&](float seconds) { left.push_back(seconds); });
    for (int i = 0; i < 8; ++i) scheduler.RunFrame(1);
    // Three seconds in steps of one: the counter goes one step past 0, and -1 is its last report
    // although eight frames were run.
    EXPECT_THAT(left, ElementsAre(2, 1, 0, -1));

    left.clear();
    counter.RefreshTime(21600);
    listener = counter.AddIntervalListener([&](float seconds) { left.push_back(seconds); });
    scheduler.RunFrame(1);
    // A day is missed with less than six hours left. The counter reports 0 first and then -1, so a
    // listener that waits for either still gets it, and no large negative number appears.
    scheduler.Miss(86400);
    for (int i = 0; i < 4; ++i) scheduler.RunFrame(1);
    EXPECT_THAT(left, ElementsAre(21599, 0, -1));
}

TEST(TimeManager, WritesHoursWithoutALimit) {
    const auto text = [](int seconds) {
        std::string builder;
        return TimeManager::parseHourMinSec(seconds, builder);
    };
    EXPECT_EQ(text(3725), "01:02:05");
    // 360000 seconds are 100 hours; they are not turned into days, and the field grows to three
    // digits.
    EXPECT_EQ(text(360000), "100:00:00");
    // Whatever is below 10 gets a 0 in front, a negative number too, so callers should pass none
    // if the text is to be shown.
    EXPECT_EQ(TimeManager::MakeTwoDigit(-5), "0-5");
}

}  // namespace

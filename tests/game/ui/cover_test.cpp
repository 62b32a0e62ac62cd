/*
 * Runs the whole game and checks who gets the back key when several things lie over each other: an
 * advertisement, the busy overlay, the update notice or the closed curtain. The fixture opens a
 * message first, so a key press that slips through shows itself by closing that message.
 */
#include <gtest/gtest.h>

#include "engine/core/app.h"
#include "engine/ui/view.h"
#include "game/services/ads/ad_network_manager.h"
#include "game/ui/busy_indicator.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/screen_manager.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

// The real game on its home map, with a message open.
class CoverTest : public testing::Test {
  protected:
    CoverTest() {
        game.SkipTutorial();
        game.WaitFor("the home map", [] { return ScreenManager::Instance != nullptr; }, 30);
        game.Advance(1);
        UIViewDialog::Instance->DialogForget("news", "UINameKey_Language");
        game.Advance(1);
    }
    void Back() {
        game.Back();
        game.Advance(0.5);
    }
    bool MessageIsOpen() { return game.Find("Dialog") != nullptr; }

    GameDriver game;
};

TEST_F(CoverTest, TheBackKeyKeepsTheRewardOfAnAdvertisement) {
    int answers = 0;
    bool earned = false;
    AdNetworkManager::Instance().ShowRewardAd(
        [&](bool value) {
            ++answers;
            earned = value;
        },
        RewardAdsType::etc);
    // After 5 seconds the advertisement is still running and the key does nothing. Past 11 seconds
    // the key closes it with the reward, answers once, and leaves the message for the next press.
    game.Advance(5);
    Back();
    EXPECT_EQ(answers, 0);
    game.Advance(6);
    Back();
    EXPECT_EQ(answers, 1);
    EXPECT_TRUE(earned);
    EXPECT_TRUE(MessageIsOpen());
    Back();
    EXPECT_FALSE(MessageIsOpen());
}

TEST_F(CoverTest, NothingHearsTheBackKeyBehindTheBusyOverlay) {
    {
        // The overlay stays as long as this subscription lives, which is until the end of the
        // block.
        const base::Subscription busy =
            game.App().CurrentScene()->Container().Resolve<IIndicator>().ScopeLock();
        Back();
        EXPECT_TRUE(MessageIsOpen());
    }
    Back();
    EXPECT_FALSE(MessageIsOpen());
}

TEST_F(CoverTest, TheBackKeyClosesTheUpdateNoticeFirst) {
    engine::UIView::Find("Update")->Show();
    game.Advance(0.5);
    game.Need("Update/Panel/CloseButton").SetActive(false);  // as a forced update does
    // Without an active close button the notice stays, but it still uses up the key.
    Back();
    EXPECT_TRUE(engine::UIView::IsVisible("Update"));
    game.Need("Update/Panel").FindChild("CloseButton")->SetActive(true);
    Back();
    EXPECT_FALSE(engine::UIView::IsVisible("Update"));
    EXPECT_TRUE(MessageIsOpen());
}

TEST_F(CoverTest, TheClosedCurtainSwallowsTheBackKey) {
    Back();
    game.Tap("BoardButton");
    game.Advance(0.1);
    // Pressed while the curtain is closing; had the lobby heard it, the exit view would be open at
    // the end.
    game.Back();
    game.Advance(3);
    EXPECT_EQ(ScreenManager::Instance->ScreenState().Value(), ScreenState::InGame);
    EXPECT_FALSE(engine::UIView::IsVisible("ExitGame"));
}

}  // namespace
}  // namespace QX

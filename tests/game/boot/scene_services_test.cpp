/*
 * Checks two services of the game scene by what they pass on: the sounds that reach the audio
 * engine and the notices that reach the desktop. The tests publish board messages or change
 * settings and then read what was recorded. Pausing the game makes it schedule its notices, and
 * resuming cancels them, so the notices are looked at between the two.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/clock.h"
#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/notification_local.h"
#include "game/data/save/settings_local.h"
#include "game/services/notifications/local_notification_manager.h"
#include "game/sound/game_sound_manager.h"
#include "platform/notifications.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

using testing::ElementsAre;

class GameSceneTest : public testing::Test {
  protected:
    // The services belong to the scene, so no test body may run before SceneGame is there.
    GameSceneTest() {
        game.Frames(2);
        game.WaitFor("the game", [&] { return game.App().CurrentScene()->Name() == "SceneGame"; });
    }
    GameDriver game;
};

// ---- Sound

class SoundTest : public GameSceneTest {
  protected:
    // Hands over the sounds and empties the list, so each check sees only what came since the last
    // one.
    std::vector<std::string> Take() { return std::exchange(heard, {}); }
    void Merge(ItemType from) { base::Publish(ItemMerge{.From = from}); }

    std::vector<std::string> heard;
    // Must stand below the list: members are destroyed from the bottom up, so the subscription
    // ends before the list it writes to. It also begins after the base class has loaded the scene,
    // whose own sounds are therefore not heard.
    base::Subscription hearing =
        game.App().GetAudio().Started().Subscribe([this](const std::string& id) { heard.push_back(id); });
};

TEST_F(SoundTest, MergesRiseWithTheLevel) {
    Merge(ItemType::Gold_03);
    Merge(ItemType::XP_01);
    EXPECT_THAT(Take(), ElementsAre("qx_merge_3", "qx_xp_merge_1"));
    // An item that already existed makes no sound, so three messages give two sounds.
    base::Publish(ItemSpawn{.spawnedFrom = SpawnedFrom::Exist});
    base::Publish(ItemSpawn{.spawnedFrom = SpawnedFrom::FromCoord});
    base::Publish(ItemSpawn{.spawnedFrom = SpawnedFrom::ByBubble});
    EXPECT_THAT(Take(), ElementsAre("ProduceItem", "qx_bubble_break"));
    UserData::Instance->Settings->OptionSoundEffect.SetValue(false);
    Merge(ItemType::Gold_03);
    EXPECT_THAT(Take(), ElementsAre());
}

TEST_F(SoundTest, MusicFollowsTheOption) {
    engine::Audio& audio = game.App().GetAudio();
    EXPECT_EQ(audio.Music(), "qx_lobby_ambience");
    base::Publish(BoardChanged{MergeBoardIdent::Main});
    EXPECT_EQ(audio.Music(), "qx_lobby_ambience");
    UserData::Instance->Settings->OptionBGM.SetValue(false);
    EXPECT_EQ(audio.Music(), "");
    // The board is left while music is off. Switching the option on again then brings nothing back
    // by itself; the music has to be started by name.
    base::Publish(BoardChanged{MergeBoardIdent::None});
    UserData::Instance->Settings->OptionBGM.SetValue(true);
    EXPECT_EQ(audio.Music(), "");  // it still thinks that the player is on the main board
    GameSoundManager::Instance->Play_BGM(BGM::InGameBGM);
    EXPECT_EQ(audio.Music(), "InGameBGM");
}

// ---- Notices

struct Desktop : platform::Notifications {
    // The game finds the desktop through this one pointer, so it has to be set before the game
    // starts and cleared when the test ends.
    Desktop() { Instance = this; }
    ~Desktop() override { Instance = nullptr; }
    void CancelAll() override { hours.clear(); }
    void Schedule(const std::string&, const std::string&, base::TimeSpan delay) override {
        hours.push_back(delay.TotalSeconds() / 3600);
    }

    std::vector<double> hours;  // until each notice
};

// The desktop is there before the game.
class NoticesTest : public Desktop, public GameSceneTest {
  protected:
    // Bound after both base classes are built; before that there is no user data to refer to.
    UserData& user = *UserData::Instance;
};

TEST_F(NoticesTest, TheDealsOfElevenMornings) {
    struct Shop : IShop {
        bool IsOpen() const override { return isOpen; }
        int GetPurchasableCount(const std::string&) const override { return 1; }
        bool isOpen = true;
    } shop;
    SceneDisposable life;
    LocalNotificationManager manager(user, life, *EnergyManager::Instance, shop, this);
    for (const auto& [now, first] :
         {std::pair("2026-03-02T07:00:00", 1.0), std::pair("2026-03-02T08:00:00", 24.0)}) {
        game.SetClock(*base::DateTime::FromIsoText(now));
        // So much energy leaves nothing to announce about it, and the eleven notices are the deals
        // alone.
        user.Energy.SetValue(1000);
        manager.OnApplicationPuase(true);
        ASSERT_EQ(hours.size(), 11u);
        // At 07:00 the next morning notice is an hour away; at 08:00 sharp it is already
        // tomorrow's, 24 hours away. The eleventh follows ten days, or 240 hours, after the first.
        EXPECT_NEAR(hours.front(), first, 0.01);
        EXPECT_NEAR(hours.back(), first + 240, 0.01);
        manager.OnApplicationPuase(false);
        EXPECT_TRUE(hours.empty());
    }
    shop.isOpen = false;
    manager.OnApplicationPuase(true);
    EXPECT_TRUE(hours.empty()) << "there is nowhere to buy them";
}

TEST_F(NoticesTest, OnlyWhatThePlayerWantsAndWhatIsStillToCome) {
    const base::DateTime now = base::Clock::Now();
    user.Settings->OptionNotification_DailyDeals.SetValue(false);
    user.Settings->OptionNotification_Energy.SetValue(false);
    user.Settings->OptionNotification_SpawnerList.Set(ItemCategory::GardenToolbox, true);
    user.Settings->OptionNotification_SpawnerList.Set(ItemCategory::Gold, false);
    // The chest is an hour too late and is dropped from the save at the pause. The toolbox is
    // scheduled in two hours. Gold is unwanted and not scheduled, but its entry stays, which makes
    // two item entries.
    user.Notification->AddNotification(LocalPushType::Chest, now.AddHours(-1));
    user.Notification->AddNotification(ItemCategory::GardenToolbox, 1, now.AddHours(2));
    user.Notification->AddNotification(ItemCategory::Gold, 2, now.AddHours(3));
    game.SetPaused(true);
    ASSERT_EQ(hours.size(), 1u);
    EXPECT_NEAR(hours[0], 2, 0.01);
    EXPECT_TRUE(user.Notification->notifications.IsEmpty());  // over
    EXPECT_EQ(user.Notification->itemNotifications.Count(), 2);
    game.SetPaused(false);
    user.Notification->AddNotification(LocalPushType::Chest, now.AddHours(1));
    for (const bool isWanted : {true, false}) {
        user.Settings->OptionNotification_Chest.SetValue(isWanted);
        game.SetPaused(true);
        // The toolbox is still to come in both rounds; the chest adds the second notice only while
        // it is wanted.
        EXPECT_EQ(hours.size(), isWanted ? 2u : 1u);
        game.SetPaused(false);
    }
}

}  // namespace
}  // namespace QX

/*
 * Plays the offers on the grounds from a prepared save: a present paid by an advertisement, the
 * stall that opens the shop, and the cart that sells a pack. Start comes first in each test, for
 * it sets the clock, places the save and enters the grounds. LookAt then moves the camera to an
 * object before it is tapped, and the outcome is read from the user's data, the visible views and
 * the objects still there.
 */
#include <fstream>
#include "base/clock.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/tables/shop_rows.h"

#include <nlohmann/json.hpp>

#include "engine/ui/view.h"
#include "game/map/objects/reward_ads_interaction_obj.h"
#include "game/shop/shop_manager.h"
#include "tests/game/map/grounds_test.h"

namespace QX {
namespace {

constexpr int AdvertisementSeconds = 11, RestSeconds = 300;

// What the grounds offer: a present for an advertisement, the stall and the cart of parcels.
class OffersTest : public testing::Test {
  protected:
    void Start(std::vector<int> moreQuests = {}) {
        std::ifstream file("tests/stories/saves/shopper.json");
        auto save = nlohmann::json::parse(file);
        // The quests go into the parsed save before it is placed, so the game finds them completed
        // when it loads.
        for (const int quest : moreQuests) save["Quest"]["Completed"].push_back(quest);
        // A fixed start keeps the daily counts from depending on the day the test is run.
        game.SetClock(*base::DateTime::FromIsoText("2026-03-02T10:00:00"));
        game.PlaceSave(save.dump());
        game.EnterGrounds();
        game.Advance(2);
    }
    void LookAt(const engine::Object& object) {
        OutGame::Instance->cameraManager->MoveTo(object, {0, 150});
        game.Advance(3);
    }
    // Null while none waits.
    engine::Object* Spot() {
        // The map is asked anew at each call, since a present may have come or gone in between.
        // The first one found in the current areas is taken.
        const MapManager& map = *OutGame::Instance->mapManager;
        for (const std::string& area : map.GetCurrentAdsInteractionArea())
            for (auto* spot : map.GetArea(area)->AllInChildren<RewardAdsInteractionObj>(false))
                return &spot->GetObject();
        return nullptr;
    }

    GameDriver game;
};

TEST_F(OffersTest, APresentPaysOnceForEachAdvertisementAndLeaves) {
    Start();
    engine::Object* const spot = Spot();
    ASSERT_NE(spot, nullptr);
    LookAt(*spot);
    game.Tap(spot->Path());
    game.Advance(AdvertisementSeconds);
    EXPECT_EQ(UserData::Instance->Gold.Value(), 530) << "his before he closes it";
    game.Tap("AdPanel/Panel/Close");
    game.Advance(1);
    EXPECT_TRUE(engine::UIView::IsVisible("GetReward"));
    game.Advance(3);
    EXPECT_FALSE(engine::UIView::IsVisible("GetReward"));
    // The gold is compared again after the advertisement and the reward view are closed: a second
    // payment on the way out would show here.
    EXPECT_EQ(UserData::Instance->Gold.Value(), 530);
    EXPECT_EQ(UserData::Instance->Shop->GetPurchaseCount("AdsInteraction_0"), 1);
    EXPECT_EQ(Spot(), nullptr);
    game.Advance(RestSeconds);
    EXPECT_NE(Spot(), nullptr);

    game.Kill();  // who watched one keeps what it paid
    game.EnterGrounds();
    EXPECT_EQ(UserData::Instance->Gold.Value(), 530);
}

TEST_F(OffersTest, PresentsComeSoManyTimesADay) {
    Start();
    const int most = GameTables::Get<Shop_BaseRow>("LobbyInteractionAD_DailyMaxCount")->Var_3;
    // One below the limit, so that a single advertisement uses up the day: with a limit of 5, the
    // count would go from 4 to 5.
    UserData::Instance->Shop->SetPurchaseCount("AdsInteraction_0", most - 1);
    engine::Object* const spot = Spot();
    LookAt(*spot);
    game.Tap(spot->Path());
    game.Advance(AdvertisementSeconds);
    game.Tap("AdPanel/Panel/Close");
    // Longer than the rest after which a present is back in the test above, so it is the daily
    // limit that keeps it away here.
    game.Advance(RestSeconds + 5);
    EXPECT_EQ(Spot(), nullptr);
    game.Restart();
    game.EnterGrounds();
    game.Advance(3);
    EXPECT_EQ(Spot(), nullptr);
    // A full 24 hours reach the next date from whatever hour it is now.
    game.SetClock(base::Clock::Now().AddHours(24));
    game.Restart();
    game.EnterGrounds();
    game.Advance(3);
    EXPECT_NE(Spot(), nullptr);
}

TEST_F(OffersTest, ATapThatClosesAPanelMeansNothingBelowIt) {
    Start();
    engine::Object* const spot = Spot();
    LookAt(*spot);
    game.Tap(spot->Path());
    // The camera moves while the advertisement runs, to bring the stall under the place of the
    // Close button. With nothing below the button, the check at the end would prove nothing.
    OutGame::Instance->cameraManager->MoveTo(game.Need("MarketStall"), {0, 680});
    game.Advance(AdvertisementSeconds);
    game.Tap("AdPanel/Panel/Close");
    game.Advance(1);
    EXPECT_FALSE(engine::UIView::IsVisible("Shop"));
}

TEST_F(OffersTest, TheStallIsTheShop) {
    Start();
    LookAt(game.Need("MarketStall"));
    game.Tap("MarketStall");
    game.Advance(1);
    EXPECT_TRUE(engine::UIView::IsVisible("Shop"));
}

TEST_F(OffersTest, TheCartComesWithItsQuestAndGoesWithItsPack) {
    Start({1160});
    LookAt(game.Need("ParcelCart"));
    game.Tap("ParcelCart");
    game.Advance(1);
    EXPECT_TRUE(engine::UIView::IsVisible("BoosterPack"));
    // Read just before the purchase, so the gain of 50 is measured against what he had and not
    // against a sum fixed by the save.
    const int before = UserData::Instance->Energy.Value();
    game.Tap("BoosterPack/Panel/Offer/Buy");
    game.Advance(1);
    game.Tap("Request/Panel/ButtonOK");
    game.Advance(3);
    EXPECT_EQ(UserData::Instance->Energy.Value(), before + 50);
    EXPECT_EQ(game.Find("ParcelCart"), nullptr);
    // The cart has to stay away after a new start too, so the purchase must have reached the save.
    game.Restart();
    game.EnterGrounds();
    game.Advance(2);
    EXPECT_EQ(game.Find("ParcelCart"), nullptr);
}

TEST_F(OffersTest, TheCartShowsItsOfferWhenTheQuestIsDone) {
    Start();
    EXPECT_EQ(game.Find("ParcelCart"), nullptr);
    UserData::Instance->Quest->Completed.Add(1160);
    game.Advance(3);
    EXPECT_TRUE(engine::UIView::IsVisible("BoosterPack"));
    game.Back();
    game.Advance(1);
    // The pack was closed without buying. Another completed quest must not open it again, while
    // the cart stays for whoever changes his mind.
    UserData::Instance->Quest->Completed.Add(1170);
    game.Advance(3);
    EXPECT_FALSE(engine::UIView::IsVisible("BoosterPack"));
    EXPECT_NE(game.Find("ParcelCart"), nullptr);
}

}  // namespace
}  // namespace QX

/*
 * Buys in a running game by tapping, as a player would, and compares coins, diamonds and purchase
 * counts before and after. ButtonOf opens the offer's tab and finds where its button is; after the
 * tap, Answer deals with the question or advertisement that may stand before the goods. The place
 * holds for the moment it was measured, so it is looked up again before another tap.
 */
#include <algorithm>
#include <cmath>

#include <gtest/gtest.h>

#include "engine/ui/view.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/shop/data_shop.h"
#include "game/shop/shop_manager.h"
#include "game/shop/ui_view_shop.h"
#include "tests/server/game_server.h"
#include "tests/support/game_driver.h"

namespace QX {
namespace {

class ByHandTest : public testing::Test {
  protected:
    ByHandTest() {
        game.Server();
        game.SkipTutorial();
        game.WaitFor("the shop", [] { return UIView_Shop::Instance && ShopManager::Instance; }, 30);
        game.Advance(1);
        // Plenty of both currencies, so that the tests look at what an offer costs and not at
        // whether it can be paid.
        User().Gold.SetValue(9000);
        User().Jewel.SetValue(9000);
        User().Quest->Completed.Add(1130);
    }
    UserData& User() { return *UserData::Instance; }

    // The button of an offer, in the shop that is open at its tab.
    std::string ButtonOf(const ShopBaseData& data) {
        UIView_Shop& shop = *UIView_Shop::Instance;
        if (!shop.IsShown()) shop.Show(data.TabID, ShopFrom::Lobby);
        game.Advance(0.5);
        shop.ShowTab(data.TabID);
        game.Advance(0.2);
        const UIItem_Shop* const item = shop.GetItem(data.Key);
        // Fails with the name of the offer instead of following a null pointer below.
        if (!item) throw DriverFailure("the shop does not show " + data.Key);
        const engine::Vec2 place = item->PurchaseButton()->GetTransform().WorldPosition();
        // Gives the place as text in whole units, which Tap accepts like a name: 120.6 and 48.2
        // become "121,48".
        return std::to_string(std::lround(place.x)) + "," + std::to_string(std::lround(place.y));
    }
    // What comes between the button and the goods; the first time the player shrinks back.
    void Answer(const ShopBaseData& data, bool goesOn) {
        game.Advance(0.7);
        const char* const buttons[]{"Request/Panel/ButtonOK", "BuyEnergyBooster/Panel/Offer/Buy"};
        // Comes first, so an advertisement is watched and closed whatever goesOn says.
        if (data.PurchaseType == PurchaseType::AD) {
            game.Advance(11);
            game.Tap("AdPanel/Panel/Close");
        } else if (!goesOn) {
            game.Back();
        } else {
            // Tries both known questions and taps those that are there; an offer that asks nothing
            // passes through untouched.
            for (const char* const button : buttons)
                if (game.Find(button)) game.Tap(button);
        }
        game.Advance(0.7);
    }

    GameDriver game;
};

TEST_F(ByHandTest, ADoubleClickOnNewGoodsPaysOnce) {
    UIView_Shop::Instance->Show("FlashSale", ShopFrom::Lobby);
    game.Advance(1);
    UIView_Shop::Instance->ShowTab("FlashSale");
    game.Advance(1);
    const int before = User().Jewel.Value();
    game.TapHastily("Refresh/Button", 4, 8);
    game.Advance(1);
    // New goods cost 5 diamonds, so the hasty taps together may take 9000 down to 8995 and no
    // further.
    EXPECT_EQ(User().Jewel.Value(), before - 5);
}

TEST_F(ByHandTest, EveryOfferKeepsItsWordWhateverTheServerDoes) {
    const std::vector<std::string>& tabs = GameTables::Get<Shop_BaseRow>("TabOrder")->Var_1;
    int number = 0;
    for (const ShopBaseData& row : DataShop::GetAppearedDatas(User())) {
        // An offer whose tab is not in the order cannot be reached by hand. It is skipped before
        // number grows, so the final count covers tested offers alone.
        if (std::ranges::find(tabs, row.TabID) == tabs.end()) continue;
        SCOPED_TRACE(row.Key);
        // The first offer meets a working server, the second one that cuts the connection, and so
        // on in turn.
        game.Server().SetFault("*", number++ % 2 ? GameServer::Fault::CutOff : GameServer::Fault::None);
        const std::string button = ButtonOf(row);
        const auto shown = DataShop::GetConvertedData(User(), row.Key);
        const int gold = User().Gold.Value(), jewel = User().Jewel.Value();
        const int count = User().Shop->GetPurchaseCount(row.Key);
        // Cost and count are read before the tap, because a purchase can raise the next price.
        const int cost = static_cast<int>(DataShop::GetCost(User(), *shown));
        const bool isAsked = shown->PurchaseType == PurchaseType::InApp || row.Key == "EnergyBooster_0";
        game.Tap(button);
        // These offers ask before they sell. Going back must leave the count as it was and the
        // offer ready for a second try.
        if (isAsked) {
            Answer(*shown, false);
            EXPECT_EQ(User().Shop->GetPurchaseCount(row.Key), count);
            game.Tap(ButtonOf(row));
        }
        Answer(*shown, true);
        const bool forCoins = shown->PurchaseType == PurchaseType::Coin;
        const bool forDiamonds = shown->PurchaseType == PurchaseType::Diamond;
        EXPECT_EQ(User().Shop->GetPurchaseCount(row.Key), count + 1);
        const auto gains = [&](const char* what) {
            // Adds up all places of a pack, so goods that appear in it twice count twice.
            int sum = 0;
            for (std::size_t i = 0; i < shown->ItemKey.size(); ++i)
                if (shown->ItemKey[i] == what) sum += shown->ItemCount[i];
            return sum;
        };
        // An offer can take and give the same currency: a price of 100 coins with 30 coins inside
        // has to leave 70 fewer.
        EXPECT_EQ(User().Gold.Value(), gold - (forCoins ? cost : 0) + gains("Coin"));
        EXPECT_EQ(User().Jewel.Value(), jewel - (forDiamonds ? cost : 0) + gains("Diamond"));
    }
    // Without this the test would also pass if the loop had skipped the whole shop.
    EXPECT_GT(number, 20);
}

}  // namespace
}  // namespace QX

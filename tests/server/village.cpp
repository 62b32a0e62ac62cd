/*
 * Furnishes the first player's account with mails, friends, requests and gifts, and adds strangers
 * to be found. The mails go through AddMail before the lock is taken; the accounts are then made
 * and linked directly while it is held.
 */
#include "tests/server/game_server.h"

// What a player finds who was away for a while.
void GameServer::FillVillage() {
    constexpr int letter = 0, notice = 1, present = 2, day = 24 * 60 * 60;
    AddMail(player_, {{"subject", "Coins from the market"},
                      {"message_type", present},
                      {"expire_date", 3 * day},
                      {"rewardInfo", {{{"id", "1000"}, {"cnt", 250}}}}});
    AddMail(player_, {{"subject", "A blue chest turned up"},
                      {"message_type", present},
                      {"rewardInfo", {{{"id", "BlueChest_02"}, {"cnt", 1}}}}});
    // 86400 / 24 / 60 is 60, so this one expires after a minute, while the others have days or no
    // date at all.
    AddMail(player_, {{"subject", "<b>The shop</b> says hello"},
                      {"message_type", letter},
                      {"expire_date", day / 24 / 60},
                      {"rewardInfo", {{{"id", "DailyDeals_1"}, {"cnt", 5}}}}});
    AddMail(player_,
            {{"subject", "After the storm"},
             {"message",
              "The fence by the pond is standing again. Thank you for lending a hand.\n\n"
              "<b>Everyone</b> put something in the basket. There may be more rain by the end of the "
              "week, so we carried the seedlings into the glasshouse and tied the roses to the wall. "
              "One shingle of the gazebo lies in the pond.\n\n"
              "The ducks have moved in under the bridge. They look pleased.\n\n"
              "See you at the market 🌻\nEverybody from the lane"},
             {"message_type", notice},
             {"expire_date", 7 * day},
             {"rewardInfo",
              {{{"id", "1000"}, {"cnt", 100}},
               {{"id", "1001"}, {"cnt", 20}},
               {{"id", "1002"}, {"cnt", 15}},
               {{"id", "GardenToolbox_01"}, {"cnt", 2}},
               {{"id", "NobodyKnowsThis"}, {"cnt", 1}}}}});

    // The mutex is not recursive: nothing called from here on may take it again.
    const std::lock_guard guard(lock_);
    // at throws when player_ has no account. The reference outlives the accounts added below,
    // since a std::map does not move its elements.
    Account& player = accounts_.at(player_);
    const auto add = [this](const char* name, int level) -> Account& {
        Account& account = NewAccount(name);
        account.level = level;
        return account;
    };
    // A friendship stands in the lists of both sides. Alder alone sends no gift, so two are
    // waiting.
    for (const char* const name : {"Alder", "Bryony", "이끼"}) {
        Account& other = add(name, 4);
        player.friends.push_back(other.uid);
        other.friends.push_back(player_);
        if (other.name != "Alder") GiveGift(other, player);
    }
    // A request stands with the one who was asked, not with the asker.
    for (const char* const name : {"Clover 🌻👩🏽‍🌾🫖", "<b>Dill"})
        player.askedBy.push_back(add(name, 6).uid);
    for (const char* const name : {"Elder", "Fern", "Ginkgo", "Heather", "Ivy", "Juniper"}) add(name, 5);
    // Two different codes, so that both refusals can be met in play.
    add("Popular", 30).refusal = 201;
    add("Busy", 31).refusal = 202;
}

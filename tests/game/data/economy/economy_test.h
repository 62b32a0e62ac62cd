/*
 * Sets up the economy managers without a real screen or event log, for tests that compare what the
 * managers asked for. EconomyTest loads the tables and sets the clock first, NewPlayer makes a
 * document, and a GameSession takes it over, binds it with the two records into a container and
 * resolves the managers. Tests then act through the session's references and read the results from
 * its user, screen and events.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <vector>

#include "base/clock.h"
#include "base/scheduler.h"
#include "game/data/economy/additional_item_reward_manager.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/install_economy.h"
#include "game/data/economy/level_manager.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/load_game_data.h"
#include "game/server/user_data_save_manager.h"

namespace QX {

// Remembers what was shown, one line each.
struct ScreenRecord : IEconomyScreen {
    std::vector<std::string> shown;
    // Set by a test to pretend that the shop is open; CheckView says yes to no other view.
    bool isShopOpen = false;
    MergeBoardIdent board = MergeBoardIdent::None;

    void ShowView(std::string_view name) override { shown.emplace_back(name); }
    bool CheckView(std::string_view name) const override { return isShopOpen && name == "Shop"; }
    void ShowShop(std::string_view tab, ShopFrom from) override {
        // The origin is written as its number, so expected lines read like "shop Coins from 1".
        shown.push_back("shop " + std::string(tab) + " from " + std::to_string(static_cast<int>(from)));
    }
    void JumpShopTo(std::string_view tab, float) override { shown.push_back("tab " + std::string(tab)); }
    void ShowAdditionalItemReward(int id) override { shown.push_back("reward " + std::to_string(id)); }
    MergeBoardIdent LiveBoard() const override { return board; }
};

// Statistics and earned coins go into one list, so their order can be compared as well.
struct EventRecord : IEconomyEvents {
    std::vector<std::string> logged;

    void LogDBEvent(std::string_view statistic, int value) override {
        logged.push_back(std::string(statistic) + " " + std::to_string(value));
    }
    void LogEvent_Currency_CoinEarned(int count, CoinEarnedBy by) override {
        logged.push_back("coins " + std::to_string(count) + " " + base::NameOf(by));
    }
};

// One stay in the game scene with a document of the player.
class GameSession {
  public:
    explicit GameSession(std::unique_ptr<UserData> data) : user(std::move(data)) {}

    // The session owns the document. It stands before the container, which only refers to it, and
    // so is destroyed after it.
    std::unique_ptr<UserData> user;
    ScreenRecord screen;
    EventRecord events;

  private:
    // The managers below exist only after this.
    base::Container& Started() {
        container_.Single<SceneDisposable>();
        container_.Single<UserData>().Instance(*user);
        container_.Single<IEconomyScreen>().Instance(screen);
        container_.Single<IEconomyEvents>().Instance(events);
        InstallEconomy(container_);
        container_.Start();
        return container_;
    }
    base::Container container_;
    // Members are initialised in the order they are declared. Calling Started here makes sure that
    // user, screen, events and container_ exist before they are bound, and that the container has
    // started before the references below are resolved. Moving this line up or the managers above
    // it would use members not yet built.
    base::Container& started_ = Started();

  public:
    EnergyManager& energy = started_.Resolve<EnergyManager>();
    FundManager& fund = started_.Resolve<FundManager>();
    LevelManager& level = started_.Resolve<LevelManager>();
    RewardManager& reward = started_.Resolve<RewardManager>();
    AdditionalItemRewardManager& additional = started_.Resolve<AdditionalItemRewardManager>();
};

// The real tables, and a clock that stands still.
class EconomyTest : public testing::Test {
  protected:
    EconomyTest() {
        // Comes before any document is made, so that a new player's times lie on this clock.
        base::Clock::Set(base::DateTime(2026, 3, 1, 9, 30, 0, base::DateTimeKind::Local));
        LoadGameData("content");
    }
    // The clock is shared by the whole process, so later tests must get the device's time back.
    ~EconomyTest() override { base::Clock::UseDevice(); }

    static std::unique_ptr<UserData> NewPlayer() { return UserDataSaveManager::InitUserData(); }
    // A little more than that: no two reads of the clock are equal, so what began in this moment began later.
    static void PassMinutes(double minutes) {
        // Negative minutes set the clock back: -60 goes back an hour less one millisecond.
        base::Clock::Advance(base::TimeSpan::FromMinutes(minutes) + base::TimeSpan::FromSeconds(0.001));
    }

    base::Scheduler scheduler;
};

}  // namespace QX

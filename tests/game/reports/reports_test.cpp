/*
 * Checks what the game reports to the maker's analytics, to those of the platform and in the
 * statistics bundle. The tests call AppEventManager as the game does and read the result at the
 * far end: from the requests that the test server took, or from a recorder that stands in for the
 * platform's service. Reports can wait for a later frame, so most tests advance the clock before
 * they look. AppEventManager outlives a single test and is cleaned up after each.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "game/data/save/shop_local.h"
#include "game/data/tables/load_tables.h"
#include "game/reports/app_event_manager.h"
#include "game/reports/statistics_buffer.h"
#include "game/reports/waiting_reports.h"
#include "platform/data_folder.h"
#include "platform/reports.h"
#include "tests/game/server/net_test.h"

namespace QX {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// A player beside the maker's analytics and those of the platform.
class ReportsTest : public NetTest {
  protected:
    using Json = GameServer::Json;
    // Registers itself as the platform's analytics for as long as it lives. It keeps the names of
    // all events, but the parameters of the last one only.
    struct Events final : platform::Analytics {
        Events() { Instance = this; }
        ~Events() override { Instance = nullptr; }
        void SetUserId(const std::string&) override {}
        void LogEvent(const std::string& name, const Parameters& parameters) override {
            names.push_back(name);
            last = {parameters.begin(), parameters.end()};
        }
        std::vector<std::string> names;
        std::map<std::string, std::string> last;
    };

    ReportsTest() {
        platform::DataFolder::Path = folder;
        // The maker's analytics share the address of the game server, so Told has to tell the two
        // apart by path.
        platform::Settings::Change({{"MakerAnalyticsServer", server.Address()}, {"MakerAnalyticsKey", "0a"}});
        player->Init();
    }
    ~ReportsTest() override {
        // Runs before the members are destroyed, so platformEvents still exists while
        // AppEventManager is cleaned up.
        AppEventManager::Cleanup();
        platform::DataFolder::Path.clear();
    }

    // What the maker's analytics got: the names, with a parameter of each.
    std::vector<std::string> Told(const std::string& key) {
        std::vector<std::string> told;
        for (const auto& question : server.TakeQuestions()) {
            if (!question.Path.empty()) continue;
            // event_params is a string that holds JSON itself, hence the second parse. Text that
            // cannot be parsed gives no exception but a value that is no object, and so an empty
            // parameter. dump keeps the quotes: a merged Mug reads OBJ_MERGED "Mug".
            const Json parameters =
                Json::parse(question.Body["event_params"].get<std::string>(), nullptr, false);
            const std::string value =
                parameters.is_object() && parameters.contains(key) ? parameters[key].dump() : "";
            told.push_back(question.Body["event_name"].get<std::string>() + " " + value);
        }
        return told;
    }

    std::unique_ptr<UserData> player = Read("{}");
    Events platformEvents;
};

TEST_F(ReportsTest, WhatIsToldTooEarlyArrivesAsItWas) {
    AppEventManager::RuntimeInit(&platformEvents, nullptr);
    AppEventManager::LogEvent_InGame_Merged("Mug");
    AppEventManager::LogEvent_InGame_Merged("Jug");
    // No frame has run yet, so at most one report may have arrived.
    EXPECT_THAT(Told("OBJ_NAME"), testing::SizeIs(testing::Le(1)));
    Advance(1);
    AppEventManager::LogEvent_InGame_Merged("Vase");
    Advance(1);
    EXPECT_THAT(Told("OBJ_NAME"),
                testing::IsSupersetOf({"OBJ_MERGED \"Mug\"", "OBJ_MERGED \"Jug\"", "OBJ_MERGED \"Vase\""}));
    EXPECT_EQ(platformEvents.last["valueToSum"], "3");
    EXPECT_EQ(platformEvents.last["TYPE"], "None");
}

TEST_F(ReportsTest, AServiceThatNeverAnswersKeepsOnlyTheNewest) {
    bool isReady = false;
    int told = 0, first = 0;
    WaitingReports reports([&] { return isReady; });
    // Of 600 reports the newest 500 stay: 1 to 100 are dropped and 101 is the first to run. Each
    // report holds its own copy of i, and only the first to run writes it down.
    for (int i = 1; i <= 600; ++i)
        reports.Add([&, i] {
            if (told++ == 0) first = i;
        });
    isReady = true;
    Advance(0.1);
    EXPECT_EQ(told, 500);
    EXPECT_EQ(first, 101);
}

TEST_F(ReportsTest, WithoutAPlayerNobodyFails) {
    AppEventManager::RuntimeInit(&platformEvents, nullptr);
    player.reset();
    AppEventManager::LogEvent_Currency_Purchased("Diamonds_0");
    AppEventManager::LogEvent_SessionTime("Lobby", 3);
    AppEventManager::LogDBEvent_LocalEvent();
    // Without a player this one has to wait; it comes out below, once there is a player again and
    // a frame has run.
    AppEventManager::LogEvent_AppLaunched();
    EXPECT_THAT(platformEvents.names, ElementsAre("login"));
    player = Read("{}");
    player->Init();
    Advance(0.1);
    EXPECT_THAT(platformEvents.names, ElementsAre("login", "APP_LAUNCHED"));
}

// Once for each purchase, and only for what its coins or diamonds are bought for.
TEST_F(ReportsTest, TheFirstSpendingAfterAPurchase) {
    LoadTables("content/tables");
    AppEventManager::RuntimeInit(&platformEvents, nullptr);
    // Takes auto because coins and diamonds have separate enums. The names are cleared first, so a
    // name found afterwards belongs to this very call.
    const auto spend = [&](auto reason) {
        platformEvents.names.clear();
        AppEventManager::LogEvent_CURRENCY_USED_AFTER_PURCHASE(reason, 5);
        return !platformEvents.names.empty();
    };
    EXPECT_FALSE(spend(JewelSpent::Energy));
    player->Shop->LastPayItem = "Diamonds_0";
    // Neither of these two refusals uses the purchase up: the spending on energy after them is
    // still told, and only that one closes it.
    EXPECT_FALSE(spend(CoinSpent::Daily_Deals));
    EXPECT_FALSE(spend(JewelSpent::FlowerBoardQuest_Refresh));
    EXPECT_TRUE(spend(JewelSpent::Energy));
    EXPECT_FALSE(spend(JewelSpent::Energy));
    player->Shop->LastPayItem = "Diamonds_0";
    EXPECT_TRUE(spend(CoinSpent::Flash_Sale));
    EXPECT_EQ(platformEvents.last["TYPE"] + " " + platformEvents.last["CATEGORY"], "Coin Flash Sale");
}

TEST_F(ReportsTest, StatisticsGoInOneBundle) {
    const std::string broken = std::string(StatisticsBuffer::BufferSize - 1, 'x');
    // The temporary stream closes at the end of the statement, so the text is on disk before the
    // first event is added.
    std::ofstream(StatisticsBuffer::Path()) << broken;
    AppEventManager::LogDBEvent(AppEventType::user_level, 7);  // ends the broken line
    Advance(0.5);
    EXPECT_TRUE(server.TakeQuestions().empty());
    AppEventManager::LogDBEvent(AppEventType::board_full);
    Advance(0.5);
    const auto questions = server.TakeQuestions();
    ASSERT_EQ(questions.size(), 1u);
    EXPECT_EQ(questions[0].Path, StatisticsBuffer::Api);
    // Only the second event arrives. The first shares its line with the x's, and that line is left
    // out of the bundle.
    EXPECT_EQ(questions[0].Body["data"].dump(), R"([{"board_full":1,"AppVersion":"1.0.37"}])");
    EXPECT_FALSE(std::filesystem::exists(StatisticsBuffer::Path()));
}

}  // namespace
}  // namespace QX

/*
 * Exercises the promotion conditions, the launch events, the screen capture and the login screen
 * of the older game. The first test works on a bare condition object; the others start a
 * GameDriver, choose a scene and let frames or seconds pass before they look at the outcome.
 * NotingEvents registers itself as the event service and collects what is logged. It is declared
 * before the driver and so outlives it. The capture is posted to a small HTTP server that the test
 * runs itself.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/core/app.h"
#include "game/legacy/screens/app_events.h"
#include "game/legacy/screens/cross_promotion.h"
#include "game/legacy/screens/customer_service.h"
#include "game/legacy/screens/date_notifiers.h"
#include "game/legacy/screens/login_scene.h"
#include "platform/marketing.h"
#include "tests/server/game_server.h"
#include "tests/support/forgive_leaks.h"
#include "tests/support/game_driver.h"

namespace {

using namespace Legacy;
using testing::Contains;
using testing::HasSubstr;
using Type = CrossPromotionType;

TEST(CrossPromotionConditions, APlaceNeedsAllOfItsFlagsAndItsOwnCheck) {
    RV_CrossPromotionCondition conditions;
    // LifeZero has not been added yet, so its value is refused.
    EXPECT_FALSE(conditions.UpdateAdditionalConditionValue(Type::LifeZero, 0))
        << "the server did not want it";
    for (const Type type : {Type::LobbyIcon, Type::LifeZero, Type::FailLobby}) conditions.AddCondition(type);
    conditions.SetConditionValue(CrossPromotionCondition::IsInitialized);
    // Asking uses the value up, even when the answer is no. The 1 given here is spent by the
    // question that fails for want of the picture, so it has to be given again once the picture is
    // there.
    conditions.UpdateAdditionalConditionValue(Type::FailLobby, 1);
    EXPECT_FALSE(conditions.IsReady(Type::FailLobby)) << "its picture is not there";
    conditions.SetConditionValue(CrossPromotionCondition::CP_BannerImageReady);
    EXPECT_FALSE(conditions.IsReady(Type::FailLobby)) << "that lost level was asked about";
    conditions.UpdateAdditionalConditionValue(Type::FailLobby, 1);
    EXPECT_TRUE(conditions.IsReady(Type::FailLobby));
    // A yes spends the lost level too: one loss allows one showing.
    EXPECT_FALSE(conditions.IsReady(Type::FailLobby));
    // The two flags that were enough for FailLobby are not enough for the icon.
    EXPECT_FALSE(conditions.IsReady(Type::LobbyIcon));
    // The check of LifeZero is on the number itself: 2 refuses, 0 allows.
    conditions.UpdateAdditionalConditionValue(Type::LifeZero, 2);
    EXPECT_FALSE(conditions.IsReady(Type::LifeZero));
    conditions.UpdateAdditionalConditionValue(Type::LifeZero, 0);
    EXPECT_TRUE(conditions.IsReady(Type::LifeZero));
}

// Notes what it is told.
class NotingEvents final : public platform::SocialEvents {
  public:
    NotingEvents() { Instance = this; }
    ~NotingEvents() override { Instance = nullptr; }
    bool IsInitialized() const override { return true; }
    // Answers at once, so whoever waits for the start goes on in the same call.
    void Init(std::function<void()> done) override { done(); }
    void SetAdvertiserTracking(bool) override {}
    void ActivateApp() override {}
    void LogEvent(const std::string& name, std::optional<float>, const Parameters& parameters) override {
        // Keeps one text for each parameter, as in "ANY EMPTY 0". An event without parameters
        // leaves no trace here.
        for (const auto& [key, value] : parameters) events.push_back(name + " " + key + " " + value);
    }
    std::vector<std::string> events;
};

TEST(EarlierServices, OnlyTheFirstRunTellsItsSteps) {
    NotingEvents service;
    GameDriver game;
    game.SetScene("_0_Init");
    game.Advance(8);
    // Contains compares whole entries, so these texts must match letter by letter what the game
    // sends.
    EXPECT_THAT(service.events, Contains("INITIAL_LAUNCH_FUNNEL STEP 00. App Launched"));
    EXPECT_THAT(service.events, Contains("INITIAL_LAUNCH_FUNNEL STEP 01. Title Screen is Disaplyed"));
    EXPECT_THAT(service.events, Contains("FIRST_SESSION_TIME SESSION_TIME_SO_FAR 5"));
    // Forgets the first run, so that what is found after the restart belongs to the second.
    service.events.clear();
    game.Restart();
    game.Advance(8);
    EXPECT_THAT(service.events, testing::IsEmpty());
    // Shows that the service still hears events after the restart, so the empty list above means
    // silence. A missing value arrives as 0.
    AppEventManagerCorvale::SendEvent("ANY", {{"EMPTY", std::nullopt}});
    EXPECT_THAT(service.events, Contains("ANY EMPTY 0"));
}

TEST(EarlierServices, ThePromotedGameIsKnownWithItsPictures) {
    GameDriver game;
    game.Server();
    game.SetScene("_0_Init");
    game.WaitFor("the icon", [] {
        // The instance can still be null in the first frames, so it is checked before it is asked.
        const auto* const promotion = RV_CrossPromotionBase::Instance();
        return promotion && promotion->IsReady(Type::LobbyIcon);
    });
    const auto promotion = RV_CrossPromotionBase::Instance()->GetCrossPromotionImage(
        CrossPromotionForLorvane::iconImageFileName);
    EXPECT_TRUE(promotion.Picture);
    EXPECT_THAT(promotion.StoreLink, HasSubstr("&c=DUNMERE"));
    EXPECT_FALSE(RV_CrossPromotionBase::Instance()->IsReady(Type::LifeZero));
}

TEST(EarlierServices, APictureOfTheScreenIsSentAsAFormAndLeavesNoFile) {
    GameDriver game(engine::Screen::Offscreen);
    game.SetScene("_1_Login");
    game.Frames(2);
    std::string form;
    HttpServer server([&form](const HttpServer::Request& request) {
        // Header and body go into one text, so that the loop below can look for the content type
        // and the parts alike.
        form = request.Headers.at("content-type") + request.Body;
        return HttpServer::Response{};
    });
    std::vector<bool> answers;
    base::Start(game.App().PersistentScene().Root().GetLife(),
                ScreenCaptureAndSend::RecordFrame(server.Address() + "web", 3, true, "dm",
                                                  [&](bool sent) { answers.push_back(sent); }));
    {
        const ForgiveLeaks forgiving;  // the graphics driver's, when it first draws
        game.WaitFor("the answer", [&] { return !answers.empty(); });
    }
    EXPECT_TRUE(answers.front());
    // The empty line ends the headers of a part, so this finds a JPEG's first bytes right where
    // the content begins.
    constexpr char jpegBegins[] = "\r\n\r\n\xFF\xD8\xFF";
    for (const char* const part : {"multipart/form-data", "name=\"level\"\r\n\r\n3\r\n",
                                   "\r\n\r\ndevelopment\r\n", "filename=\"screenshot.dat\"", jpegBegins})
        EXPECT_NE(form.find(part), std::string::npos) << part;
    for (const auto& entry : std::filesystem::directory_iterator(game.DataFolder()))
        EXPECT_NE(entry.path().stem(), "screen");
}

TEST(LoginScreen, TheFairIsShownOnItsDays) {
    const struct {
        const char* day;
        bool isShown;
    } days[] = {
        {"2026-11-26T10:00:00", false}, {"2026-11-27T10:00:00", true}, {"2026-12-01T10:00:00", false}};
    for (const auto& [day, isShown] : days) {
        GameDriver game;
        // The clock is set before the scene loads, so the login screen meets the day from its
        // first frame.
        game.SetClock(*base::DateTime::FromIsoText(day));
        game.SetScene("_1_Login");
        game.Frames(3);
        EXPECT_EQ(game.Find("Sale/Banner") != nullptr, isShown) << day;
    }
}

TEST(LoginScreen, ADateIsToldOnceAndAnUnreadableOneNever) {
    GameDriver game;
    game.SetScene("_1_Login");
    game.Frames(3);
    DateNotifier unreadable;
    // A notifier that was given no date does not count as reached.
    EXPECT_FALSE(unreadable.CheckDay());
    game.SetClock(*base::DateTime::FromIsoText("2026-11-28T10:00:00"));
    auto* const sale = game.App().CurrentScene()->Root().FindDescendant("Sale");
    int told = 0;
    sale->Need<StartDateNotifyer>().AddListener([&] { ++told; });
    // Both calls answer that the day has come, but the listener hears of it once.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(sale->Need<StartDateNotifyer>().CheckDay());
    EXPECT_EQ(told, 1);
}

}  // namespace

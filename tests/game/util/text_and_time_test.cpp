/*
 * Checks the texts and times the player reads: terms in the current language, shortened numbers,
 * durations, countdowns, the change of day, and the toast after a failed save. The fixture owns a
 * scheduler and a small table of terms, which the helpers under test find without being handed
 * them. Time passes only when a test runs frames or sets the clock, so countdowns need no real
 * waiting. The last test stands apart and reads the game's real terms.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/clock.h"
#include "base/scheduler.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/ui/text.h"
#include "game/util/game_time.h"
#include "game/util/json_util.h"
#include "game/util/loc_format.h"
#include "game/util/localization.h"
#include "game/util/save_util.h"
#include "game/util/time_util.h"
#include "game/util/toast_helper.h"
#include "tests/support/full_store.h"

namespace {

using namespace QX;
using base::DateTime;
using base::TimeSpan;

class GameTextTest : public testing::Test {
  protected:
    GameTextTest() { base::Culture::Use("en_US"); }
    // Culture, clock and TimeUtil's state are shared by the whole program; left as they are, they
    // would reach into the next test.
    ~GameTextTest() override {
        base::Culture::Use("");
        base::Clock::UseDevice();
        TimeUtil::DomainCleanup();
    }

    base::Scheduler frames_;
    Localization terms_{{{"Hello", {{"en", "Hi {0}"}, {"ko", "안녕 {0}"}}},
                         {"Empty", {{"en", ""}}},
                         {"DurationInfo_Days", {{"en", "{0}d"}}},
                         {"DurationInfo_Hours", {{"en", "{0}h"}}},
                         {"DurationInfo_Minutes", {{"en", "{0}m"}}},
                         {"DurationInfo_Seconds", {{"en", "{0}s"}}}},
                        {"en", "ko"}};
};

TEST_F(GameTextTest, ShowsTermsInTheCurrentLanguage) {
    int changes = 0;
    const base::Subscription subscription =
        terms_.LanguageChanges().Subscribe([&](base::Unit) { ++changes; });
    EXPECT_EQ(GameUtils::LocFormat("Hello", {"Ann"}), "Hi Ann");
    terms_.SetCurrentLanguage("ko");
    // There is no such language, so Korean stays and no change is told: changes is 1, not 2.
    terms_.SetCurrentLanguage("xx");
    EXPECT_EQ(GameUtils::LocFormat("Hello", {"Ann"}), "안녕 Ann");
    EXPECT_EQ(changes, 1);
}

TEST_F(GameTextTest, MakesMissingAndBrokenTermsVisible) {
    // A missing or an empty term shows its key in red instead of leaving a gap on the screen.
    EXPECT_EQ(GameUtils::LocFormat("Nothing"), "<color=red>Nothing</color>");
    EXPECT_EQ(GameUtils::LocFormat("Empty"), "<color=red>Empty</color>");
    // The key exists, even though its text is empty.
    EXPECT_TRUE(GameUtils::CheckLocKey("Empty"));
    EXPECT_FALSE(GameUtils::CheckLocKey("Nothing"));
    // Without values the place stays in the text as it is.
    EXPECT_EQ(GameUtils::LocFormat("Hello"), "Hi {0}");
}

TEST_F(GameTextTest, TextsOnTheScreenFollowTheLanguage) {
    engine::Scene scene("Test");
    engine::Text& text = scene.Root().AddChild("Greeting").Add<engine::Text>();
    GameUtils::LocFormat(text, "Hello", {"Ann"});
    EXPECT_EQ(text.Content(), "Hi Ann");
    terms_.SetCurrentLanguage("ko");
    EXPECT_EQ(text.Content(), "안녕 Ann");
    // Changes only the values; the text stays bound to its term and language.
    GameUtils::LocFormatSetParams(text, {"Bo"});
    EXPECT_EQ(text.Content(), "안녕 Bo");
    // Sets a fixed text and cuts the tie to the term, so the language change below must not bring
    // the greeting back.
    GameUtils::LocSetFont(&text, "12:30");
    terms_.SetCurrentLanguage("en");
    EXPECT_EQ(text.Content(), "12:30");
}

TEST_F(GameTextTest, ShortensLargeNumbers) {
    // One decimal place, cut and not rounded: 1099 gives 1k and 9999 gives 9.9k. 999999999 is the
    // exception and goes up to 1b. Numbers below zero are not shortened but get separators.
    const std::pair<int, const char*> cases[] = {
        {0, "0"},          {999, "999"},          {1000, "1k"},      {1099, "1k"},         {1100, "1.1k"},
        {2300, "2.3k"},    {9999, "9.9k"},        {12345, "12.3k"},  {999999, "999.9k"},   {1000000, "1m"},
        {1234567, "1.2m"}, {123456789, "123.4m"}, {999999999, "1b"}, {2147483647, "2.1b"}, {-5000, "-5,000"}};
    for (const auto& [number, text] : cases) EXPECT_EQ(GameStaticUtils::ToCostString(number), text);
}

TEST_F(GameTextTest, JoinsKeysAndReadsColours) {
    EXPECT_EQ(GameUtils::StringConcat({"Quest_", 12, nullptr, "_a"}), "Quest_12_a");
    // 0.5 of 255 is 127.5, which is rounded up to 128, or 80 in hexadecimal.
    EXPECT_EQ(GameUtils::GetHtmlStringFromColor({1, 0.5f, 0, 1}), "FF8000");
    EXPECT_EQ(GameUtils::GetColorFromHtmlString("#8B4725"), engine::Color::FromRgb(0x8B4725));
    // Four digits are no colour here, and the answer is a clear one instead of an error.
    EXPECT_EQ(GameUtils::GetColorFromHtmlString("#8B47"), engine::Color::Clear());
    EXPECT_EQ(GameUtils::GetRichTextColor({1, 0.5f, 0, 1}), "<color=#FF8000>");
    EXPECT_EQ(GameUtils::GetKoreanEncodedString(GameUtils::Utf16ToUtf8("\xC7\xD1\xB1\xDB")), "한글");
    EXPECT_TRUE(GameStaticUtils::IsAvailableKey("00"));
    EXPECT_FALSE(GameStaticUtils::IsAvailableKey("0"));
}

TEST_F(GameTextTest, WritesDurations) {
    // Zero parts at the end are left out, but not those in between: 3604 s keeps its 00m. Hours do
    // not turn into days: 93784 s is 26 * 3600 + 3 * 60 + 4, so 26h 03m 04s. Times below zero show
    // as 00s.
    const std::pair<double, const char*> clocks[] = {{0, "00s"},
                                                     {-5, "00s"},
                                                     {0.5, "00s"},
                                                     {4, "04s"},
                                                     {180, "03m"},
                                                     {184, "03m 04s"},
                                                     {3600, "01h"},
                                                     {3604, "01h 00m 04s"},
                                                     {18180, "05h 03m"},
                                                     {86405, "24h 00m 05s"},
                                                     {93784, "26h 03m 04s"}};
    for (const auto& [seconds, text] : clocks)
        EXPECT_EQ(TimeUtil::ToTimeString(TimeSpan::FromSeconds(seconds)), text);

    EXPECT_EQ(GameUtils::GetDuration_Min(0.5f), "0m");
    EXPECT_EQ(GameUtils::GetDuration_Min(90), "1h 30m");
    EXPECT_EQ(GameUtils::GetDuration_Min(1440), "1d");
    // 1501 minutes are 1440 + 60 + 1, a day, an hour and a minute. The variants below keep only
    // the two largest parts or the largest one, and cut the rest without rounding.
    EXPECT_EQ(GameUtils::GetDuration_Min(1501), "1d 1h 1m");
    EXPECT_EQ(GameUtils::GetTwoDuration_Min(1501), "1d 1h");
    EXPECT_EQ(GameUtils::GetTwoDuration_Min(59.9f), "59m");
    EXPECT_EQ(GameUtils::GetOneDuration_Min(150), "2h");
    // Gives only the seconds left over after full minutes: 125 - 120 = 5.
    EXPECT_EQ(GameUtils::GetDuration_Sec(125.9f), "5s");
    // Again the two largest parts: 3725 s is 1h 2m 5s, and the 5s is dropped. Less than one second
    // gives an empty text.
    const std::pair<float, const char*> seconds[] = {{0.5f, ""},     {59, "59s"},     {60, "1m"},
                                                     {125, "2m 5s"}, {3725, "1h 2m"}, {90000, "1d 1h"}};
    for (const auto& [duration, text] : seconds) EXPECT_EQ(GameUtils::GetTwoDuration_Sec(duration), text);
}

TEST_F(GameTextTest, TheGameClockMovesWithItsOffset) {
    base::Clock::Set(DateTime(2026, 3, 1, 15));
    GameTimeOffset offset;
    offset.test_deltaTimeHour = 72;
    // The 72 hours do not count until the offset is enabled.
    EXPECT_EQ(GameUtils::GetFlooredGameTime_Day(), DateTime(2026, 3, 1));
    offset.test_dateTime_enabled = true;
    // March 1, 15:00 plus 72 hours is March 4, 15:00, cut down to midnight.
    EXPECT_EQ(GameUtils::GetFlooredGameTime_Day(), DateTime(2026, 3, 4));
    // Whole calendar days are compared, not hours: from March 3, 23:59 to the game's March 4,
    // 15:00 is less than a day and still counts as 1.
    EXPECT_EQ(GameUtils::GetFlooredDiffDays(DateTime(2026, 3, 3, 23, 59)), 1);
    EXPECT_EQ(GameUtils::GetFlooredDiffDays(DateTime(2026, 3, 5, 0, 1)), -1);
    // TimeUtil stays on the real clock and ignores the offset.
    EXPECT_EQ(TimeUtil::Now().Day(), 1);
}

TEST_F(GameTextTest, CountsDownToZeroAndEnds) {
    std::vector<float> values;
    bool ended = false;
    const base::Subscription subscription = GameUtils::createCountDownObservable(3).Subscribe(
        [&](float value) { values.push_back(value); }, [&] { ended = true; });
    // Subscribing alone gives nothing; the first value comes with a frame.
    EXPECT_TRUE(values.empty());
    for (int frame = 0; frame < 12; ++frame) {
        // The end comes in the same frame as the fourth value, the 0, neither earlier nor later.
        EXPECT_EQ(ended, values.size() == 4);
        frames_.RunFrame(0.5);
    }
    EXPECT_THAT(values, testing::ElementsAre(3, 2, 1, 0));
}

TEST_F(GameTextTest, OtherCountdownsEndToo) {
    std::vector<double> values;
    int ended = 0;
    // Runs one countdown for a number of half seconds and returns its values. The subscription
    // ends on return, so an unfinished countdown cannot write into the next run; ended goes on
    // counting over all runs.
    const auto run = [&](const auto& countdown, int halfSeconds) {
        values.clear();
        const base::Subscription subscription = countdown.Subscribe(
            [&](auto value) { values.push_back(static_cast<double>(value)); }, [&] { ++ended; });
        for (int i = 0; i < halfSeconds; ++i) {
            frames_.BeginFrame(0, 0.5);  // the game stands still
            frames_.RunUpdate();
            frames_.RunEndOfFrame();
        }
        return values;
    };
    // This one ends without giving a 0, while the one below does give it.
    EXPECT_THAT(run(TimeUtil::CountDown(2, true), 9), testing::ElementsAre(2, 1));
    EXPECT_THAT(run(GameUtils::createCountDownObservable_Unscaled(1), 9), testing::ElementsAre(1, 0));
    // No frame is run at all: a countdown from zero ends while it is being subscribed to.
    EXPECT_THAT(run(TimeUtil::CountDown(0, false), 0), testing::IsEmpty());
    EXPECT_EQ(ended, 3);
    // With false it follows the game's time, which stands still here. It stays at 2 and does not
    // end, so ended rises only through the next line.
    EXPECT_THAT(run(TimeUtil::CountDown(2, false), 9), testing::ElementsAre(2));
    EXPECT_THAT(run(GameUtils::createCountDownObservable(0.0f, 5), 1), testing::IsEmpty());
    EXPECT_EQ(ended, 4);
}

TEST_F(GameTextTest, ACountdownGoesOnWhileNoFrameRuns) {
    std::vector<float> values;
    const base::Subscription counting =
        GameUtils::createCountDownObservable(100).Subscribe([&](float value) { values.push_back(value); });
    frames_.RunFrame(0.5);
    // The minute without frames is made up in the next one: 100 - 60 - 1 = 39, with no values for
    // the seconds skipped.
    frames_.Miss(60);
    for (int frame = 0; frame < 2; ++frame) frames_.RunFrame(1);
    // More than is left. The countdown goes to 0 once, without values below it, and the remaining
    // frames add nothing.
    frames_.Miss(600);
    for (int frame = 0; frame < 5; ++frame) frames_.RunFrame(1);
    EXPECT_THAT(values, testing::ElementsAre(100, 39, 38, 0));
}

TEST_F(GameTextTest, OneTickASecondServesAll) {
    int first = 0, second = 0;
    base::Subscription one = TimeUtil::IntervalRemainTime().Subscribe([&](base::Unit) { ++first; });
    const base::Subscription two = TimeUtil::IntervalRemainTime().Subscribe([&](base::Unit) { ++second; });
    // The first subscriber gets a tick at once. The second joins the tick already running and has
    // to wait for the next one.
    EXPECT_EQ(first, 1);
    EXPECT_EQ(second, 0);
    frames_.RunFrame(1);
    EXPECT_EQ(second, 1);
}

TEST_F(GameTextTest, TellsTheNewDayOnce) {
    base::Clock::Set(DateTime(2026, 3, 1, 23, 59, 58));
    int days = 0;
    const base::Subscription subscription = TimeUtil::IntervalDay().Subscribe([&](base::Unit) { ++days; });
    for (int second = 0; second < 5; ++second) {
        EXPECT_EQ(days, second < 2 ? 0 : 1) << second;
        // The clock goes first, so that the tick in this frame sees the new time. After two rounds
        // it is midnight, and the later ticks of the same day must not tell it again.
        base::Clock::Advance(TimeSpan::FromSeconds(1));
        frames_.RunFrame(1);
    }
}

TEST_F(GameTextTest, AFailedSaveTellsThePlayer) {
    FullStore store;
    platform::KeyValueStore::SetDevice(&store);
    std::vector<std::string> toasts;
    const base::Subscription subscription =
        ToastHelper::Shown().Subscribe([&](const std::string& text) { toasts.push_back(text); });
    EXPECT_FALSE(SaveUtil::Save("UserData", "{}"));
    EXPECT_TRUE(SaveUtil::Save("UserId", 5));
    // Must come before store goes out of scope, since the device is only a pointer to it.
    platform::KeyValueStore::SetDevice(nullptr);
    // The store refused the first save and took the second, so there is one toast and not two.
    EXPECT_EQ(store.stored, 1);
    // Looks only for the key, because the term is not in terms_ and a missing one is shown with
    // colour tags around it.
    EXPECT_THAT(toasts, testing::ElementsAre(testing::HasSubstr("Text_NotEnoughStorage")));
}

TEST(Terms, EveryTermHasEveryLanguageAndSoundPlaces) {
    // The path is relative, so the test has to run from the folder that holds content.
    const Localization::Terms terms = Localization::ReadFolder("content/terms");
    const std::vector<std::string> languages = Localization::LanguagesOf(terms);
    EXPECT_GE(languages.size(), 2);
    // Ten values fill the places {0} to {9}; a text with a higher or malformed place makes Format
    // throw.
    const std::vector<base::FormatValue> values(10, base::FormatValue(1));
    for (const auto& [term, texts] : terms)
        for (const std::string& language : languages) {
            // Stops the test here, since texts.at below would throw for a missing language and
            // hide the reason.
            ASSERT_TRUE(texts.contains(language)) << term << " lacks " << language;
            EXPECT_NO_THROW(base::Format(texts.at(language), values)) << term << " " << language;
        }
}

}  // namespace

/*
 * Tests how Format fills numbered places with values, in fixed patterns and in those of a culture.
 * The fixture sets the process-wide culture to en_US before each test and resets it afterwards, so
 * one test's choice does not reach the next.
 */
#include "base/format.h"

#include <gtest/gtest.h>

namespace {

using namespace base;

class FormatTest : public testing::Test {
  protected:
    FormatTest() { Culture::Use("en_US"); }
    ~FormatTest() override { Culture::Use(""); }
};

TEST_F(FormatTest, WritesValuesInTheirFormats) {
    // 26:03:04 in all. hh writes 02, the hours beyond a full day, so the whole 26 has to be passed
    // as a number of its own.
    const TimeSpan span = TimeSpan::FromHours(26) + TimeSpan::FromSeconds(3 * 60 + 4);
    const DateTime time = DateTime(2026, 3, 1, 9, 5, 7) + TimeSpan(1'230'000);
    // 2.25 is an exact tie and rounds away from zero; -0.04 rounds to 0 and loses its sign.
    const struct {
        std::string text;
        std::vector<FormatValue> values;
        std::string expected;
    } cases[] = {
        {"{0} of {1}, {0}", {3, "x"}, "3 of x, 3"},
        {"{{{0}}}", {1}, "{1}"},
        {"a{0}b", {nullptr}, "ab"},
        {"{0:D2}:{1:00}:{2:D3}", {7, 123, -4}, "07:123:-004"},
        {"{0:n0} {1:N2}", {-1234567, 999.995}, "-1,234,567 1,000.00"},
        {"{0:0.#} {1:0.#} {2:0.#}", {2.25f, 12.0f, 0.1f}, "2.3 12 0.1"},
        {"{0:0.#} {1:#,##0.00}", {-0.04, 12345.678}, "0 12,345.68"},
        {"{0:X2}{1:x2}", {10, 255}, "0Aff"},
        {"{0} {1}", {0.1f, 1e21}, "0.1 1000000000000000000000"},
        {"{0:D2}h {1:mm}m {1:ss}s", {26, span}, "26h 03m 04s"},
        {"{0:hh'h 'mm'm 'ss's'} {0:mm\\:ss}", {span}, "02h 03m 04s 03:04"},
        {"{0:yyyyMMdd HH:mm:ss.fff} {0:s}", {time}, "20260301 09:05:07.123 2026-03-01T09:05:07"},
        {"", {}, ""},
    };
    for (const auto& [text, values, expected] : cases) EXPECT_EQ(Format(text, values), expected) << text;
}

TEST_F(FormatTest, ReportsWhatDoesNotFit) {
    // One value is passed, so {1} is already out of range; a single brace must be doubled to be
    // text.
    for (const char* text : {"{1}", "{", "}", "{0", "a } b", "{}", "{x}", "{0:Q7}", "{-1}"})
        EXPECT_THROW(Format(text, {5}), FormatError) << text;
    EXPECT_THROW(Format("{0}"), FormatError);
    EXPECT_THROW(Format("{0:hh o}", {TimeSpan()}), FormatError);
}

TEST_F(FormatTest, FollowsTheCulture) {
    Culture::Use("de_DE");
    // Both n0 and 0.# take their separators from the culture.
    EXPECT_EQ(Format("{0:n0} {1:0.#}", {12345, 1.5f}), "12.345 1,5");
    EXPECT_EQ(Format("{0:d}", {DateTime(2026, 3, 1)}), "01.03.26");
}

}  // namespace

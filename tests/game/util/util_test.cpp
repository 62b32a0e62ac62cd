/*
 * Pins down the seeded draws of RandomSeedUtil by exact value and, for the unseeded helpers, what
 * must hold whatever they draw. Those tests repeat a draw many times or leave just one result
 * possible. What comes back for empty, used-up or unreadable input is checked too, for random
 * choice and for JsonUtil.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/scheduler.h"
#include "game/util/enum_helper.h"
#include "game/util/json_util.h"
#include "game/util/random.h"
#include "game/util/random_seed_util.h"

namespace {

using namespace QX;

// The values start at 1, so Fruit{} (0) equals none of the named fruits; the last check on
// RandomRange<Fruit> needs that.
#define FRUITS(X) \
    X(Apple, 1)   \
    X(Pear, 2)    \
    X(Plum, 3)
BASE_ENUM(Fruit, FRUITS)

TEST(RandomSeedUtil, DrawsTheSameForASeedInEveryBuild) {
    EXPECT_NEAR(RandomSeedUtil::NextDouble(0), 0.72624327, 1e-8);
    // The draw for seed 0 scaled to the range: 0.726 * 100 = 72.6, cut down to 72.
    EXPECT_EQ(RandomSeedUtil::Next(0, 0, 100), 72);
    EXPECT_EQ(RandomSeedUtil::Next(42, 0, 100), 66);
    EXPECT_EQ(RandomSeedUtil::Next(1, 1, 4), 1);
    EXPECT_EQ(RandomSeedUtil::Next(7, 5, 5), 5);
    EXPECT_THROW(RandomSeedUtil::Next(7, 6, 5), std::out_of_range);
}

TEST(RandomSeedUtil, TakesEverySeedAndRange) {
    for (const int seed : {2'000'000'000, -2'000'000'000, INT32_MIN, INT32_MAX}) {
        const double sample = RandomSeedUtil::NextDouble(seed);
        EXPECT_TRUE(sample >= 0 && sample < 1) << seed;
        // The width of this range does not fit in an int, so a plain max - min would overflow.
        EXPECT_LT(RandomSeedUtil::Next(seed, INT32_MIN, INT32_MAX), INT32_MAX);
    }
}

TEST(RandomSeedUtil, ChoosesByWeight) {
    using Items = std::vector<std::pair<char, int>>;
    int rare = 0;
    for (int seed = 0; seed < 1000; ++seed) {
        const char drawn =
            RandomSeedUtil::RandomSelectByWeight(Items{{'x', 0}, {'a', 1}, {'b', 3}, {'y', 0}}, seed);
        // The weights add up to 4 and 'a' holds the first 1/4, so draws up to 0.25 give 'a'. The
        // zero weights around them must never win.
        EXPECT_EQ(drawn, RandomSeedUtil::NextDouble(seed) <= 0.25 ? 'a' : 'b');
        rare += drawn == 'a';
    }
    EXPECT_NEAR(rare, 250, 50);
    EXPECT_THROW(RandomSeedUtil::RandomSelectByWeight(Items{{'x', 0}}, 1), std::invalid_argument);
    EXPECT_EQ(RandomSeedUtil::RandomSelect(std::vector<int>{}, 1), 0);
}

TEST(Random, StaysWithinWhatIsAllowed) {
    for (int i = 0; i < 200; ++i) {
        EXPECT_THAT(GameUtils::RandomRange(-2, 2), testing::AllOf(testing::Ge(-2), testing::Lt(2)));
        EXPECT_EQ(GameUtils::GetNewIndex(3, {0, 2}), 1);
        EXPECT_EQ(GameUtils::RandomWeightedList(std::vector{0, 5, 0}), 1);
    }
    // With every index taken there is nothing new to give, and the answer falls back to 0.
    EXPECT_EQ(GameUtils::GetNewIndex(3, {0, 1, 2}), 0);
    EXPECT_EQ(GameUtils::RandomWeightedList(std::vector{0, 0}), 1);
    // The result is the position of "b", not the element itself.
    EXPECT_EQ(GameUtils::GetNewT<std::string>({"a", "b"}, {"a"}), 1);
    EXPECT_EQ(SequenceExtensions::Random(std::vector<int>{}), 0);
}

TEST(Random, NewNumbersAndOrdersAreWhole) {
    for (int i = 0; i < 50; ++i) {
        EXPECT_EQ(GameUtils::GetNewIndex(-1, 2, {-1, 1}), 0);
        EXPECT_THAT(GameUtils::GetRandomList(4), testing::UnorderedElementsAre(0, 1, 2, 3));
    }
    // The upper bound is exclusive: 3 and 4 are both taken, so the lower bound comes back.
    EXPECT_EQ(GameUtils::GetNewIndex(3, 5, {3, 4}), 3);
    EXPECT_EQ(GameUtils::GetNewIndex(0.5f, 1.5f, {9}), 0.5f);
    EXPECT_THAT(GameUtils::GetRandomString(40), testing::MatchesRegex("[a-z0-9]{40}"));
    EXPECT_NE(GameUtils::GenerateUniqueID(), GameUtils::GenerateUniqueID());
    for (int i = 0; i < 20; ++i)
        EXPECT_THAT(GameStaticUtils::RandomRange<Fruit>(2, 3), testing::AnyOf(Fruit::Pear, Fruit::Plum));
    EXPECT_EQ(GameStaticUtils::RandomRange<Fruit>(7, 9), Fruit{});
}

TEST(JsonUtil, ReadsOneMember) {
    EXPECT_EQ(JsonUtil::ParseValue<int>(R"({"a": 5})", "a"), 5);
    // Wrong type, missing member, no object, broken text and no text all read as 0 and throw
    // nothing.
    for (const char* text : {R"({"a": "x"})", R"({"b": 5})", "[1]", "{", ""})
        EXPECT_EQ(JsonUtil::ParseValue<int>(text, "a"), 0) << text;
}

}  // namespace

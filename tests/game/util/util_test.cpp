#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/scheduler.h"
#include "game/util/class_pool_scope.h"
#include "game/util/collections.h"
#include "game/util/count_up.h"
#include "game/util/enum_helper.h"
#include "game/util/random.h"
#include "game/util/random_seed_util.h"

namespace {

using namespace QX;

TEST(RandomSeedUtil, DrawsTheSameForASeedInEveryBuild) {
    EXPECT_NEAR(RandomSeedUtil::NextDouble(0), 0.72624327, 1e-8);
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
        EXPECT_LT(RandomSeedUtil::Next(seed, INT32_MIN, INT32_MAX), INT32_MAX);
    }
}

TEST(RandomSeedUtil, ChoosesByWeight) {
    using Items = std::vector<std::pair<char, int>>;
    int rare = 0;
    for (int seed = 0; seed < 1000; ++seed) {
        const char drawn =
            RandomSeedUtil::RandomSelectByWeight(Items{{'x', 0}, {'a', 1}, {'b', 3}, {'y', 0}}, seed);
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
    EXPECT_EQ(GameUtils::GetNewIndex(3, {0, 1, 2}), 0);
    EXPECT_EQ(GameUtils::RandomWeightedList(std::vector{0, 0}), 1);
    EXPECT_EQ(GameUtils::GetNewT<std::string>({"a", "b"}, {"a"}), 1);
    EXPECT_EQ(SequenceExtensions::Random(std::vector<int>{}), 0);
}

TEST(Collections, MergeStopsAtATakenKey) {
    std::map<int, char> target{{5, 'o'}};
    EXPECT_FALSE(GameStaticUtils::Merge(target, std::map<int, char>{{1, 'a'}, {2, 'b'}},
                                        std::map<int, char>{{3, 'c'}, {5, 'd'}, {6, 'e'}}));
    EXPECT_EQ(target, (std::map<int, char>{{1, 'a'}, {2, 'b'}, {3, 'c'}, {5, 'o'}}));
    EXPECT_TRUE(GameStaticUtils::Merge(target));
    EXPECT_EQ(GameUtils::GetArithmeticalProgression(2, 3, 4), 26);
}

TEST(ClassPoolScope, LendsTheRecordGivenBackLast) {
    int* second = nullptr;
    {
        const auto one = ClassPoolScope<int>::Spawn();
        const auto two = ClassPoolScope<int>::Spawn();
        EXPECT_NE(&one.Value(), &two.Value());
        second = &one.Value();  // the first made is given back last
        one.Value() = 7;
    }
    const auto again = ClassPoolScope<int>::Spawn();
    EXPECT_EQ(&again.Value(), second);
    EXPECT_EQ(again.Value(), 7);
}

struct CountUp {
    int from;
    int to;
    float seconds;
    std::vector<int> shown;
    double lasts;
};
class CountUpTest : public testing::TestWithParam<CountUp> {};

TEST_P(CountUpTest, GoesInVisibleSteps) {
    const CountUp& count = GetParam();
    base::Scheduler frames;
    base::Life life;
    ObscuredIntReactiveProperty number(count.from);
    std::vector<int> shown;
    const auto seen = number.Changes().Subscribe([&](int value) { shown.push_back(value); });
    GameStaticUtils::Anim(life, number, count.to, count.seconds);
    double passed = 0;
    for (; life.RunningTasks() > 0 && passed < 5; passed += 0.01) frames.RunFrame(0.01);
    EXPECT_EQ(shown, count.shown);
    EXPECT_NEAR(passed, count.lasts, 0.15);
}

INSTANTIATE_TEST_SUITE_P(Cases, CountUpTest,
                         testing::Values(CountUp{0, 3, 0.6f, {1, 2, 3}, 0.6},
                                         CountUp{0, 15, 0.6f, {2, 4, 6, 8, 10, 12, 14, 15}, 0.7},
                                         CountUp{0, 100, 3, {10, 20, 30, 40, 50, 60, 70, 80, 90, 100}, 1},
                                         CountUp{0, 5, 2, {2, 4, 5}, 0.8}, CountUp{10, 4, 0.6f, {4}, 0.6},
                                         CountUp{7, 7, 1, {}, 0}));

}  // namespace

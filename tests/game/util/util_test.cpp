#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "base/scheduler.h"
#include "game/util/class_pool_scope.h"
#include "game/util/collections.h"
#include "game/util/count_up.h"
#include "game/util/enum_helper.h"
#include "game/util/json_util.h"
#include "game/util/project_valid.h"
#include "game/util/random.h"
#include "game/util/random_math.h"
#include "game/util/random_seed_util.h"

namespace {

using namespace QX;

#define FRUITS(X) \
    X(Apple, 1)   \
    X(Pear, 2)    \
    X(Plum, 3)
BASE_ENUM(Fruit, FRUITS)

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

TEST(Random, NewNumbersAndOrdersAreWhole) {
    for (int i = 0; i < 50; ++i) {
        EXPECT_EQ(GameUtils::GetNewIndex(-1, 2, {-1, 1}), 0);
        EXPECT_THAT(GameUtils::GetRandomList(4), testing::UnorderedElementsAre(0, 1, 2, 3));
    }
    EXPECT_EQ(GameUtils::GetNewIndex(3, 5, {3, 4}), 3);
    EXPECT_EQ(GameUtils::GetNewIndex(0.5f, 1.5f, {9}), 0.5f);
    EXPECT_THAT(GameUtils::GetRandomString(40), testing::MatchesRegex("[a-z0-9]{40}"));
    EXPECT_NE(GameUtils::GenerateUniqueID(), GameUtils::GenerateUniqueID());
    for (int i = 0; i < 20; ++i)
        EXPECT_THAT(GameStaticUtils::RandomRange<Fruit>(2, 3), testing::AnyOf(Fruit::Pear, Fruit::Plum));
    EXPECT_EQ(GameStaticUtils::RandomRange<Fruit>(7, 9), Fruit{});
}

TEST(DynamicRandomSelector, DrawsByWeightAndWithoutRepeating) {
    using testing::UnorderedElementsAre;
    DynamicRandomSelector<char> selector({'a', 'x', 'b'}, {1, 0, 3}, 5);
    EXPECT_EQ(selector.Count(), 2);
    EXPECT_EQ(selector.SelectRandomItem(0.25f), 'a');
    EXPECT_EQ(selector.SelectRandomItem(0.26f), 'b');
    EXPECT_EQ(selector.SelectRandomItem(1), 'b');
    EXPECT_THAT(selector.SelectRandomItemCount(2), UnorderedElementsAre('a', 'b'));
    EXPECT_THROW(selector.SelectRandomItemCount(3), std::invalid_argument);
    selector.Remove('b');
    selector.Build();
    EXPECT_EQ(selector.SelectRandomItem(), 'a');
    selector.Clear();
    EXPECT_THROW(selector.Build(), std::invalid_argument);

    // Both searches find the same place, also exactly on a border.
    std::vector<float> sums(40, 1);
    RandomMath::BuildCumulativeDistribution(sums);
    for (const float value : {0.0f, sums[0], sums[7], 0.5f, 0.99f, 1.0f})
        EXPECT_EQ(RandomMath::SelectIndexLinearSearch(sums, value),
                  RandomMath::SelectIndexBinarySearch(sums, value));
}

TEST(Collections, FindsAddsAndRemoves) {
    using testing::ElementsAre;
    base::ReactiveCollection<int> numbers{1, 4, 3, 6};
    const auto isEven = [](int number) { return number % 2 == 0; };
    EXPECT_EQ(GameStaticUtils::Find(numbers, isEven), 4);
    EXPECT_EQ(GameStaticUtils::FindIndex(numbers, isEven), 1);
    EXPECT_EQ(GameStaticUtils::FindIndex(numbers, [](int number) { return number > 9; }), -1);
    int removals = 0;
    const auto seen = numbers.ObserveRemove().Subscribe([&](const auto&) { ++removals; });
    GameStaticUtils::RemoveAll(numbers, isEven);
    EXPECT_EQ(removals, 2);
    EXPECT_THAT(numbers.Items(), ElementsAre(1, 3));

    const std::map<int, int> entries{{0, 0}, {1, 5}, {2, 0}};
    EXPECT_FALSE(GameStaticUtils::ContainsIndex(entries, 0));
    EXPECT_TRUE(GameStaticUtils::ContainsIndex(entries, 2));
    EXPECT_FALSE(GameStaticUtils::ContainsIndex(entries, 3));
    EXPECT_FALSE(GameStaticUtils::ContainsIndex(entries, -1));
    EXPECT_EQ(GameUtils::SumList<int>({{1, 2}, {}, {3}}), (std::vector{1, 2, 3}));
    EXPECT_EQ(GameUtils::FloatToInt10({0.15f, -0.25f, 1.99f}), (std::vector{1, -2, 19}));
}

TEST(ProjectValid, MissesWhatIsGone) {
    auto one = std::make_shared<int>(1), none = std::shared_ptr<int>();
    using Map = std::map<Fruit, std::shared_ptr<int>>;
    EXPECT_TRUE(ProjectValid::ValidCount(std::vector{one, one}, 2));
    EXPECT_FALSE(ProjectValid::ValidCount(std::vector{one, one}, 3));
    EXPECT_FALSE(ProjectValid::ValidCount(std::vector{one, none}, 2));
    EXPECT_FALSE(ProjectValid::ValidFullEnum(Map{{Fruit::Apple, one}, {Fruit::Pear, one}}));
    EXPECT_TRUE(
        ProjectValid::ValidFullEnum(Map{{Fruit::Apple, one}, {Fruit::Pear, one}, {Fruit::Plum, one}}));
    EXPECT_FALSE(ProjectValid::Valid(Map{{Fruit::Apple, none}}));
}

TEST(JsonUtil, ReadsOneMember) {
    EXPECT_EQ(JsonUtil::ParseValue<int>(R"({"a": 5})", "a"), 5);
    for (const char* text : {R"({"a": "x"})", R"({"b": 5})", "[1]", "{", ""})
        EXPECT_EQ(JsonUtil::ParseValue<int>(text, "a"), 0) << text;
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

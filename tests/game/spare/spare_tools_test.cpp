/*
 * Exercises small helpers that do not depend on each other: weighted drawing, collection tools,
 * validity checks, a pool of reusable records, a number that counts up in steps, and a grid that
 * announces its changes. Where the order of events matters, the tests subscribe first and compare
 * everything that was told. Only the counting needs time, and it gets that from frames run by
 * hand.
 */
#include <gmock/gmock.h>

#include "base/scheduler.h"
#include "game/spare/class_pool_scope.h"
#include "game/spare/collections.h"
#include "game/spare/count_up.h"
#include "game/spare/project_valid.h"
#include "game/spare/random_math.h"
#include "game/spare/reactive_2d_array_collection.h"

namespace QX {
namespace {

// ValidFullEnum is tested against this list, so another entry here would make the map of three
// fruits below incomplete.
#define FRUITS(X) \
    X(Apple, 1)   \
    X(Pear, 2)    \
    X(Plum, 3)
BASE_ENUM(Fruit, FRUITS)

TEST(DynamicRandomSelector, DrawsByWeightAndWithoutRepeating) {
    using testing::UnorderedElementsAre;
    // An item of weight 0 is left out, so two remain. Weights 1 and 3 become the running shares
    // 0.25 and 1, and a value exactly on a border belongs to the lower item: 0.25 draws 'a', 0.26
    // draws 'b'.
    DynamicRandomSelector<char> selector({'a', 'x', 'b'}, {1, 0, 3}, 5);
    EXPECT_EQ(selector.Count(), 2);
    EXPECT_EQ(selector.SelectRandomItem(0.25f), 'a');
    EXPECT_EQ(selector.SelectRandomItem(0.26f), 'b');
    EXPECT_EQ(selector.SelectRandomItem(1), 'b');
    EXPECT_THAT(selector.SelectRandomItemCount(2), UnorderedElementsAre('a', 'b'));
    // Drawing does not repeat an item, so asking for more than there are throws instead of
    // returning fewer.
    EXPECT_THROW(selector.SelectRandomItemCount(3), std::invalid_argument);
    selector.Remove('b');
    // The shares are computed by Build, so it follows a change of the items. With nothing left to
    // share it throws, as the end of this block shows.
    selector.Build();
    EXPECT_EQ(selector.SelectRandomItem(), 'a');
    selector.Clear();
    EXPECT_THROW(selector.Build(), std::invalid_argument);

    // Both searches find the same place, also exactly on a border.
    std::vector<float> sums(40, 1);
    // Turns the 40 equal weights in place into running sums up to 1. Borders are then taken from
    // the vector itself, because a typed decimal might miss the rounded float.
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
    // The first match wins: 4 stands at index 1, and the later 6 is not considered.
    EXPECT_EQ(GameStaticUtils::FindIndex(numbers, isEven), 1);
    EXPECT_EQ(GameStaticUtils::FindIndex(numbers, [](int number) { return number > 9; }), -1);
    int removals = 0;
    const auto seen = numbers.ObserveRemove().Subscribe([&](const auto&) { ++removals; });
    // Each removed element is announced by itself, so taking out 4 and 6 makes two events.
    GameStaticUtils::RemoveAll(numbers, isEven);
    EXPECT_EQ(removals, 2);
    EXPECT_THAT(numbers.Items(), ElementsAre(1, 3));

    const std::map<int, int> entries{{0, 0}, {1, 5}, {2, 0}};
    // Index 0 is not accepted although key 0 exists. Its value is not the reason, since entry 2
    // also holds 0 and is found.
    EXPECT_FALSE(GameStaticUtils::ContainsIndex(entries, 0));
    EXPECT_TRUE(GameStaticUtils::ContainsIndex(entries, 2));
    EXPECT_FALSE(GameStaticUtils::ContainsIndex(entries, 3));
    EXPECT_FALSE(GameStaticUtils::ContainsIndex(entries, -1));
    EXPECT_EQ(GameUtils::SumList<int>({{1, 2}, {}, {3}}), (std::vector{1, 2, 3}));
    // Each number is multiplied by ten and cut towards zero: -0.25 gives -2, and 1.99 gives 19
    // rather than 20.
    EXPECT_EQ(GameUtils::FloatToInt10({0.15f, -0.25f, 1.99f}), (std::vector{1, -2, 19}));
}

TEST(ProjectValid, MissesWhatIsGone) {
    auto one = std::make_shared<int>(1), none = std::shared_ptr<int>();
    using Map = std::map<Fruit, std::shared_ptr<int>>;
    EXPECT_TRUE(ProjectValid::ValidCount(std::vector{one, one}, 2));
    EXPECT_FALSE(ProjectValid::ValidCount(std::vector{one, one}, 3));
    // The size fits, but an empty pointer makes the whole collection invalid. The same object
    // listed twice, as above, counts twice.
    EXPECT_FALSE(ProjectValid::ValidCount(std::vector{one, none}, 2));
    EXPECT_FALSE(ProjectValid::ValidFullEnum(Map{{Fruit::Apple, one}, {Fruit::Pear, one}}));
    EXPECT_TRUE(
        ProjectValid::ValidFullEnum(Map{{Fruit::Apple, one}, {Fruit::Pear, one}, {Fruit::Plum, one}}));
    EXPECT_FALSE(ProjectValid::Valid(Map{{Fruit::Apple, none}}));
}

TEST(Collections, MergeStopsAtATakenKey) {
    std::map<int, char> target{{5, 'o'}};
    // Entries are taken in order until a key is already there. Here 5 is taken: the target keeps
    // its 'o', 6 is never reached, and 1, 2 and 3 stay in, so a false result does not mean an
    // unchanged target.
    EXPECT_FALSE(GameStaticUtils::Merge(target, std::map<int, char>{{1, 'a'}, {2, 'b'}},
                                        std::map<int, char>{{3, 'c'}, {5, 'd'}, {6, 'e'}}));
    EXPECT_EQ(target, (std::map<int, char>{{1, 'a'}, {2, 'b'}, {3, 'c'}, {5, 'o'}}));
    EXPECT_TRUE(GameStaticUtils::Merge(target));
    // First term 2, step 3, four terms: 2 + 5 + 8 + 11 = 26.
    EXPECT_EQ(GameUtils::GetArithmeticalProgression(2, 3, 4), 26);
}

TEST(ClassPoolScope, LendsTheRecordGivenBackLast) {
    int* second = nullptr;
    {
        // Locals are destroyed in reverse order, so at the end of this block the record of two
        // goes back before that of one.
        const auto one = ClassPoolScope<int>::Spawn();
        const auto two = ClassPoolScope<int>::Spawn();
        EXPECT_NE(&one.Value(), &two.Value());
        second = &one.Value();  // the first made is given back last
        one.Value() = 7;
    }
    const auto again = ClassPoolScope<int>::Spawn();
    EXPECT_EQ(&again.Value(), second);
    // A lent record still holds what its last user left in it, so a borrower has to set the value
    // before relying on it.
    EXPECT_EQ(again.Value(), 7);
}

// One count with its expectation: the values shown, in order, and the seconds until the task has
// ended.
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
    // Runs frames of 10 ms until the count's task is finished. The limit of 5 seconds keeps a
    // count that never ends from hanging the test.
    for (; life.RunningTasks() > 0 && passed < 5; passed += 0.01) frames.RunFrame(0.01);
    EXPECT_EQ(shown, count.shown);
    EXPECT_NEAR(passed, count.lasts, 0.15);
}

// Steps are whole numbers and the last one is cut to the goal: 15 is reached by twos and then by
// 1. The given seconds are not always used up: 0 to 100 goes by tens and ends after 1 second
// instead of 3. Counting down shows just the goal, and equal ends show nothing and finish at once.
INSTANTIATE_TEST_SUITE_P(Cases, CountUpTest,
                         testing::Values(CountUp{0, 3, 0.6f, {1, 2, 3}, 0.6},
                                         CountUp{0, 15, 0.6f, {2, 4, 6, 8, 10, 12, 14, 15}, 0.7},
                                         CountUp{0, 100, 3, {10, 20, 30, 40, 50, 60, 70, 80, 90, 100}, 1},
                                         CountUp{0, 5, 2, {2, 4, 5}, 0.8}, CountUp{10, 4, 0.6f, {4}, 0.6},
                                         CountUp{7, 7, 1, {}, 0}));

TEST(Reactive2DArrayCollection, TellsEachStepOfMovesAndSwaps) {
    std::string a = "a", b = "b";
    // Three columns and two rows, with every place empty at first.
    base::Grid<std::string*> cells(3, 2);
    auto grid = ToReactiveCollection(cells);
    std::string told;
    const auto name = [](const std::string* item) { return item ? *item : "-"; };
    const auto place = [](int x, int y) { return std::to_string(x) + std::to_string(y); };
    base::SubscriptionBag bag;
    bag += grid.ObserveRemove().Subscribe(
        [&](auto& e) { told += "remove " + name(e.Value) + place(e.X, e.Y) + ";"; });
    bag += grid.ObserveReplace().Subscribe(
        [&](auto& e) { told += place(e.X, e.Y) + name(e.OldValue) + name(e.NewValue) + ";"; });
    bag += grid.ObserveMove().Subscribe(
        [&](auto& e) { told += name(e.Value) + place(e.OldX, e.OldY) + ">" + place(e.NewX, e.NewY) + ";"; });
    grid.SetItem(0, 1, &a);
    grid.MoveItem(0, 1, 2, 0);
    // Setting an item tells one replacement. Moving it tells the removal at the old place, the
    // replacement at the new one, and the move last.
    EXPECT_EQ(told, "01-a;remove a01;20-a;a01>20;");
    told.clear();
    grid.MoveItem(0, 0, 1, 1);
    // Moving an empty place removes nothing, so that event is missing; the other two are still
    // told.
    EXPECT_EQ(told, "11--;-00>11;");
    told.clear();
    grid.SetItem(0, 1, &b);
    grid.SwapItem(0, 1, 2, 0);
    // Both replacements come before both moves, and nothing counts as removed.
    EXPECT_EQ(told, "01-b;01ba;20ab;b01>20;a20>01;");
    EXPECT_THROW(grid.MoveItem(0, 1, 3, 0), std::out_of_range);
    // The target is checked before anything changes, so the failed move leaves the item where it
    // was.
    EXPECT_EQ(grid.GetItem(0, 1), &a);
    grid.SetItem(1, 0, &a);
    // The item now stands at two places. The search goes row by row, so (1, 0) is found before (0,
    // 1).
    EXPECT_EQ(grid.GetCoord(&a), std::pair(1, 0));
    // Empty places hold null, yet asking for null finds none of them.
    EXPECT_EQ(grid.GetCoord(nullptr), std::nullopt);
}

}  // namespace
}  // namespace QX

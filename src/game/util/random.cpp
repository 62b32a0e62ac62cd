/*
 * Draws numbers, places and strings from one generator, made at the first call and seeded by the
 * system. Sample turns it into a share from 0 up to but not including 1, on which both RandomRange
 * forms build; the lists and picks follow from those or shuffle with the generator directly. After
 * seeding, results depend on the order of all draws. GenerateUniqueID asks the platform instead.
 */
#include "game/util/random.h"

#include <numeric>

#include "base/format.h"
#include "game/util/debug.h"
#include "platform/device_id.h"

namespace QX {

namespace {

double Sample() {
    return std::uniform_real_distribution<double>(0, 1)(GameUtils::SysRand());
}

}  // namespace

std::mt19937_64& GameUtils::SysRand() {
    static std::mt19937_64 generator{std::random_device{}()};
    return generator;
}

// The width is taken as a double, since max - min may not fit an int. From 3 to 6, a sample of
// 0.99 gives 2.97, cut to 2, so 5.
int GameUtils::RandomRange(int min, int max) {
    return static_cast<int>(min + static_cast<std::int64_t>(Sample() * (static_cast<double>(max) - min)));
}

float GameUtils::RandomRange(float min, float max) {
    return static_cast<float>(min + Sample() * (max - min));
}

bool GameUtils::RandomBoolFromPercent(float ratio) {
    return Sample() <= ratio;
}

int GameUtils::RandomWeightedList(std::span<const int> weights) {
    const int drawn = RandomRange(0, std::accumulate(weights.begin(), weights.end(), 0));
    int sum = 0;
    for (std::size_t i = 0; i < weights.size(); ++i) {
        // With weights 2, 0, 3 the draw is 0 to 4: 0 and 1 choose the first place, 2 to 4 the
        // third. A weight of 0 does not raise the sum and is passed over.
        sum += weights[i];
        if (drawn < sum) return static_cast<int>(i);
    }
    return static_cast<int>(weights.size()) - 1;
}

int GameUtils::GetNewIndex(int range, const std::vector<int>& notThisIndex) {
    if (static_cast<int>(notThisIndex.size()) == range) return 0;
    std::vector<int> pool(static_cast<std::size_t>(std::max(range, 0)));
    std::iota(pool.begin(), pool.end(), 0);
    return GetNewT(pool, notThisIndex);
}

namespace {

template <class Number>
Number NewNumber(Number min, Number max, const std::vector<Number>& excluded) {
    // Without this the loop below would not end once every whole number is excluded. An empty or
    // reversed range also returns min here.
    if (static_cast<double>(excluded.size()) >= static_cast<double>(max) - static_cast<double>(min))
        return min;
    Number drawn = GameUtils::RandomRange(min, max);
    while (std::ranges::find(excluded, drawn) != excluded.end()) drawn = GameUtils::RandomRange(min, max);
    return drawn;
}

}  // namespace

int GameUtils::GetNewIndex(int min, int max, const std::vector<int>& notThisIndex) {
    return NewNumber(min, max, notThisIndex);
}
float GameUtils::GetNewIndex(float min, float max, const std::vector<float>& notThisIndex) {
    return NewNumber(min, max, notThisIndex);
}

std::vector<int> GameUtils::GetRandomList(int range) {
    std::vector<int> list(static_cast<std::size_t>(std::max(range, 0)));
    std::iota(list.begin(), list.end(), 0);
    SequenceExtensions::Shuffle(list);
    return list;
}

std::string GameUtils::GenerateUniqueID() {
    return platform::NewId();
}

std::string GameUtils::GetRandomString(int length) {
    constexpr std::string_view characters = "abcdefghijklmnopqrstuvwxyz0123456789";
    std::string text;
    for (int i = 0; i < length; ++i) text += SequenceExtensions::Random(characters);
    return text;
}

void GameUtils::ReportNoNewIndex(std::size_t excluded, std::size_t pool) {
    Error(base::Format("GetNewIndex: nothing left, {0} excluded of {1}", {excluded, pool}));
}

}  // namespace QX

#include "game/util/random.h"

#include <numeric>

#include "base/format.h"
#include "game/util/debug.h"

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

void GameUtils::ReportNoNewIndex(std::size_t excluded, std::size_t pool) {
    Error(base::Format("GetNewIndex: nothing left, {0} excluded of {1}", {excluded, pool}));
}

}  // namespace QX

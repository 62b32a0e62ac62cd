/*
 * Turns weights into running sums that end at 1 and finds where a number falls among them, so
 * wider steps are hit more often. For rising sums both searches agree, and a value above the last
 * sum yields the list's size.
 */
#include "game/spare/random_math.h"

#include <numeric>

namespace QX {

void RandomMath::BuildCumulativeDistribution(std::span<float> weights) {
    if (weights.empty()) return;
    const double sum = std::accumulate(weights.begin(), weights.end(), 0.0);
    double running = 0;
    for (float& weight : weights) weight = static_cast<float>(running += 1 / sum * weight);
    // Rounding can leave the last sum just below 1, where a draw of 1 would find no place. Weights
    // 1 and 3 become 0.25 and 1.
    weights.back() = 1;
}

std::size_t RandomMath::SelectIndexLinearSearch(std::span<const float> sums, float value) {
    std::size_t place = 0;
    while (place < sums.size() && sums[place] < value) ++place;
    return place;
}
std::size_t RandomMath::SelectIndexBinarySearch(std::span<const float> sums, float value) {
    return static_cast<std::size_t>(std::ranges::lower_bound(sums, value) - sums.begin());
}

std::vector<float> RandomMath::IdentityList(int length) {
    std::vector<float> list(static_cast<std::size_t>(length));
    std::iota(list.begin(), list.end(), 0.0f);
    return list;
}
std::vector<float> RandomMath::RandomWeightsList(std::mt19937_64& generator, int length) {
    std::vector<float> list(static_cast<std::size_t>(length));
    std::uniform_real_distribution<float> sample(0, 1);
    // Entries start at 0, so each is drawn at least once, and again whenever 0 comes up.
    for (float& weight : list)
        while (weight == 0) weight = sample(generator);
    return list;
}

}  // namespace QX

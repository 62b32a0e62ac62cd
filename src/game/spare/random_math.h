#pragma once

#include <algorithm>
#include <cstddef>
#include <random>
#include <span>
#include <stdexcept>
#include <vector>

namespace QX {

// Choosing by weight: weights become running sums up to 1, and a number from 0 to 1 finds its place in them.
namespace RandomMath {

constexpr std::size_t ListBreakpoint = 26;  // shorter lists are searched faster from the front

void BuildCumulativeDistribution(std::span<float> weights);  // in place
// The first place whose sum is not below the value.
std::size_t SelectIndexLinearSearch(std::span<const float> sums, float value);
std::size_t SelectIndexBinarySearch(std::span<const float> sums, float value);

std::vector<float> IdentityList(int length);                                   // 0, 1, ... length - 1
std::vector<float> RandomWeightsList(std::mt19937_64& generator, int length);  // none is 0

}  // namespace RandomMath

// Draws from a set of candidates by weight, again and again. Build it after every change of the candidates.
template <class T>
class DynamicRandomSelector {
  public:
    // A seed of -1 means none: every run draws differently.
    explicit DynamicRandomSelector(int seed = -1, int expectedCount = 32) {
        itemsList.reserve(static_cast<std::size_t>(expectedCount));
        weightsList.reserve(static_cast<std::size_t>(expectedCount));
        if (seed != -1) random_.seed(Seed(seed));
    }
    DynamicRandomSelector(const std::vector<T>& items, const std::vector<float>& weights, int seed = -1,
                          int expectedCount = 32)
        : DynamicRandomSelector(seed, expectedCount) {
        for (std::size_t i = 0; i < items.size(); ++i) Add(items[i], weights.at(i));
        Build();
    }

    int Count() const { return static_cast<int>(itemsList.size()); }
    void Add(const T& item, float weight) {
        if (weight == 0) return;
        itemsList.push_back(item);
        weightsList.push_back(weight);
    }
    void Remove(const T& item) {
        const auto found = std::ranges::find(itemsList, item);
        if (found != itemsList.end()) Erase(itemsList, weightsList, found - itemsList.begin());
    }
    void Clear() {
        itemsList.clear();
        weightsList.clear();
        CDL.clear();
    }

    // -1 keeps the generator, -2 seeds it with a number of its own.
    void Build(int seed = -1) {
        if (itemsList.empty()) throw std::invalid_argument("Cannot build with no items.");
        CDL = weightsList;
        RandomMath::BuildCumulativeDistribution(CDL);
        if (seed == -2) random_.seed(random_());
        if (seed != -1 && seed != -2) random_.seed(Seed(seed));
    }
    void BuildBySeed(int seed) {
        Build();
        random_.seed(Seed(seed));
    }

    const T& SelectRandomItem(float value) const { return itemsList.at(PlaceOf(CDL, value)); }
    const T& SelectRandomItem() { return SelectRandomItem(NextSample()); }
    // So many different ones. Throws std::invalid_argument when there are fewer.
    std::vector<T> SelectRandomItemCount(int count) {
        if (Count() < count) throw std::invalid_argument("random list count < select count");
        std::vector<T> items = itemsList, selected;
        std::vector<float> weights = weightsList;
        while (static_cast<int>(selected.size()) < count) {
            std::vector<float> sums = weights;
            RandomMath::BuildCumulativeDistribution(sums);
            const std::size_t place = PlaceOf(sums, NextSample());
            selected.push_back(items[place]);
            Erase(items, weights, static_cast<std::ptrdiff_t>(place));
        }
        return selected;
    }

  private:
    static std::mt19937_64::result_type Seed(int seed) { return static_cast<std::uint32_t>(seed); }
    static std::size_t PlaceOf(std::span<const float> sums, float value) {
        return sums.size() < RandomMath::ListBreakpoint ? RandomMath::SelectIndexLinearSearch(sums, value)
                                                        : RandomMath::SelectIndexBinarySearch(sums, value);
    }
    static void Erase(std::vector<T>& items, std::vector<float>& weights, std::ptrdiff_t place) {
        items.erase(items.begin() + place);
        weights.erase(weights.begin() + place);
    }
    float NextSample() { return std::uniform_real_distribution<float>(0, 1)(random_); }

    std::vector<T> itemsList;
    std::vector<float> weightsList, CDL;
    std::mt19937_64 random_{std::random_device{}()};
};

}  // namespace QX

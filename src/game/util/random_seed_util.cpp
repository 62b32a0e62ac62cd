/*
 * Turns a seed into a number or a weighted choice that is the same at every call. Each function
 * builds its own generator, draws from it and drops it, so no state is shared, and calls with the
 * same seed start from the same first number. Whoever needs several different draws must vary the
 * seed. Changing the arithmetic or its order changes the results of existing seeds.
 */
#include "game/util/random_seed_util.h"

#include <algorithm>
#include <array>
#include <limits>
#include <stdexcept>

namespace QX {

namespace {

constexpr std::int32_t Most = std::numeric_limits<std::int32_t>::max();

// A subtractive generator with 55 numbers of memory.
class SeededNumbers {
  public:
    explicit SeededNumbers(std::int32_t seed) {
        const std::int32_t size = seed == std::numeric_limits<std::int32_t>::min() ? Most : std::abs(seed);
        std::int32_t previous = Subtract(161803398, size);
        std::int32_t current = 1;
        memory_[55] = previous;
        for (std::size_t i = 1; i < 55; ++i) {
            // 21 and 55 have no common factor, so i from 1 to 54 reaches each place from 1 to 54
            // once: 21, 42, 8 and so on.
            const std::size_t place = 21 * i % 55;
            memory_[place] = current;
            current = Wrap(Subtract(previous, current));
            previous = memory_[place];
        }
        for (int round = 0; round < 4; ++round)
            for (std::size_t i = 1; i < 56; ++i)
                memory_[i] = Wrap(Subtract(memory_[i], memory_[1 + (i + 30) % 55]));
    }

    std::int32_t Next() {
        first_ = first_ == 55 ? 1 : first_ + 1;
        second_ = second_ == 55 ? 1 : second_ + 1;
        std::int32_t result = Subtract(memory_[first_], memory_[second_]);
        // Most itself would make NextDouble reach 1, which must stay out of its range.
        if (result == Most) --result;
        return memory_[first_] = Wrap(result);
    }

    double NextDouble() { return Next() * 4.6566128752458e-10; }

    // For ranges wider than one number reaches.
    double NextWideDouble() {
        // Two draws, first the size, then the sign. A size of 2147483646 gives 0 when negative and
        // 4294967292 / 4294967293, just below 1, when positive.
        const std::int32_t size = Next();
        const bool negative = Next() % 2 == 0;
        return ((negative ? -size : size) + 2147483646.0) / 4294967293.0;
    }

  private:
    // Large seeds leave the range of the type; the result wraps, which only unsigned numbers may do.
    static std::int32_t Subtract(std::int32_t a, std::int32_t b) {
        return static_cast<std::int32_t>(static_cast<std::uint32_t>(a) - static_cast<std::uint32_t>(b));
    }
    static std::int32_t Wrap(std::int32_t value) { return value < 0 ? value + Most : value; }

    std::array<std::int32_t, 56> memory_{};  // entry 0 is never used
    std::size_t first_ = 0;
    std::size_t second_ = 21;
};

}  // namespace

double RandomSeedUtil::NextDouble(std::int32_t seed) {
    return SeededNumbers(seed).NextDouble();
}
std::int32_t RandomSeedUtil::Next(std::int32_t seed) {
    return SeededNumbers(seed).Next();
}

std::int32_t RandomSeedUtil::Next(std::int32_t seed, std::int32_t min, std::int32_t max) {
    if (min > max) throw std::out_of_range("RandomSeedUtil::Next: minValue is greater than maxValue");
    SeededNumbers numbers(seed);
    // Counted in 64 bits, as the width may exceed Most. From 5 to 15, a sample of 0.73 gives 7.3,
    // cut to 7, so 12.
    const std::int64_t range = std::int64_t{max} - min;
    const double sample = range <= Most ? numbers.NextDouble() : numbers.NextWideDouble();
    return static_cast<std::int32_t>(static_cast<std::int64_t>(sample * static_cast<double>(range)) + min);
}

std::size_t RandomSeedUtil::SelectIndexByWeight(std::span<const float> weights, std::int32_t seed) {
    double sum = 0;
    std::size_t last = weights.size();
    for (std::size_t i = 0; i < weights.size(); ++i) {
        sum += weights[i];
        if (weights[i] != 0) last = i;
    }
    // Still at its starting value, so the list is empty or holds zeros only.
    if (last == weights.size()) throw std::invalid_argument("nothing to draw from: no item has a weight");

    // Single precision where a sample meets a border, as the odds have always been.
    const float sample = static_cast<float>(NextDouble(seed));
    double running = 0;
    for (std::size_t i = 0; i < last; ++i) {
        running += 1 / sum * weights[i];
        // For weights 1, 0, 3 the first border is 0.25: a sample up to there gives place 0,
        // anything above falls through to the last weighted place, which needs no comparison and
        // so absorbs rounding. The test for 0 keeps a sample of 0 from choosing a leading item
        // without weight.
        if (weights[i] != 0 && static_cast<float>(running) >= sample) return i;
    }
    return last;
}

}  // namespace QX

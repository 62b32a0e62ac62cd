// How long the game's tables take to load and check, and to find an item in.
//   bench_data [content folder]
#include <chrono>
#include <cstdio>

#include "bench/brief.h"
#include "game/data/load_game_data.h"
#include "game/data/tables/data_item.h"

namespace {

template <class Work>
double MillisecondsFor(int times, Work work) {
    // Gives the mean over all calls, so one slow call among many does not show.
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < times; ++i) work(i);
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count() /
           times;
}

}  // namespace

int main(int count, char** arguments) {
    using namespace QX;
    const char* content = count > 1 ? arguments[1] : "content";
    // Has to stand before the other loads, or it would not be the first; with one call there is no
    // mean to hide it.
    std::printf("first loading   %8.3f ms\n", MillisecondsFor(1, [&](int) { LoadGameData(content); }));
    std::printf("loading again   %8.3f ms\n",
                MillisecondsFor(Brief(20, 1), [&](int) { LoadGameData(content); }));

    long found = 0;
    const auto byType = [&](int i) {
        // Asks for the numbers 0 to 1299 in turn; one that has no item adds nothing.
        found += DataItem::GetData(static_cast<ItemType>(i % 1300)) != nullptr;
    };
    const auto byName = [&](int) { found += DataItem::GetDataByName("gardentoolbox_04") != nullptr; };
    const int often = Brief(1'000'000, 10);
    // A million nanoseconds make a millisecond: 0.00005 ms prints as 50.0 ns.
    std::printf("item by type    %8.1f ns\n", 1e6 * MillisecondsFor(often, byType));
    std::printf("item by name    %8.1f ns\n", 1e6 * MillisecondsFor(often, byName));
    // Using the count here keeps the lookups from being optimized away.
    return found > 0 ? 0 : 1;
}

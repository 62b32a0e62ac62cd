#pragma once

#include <utility>
#include <vector>

namespace engine {

// For short lists that are in order nearly always: equal elements keep their order, and nothing is allocated.
template <class T, class Before>
void InsertionSort(std::vector<T>& list, const Before& before) {
    for (size_t i = 1; i < list.size(); ++i)
        for (size_t at = i; at > 0 && before(list[at], list[at - 1]); --at) std::swap(list[at], list[at - 1]);
}

}  // namespace engine

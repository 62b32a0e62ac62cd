#pragma once

#include <algorithm>
#include <ranges>

#include "base/enum_names.h"

namespace QX {

// Checks that authored references are all there. They take pointers and refs; one to a destroyed object is
// missing, too.
namespace ProjectValid {

template <class Reference>
bool Valid(const Reference& reference) {
    return static_cast<bool>(reference);
}
template <std::ranges::range References>
bool Valid(const References& references) {
    return std::ranges::all_of(references,
                               [](const auto& reference) { return static_cast<bool>(reference); });
}
template <std::ranges::range Map>
    requires requires { typename Map::mapped_type; }
bool Valid(const Map& map) {
    return Valid(std::views::values(map));
}

template <std::ranges::sized_range References>
bool ValidCount(const References& references, std::size_t count) {
    return std::ranges::size(references) == count && Valid(references);
}

// Also that every value of the enumeration is a key.
template <std::ranges::range Map>
bool ValidFullEnum(const Map& map) {
    return Valid(map) && std::ranges::all_of(base::AllValues<typename Map::key_type>(),
                                             [&](const auto key) { return map.contains(key); });
}

}  // namespace ProjectValid

}  // namespace QX

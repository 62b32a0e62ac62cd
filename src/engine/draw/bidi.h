#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

// The direction of each text unit of one paragraph: even levels run left to right, odd ones right to left.
// Counters such as "12 / 30" keep their order also within Arabic text.
std::vector<uint8_t> BidiLevels(std::u16string_view paragraph);

// Which of the runs of a line stands first, second, ... from the left.
std::vector<int> VisualOrder(const std::vector<uint8_t>& levels);

}  // namespace engine

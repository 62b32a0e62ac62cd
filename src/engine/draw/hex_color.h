#pragma once

#include <optional>
#include <string_view>

#include "engine/draw/math.h"

namespace engine {

// "#RRGGBB" or "#RRGGBBAA"; nothing for any other text.
std::optional<Color> ColorFromHex(std::string_view text);

}  // namespace engine

/*
 * Reads a colour from hex text, taking the length to decide on alpha and refusing leftovers.
 */
#include "engine/draw/hex_color.h"

#include <charconv>

namespace engine {

std::optional<Color> ColorFromHex(std::string_view text) {
    const bool hasAlpha = text.size() == 9;
    if (!text.starts_with('#') || (text.size() != 7 && !hasAlpha)) return std::nullopt;
    unsigned digits = 0;
    const char* const end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data() + 1, end, digits, 16);
    if (error != std::errc() || stop != end) return std::nullopt;
    if (!hasAlpha) return Color::FromRgb(digits);
    // "#FF000080" has its alpha in the low byte: 0xFF0000 remains, with alpha 128 / 255.
    return Color::FromRgb(digits >> 8, static_cast<float>(digits & 255) / 255);
}

}  // namespace engine

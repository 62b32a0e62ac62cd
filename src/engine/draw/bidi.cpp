/*
 * Finds the direction level of each UTF-16 unit of a paragraph with ICU, and from such levels the
 * order in which units are shown. Text that runs only to the right gets level 0 throughout and
 * keeps its order. Counters such as "3 / 5" are adjusted after ICU, so that they are not turned
 * round.
 */
#include "engine/draw/bidi.h"

#include <unicode/ubidi.h>
#include <unicode/uchar.h>

#include <algorithm>
#include <memory>
#include <numeric>

namespace engine {
namespace {

void KeepCounterTogether(std::u16string_view text, std::vector<uint8_t>& levels, size_t slash) {
    // In "3 / 5" the slash is at 2, `before` ends at 1 and `after` at 4, so units 1 to 3 take the
    // level of the 3. With spaces, ICU would give them the level of right-to-left text around them
    // and show "5 / 3".
    size_t before = slash;
    while (before > 0 && text[before - 1] == u' ') --before;
    size_t after = slash + 1;
    while (after < text.size() && text[after] == u' ') ++after;
    if (before == 0 || after == text.size() || !u_isdigit(text[before - 1]) || !u_isdigit(text[after]))
        return;
    std::fill(levels.begin() + static_cast<long>(before), levels.begin() + static_cast<long>(after),
              levels[before - 1]);
}

}  // namespace

std::vector<uint8_t> BidiLevels(std::u16string_view paragraph) {
    std::vector<uint8_t> levels(paragraph.size(), 0);
    // Hebrew is the first script that runs to the left; nearly all texts end here.
    if (std::ranges::none_of(paragraph, [](char16_t unit) { return unit >= 0x590; })) return levels;

    const std::unique_ptr<UBiDi, void (*)(UBiDi*)> bidi(ubidi_open(), ubidi_close);
    UErrorCode status = U_ZERO_ERROR;
    ubidi_setPara(bidi.get(), paragraph.data(), static_cast<int>(paragraph.size()), UBIDI_DEFAULT_LTR,
                  nullptr, &status);
    const UBiDiLevel* found = ubidi_getLevels(bidi.get(), &status);
    if (U_FAILURE(status) || ubidi_getDirection(bidi.get()) == UBIDI_LTR) return levels;
    // The levels belong to the UBiDi object and are copied before it closes.
    std::copy_n(found, levels.size(), levels.begin());
    for (size_t i = 0; i < paragraph.size(); ++i)
        if (paragraph[i] == u'/') KeepCounterTogether(paragraph, levels, i);
    return levels;
}

// Entry i is the index of the unit shown at place i from the left: levels 0, 1, 1 give 0, 2, 1.
std::vector<int> VisualOrder(const std::vector<uint8_t>& levels) {
    std::vector<int> order(levels.size());
    if (std::ranges::any_of(levels, [](uint8_t level) { return level > 0; }))
        ubidi_reorderVisual(levels.data(), static_cast<int>(levels.size()), order.data());
    else
        std::iota(order.begin(), order.end(), 0);
    return order;
}

}  // namespace engine

/*
 * Fills the places of a text with formatted values. Format copies the plain stretches and hands
 * what stands between two braces to PlaceText, which picks the value by its index and calls the
 * ValueText overload for the type it holds. Numbers become plain decimal digits first and are then
 * rounded, padded and grouped as text; durations and dates run through FillPicture with a callback
 * that knows their letters. Bad places and formats end in a FormatError, so a caller gets the
 * whole text or none.
 */
#include "base/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>

namespace base {

namespace {

// What a number format boils down to. ShapeNumber rounds to mostDecimals, then drops trailing
// zeros until leastDecimals remain, so the least must not exceed the most. With integerDigits 0,
// as in the picture "#.##", 0.5 loses its leading zero.
struct NumberShape {
    std::size_t integerDigits = 1;
    std::size_t leastDecimals = 0;
    std::size_t mostDecimals = 0;
    bool grouped = false;
};

// Rounds a decimal text half away from zero: what a player sees is rounded as he would do it on paper.
void RoundDecimals(std::string& integer, std::string& decimals, std::size_t most) {
    if (decimals.size() <= most) return;
    const bool up = decimals[most] >= '5';
    decimals.resize(most);
    if (!up) return;
    // Both parts are joined so that a carry can cross the point: 9.96 with one decimal becomes
    // "99", then "00", then "100", which is split again into "10" and "0".
    std::string digits = integer + decimals;
    auto digit = digits.rbegin();
    for (; digit != digits.rend() && *digit == '9'; ++digit) *digit = '0';
    if (digit != digits.rend())
        ++*digit;
    else
        digits.insert(0, 1, '1');
    integer = digits.substr(0, digits.size() - most);
    decimals = digits.substr(digits.size() - most);
}

// Takes plain decimal digits with an optional sign and point.
std::string ShapeNumber(std::string_view plain, const NumberShape& shape) {
    const bool negative = plain.starts_with('-');
    if (negative) plain.remove_prefix(1);
    const std::size_t point = std::min(plain.find('.'), plain.size());
    std::string integer(plain.substr(0, point));
    std::string decimals(plain.substr(std::min(point + 1, plain.size())));

    RoundDecimals(integer, decimals, shape.mostDecimals);
    while (decimals.size() > shape.leastDecimals && decimals.back() == '0') decimals.pop_back();
    decimals.resize(std::max(decimals.size(), shape.leastDecimals), '0');
    // Removes even a lone zero; the next step puts back as many as the shape asks for.
    integer.erase(0, std::min(integer.find_first_not_of('0'), integer.size()));
    if (integer.size() < shape.integerDigits) integer.insert(0, shape.integerDigits - integer.size(), '0');
    // Decided after rounding, so that -0.04 with one decimal reads 0.0 without a minus, and before
    // grouping, because a separator would count as something other than zero.
    const bool zero = (integer + decimals).find_first_not_of('0') == std::string::npos;
    // Works from the right, so an insertion never shifts the places still to come, however long
    // the separator is: 1234567 is split at 4, then at 1.
    if (shape.grouped)
        for (std::size_t at = integer.size(); at > 3; at -= 3)
            integer.insert(at - 3, Culture::GroupSeparator());
    if (!decimals.empty()) integer += Culture::DecimalSeparator() + decimals;
    return negative && !zero ? Culture::MinusSign() + integer : integer;
}

// Reads the number behind the first character, so the format must not be empty. "D" alone gives
// whenMissing; "D2x" or a count above 99 gives nothing.
std::optional<std::size_t> DigitCount(std::string_view format, std::size_t whenMissing) {
    if (format.size() == 1) return whenMissing;
    std::size_t count = 0;
    const auto [stop, error] = std::from_chars(format.data() + 1, format.data() + format.size(), count);
    if (error != std::errc() || stop != format.data() + format.size() || count > 99) return std::nullopt;
    return count;
}

// "#,##0.0#" yields one integer digit, grouping, at least one decimal and at most two: 1234 is
// shown with one decimal zero and 1234.567 is rounded to end in 57. A comma anywhere before the
// point turns grouping on.
std::optional<NumberShape> ShapeOfPicture(std::string_view picture) {
    if (picture.find_first_not_of("0#.,") != std::string_view::npos) return std::nullopt;
    const std::size_t point = std::min(picture.find('.'), picture.size());
    const std::string_view integer = picture.substr(0, point);
    const std::string_view decimals = picture.substr(std::min(point + 1, picture.size()));
    NumberShape shape;
    const std::size_t firstZero = integer.find('0');
    shape.integerDigits = static_cast<std::size_t>(std::ranges::count(integer, '0'));
    if (firstZero != std::string_view::npos)  // a '#' behind the first zero is a digit all the same
        shape.integerDigits += static_cast<std::size_t>(std::ranges::count(integer.substr(firstZero), '#'));
    shape.grouped = integer.find(',') != std::string_view::npos;
    shape.mostDecimals = decimals.size();
    // When no '0' is found, npos + 1 wraps to 0, so no decimal is compulsory.
    shape.leastDecimals = std::min(decimals.rfind('0') + 1, decimals.size());
    return shape;
}

// Any first letter other than n or f is tried as a picture, which refuses letters; that is how
// "D2" fails for a double.
std::optional<NumberShape> ShapeOf(std::string_view format) {
    const char kind = format.front();
    if (kind != 'n' && kind != 'N' && kind != 'f' && kind != 'F') return ShapeOfPicture(format);
    const std::optional<std::size_t> decimals = DigitCount(format, 2);
    if (!decimals) return std::nullopt;
    return NumberShape{1, *decimals, *decimals, kind == 'n' || kind == 'N'};
}

[[noreturn]] void FailFormat(std::string_view format) {
    throw FormatError("the format \"" + std::string(format) + "\" does not fit its value");
}

// A floating-point value comes out with the fewest digits that still identify it, and rounding
// starts from those: 2.675 with two decimals gives 2.68, although the stored binary value lies
// slightly below 2.675.
template <class Number>
std::string PlainDigits(Number value) {
    char buffer[400];  // the longest double without an exponent
    std::to_chars_result result{};
    if constexpr (std::floating_point<Number>)
        result = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed);
    else
        result = std::to_chars(buffer, buffer + sizeof buffer, value);
    return std::string(buffer, result.ptr);
}

std::string Hexadecimal(std::uint64_t value, std::size_t digits, bool capital) {
    // 64 bits need at most 16 hexadecimal digits, and no terminating zero is written.
    char buffer[16];
    const auto result = std::to_chars(buffer, buffer + sizeof buffer, value, 16);
    std::string text(buffer, result.ptr);
    if (capital)
        std::ranges::transform(text, text.begin(), [](char c) { return c >= 'a' ? c - 'a' + 'A' : c; });
    return text.size() < digits ? std::string(digits - text.size(), '0') + text : text;
}

template <class Number>
    requires std::is_arithmetic_v<Number>
std::string ValueText(Number value, std::string_view format) {
    if constexpr (std::floating_point<Number>)
        if (!std::isfinite(value)) return PlainDigits(value);
    // PlainDigits cannot deliver 400 decimals from its buffer, so nothing is rounded here.
    if (format.empty()) return ShapeNumber(PlainDigits(value), {.mostDecimals = 400});
    if constexpr (std::integral<Number>) {
        const char kind = format.front();
        const std::optional<std::size_t> digits = DigitCount(format, 1);
        // Padding leaves the sign out of the count: -5 with "D2" gives -05.
        if (digits && (kind == 'D' || kind == 'd'))
            return ShapeNumber(PlainDigits(value), {.integerDigits = *digits});
        if (digits && (kind == 'X' || kind == 'x')) {
            // Nearly all numbers here are 32 bits wide, and a negative one must look like it.
            const bool narrow = value < 0 && static_cast<std::int64_t>(value) >= INT32_MIN;
            return Hexadecimal(narrow ? static_cast<std::uint32_t>(value) : static_cast<std::uint64_t>(value),
                               *digits, kind == 'X');
        }
    }
    const std::optional<NumberShape> shape = ShapeOf(format);
    if (!shape) FailFormat(format);
    return ShapeNumber(PlainDigits(value), *shape);
}

std::string ValueText(bool value, std::string_view) {
    return value ? "True" : "False";
}
std::string ValueText(std::nullptr_t, std::string_view) {
    return "";
}
std::string ValueText(const std::string& value, std::string_view) {
    return value;
}

// A minus sign would end up behind the zeros and count as a digit, so the duration overload passes
// the magnitude.
std::string Padded(std::int64_t value, std::size_t digits) {
    const std::string text = std::to_string(value);
    return text.size() < digits ? std::string(digits - text.size(), '0') + text : text;
}

std::string FractionDigits(std::int64_t ticks, std::size_t digits) {
    // Padding to seven digits keeps the leading zeros of the fraction: 5 milliseconds are 50000
    // ticks, "0050000", and "fff" shows 005. Further digits are cut, not rounded, and more than
    // seven letters still give seven digits.
    return Padded(ticks % TimeSpan::TicksPerSecond, 7).substr(0, digits);
}

// Walks a picture of letters: runs of one letter go to `part`, quoted and escaped text is copied.
template <class Part>
std::string FillPicture(std::string_view picture, Part part) {
    std::string text;
    for (std::size_t at = 0; at < picture.size();) {
        const char letter = picture[at];
        // A backslash at the very end has nothing to escape; it goes to `part` as a letter, and
        // both callbacks refuse it.
        if (letter == '\\' && at + 1 < picture.size()) {
            text += picture[at + 1];
            at += 2;
        } else if (letter == '\'') {
            const std::size_t end = picture.find('\'', at + 1);
            if (end == std::string_view::npos) FailFormat(picture);
            text += picture.substr(at + 1, end - at - 1);
            at = end + 1;
        } else {
            // The length of the run tells `part` how many digits are wanted, so "hh" arrives as
            // one call with 2.
            const std::size_t end = std::min(picture.find_first_not_of(letter, at), picture.size());
            const std::optional<std::string> filled = part(letter, end - at);
            if (!filled) FailFormat(picture);
            text += *filled;
            at = end;
        }
    }
    return text;
}

std::string ValueText(TimeSpan span, std::string_view format) {
    // The parts of a negative span are all negative, so the magnitude is used. The default form
    // puts the minus back; a custom picture shows none.
    const TimeSpan size = span < TimeSpan() ? -span : span;
    if (format.empty() || format == "c") {
        // The inner call gets a picture, so it does not come back to this branch. 26 hours give
        // 1.02:00:00.
        const std::string clock = ValueText(size, "hh\\:mm\\:ss");
        const std::string days = size.Days() != 0 ? std::to_string(size.Days()) + "." : "";
        return (span < TimeSpan() ? "-" : "") + days + clock;
    }
    return FillPicture(format, [&](char letter, std::size_t count) -> std::optional<std::string> {
        switch (letter) {
            case 'd':
                return Padded(size.Days(), count);
            case 'h':
                // Hours stop at 23: for 26 hours "hh" shows 02, and the day appears only if the
                // picture has a 'd'.
                return Padded(size.Hours(), count);
            case 'm':
                return Padded(size.Minutes(), count);
            case 's':
                return Padded(size.Seconds(), count);
            case 'f':
                return FractionDigits(size.Ticks(), count);
            default:
                return std::nullopt;
        }
    });
}

std::string ValueText(const DateTime& time, std::string_view format) {
    if (format.empty() || format == "g") return Culture::ShortText(time, Culture::DateForm::DateAndTime);
    if (format == "d") return Culture::ShortText(time, Culture::DateForm::Date);
    // A lone "s" or "d" names a whole form, not seconds or the day. The T is quoted because the
    // callback below would refuse it.
    if (format == "s") format = "yyyy-MM-dd'T'HH:mm:ss";
    return FillPicture(format, [&](char letter, std::size_t count) -> std::optional<std::string> {
        switch (letter) {
            case 'y':
                // 2005 is 05 for "yy", but 2005 for three or more letters.
                return Padded(count <= 2 ? time.Year() % 100 : time.Year(), count);
            case 'M':
                return Padded(time.Month(), count);
            case 'd':
                return Padded(time.Day(), count);
            case 'H':
                return Padded(time.Hour(), count);
            case 'm':
                return Padded(time.Minute(), count);
            case 's':
                return Padded(time.Second(), count);
            case 'f':
                return FractionDigits(time.Ticks(), count);
            default:
                break;
        }
        // Dates take these marks unquoted, whereas a duration picture needs them quoted or
        // escaped. Other unknown letters make FillPicture throw.
        const bool mark = std::string_view(" -/:.,_").find(letter) != std::string_view::npos;
        return mark ? std::optional(std::string(count, letter)) : std::nullopt;
    });
}

// `place` is what stands between the braces.
std::string PlaceText(std::string_view place, const std::vector<FormatValue>& values) {
    // The first colon ends the index; later ones belong to the format, as in {0:HH:mm}.
    const std::size_t colon = std::min(place.find(':'), place.size());
    const std::string_view format = place.substr(std::min(colon + 1, place.size()));
    std::size_t index = 0;
    const auto [stop, error] = std::from_chars(place.data(), place.data() + colon, index);
    // Refuses an empty place, a missing index as in {:D2}, a sign, and anything between the index
    // and the colon, even a space.
    if (colon == 0 || error != std::errc() || stop != place.data() + colon)
        throw FormatError("no number in {" + std::string(place) + "}");
    if (index >= values.size()) throw FormatError("no value for {" + std::string(place) + "}");
    return std::visit([&](const auto& value) { return ValueText(value, format); }, values[index].Get());
}

}  // namespace

std::string Format(std::string_view text, const std::vector<FormatValue>& values) {
    std::string result;
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t brace = std::min(text.find_first_of("{}", at), text.size());
        result += text.substr(at, brace - at);
        if (brace == text.size()) break;
        // Doubled braces are checked before a place is looked for: "{{{0}}}" with 5 gives "{",
        // then 5, then "}".
        if (brace + 1 < text.size() && text[brace + 1] == text[brace]) {
            result += text[brace];
            at = brace + 2;
            continue;
        }
        // The place ends at the first closing brace, even a quoted one, so a format cannot contain
        // it.
        const std::size_t end = text.find('}', brace);
        if (text[brace] == '}' || end == std::string_view::npos) throw FormatError("a brace stands alone");
        result += PlaceText(text.substr(brace + 1, end - brace - 1), values);
        at = end + 1;
    }
    return result;
}

}  // namespace base

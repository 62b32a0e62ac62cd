/*
 * Makes the strings the player reads out of terms, foreign text, numbers and colours. LocFormat
 * without an element looks the term up through ILocalization::Instance() at each call and returns
 * a finished string, which no longer follows the language; the forms for an element hand it the
 * term and values instead. ForeignText and ForeignName both go through Harmless, which takes out
 * what could steer the display. Nothing is kept between calls.
 */
#include "game/util/loc_format.h"

#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <cmath>

#include "engine/draw/font.h"
#include "engine/draw/hex_color.h"
#include "engine/tween/tween.h"
#include "engine/ui/text.h"
#include "game/util/debug.h"
#include "game/util/localization.h"

namespace QX {

// Orders of writing that would go on into the text around it.
static bool IsDirectionOrder(UChar32 letter) {
    return (letter >= 0x202A && letter <= 0x202E) || (letter >= 0x2066 && letter <= 0x2069);
}

// An emoji that is too new for the fonts would be an empty box.
static bool IsUnknownEmoji(UChar32 letter) {
    if (!u_hasBinaryProperty(letter, UCHAR_EXTENDED_PICTOGRAPHIC)) return false;
    std::string utf8;
    return !engine::FontLibrary::Shared().CanShow(icu::UnicodeString(letter).toUTF8String(utf8));
}

static icu::UnicodeString Harmless(std::string_view text, bool withLines) {
    constexpr UChar32 wordJoiner = 0x2060;  // unseen; "<b>" is no tag with it
    constexpr UChar32 flower = 0x273F;
    const auto source =
        icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<int>(text.size())));
    icu::UnicodeString result;
    // Steps by whole code points, so that an emoji of two UTF-16 units is judged as one.
    for (int32_t at = 0; at < source.length(); at = source.moveIndex32(at, 1)) {
        const UChar32 letter = source.char32At(at);
        const bool isLine = letter == '\n' || letter == 0x2028 || letter == 0x2029;
        // Line ends are handled before the control test, which would drop them. A carriage return
        // does fall to that test, so the pair of it and a line feed gives one break.
        if (isLine) result.append(withLines ? UChar32{'\n'} : UChar32{' '});
        // u_iscntrl takes format characters too: a joined emoji comes out as its single parts, and
        // the only word joiners in the result are those added below.
        if (isLine || u_iscntrl(letter) || IsDirectionOrder(letter)) continue;
        if (u_hasBinaryProperty(letter, UCHAR_EMOJI_MODIFIER)) continue;  // line drawings have no skin tone
        result.append(IsUnknownEmoji(letter) ? flower : letter);
        if (letter == '<') result.append(wordJoiner);
    }
    return result;
}

std::string GameUtils::ForeignText(std::string_view text) {
    std::string result;
    return Harmless(text, true).toUTF8String(result);
}

// Trims after Harmless, because line ends at the edges are spaces by then. Code points are
// counted: with 20 allowed, a name of 25 letters becomes 20 and an ellipsis, 21 in all.
std::string GameUtils::ForeignName(std::string_view name, int most) {
    icu::UnicodeString text = Harmless(name, false).trim();
    if (text.countChar32() > most) {
        text.truncate(text.moveIndex32(0, most));
        text.append(UChar32{0x2026});
    }
    std::string result;
    return text.toUTF8String(result);
}

// A missing localization, a missing term and an empty text all end in the red key.
std::string GameUtils::LocFormat(std::string_view key, const std::vector<base::FormatValue>& values) {
    const ILocalization* localization = ILocalization::Instance();
    const std::string text = localization ? localization->FindText(key).value_or("") : "";
    if (text.empty()) return "<color=red>" + std::string(key) + "</color>";
    try {
        return base::Format(text, values);
    } catch (const base::FormatError&) {
        Error("LocFormat: the values do not fit the term \"" + std::string(key) + "\": " + text);
        LogException("LocFormat");
        return text;
    }
}

void GameUtils::LocFormat(engine::Text& element, std::string_view key,
                          std::vector<base::FormatValue> values) {
    element.SetTerm(key, std::move(values));
}

void GameUtils::LocFormatSetParams(engine::Text& element, std::vector<base::FormatValue> values) {
    element.SetTerm(element.Term(), std::move(values));
}

void GameUtils::LocFormatAnimation(engine::Text* element, std::string_view key,
                                   std::vector<base::FormatValue> values) {
    constexpr float SecondsPerCharacter = 0.035f;
    if (!element) return;
    // The term must be set before the count is taken, which is that of the text on the element. 40
    // characters take 1.4 seconds.
    LocFormat(*element, key, std::move(values));
    const int count = element->CharacterCount();
    element->SetVisibleCharacters(0);
    engine::Tween::Value(static_cast<float>(count) * SecondsPerCharacter,
                         [element, count](float share) {
                             element->SetVisibleCharacters(
                                 share < 1 ? static_cast<int>(share * static_cast<float>(count)) : -1);
                         })
        .SetTarget(*element)
        .SetEase(engine::Ease::Linear);
}

void GameUtils::LocSetFont(engine::Text* element, std::string_view text) {
    if (element) element->SetText(text);
}

// An empty text counts here, though LocFormat shows such a term in red.
bool GameUtils::CheckLocKey(std::string_view key) {
    const ILocalization* localization = ILocalization::Instance();
    return localization != nullptr && localization->FindText(key).has_value();
}

bool GameUtils::CheckLocKey(std::string_view key, std::string_view language) {
    const ILocalization* localization = ILocalization::Instance();
    return localization != nullptr && localization->FindText(key, language).has_value();
}

std::string GameUtils::GetSubscriptionLocalization(std::string_view productId, std::string_view price) {
    const bool isSubscription = productId.find("subscription") != std::string_view::npos;
    return isSubscription ? LocFormat("SubscriptionPriceInfo_Week", {price}) : std::string(price);
}

std::string GameUtils::StringConcat(const std::vector<base::FormatValue>& values) {
    std::string text;
    for (const base::FormatValue& value : values) text += base::Format("{0}", {value});
    return text;
}

engine::Color GameUtils::GetColorFromHtmlString(std::string_view text) {
    return engine::ColorFromHex(text).value_or(engine::Color::Clear());
}

// Halves go to the even number: a share of 0.5 is 127.5, becomes 128 and reads 80. The opacity is
// left out.
std::string GameUtils::GetHtmlStringFromColor(const engine::Color& color) {
    const auto part = [](float share) { return static_cast<int>(std::nearbyint(share * 255)); };
    return base::Format("{0:X2}{1:X2}{2:X2}", {part(color.r), part(color.g), part(color.b)});
}

std::string GameUtils::GetRichTextColor(std::string_view digits) {
    return "<color=#" + std::string(digits) + ">";
}
std::string GameUtils::GetRichTextColor(const engine::Color& color) {
    return GetRichTextColor(GetHtmlStringFromColor(color));
}

// Takes each byte as the code point of the same number and writes that in UTF-8: below 0x80 it
// stays as it is, 0xB0 becomes 0xC2 0xB0.
std::string GameUtils::Utf16ToUtf8(std::string_view text) {
    std::string carried;
    for (const char byte : text) {
        const auto code = static_cast<unsigned char>(byte);
        if (code >= 0x80) carried += static_cast<char>(0xC0 | code >> 6);
        carried += static_cast<char>(code >= 0x80 ? 0x80 | (code & 0x3F) : code);
    }
    return carried;
}

// Undoes Utf16ToUtf8, then reads the bytes as Korean: C2 B0 C2 A1 holds the characters B0 and A1,
// ISO-8859-1 makes one byte of each, and EUC-KR reads the two as one syllable.
std::string GameUtils::GetKoreanEncodedString(std::string_view text) {
    const auto characters =
        icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<int>(text.size())));
    std::string bytes(static_cast<std::size_t>(characters.length()), '\0');
    characters.extract(0, characters.length(), bytes.data(), static_cast<std::uint32_t>(bytes.size()),
                       "ISO-8859-1");
    std::string korean;
    return icu::UnicodeString(bytes.data(), static_cast<int>(bytes.size()), "EUC-KR").toUTF8String(korean);
}

std::string GameStaticUtils::ToCostString(int number) {
    // Single precision on purpose: 999999999 has always read 1b.
    const float value = static_cast<float>(number);
    const struct {
        float unit;
        const char* text;
    } steps[] = {{1e9f, "{0:0.#}b"}, {1e6f, "{0:0.#}m"}, {1e3f, "{0:0.#}k"}};
    // The largest unit that fits wins: 999999 is 999.999 thousands and is cut to 999.9k. Below
    // 1000, and for negative numbers, none fits and the number is written out.
    for (const auto& [unit, text] : steps)
        if (value / unit >= 1) return base::Format(text, {std::floor(value / unit * 10) / 10});
    return base::Format("{0:n0}", {number});
}

bool GameStaticUtils::IsAvailableKey(std::string_view key) {
    return !key.empty() && key != "0";
}

}  // namespace QX

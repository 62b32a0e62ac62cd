#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/format.h"
#include "engine/draw/math.h"

namespace engine {
class Text;
}

namespace QX {

// What the player reads: terms with their values put in, numbers, colours.
namespace GameUtils {

// The term's text in the current language with the values in their places. A term without a text shows itself
// in red, so that a missing translation is seen. Values that do not fit are logged, and the text shown bare.
std::string LocFormat(std::string_view key, const std::vector<base::FormatValue>& values = {});
// Shows a term on a text element, which then follows the language.
void LocFormat(engine::Text& element, std::string_view key, std::vector<base::FormatValue> values = {});
// Other values for the term that the element shows already.
void LocFormatSetParams(engine::Text& element, std::vector<base::FormatValue> values);
// Shows a term letter by letter; a missing element is ignored.
void LocFormatAnimation(engine::Text* element, std::string_view key,
                        std::vector<base::FormatValue> values = {});
// Shows a finished text; a missing element is ignored.
void LocSetFont(engine::Text* element, std::string_view text);

// What another player or a letter says, to be shown as it is: without characters that steer a display, and
// with no tags that rich text would follow. A name stands on one line and ends after so many characters.
std::string ForeignText(std::string_view text);
std::string ForeignName(std::string_view name, int most = 20);

// Whether the term has an entry; an empty text counts.
bool CheckLocKey(std::string_view key);
bool CheckLocKey(std::string_view key, std::string_view language);

// The price of a product; a subscription's is one for a week.
std::string GetSubscriptionLocalization(std::string_view productId, std::string_view price);

// All values as texts, one behind the other.
std::string StringConcat(const std::vector<base::FormatValue>& values);

// "#8B4725", also with two more digits for the opacity; anything else is the clear colour.
engine::Color GetColorFromHtmlString(std::string_view text);
// Six capital digits without "#".
std::string GetHtmlStringFromColor(const engine::Color& color);
// The mark after which rich text has this colour.
std::string GetRichTextColor(std::string_view digits);
std::string GetRichTextColor(const engine::Color& color);

// Carries the bytes of a text as one character each.
std::string Utf16ToUtf8(std::string_view text);
// Gives such a text back when its bytes were Korean ones (EUC-KR).
std::string GetKoreanEncodedString(std::string_view text);

}  // namespace GameUtils

namespace GameStaticUtils {

// A short form for large numbers: 1234 reads 1.2k. Cut, never rounded up.
std::string ToCostString(int number);
// In the tables an empty cell or "0" means: no key.
bool IsAvailableKey(std::string_view key);

}  // namespace GameStaticUtils

}  // namespace QX

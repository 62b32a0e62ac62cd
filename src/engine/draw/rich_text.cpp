/*
 * Turns tagged UTF-8 into UTF-16 text and spans that say where boldness or colour changes. Parser
 * looks for angle brackets from left to right; IsTag accepts or refuses what they enclose, and
 * refused pieces stay in the text. For an accepted tag the text before it is added first, then
 * ApplyTag changes the bold counter or the colour stack and opens a span at the text's present
 * length.
 */
#include "engine/draw/rich_text.h"

#include <unicode/unistr.h>

#include <array>
#include <utility>

#include "engine/draw/hex_color.h"

namespace engine {
namespace {

std::optional<Color> NamedColor(std::string_view name) {
    static constexpr std::array<std::pair<std::string_view, unsigned>, 16> names{{
        {"black", 0x000000},
        {"blue", 0x0000ff},
        {"brown", 0xa52a2a},
        {"cyan", 0x00ffff},
        {"green", 0x008000},
        {"grey", 0x808080},
        {"gray", 0x808080},
        {"lime", 0x00ff00},
        {"magenta", 0xff00ff},
        {"navy", 0x000080},
        {"orange", 0xffa500},
        {"purple", 0x800080},
        {"red", 0xff0000},
        {"teal", 0x008080},
        {"white", 0xffffff},
        {"yellow", 0xffff00},
    }};
    // Names match exactly: "Red" is unknown, so its tag stays visible as text.
    for (const auto& [known, rgb] : names)
        if (known == name) return Color::FromRgb(rgb);
    return std::nullopt;
}

std::optional<Color> ParseColor(std::string_view value) {
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"')
        value = value.substr(1, value.size() - 2);
    return value.starts_with('#') ? ColorFromHex(value) : NamedColor(value);
}

std::u16string ToUtf16(std::string_view utf8) {
    const auto text =
        icu::UnicodeString::fromUTF8(icu::StringPiece(utf8.data(), static_cast<int>(utf8.size())));
    return {text.getBuffer(), static_cast<size_t>(text.length())};
}

class Parser {
  public:
    explicit Parser(std::string_view source) : source_(source) {}

    RichText Run() {
        size_t plainStart = 0;
        size_t at = 0;
        // Gives even an empty source its span at 0.
        AddSpan();
        while ((at = source_.find('<', at)) != std::string_view::npos) {
            const size_t end = source_.find('>', at);
            // With no '>' left, no later '<' can be closed either.
            if (end == std::string_view::npos) break;
            const size_t plainEnd = at;
            if (!IsTag(source_.substr(at + 1, end - at - 1))) {
                // Moves on by one character, not behind the '>': in "a < <b>" the first try is "
                // <b", and the real tag starts inside it.
                ++at;
                continue;
            }
            // Must come before ApplyTag, because AddSpan takes the length of the text as the new
            // span's start.
            AddText(source_.substr(plainStart, plainEnd - plainStart));
            ApplyTag(source_.substr(at + 1, end - at - 1));
            plainStart = at = end + 1;
        }
        AddText(source_.substr(plainStart));
        return std::move(result_);
    }

  private:
    static bool IsTag(std::string_view tag) {
        if (tag == "b" || tag == "/b" || tag == "/color") return true;
        return tag.starts_with("color=") && ParseColor(tag.substr(6));
    }

    void ApplyTag(std::string_view tag) {
        // A counter, so tags nest: in "<b><b>x</b>y" the y is still bold. A closing tag too many
        // changes nothing but is removed from the text.
        if (tag == "b") ++bold_;
        if (tag == "/b" && bold_ > 0) --bold_;
        if (tag == "/color" && !colors_.empty()) colors_.pop_back();
        // The dereference relies on IsTag having parsed the same value.
        if (tag.starts_with("color=")) colors_.push_back(*ParseColor(tag.substr(6)));
        AddSpan();
    }

    void AddText(std::string_view utf8) { result_.text += ToUtf16(utf8); }

    void AddSpan() {
        const int start = static_cast<int>(result_.text.size());
        // Tags without text between them share one span, so starts strictly increase:
        // "<b><color=red>x" leaves a single span at 0, bold and red.
        if (!result_.spans.empty() && result_.spans.back().start == start) result_.spans.pop_back();
        result_.spans.push_back(
            {start, bold_ > 0, colors_.empty() ? std::nullopt : std::optional(colors_.back())});
    }

    std::string_view source_;
    RichText result_;
    int bold_ = 0;
    std::vector<Color> colors_;
};

}  // namespace

RichText ParseRichText(std::string_view utf8) {
    return Parser(utf8).Run();
}

RichText PlainText(std::string_view utf8) {
    return {ToUtf16(utf8), {RichText::Span{}}};
}

}  // namespace engine

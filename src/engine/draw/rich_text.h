#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/math.h"

namespace engine {

// Text without its tags, and what the tags said. Known tags: <b> and <color=...> with "#RRGGBB",
// "#RRGGBBAA" or a colour's name. Everything else in angle brackets is ordinary text.
struct RichText {
    struct Span {
        int start = 0;  // up to the next span's start
        bool bold = false;
        std::optional<Color> color;  // none: the label's own
    };

    std::u16string text;
    std::vector<Span> spans;  // never empty, the first starts at 0
};

RichText ParseRichText(std::string_view utf8);
// The same without reading tags.
RichText PlainText(std::string_view utf8);

}  // namespace engine

#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "base/enum_names.h"
#include "engine/draw/math.h"

namespace engine {

class Font;
struct RichText;

#define ENGINE_HORIZONTAL_ALIGNS(X) \
    X(Left, 0)                      \
    X(Center, 1)                    \
    X(Right, 2)
BASE_ENUM(HorizontalAlign, ENGINE_HORIZONTAL_ALIGNS)
#define ENGINE_VERTICAL_ALIGNS(X) \
    X(Top, 0)                     \
    X(Middle, 1)                  \
    X(Bottom, 2)
BASE_ENUM(VerticalAlign, ENGINE_VERTICAL_ALIGNS)

struct TextOutline {
    float width = 0;  // 0: none
    Color color = Color::Black();

    bool operator==(const TextOutline&) const = default;
};

struct TextStyle {
    float size = 40;
    bool bold = false;
    bool rich = true;  // tags are read, see RichText
    bool wrap = true;  // at the width of the area, when it has one
    // Shrinks to `smallestSize` at most until the text fits into the area.
    bool bestFit = false;
    float smallestSize = 10;
    float lineSpacing = 1;
    HorizontalAlign horizontal = HorizontalAlign::Center;
    VerticalAlign vertical = VerticalAlign::Middle;
    Color color = {};
    TextOutline outline = {};

    bool operator==(const TextStyle&) const = default;
};

// Text of any script, broken into lines and placed in a rectangle. Owns its result, so a label keeps one
// and sets it again whenever something may have changed: equal input costs a comparison.
class TextLayout {
  public:
    struct Glyph {
        const Font* font = nullptr;
        uint32_t index = 0;
        int character = 0;  // which visible character, in reading order
        Vec2 position;      // of its origin on the base line
        Color color;
    };

    void Set(std::string_view utf8, const TextStyle& style, const Rect& area);

    const std::vector<Glyph>& Glyphs() const { return glyphs_; }
    const TextStyle& Style() const { return style_; }
    // After best fit.
    float FontSize() const { return fontSize_; }
    // Of the placed lines; what a content fitter asks for.
    Vec2 Size() const { return size_; }
    // Around the placed lines, in the space of the area.
    Rect Bounds() const;
    int LineCount() const { return static_cast<int>(lines_.size()); }
    int CharacterCount() const { return characterCount_; }

  private:
    friend class Painter;

    // A stretch of one paragraph with one font, one direction and one colour, shaped as a whole.
    struct Run {
        int start = 0;
        int end = 0;
        const Font* font = nullptr;
        Color color;
        uint8_t level = 0;  // odd: right to left
        int firstGlyph = 0;
        int lastGlyph = 0;
    };
    // In em, so that the shaping serves every size.
    struct Shaped {
        uint32_t index = 0;
        int start = 0;  // its first text unit
        float advance = 0;
        Vec2 offset;
    };
    struct Line {
        int start = 0;
        int end = 0;  // without trailing spaces
        float width = 0;
    };

    void Shape();
    int ParagraphEnd(int start) const;
    void ShapeParagraph(const RichText& rich, int start, int end);
    void ShapeRun(Run run);
    void FindBreaks();
    void NumberCharacters();
    // Both are false when a word had to be torn apart.
    bool BreakLines(float widest);
    bool BreakParagraph(int start, int end, float widest);
    int EndOfLine(int start, int end, float widest) const;
    void AddLine(int start, int end);
    bool Fits(float size);
    void FitSize();
    void PlaceLines();
    void PlaceLine(const Line& line, Vec2 pen);

    bool wasSet_ = false;
    std::string source_;
    std::string language_;
    TextStyle style_;
    Rect area_;
    float fontSize_ = 0;
    Vec2 size_;
    int characterCount_ = 0;

    std::u16string text_;
    std::vector<Run> runs_;
    std::vector<Shaped> shaped_;
    std::vector<float> advances_;  // em, by text unit
    std::vector<bool> breaks_;     // by text unit: a line may end before it
    std::vector<int> characters_;  // by text unit: the number of its character
    std::vector<Line> lines_;
    std::vector<Glyph> glyphs_;
    // The transform of the last drawing: text at rest is put on whole pixels, moving text is not.
    mutable Affine drawn_;
    mutable bool wasDrawn_ = false;
};

}  // namespace engine

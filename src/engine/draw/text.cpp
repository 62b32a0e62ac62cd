/*
 * Shapes text into glyphs once and then breaks, sizes and places the lines as often as the area or
 * style demands. Shape stores advances in em, so FitSize can try many font sizes by breaking lines
 * again without calling HarfBuzz. PlaceLines comes last, as it needs the final font size and
 * lines. The steps share indices into text_: advances_, breaks_ and characters_ are looked up by
 * the same UTF-16 unit.
 */
#include "engine/draw/text.h"

#include <hb.h>
#include <unicode/ubidi.h>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>

#include <algorithm>
#include <limits>

#include "engine/draw/bidi.h"
#include "engine/draw/font.h"
#include "engine/draw/rich_text.h"

namespace engine {
namespace {

// Shares of the font size, the same for every face: a label must not jump when its language changes.
constexpr float ascent = 1.0f;
constexpr float lineHeight = 1.25f;

// An index at either half of a surrogate pair gives the whole character, so callers may step back
// by one unit.
char32_t CharacterAt(const std::u16string& text, int index) {
    UChar32 character = 0;
    U16_GET(text.data(), 0, index, static_cast<int>(text.size()), character);
    return static_cast<char32_t>(character);
}

// Spaces and marks that belong to the letter before them take its font.
bool FollowsNeighbour(char32_t character) {
    const auto code = static_cast<UChar32>(character);
    return u_isWhitespace(code) || (U_GET_GC_MASK(code) & (U_GC_M_MASK | U_GC_CF_MASK)) != 0;
}

bool IsHangul(char32_t character) {
    return u_getIntPropertyValue(static_cast<UChar32>(character), UCHAR_HANGUL_SYLLABLE_TYPE) !=
           U_HST_NOT_APPLICABLE;
}

float FreeBefore(HorizontalAlign align, float free) {
    return align == HorizontalAlign::Left ? 0 : align == HorizontalAlign::Center ? free / 2 : free;
}

float FreeAbove(VerticalAlign align, float free) {
    return align == VerticalAlign::Top ? 0 : align == VerticalAlign::Middle ? free / 2 : free;
}

// "12 / 30" stays on one line.
bool InsideCounter(const std::u16string& text, size_t at) {
    if (at >= text.size()) return false;
    // Looks back across spaces: in "12 / 30" a break at 5, before the 3, finds the slash at 3.
    // `at` must be above 0.
    const size_t before = text.find_last_not_of(u' ', at - 1);
    return text[at] == u'/' || (before != std::u16string::npos && text[before] == u'/');
}

// Korean lines end at spaces, although the general rules allow any syllable; a number keeps its counting
// word.
bool InsideKoreanWord(const std::u16string& text, size_t at) {
    if (at >= text.size()) return false;
    const int unit = static_cast<int>(at);
    const char32_t before = CharacterAt(text, unit - 1), after = CharacterAt(text, unit);
    // One Hangul side is enough, which keeps a digit with the syllable behind it. Spaces and
    // punctuation are not alphanumeric, so breaks beside them remain.
    return (IsHangul(before) || IsHangul(after)) && u_isalnum(static_cast<UChar32>(before)) &&
           u_isalnum(static_cast<UChar32>(after));
}

// One buffer serves every layout: copy the glyphs out before the next call, and never shape on two
// threads at once.
hb_buffer_t* ReusedBuffer() {
    static hb_buffer_t* const buffer = hb_buffer_create();
    hb_buffer_clear_contents(buffer);
    return buffer;
}

}  // namespace

void TextLayout::Set(std::string_view utf8, const TextStyle& style, const Rect& area) {
    const std::string& language = FontLibrary::Shared().Language();
    // Holds just what Shape depends on. Colour belongs here because runs are split by it; size,
    // wrapping and alignment do not, since shaped widths are in em. It must be worked out before
    // style_ is overwritten.
    const bool sameText = wasSet_ && utf8 == source_ && language == language_ && style.bold == style_.bold &&
                          style.rich == style_.rich && style.color == style_.color;
    if (sameText && style == style_ && area == area_) return;
    style_ = style;
    area_ = area;
    if (!sameText) {
        source_ = utf8;
        language_ = language;
        wasSet_ = true;
        Shape();
    }
    FitSize();
    PlaceLines();
}

void TextLayout::Shape() {
    const RichText rich = style_.rich ? ParseRichText(source_) : PlainText(source_);
    text_ = rich.text;
    runs_.clear();
    shaped_.clear();
    // Zeroed because ShapeRun adds to the entries. Units without a glyph of their own, such as
    // newlines, keep 0.
    advances_.assign(text_.size(), 0);
    const int length = static_cast<int>(text_.size());
    for (int start = 0; start < length;) {
        const int end = ParagraphEnd(start);
        if (end > start) ShapeParagraph(rich, start, end);
        start = end + 1;
    }
    FindBreaks();
    // Reads shaped_, so the paragraphs have to be shaped before.
    NumberCharacters();
}

// Without a further newline find gives npos, the largest value, and min picks the text's length. A
// start equal to the length is allowed.
int TextLayout::ParagraphEnd(int start) const {
    return static_cast<int>(std::min(text_.find(u'\n', static_cast<size_t>(start)), text_.size()));
}

void TextLayout::ShapeParagraph(const RichText& rich, int start, int end) {
    const std::vector<uint8_t> levels = BidiLevels(std::u16string_view(text_).substr(start, end - start));
    size_t span = 0;
    Run run;
    for (int at = start; at < end;) {
        const char32_t character = CharacterAt(text_, at);
        while (span + 1 < rich.spans.size() && rich.spans[span + 1].start <= at) ++span;
        Run next;
        next.start = at;
        // Levels count from the paragraph's start, not from the text's.
        next.level = levels[static_cast<size_t>(at - start)];
        next.color = rich.spans[span].color.value_or(style_.color);
        const bool bold = style_.bold || rich.spans[span].bold;
        // A space or combining mark keeps the run's font if that font has it; otherwise it would
        // split the run and lose its place on the letter.
        next.font = run.font && FollowsNeighbour(character) && run.font->Has(character)
                        ? run.font
                        : FontLibrary::Shared().FontFor(character, bold);
        // A run without a font is one not yet begun. Any change of font, level or colour closes
        // the open run, and the last is closed after the loop.
        if (!run.font || next.font != run.font || next.level != run.level || next.color != run.color) {
            if (run.font) ShapeRun(run);
            run = next;
        }
        at += U16_LENGTH(character);
        run.end = at;
    }
    if (run.font) ShapeRun(run);
}

void TextLayout::ShapeRun(Run run) {
    hb_buffer_t* buffer = ReusedBuffer();
    // Passes the whole text with a range, so HarfBuzz sees the letters around the run for joining,
    // and clusters come back as indices into text_.
    hb_buffer_add_utf16(buffer, reinterpret_cast<const uint16_t*>(text_.data()),
                        static_cast<int>(text_.size()), static_cast<unsigned>(run.start),
                        run.end - run.start);
    // Set before guessing, which fills in only what is still unset, here script and language.
    hb_buffer_set_direction(buffer, run.level % 2 ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(run.font->Shaper(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    const float em = run.font->UnitsPerEm();
    run.firstGlyph = static_cast<int>(shaped_.size());
    for (unsigned i = 0; i < count; ++i) {
        const float advance = static_cast<float>(positions[i].x_advance) / em;
        const Vec2 offset{static_cast<float>(positions[i].x_offset),
                          static_cast<float>(positions[i].y_offset)};
        shaped_.push_back({infos[i].codepoint, static_cast<int>(infos[i].cluster), advance, offset / em});
        // Glyphs of one cluster add up on its first unit. A ligature of two letters has its full
        // width on the first and 0 on the second.
        advances_[infos[i].cluster] += advance;
    }
    run.lastGlyph = static_cast<int>(shaped_.size());
    runs_.push_back(run);
}

void TextLayout::FindBreaks() {
    // One entry more than there are units, because the iterator also reports the end of the text.
    breaks_.assign(text_.size() + 1, false);
    UBreakIterator* breaks = FontLibrary::Shared().LineBreaks();
    UErrorCode status = U_ZERO_ERROR;
    ubrk_setText(breaks, text_.data(), static_cast<int>(text_.size()), &status);
    for (int found = ubrk_first(breaks); found != UBRK_DONE; found = ubrk_next(breaks)) {
        const auto at = static_cast<size_t>(found);
        // The test for 0 comes first, since both helpers look at the unit before `at`.
        breaks_[at] = at > 0 && !InsideKoreanWord(text_, at) && !InsideCounter(text_, at);
    }
}

void TextLayout::NumberCharacters() {
    characters_.assign(text_.size(), 0);
    std::vector<bool> starts(text_.size(), false);
    for (const Shaped& glyph : shaped_) starts[static_cast<size_t>(glyph.start)] = true;
    characterCount_ = 0;
    for (size_t i = 0; i < text_.size(); ++i) {
        characterCount_ += starts[i];
        // Units without a glyph share the number of the character before them: "a\nb" gives 0, 0,
        // 1, and both letters of a ligature get one number. Units before the first glyph get -1.
        characters_[i] = characterCount_ - 1;
    }
}

bool TextLayout::BreakLines(float widest) {
    lines_.clear();
    bool whole = true;
    const int length = static_cast<int>(text_.size());
    // Runs once more at start == length, so empty text has one line and "a\n" has two.
    for (int start = 0; start <= length;) {
        const int end = ParagraphEnd(start);
        whole &= BreakParagraph(start, end, widest);
        start = end + 1;
    }
    return whole;
}

bool TextLayout::BreakParagraph(int start, int end, float widest) {
    bool whole = true;
    // The body runs at least once, which gives an empty paragraph its line. EndOfLine returns more
    // than `start` whenever text is left, so the loop ends.
    do {
        const int lineEnd = EndOfLine(start, end, widest);
        whole &= lineEnd == end || breaks_[static_cast<size_t>(lineEnd)];
        AddLine(start, lineEnd);
        start = lineEnd;
    } while (start < end);
    return whole;
}

// Widths are in em. With 0.5 for each unit of "ab cd" and a widest of 2, the d reaches 2.5 and the
// line ends at the last break, 3, before the c.
int TextLayout::EndOfLine(int start, int end, float widest) const {
    float width = 0;
    int lastBreak = start;
    for (int at = start; at < end; ++at) {
        const auto unit = static_cast<size_t>(at);
        if (breaks_[unit]) lastBreak = at;
        width += advances_[unit];
        // Whitespace may hang over the edge, because AddLine cuts it off the line's end.
        if (width <= widest || u_isWhitespace(text_[unit])) continue;
        if (lastBreak > start) return lastBreak;
        // One word wider than the area: at least one character stays on each line.
        if (characters_[unit] > characters_[static_cast<size_t>(start)]) return at;
    }
    return end;
}

void TextLayout::AddLine(int start, int end) {
    while (end > start && u_isWhitespace(text_[static_cast<size_t>(end - 1)])) --end;
    Line line{start, end};
    for (int at = start; at < end; ++at) line.width += advances_[static_cast<size_t>(at)];
    lines_.push_back(line);
}

// Leaves lines_ broken for the size it tried, so whoever calls it must break again for the size
// finally chosen.
bool TextLayout::Fits(float size) {
    // A hair of tolerance: an area measured from this very text must fit it.
    constexpr float tolerance = 1.0001f;
    // The room in em: an area 200 wide holds about 5 em at size 40.
    const float room = area_.width * tolerance / size;
    // Infinity leaves newlines as the only breaks. With wrapping, a torn word counts as not
    // fitting, so best fit prefers a smaller size.
    const bool whole = BreakLines(style_.wrap ? room : std::numeric_limits<float>::infinity());
    const float height = static_cast<float>(lines_.size()) * lineHeight * style_.lineSpacing * size;
    const bool narrow = std::ranges::all_of(lines_, [room](const Line& line) { return line.width <= room; });
    return whole && narrow && height <= area_.height * tolerance;
}

void TextLayout::FitSize() {
    // At least 1, because widths are divided by it and the clamp below needs its upper bound to be
    // no less than 1.
    fontSize_ = std::max(style_.size, 1.0f);
    if (style_.bestFit && !area_.Empty() && !Fits(fontSize_)) {
        float fitting = std::clamp(style_.smallestSize, 1.0f, fontSize_);
        float tooLarge = fontSize_;
        // Halves the gap until it is at most 0.5: from 10 to 40 that takes six tries. `tooLarge`
        // has always failed, while the starting value of `fitting` is untested.
        while (tooLarge - fitting > 0.5f) {
            const float middle = (fitting + tooLarge) / 2;
            (Fits(middle) ? fitting : tooLarge) = middle;
        }
        fontSize_ = fitting;
        // One line cannot go on below: rather tiny than across what stands beside it.
        if (!style_.wrap && !Fits(fitting))
            for (const Line& line : lines_) fontSize_ = std::min(fontSize_, area_.width / line.width);
    }
    const bool wrapped = style_.wrap && area_.width > 0;
    float widest = wrapped ? area_.width * 1.0001f / fontSize_ : std::numeric_limits<float>::infinity();
    // The last size tried need not be the chosen one, so lines_ is rebuilt here.
    BreakLines(widest);
    const size_t count = lines_.size();
    if (!wrapped || count < 2 || style_.horizontal != HorizontalAlign::Center) return;
    // As many lines, but of about one length: a last word alone in the middle looks lost.
    for (float tooNarrow = 0; widest - tooNarrow > 0.25f;) {
        // `widest` shrinks only to widths that keep the number of lines and tear no word; the
        // others raise `tooNarrow`.
        const float middle = (tooNarrow + widest) / 2;
        (BreakLines(middle) && lines_.size() == count ? widest : tooNarrow) = middle;
    }
    // The last width tried may have been refused, so the lines are broken again at the accepted
    // one.
    BreakLines(widest);
}

Rect TextLayout::Bounds() const {
    const float left = area_.x + FreeBefore(style_.horizontal, area_.width - size_.x);
    // y grows upwards, so the free space is taken off the area's upper edge. In an area from 0 to
    // 100, text 40 high in the middle reaches from 30 to 70.
    const float top = area_.y + area_.height - FreeAbove(style_.vertical, area_.height - size_.y);
    return {left, top - size_.y, size_.x, size_.y};
}

void TextLayout::PlaceLines() {
    const float step = lineHeight * style_.lineSpacing * fontSize_;
    // Must be set before Bounds is called below, which reads it.
    size_ = {0, step * static_cast<float>(lines_.size())};
    for (const Line& line : lines_) size_.x = std::max(size_.x, line.width * fontSize_);

    // Wider spacing goes half above and half below each line.
    const float leading = (step - lineHeight * fontSize_) / 2;
    // At size 40 with spacing 1.5 the step is 75 and the leading 12.5, so the first base line lies
    // 52.5 below the top.
    float baseLine = Bounds().Max().y - leading - ascent * fontSize_;
    glyphs_.clear();
    for (const Line& line : lines_) {
        // Each line is aligned by its own width, not by that of the widest.
        const float left = FreeBefore(style_.horizontal, area_.width - line.width * fontSize_);
        PlaceLine(line, {area_.x + left, baseLine});
        baseLine -= step;
    }
}

void TextLayout::PlaceLine(const Line& line, Vec2 pen) {
    std::vector<const Run*> runs;
    for (const Run& run : runs_)
        if (run.start < line.end && run.end > line.start) runs.push_back(&run);
    std::vector<uint8_t> levels;
    for (const Run* run : runs) levels.push_back(run->level);
    // The order is worked out for each line, since a run broken across lines takes part in each of
    // them separately.
    for (const int position : VisualOrder(levels)) {
        const Run& run = *runs[static_cast<size_t>(position)];
        for (int i = run.firstGlyph; i < run.lastGlyph; ++i) {
            const Shaped& glyph = shaped_[static_cast<size_t>(i)];
            // A run can reach beyond this line. Trailing spaces lie behind line.end too, so they
            // neither appear nor move the pen.
            if (glyph.start < line.start || glyph.start >= line.end) continue;
            const int character = characters_[static_cast<size_t>(glyph.start)];
            // The offset shifts this glyph alone; the pen moves on by the advance, to the right
            // even in right-to-left runs, whose glyphs HarfBuzz returns in visual order.
            glyphs_.push_back({run.font, glyph.index, character, pen + glyph.offset * fontSize_, run.color});
            pen.x += glyph.advance * fontSize_;
        }
    }
}

}  // namespace engine

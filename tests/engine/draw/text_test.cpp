/*
 * Checks how text is broken into lines, ordered, scaled and given glyphs, and how tags in rich
 * text become spans. A layout test calls Set on a TextLayout and then reads its glyphs, line count
 * or size. LinesOf rebuilds the lines from the glyphs, and LineStarts reduces each line to its
 * first character. The font library is shared, so a language set for one case has to be put back.
 */
#include "engine/draw/text.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

#include "engine/draw/font.h"
#include "engine/draw/rich_text.h"

namespace engine {
namespace {

// The characters of each line; lines are told apart by their heights.
std::vector<std::vector<int>> LinesOf(const TextLayout& layout) {
    std::vector<std::vector<int>> lines;
    float height = 0;
    for (const auto& glyph : layout.Glyphs()) {
        // Half a font size of slack keeps small shifts within a line from counting as a break: at
        // size 40 a new line begins once y drops by more than 20.
        if (lines.empty() || glyph.position.y < height - layout.FontSize() / 2) lines.emplace_back();
        height = glyph.position.y;
        lines.back().push_back(glyph.character);
    }
    return lines;
}

// The characters that start a line.
std::vector<int> LineStarts(const char* language, const char* text, float width) {
    FontLibrary::Shared().SetLanguage(language);
    TextLayout layout;
    layout.Set(text, {.size = 40}, {0, 0, width, 0});
    std::vector<int> starts;
    // Glyphs are stored from left to right, which need not be the reading order, so the smallest
    // character marks the start and not the first glyph.
    for (const auto& line : LinesOf(layout)) starts.push_back(*std::ranges::min_element(line));
    FontLibrary::Shared().SetLanguage("en");
    return starts;
}

TEST(TextLayout, BreaksLinesWhereReadersOfTheLanguageExpectIt) {
    EXPECT_EQ(LineStarts("en", "wood and stone", 200), (std::vector{0, 9}));
    // Between words, although the third syllable of the second word would still fit.
    EXPECT_EQ(LineStarts("ko", "나무상자 돌멩이들", 260), (std::vector{0, 5}));
    EXPECT_EQ(LineStarts("ko", "코인 1250개", 200), (std::vector{0, 3}));
    // A comma never starts a line.
    for (float width = 80; width < 300; width += 20)
        EXPECT_THAT(LineStarts("ja", "木の箱箱箱、石", width), testing::Not(testing::Contains(5)));
    // The break falls before 12 and not around the slash, so the fraction stays in one piece.
    EXPECT_EQ(LineStarts("en", "wood 12 / 30", 180), (std::vector{0, 5}));
    // Thai has no spaces between words: a dictionary knows them.
    EXPECT_EQ(LineStarts("th", "ภาษาไทย", 110), (std::vector{0, 4}));
    // Width 0 sets no limit, so only the line breaks split the text. They are not counted as
    // characters, which makes b number 1, and the empty line has no glyph that LinesOf could find.
    EXPECT_EQ(LineStarts("en", "a\n\nb", 0), (std::vector{0, 1}));
}

TEST(TextLayout, CentredLinesHaveAboutOneLength) {
    TextLayout layout;
    const char* const text = "one two one two one two";  // five of the six words fit into the first line
    layout.Set(text, {.size = 40}, {0, 0, 400, 0});
    EXPECT_EQ(layout.LineCount(), 2);
    // Three words and three words: the last line has 11 characters with its spaces. Filling the
    // first line, as Left does below, leaves a single word over.
    EXPECT_EQ(LinesOf(layout).back().size(), 11);
    layout.Set(text, {.size = 40, .horizontal = HorizontalAlign::Left}, {0, 0, 400, 0});
    EXPECT_LT(LinesOf(layout).back().size(), 8);
}

TEST(TextLayout, TearsAWordThatIsWiderThanTheArea) {
    TextLayout layout;
    layout.Set("mmmmmmmmmm", {.size = 40}, {0, 0, 100, 0});
    EXPECT_GT(layout.LineCount(), 3);
    EXPECT_LE(layout.Size().x, 101);
    // Not even one letter fits into a width of 1, yet a line takes at least one, so the layout
    // still comes to an end.
    layout.Set("mm", {.size = 40}, {0, 0, 1, 0});
    EXPECT_EQ(layout.LineCount(), 2);
}

TEST(TextLayout, RunsArabicToTheLeftAndItsNumbersToTheRight) {
    TextLayout layout;
    layout.Set("مرحبا 12 / 30", {}, {});
    std::vector<int> fromTheLeft;
    for (const auto& glyph : layout.Glyphs()) fromTheLeft.push_back(glyph.character);
    // "12 / 30" in reading order, then the greeting from its last letter to its first.
    const std::vector expected{6, 7, 8, 9, 10, 11, 12, 5, 4, 3, 2, 1, 0};
    EXPECT_EQ(fromTheLeft, expected);
}

TEST(TextLayout, BestFitShrinksUntilAllIsInside) {
    const Rect area{10, 20, 200, 60};
    TextLayout layout;
    layout.Set("A rather long label for a small button", {.size = 60, .bestFit = true}, area);
    EXPECT_LT(layout.FontSize(), 60);
    EXPECT_GT(layout.FontSize(), 10);
    EXPECT_LE(layout.Size().x, area.width * 1.001f);
    EXPECT_LE(layout.Size().y, area.height * 1.001f);
    // Best fit only shrinks: a short text keeps the size it was given.
    layout.Set("OK", {.size = 40, .bestFit = true}, area);
    EXPECT_EQ(layout.FontSize(), 40);
}

TEST(TextLayout, AnAreaOfItsOwnSizeKeepsTheTextOnOneLine) {
    TextLayout layout;
    layout.Set("Fits exactly", {}, {});
    const Vec2 size = layout.Size();
    // The measured size comes back as the area, so a rounding error must neither wrap the text nor
    // shrink it.
    layout.Set("Fits exactly", {.bestFit = true}, {0, 0, size.x, size.y});
    EXPECT_EQ(layout.LineCount(), 1);
    EXPECT_EQ(layout.FontSize(), 40);
}

TEST(TextLayout, EveryScriptOfTheGameHasItsLetters) {
    for (const char* text : {"Ähre", "나무", "ไม้", "خشب", "木箱です", "дерево", "gỗ", "×→★"}) {
        TextLayout layout;
        layout.Set(text, {.bold = true}, {});
        ASSERT_FALSE(layout.Glyphs().empty()) << text;
        // Index 0 is a font's glyph for a missing character.
        for (const auto& glyph : layout.Glyphs()) EXPECT_NE(glyph.index, 0u) << text;
    }
}

TEST(RichText, ReadsKnownTagsAndLeavesTheRest) {
    const RichText text = ParseRichText("a<color=#ff0000>b<b>c</b></color> <3 <color=nope> x<y>");
    EXPECT_EQ(text.text, u"abc <3 <color=nope> x<y>");
    ASSERT_EQ(text.spans.size(), 4u);
    // The spans are a, b, c and the rest. The c adds bold and keeps the red of the tag around it;
    // after both closing tags no colour is left.
    EXPECT_EQ(text.spans[1].start, 1);
    EXPECT_EQ(text.spans[1].color, Color::FromRgb(0xff0000));
    EXPECT_TRUE(text.spans[2].bold);
    EXPECT_EQ(text.spans[2].color, text.spans[1].color);
    EXPECT_FALSE(text.spans[3].color.has_value());
    EXPECT_EQ(ParseRichText("<color=red></color>").text, u"");
    // Each invalid byte becomes one character and the unfinished tag stays as text: 2 + 2 = 4.
    EXPECT_EQ(ParseRichText("\xff\xfe<b").text.size(), 4u);
}

}  // namespace
}  // namespace engine

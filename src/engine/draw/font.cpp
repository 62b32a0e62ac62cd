/*
 * Finds a font for each character and keeps the opened ones. A Font opens the same face twice:
 * with HarfBuzz for shaping and character lookup, with FreeType for drawing. The library holds one
 * entry per listed file and weight, sorted by the current language, and FontFor walks them in that
 * order, opening files on the way until one knows the character. SetLanguage sorts the entries
 * again and drops the line break iterator, which LineBreaks then opens anew for the new language.
 */
#include "engine/draw/font.h"

#include <ft2build.h>
#include <hb-ot.h>
#include <hb.h>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <algorithm>
#include <optional>
#include <stdexcept>
#include <utility>

#include "base/log.h"

#include FT_FREETYPE_H

namespace engine {
namespace {

// Created by the first call and never closed, so fonts that are destroyed at the end of the
// process can still release their faces.
FT_Library FreeType() {
    static const FT_Library library = [] {
        FT_Library created = nullptr;
        if (FT_Init_FreeType(&created) != 0) throw std::runtime_error("FreeType cannot start");
        return created;
    }();
    return library;
}

struct FontFile {
    std::string_view regular;
    std::string_view bold;
    // Index within a collection file: the two NotoSansCJK entries name the same files and differ
    // only here.
    int face = 0;
    std::string_view language = {};  // preferred when this is the current language
    float thickening = 0;            // em; for a face that looks thin beside the others
};

constexpr std::string_view fontRoot = "/usr/share/fonts/";

// Rounded, friendly faces first. Quicksand knows Latin only, NanumSquareRound Korean and Cyrillic; the rest
// is there so that no text of any language shows boxes.
constexpr FontFile fontFiles[] = {
    {"truetype/quicksand/Quicksand-Medium.ttf", "truetype/quicksand/Quicksand-Bold.ttf"},
    {"truetype/nanum/NanumSquareRoundR.ttf", "truetype/nanum/NanumSquareRoundB.ttf", 0, "ko", 0.02f},
    {"opentype/noto/NotoSansCJK-Regular.ttc", "opentype/noto/NotoSansCJK-Bold.ttc", 0, "ja"},
    {"opentype/noto/NotoSansCJK-Regular.ttc", "opentype/noto/NotoSansCJK-Bold.ttc", 2, "zh"},
    {"truetype/noto/NotoSans-Regular.ttf", "truetype/noto/NotoSans-Bold.ttf"},
    {"truetype/noto/NotoSansThai-Regular.ttf", "truetype/noto/NotoSansThai-Bold.ttf"},
    {"truetype/noto/NotoSansArabic-Regular.ttf", "truetype/noto/NotoSansArabic-Bold.ttf"},
    {"truetype/noto/NotoSansHebrew-Regular.ttf", "truetype/noto/NotoSansHebrew-Bold.ttf"},
    {"truetype/noto/NotoSansDevanagari-Regular.ttf", "truetype/noto/NotoSansDevanagari-Bold.ttf"},
    {"truetype/noto/NotoSansSymbols2-Regular.ttf", "truetype/noto/NotoSansSymbols2-Regular.ttf"},
    {"truetype/ancient-scripts/Symbola_hint.ttf", "truetype/ancient-scripts/Symbola_hint.ttf"},  // emoji
};

}  // namespace

Font::Font(const std::filesystem::path& file, int faceOfFile, int id, float thickening)
    : id_(id), thickening_(thickening) {
    // Comes before HarfBuzz creates anything: the destructor does not run when a constructor
    // throws, and at this point there is nothing to release.
    if (FT_New_Face(FreeType(), file.c_str(), faceOfFile, &face_) != 0)
        throw std::runtime_error("cannot read the font " + file.string());
    hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
    hb_face_t* face = hb_face_create(blob, static_cast<unsigned>(faceOfFile));
    shaper_ = hb_font_create(face);
    unitsPerEm_ = static_cast<float>(hb_face_get_upem(face));
    // The shaper holds a reference to the face and the face one to the blob, so this gives up only
    // our own references. Both live on until the shaper is destroyed.
    hb_face_destroy(face);
    hb_blob_destroy(blob);
}

Font::~Font() {
    hb_font_destroy(shaper_);
    FT_Done_Face(face_);
}

bool Font::Has(char32_t character) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(shaper_, character, &glyph) != 0;
}

// When tried is set and font is empty, opening failed. The id is the place in the list before
// sorting and stays with the entry, so it can break ties in SortByLanguage.
struct FontLibrary::Entry {
    FontFile file;
    bool bold;
    int id;
    bool tried = false;
    std::optional<Font> font;
};

FontLibrary& FontLibrary::Shared() {
    static FontLibrary library;
    return library;
}

bool FontLibrary::CanShow(std::string_view text) {
    const auto characters =
        icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<int>(text.size())));
    for (int at = 0; at < characters.length(); at = characters.moveIndex32(at, 1)) {
        const UChar32 character = characters.char32At(at);
        // Invisible characters such as joiners need no glyph, so a font without them does no harm.
        if (u_hasBinaryProperty(character, UCHAR_DEFAULT_IGNORABLE_CODE_POINT)) continue;
        const Font* const font = FontFor(static_cast<char32_t>(character), false);
        // FontFor falls back to a font that lacks the character, so getting one proves nothing
        // yet.
        if (!font || !font->Has(static_cast<char32_t>(character))) return false;
    }
    return true;
}

FontLibrary::FontLibrary() {
    // All regular faces come first, then all bold ones: with 11 files the ids are 0 to 10 and 11
    // to 21.
    for (const bool bold : {false, true})
        for (const FontFile& file : fontFiles)
            entries_.push_back(std::make_unique<Entry>(file, bold, static_cast<int>(entries_.size())));
    SortByLanguage();
}

FontLibrary::~FontLibrary() {
    if (lineBreaks_) ubrk_close(lineBreaks_);
}

void FontLibrary::SetLanguage(std::string_view language) {
    if (language == language_) return;
    language_ = language;
    SortByLanguage();
    // The break rules belong to the old language. A pointer that LineBreaks returned earlier is
    // invalid from here on.
    if (lineBreaks_) ubrk_close(lineBreaks_);
    lineBreaks_ = nullptr;
}

int FontLibrary::Rank(const Entry& entry) const {
    // The Latin face stays first in every language; then the language's own.
    if (entry.file.regular == fontFiles[0].regular) return 0;
    // For "zh" the face 2 of NotoSansCJK gets 1 and overtakes face 0, which stands earlier in the
    // table but gets 2. A longer name such as "zh-TW" matches as well.
    const std::string_view own = entry.file.language;
    return !own.empty() && std::string_view(language_).starts_with(own) ? 1 : 2;
}

// The id settles equal ranks, which keeps the order of the table. Only the pointers to the entries
// move, so fonts that were handed out stay where they are.
void FontLibrary::SortByLanguage() {
    std::ranges::sort(entries_, [this](const auto& a, const auto& b) {
        return std::pair(Rank(*a), a->id) < std::pair(Rank(*b), b->id);
    });
}

const Font* FontLibrary::Open(Entry& entry) {
    // A file that failed is not tried again, so it is logged once and not for each character.
    if (entry.tried) return entry.font ? &*entry.font : nullptr;
    entry.tried = true;
    const FontFile& file = entry.file;
    const auto path = std::filesystem::path(fontRoot) / (entry.bold ? file.bold : file.regular);
    try {
        entry.font.emplace(path, file.face, entry.id, file.thickening);
    } catch (const std::exception& error) {
        base::LogError(error.what());
        return nullptr;
    }
    return &*entry.font;
}

// If no font of this weight knows the character, the first one that opens is returned, and its
// glyph for missing characters can be drawn. By then all files of the weight have been tried.
const Font* FontLibrary::FontFor(char32_t character, bool bold) {
    const Font* fallback = nullptr;
    for (const auto& entry : entries_) {
        if (entry->bold != bold) continue;
        const Font* font = Open(*entry);
        if (!font) continue;
        if (font->Has(character)) return font;
        if (!fallback) fallback = font;
    }
    return fallback;
}

UBreakIterator* FontLibrary::LineBreaks() {
    if (lineBreaks_) return lineBreaks_;
    // Japanese readers expect lines to end between phrases, not between any two letters.
    const std::string locale = language_.starts_with("ja") ? "ja@lw=phrase" : language_;
    UErrorCode status = U_ZERO_ERROR;
    // Opened without a text: the caller sets its own. There is one iterator for all callers, so
    // setting a text takes it away from the previous user.
    lineBreaks_ = ubrk_open(UBRK_LINE, locale.c_str(), nullptr, 0, &status);
    if (U_FAILURE(status))
        throw std::runtime_error("no line break rules: " + std::string(u_errorName(status)));
    return lineBreaks_;
}

}  // namespace engine

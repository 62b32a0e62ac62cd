#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct FT_FaceRec_;
struct UBreakIterator;
struct hb_font_t;

namespace engine {

// One face of a font file, for shaping text and for drawing its glyphs.
class Font {
  public:
    // Throws std::runtime_error when the file is no font.
    Font(const std::filesystem::path& file, int faceOfFile, int id, float thickening);
    ~Font();
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    bool Has(char32_t character) const;
    int Id() const { return id_; }
    hb_font_t* Shaper() const { return shaper_; }  // measures in font units
    FT_FaceRec_* Face() const { return face_; }
    float UnitsPerEm() const { return unitsPerEm_; }
    // How much fatter than designed its letters are drawn, in em.
    float Thickening() const { return thickening_; }

  private:
    int id_;
    float thickening_;
    hb_font_t* shaper_ = nullptr;
    FT_FaceRec_* face_ = nullptr;
    float unitsPerEm_ = 1000;
};

// The faces of the process in their order of preference. No single font has all scripts: each character takes
// the first face that knows it. Files are opened when the first character asks for them.
class FontLibrary {
  public:
    static FontLibrary& Shared();

    FontLibrary();
    ~FontLibrary();

    // "en", "ko", "ja", "zh", ...: decides the forms of Chinese characters and where lines may break.
    // Layouts made before keep theirs until they are set again.
    void SetLanguage(std::string_view language);
    const std::string& Language() const { return language_; }

    // Null only when no font at all is installed.
    const Font* FontFor(char32_t character, bool bold);
    bool CanShow(std::string_view text);  // false: some of it would be an empty box
    // Positions where a line may break, for text of the current language.
    UBreakIterator* LineBreaks();

  private:
    struct Entry;

    const Font* Open(Entry& entry);
    int Rank(const Entry& entry) const;
    void SortByLanguage();

    std::string language_ = "en";
    std::vector<std::unique_ptr<Entry>> entries_;
    UBreakIterator* lineBreaks_ = nullptr;
};

}  // namespace engine

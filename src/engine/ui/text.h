#pragma once

#include <memory>
#include <string>

#include "base/observable.h"
#include "engine/draw/text_layout.h"
#include "engine/ui/graphic.h"

namespace engine {

// Where the texts of terms come from. The game sets the one of the process.
class TextSource {
  public:
    virtual ~TextSource() = default;
    virtual std::string TextOf(std::string_view term) const = 0;
    virtual base::Observable<base::Unit> LanguageChanges() = 0;

    static TextSource* Current();
    static void SetCurrent(TextSource* source);
};

// Writing in a rectangle: a finished text, or a term that follows the language.
class Text : public Graphic {
  public:
    const std::string& Content() const { return content_; }
    // Ends the binding to a term.
    void SetText(std::string_view text);
    void SetTerm(std::string_view term);
    const std::string& Term() const { return term_; }

    const TextStyle& Style() const { return style_; }
    void SetStyle(const TextStyle& style);
    void SetFontSize(float size);
    // Only the first characters; negative: all.
    void SetVisibleCharacters(int count) { visibleCharacters_ = count; }
    int CharacterCount() const { return Layout().CharacterCount(); }
    const TextLayout& Layout() const;  // for the present rectangle

    static const base::MemberTable& Members();
    void Construct(base::Container&) override;
    void Draw(Painter& painter, float alpha) override;
    LayoutWish Measure(Axis axis) const override;

  private:
    void ApplyTerm();
};

}  // namespace engine

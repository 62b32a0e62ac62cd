#pragma once

#include <string>
#include <vector>

#include "base/format.h"
#include "base/observable.h"
#include "engine/draw/text.h"
#include "engine/ui/graphic.h"

namespace engine {

// Where the texts of terms come from. The game sets the one of the process.
class TextSource {
  public:
    virtual ~TextSource() = default;
    // The term's text with the values in their places.
    virtual std::string TextOf(std::string_view term, const std::vector<base::FormatValue>& values) const = 0;
    virtual base::Observable<base::Unit> LanguageChanges() const = 0;

    static TextSource* Current();
    static void SetCurrent(TextSource* source);
};

// Writing in a rectangle: a finished text, or a term that follows the language.
class Text : public Graphic {
  public:
    const std::string& Content() const { return text_; }
    void SetText(std::string_view text);  // ends the binding to a term
    const std::string& Term() const { return term_; }
    void SetTerm(std::string_view term, std::vector<base::FormatValue> values = {});

    float FontSize() const { return fontSize_; }
    void SetOutlineColor(Color color) { outlineColor_ = color; }
    void SetBestFit(bool fit) { bestFit_ = fit; }
    void SetRich(bool rich) { rich_ = rich; }  // off: text from outside, in which tags have no meaning

    // Only the first characters, for text that appears letter by letter; negative: all.
    void SetVisibleCharacters(int count) { visibleCharacters_ = count; }
    int CharacterCount() { return Layout().CharacterCount(); }
    const TextLayout& Layout();                 // in the present rectangle
    Vec2 PreferredSize(float width = 0) const;  // with a width: broken into lines
    // Of another text in the same style, on one line, with the spaces at its end.
    float WidthOf(std::string_view text) const;
    HorizontalAlign Horizontal() const { return horizontal_; }

    static void Members(base::MembersOf<Text>& list);
    void OnEnabled() override;
    void OnDisabled() override { language_.End(); }
    void Draw(const DrawPass& pass) override;
    LayoutWish Measure(Axis axis) const override;

  private:
    TextStyle Style() const;
    void ApplyTerm();

    std::string text_, term_;
    std::vector<base::FormatValue> values_;
    float fontSize_ = 40, minSize_ = 16, lineSpacing_ = 1;
    bool bold_ = false, rich_ = true, wrap_ = true, bestFit_ = false;
    HorizontalAlign horizontal_ = HorizontalAlign::Center;
    VerticalAlign vertical_ = VerticalAlign::Middle;
    float outlineWidth_ = 0;
    Color outlineColor_ = Color::Black();
    int visibleCharacters_ = -1;

    TextLayout layout_;
    mutable TextLayout measured_, measuredInWidth_, measuredPart_;
    base::Subscription language_;
};

}  // namespace engine

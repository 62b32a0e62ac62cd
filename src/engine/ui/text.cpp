/*
 * Turns a fixed string or a term into laid-out writing, and measures it for layouts. A term is
 * resolved into text_ when it is set, when the component is enabled and when the language changes,
 * so drawing and measuring read only text_. Drawing and each kind of measuring have a layout
 * object of their own, so that none overwrites another's result.
 */
#include "engine/ui/text.h"

#include <climits>

#include "engine/draw/painter.h"
#include "engine/ui/members.h"

namespace engine {

static TextSource* currentSource = nullptr;

TextSource* TextSource::Current() {
    return currentSource;
}
void TextSource::SetCurrent(TextSource* source) {
    currentSource = source;
}

void Text::SetText(std::string_view text) {
    // Without this, the next language change or enabling would replace the new text with that of
    // the old term.
    term_.clear();
    text_ = text;
}

void Text::SetTerm(std::string_view term, std::vector<base::FormatValue> values) {
    term_ = std::string(term);
    values_ = std::move(values);
    ApplyTerm();
}

void Text::ApplyTerm() {
    // Without a term or a source the present text stays.
    if (!term_.empty() && currentSource) text_ = currentSource->TextOf(term_, values_);
}

void Text::OnEnabled() {
    // The subscription ends while the component is disabled, so a language change in that time is
    // caught up here.
    ApplyTerm();
    if (currentSource) language_ = currentSource->LanguageChanges().Subscribe([this](auto&) { ApplyTerm(); });
}

TextStyle Text::Style() const {
    // The colour goes in opaque because Draw puts its alpha into the tint; a fade thus leaves the
    // style unchanged.
    return {.size = fontSize_,
            .bold = bold_,
            .rich = rich_,
            .wrap = wrap_,
            .bestFit = bestFit_,
            .smallestSize = minSize_,
            .lineSpacing = lineSpacing_,
            .horizontal = horizontal_,
            .vertical = vertical_,
            .color = color_.WithAlpha(1),
            .outline = {outlineWidth_, outlineColor_}};
}

const TextLayout& Text::Layout() {
    layout_.Set(text_, Style(), GetTransform().LocalRect());
    return layout_;
}

Vec2 Text::PreferredSize(float width) const {
    TextStyle style = Style();
    // The wish is for the size at the full font size, so nothing may shrink to fit. A width of 0
    // also turns wrapping off.
    style.bestFit = false;
    style.wrap = width > 0 && wrap_;
    TextLayout& layout = style.wrap ? measuredInWidth_ : measured_;
    layout.Set(text_, style, {0, 0, width, 0});
    return layout.Size();
}

float Text::WidthOf(std::string_view text) const {
    TextStyle style = Style();
    style.bestFit = style.wrap = false;
    const auto width = [&](const std::string& line) {
        measuredPart_.Set(line, style, {});
        return measuredPart_.Size().x;
    };
    return width(std::string(text) + '|') - width("|");  // a line ends before its last spaces
}

void Text::Draw(const DrawPass& pass) {
    if (text_.empty() || color_.a * pass.tint.a <= 0) return;
    pass.painter.DrawText(Layout(), pass.view * GetTransform().LocalToWorld(),
                          pass.tint.WithAlpha(color_.a * pass.tint.a),
                          visibleCharacters_ < 0 ? INT_MAX : visibleCharacters_);
}

LayoutWish Text::Measure(Axis axis) const {
    if (axis == Axis::Horizontal) return {.minimum = 0, .preferred = PreferredSize().x};
    // The height depends on where lines break, so the object's width must be settled before this
    // axis is measured.
    return {.minimum = 0, .preferred = PreferredSize(GetTransform().Size().x).y};
}

void Text::Members(base::MembersOf<Text>& list) {
    list.Add("Text", &Text::text_)
        .Add("Term", &Text::term_)
        .Add("FontSize", &Text::fontSize_)
        .Add("Bold", &Text::bold_)
        .Add("Rich", &Text::rich_)
        .Add("Wrap", &Text::wrap_)
        .Add("BestFit", &Text::bestFit_)
        .Add("MinSize", &Text::minSize_)
        .Add("LineSpacing", &Text::lineSpacing_)
        .Add("Horizontal", &Text::horizontal_)
        .Add("Vertical", &Text::vertical_)
        .Add("OutlineWidth", &Text::outlineWidth_)
        .Add("OutlineColor", &Text::outlineColor_)
        .Add("VisibleCharacters", &Text::visibleCharacters_)
        .Inherit<Graphic>();
}
ENGINE_COMPONENT(Text)

}  // namespace engine

/*
 * Edits one line of UTF-8 text with the keyboard that InputSystem lends out. BeginEdit takes the
 * keyboard, after which text, compositions and keys arrive through OnText, OnComposition and
 * OnEditKey. Typing, pasting and erasing all pass through Insert, which replaces the selection,
 * and then through Change, which stores the text, shows it and tells the listeners. EndEdit merely
 * gives the keyboard back; the closing work is done in OnKeyboardLost, which also runs when
 * another receiver takes over. The caret and the mark must stay within the text and on the borders
 * of characters.
 */
#include "engine/ui/input_field.h"

#include <SDL.h>

#include <algorithm>
#include <memory>

#include "engine/core/app.h"
#include "engine/draw/painter.h"
#include "engine/ui/clipboard.h"
#include "engine/ui/input_system.h"
#include "engine/ui/members.h"

namespace engine {

namespace {

bool ContinuesCharacter(char byte) {
    // In UTF-8 the bytes after the first of a character have the form 10xxxxxx.
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

size_t Next(const std::string& text, size_t at) {
    // Steps over one whole character: in "aé", three bytes long, 1 leads to 3. At the end it stays
    // put.
    if (at < text.size()) ++at;
    while (at < text.size() && ContinuesCharacter(text[at])) ++at;
    return at;
}

size_t Previous(const std::string& text, size_t at) {
    // Goes back to the first byte of the character before: in "aé", 3 leads to 1. At 0 it stays
    // put.
    if (at > 0) --at;
    while (at > 0 && ContinuesCharacter(text[at])) --at;
    return at;
}

// The part of the text that fits into so many UTF-16 units; whole characters only.
std::string_view CutToUnits(std::string_view text, int units) {
    size_t at = 0;
    while (at < text.size()) {
        size_t end = at + 1;
        while (end < text.size() && ContinuesCharacter(text[end])) ++end;
        // A character of four bytes takes two UTF-16 units. Of two such characters with a limit of
        // 3, the first leaves 1 and the second would leave -1, so the cut falls after four bytes.
        units -= end - at == 4 ? 2 : 1;
        if (units < 0) break;
        at = end;
    }
    return text.substr(0, at);
}

int UnitsOf(std::string_view text) {
    int units = 0;
    // Counts first bytes only; 11110xxx begins a character of four bytes, which makes two units.
    for (char byte : text)
        if (!ContinuesCharacter(byte)) units += (static_cast<unsigned char>(byte) & 0xF8) == 0xF0 ? 2 : 1;
    return units;
}

}  // namespace

void InputField::SetText(std::string_view text) {
    std::string cut(limit_ > 0 ? CutToUnits(text, limit_) : text);
    // Read before the move, after which the size of cut cannot be relied on.
    const size_t end = cut.size();
    Change(std::move(cut), end);
}

void InputField::Change(std::string text, size_t caret) {
    // Caret and mark come together, so any change drops the selection.
    caret_ = mark_ = caret;
    const bool changed = text != text_;
    text_ = std::move(text);
    Show();
    // Comes last, so that a listener finds the text, the caret and the label already up to date.
    if (changed) changes_.Emit(text_);
}

void InputField::OnEnabled() {
    if (editAtOnce_) BeginEdit();
}

void InputField::BeginEdit() {
    InputSystem* input = InputSystem::Instance();
    if (!input || !IsInteractable() || !IsActiveAndEnabled()) return;
    editing_ = true;
    MoveCaret(text_.size(), false);
    input->TakeKeyboard(*this, GetTransform().WorldRect());
    Show();
}

void InputField::EndEdit() {
    // editing_ stays set here; OnKeyboardLost needs it to know that an edit is to be closed.
    if (InputSystem* input = InputSystem::Instance(); input && editing_) input->ReleaseKeyboard(*this);
}

void InputField::OnKeyboardLost() {
    // The first call clears the flag and a further one returns here, so one edit reports its end
    // once.
    if (!std::exchange(editing_, false)) return;
    // A syllable that is still being composed is written already in its player's eyes.
    if (!composition_.empty()) Insert(std::exchange(composition_, {}));
    // With editing_ now off, the placeholder of an empty field comes back.
    Show();
    endEdits_.Emit(text_);
}

void InputField::OnPointerClick(PointerEvent&) {
    if (!editing_) BeginEdit();
}

void InputField::OnText(std::string_view text) {
    // The finished text replaces the composition; left in place, Show would display both.
    composition_.clear();
    Insert(text);
}

void InputField::OnComposition(std::string_view text) {
    composition_ = text;
    Show();
}

void InputField::Insert(std::string_view text) {
    std::string line(text);
    // Drops control characters such as the line breaks and tabs of a pasted text. Compared as
    // signed, the bytes of non-ASCII characters could be negative and would be dropped too.
    std::erase_if(line, [](char one) { return static_cast<unsigned char>(one) < ' '; });
    // first and last are references to caret_ and mark_ themselves, so they must be read before
    // Change sets those.
    const auto [first, last] = std::minmax(caret_, mark_);
    std::string rest = text_.substr(0, first) + text_.substr(last);
    // What is selected makes room. With a limit of 10 and 8 units of text, 3 of them selected, the
    // rest is 5 and up to 5 units fit.
    if (limit_ > 0) line = CutToUnits(line, std::max(0, limit_ - UnitsOf(rest)));
    Change(rest.insert(first, line), first + line.size());
}

bool InputField::EraseSelection() {
    if (caret_ == mark_) return false;
    // Inserting nothing over the selection removes it, and the listeners hear of it through
    // Change.
    Insert("");
    return true;
}

void InputField::MoveCaret(size_t to, bool selecting) {
    caret_ = to;
    // The mark stays where the selecting began, while the caret moves on.
    if (!selecting) mark_ = to;
}

void InputField::CopySelection() const {
    const auto [first, last] = std::minmax(caret_, mark_);
    if (first != last) CopyToClipboard(text_.substr(first, last - first));
}

void InputField::OnEditKey(EditKey key, bool selecting) {
    if (!composition_.empty()) return;  // these keys belong to the input method now
    switch (key) {
        case EditKey::Left:
            return MoveCaret(Previous(text_, caret_), selecting);
        case EditKey::Right:
            return MoveCaret(Next(text_, caret_), selecting);
        case EditKey::Home:
            return MoveCaret(0, selecting);
        case EditKey::End:
            return MoveCaret(text_.size(), selecting);
        case EditKey::SelectAll:
            mark_ = 0, caret_ = text_.size();
            return;
        case EditKey::Backspace:
            // With nothing selected, the character before the caret is selected first. At the
            // start of the text that selects nothing, and nothing is erased.
            if (caret_ == mark_) mark_ = Previous(text_, caret_);
            EraseSelection();
            return;
        case EditKey::Delete:
            if (caret_ == mark_) mark_ = Next(text_, caret_);
            EraseSelection();
            return;
        case EditKey::Copy:
            return CopySelection();
        case EditKey::Cut:
            CopySelection(), EraseSelection();
            return;
        case EditKey::Paste: {
            // SDL hands over its own copy of the text, which has to go back through SDL_free.
            const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
            if (text) Insert(text.get());
            return;
        }
        case EditKey::Enter:
            return EndEdit();
    }
}

void InputField::Show() {
    if (label_) {
        label_->SetRich(false);
        label_->SetBestFit(true);  // a long text stays within its field
        // The composition is shown at the caret but is not part of text_ yet. insert throws if
        // caret_ lies beyond the text, so whoever shortens text_ must set the caret as well.
        label_->SetText(std::string(text_).insert(caret_, composition_));
    }
    if (placeholder_) placeholder_->SetActive(text_.empty() && composition_.empty() && !editing_);
}

float InputField::PlaceOf(size_t offset) const {
    const Rect area = label_->GetTransform().LocalRect();
    Text& label = *label_;
    const float unfitted = label.PreferredSize().x;
    const float whole = std::min(unfitted, label.Layout().Size().x);
    // Best fit may shrink the label, so widths are scaled by the same share. If 300 shrinks to
    // 200, a beginning 150 wide ends at 100; centred in an area 240 wide from x 0, that is 20 +
    // 100 = 120.
    const float fitted = unfitted > 0 ? whole / unfitted : 1;
    const float before = fitted * label.WidthOf(std::string_view(label.Content()).substr(0, offset));
    switch (label.Horizontal()) {
        case HorizontalAlign::Left:
            return area.x + before;
        case HorizontalAlign::Center:
            return area.x + (area.width - whole) / 2 + before;
        case HorizontalAlign::Right:
            return area.x + area.width - whole + before;
    }
    return area.x;
}

void InputField::Draw(const DrawPass& pass) {
    if (!editing_ || !label_) return;
    const Affine place = pass.view * label_->GetTransform().LocalToWorld();
    const float height = label_->FontSize() * 1.2f;
    const float bottom = label_->GetTransform().LocalRect().Center().y - height / 2;
    // The label holds the composition at the caret, so the caret is drawn behind it.
    const float caret = PlaceOf(caret_ + composition_.size());
    if (caret_ != mark_) {
        const auto [left, right] = std::minmax(caret, PlaceOf(mark_));
        pass.painter.DrawRect(place, {left, bottom, right - left, height},
                              Color{0.4f, 0.65f, 1, 0.4f} * pass.tint);
    }
    // The caret blinks: 0.6 of each second it is seen. Unscaled time keeps this apart from the
    // speed of the game.
    if (std::fmod(App::Instance()->UnscaledTime(), 1.0) < 0.6)
        pass.painter.DrawRect(place, {caret, bottom, 3, height}, label_->GetColor() * pass.tint);
}

void InputField::Members(base::MembersOf<InputField>& list) {
    list.Add("Label", &InputField::label_)
        .Add("Placeholder", &InputField::placeholder_)
        .Add("Text", &InputField::text_)
        .Add("Limit", &InputField::limit_)
        .Add("EditAtOnce", &InputField::editAtOnce_)
        .Inherit<Control>();
}
ENGINE_COMPONENT(InputField)

}  // namespace engine

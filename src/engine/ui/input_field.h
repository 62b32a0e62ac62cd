#pragma once

#include <string>

#include "engine/ui/button.h"
#include "engine/ui/text.h"

namespace engine {

// One line that a person types. Takes the keyboard when tapped, or with EditAtOnce as soon as it is seen.
// Enter, a tap elsewhere, a cover that opens or switching it off end the editing, each edit exactly once.
class InputField : public Control, public IPointerDown, public IPointerClick, public ITextReceiver {
  public:
    const std::string& Content() const { return text_; }
    void SetText(std::string_view text);          // cut to the limit; tells the receivers when it changes
    void SetLimit(int units) { limit_ = units; }  // in UTF-16 units, as other devices count; 0: none
    void BeginEdit();
    void EndEdit();
    base::Observable<std::string> Changes() const { return changes_.AsObservable(); }
    base::Observable<std::string> EndEdits() const { return endEdits_.AsObservable(); }

    static void Members(base::MembersOf<InputField>& list);
    void Construct(base::Container&) override { Show(); }
    void OnEnabled() override;
    void OnDisabled() override { EndEdit(); }
    void OnPointerDown(PointerEvent&) override {}
    void OnPointerClick(PointerEvent&) override;
    void OnText(std::string_view text) override;
    void OnComposition(std::string_view text) override;
    void OnEditKey(EditKey key, bool selecting) override;
    void OnKeyboardLost() override;
    void Draw(const DrawPass& pass) override;

  private:
    void Insert(std::string_view text);
    void MoveCaret(size_t to, bool selecting);
    bool EraseSelection();
    void CopySelection() const;
    void Change(std::string text, size_t caret);
    void Show();
    float PlaceOf(size_t offset) const;  // x of a text position, in the label's units

    Ref<Text> label_;
    Ref<Object> placeholder_;
    int limit_ = 0;
    bool editAtOnce_ = false;
    std::string text_, composition_;
    size_t caret_ = 0, mark_ = 0;  // byte offsets; what lies between them is selected
    bool editing_ = false;
    base::Subject<std::string> changes_, endEdits_;
};

}  // namespace engine

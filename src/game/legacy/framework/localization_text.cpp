/*
 * Looks up terms in the shared localization instance and puts the translations into a Text
 * component. SetText leaves the old text when its key has no translation, while SetNewText writes
 * whatever the lookup gives, so an unknown term blanks the text. The target is settled in
 * OnCreated, on which the setters rely.
 */
#include "game/legacy/framework/localization_text.h"

#include <stdexcept>

#include "engine/ui/members.h"
#include "game/util/localization.h"

namespace Legacy {

std::string LocalizationText::GetText(std::string_view term) {
    const QX::ILocalization* const texts = QX::ILocalization::Instance();
    return texts ? texts->FindText(term).value_or("") : "";
}

void UILocalization::Members(base::MembersOf<UILocalization>& list) {
    list.Add("TargetText", &UILocalization::targetText_).Add("Key", &UILocalization::key_);
}

void UILocalization::OnCreated() {
    // A target that was already assigned wins; otherwise the Text on the same object is taken.
    if (!targetText_) targetText_ = GetObject().Get<engine::Text>();
    if (!targetText_) throw std::invalid_argument("You must insert Text component");
}

void UILocalization::SetText() {
    if (LocalizationText::GetText(key_).empty()) return;
    SetNewText(key_);
}

void UILocalization::SetText(const std::vector<base::FormatValue>& values) {
    const std::string text = LocalizationText::GetText(key_);
    if (text.empty()) return;
    targetText_->SetText(base::Format(text, values));
    SetBestFit(*targetText_);
}

void UILocalization::SetNewText(std::string_view term) {
    targetText_->SetText(LocalizationText::GetText(term));
    SetBestFit(*targetText_);
}

void UILocalization::SetBestFit(const engine::Text& element) {
    // An empty content leaves the fit setting as it was.
    if (!element.Content().empty()) targetText_->SetBestFit(true);
}

ENGINE_COMPONENT(UILocalization)

}  // namespace Legacy

#pragma once

#include <string>
#include <vector>

#include "engine/ui/text.h"

namespace Legacy {

namespace LocalizationText {
std::string GetText(std::string_view term);  // in the current language; empty when it has none
}

// Writes a term's translation into a text, sized to fit.
class UILocalization final : public engine::Component {
  public:
    engine::Text* Text() const { return targetText_.Get(); }
    const std::string& Key() const { return key_; }

    void SetText();  // an empty translation leaves what is there
    void SetText(const std::vector<base::FormatValue>& values);
    void SetNewText(std::string_view term);
    void SetBestFit(const engine::Text& element);

    static void Members(base::MembersOf<UILocalization>& list);
    void OnCreated() override;

  private:
    engine::Ref<engine::Text> targetText_;
    std::string key_;
};

}  // namespace Legacy

#pragma once

#include <string_view>

#include "engine/ui/text.h"

namespace QX {

// Writing that fades in whenever it says something new.
class TextTransition final : public engine::Text {
  public:
    const std::string& text() const { return Content(); }
    void SetText(std::string_view value);
    void SetTextValue(std::string_view value) { Text::SetText(value); }

    static void Members(base::MembersOf<TextTransition>& list);
    void OnDisabled() override;
};

}  // namespace QX

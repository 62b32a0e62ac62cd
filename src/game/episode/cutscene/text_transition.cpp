#include "game/episode/cutscene/text_transition.h"

#include "engine/ui/members.h"
#include "game/ui/misc/fade.h"

namespace QX {

void TextTransition::SetText(std::string_view value) {
    if (value == Content()) return;
    engine::KillTweens(*this);
    SetTextValue(value);
    SetAlpha(0);
    JustFade(*this, true, 0.2f);
}

// A label that is switched off half faded would stay so.
void TextTransition::OnDisabled() {
    Text::OnDisabled();
    engine::KillTweens(*this);
    SetAlpha(1);
}

void TextTransition::Members(base::MembersOf<TextTransition>& list) {
    list.Inherit<engine::Text>();
}
ENGINE_COMPONENT(TextTransition)

}  // namespace QX

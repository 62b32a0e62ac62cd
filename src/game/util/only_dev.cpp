/*
 * Writes "DEV" on its text, if it has one, and destroys its own object on creation.
 */
#include "game/util/only_dev.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"

namespace QX {

void OnlyDev::OnCreated() {
    if (_text) _text->SetText("DEV");
    GetObject().Destroy();
}

void OnlyDev::Members(base::MembersOf<OnlyDev>& list) {
    list.Add("_text", &OnlyDev::_text);
}
ENGINE_COMPONENT(OnlyDev)

}  // namespace QX

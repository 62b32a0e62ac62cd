#include "game/util/only_dev.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"

namespace QX {

void OnlyDev::OnCreated() {
    if (_text) _text->SetText("DEV");
    GetObject().Destroy();
}

const base::MemberTable& OnlyDev::Members() {
    static const base::MemberTable table = base::MembersOf<OnlyDev>().Add("_text", &OnlyDev::_text).Table();
    return table;
}
ENGINE_COMPONENT(OnlyDev)

}  // namespace QX

/*
 * Fills the Title_Version term with the version once, when the component starts.
 */
#include "game/boot/title/text_version.h"

#include "engine/ui/text.h"
#include "game/util/static_set.h"

namespace QX {

ENGINE_COMPONENT(TextVersion)

void TextVersion::OnStart() {
    GetObject().Need<engine::Text>().SetTerm("Title_Version", {StaticSet::Version});
}

}  // namespace QX

#include "game/ui/misc/zen_binding.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"

namespace QX {

void ZenBinding::Construct(base::Container& scene) {
    scene.Single<engine::Object>().Instance(GetObject()).Id(id_);
}

const base::MemberTable& ZenBinding::Members() {
    static const base::MemberTable table = base::MembersOf<ZenBinding>().Add("Id", &ZenBinding::id_).Table();
    return table;
}
ENGINE_COMPONENT(ZenBinding)

}  // namespace QX

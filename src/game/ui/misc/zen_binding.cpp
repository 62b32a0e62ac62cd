/*
 * Enters its object in the scene's container; the id from the member list tells apart objects of
 * the same type.
 */
#include "game/ui/misc/zen_binding.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"

namespace QX {

void ZenBinding::Construct(base::Container& scene) {
    scene.Single<engine::Object>().Instance(GetObject()).Id(id_);
}

void ZenBinding::Members(base::MembersOf<ZenBinding>& list) {
    list.Add("Id", &ZenBinding::id_);
}
ENGINE_COMPONENT(ZenBinding)

}  // namespace QX

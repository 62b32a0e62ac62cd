/*
 * Squeezes the object's width to imitate wing beats, in a cycle of 2.4 seconds: 1.8 of beating,
 * then 0.6 at rest.
 */
#include "game/ui/misc/flutter.h"

#include <cmath>

#include "engine/core/app.h"
#include "engine/core/object.h"

namespace QX {

void Flutter::OnUpdate() {
    const auto time = static_cast<float>(std::fmod(GetScene().GetApp().Time(), 2.4));
    const float fold = time < 1.8f ? std::abs(std::sin(time * 14)) : 0;
    // At a full fold of 1 the width is 0.35; at 0 it is whole. The height never changes.
    GetTransform().SetScale(engine::Vec2{1 - 0.65f * fold, 1});
}

ENGINE_COMPONENT(Flutter)

}  // namespace QX

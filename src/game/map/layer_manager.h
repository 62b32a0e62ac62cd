#pragma once

#include "engine/core/object.h"
#include "game/util/scene_objects.h"

namespace QX {

// The kinds of things on the grounds. Developers can hide some of them.
namespace LayerManager {

inline constexpr int ModelLayer = 1;  // people
inline constexpr int ObjectLayer = 2;
inline constexpr int GroundLayer = 3;
inline constexpr int MarkLayer = 4;  // of quests

inline void SetLayerRecursively(engine::Object& object, bool prechecking) {
    if (!prechecking || object.Layer() != ObjectLayer) GameUtils::SetLayerRecursively(object, ObjectLayer);
}
inline void SetModelLayerRecursively(engine::Object& object) {
    GameUtils::SetLayerRecursively(object, ModelLayer);
}

}  // namespace LayerManager

}  // namespace QX

#pragma once

#include <string_view>

#include "base/task.h"
#include "engine/core/object.h"
#include "engine/core/template.h"
#include "engine/tween/tween.h"

namespace Legacy::LobbyEffects {

// Eleven quick steps to both sides of a place, and back to it.
void AppendShake(engine::Tween& sequence, engine::Object& object, float x);
// Stays at a place for so long.
void AppendHold(engine::Tween& sequence, engine::Object& object, float x, float seconds);

// So many things fly one after another from the middle of the `from` object to the target. Then 0.8 s pass.
base::Task<> FlyTo(const engine::Template* effect, int count, engine::Object& from, engine::Vec2 worldTarget);

// One of the scene's popups, which waits for its turn or not.
enum class When { Now, AfterActive };
void ShowConnectionLost(When when);

}  // namespace Legacy::LobbyEffects

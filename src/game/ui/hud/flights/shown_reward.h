#pragma once

#include "engine/draw/math.h"
#include "engine/draw/sprite.h"
#include "game/data/economy/reward.h"

namespace QX {
class GetEffectManager;
}

// How a reward looks, and how the player sees it arrive. Nothing here grants anything.
namespace QX::ShownReward {

const engine::Sprite* Icon(const Reward& reward);  // null for an unknown one
// From there to where it now is.
void Fly(GetEffectManager& effects, const Reward& reward, engine::Vec2 from, bool toEventBoard = false);

}  // namespace QX::ShownReward

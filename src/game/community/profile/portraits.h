#pragma once

#include <string_view>

#include "engine/draw/sprite.h"
#include "game/community/friends_manager.h"

// The faces that stand for people. A key is the name of one.
namespace QX::Portraits {

inline constexpr std::string_view Usual = "Milvi";  // of a player who has chosen none

// The one that he has, else his own when he is of the village, else a plant that stays the same for him.
const engine::Sprite* Of(const ListedFriend& listed);

}  // namespace QX::Portraits

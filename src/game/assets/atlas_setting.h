#pragma once

#include <string>
#include <string_view>

#include "base/enum_names.h"
#include "engine/ui/image.h"
#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"

namespace QX {

#define ATLAS_TYPES(X)  \
    X(InGame, 0)        \
    X(Shop, 1)          \
    X(EventCustomer, 2) \
    X(OutGame, 3)       \
    X(Lobby, 4)         \
    X(Episode, 5)
// The atlases that the tables name sprites of; each is called like its type.
BASE_ENUM(AtlasType, ATLAS_TYPES)

// Pictures by the names that the tables know them by. A missing one is null.
namespace AtlasSetting {

const engine::Sprite* GetSprite(AtlasType type, std::string_view spriteName);
const engine::Sprite* GetItemIcon(ItemType type);
const engine::Sprite* GetEpisodeBg(std::string_view name);
const engine::Sprite* GetFace(std::string_view person);
inline const engine::Sprite* GetShopIcon(std::string_view key) {
    return GetSprite(AtlasType::Shop, key);
}
inline const engine::Sprite* GetEventCustomer(std::string_view key) {
    return GetSprite(AtlasType::EventCustomer, key);
}
inline const engine::Sprite* GetOutGameIcon(std::string_view key) {
    return GetSprite(AtlasType::OutGame, key);
}
inline const engine::Sprite* GetLobbyObject(std::string_view key) {
    return GetSprite(AtlasType::Lobby, key);
}
// A heap of coins or diamonds as the shop shows it, or the item that stands for so much. Null for None.
const engine::Sprite* GetCurrencyIcon(Currencies currency, int count);

// At the end of the frame, when the size of the image's parent is known: in the sprite's own size and around
// its pivot, or made smaller when it is too high for the parent.
void SetItemIcon(ItemType type, engine::Image* image);

}  // namespace AtlasSetting

}  // namespace QX

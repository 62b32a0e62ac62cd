/*
 * Decides by chance whether an event item would appear, and turns event items into coins. With no
 * event to belong to, the lookups by item and by category come back empty.
 */
#include "game/events/in_game_event_manager.h"

#include <stdexcept>

#include "game/data/enums/item_names.h"
#include "game/util/random.h"

namespace QX {

static float ChanceOf(CreateType type) {
    switch (type) {
        case CreateType::Merge:
            return 0.08F;
        case CreateType::Product:
            return 0.2F;
    }
    throw std::out_of_range("createType");
}

bool InGameEventManager::IsRandomCreate(CreateType type) const {
    // A draw of 0.05 passes for Merge with its 0.08, a draw of 0.5 does not.
    return ChanceOf(type) >= GameUtils::RandomRange(0.0F, 1.0F);
}

// Draws all the same: what a board gives later must not depend on whether an event runs.
ItemType InGameEventManager::GetRandomCreate(CreateType type) {
    IsRandomCreate(type);
    return {};
}

std::optional<int> InGameEventManager::GetEventFromItem(ItemType type) const {
    return GetEventFromItemCategory(DataItem::GetCategory(type));
}
std::optional<int> InGameEventManager::GetEventFromItemCategory(ItemCategory) const {
    return {};
}

ItemType InGameEventManager::GetExpireReplace(ItemType type) const {
    const int level = DataItem::GetLevel(type);
    if (level < 1 || level > 5) return ItemType::Gold_06;
    // Level 3 gives Gold_01 + 2. This needs Gold_01 to Gold_05 to have consecutive values.
    return static_cast<ItemType>(static_cast<int>(ItemType::Gold_01) + level - 1);
}

}  // namespace QX

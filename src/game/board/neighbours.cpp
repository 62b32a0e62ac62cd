/*
 * Answers Gold_06 for any item type unless an owner overrides it.
 */
#include "game/board/neighbours.h"

#include "game/data/enums/item_names.h"

namespace QX {

ItemType IInGameEventManager::GetExpireReplace(ItemType) const {
    return ItemType::Gold_06;
}

}  // namespace QX

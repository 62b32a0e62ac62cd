#pragma once

#include "game/data/enums/item_type.h"
#include "game/data/enums/item_type_list.h"

// Every item and category by name, for those who mean a certain one.
namespace QX {

#define ITEM_CATEGORY_ENTRY(X, name, number, levels) X(name, number)
#define ITEM_CATEGORY_LIST(X) ITEM_CATEGORIES(ITEM_CATEGORY_ENTRY, X)
enum class ItemCategory : int { ITEM_CATEGORY_LIST(BASE_ENUM_VALUE) };

#define ITEM_TYPE_ENTRIES(X, name, number, levels) ITEM_LEVELS_##levels(X, name, number)
#define ITEM_TYPE_LIST(X) ITEM_CATEGORIES(ITEM_TYPE_ENTRIES, X)
enum class ItemType : int { ITEM_TYPE_LIST(BASE_ENUM_VALUE) };

}  // namespace QX

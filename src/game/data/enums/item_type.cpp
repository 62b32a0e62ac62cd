/*
 * Builds the name tables of both item enums from the one list in item_type_list.h, so numbers and
 * names cannot drift apart.
 */
#include "game/data/enums/item_type.h"

#include "game/data/enums/item_names.h"

namespace QX {

base::EnumNames& EnumNamesOf(ItemCategory) {
    using Self = ItemCategory;
    static constexpr base::EnumEntry entries[] = {ITEM_CATEGORY_LIST(BASE_ENUM_ENTRY)};
    // Built on the first call and then shared by all callers.
    static base::EnumNames names(entries, std::size(entries));
    return names;
}

base::EnumNames& EnumNamesOf(ItemType) {
    using Self = ItemType;
    static constexpr base::EnumEntry entries[] = {ITEM_TYPE_LIST(BASE_ENUM_ENTRY)};
    static base::EnumNames names(entries, std::size(entries));
    return names;
}

bool DataItem::IsFlowerGardenFixedItem(ItemType type) {
    // Rounding to the category covers every level: 30361 becomes 30360, Flower_Water_Product.
    const ItemCategory category = GetCategory(type);
    return category == ItemCategory::Flower_Water_Product || category == ItemCategory::Flower_Soil_Product ||
           category == ItemCategory::Flower_pot_Product || category == ItemCategory::Flower_light_Product;
}

}  // namespace QX

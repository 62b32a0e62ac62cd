#pragma once

#include <string>

#include "engine/ui/image.h"
#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"

// The pictures of items and balances.
namespace QX::ItemPicture {

// Within the element's own rectangle. A missing element is ignored.
void Set(engine::Image* image, ItemType type);

// "Atlas/Name" of the picture for an amount; empty for no currency.
std::string NameOf(Currencies currency, int count);

}  // namespace QX::ItemPicture

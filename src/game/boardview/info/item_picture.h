#pragma once

#include <string>

#include "engine/ui/image.h"
#include "game/data/enums/currencies.h"
#include "game/data/enums/item_type.h"

// The pictures of items and balances.
namespace QX::ItemPicture {

const engine::Sprite* Find(ItemType type);  // null, with a line in the log, when there is none
void Set(engine::Image* image, ItemType type);  // a missing element is ignored

// "Atlas/Name" of the picture for an amount; empty for no currency.
std::string NameOf(Currencies currency, int count);

}  // namespace QX::ItemPicture

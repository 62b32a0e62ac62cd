#pragma once

#include "engine/ui/image.h"
#include "game/data/enums/item_type.h"

namespace QX::ItemPicture {

// Shows an item within the element's own rectangle. A missing element is ignored.
void Set(engine::Image* image, ItemType type);

}  // namespace QX::ItemPicture

/*
 * Looks up the icon of an item type and hands it to the image.
 */
#include "game/boardview/info/item_picture.h"

#include "game/assets/atlas_setting.h"

namespace QX::ItemPicture {

void Set(engine::Image* image, ItemType type) {
    if (image) image->SetSprite(AtlasSetting::GetItemIcon(type));
}

}  // namespace QX::ItemPicture

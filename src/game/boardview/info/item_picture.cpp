#include "game/boardview/info/item_picture.h"

#include "game/assets/atlas_setting.h"
#include "game/data/data_currencies.h"
#include "game/data/tables/data_item.h"

namespace QX::ItemPicture {

void Set(engine::Image* image, ItemType type) {
    if (image) image->SetSprite(AtlasSetting::GetItemIcon(type));
}

std::string NameOf(Currencies currency, int count) {
    switch (currency) {
        case Currencies::Coin:
            return "Shop/" + DataCurrencies::GetCoinShopIcon(count);
        case Currencies::Diamond:
            return "Shop/" + DataCurrencies::GetDiamondShopIcon(count);
        case Currencies::XP:
            return "InGame/" + DataItem::GetName(DataCurrencies::GetXPIcon(count));
        case Currencies::Energy:
            return "InGame/" + DataItem::GetName(DataCurrencies::GetEnergyIcon(count));
        case Currencies::EventCoin:
            return "Shop/" + DataCurrencies::GetEventCoinShopIcon();
        case Currencies::None:
            break;
    }
    return {};
}

}  // namespace QX::ItemPicture

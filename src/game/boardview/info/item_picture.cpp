#include "game/boardview/info/item_picture.h"

#include "game/data/data_currencies.h"
#include "game/data/tables/data_item.h"
#include "game/util/debug.h"

namespace QX::ItemPicture {

const engine::Sprite* Find(ItemType type) {
    const std::string name = DataItem::GetName(type);
    const engine::Sprite* sprite = name.empty() ? nullptr : engine::FindSprite("InGame/" + name);
    if (!sprite) Debug::LogError("not found item sprite : " + name);
    return sprite;
}

void Set(engine::Image* image, ItemType type) {
    if (image) image->SetSprite(Find(type));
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

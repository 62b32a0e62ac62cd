#include "game/community/gift.h"

#include <algorithm>
#include <limits>

#include "game/assets/atlas_setting.h"
#include "game/board/neighbours.h"
#include "game/boardview/info/item_picture.h"
#include "game/data/calc_item.h"
#include "game/data/data_currencies.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/shop_rows.h"
#include "game/ui/hud/get_effect_manager.h"
#include "game/ui/neighbours.h"
#include "game/util/debug.h"

namespace QX {

namespace {

enum class Kind { Unknown, Coins, Diamonds, Energy, Offer, Item };

Kind KindOf(const std::string& key) {
    if (key == "Coins" || key == "Coin") return Kind::Coins;
    if (key == "Diamonds" || key == "Diamond") return Kind::Diamonds;
    if (key == "Energy") return Kind::Energy;
    if (GameTables::Get<ShopRow>(key) || GameTables::Get<Shop_InAppRow>(key)) return Kind::Offer;
    const auto item = base::EnumFromText<ItemType>(key);
    return item && DataItem::GetData(*item) ? Kind::Item : Kind::Unknown;
}

int Amount(std::int64_t count) {
    return static_cast<int>(std::min<std::int64_t>(count, std::numeric_limits<int>::max()));
}

// The picture of all that is no item, by its full name.
std::string PictureOf(Kind kind, std::int64_t count) {
    if (kind == Kind::Coins) return ItemPicture::NameOf(Currencies::Coin, Amount(count));
    if (kind == Kind::Diamonds) return ItemPicture::NameOf(Currencies::Diamond, Amount(count));
    return "Shop/Present";
}

ItemType ItemOf(Kind kind, const Gift& gift) {
    if (kind == Kind::Energy) return DataCurrencies::GetEnergyIcon(Amount(gift.Count));
    return kind == Kind::Item ? *base::EnumFromText<ItemType>(gift.Key) : ItemType{};
}

}  // namespace

bool Gift::IsKnown() const {
    return KindOf(Key) != Kind::Unknown;
}

bool Gift::IsMoney() const {
    const Kind kind = KindOf(Key);
    return kind == Kind::Coins || kind == Kind::Diamonds;
}

const engine::Sprite* Gift::Icon() const {
    const Kind kind = KindOf(Key);
    if (const ItemType item = ItemOf(kind, *this); item != ItemType{}) return AtlasSetting::GetItemIcon(item);
    return engine::FindSprite(PictureOf(kind, Count));
}

void Gift::Fly(engine::Vec2 from) const {
    GetEffectManager* const effects = GetEffectManager::Instance;
    const Kind kind = KindOf(Key);
    if (!effects || kind == Kind::Unknown) return;
    if (const ItemType item = ItemOf(kind, *this); item != ItemType{})
        effects->Get(item, from);
    else
        effects->Get(PictureOf(kind, Count), from);
}

void GiftGiver::Grant(const Gift& gift, engine::Vec2 from) const {
    const Kind kind = KindOf(gift.Key);
    if (kind == Kind::Coins) FundManager::Instance->AddGold(Amount(gift.Count), CoinEarnedBy::ETC);
    if (kind == Kind::Diamonds) FundManager::Instance->AddJewel(Amount(gift.Count), JewelEarnedBy::ETC);
    if (kind == Kind::Energy) EnergyManager::Instance->AddEnergy(Amount(gift.Count));
    if (kind == Kind::Offer) shop_.PurchaseSucceed_Force(gift.Key);  // once: the offer has counts of its own
    if (kind == Kind::Item) GrantItems(ItemOf(kind, gift), gift.Count, from);
    if (kind == Kind::Unknown) GameUtils::Error("nobody knows the present " + gift.Key);
}

void GiftGiver::GrantItems(ItemType item, std::int64_t count, engine::Vec2 from) const {
    if (item == ItemType::HalloweenXP_05)
        return lobbyEvent_.AddCurrentEventPoint(Amount(count * CalcItem::GetHalloweenExp(item)), from);
    for (std::int64_t i = 0; i < count; ++i) RewardManager::Instance->GetReward(item, false);
}

}  // namespace QX

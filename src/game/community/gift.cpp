/*
 * Turns a key and a count into a gift that can be shown and granted. The key is first looked up in
 * both shop tables; a row in either makes the gift an offer, with one common picture and the shop
 * to pay it out. Otherwise the reward made from key and count decides on icon, flight and grant.
 */
#include "game/community/gift.h"

#include "engine/ui/image.h"
#include "game/board/neighbours.h"
#include "game/data/calc_item.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/tables/shop_rows.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/hud/flights/shown_reward.h"
#include "game/ui/neighbours.h"
#include "game/util/debug.h"

namespace QX {

namespace {

constexpr std::string_view OfferPicture = "Shop/Present";

bool IsOffer(const std::string& key) {
    return GameTables::Get<ShopRow>(key) || GameTables::Get<Shop_InAppRow>(key);
}

}  // namespace

bool Gift::IsKnown() const {
    return IsOffer(Key) || Content().IsKnown();
}

bool Gift::IsMoney() const {
    return Content().IsMoney();
}

const engine::Sprite* Gift::Icon() const {
    return IsOffer(Key) ? engine::FindSprite(OfferPicture) : ShownReward::Icon(Content());
}

void Gift::Fly(GetEffectManager& effects, engine::Vec2 from) const {
    if (!IsOffer(Key))
        ShownReward::Fly(effects, Content(), from);
    else
        effects.Get(OfferPicture, from);
}

void GiftGiver::Grant(const Gift& gift, engine::Vec2 from) const {
    // Has to come first: an offer has no content of its own and would be reported as unknown
    // below. The gift's count plays no part here.
    if (IsOffer(gift.Key)) return shop_.PurchaseSucceed_Force(gift.Key);  // once: it has counts of its own
    const Reward reward = gift.Content();
    if (!reward.IsKnown()) return GameUtils::Error("nobody knows the present " + gift.Key);
    // Event points bypass the reward manager. A count of 3 at 10 points apiece adds 30.
    if (reward.Item == ItemType::HalloweenXP_05)
        return lobbyEvent_.AddCurrentEventPoint(reward.Count * CalcItem::GetHalloweenExp(reward.Item), from);
    rewards_.Grant(reward);
}

}  // namespace QX

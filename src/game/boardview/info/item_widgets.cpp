/*
 * Fills the small widgets that show an item or a balance, and the reward tile made of them.
 * ItemReward remembers what SetData was last given, so that EffectReward can fly the same thing
 * later. SetData hides the count, so SetCount has to come after it.
 */
#include "game/boardview/info/item_widgets.h"

#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/data/economy/balances.h"
#include "game/data/tables/data_item.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/hud/flights/shown_reward.h"
#include "game/util/loc_format.h"

namespace QX {

static void Show(engine::Image& image, const engine::Sprite* sprite) {
    image.SetSprite(sprite);
    // The object takes the size of each new sprite, so a size set on it before is lost.
    image.SetNativeSize();
}
void ItemIcon::SetItem(ItemType type) {
    Show(GetObject().Need<engine::Image>(), AtlasSetting::GetItemIcon(type));
}
void ItemIcon::SetItem(Currencies currencies, int count) {
    Show(GetObject().Need<engine::Image>(), AtlasSetting::GetCurrencyIcon(currencies, count));
}

void ItemName::SetItem(ItemType type) {
    GetObject().Need<engine::Text>().SetTerm(DataItem::GetNameLocKey(type));
}
void ItemName::SetItem(Currencies currencies, int) {
    const Balance* const balance = Balance::Find(currencies);
    // The name is put into words here and set as plain text; a currency without a balance entry
    // gets an empty one.
    GetObject().Need<engine::Text>().SetText(balance ? GameUtils::LocFormat(balance->Term) : "");
}

void ItemLevel::SetItem(ItemType type) {
    GetObject().Need<engine::Text>().SetTerm("Tooltip_Level", {DataItem::GetLevel(type)});
}
void ItemLevel::SetItem(Currencies, int) {
    GetObject().Need<engine::Text>().SetText("");
}

void ItemReward::Construct(base::Container& scene) {
    effects_ = &scene.Resolve<GetEffectManager>();
}

// The scale is set while the text is hidden and shows once SetCount switches it on: 1 for an item,
// 1.3 for a currency, which has no name beside it.
void ItemReward::HideCount(float scale) {
    if (!count_) return;
    count_->GetObject().SetActive(false);
    count_->GetTransform().SetScale(scale);
}

void ItemReward::SetData(ItemType type) {
    // Assigning a whole reward also resets the fields not named here, so nothing of an earlier
    // currency is left when the tile is used again.
    reward_ = {.Item = type};
    icon_->SetItem(type);
    if (name_) {
        name_->SetItem(type);
        name_->GetObject().SetActive(true);
    }
    HideCount(1);
}

void ItemReward::SetData(Currencies currencies, int count) {
    reward_ = {.Currency = currencies, .Count = count};
    icon_->SetItem(currencies, count);
    // The name may still hold the text of an earlier item, so it is switched off; SetData for an
    // item switches it on again.
    if (name_) name_->GetObject().SetActive(false);
    HideCount(1.3f);
}

void ItemReward::SetCount(int count) {
    if (!count_) return;
    count_->GetObject().SetActive(true);
    count_->SetText("x" + std::to_string(count));
}

void ItemReward::EffectReward() {
    ShownReward::Fly(*effects_, reward_, GetTransform().WorldPosition());
}

void ItemReward::Members(base::MembersOf<ItemReward>& list) {
    list.Add("Icon", &ItemReward::icon_).Add("Name", &ItemReward::name_).Add("Count", &ItemReward::count_);
}
ENGINE_COMPONENT(ItemIcon)
ENGINE_COMPONENT(ItemName)
ENGINE_COMPONENT(ItemLevel)
ENGINE_COMPONENT(ItemReward)

}  // namespace QX

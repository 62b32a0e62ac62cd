#include "game/boardview/info/item_widgets.h"

#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/boardview/info/item_picture.h"
#include "game/data/data_currencies.h"
#include "game/data/tables/data_item.h"
#include "game/ui/hud/get_effect_manager.h"
#include "game/util/loc_format.h"

namespace QX {

static void Show(engine::Image& image, const engine::Sprite* sprite) {
    image.SetSprite(sprite);
    image.SetNativeSize();
}
void ItemIcon::SetItem(ItemType type) {
    Show(GetObject().Need<engine::Image>(), AtlasSetting::GetItemIcon(type));
}
void ItemIcon::SetItem(Currencies currencies, int count) {
    Show(GetObject().Need<engine::Image>(), engine::FindSprite(ItemPicture::NameOf(currencies, count)));
}

void ItemName::SetItem(ItemType type) {
    GetObject().Need<engine::Text>().SetTerm(DataItem::GetNameLocKey(type));
}
void ItemName::SetItem(Currencies currencies, int) {
    GetObject().Need<engine::Text>().SetText(DataCurrencies::GetLocalize(currencies));
}

void ItemLevel::SetItem(ItemType type) {
    GetObject().Need<engine::Text>().SetTerm("Tooltip_Level", {DataItem::GetLevel(type)});
}
void ItemLevel::SetItem(Currencies, int) {
    GetObject().Need<engine::Text>().SetText("");
}

void ItemReward::HideCount(float scale) {
    if (!count_) return;
    count_->GetObject().SetActive(false);
    count_->GetTransform().SetScale(scale);
}

void ItemReward::SetData(ItemType type) {
    type_ = type;
    icon_->SetItem(type);
    if (name_) {
        name_->SetItem(type);
        name_->GetObject().SetActive(true);
    }
    HideCount(1);
}

void ItemReward::SetData(Currencies currencies, int count) {
    type_ = {};
    currencies_ = currencies;
    amount_ = count;
    icon_->SetItem(currencies, count);
    if (name_) name_->GetObject().SetActive(false);
    HideCount(1.3f);
}

void ItemReward::SetCount(int count) {
    if (!count_) return;
    count_->GetObject().SetActive(true);
    count_->SetText("x" + std::to_string(count));
}

void ItemReward::EffectReward() {
    if (!GetEffectManager::Instance) return;
    const engine::Vec2 from = GetTransform().WorldPosition();
    if (type_ != ItemType{})
        GetEffectManager::Instance->Get(type_, from);
    else if (const std::string picture = ItemPicture::NameOf(currencies_, amount_); !picture.empty())
        GetEffectManager::Instance->Get(picture, from);
}

const base::MemberTable& ItemReward::Members() {
    static const base::MemberTable table = base::MembersOf<ItemReward>()
                                               .Add("Icon", &ItemReward::icon_)
                                               .Add("Name", &ItemReward::name_)
                                               .Add("Count", &ItemReward::count_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(ItemIcon)
ENGINE_COMPONENT(ItemName)
ENGINE_COMPONENT(ItemLevel)
ENGINE_COMPONENT(ItemReward)

}  // namespace QX

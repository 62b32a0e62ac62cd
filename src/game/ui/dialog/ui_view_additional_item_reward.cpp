/*
 * Shows the items of one reward id in a row of slots and pays them out on a press. ShowReward
 * fills the slots and keeps the id; the press hands that id to the manager, sends the shown items
 * flying and hides the view. Construct has to come first, as it stores the container that the
 * press needs.
 */
#include "game/ui/dialog/ui_view_additional_item_reward.h"

#include <string>

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/data/economy/additional_item_reward_manager.h"
#include "game/data/tables/data_progress.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

void AdditionalItemReward::Set(ItemType type, int count) {
    type_ = type;
    icon_->SetSprite(AtlasSetting::GetItemIcon(type));
    textCount_->SetText("x" + std::to_string(count));
    // An earlier Fly has hidden both parts, so a slot that is used again must show them.
    ShowParts(true);
}
void AdditionalItemReward::Fly(GetEffectManager& effects) {
    effects.Get(type_, GetTransform().WorldPosition());
    ShowParts(false);
}
// Switches the two parts and not the slot itself, whose own active flag says whether it belongs to
// the reward.
void AdditionalItemReward::ShowParts(bool shown) {
    icon_->GetObject().SetActive(shown);
    textCount_->GetObject().SetActive(shown);
}

void UIViewAdditionalItemReward::Construct(base::Container& scene) {
    Instance = this;
    scene_ = &scene;
    UIViewBase::Construct(scene);
    // A second press within one second is dropped, so a double tap does not ask for the same id
    // twice.
    Subscriptions() +=
        OnClickSoundAsObservable(*buttonReward_).ThrottleFirst(1).Subscribe([this](base::Unit) {
            OnClickReward();
        });
}

void UIViewAdditionalItemReward::ShowReward(int id) {
    id_ = id;
    const auto rewards = DataAdditionalItemReward::GetRewardCount(id);
    // With 3 slots and 2 rewards, slots 0 and 1 are filled and slot 2 is switched off. Rewards
    // beyond the last slot get no picture.
    for (std::size_t i = 0; i < itemRewards_.size(); ++i) {
        itemRewards_[i]->GetObject().SetActive(i < rewards.size());
        if (i < rewards.size()) itemRewards_[i]->Set(rewards[i].first, rewards[i].second);
    }
    Show();
}

void UIViewAdditionalItemReward::OnClickReward() {
    scene_->Resolve<AdditionalItemRewardManager>().Reward(id_);
    // Slots that ShowReward switched off may hold the type of an earlier reward, so they must not
    // fly.
    for (const auto& slot : itemRewards_)
        if (slot->GetObject().ActiveSelf()) slot->Fly(scene_->Resolve<GetEffectManager>());
    PlaySfx(SFX::qx_level_up);
    Hide();
}

void AdditionalItemReward::Members(base::MembersOf<AdditionalItemReward>& list) {
    list.Add("Icon", &AdditionalItemReward::icon_).Add("TextCount", &AdditionalItemReward::textCount_);
}
void UIViewAdditionalItemReward::Members(base::MembersOf<UIViewAdditionalItemReward>& list) {
    list.Add("ButtonReward", &UIViewAdditionalItemReward::buttonReward_)
        .Add("ItemRewards", &UIViewAdditionalItemReward::itemRewards_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(AdditionalItemReward)
ENGINE_COMPONENT(UIViewAdditionalItemReward)

}  // namespace QX

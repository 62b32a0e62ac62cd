/*
 * Shows rewards in a popup and, once it closes, sends them flying from their slots. SetView holds
 * the shown balances back, fills the slots and starts a timer; the close button and the timer both
 * end in Hide, and OnClosed then starts the flights.
 */
#include "game/shop/ui_view_get_reward.h"

#include "engine/ui/members.h"
#include "game/ui/hud/flights/get_effect_manager.h"
#include "game/ui/hud/flights/shown_reward.h"

namespace QX {

void UIViewGetReward::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    effects_ = &scene.Resolve<GetEffectManager>();
    Subscriptions() += buttonClose_->Clicks().Subscribe([this](base::Unit) { Hide(); });
}

void UIViewGetReward::SetView(std::vector<DataRewardsInfo> rewards, std::string_view message) {
    // Kept until the popup closes, because the flights need keys and counts again. Rewards beyond
    // the number of slots are neither shown nor flown.
    rewards_ = std::move(rewards);
    heldBack_ = ShownBalances::HoldBack(ShownBalances::Counter::All);
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        const bool isUsed = i < rewards_.size() && !rewards_[i].ItemKey.empty();
        slots_[i]->GetObject().SetActive(isUsed);
        if (isUsed) slots_[i]->SetItemInfo(rewards_[i].ItemKey, rewards_[i].Count);
    }
    textMessage_->GetObject().SetActive(!message.empty());
    if (!message.empty()) textMessage_->SetTerm(message);
    Show();
    base::Start(GetLife(), HideLater(++showing_, message.empty() ? 1.5 : 4));
}

base::Task<> UIViewGetReward::HideLater(int showing, double seconds) {
    co_await base::Delay(seconds);
    // If a second SetView raises showing_ from 1 to 2, the first timer wakes with 1 and leaves the
    // newer rewards open.
    if (showing == showing_) Hide();
}

void UIViewGetReward::OnClosed() {
    StartEffect();
}

void UIViewGetReward::StartEffect() {
    heldBack_.End();  // each flight takes over its own
    // Emptied by the exchange, so closing again without a new SetView flies nothing.
    const std::vector<DataRewardsInfo> rewards = std::exchange(rewards_, {});
    for (std::size_t i = 0; i < rewards.size() && i < slots_.size(); ++i)
        ShownReward::Fly(*effects_, Reward::Of(rewards[i].ItemKey, rewards[i].Count),
                         slots_[i]->GetIconPos());
}

void UIViewGetReward::Members(base::MembersOf<UIViewGetReward>& list) {
    list.AddArray("Slots", &UIViewGetReward::slots_)
        .Add("ButtonClose", &UIViewGetReward::buttonClose_)
        .Add("TextMessage", &UIViewGetReward::textMessage_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewGetReward)

}  // namespace QX

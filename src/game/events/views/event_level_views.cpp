/*
 * Shows the prizes of the timed event in three places: all that exist, those won and coming while
 * it runs, and those to be taken at its end. LocalEventManager supplies level, experience and
 * reward lists, which Fill() and Progress() turn into tiles and text. The two views read the
 * manager when they start to show and do not subscribe to it, while EventPrizes follows the
 * event's key. A reward is paid through the manager first, and then the tiles filled earlier play
 * the effect.
 */
#include "game/events/views/event_level_views.h"

#include <algorithm>

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_progress.h"
#include "game/events/local_event_manager.h"
#include "game/sound/game_sound_manager.h"
#include "game/util/game_time.h"

namespace QX {

// The tiles are fixed in number and used again: with 5 tiles and 3 rewards the last 2 tiles are
// hidden, and with 7 rewards the last 2 rewards are not shown.
static void Fill(const std::vector<engine::Ref<ItemReward>>& tiles, const EventRewardList& rewards) {
    for (std::size_t i = 0; i < tiles.size(); ++i) {
        ItemReward& tile = *tiles[i];
        tile.GetObject().SetActive(i < rewards.size());
        if (i >= rewards.size()) continue;
        const Reward& reward = rewards[i];
        if (reward.IsCurrency())
            tile.SetData(reward.Currency, reward.Count);
        else
            tile.SetData(reward.Item);
        // The item was set without a count, so it has to be put on here.
        tile.SetCount(reward.Count);
    }
}

// Within the level, as the bar is filled. Nothing follows the top level: there the full bar says it all.
static std::string Progress(const LocalEventManager& event) {
    if (event.IsReachMaxLevel().Value()) return "";
    // With Exp at 130 in a level that runs from 100 to 150, the text is "30/50".
    const int start = event.StartExp().Value();
    return std::to_string(event.Exp().Value() - start) + "/" +
           std::to_string(event.NextExp().Value() - start);
}

// --- EventPrizes ----------------------------------------------------------------------------------------

void EventPrizes::Construct(base::Container& scene) {
    Subscriptions() += scene.Resolve<LocalEventManager>().Key().Subscribe([this](const std::string& event) {
        // A new list for each key, so that nothing of the event before is carried over.
        EventRewardList prizes;
        for (const auto* const row : DataEventLevel::GetAllItems(event))
            AddLevelRewards(prizes, event, row->Level);
        Fill(rewards_, prizes);
    });
}

void EventPrizes::Members(base::MembersOf<EventPrizes>& list) {
    list.Add("Rewards", &EventPrizes::rewards_);
}
ENGINE_COMPONENT(EventPrizes)

// --- UIViewEventProgress --------------------------------------------------------------------------------

void UIViewEventProgress::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    event_ = &scene.Resolve<LocalEventManager>();
}

void UIViewEventProgress::OnStartShow() {
    UIViewBase::OnStartShow();
    SetData();
}

void UIViewEventProgress::SetData() {
    // First back to the state below the top, since this view may have shown the top level the last
    // time.
    textReachMax_->GetObject().SetActive(false);
    textNext_->GetObject().SetActive(true);
    textLevel_->SetText(std::to_string(event_->Level().Value()));
    textExp_->SetText(Progress(*event_));
    sliderExp_->SetValue(event_->LevelUpPercent().Value());

    const bool isTop = event_->IsReachMaxLevel().Value();
    if (isTop) ReachMaxLevel();
    // At the top the empty list hides all tiles for the next level.
    Fill(rewardsAvailable_, isTop ? EventRewardList() : event_->GetRewardList(event_->Level().Value() + 1));
    const EventRewardList won = event_->GetRewardList();
    textRewardDesc_->GetObject().SetActive(won.empty());
    Fill(rewards_, won);
    // The last minute still reads as 1: 20 seconds are 0.33 minutes and are raised to 1.
    const double minutes = std::max(1.0, event_->GetLeftTime().TotalMinutes());
    textLeft_->SetTerm("UIEventProgress_Left", {GameUtils::GetTwoDuration_Min(static_cast<float>(minutes))});
}

void UIViewEventProgress::ReachMaxLevel() {
    textReachMax_->GetObject().SetActive(true);
    textNext_->GetObject().SetActive(false);
}

void UIViewEventProgress::Members(base::MembersOf<UIViewEventProgress>& list) {
    list.Add("SliderExp", &UIViewEventProgress::sliderExp_)
        .Add("TextLevel", &UIViewEventProgress::textLevel_)
        .Add("TextExp", &UIViewEventProgress::textExp_)
        .Add("TextNext", &UIViewEventProgress::textNext_)
        .Add("TextReachMax", &UIViewEventProgress::textReachMax_)
        .Add("TextRewardDesc", &UIViewEventProgress::textRewardDesc_)
        .Add("TextLeft", &UIViewEventProgress::textLeft_)
        .Add("Rewards", &UIViewEventProgress::rewards_)
        .Add("Rewards_Available", &UIViewEventProgress::rewardsAvailable_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewEventProgress)

// --- UIViewEventLevel -----------------------------------------------------------------------------------

void UIViewEventLevel::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    event_ = &scene.Resolve<LocalEventManager>();
    saved_ = &*scene.Resolve<UserData>().EventDataLocal;
    sound_ = &scene.Resolve<GameSoundManager>();
    Subscriptions() += buttonGet_->Clicks().Subscribe([this](base::Unit) { OnClickGetReward(); });
}

void UIViewEventLevel::OnStartShow() {
    UIViewBase::OnStartShow();
    SetData();
}
void UIViewEventLevel::OnStartHide() {
    UIViewBase::OnStartHide();
    // SetDataAsync() may still be waiting, and would otherwise hide the view after it had been
    // opened again. The next showing needs a new source, as this one is used up.
    hiding_.Cancel();
    hiding_ = {};
}

void UIViewEventLevel::SetData() {
    buttonGet_->SetInteractable(true);
    SetNumbers();
    // A slide begun by SetDataAsync() would go on writing its own values over the one set below.
    engine::KillTweens(*sliderExp_);
    sliderExp_->SetValue(event_->LevelUpPercent().Value());
    const EventRewardList won = event_->GetRewardList();
    textRewardDesc_->GetObject().SetActive(won.empty());
    Fill(rewards_, won);
    SetDesc();
}

void UIViewEventLevel::SetNumbers() {
    textLevel_->SetText(std::to_string(event_->Level().Value()));
    textExp_->SetText(Progress(*event_));
}

void UIViewEventLevel::SetDesc() {
    // Level 1 counts as nothing earned; level 2 is the first that does.
    const bool hasEarned = event_->Level().Value() > 1;
    textDesc_->SetTerm(hasEarned ? "UIEventLevel_EarnDescription" : "UIEventLevel_FailDescription");
    textBtn_->SetTerm(hasEarned ? "UIEventLevel_EarnBtn" : "UIEventLevel_FailBtn");
}

void UIViewEventLevel::OnClickGetReward() {
    // Pays only while the record says that a reward waits, so a click at another time does
    // nothing.
    if (!saved_->CheckGetReward()) return;
    event_->GetReward();
    sound_->PlaySfx(SFX::qx_common_click);
    sound_->PlaySfx(SFX::qx_level_up);
    // The event has been cleared away by now, so the effect works with the tiles as SetData() left
    // them. Calling SetData() before this would lose what they show.
    EffectReward();
    Hide();
}

void UIViewEventLevel::EffectReward() {
    for (const auto& tile : rewards_) {
        // Fill() has hidden the tiles that hold no reward. The others are hidden after their
        // effect, so a second call plays nothing.
        if (!tile->GetObject().ActiveSelf()) continue;
        tile->EffectReward();
        tile->GetObject().SetActive(false);
    }
}

base::Task<> UIViewEventLevel::SetDataAsync() {
    // Kept across both waits: OnStartHide() puts a new source into hiding_, and the second wait
    // has to stay tied to the showing in which this began.
    const base::CancelSource hiding = hiding_;
    buttonGet_->SetInteractable(false);
    if (!co_await base::Delay(1, hiding)) co_return;
    textDesc_->SetTerm("UIEventLevel_StartNewDescription");
    SetNumbers();
    engine::NumberTo(
        *sliderExp_, [this] { return sliderExp_->Value(); },
        [this](float value) { sliderExp_->SetValue(value); }, event_->LevelUpPercent().Value(), 0.25f);
    // The wait is as long as the slide, so the bar arrives before the view goes.
    if (co_await base::Delay(0.25, hiding)) Hide();
}

void UIViewEventLevel::Members(base::MembersOf<UIViewEventLevel>& list) {
    list.Add("SliderExp", &UIViewEventLevel::sliderExp_)
        .Add("TextLevel", &UIViewEventLevel::textLevel_)
        .Add("TextExp", &UIViewEventLevel::textExp_)
        .Add("TextDesc", &UIViewEventLevel::textDesc_)
        .Add("TextRewardDesc", &UIViewEventLevel::textRewardDesc_)
        .Add("TextBtn", &UIViewEventLevel::textBtn_)
        .Add("Rewards", &UIViewEventLevel::rewards_)
        .Add("ButtonGet", &UIViewEventLevel::buttonGet_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewEventLevel)

}  // namespace QX

/*
 * Fills the level window and plays the taking of a level. Each showing first fills in the present
 * state and then takes a due level at once; the button does the same by hand. The level is taken
 * in the data straight away, while two holds keep the top bar from showing it too early. The
 * celebration then lets go of them step by step, as the badge turns and the rewards fly, and
 * afterwards brings in the next level's gifts. Hiding the window ends both holds and the running
 * refresh.
 */
#include "game/progress/ui_view_player_level.h"

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/data/economy/level_manager.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/data_progress.h"
#include "game/sound/game_sound_manager.h"
#include "game/ui/hud/top_bar/shown_balances.h"

namespace QX {

void UIViewPlayerLevel::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    levelManager_ = &scene.Resolve<LevelManager>();
    soundManager_ = &scene.Resolve<GameSoundManager>();
    // Must be read before FillRewards shrinks any tile. The first tile's size serves for all of
    // them; without tiles it stays 1.
    if (!rewards_.empty()) itemRewardInitScale_ = rewards_.front()->GetTransform().Scale().x;
    Subscriptions() += buttonLevelUp_->Clicks().Subscribe([this](base::Unit) { OnClickLevelUp(); });
}

void UIViewPlayerLevel::OnStartShow() {
    UIViewBase::OnStartShow();
    // Shows the old level first, so that the badge has something to turn from when the next call
    // takes the new one.
    SetData();
    OnClickLevelUp();
}

void UIViewPlayerLevel::OnStartHide() {
    UIViewBase::OnStartHide();
    // The celebration may be cut off before it lets go of the counters, and they would then stay
    // held after the window is gone.
    rewardsHeldBack_.End();
    levelHeldBack_.End();
    // The member is already empty by the time Cancel runs.
    if (refresh_) std::exchange(refresh_, std::nullopt)->Cancel();
}

void UIViewPlayerLevel::OnClickLevelUp() {
    // ReachLevel may still refuse. The holds begin only after it succeeds, so a refusal leaves the
    // counters and the window as they were.
    if (!levelManager_->PossibleLevelUp().Value() || !levelManager_->ReachLevel()) return;
    rewardsHeldBack_ = ShownBalances::HoldBack(ShownBalances::Counter::All);
    levelHeldBack_ = ShownBalances::HoldBack(ShownBalances::Counter::Level);
    // Takes the button away during the celebration, so that a second click cannot start another
    // one. SetDataAsync offers it again at its end if one more level is due.
    OfferLevel(false);
    textTitle_->SetTerm("UIPlayerLevel_Reached");
    textDesc_->SetTerm("UIPlayerLevel_Gifts");
    base::Start(GetLife(), CelebrateAsync());
}

// The rewards were granted with the level; here they only fly.
base::Task<> UIViewPlayerLevel::CelebrateAsync() {
    co_await base::Delay(0.3);  // the window has opened
    soundManager_->PlaySfx(SFX::qx_common_click);
    soundManager_->PlaySfx(SFX::qx_level_up);
    // Runs beside this task: the badge turns within the second that is waited for below.
    if (IsShown()) base::Start(GetLife(), TurnBadge());
    co_await base::Delay(1);
    EffectReward();
    if (!IsShown()) co_return;  // the next showing fills everything anew
    // OnStartHide cancels and drops the source, so each celebration needs a new one.
    refresh_.emplace();
    co_await SetDataAsync(*refresh_);
}

base::Task<> UIViewPlayerLevel::TurnBadge() {
    engine::Object& badge = fireworks_->GetObject();
    // The numbers are swapped when the badge has shrunk to no width and cannot be seen; then it
    // widens again.
    if (!co_await engine::ScaleTo(badge, {0, 1.1f}, 0.15f).SetEase(engine::Ease::InQuad).End()) co_return;
    SetNumbers();
    levelHeldBack_.End();  // the top bar's badge changes with this one
    engine::NumberTo(
        *sliderExp_, [this] { return sliderExp_->Value(); },
        [this](float value) { sliderExp_->SetValue(value); }, levelManager_->LevelUpPercent().Value(), 0.45f);
    if (!co_await engine::ScaleTo(badge, 1, 0.2f).End()) co_return;
    fireworks_->Play();
    engine::PunchScale(badge, {0.3f, 0.3f}, 0.6f, 5, 0.5f);
}

void UIViewPlayerLevel::EffectReward() {
    rewardsHeldBack_.End();  // each flight takes over its own
    for (const auto& reward : rewards_) {
        // Inactive tiles carry no gift. The others are switched off even without a flight, so that
        // the refresh starts from an empty row.
        if (!reward->GetObject().ActiveSelf()) continue;
        if (IsShown()) reward->EffectReward();
        reward->GetObject().SetActive(false);
    }
}

base::Task<> UIViewPlayerLevel::SetDataAsync(base::CancelSource cancel) {
    if (!co_await base::Delay(1, cancel)) co_return;
    SetDesc();  // before the next level's gifts: they are not there to be taken
    if (levelManager_->IsReachMaxLevel().Value()) co_return;
    // The tiles are filled at size zero and then grow one after another. With three gifts they
    // start 1, 1.2 and 1.4 seconds after the refresh began, and the button may come back at 1.6.
    const std::size_t count = FillRewards(0);
    for (std::size_t i = 0; i < count; ++i) {
        engine::ScaleTo(rewards_[i]->GetObject(), itemRewardInitScale_, 0.2f);
        if (!co_await base::Delay(0.2, cancel)) co_return;
    }
    OfferLevel(levelManager_->PossibleLevelUp().Value());
}

void UIViewPlayerLevel::SetData() {
    OfferLevel(levelManager_->PossibleLevelUp().Value());
    SetNumbers();
    // Movements left from an earlier showing would otherwise go on changing the values set below.
    engine::KillTweens(*sliderExp_);
    engine::KillTweens(fireworks_->GetObject());
    fireworks_->GetTransform().SetScale(1);
    sliderExp_->SetValue(levelManager_->LevelUpPercent().Value());
    // All off first, because FillRewards only switches tiles on, and at the top level it is not
    // reached at all.
    for (const auto& reward : rewards_) reward->GetObject().SetActive(false);
    SetDesc();
    if (levelManager_->IsReachMaxLevel().Value()) return;
    FillRewards(itemRewardInitScale_);
}

void UIViewPlayerLevel::OfferLevel(bool isPossible) {
    buttonLevelUp_->GetObject().SetActive(isPossible);
    done_->SetActive(!isPossible);
}

void UIViewPlayerLevel::SetNumbers() {
    textLevel_->SetText(std::to_string(levelManager_->Level().Value()));
    textExp_->SetText(levelManager_->ExpText());
}

void UIViewPlayerLevel::SetDesc() {
    const bool isTop = levelManager_->IsReachMaxLevel().Value();
    // Puts back the title that OnClickLevelUp replaced.
    textTitle_->SetTerm("UIPlayerLevel_Title");
    village_->SetActive(isTop);
    if (isTop) return textDesc_->SetTerm("UIPlayerLevel_Top");
    textDesc_->SetTerm(levelManager_->PossibleLevelUp().Value() ? "UIPlayerLevel_CanLevelUp"
                                                                : "UIPlayerLevel_CanNotLevelUp");
}

std::size_t UIViewPlayerLevel::FillRewards(float scale) {
    std::size_t count = 0;
    const LevelRow* const next = DataLevel::GetDataNextLevel(levelManager_->Level().Value());
    if (!next) return count;
    for (const std::string& name : next->Reward) {
        const ItemRow* const item = DataItem::GetDataByName(name);
        // An unknown name uses up no tile, so the tiles in use stay together at the front: a
        // known, an unknown and a known name fill tiles 0 and 1 and return 2. Gifts beyond the
        // last tile are not shown.
        if (!item || count == rewards_.size()) continue;
        ItemReward& tile = *rewards_[count++];
        // A tile may still be growing, which would overrule the scale set here.
        engine::KillTweens(tile.GetObject());
        tile.SetData(item->ItemType());
        tile.GetTransform().SetScale(scale);
        tile.GetObject().SetActive(true);
    }
    return count;
}

void UIViewPlayerLevel::Members(base::MembersOf<UIViewPlayerLevel>& list) {
    list.Add("SliderExp", &UIViewPlayerLevel::sliderExp_)
        .Add("TextTitle", &UIViewPlayerLevel::textTitle_)
        .Add("TextLevel", &UIViewPlayerLevel::textLevel_)
        .Add("Fireworks", &UIViewPlayerLevel::fireworks_)
        .Add("TextExp", &UIViewPlayerLevel::textExp_)
        .Add("TextDesc", &UIViewPlayerLevel::textDesc_)
        .Add("Rewards", &UIViewPlayerLevel::rewards_)
        .Add("ButtonLevelUp", &UIViewPlayerLevel::buttonLevelUp_)
        .Add("Done", &UIViewPlayerLevel::done_)
        .Add("Village", &UIViewPlayerLevel::village_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewPlayerLevel)

}  // namespace QX

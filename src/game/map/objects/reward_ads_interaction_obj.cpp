/*
 * Shows a reward spot for a limited time and gives its reward once an advertisement has been
 * watched. StartShow pops the spot in and starts the timer that calls Leave, which pops it out and
 * publishes that the area's spot is gone. While it is out, each update looks whether the camera
 * sees it, to count one exposure. A release leads through Watch to GiveReward, which may outlast
 * the spot's own time, so isOnOff_ is asked again at the end.
 */
#include "game/map/objects/reward_ads_interaction_obj.h"

#include "base/format.h"
#include "game/data/save/app_event_data_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/game_pools.h"
#include "game/map/map_manager.h"
#include "game/map/out_game.h"
#include "game/map/story/text_view.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/ui/neighbours.h"
#include "game/util/scene_objects.h"
#include "platform/reports.h"

namespace QX {

static void MarkReward(const char* step) {
    platform::CrashReports::Mark("RewardAdsInteractionObj onClicked Flow", step);
}

void RewardAdsInteractionObj::OnStart() {
    targetKey = "AdsInteraction_0";
    collider_ = GetObject().Get<engine::ShapeCollider>();
    isStarted_ = true;
    GetTransform().SetScale(0);
    GetObject().SetActive(false);
}

void RewardAdsInteractionObj::StartShow() {
    // Before OnStart has run, a show would be lost anyway: OnStart sets the scale to zero and
    // switches the object off.
    if (!isStarted_) return;
    SetOnOff(true);
    showTimer_ = base::Timer(MapManager::changeTime * 60).Subscribe([this](int) { Leave(); });
}

void RewardAdsInteractionObj::Leave() {
    SetOnOff(false);
    isReported_ = false;
    showTimer_.End();
    MapObjInteraction::Publish(MapObjInteraction::MapObjType::RewardAds, mapKey);
}

void RewardAdsInteractionObj::SetOnOff(bool isOnOff) {
    if (isOnOff_ == isOnOff) return;
    isOnOff_ = isOnOff;
    base::Start(GetLife(), Pop(isOnOff));
}

base::Task<> RewardAdsInteractionObj::Pop(bool isShown) {
    if (isShown) GetObject().SetActive(true);
    // A pop in the other direction may still be running. Each stage goes on only when End() gives
    // true, so a pop out that was cut short does not switch off an object that is coming back.
    scale_.Kill();
    scale_ = engine::ScaleTo(GetObject(), 1.2f, 0.25f);
    if (!co_await scale_.End()) co_return;
    scale_ = engine::ScaleTo(GetObject(), isShown ? 1.0f : 0.0f, 0.25f);
    if (co_await scale_.End() && !isShown) GetObject().SetActive(false);
}

// Once for each time it is there.
void RewardAdsInteractionObj::CheckExposure() {
    if (!isOnOff_ || isReported_ || !collider_ ||
        !GameStaticUtils::CheckVisible(grounds_->cameraManager->Camera(), *collider_))
        return;
    isReported_ = true;
    userData_->AppEventData->LobbyRewardAds_AddExposeCount();
    AppEventManager::LogEvent_LOBBY_AD_ICON_EXPOSED();
}

// No advertisement starts over an open view.
void RewardAdsInteractionObj::OnRelease() {
    if (isAsking_ || !BeginRelease()) return;
    if (isOnOff_ && grounds_->IsFree())
        base::Start(GetLife(), Watch());
    else
        onClick = false;
}

base::Task<> RewardAdsInteractionObj::Watch() {
    isAsking_ = true;
    const bool isWatched = co_await Shop().CheckCanPurchase(PurchaseType::AD, 0, RewardAdsType::Lobby_Ads);
    isAsking_ = onClick = false;
    // Also when the spot's time was over before the advertisement.
    if (isWatched) co_await GiveReward();
}

base::Task<> RewardAdsInteractionObj::GiveReward() {
    const DataRewardsInfo reward = Shop().JustProvideItems(targetKey);
    userData_->Shop->AddDailyPurchase("AdsInteraction", targetKey);
    // Comes before the wait for ShowReward, so that saving does not depend on how long the reward
    // stays on the screen.
    SaveAtOnce();  // he has paid with his time
    userData_->AppEventData->LobbyRewardAds_AddClickCount();
    AppEventManager::LogEvent_LOBBY_AD_ICON_EXPOSED();
    AppEventManager::LogEvent_REWARD_AD_WATCHING_COMPLETED(RewardAdsType::Lobby_Ads, reward.ItemKey,
                                                           reward.Count);
    co_await Shop().ShowReward(reward);
    PlayClick();
    MarkReward("1");
    ShowCount(reward.Count);
    MarkReward("2");
    // If the timer ran out during the advertisement, Leave has already been called; a second call
    // would publish the departure twice.
    if (isOnOff_) Leave();
}

void RewardAdsInteractionObj::ShowCount(int count) {
    auto* const text = grounds_->gamePools->Spawn<TextView>("TextView", true, &GetObject());
    if (!text) return;
    // Taken off the spot, which may be shrinking to nothing by now and would shrink the text with
    // it. For the same reason the text runs on its own life.
    text->GetObject().SetParent(grounds_->OutGameCanvas->GetObject(), engine::Keep::WorldPlace);
    base::Start(text->GetLife(), text->SetText(base::Format("x{0}", {count}), 2));
}

ENGINE_COMPONENT(RewardAdsInteractionObj)

}  // namespace QX

// Where on the grounds an advertisement waits for the player: the part of the map manager that decides it.
#include <algorithm>
#include <array>

#include "engine/ui/view.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/shop_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/shop_rows.h"
#include "game/map/map_manager.h"
#include "game/map/objects/interaction_obj.h"
#include "game/map/out_game.h"
#include "game/map/story/dialogue_manager.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/game_time.h"
#include "game/util/random.h"
#include "game/util/reactive_extensions.h"

namespace QX {

// The shop save keeps both the time of the last daily reset and the day's count of uses under this
// one key. A changed key would leave both behind.
static const std::string interactionShopKey = "AdsInteraction_0";

// 0 for a missing setting: then no advertisement appears.
static int Setting(const std::string& name) {
    // Setting("CoolTime"), for example, reads Var_3 of the row LobbyInteractionAD_CoolTime.
    const auto* row = GameTables::Get<Shop_BaseRow>("LobbyInteractionAD_" + name);
    return row ? row->Var_3 : 0;
}

// Reads the limits before anything can start, since the first draw goes by them. If the quest is
// already completed the check starts at once, otherwise with the first change that brings the
// quest into the completed ones.
void MapManager::Init_InteractionAsync() {
    changeTime = Setting("ChangeTime");
    appearableMaxCount_ = Setting("AppearableCount");
    dailyMaxCount_ = Setting("DailyMaxCount");
    const int quest = Setting("AppearQuest");
    const auto& completed = userData_->Quest->Completed;
    if (completed.Contains(quest)) return base::Start(GetLife(), StartCheckInteraction());
    // First() lets the check start once, though the completed quests go on changing afterwards. A
    // second start would subscribe to used spots again, and one use would then be handled twice.
    Subscriptions() +=
        ObserveChange(completed, false)
            .Where([&completed, quest](base::Unit) { return completed.Contains(quest); })
            .First()
            .Subscribe([this](base::Unit) { base::Start(GetLife(), StartCheckInteraction()); });
}

base::Task<> MapManager::StartCheckInteraction() {
    co_await base::Delay(1);
    const DialogueManager& story = *grounds_->dialogueManager;
    if (story.IsRunning())
        co_await base::Until([&story] {
            // Both must hold: the story has stopped and its full dialogue has left the screen, so
            // that no spot is drawn behind a talk.
            return !story.IsRunning() &&
                   !engine::UIView::IsVisible(UIViewName::FullDialogue, DialogueManager::ViewCategory);
        });
    // The new day goes before the draw, because the draw takes the day's uses off the daily limit.
    // An old count would leave too few spots or none.
    CheckNewDay();
    UpdateRewardInteraction();
    Subscriptions() += MapObjInteraction::Receive(MapObjInteraction::MapObjType::RewardAds)
                           .Subscribe([this](const MapObjInteraction& used) {
                               base::Start(GetLife(), UpdateRewardInteraction(used.data));
                           });
}

void MapManager::CheckNewDay() {
    ShopLocal& shop = *userData_->Shop;
    if (!GameUtils::HaveDaysPassed(shop.GetEndTime(interactionShopKey))) return;
    shop.SetEndTime(interactionShopKey, GameUtils::GetGameTime());
    shop.SetPurchaseCount(interactionShopKey, 0);
}

// Goes by CheckNewDay having run, which puts the count of an earlier day back to 0.
int MapManager::UsesToday() const {
    return userData_->Shop->GetPurchaseCount(interactionShopKey);
}

void MapManager::UpdateRewardInteraction() {
    // The tightest limit wins. With 3 that may appear, 5 a day of which 4 are used, and 6 areas,
    // it is min(3, 1, 6) = 1. A used up day or a missing setting gives 0 or less, and nothing is
    // drawn.
    const int most = std::min({appearableMaxCount_, dailyMaxCount_ - UsesToday(), mapAreaList_.Count()});
    if (most < 1) return;
    const int count = GameUtils::RandomRange(1, most + 1);
    const std::vector<std::string> areas = mapAreaList_.GetNames();
    // Spots already in the list count towards the drawn number, so another call just tops the list
    // up.
    while (static_cast<int>(currentAdsInteractionArea_.size()) < count)
        currentAdsInteractionArea_.push_back(
            areas[static_cast<size_t>(GameUtils::GetNewT(areas, currentAdsInteractionArea_))]);
    for (const std::string& key : currentAdsInteractionArea_)
        if (MapAreaFacade* area = mapAreaList_[key]; area->HasAdsObj()) area->StartShowAdsObj();
}

// After one was used or has waited in vain.
base::Task<> MapManager::UpdateRewardInteraction(std::string areaKey) {
    // The spot leaves the list before the wait, so that it is no longer counted as shown
    // afterwards. A key that is not in the list removes nothing, and the rest still runs.
    const auto used = std::ranges::find(currentAdsInteractionArea_, areaKey);
    if (used != currentAdsInteractionArea_.end()) currentAdsInteractionArea_.erase(used);
    co_await base::Delay(Setting("CoolTime"));
    // Counted after the wait, since other spots may have come or gone meanwhile.
    const int shown = static_cast<int>(currentAdsInteractionArea_.size());
    // Spots on show are counted as if used. With 5 a day, 3 used and 2 shown, 2 + 3 reaches 5 and
    // none is added, as those two can already use up the day.
    if (shown + UsesToday() >= dailyMaxCount_) co_return;
    const bool isFirstDrawn = GameUtils::RandomWeightedList(std::array{10, 10}) == 0;
    // Below the most there is always room for one; at it, chance decides whether there are more or fewer.
    const int added = shown < appearableMaxCount_ ? 1
                      : shown == 0                ? (isFirstDrawn ? 2 : 1)
                                                  : (isFirstDrawn ? 1 : 0);
    for (int i = 0; i < added; ++i) AddItem();
}

void MapManager::AddItem() {
    const std::vector<std::string> areas = mapAreaList_.GetNames();
    // With as many entries as areas there is no unused one left to draw.
    if (currentAdsInteractionArea_.size() >= areas.size()) return;
    const std::string& key =
        areas[static_cast<size_t>(GameUtils::GetNewT(areas, currentAdsInteractionArea_))];
    // The key refers into the local copy of the names, not into the list that grows here, so it
    // stays valid for the next line.
    currentAdsInteractionArea_.push_back(key);
    mapAreaList_[key]->StartShowAdsObj();
}

}  // namespace QX

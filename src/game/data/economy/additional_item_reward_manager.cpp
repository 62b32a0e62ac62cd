/*
 * Offers a reward for a quest finished earlier and hands it out when it is claimed. Initialize
 * starts Check, which has the screen show the first row that is due and then stops; the claim
 * comes in through Reward. AdditionalItemReward in the user data links the two: rows with an id up
 * to it count as settled.
 */
#include "game/data/economy/additional_item_reward_manager.h"

#include <algorithm>

#include "base/waits.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_progress.h"

namespace QX {

AdditionalItemRewardManager::AdditionalItemRewardManager(UserData& userData, RewardManager& rewardManager,
                                                         IEconomyScreen& screen)
    : userData_(userData), rewardManager_(rewardManager), screen_(screen) {}

void AdditionalItemRewardManager::Initialize() {
    base::Start(life_, Check());
}

base::Task<> AdditionalItemRewardManager::Check() {
    co_await base::NextFrame();
    const auto& completed = userData_.Quest->Completed;
    for (const AdditionalItemRewardRow* row : DataAdditionalItemReward::GetReverseAllItems()) {
        // With 3 stored, rows 1 to 3 are passed over, including any that were never paid.
        if (row->Id <= userData_.AdditionalItemReward) continue;
        if (std::ranges::find(completed, row->ConditionQuestId) == completed.end()) continue;
        ShowView(row->Id);
        co_return;
    }
}

void AdditionalItemRewardManager::ShowView(int id) {
    claimed_.reset();
    screen_.ShowAdditionalItemReward(id);
}

void AdditionalItemRewardManager::CompleteQuestId(int qid) {
    const AdditionalItemRewardRow* row = DataAdditionalItemReward::GetDataByQuestId(qid);
    // This way the mark is only raised: finishing a quest whose row lies below it changes nothing.
    if (row != nullptr && row->Id > userData_.AdditionalItemReward) SetAdditionalItemReward(row->Id);
}

void AdditionalItemRewardManager::Reward(int id) {
    if (DataAdditionalItemReward::GetData(id) == nullptr || claimed_ == id) return;
    // Set before the items are given, so that a repeated call for the same id stops above.
    claimed_ = id;
    for (const ItemType type : DataAdditionalItemReward::GetReward(id)) rewardManager_.GetReward(type, false);
    SetAdditionalItemReward(id);
}

void AdditionalItemRewardManager::SetAdditionalItemReward(int id) {
    userData_.AdditionalItemReward = id;
}

}  // namespace QX

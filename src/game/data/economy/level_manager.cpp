/*
 * Derives the player's progress within a level from the saved level and experience. The
 * constructor's subscriptions run Update when either changes, and Update fills the reactive values
 * that ExpText and ReachLevel read. AddExp and ReachLevel write to UserData and leave the
 * recalculation to those subscriptions. A level that falls due only opens the view; the level
 * itself rises in ReachLevel.
 */
#include "game/data/economy/level_manager.h"

#include <algorithm>

#include "game/data/economy/reward_manager.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/data/tables/data_progress.h"
#include "game/util/reactive_extensions.h"

namespace QX {

LevelManager::LevelManager(UserData& userData, base::Lazy<RewardManager> rewardManager,
                           SceneDisposable& disposable, IEconomyScreen& screen, IEconomyEvents& events)
    : userData_(userData), rewardManager_(rewardManager), disposable_(disposable), screen_(screen) {
    disposable += userData.Level.Subscribe([this](int) { Update(); });
    disposable += userData.Exp.Changes().Subscribe([this](int) { Update(); });
    disposable += userData.Level.Subscribe([&events](int level) { events.LogDBEvent("user_level", level); });
    Inastance = this;
}
void LevelManager::Initialize() {
    disposable_ += WhereTrue(possibleLevelUp_.AsObservable()).Subscribe([this](bool) {
        screen_.ShowView("PlayerLevel");
    });
}
LevelManager::~LevelManager() {
    // A newer manager may have taken the pointer already, and then it must keep it.
    if (Inastance == this) Inastance = nullptr;
}

const ObscuredIntReactiveProperty& LevelManager::Level() const {
    return userData_.Level;
}
const ObscuredIntReactiveProperty& LevelManager::Exp() const {
    return userData_.Exp;
}

// With rows at 100 and 230 and 152 experience, gained is 52 and needed 130: the share is 0.4 and
// ExpText gives "52/130". With only 80 experience the start drops to 80, the share is clamped to 0
// and the text is "0/150".
void LevelManager::Update() {
    const int level = userData_.Level.Value();
    const LevelRow* next = DataLevel::GetDataNextLevel(level);
    const LevelRow* row = DataLevel::GetData(level);
    if (next == nullptr) return;     // no levels at all
    if (row == nullptr) row = next;  // above the table: as at its end
    const std::int64_t gained = std::int64_t{userData_.Exp.Value()} - row->Exp;
    const std::int64_t needed = std::int64_t{next->Exp} - row->Exp;
    // Who got his level when it took less begins where he stands.
    startExp_.SetValue(level < 2 ? 0 : std::min(row->Exp, userData_.Exp.Value()));
    nextExp_.SetValue(next->Exp);
    isReachMaxLevel_.SetValue(level >= next->Level);
    levelUpPercent_.SetValue(
        needed < 1 ? 1.0F : std::clamp(static_cast<float>(gained) / static_cast<float>(needed), 0.0F, 1.0F));
    // Set last, so that whoever reacts to it finds the other values up to date. It stays false
    // where needed is 0, although the share is 1 there.
    possibleLevelUp_.SetValue(needed > 0 && gained >= needed);
}

std::string LevelManager::ExpText() const {
    if (isReachMaxLevel_.Value()) return "";
    const int start = startExp_.Value();
    return std::to_string(userData_.Exp.Value() - start) + "/" + std::to_string(nextExp_.Value() - start);
}

void LevelManager::AddExp(int exp) {
    Add(userData_.Exp, exp);
}

bool LevelManager::ReachLevel() {
    if (levelUpPercent_.Value() < 1) return false;
    // A full share is not enough: it is also 1 at the end of the table, where no next row exists.
    const LevelRow* reached = DataLevel::GetData(userData_.Level.Value() + 1);
    if (reached == nullptr) return false;
    // The level rises before the rewards are given, so experience among them already counts
    // towards the new level.
    userData_.Level.SetValue(userData_.Level.Value() + 1);
    for (const std::string& name : reached->Reward)
        if (const ItemRow* item = DataItem::GetDataByName(name))
            rewardManager_->GetReward(item->ItemType(), false);
    return true;
}

int LevelManager::GetLevelByExp(int exp) {
    constexpr int HighestLevel = 100;
    for (int level = 1; level < HighestLevel; ++level) {
        const LevelRow* row = DataLevel::GetData(level);
        if (row != nullptr && row->Exp <= exp && exp < DataLevel::GetDataNextLevel(level)->Exp) return level;
    }
    return HighestLevel;
}

}  // namespace QX

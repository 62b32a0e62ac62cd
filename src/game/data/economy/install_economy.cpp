/*
 * Registers the economy's managers as singles, each with the list of types it is built from.
 * LevelManager and RewardManager need each other, so one side of that cycle must stay lazy.
 */
#include "game/data/economy/install_economy.h"

#include "game/data/economy/additional_item_reward_manager.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/save/user_data.h"

namespace QX {

void InstallEconomy(base::Container& container) {
    container.Single<EnergyManager>().Needs<UserData, SceneDisposable, IEconomyScreen, IEconomyEvents>();
    container.Single<FundManager>().Needs<UserData, IEconomyScreen, IEconomyEvents>();
    // The Lazy lets LevelManager be built first; it may resolve RewardManager only later, when a
    // reward is due.
    container.Single<LevelManager>()
        .Needs<UserData, base::Lazy<RewardManager>, SceneDisposable, IEconomyScreen, IEconomyEvents>();
    container.Single<RewardManager>().Needs<UserData, LevelManager, EnergyManager, FundManager>();
    container.Single<AdditionalItemRewardManager>().Needs<UserData, RewardManager, IEconomyScreen>();
}

}  // namespace QX

#pragma once

#include "game/data/economy/reward.h"
#include "game/data/enums/currency_reasons.h"
#include "game/data/save/merge_board_local.h"

namespace QX {

struct UserData;
class EnergyManager;
class FundManager;
class LevelManager;

// Why the player gets something.
struct RewardReason {
    CoinEarnedBy Coins = CoinEarnedBy::ETC;
    JewelEarnedBy Diamonds = JewelEarnedBy::ETC;
    bool IsForEvent = false;  // its items go to the event's board whatever they are
};

// Every reward reaches the player through here: balances grow at once, all other items wait beside the board
// on which they live.
class RewardManager {
  public:
    RewardManager(UserData& userData, LevelManager& levelManager, EnergyManager& energyManager,
                  FundManager& fundManager);
    ~RewardManager();
    RewardManager(const RewardManager&) = delete;
    RewardManager& operator=(const RewardManager&) = delete;
    static inline RewardManager* Instance = nullptr;

    void Grant(const Reward& reward, const RewardReason& reason = {});  // an unknown one gives nothing
    // The worth of an item, if that is a balance, or else the item itself. isEventItemForce: bought for the
    // timed event, so it goes to the event's board whatever it is.
    void GetReward(ItemType reward, bool isEventItemForce);
    void GetStackItem(ItemType type, bool isEventItemForce);
    MergeBoardPtr EventBoard() const;  // null when no event runs, or its board was never entered

  private:
    MergeBoardIdent TargetBoard(ItemType type, bool isEventItemForce) const;

    UserData& userData_;
    LevelManager& levelManager_;
    EnergyManager& energyManager_;
    FundManager& fundManager_;
};

}  // namespace QX

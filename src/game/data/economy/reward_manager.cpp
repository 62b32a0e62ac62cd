/*
 * Routes each reward to the manager that keeps its balance, or to the stack of a board. Grant
 * handles named balances itself and passes items on to GetReward, which turns items of a balance's
 * category into their worth. What remains goes through GetStackItem to the board that TargetBoard
 * picks. The managers and UserData are held by reference and must outlive this object.
 */
#include "game/data/economy/reward_manager.h"

#include "game/data/calc_item.h"
#include "game/data/economy/energy_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"

namespace QX {

RewardManager::RewardManager(UserData& userData, LevelManager& levelManager, EnergyManager& energyManager,
                             FundManager& fundManager)
    : userData_(userData),
      levelManager_(levelManager),
      energyManager_(energyManager),
      fundManager_(fundManager) {
    Instance = this;
}
RewardManager::~RewardManager() {
    // Cleared only by its current owner, so a successor that has already registered stays
    // reachable.
    if (Instance == this) Instance = nullptr;
}

void RewardManager::Grant(const Reward& reward, const RewardReason& reason) {
    switch (reward.Currency) {
        case Currencies::Coin:
            return fundManager_.AddGold(reward.Count, reason.Coins);
        case Currencies::Diamond:
            return fundManager_.AddJewel(reward.Count, reason.Diamonds);
        case Currencies::XP:
            return levelManager_.AddExp(reward.Count);
        case Currencies::Energy:
            return energyManager_.AddEnergy(reward.Count);
        case Currencies::EventCoin:
            return fundManager_.AddEventCoin(reward.Count);
        case Currencies::None:
            // Items are given one by one: a count of 3 makes three calls and so three separate
            // stack entries. A count of 0 or less gives nothing, and neither does an item of 0,
            // which IsKnown refuses.
            for (int i = 0; reward.IsKnown() && i < reward.Count; ++i)
                GetReward(reward.Item, reason.IsForEvent);
    }
}

// The category decides, not the single item: every level of Gold, 31 to 36, is paid out as coins.
// Those coins are booked as Object_Level_Reward and jewels as ETC, whatever reason Grant was
// given.
void RewardManager::GetReward(ItemType reward, bool isEventItemForce) {
    const ItemCategory category = DataItem::GetCategory(reward);
    if (category == ItemCategory::Gold) {
        if (const int gold = CalcItem::GetGold(reward); gold > 0)
            fundManager_.AddGold(gold, CoinEarnedBy::Object_Level_Reward);
    } else if (category == ItemCategory::XP) {
        levelManager_.AddExp(CalcItem::GetExp(reward));
    } else if (category == ItemCategory::Jewel) {
        if (const int jewel = CalcItem::GetJewel(reward); jewel > 0)
            fundManager_.AddJewel(jewel, JewelEarnedBy::ETC);
    } else if (category == ItemCategory::Energy) {
        energyManager_.AddEnergy(CalcItem::GetEnergy(reward));
    } else if (category != ItemCategory::HalloweenXP) {  // its points are only earned in play
        GetStackItem(reward, isEventItemForce);
    }
}

void RewardManager::GetStackItem(ItemType type, bool isEventItemForce) {
    userData_.Board(TargetBoard(type, isEventItemForce))
        ->InsertStack(MergeItemLocalFactory::CreateDefault(type));
}

// Both the event's key and the saved board are needed: "Lemon" leads to LemonTree, which is then
// looked up among the player's boards.
MergeBoardPtr RewardManager::EventBoard() const {
    const MergeBoardIdent ident = BoardOfEvent(userData_.EventDataLocal->EventKey.Value());
    const MergeBoardPtr* board = userData_.DictBoardLocals.Find(ident);
    return ident == MergeBoardIdent::None || board == nullptr ? nullptr : *board;
}

MergeBoardIdent RewardManager::TargetBoard(ItemType type, bool isEventItemForce) const {
    // The event may have ended since the player paid: what he bought must still reach him.
    const MergeBoardIdent ident =
        isEventItemForce ? BoardOfEvent(userData_.EventDataLocal->EventKey.Value()) : MergeBoardIdent::None;
    // An event without a board of its own yields None, and the item falls back to the board where
    // its type belongs.
    return ident != MergeBoardIdent::None ? ident : DataItemUtils::GetBoard(type);
}

}  // namespace QX

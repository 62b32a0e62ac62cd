/*
 * Keeps the orders of the flower board by slot, and the progress through a level. An order stores
 * its quest id and a rate drawn once; its amounts are worked out from the table row whenever they
 * are asked for. SetOpenedQuest puts an order into a slot, CompleteQuest starts that slot's wait
 * and counts the items, and SetOpenType begins a new level unless it sets the open phase.
 */
#include "game/data/save/flower_board_quest_local.h"

#include "base/message_broker.h"
#include "game/data/tables/data_flower.h"
#include "game/data/tables/data_item.h"
#include "game/util/enum_helper.h"
#include "game/util/game_time.h"
#include "game/util/random.h"

namespace QX {

// --- One order ------------------------------------------------------------------------------------------

DataFlowerBoard::DataFlowerBoard(int questId)
    : QuestID(questId), OpenTime(GameUtils::GetGameTime()), Rate(GameUtils::RandomRange(0.0F, 1.0F)) {
    // RewardSeed works from QuestID and Rate, so this can only run once both are set. An order
    // that gives no seeds keeps the default RewardItemType.
    if (RewardSeed() > 0) RewardItemType = DataFlowerBoardQuestUtils::GetRandomSeeds();
}

// Looked up at each call and not stored, so a saved order follows the tables as they are now.
const FlowerBoardQuestRow* DataFlowerBoard::Data() const {
    return GameTables::Get<FlowerBoardQuestRow>(QuestID);
}
// The caller names the column by a pointer to member. Since Rate is saved with the order, the same
// row gives the same amount at every call and after loading.
int DataFlowerBoard::ValueOf(std::vector<int> FlowerBoardQuestRow::* range) const {
    const FlowerBoardQuestRow* const row = Data();
    return row ? FlowerBoardQuestRow::ValueOf(row->*range, Rate) : 0;
}

ItemType DataFlowerBoard::NeedItemType() const {
    const FlowerBoardQuestRow* const row = Data();
    return row ? GameStaticUtils::ToEnumString<ItemType>(row->NeedItem) : ItemType{};
}
int DataFlowerBoard::NeedItemCount() const {
    return ValueOf(&FlowerBoardQuestRow::NeedItemCount);
}
int DataFlowerBoard::RewardXP() const {
    return ValueOf(&FlowerBoardQuestRow::RewardXP);
}
int DataFlowerBoard::RewardCoin() const {
    return ValueOf(&FlowerBoardQuestRow::RewardCoin);
}
int DataFlowerBoard::RewardSeed() const {
    return ValueOf(&FlowerBoardQuestRow::RewardSeed);
}
int DataFlowerBoard::Cooltime() const {
    return ValueOf(&FlowerBoardQuestRow::Cooltime);
}
int DataFlowerBoard::RefreshCost() const {
    return ValueOf(&FlowerBoardQuestRow::RefreshCost);
}

// Points per item times items: 3 points and 5 items give 15. An order without a row, or an item
// without points, gives 0.
int DataFlowerBoard::GetQuestEventPoints() const {
    const ItemRow* const item = HasData() ? DataItem::GetData(NeedItemType()) : nullptr;
    return item && item->LobbyEventPoint > 0 ? item->LobbyEventPoint * NeedItemCount() : 0;
}

int DataFlowerBoard::Complete() {
    // A Cooltime of 30 frees the slot half an hour from now. Without a row it is 0, so the slot is
    // free at once.
    NextQuestTime = GameUtils::GetGameTime() + base::TimeSpan::FromMinutes(Cooltime());
    IsComplete = true;
    return NeedItemCount();
}

// --- All of them ----------------------------------------------------------------------------------------

DataFlowerBoard* DataFlowerBoardList::Get(int index) {
    // The pointer leads into the collection itself, so changes through it reach the stored order.
    // Don't hold it across a Set, which may move the orders.
    for (int i = 0; i < _data.Count(); ++i)
        if (_data[i].Index == index) return &_data[i];
    return nullptr;
}
void DataFlowerBoardList::Set(int index, DataFlowerBoard order) {
    // The constructor that takes a quest id leaves Index at 0, so the slot is stamped here, before
    // the order is stored.
    order.Index = index;
    // The distance from the first order gives the place to replace: with indexes 4, 0 and 7
    // stored, Set(7) replaces place 2. This keeps a single order per slot.
    if (DataFlowerBoard* const present = Get(index))
        _data.Replace(static_cast<int>(present - &_data[0]), std::move(order));
    else
        _data.Add(std::move(order));
}

void FlowerBoardQuestLocal::SetOpenedQuest(int index, int questId) {
    Opened.Set(index, DataFlowerBoard(questId));
}

void FlowerBoardQuestLocal::CompleteQuest(int index) {
    DataFlowerBoard* const order = Opened.Get(index);
    if (!order) return;
    const int delivered = order->Complete();
    // In the open phase the order still completes and starts its wait, but its items don't count
    // towards the level.
    if (OpenType.Value() != OpenPhase) SendCount.SetValue(SendCount.Value() + delivered);
}

void FlowerBoardQuestLocal::SetOpenType(int value) {
    OpenType.SetValue(value);
    if (value == OpenPhase) return;
    // Must run before Level and SendCount are overwritten. A fresh record, at level 1 with nothing
    // delivered, has no finished level to count.
    if (SendCount.Value() > 0 || Level.Value() > 1) ++PlayCount;
    // The level is set to the row's value, not raised by one; without that row it stays as it was.
    if (const auto* const second = GameTables::Get<FlowerBoardLevelRow>("2ndLevel"))
        Level.SetValue(second->Var_0);
    SendCount.SetValue(0);
    IsNew.SetValue(true);
    // Published last, so that listeners find the new level and a SendCount of 0.
    base::Publish(FlowerBoardUpdate{FlowerBoardUpdate::UpdateType::NewLevel});
}

// --- As it is saved -------------------------------------------------------------------------------------

void DataFlowerBoard::Members(base::MembersOf<DataFlowerBoard>& list) {
    // Rate and RewardItemType were drawn at random and could not be worked out again, so they are
    // saved; the amounts are not.
    list.Add("Index", &DataFlowerBoard::Index)
        .Add("QuestID", &DataFlowerBoard::QuestID)
        .Add("IsComplete", &DataFlowerBoard::IsComplete)
        .Add("OpenTime", &DataFlowerBoard::OpenTime)
        .Add("NextQuestTime", &DataFlowerBoard::NextQuestTime)
        .Add("Rate", &DataFlowerBoard::Rate)
        .Add("RewardItemType", &DataFlowerBoard::RewardItemType)
        .KeepUnknown(&DataFlowerBoard::Unknown);
}

void DataFlowerBoardList::Members(base::MembersOf<DataFlowerBoardList>& list) {
    list.Add("_data", &DataFlowerBoardList::_data).KeepUnknown(&DataFlowerBoardList::Unknown);
}

void FlowerBoardQuestLocal::Members(base::MembersOf<FlowerBoardQuestLocal>& list) {
    list.Add("Level", &FlowerBoardQuestLocal::Level)
        .Add("SendCount", &FlowerBoardQuestLocal::SendCount)
        .Add("IsNew", &FlowerBoardQuestLocal::IsNew)
        .Add("OpenType", &FlowerBoardQuestLocal::OpenType)
        .Add("CompleteTime", &FlowerBoardQuestLocal::CompleteTime)
        .Add("Opened", &FlowerBoardQuestLocal::Opened)
        .Add("PlayCount", &FlowerBoardQuestLocal::PlayCount)
        .KeepUnknown(&FlowerBoardQuestLocal::Unknown);
}

}  // namespace QX

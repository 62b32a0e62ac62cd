/*
 * Keeps an order at each of the garden's places, from drawing it through serving it to the wait
 * for the next. CheckOpen fills the places, driven by a timer and by changes of the board;
 * CompleteQuest takes the flowers, pays and saves. The saved orders hold the truth, while open_
 * mirrors the places that can be served, for the customers who watch it. Both must change
 * together, the saved order first, as listeners of open_ may ask for the wish at once. The streams
 * recompute their answers from the saved orders and the owned items whenever changes_ fires.
 */
#include "game/events/garden/flower_board_quest_manager.h"

#include <algorithm>

#include "base/format.h"
#include "game/board/messages.h"
#include "game/board/services/item_collection_manager.h"
#include "game/board/services/owned_items.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_flower.h"
#include "game/server/save_at_once.h"
#include "game/util/game_time.h"
#include "game/util/reactive_extensions.h"
#include "game/util/time_util.h"

namespace QX {

namespace {

// Limits the search, since all flowers on offer may be wished for already.
constexpr int DrawsForAnotherFlower = 8;

// Who was served comes back after a while.
bool IsBack(const DataFlowerBoard& order) {
    // The time left until NextQuestTime is judged together with the order's own cooltime, in
    // minutes.
    return TimeUtil::IsOver(order.NextQuestTime - GameUtils::GetGameTime(),
                            base::TimeSpan::FromMinutes(order.Cooltime()));
}

}  // namespace

FlowerBoardQuestManager::FlowerBoardQuestManager(UserData& userData, FundManager& fund, LevelManager& level,
                                                 RewardManager& rewards, ItemCollectionManager& collection,
                                                 OwnedItems& items, IGameSoundManager& sound,
                                                 SceneDisposable& disposable)
    : userData_(userData),
      orders_(*userData.FlowerBoardQuestLocal),
      fund_(fund),
      level_(level),
      rewards_(rewards),
      collection_(collection),
      items_(items),
      sound_(sound),
      changes_(Merge(WithoutValue(base::Receive<FlowerBoardUpdate>()), items.ObservableChanges())) {
    Instance = this;
    // The manager itself serves as the customers' source, so the ids it hands out there are
    // places, not quest ids.
    ICustomerQuests::OfBoard[MergeBoardIdent::FlowerGarden] = this;
    // Orders still open in the save are entered here, because CheckOpen passes over them and would
    // never add them to open_.
    for (int place = 0; place < Places; ++place)
        if (OpenOrder(place)) open_.Add(place);
    // The timer is needed besides the board's changes, as a waiting time runs out without anything
    // happening on the board. The callback holds this, so the subscription must end before the
    // manager does.
    disposable += Merge(TimeUtil::IntervalRemainTime(), WithoutValue(base::Receive<BoardChanged>()))
                      .Subscribe([this](base::Unit) { CheckOpen(); });
}

FlowerBoardQuestManager::~FlowerBoardQuestManager() {
    // Leaves the pointer alone if another manager has taken it over.
    if (Instance == this) Instance = nullptr;
    std::erase_if(ICustomerQuests::OfBoard, [this](const auto& entry) { return entry.second == this; });
}

const DataFlowerBoard* FlowerBoardQuestManager::OpenOrder(int place) const {
    const DataFlowerBoard* const order = orders_.Opened.Get(place);
    // Three cases give null: no record for the place, a record without data, and an order already
    // served.
    return order && order->HasData() && !order->IsComplete ? order : nullptr;
}

// --- Opening --------------------------------------------------------------------------------------------

void FlowerBoardQuestManager::CheckOpen() {
    if (!userData_.DictBoardLocals.Find(MergeBoardIdent::FlowerGarden)) return;  // never been there
    for (int place = 0; place < Places; ++place) {
        const DataFlowerBoard* const last = orders_.Opened.Get(place);
        // A running order stays, and so does a served one whose wait is not over. A place that is
        // empty, or served and back, goes on to the draw.
        if (last && last->HasData() && !(last->IsComplete && IsBack(*last))) continue;
        // The id of the last order goes into the draw, 0 if the place never had one.
        const int questId = DrawOrder(last ? last->QuestID : 0);
        // Nothing was drawn; the place stays as it is and is tried again at the next check.
        if (questId == 0) continue;
        orders_.SetOpenedQuest(place, questId);
        // OpenOrder finds the order only after SetOpenedQuest has stored it, so these two lines
        // cannot be swapped.
        collection_.AddCollection(OpenOrder(place)->NeedItemType());
        open_.Add(place);
        base::Publish(FlowerBoardUpdate{FlowerBoardUpdate::UpdateType::Open});
    }
}

// Two neighbours rarely wish for the same flower.
int FlowerBoardQuestManager::DrawOrder(int beforeId) const {
    int questId = 0;
    // Stops at the first flower that no open order asks for, or at 0. If all eight draws hit
    // flowers already wished for, the eighth is used all the same, so a double is possible and the
    // place does not stay empty.
    for (int i = 0; i < DrawsForAnotherFlower; ++i) {
        questId = DataFlowerBoardQuestUtils::GetNewQuestID(
            orders_.Level.Value(), static_cast<int>(MergeBoardIdent::FlowerGarden), beforeId);
        if (questId == 0 || !IsQuestItem(DataFlowerBoard(questId).NeedItemType())) break;
    }
    return questId;
}

// --- Asking ---------------------------------------------------------------------------------------------

bool FlowerBoardQuestManager::IsQuestItem(ItemType type) const {
    // Served orders do not count, so a flower is free for a new wish as soon as its order is
    // completed.
    return std::ranges::any_of(orders_.Opened._data, [type](const DataFlowerBoard& order) {
        return order.HasData() && !order.IsComplete && order.NeedItemType() == type;
    });
}

int FlowerBoardQuestManager::GetAvailableQuestCount() const {
    // With one order that can be served, one served and back, one served and still waiting, and
    // one short of flowers, the count is 2.
    return static_cast<int>(std::ranges::count_if(orders_.Opened._data, [this](const DataFlowerBoard& order) {
        return order.HasData() && (order.IsComplete ? IsBack(order) : CanComplete(order));
    }));
}

ICustomerQuests::Wish FlowerBoardQuestManager::GetWish(int place) const {
    const DataFlowerBoard* const order = OpenOrder(place);
    if (!order) return {};
    // Eight neighbours for four places: nobody stands there twice.
    const int actor = 1 + place * 2 + order->QuestID % 2;
    Wish wish;
    // Each place has two numbers of its own, and an odd or even quest id picks between them: place
    // 2 with quest 7 gives 1 + 4 + 1 = 6, "Customer_06", and with quest 8 it gives "Customer_05".
    wish.Actor = base::Format("Customer_{0:00}", {actor});
    wish.Coins = order->RewardCoin();
    wish.Needs = {{order->NeedItemType(), order->NeedItemCount()}};
    return wish;
}

bool FlowerBoardQuestManager::CanComplete(const DataFlowerBoard& order) const {
    return items_.GetTotalUsableItemCount(order.NeedItemType()) >= order.NeedItemCount();
}

bool FlowerBoardQuestManager::IsQuestComplete(int place) const {
    const DataFlowerBoard* const order = OpenOrder(place);
    return order && CanComplete(*order);
}

// --- Serving --------------------------------------------------------------------------------------------

bool FlowerBoardQuestManager::CompleteQuest(int place) {
    if (!IsQuestComplete(place)) return false;
    // A copy, because the saved order is changed below while Pay still needs its rewards.
    const DataFlowerBoard order = *OpenOrder(place);
    // Comes before any other change: if the flowers cannot be taken, the order stays open and
    // nothing is paid.
    if (!items_.RemoveTotalUsableItems(order.NeedItemType(), order.NeedItemCount())) return false;
    sound_.PlaySfx("QuestSuccess");
    orders_.CompleteQuest(place);
    open_.Remove(place);
    Pay(order);
    TryLevelUp();
    base::Publish(FlowerBoardUpdate{FlowerBoardUpdate::UpdateType::Complete});
    // Last, so that the served order, its pay and a level reward are saved together.
    SaveAtOnce();
    return true;
}

void FlowerBoardQuestManager::Pay(const DataFlowerBoard& order) {
    fund_.AddGold(order.RewardCoin(), CoinEarnedBy::FlowerBoardQuest_Complete);
    level_.AddExp(order.RewardXP());
    rewards_.Grant({.Item = order.RewardItemType, .Count = order.RewardSeed()});
}

void FlowerBoardQuestManager::TryLevelUp() {
    for (const auto& row : GameTables::GetAll<FlowerBoardLevelRow>()) {
        // NeedExp is measured against SendCount: a row for the present level that needs 10 is
        // passed over at 9 and pays at 10. Rows with a NeedExp of 0 or less never pay.
        if (row.Var_0 != orders_.Level.Value() || row.NeedExp <= 0 || orders_.SendCount.Value() < row.NeedExp)
            continue;
        // RewardItemCount must be at least as long as RewardItem, since at() throws beyond its
        // end.
        for (std::size_t i = 0; i < row.RewardItem.size(); ++i)
            rewards_.Grant(Reward::Of(row.RewardItem[i], row.RewardItemCount.at(i)));
        // Leaves after the first row that fits, so one call pays for one level at most.
        return orders_.SetOpenType(0);
    }
}

// --- Streams --------------------------------------------------------------------------------------------

base::Observable<bool> FlowerBoardQuestManager::ObservableIsQuestItem(ItemType type) const {
    return changes_.Map([this, type](base::Unit) { return IsQuestItem(type); });
}
base::Observable<int> FlowerBoardQuestManager::ObservableAvailableQuestCount() const {
    return changes_.Map([this](base::Unit) { return GetAvailableQuestCount(); });
}
base::Observable<bool> FlowerBoardQuestManager::ObservableQuestComplete(int place) const {
    // BatchFrame joins the changes of one frame into one answer, as serving alone alters both the
    // items and the orders.
    return changes_.BatchFrame().Map([this, place](base::Unit) { return IsQuestComplete(place); });
}
base::Observable<bool> FlowerBoardQuestManager::ObservableHasQuestItem(ItemType type, int count) const {
    // The signal put in front gives a new subscriber the present state at once.
    return changes_.BatchFrame().StartWith({}).Map(
        [this, type, count](base::Unit) { return items_.GetTotalUsableItemCount(type) >= count; });
}

}  // namespace QX

/*
 * Runs the quests of the LemonTree board: opens them, tells whether their needs are met, pays for
 * them and takes the items. Init comes first, as it points quests_ at the saved state and builds
 * check_, the shared signal behind most of the streams. Completing a quest moves its id from
 * Opened to Completed, and from there CheckOpen finds the quests that follow. The nested Customers
 * offers the same quests to the board's customers and adds the checks and the save that the
 * manager's own CompleteQuest leaves out.
 */
#include "game/events/event_quest_manager.h"

#include <algorithm>

#include "game/board/messages.h"
#include "game/board/services/item_collection_manager.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_progress.h"
#include "game/events/local_event_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/sound/game_sound_manager.h"
#include "game/util/reactive_extensions.h"

namespace QX {

// Opened at each Init without a forerunner; OpenQuest passes over those already open or done.
static constexpr int FirstQuestIds[] = {1000};

EventQuestManager::EventQuestManager(UserData& userData, OwnedItems& items, ItemCollectionManager& collection,
                                     LocalEventManager& event, FundManager& fund, IQuestPassRate& passRate,
                                     GameSoundManager& sound)
    : BaseOnBoardQuestManager(userData, items),
      collection_(collection),
      event_(event),
      fund_(fund),
      passRate_(passRate),
      sound_(sound) {
    // The map holds a bare pointer into this object, so the destructor has to take it out again.
    ICustomerQuests::OfBoard[MergeBoardIdent::LemonTree] = &customers_;
}

EventQuestManager::~EventQuestManager() {
    // Searched by pointer and not by board, so an entry that another manager has put there since
    // stays.
    std::erase_if(ICustomerQuests::OfBoard,
                  [this](const auto& entry) { return entry.second == &customers_; });
}

void EventQuestManager::Init(MergeBoardIdent board) {
    if (board != MergeBoardIdent::LemonTree) {
        // A null quests_ is the sign of rest: opening, asking and completing all give up early on
        // it.
        quests_ = nullptr;
        ident_ = MergeBoardIdent::None;
        return;
    }
    ident_ = board;
    quests_ = &userData_.EventDataLocal->Quest;
    // Four sources are stripped to a bare signal so that they can be merged. BatchFrame gathers
    // what happens within one frame, as when a completed quest changes both collections and the
    // board, and Share lets all subscribers use one upstream. Streams that map check_ take the one
    // of that moment, so ask for them after Init.
    check_ = Merge(WithoutValue(quests_->Opened.ObserveCountChanged(true)),
                   WithoutValue(quests_->Completed.ObserveCountChanged(true)),
                   WithoutValue(base::Receive<ItemSpawn>()), WithoutValue(base::Receive<ItemRemove>()))
                 .BatchFrame()
                 .Share();
    // Must follow the lines above, since OpenQuest needs both quests_ and ident_.
    CheckDefault();
    CheckOpen();
}

// --- Opening --------------------------------------------------------------------------------------------

void EventQuestManager::CheckDefault() {
    for (const int id : FirstQuestIds) OpenQuest(id);
}

void EventQuestManager::CheckOpen() {
    if (!quests_) return;
    // Walks over a copy, because opening a quest notifies listeners, and one that changed
    // Completed would upset the loop. All completed quests are looked through, not just the
    // latest: if 1000 leads to 1001 and 1002 and 1001 is open already, only 1002 is added.
    for (const int completed : std::vector(quests_->Completed.Items()))
        if (const IEventQuestRow* const row = DataEventQuest::GetData(ident_, completed))
            for (const int id : row->GetCompleteOpenQuest()) OpenQuest(id);
}

void EventQuestManager::OpenQuest(int questId) {
    // Makes opening repeatable: a quest that is open or completed is neither reported as started
    // nor added twice.
    if (!quests_ || quests_->Opened.Contains(questId) || IsClear(questId)) return;
    quests_->Opened.Add(questId);
    passRate_.QuestStarted(ident_, questId);
    for (const auto& [type, count] : DataEventQuest::GetNeedItem(ident_, questId))
        collection_.AddCollection(type);
}

const base::ReactiveCollection<int>* EventQuestManager::QuestOpened() const {
    return quests_ ? &quests_->Opened : nullptr;
}

// --- What the player has --------------------------------------------------------------------------------

bool EventQuestManager::IsClear(int questId) const {
    return quests_ && quests_->Completed.Contains(questId);
}

bool EventQuestManager::IsQuestComplete(int questId) const {
    // The row is checked because all_of is true for an empty list; a quest without a row must not
    // pass for complete.
    if (!quests_ || !DataEventQuest::GetData(ident_, questId)) return false;
    // Each need is compared by itself: for two of one item and one of another, having three of the
    // first and none of the second is not enough.
    return std::ranges::all_of(DataEventQuest::GetNeedItem(ident_, questId),
                               [this](const auto& need) { return GetItemCount(need.first) >= need.second; });
}

bool EventQuestManager::IsQuestItem(ItemType type) const {
    return quests_ && std::ranges::any_of(quests_->Opened, [this, type](int id) {
               return std::ranges::any_of(DataEventQuest::GetNeedItem(ident_, id),
                                          [type](const auto& need) { return need.first == type; });
           });
}

// --- Completing -----------------------------------------------------------------------------------------

EventQuestManager::Taken EventQuestManager::CompleteQuest(int questId) {
    if (!quests_) return {};
    sound_.PlaySfx(SFX::QuestSuccess);
    quests_->Opened.Remove(questId);
    // Has to precede CheckOpen, which finds the followers through Completed.
    if (!IsClear(questId)) quests_->Completed.Add(questId);
    GetReward(questId);
    CheckOpen();
    AppEventManager::LogEvent_EVENT_TASK(ident_, questId);
    passRate_.QuestCleared(ident_, questId);
    // The items go last, and the caller gets the places where they lay. Whether they suffice must
    // have been asked before the call, as the reward is paid by now.
    return RemoveBoardItem(questId);
}

void EventQuestManager::GetReward(int questId) {
    const IEventQuestRow* const row = quests_ ? DataEventQuest::GetData(ident_, questId) : nullptr;
    // A quest without a row pays nothing.
    if (!row) return;
    event_.AddEventXp(row->GetRewardEventXP());
    fund_.AddEventCoin(row->GetRewardEventCoin());
}

EventQuestManager::Taken EventQuestManager::RemoveBoardItem(int questId) {
    if (!quests_) return {};
    return BaseOnBoardQuestManager::RemoveBoardItem(DataEventQuest::GetNeedItem(ident_, questId));
}

// --- Streams --------------------------------------------------------------------------------------------

base::Observable<bool> EventQuestManager::ObservableIsQuestItem(ItemType type) const {
    return check_.Map([this, type](base::Unit) { return IsQuestItem(type); });
}
base::Observable<bool> EventQuestManager::ObservableQuestComplete(int questId) const {
    return check_.Map([this, questId](base::Unit) { return IsQuestComplete(questId); });
}
base::Observable<bool> EventQuestManager::ObservableHasQuestItem(ItemType type, int count) const {
    // StartWith puts one signal in front, so a subscriber gets the present state without waiting
    // for a change.
    return check_.StartWith({}).Map([this, type, count](base::Unit) { return GetItemCount(type) >= count; });
}
base::Observable<bool> EventQuestManager::ObservableIsClear(int questId) const {
    // Built on the saved collection and not on check_, so it does not depend on Init having run;
    // while the quests rest, IsClear answers false.
    return userData_.EventDataLocal->Quest.Completed.ObserveCountChanged(true).Map(
        [this, questId](int) { return IsClear(questId); });
}

// --- Customers ------------------------------------------------------------------------------------------

const base::ReactiveCollection<int>& EventQuestManager::Customers::ObservableOpen() const {
    // Read from the user data, because a reference must be returned even while quests_ is null.
    return quests_.userData_.EventDataLocal->Quest.Opened;
}

ICustomerQuests::Wish EventQuestManager::Customers::GetWish(int questId) const {
    // Named outright, since ident_ is None while the quests rest and the row would not be found by
    // it.
    const MergeBoardIdent board = MergeBoardIdent::LemonTree;
    const IEventQuestRow* const row = DataEventQuest::GetData(board, questId);
    if (!row) return {};
    return {.Actor = row->GetActor(),
            .Coins = row->GetRewardEventCoin(),
            .Currency = Currencies::EventCoin,
            .Needs = DataEventQuest::GetNeedItem(board, questId)};
}

bool EventQuestManager::Customers::CompleteQuest(int questId) {
    // A completed quest is refused first, so that a second click cannot pay again; then all needs
    // must be there, which the manager's CompleteQuest takes for granted.
    if (quests_.IsClear(questId) || !IsQuestComplete(questId)) return false;
    quests_.CompleteQuest(questId);
    // Saved after reward and removal, so both land in the same save.
    SaveAtOnce();
    return true;
}

base::Observable<bool> EventQuestManager::Customers::ObservableQuestComplete(int questId) const {
    return quests_.ObservableQuestComplete(questId);
}
base::Observable<bool> EventQuestManager::Customers::ObservableHasQuestItem(ItemType type, int count) const {
    return quests_.ObservableHasQuestItem(type, count);
}

}  // namespace QX

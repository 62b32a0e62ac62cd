/*
 * Answers what is open, complete or cleared for the main board's quests and carries out their
 * completion. The shared state is the Opened and Completed sets in the user's save data; opening,
 * counting items and paying are delegated to the services passed in. Changes to those sets, the
 * board's items, the level and event data merge into check_, from which completeCount_ and most of
 * the bool streams are recomputed. Completion moves the quest between the sets first, then takes
 * the items, pays, saves and lets new quests open.
 */
#include "game/progress/quest/quest_manager.h"

#include <algorithm>

#include "base/format.h"
#include "game/board/messages.h"
#include "game/data/economy/additional_item_reward_manager.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/progress/quest/interstitial_gate.h"
#include "game/progress/quest/quest_needs.h"
#include "game/progress/quest/quest_opener.h"
#include "game/progress/quest/quest_pass_rate_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/sound/game_sound_manager.h"
#include "game/util/debug.h"
#include "game/util/reactive_extensions.h"

namespace QX {

QuestManager::QuestManager(UserData& userData, QuestOpener& opener, QuestNeeds& needs, FundManager& fund,
                           AdditionalItemRewardManager& additionalRewards, QuestPassRateManager& passRate,
                           GameSoundManager& sound, InterstitialGate& interstitial,
                           SceneDisposable& disposable)
    : quests_(*userData.Quest),
      opener_(opener),
      needs_(needs),
      fund_(fund),
      additionalRewards_(additionalRewards),
      passRate_(passRate),
      sound_(sound),
      interstitial_(interstitial) {
    Instance = this;
    // This entry is how the customers' controller finds the quests of the main board.
    ICustomerQuests::OfBoard[MergeBoardIdent::Main] = this;
    const auto opened = WithoutValue(quests_.Opened.ObserveCountChanged(true));
    const auto completed = WithoutValue(quests_.Completed.ObserveCountChanged(true));
    openComplete_ = Merge(opened, completed).BatchFrame().Share();
    // Everything that can change an answer about a quest must be merged here, or the streams built
    // on check_ go stale. Batching turns many spawns in one frame into one check, and sharing lets
    // the subscribers use one upstream.
    check_ = Merge(opened, completed, WithoutValue(base::Receive<ItemSpawn>()),
                   WithoutValue(base::Receive<ItemRemove>()), WithoutValue(base::Receive<QuestMarkSpawned>()),
                   WithoutValue(userData.Level.AsObservable()),
                   WithoutValue(userData.EventDataLocal->EventKey.AsObservable()),
                   WithoutValue(userData.EventCoin.AsObservable()))
                 .BatchFrame()
                 .Share();

    disposable += check_.Subscribe([this](base::Unit) {
        // Counted anew each time, since a single change on the board can affect several quests.
        completeCount_.SetValue(static_cast<int>(
            std::ranges::count_if(quests_.Opened, [this](int id) { return IsQuestComplete(id); })));
    });
}

QuestManager::~QuestManager() {
    // A successor may already have registered itself, so only what still points to this object is
    // cleared. The board entries are matched by value for the same reason.
    if (Instance == this) Instance = nullptr;
    std::erase_if(ICustomerQuests::OfBoard, [this](const auto& entry) { return entry.second == this; });
}

void QuestManager::CheckOpen() {
    opener_.CheckOpen();
}
void QuestManager::OpenQuest(int questId) {
    opener_.Open(questId);
}
int QuestManager::GetItemCount(ItemType type) const {
    return needs_.GetItemCount(type);
}

void QuestManager::Initialize() {
    opener_.Begin();
    // Raised only after the opener has begun, so whoever waits for the flag doesn't run ahead of
    // it.
    initializeComplete_.SetValue(true);
}

// --- What the player has --------------------------------------------------------------------------------

bool QuestManager::IsQuestComplete(int questId) const {
    // An id without a row counts as incomplete, which also makes CompleteQuest refuse it.
    if (!DataQuest::GetData(questId)) {
        Debug::LogError(base::Format("퀘스트 ID 에러 {0}", {questId}));
        return false;
    }
    return needs_.AreThere(questId);
}

// Compares the item alone, so it stays true when the board already has enough of it.
bool QuestManager::IsQuestItem(ItemType type) const {
    return std::ranges::any_of(quests_.Opened, [type](int id) {
        return std::ranges::any_of(DataQuest::GetNeedItem(id),
                                   [type](const auto& need) { return need.first.item == type; });
    });
}

// Coins come from the same GetRewardGold that GetReward pays out, so the customer promises what is
// paid.
ICustomerQuests::Wish QuestManager::GetWish(int questId) const {
    const NormalQuestRow* const row = DataQuest::GetData(questId);
    Wish wish{.Actor = row ? row->Actor : "", .Coins = GetRewardGold(questId), .Needs = {}};
    for (const auto& [need, count] : DataQuest::GetNeedItem(questId))
        wish.Needs.emplace_back(need.item, count);
    return wish;
}

QuestProgressItem QuestManager::GetQuestProgressItem(const NormalQuestRow& row) const {
    return {row.Id,
            QuestProgressItem::Count(DataQuest::GetNeedItem(row.Id),
                                     [this](const DataQuestItem& need) { return needs_.CountOf(need); })};
}

std::vector<std::shared_ptr<const IQuestProgress>> QuestManager::GetSortProgresses() const {
    std::vector<std::shared_ptr<const IQuestProgress>> entries;
    for (const int id : quests_.Opened) {
        const NormalQuestRow* const row = DataQuest::GetData(id);
        if (row && !row->NeedItem.empty())
            entries.push_back(std::make_shared<QuestProgressItem>(GetQuestProgressItem(*row)));
    }
    // Highest SortOrder first; the stable sort keeps quests of equal rank in the order of Opened.
    std::ranges::stable_sort(entries, std::greater{}, [](const auto& entry) { return entry->SortOrder(); });
    return entries;
}

// --- Completing -----------------------------------------------------------------------------------------

bool QuestManager::CompleteQuest(int questId) {
    // A repeated call for the same quest ends here, so the reward isn't paid twice.
    if (IsQuestClear(questId) || !IsQuestComplete(questId)) return false;
    // Comes before the move, while the quest is still among the opened ones.
    opener_.RememberGroup(questId);
    sound_.PlaySfx(SFX::QuestSuccess);
    MoveToCompleted(questId);
    additionalRewards_.CompleteQuestId(questId);
    needs_.Take(questId);
    GetReward(questId);
    // Saved after both the taking and the paying, so the save doesn't hold one without the other.
    SaveAtOnce();
    Report(questId);
    passRate_.SetStatus(MergeBoardIdent::Main, questId, QuestPassRateManager::Status::Clear);
    CheckOpen();
    interstitial_.OnQuestCompleted();
    return true;
}

void QuestManager::MoveToCompleted(int questId) {
    quests_.Opened.Remove(questId);
    // The check keeps an id from entering Completed twice.
    if (!IsQuestClear(questId)) quests_.Completed.Add(questId);
}

void QuestManager::GetReward(int questId) {
    fund_.AddGold(GetRewardGold(questId), CoinEarnedBy::ETC);
    Invalidate::Publish(Invalidate::TargetType::Gold);
}

// Relies on the quest being in Completed already: for the first one finished the count is 1, so
// the progress report gets 0 and the clear event 1.
void QuestManager::Report(int questId) {
    const int completed = quests_.Completed.Count();
    AppEventManager::ReportProgressQuestFinished(completed - 1);
    AppEventManager::LogDBEvent(AppEventType::quest_clear);
    AppEventManager::LogEvent_InGame_QuestClear(completed);
    AppEventManager::LogEvent_MAIN_TASK(questId);
}

// Skips the check for the needed items and takes none from the board. It also neither saves nor
// calls CheckOpen itself, so a caller who wants these must see to them.
bool QuestManager::CompleteQuest_Force(int questId) {
    if (IsQuestClear(questId)) return false;
    // A quest that was never opened gets its Start first, so that Clear doesn't stand alone.
    if (!IsQuestOpened(questId))
        passRate_.SetStatus(MergeBoardIdent::Main, questId, QuestPassRateManager::Status::Start);
    sound_.PlaySfx(SFX::QuestSuccess);
    MoveToCompleted(questId);
    GetReward(questId);
    passRate_.SetStatus(MergeBoardIdent::Main, questId, QuestPassRateManager::Status::Clear);
    return true;
}

// Changes only the quest's state; gold already paid and items already taken stay as they are.
void QuestManager::RollbackQuest_Force(int questId) {
    quests_.Completed.Remove(questId);
    OpenQuest(questId);
}

// --- Streams --------------------------------------------------------------------------------------------

base::Observable<bool> QuestManager::ObservableIsQuestItem(ItemType type) const {
    // Emits on every check, even when the answer is unchanged. The lambda holds this, so the
    // stream must not be used beyond the manager's life.
    return check_.Map([this, type](base::Unit) { return IsQuestItem(type); });
}
base::Observable<bool> QuestManager::ObservableQuestComplete(int questId) const {
    return check_.Map([this, questId](base::Unit) { return IsQuestComplete(questId); });
}
base::Observable<bool> QuestManager::ObservableQuestIs(int questId) const {
    return check_.Map([this, questId](base::Unit) { return IsQuestOpened(questId); });
}
// StartWith gives an answer on subscribing, so a new need item shows its tick at once instead of
// waiting for the next change.
base::Observable<bool> QuestManager::ObservableHasQuestItem(ItemType type, int count) const {
    return check_.StartWith({}).Map([this, type, count](base::Unit) { return GetItemCount(type) >= count; });
}
// Follows Completed directly rather than check_, so it isn't batched and ignores changes on the
// board.
base::Observable<bool> QuestManager::ObservableQuestClear(int questId) const {
    return quests_.Completed.ObserveCountChanged(true).Map(
        [this, questId](int) { return IsQuestClear(questId); });
}

}  // namespace QX

#include "game/progress/quest/quest_manager.h"

#include <algorithm>

#include "base/format.h"
#include "game/board/merge_board_manager.h"
#include "game/board/services/item_collection_manager.h"
#include "game/data/economy/additional_item_reward_manager.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/tables/data_item.h"
#include "game/progress/quest/quest_opening.h"
#include "game/progress/quest/quest_pass_rate_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/sound/game_sound_manager.h"
#include "game/ui/screen_manager.h"
#include "game/util/debug.h"
#include "game/util/reactive_extensions.h"
#include "game/util/zen_id.h"

namespace QX {

static bool IsBoardEditor(base::Container& scene) {
    const bool* const editor = scene.TryResolve<bool>(ZenId::BoardEditor);
    return editor && *editor;
}

QuestManager::QuestManager(base::Container& scene)
    : userData_(scene.Resolve<UserData>()),
      quests_(*userData_.Quest),
      fund_(scene.Resolve<FundManager>()),
      additionalRewards_(scene.Resolve<AdditionalItemRewardManager>()),
      collection_(scene.Resolve<ItemCollectionManager>()),
      passRate_(scene.Resolve<QuestPassRateManager>()),
      sound_(scene.Resolve<GameSoundManager>()),
      shop_(scene.Resolve<IShop>()),
      boards_(scene),
      interstitial_(userData_, scene.Resolve<IAdNetworkManager>(), scene.Resolve<SceneDisposable>()),
      boardEditor_(IsBoardEditor(scene)) {
    IMainQuests::Instance = this;
    ICustomerQuests::OfBoard[MergeBoardIdent::Main] = this;
    const auto opened = WithoutValue(quests_.Opened.ObserveCountChanged(true));
    const auto completed = WithoutValue(quests_.Completed.ObserveCountChanged(true));
    openComplete_ = Merge(opened, completed).BatchFrame().Share();
    check_ = Merge(opened, completed, WithoutValue(base::Receive<ItemSpawn>()),
                   WithoutValue(base::Receive<ItemRemove>()), WithoutValue(base::Receive<QuestMarkSpawned>()),
                   WithoutValue(userData_.Level.AsObservable()),
                   WithoutValue(userData_.EventDataLocal->EventKey.AsObservable()),
                   WithoutValue(userData_.EventCoin.AsObservable()))
                 .BatchFrame()
                 .Share();

    auto& disposable = scene.Resolve<SceneDisposable>();
    disposable += check_.Subscribe([this](base::Unit) {
        completeCount_.SetValue(static_cast<int>(
            std::ranges::count_if(quests_.Opened, [this](int id) { return IsQuestComplete(id); })));
    });
    disposable += scene.Resolve<ScreenManager>()
                      .ScreenState()
                      .AsObservable()
                      .Where([](ScreenState screen) { return screen == ScreenState::InGame; })
                      .BatchFrame()
                      .Subscribe([this](base::Unit) { CheckOpen(); });
    // The first level has few quests: who is through with them waits for the second one.
    disposable += userData_.Level.Changes().Subscribe([this](int) {
        if (quests_.Opened.IsEmpty()) CheckOpen();
    });
}

QuestManager::~QuestManager() {
    if (IMainQuests::Instance == this) IMainQuests::Instance = nullptr;
    std::erase_if(ICustomerQuests::OfBoard, [this](const auto& entry) { return entry.second == this; });
}

void QuestManager::Initialize() {
    // They would hold the places of others for good: those that an update took out of the table, and those
    // that once came to a quick player before the lesson was over.
    for (const int id : std::vector(quests_.Opened.Items())) {
        const NormalQuestRow* const row = DataQuest::GetData(id);
        const bool isTooEarly =
            row && LevelOfWishes() == 1 && std::ranges::find(row->MinMaxLevel, 1) == row->MinMaxLevel.end();
        if (!row || isTooEarly) quests_.Opened.Remove(id);
    }
    if (!boardEditor_) CheckOpen();
    initializeComplete_.SetValue(true);
}

// --- Opening --------------------------------------------------------------------------------------------

// The lesson's wishes need each other: until the last one is granted no others come between, however quickly
// the player has risen.
int QuestManager::LevelOfWishes() const {
    constexpr int lastOfLesson = 1030;
    return IsQuestClear(lastOfLesson) ? userData_.Level.Value() : 1;
}

void QuestManager::CheckOpen() {
    const QuestOpening opening =
        ChooseQuests(GameTables::GetAll<NormalQuestRow>(), {.Level = LevelOfWishes(),
                                                            .Opened = quests_.Opened.Items(),
                                                            .Completed = quests_.Completed.Items(),
                                                            .LastGroup = exClearGroup_});
    for (const int id : opening.Reopen) quests_.Completed.Remove(id);
    for (const int id : opening.Open) OpenQuest(id);
}

void QuestManager::OpenQuest(int questId) {
    if (IsQuestOpened(questId) || IsQuestClear(questId)) return;
    if (!DataQuest::GetData(questId))
        return Debug::LogError(base::Format("Quest ID:{0} 데이터가 없음!", {questId}));
    quests_.Opened.Add(questId);
    passRate_.SetStatus(MergeBoardIdent::Main, questId, QuestPassRateManager::Status::Start);
    for (const auto& [need, count] : DataQuest::GetNeedItem(questId))
        if (need.item != ItemType{}) collection_.AddCollection(need.item);
}

// --- What the player has --------------------------------------------------------------------------------

const MergeBoardLocal& QuestManager::MainBoard() const {
    return *userData_.DictBoardLocals.At(MergeBoardIdent::Main);
}

static bool IsUsable(const MergeItemPtr& item, ItemType type) {
    return item && item->ItemType == type && item->IsFree() && item->PossibleBoard;
}

int QuestManager::GetItemCount(ItemType type) const {
    return static_cast<int>(std::ranges::count_if(
        MainBoard().BoardItems, [type](const MergeItemPtr& item) { return IsUsable(item, type); }));
}

int QuestManager::Has(const DataQuestItem& need) const {
    if (need.item != ItemType{}) return GetItemCount(need.item);
    return shop_.GetCurrentCurrency(need.currency);
}

bool QuestManager::IsQuestComplete(int questId) const {
    if (!DataQuest::GetData(questId)) {
        Debug::LogError(base::Format("퀘스트 ID 에러 {0}", {questId}));
        return false;
    }
    const auto needs = DataQuest::GetNeedItem(questId);
    return !needs.empty() &&
           std::ranges::all_of(needs, [this](const auto& need) { return Has(need.first) >= need.second; });
}

bool QuestManager::IsQuestItem(ItemType type) const {
    return std::ranges::any_of(quests_.Opened, [type](int id) {
        return std::ranges::any_of(DataQuest::GetNeedItem(id),
                                   [type](const auto& need) { return need.first.item == type; });
    });
}

ICustomerQuests::Wish QuestManager::GetWish(int questId) const {
    const NormalQuestRow* const row = DataQuest::GetData(questId);
    Wish wish{.Actor = row ? row->Actor : "", .Coins = GetRewardGold(questId), .Needs = {}};
    for (const auto& [need, count] : DataQuest::GetNeedItem(questId))
        wish.Needs.emplace_back(need.item, count);
    return wish;
}

QuestProgressItem QuestManager::GetQuestProgressItem(const NormalQuestRow& row) const {
    return {row.Id, QuestProgressItem::Count(DataQuest::GetNeedItem(row.Id),
                                             [this](const DataQuestItem& need) { return Has(need); })};
}

std::vector<std::shared_ptr<const IQuestProgress>> QuestManager::GetSortProgresses() const {
    std::vector<std::shared_ptr<const IQuestProgress>> entries;
    for (const int id : quests_.Opened) {
        const NormalQuestRow* const row = DataQuest::GetData(id);
        if (row && !row->NeedItem.empty())
            entries.push_back(std::make_shared<QuestProgressItem>(GetQuestProgressItem(*row)));
    }
    std::ranges::stable_sort(entries, std::greater{}, [](const auto& entry) { return entry->SortOrder(); });
    return entries;
}

// --- Completing -----------------------------------------------------------------------------------------

bool QuestManager::CompleteQuest(int questId) {
    if (IsQuestClear(questId) || !IsQuestComplete(questId)) return false;
    exClearGroup_ = DataQuest::GetGroup(questId);
    sound_.PlaySfx(SFX::QuestSuccess);
    MoveToCompleted(questId);
    additionalRewards_.CompleteQuestId(questId);
    RemoveMainBoardItem(questId);
    GetReward(questId);
    SaveAtOnce();
    Report(questId);
    passRate_.SetStatus(MergeBoardIdent::Main, questId, QuestPassRateManager::Status::Clear);
    CheckOpen();
    interstitial_.OnQuestCompleted();
    return true;
}

void QuestManager::MoveToCompleted(int questId) {
    quests_.Opened.Remove(questId);
    if (!IsQuestClear(questId)) quests_.Completed.Add(questId);
}

void QuestManager::RemoveMainBoardItem(int questId) {
    int removed = 0;
    for (const auto& [need, count] : DataQuest::GetNeedItem(questId)) {
        if (need.item != ItemType{})
            removed += RemoveItems(need.item, count);
        else
            shop_.ConsumeCurrency(need.currency, count);
    }
    if (removed > 0) base::Publish(ItemRemove{});
}

// Row by row from the top.
int QuestManager::RemoveItems(ItemType type, int count) {
    auto& cells = userData_.DictBoardLocals.At(MergeBoardIdent::Main)->BoardItems;
    MergeBoardContainer* const live = boards_->BoardContainer().Value();
    int removed = 0;
    for (int row = 0; row < cells.Rows(); ++row) {
        for (int column = 0; column < cells.Columns() && removed < count; ++column) {
            const MergeItemPtr item = cells.At(column, row);
            if (!IsUsable(item, type)) continue;
            if (live) live->ItemContainerManager().Remove(item.get());
            cells.At(column, row) = nullptr;  // the live board may be another one
            ++removed;
        }
    }
    return removed;
}

void QuestManager::GetReward(int questId) {
    fund_.AddGold(GetRewardGold(questId), CoinEarnedBy::ETC);
    Invalidate::Publish(Invalidate::TargetType::Gold);
}

void QuestManager::Report(int questId) {
    const int completed = quests_.Completed.Count();
    AppEventManager::ReportProgressQuestFinished(completed - 1);
    AppEventManager::LogDBEvent(AppEventType::quest_clear);
    AppEventManager::LogEvent_InGame_QuestClear(completed);
    AppEventManager::LogEvent_MAIN_TASK(questId);
}

bool QuestManager::CompleteQuest_Force(int questId) {
    if (IsQuestClear(questId)) return false;
    if (!IsQuestOpened(questId))
        passRate_.SetStatus(MergeBoardIdent::Main, questId, QuestPassRateManager::Status::Start);
    sound_.PlaySfx(SFX::QuestSuccess);
    MoveToCompleted(questId);
    GetReward(questId);
    passRate_.SetStatus(MergeBoardIdent::Main, questId, QuestPassRateManager::Status::Clear);
    return true;
}

void QuestManager::RollbackQuest_Force(int questId) {
    quests_.Completed.Remove(questId);
    OpenQuest(questId);
}

// --- Streams --------------------------------------------------------------------------------------------

base::Observable<bool> QuestManager::ObservableIsQuestItem(ItemType type) const {
    return check_.Map([this, type](base::Unit) { return IsQuestItem(type); });
}
base::Observable<bool> QuestManager::ObservableQuestComplete(int questId) const {
    return check_.Map([this, questId](base::Unit) { return IsQuestComplete(questId); });
}
base::Observable<bool> QuestManager::ObservableQuestIs(int questId) const {
    return check_.Map([this, questId](base::Unit) { return IsQuestOpened(questId); });
}
base::Observable<bool> QuestManager::ObservableHasQuestItem(ItemType type, int count) const {
    return check_.StartWith({}).Map([this, type, count](base::Unit) { return GetItemCount(type) >= count; });
}
base::Observable<bool> QuestManager::ObservableQuestClear(int questId) const {
    return quests_.Completed.ObserveCountChanged(true).Map(
        [this, questId](int) { return IsQuestClear(questId); });
}

}  // namespace QX

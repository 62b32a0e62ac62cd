/*
 * Runs the event stored in the save: its remaining time, its level and its rewards. Experience is
 * the driving value: a change of it sets the level, and from the level come the bounds and the
 * progress towards the next one. CheckEvent compares the saved times with the game clock, and once
 * no time is left a player on an event board is sent back to the lobby. Collecting the rewards
 * closes the event and saves at once.
 */
#include "game/events/local_event_manager.h"

#include <algorithm>

#include "game/board/merge_board_manager.h"
#include "game/data/economy/reward_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_data_extensions.h"
#include "game/data/tables/data_progress.h"
#include "game/events/local_event_progress.h"
#include "game/reports/app_event_manager.h"
#include "game/server/save_at_once.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/util/game_time.h"
#include "game/util/reactive_extensions.h"
#include "game/util/time_util.h"

namespace QX {

LocalEventManager::LocalEventManager(UserData& userData, base::Lazy<RewardManager> rewardManager,
                                     ScreenManager& screen, MergeBoardManager& boards, UIViewManager& views,
                                     SceneDisposable& disposable)
    : userData_(userData), rewardManager_(rewardManager), screen_(screen), views_(views) {
    Instance = this;
    const EventDataLocal& event = *userData.EventDataLocal;
    // Has to come before the subscriptions: the last of them reads a remaining time of zero as an
    // event that is over, so the true value must be in place first.
    CheckEvent();
    // Gathers everything that can change the state of the event into one signal. A new event sets
    // several of these together, and batching makes that one notice.
    check_ = Merge(WithoutValue(event.OpenTime.AsObservable()), WithoutValue(event.EndTime.AsObservable()),
                   WithoutValue(event.EventKey.AsObservable()), WithoutValue(isRunning_.Changes()))
                 .BatchFrame()
                 .Share();
    // The key counts as well, because the same experience can mean another level in another event.
    disposable += Merge(WithoutValue(event.Exp.AsObservable()), WithoutValue(event.EventKey.Changes()))
                      .Subscribe([this](base::Unit) { FollowExp(); });
    // Catches a level that is set directly, without a change of experience.
    disposable += event.Level.Changes().Subscribe([this](int) { UpdateLevel(); });
    disposable += CombineLatest(leftTime_.AsObservable()
                                    .Map([](base::TimeSpan left) { return left == base::TimeSpan(); })
                                    .DistinctUntilChanged(),
                                screen.ScreenState().AsObservable(), boards.BoardIdent().AsObservable())
                      .Subscribe([this](const std::tuple<bool, ScreenState, MergeBoardIdent>& now) {
                          const auto& [isOver, place, board] = now;
                          if (isOver && place == ScreenState::InGame && EnumExtensions::IsEventBoard(board))
                              LeaveBoard();
                      });
}
LocalEventManager::~LocalEventManager() {
    if (Instance == this) Instance = nullptr;
}

const base::ReactiveProperty<std::string>& LocalEventManager::Key() const {
    return userData_.EventDataLocal->EventKey;
}
const ObscuredIntReactiveProperty& LocalEventManager::Exp() const {
    return userData_.EventDataLocal->Exp;
}
const ObscuredIntReactiveProperty& LocalEventManager::Level() const {
    return userData_.EventDataLocal->Level;
}

void LocalEventManager::CheckEvent() {
    const EventDataLocal& event = *userData_.EventDataLocal;
    const bool isRunning = event.IsProgress();
    // A snapshot for this call, not a running clock. It is set before isRunning_, so whoever
    // reacts to that finds the matching time.
    leftTime_.SetValue(isRunning ? TimeUtil::Since(GameUtils::GetGameTime(), event.EndTime.Value())
                                 : base::TimeSpan());
    isRunning_.SetValue(isRunning);
}

void LocalEventManager::LeaveBoard() {
    screen_.TransitionLobby();
    views_.HideAll();
}

// --- Level ----------------------------------------------------------------------------------------------

void LocalEventManager::AddEventXp(int xp) {
    // Raises the experience only; level and progress follow through the subscription in the
    // constructor.
    Add(userData_.EventDataLocal->Exp, xp);
}

void LocalEventManager::FollowExp() {
    // Without a matching row the level stays as it is.
    if (const auto* const row = DataEventLevel::GetDataByExp(Key().Value(), Exp().Value()))
        userData_.EventDataLocal->Level.SetValue(row->Level);
    // Needed although a new level triggers the same update: a gain within one level leaves Level
    // unchanged but moves the percentage.
    UpdateLevel();
}

void LocalEventManager::UpdateLevel() {
    const int level = Level().Value();
    const LocalEventLevelRow* const row = DataEventLevel::GetData(Key().Value(), level);
    const LocalEventLevelRow* const next = DataEventLevel::GetDataNextLevel(Key().Value(), level);
    if (!next) return;  // no levels at all
    const std::int64_t begin = row ? row->Exp : 0;
    // With the level starting at 100, the next at 300 and 150 earned, needed is 200 and the
    // progress (150 - 100) / 200 = 0.25.
    const std::int64_t needed = next->Exp - begin;
    startExp_.SetValue(level > 1 ? static_cast<int>(begin) : 0);
    nextExp_.SetValue(next->Exp);
    // At the top, the next level is the current one. Its span is then zero, and the test below
    // shows a full bar instead of dividing by zero.
    isReachMaxLevel_.SetValue(next->Level == level);
    levelUpPercent_.SetValue(
        needed < 1
            ? 1.0F
            : std::clamp(static_cast<float>(Exp().Value() - begin) / static_cast<float>(needed), 0.0F, 1.0F));
}

// --- Rewards --------------------------------------------------------------------------------------------

EventRewardList LocalEventManager::GetRewardList() const {
    EventRewardList list;
    // Collects from level 1 up to the current one: level 3 gives the rewards of 1, 2 and 3, level
    // 0 gives none.
    for (int level = 1; level <= Level().Value(); ++level) AddLevelRewards(list, Key().Value(), level);
    return list;
}
EventRewardList LocalEventManager::GetRewardList(int level) const {
    EventRewardList list;
    AddLevelRewards(list, Key().Value(), level);
    return list;
}

void LocalEventManager::GetReward() {
    EventDataLocal& event = *userData_.EventDataLocal;
    // The rewards and the board are both found through the event's key, and the rewards through
    // its level too, so this has to happen before TryFinishEvent.
    for (const Reward& reward : GetRewardList()) rewardManager_->Grant(reward);
    const MergeBoardIdent board = GetBoardIdent(Key().Value());
    if (EnumExtensions::IsEventBoard(board)) UserDataExtensions::RemoveEventBoard(userData_, board);
    if (!event.IsProgress()) AppEventManager::LogDBEvent_LocalEvent();
    event.TryFinishEvent();
    // What was granted and that it was: one document, so no crash can separate them.
    SaveAtOnce();
}

std::shared_ptr<const IQuestProgress> LocalEventManager::GetProgress() const {
    const EventDataLocal& event = *userData_.EventDataLocal;
    const LocalEventRow* const row = event.GetData();
    // A running event comes first; the reward is only offered once it is no longer in progress. If
    // neither applies, or the event has no row, the result is null.
    if (row && event.IsProgress())
        return std::make_shared<QuestOpenedLocalEvent>(*row, event.Exp.Value() > 0);
    if (row && event.CheckGetReward()) return std::make_shared<QuestRewardLocalEvent>(*row);
    return nullptr;
}

std::string LocalEventManager::GetEventKey(MergeBoardIdent board) {
    // LemonTree is the one board with a key here; another event board would need its own case.
    return board == MergeBoardIdent::LemonTree ? "Lemon" : "";
}

}  // namespace QX

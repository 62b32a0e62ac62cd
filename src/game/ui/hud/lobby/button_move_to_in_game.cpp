/*
 * Runs a lobby button that enters a merge board, and decides from the save whether a board is
 * open. The main board's button only needs its click; the garden's waits for a quest, and the
 * event's follows the event checks and a countdown. A click either ends in the shared static
 * entry, which logs it and starts the screen transition, or opens the event's view once the event
 * is no longer in progress.
 */
#include "game/ui/hud/lobby/button_move_to_in_game.h"

#include <cmath>

#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/board/merge_board_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/neighbours.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"
#include "game/util/time_util.h"

namespace QX {

static constexpr int FlowerGardenQuest = 36590;  // opens the garden's board

// Needs only the save, so LobbyButton can ask it too. For the event a key that is set is enough,
// whether or not the event is still in progress; a key that belongs to another board leaves this
// one closed.
bool ButtonMoveToInGame::IsOpened(const UserData& userData, MergeBoardIdent boardIdent) {
    const std::string& event = userData.EventDataLocal->EventKey.Value();
    switch (boardIdent) {
        case MergeBoardIdent::Main:
            return true;
        case MergeBoardIdent::FlowerGarden:
            return userData.Quest->Completed.Contains(FlowerGardenQuest);
        case MergeBoardIdent::LemonTree:
            return !event.empty() && ILocalEvent::GetBoardIdent(event) == MergeBoardIdent::LemonTree;
        default:
            return false;
    }
}

void ButtonMoveToInGame::OnClicked(base::Container& scene, MergeBoardIdent boardIdent) {
    AppEventManager::LogEvent_Lobby_ButtonClicked(LobbyButtonCategory::Ingame);
    auto& boards = scene.Resolve<MergeBoardManager>();
    // The callback may run after this method has returned, so the board's identity is captured by
    // value. The reference is to the manager that the scene holds, not to a local.
    scene.Resolve<ScreenManager>().Transition(ScreenState::InGame,
                                              [&boards, boardIdent] { boards.Init(boardIdent); });
}

void ButtonMoveToInGame::Construct(base::Container& scene) {
    scene_ = &scene;
    userData_ = &scene.Resolve<UserData>();
    event_ = &scene.Resolve<ILocalEvent>();
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([this](base::Unit) {
            OnButtonClicked();
        });
    ShowRemainTime(IsLocalEvent(boardIdent_));
    // The main board is always open, so its button is never hidden here and lobby_ stays null,
    // which UpdatePositions allows for.
    if (boardIdent_ == MergeBoardIdent::Main) return;
    lobby_ = GetObject().GetInParents<LobbyUIManager>();
    GetObject().SetActive(IsOpened(*userData_, boardIdent_));
    UpdatePositions();
    // A garden that is open already needs no watching.
    if (boardIdent_ == MergeBoardIdent::FlowerGarden && !IsOpened(*userData_, boardIdent_))
        ObserveFlowerGarden();
    if (boardIdent_ == MergeBoardIdent::LemonTree) ObserveEvent();
}

void ButtonMoveToInGame::ObserveFlowerGarden() {
    opening_ = scene_->Resolve<IMainQuests>().ObservableQuestOpenComplete().Subscribe([this](base::Unit) {
        // Other quests may complete first. The subscription goes on until the garden's quest is
        // among the completed ones, then ends itself.
        if (!IsOpened(*userData_, boardIdent_)) return;
        GetObject().SetActive(true);
        opening_.End();
    });
}

void ButtonMoveToInGame::ObserveEvent() {
    Subscriptions() += event_->ObservableCheckEvent().Subscribe([this](base::Unit) { CheckEvent(); });
}

void ButtonMoveToInGame::CheckEvent() {
    const EventDataLocal& event = *userData_->EventDataLocal;
    GetObject().SetActive(IsOpened(*userData_, MergeBoardIdent::LemonTree));
    UpdatePositions();
    ShowRemainTime(event.IsProgress());
    if (!event.IsProgress()) return;
    event_->CheckEvent();
    // Kept in a member of its own and not in Subscriptions(), so that a later check assigns over
    // it and does not add another countdown to the list.
    ticks_ =
        Merge(TimeUtil::IntervalRemainTime(), event_->ObservableCheckEvent()).Subscribe([this](base::Unit) {
            const EventDataLocal& now = *userData_->EventDataLocal;
            // When the event has just ended, the label is still active. That lets the update
            // through once more, so that SetRemainTime can reach TimerComplete and have the label
            // hidden; with the label gone, later ticks do nothing.
            const bool isTold = textRemainTime_ && textRemainTime_->GetObject().ActiveSelf();
            if (!now.EventKey.Value().empty() && (now.IsProgress() || isTold))
                SetRemainTime(event_->GetLeftTime());
        });
}

void ButtonMoveToInGame::SetRemainTime(base::TimeSpan left) {
    const auto minutes = static_cast<float>(std::trunc(left.TotalMinutes()));
    // A begun second counts as a whole one. With 90.5 seconds left, minutes is 1 and the minute
    // form is used; with 59.4 left, minutes is 0 and the text shows 60 seconds; with 0.4 left,
    // seconds is 1 and the timer completes.
    const auto seconds = static_cast<float>(std::trunc(left.TotalSeconds()) + 1);
    GameUtils::LocSetFont(textRemainTime_.Get(), minutes >= 1 ? GameUtils::GetTwoDuration_Min(minutes)
                                                              : GameUtils::GetDuration_Sec(seconds));
    if (seconds <= 1) TimerComplete();
}

// An event whose reward waits keeps its button.
void ButtonMoveToInGame::TimerComplete() {
    // The key, not the progress, decides whether the button stays, while the countdown below
    // follows the progress. So a finished event can leave a button without a time.
    GetObject().SetActive(!userData_->EventDataLocal->EventKey.Value().empty());
    UpdatePositions();
    ShowRemainTime(userData_->EventDataLocal->IsProgress());
}

void ButtonMoveToInGame::ShowRemainTime(bool shown) {
    if (textRemainTime_) textRemainTime_->GetObject().SetActive(shown);
    if (remainTime_) remainTime_->SetActive(shown);
    // The mark does not follow the argument: it is read from the save on each call, so it can
    // appear just as the countdown goes.
    if (rewardMark_) rewardMark_->SetActive(userData_->EventDataLocal->CheckGetReward());
}

void ButtonMoveToInGame::UpdatePositions() {
    if (lobby_) lobby_->UpdateInGameBtnPos();
}

void ButtonMoveToInGame::OnButtonClicked() {
    const EventDataLocal& event = *userData_->EventDataLocal;
    if (IsLocalEvent(boardIdent_)) {
        // Without progress the board is not entered. A key that is still set opens the event's
        // view instead, and an empty one makes the click do nothing.
        if (!event.IsProgress()) {
            if (!event.EventKey.Value().empty()) engine::UIView::ShowByName(UIViewName::EventLevel);
            return;
        }
        boardIdent_ = ILocalEvent::GetBoardIdent(event.EventKey.Value());
    }
    OnClicked(*scene_, boardIdent_);
}

void ButtonMoveToInGame::Members(base::MembersOf<ButtonMoveToInGame>& list) {
    list.Add("Board", &ButtonMoveToInGame::boardIdent_)
        .Add("TextRemainTime", &ButtonMoveToInGame::textRemainTime_)
        .Add("RemainTime", &ButtonMoveToInGame::remainTime_)
        .Add("RewardMark", &ButtonMoveToInGame::rewardMark_);
}
ENGINE_COMPONENT(ButtonMoveToInGame)

}  // namespace QX

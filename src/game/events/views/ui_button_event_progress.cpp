/*
 * Keeps the button of the timed event up to date. Level and bar follow the manager's values, and
 * whether the button is seen depends on the saved key and the current board. The time left runs on
 * a subscription of its own, timer_, which OnCheckEvent() sets up again while the event is in
 * progress and TimerComplete() ends at the last second.
 */
#include "game/events/views/ui_button_event_progress.h"

#include <cmath>

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/board/merge_board_manager.h"
#include "game/data/save/event_data_local.h"
#include "game/data/save/user_data.h"
#include "game/events/local_event_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"
#include "game/util/time_util.h"

namespace QX {

void UIButtonEventProgress::Construct(base::Container& scene) {
    manager_ = &scene.Resolve<LocalEventManager>();
    event_ = &*scene.Resolve<UserData>().EventDataLocal;
    boards_ = &scene.Resolve<MergeBoardManager>();
    Subscriptions() += manager_->Level().Subscribe([this](int level) { OnLevel(level); });
    if (sliderExp_)
        Subscriptions() +=
            manager_->LevelUpPercent().Subscribe([this](float part) { sliderExp_->SetValue(part); });
    Subscriptions() += OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([](base::Unit) {
        engine::UIView::ShowByName(UIViewName::EventProgress);
    });
    Subscriptions() += boards_->BoardIdent().Subscribe([this](MergeBoardIdent) { CheckObj(); });
    Subscriptions() += manager_->ObservableCheckEvent().Subscribe([this](base::Unit) { OnCheckEvent(); });
    // Sets the first state and starts the timer without waiting for the manager's next check.
    OnCheckEvent();
}

// The prizes come at the end; that there are more of them is seen and heard at once.
void UIButtonEventProgress::OnLevel(int level) {
    // Taken over even when nothing is played below, so a level reached while the button was hidden
    // is not celebrated later.
    const int before = std::exchange(level_, level);
    textLevel_->SetText(std::to_string(level));
    // 0 means that no level was shown yet. A first value of 3 only sets the text, 3 to 4 is
    // celebrated, and a fall from 4 to 1 stays silent.
    if (before == 0 || level <= before || !GetObject().ActiveInTree()) return;
    PlaySfx(SFX::qx_level_up);
    if (levelUp_) levelUp_->Play();
    engine::Object& badge = *textLevel_->GetObject().Parent();
    // A punch that is cut short leaves the badge at some scale between, and the next one would
    // start from there.
    engine::KillTweens(badge);
    badge.GetTransform().SetScale(1);
    engine::PunchScale(badge, {0.35f, 0.35f}, 0.8f, 5);
}

void UIButtonEventProgress::CheckObj() {
    GetObject().SetActive(!event_->EventKey.Value().empty() &&
                          boards_->BoardIdent().Value() == MergeBoardIdent::LemonTree);
}

void UIButtonEventProgress::OnCheckEvent() {
    CheckObj();
    textTime_->GetObject().SetActive(event_->IsProgress());
    if (!event_->IsProgress()) return;
    manager_->CheckEvent();
    // Merged with the manager's checks, so the text also changes at a check and not just at the
    // next tick.
    timer_ =
        Merge(TimeUtil::IntervalRemainTime(), manager_->ObservableCheckEvent()).Subscribe([this](base::Unit) {
            SetRemainTime(manager_->GetLeftTime());
        });
}

// The second that has begun counts: the text ends on 1, not on 0.
void UIButtonEventProgress::SetRemainTime(base::TimeSpan left) {
    // 125.5 seconds give 2 minutes, and the text shows minutes. 59.4 seconds give 0 minutes and 60
    // seconds, so it shows seconds. 0.4 seconds give 1, which ends the timer; a time below zero
    // ends it too.
    const auto minutes = static_cast<float>(std::trunc(left.TotalMinutes()));
    const auto seconds = static_cast<float>(std::trunc(left.TotalSeconds()) + 1);
    GameUtils::LocSetFont(textTime_.Get(), minutes < 1 ? GameUtils::GetDuration_Sec(seconds)
                                                       : GameUtils::GetTwoDuration_Min(minutes));
    if (seconds <= 1) TimerComplete();
}

void UIButtonEventProgress::TimerComplete() {
    timer_.End();
    CheckObj();
    textTime_->GetObject().SetActive(event_->IsProgress());
}

void UIButtonEventProgress::Members(base::MembersOf<UIButtonEventProgress>& list) {
    list.Add("TextLevel", &UIButtonEventProgress::textLevel_)
        .Add("TextTime", &UIButtonEventProgress::textTime_)
        .Add("SliderExp", &UIButtonEventProgress::sliderExp_)
        .Add("LevelUp", &UIButtonEventProgress::levelUp_);
}
ENGINE_COMPONENT(UIButtonEventProgress)

}  // namespace QX

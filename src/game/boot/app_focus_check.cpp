#include "game/boot/app_focus_check.h"

#include "base/message_broker.h"
#include "engine/core/app.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_id_manager.h"
#include "game/server/save_gate.h"
#include "game/ui/way_to_title.h"
#include "game/util/time_util.h"

namespace QX {

static const base::TimeSpan TimeWaitTitle = base::TimeSpan::FromHours(4);
static const base::TimeSpan TimeSkip = base::TimeSpan::FromMinutes(3);

void AppFocusCheck::Initialize() {
    pauses_ = engine::App::Instance()->Paused().Subscribe([this](bool paused) { OnPause(paused); });
    furtherCopy_ = base::Receive<ServerIsFurther>().Subscribe([this](const ServerIsFurther&) {
        decision_.CancelAll();
        Start(decision_, MoveToTitle());
    });
}

void AppFocusCheck::Dispose() {
    pauses_.End();
    furtherCopy_.End();
}

void AppFocusCheck::OnPause(bool paused) {
    // Who leaves again during a check was never really back: all of it counts as one absence.
    decision_.CancelAll();
    if (!paused) {
        if (userData_.AwaySince) Start(decision_, Decide(TimeUtil::Since(*userData_.AwaySince)));
    } else if (!userData_.AwaySince) {
        userData_.AwaySince = engine::App::Instance()->PausedSince();
        hold_ = gate_.HoldWhileAway();
    }
}

base::Task<> AppFocusCheck::Decide(base::TimeSpan absence) {
    const bool goesOn = absence < TimeSkip || (absence <= TimeWaitTitle && co_await IsLatestLocalData());
    if (!goesOn) co_return co_await MoveToTitle();
    GoOn();
}

base::Task<bool> AppFocusCheck::IsLatestLocalData() {
    if (account_.EmptyId()) co_return true;
    const base::Subscription lock = indicator_.ScopeLock();
    co_return co_await gate_.Compare(userData_);
}

base::Task<> AppFocusCheck::MoveToTitle() {
    Dispose();
    // What the player did since the last save is to be compared too, without looking newer for that.
    if (!userData_.AwaySince) userData_.AwaySince = userData_.DateTimeSave;
    const base::Subscription lock = indicator_.ScopeLock();
    co_await base::DelayUnscaled(1);
    if (!ReturnToTitle(saves_)) Stay();
}

// He plays on with what only the memory holds. The server's copy may be the further one: that is asked again
// before anything is sent over it, and leads here once more.
void AppFocusCheck::Stay() {
    gate_.Settle(SaveState::NotCompared);
    GoOn();
    Initialize();
}

void AppFocusCheck::GoOn() {
    hold_.End();
    userData_.AwaySince.reset();
}

}  // namespace QX

#include "game/boot/app_focus_check.h"

#include "engine/core/app.h"
#include "game/server/net_manager.h"
#include "game/server/replies.h"
#include "game/server/requests.h"
#include "game/server/user_data_save_server_manager.h"
#include "game/data/save/user_data_extensions.h"
#include "game/data/save/user_data_save_manager.h"
#include "game/data/save/user_id_manager.h"
#include "game/util/time_util.h"

namespace QX {

static const base::TimeSpan TimeWaitTitle = base::TimeSpan::FromHours(4);
static const base::TimeSpan TimeSkip = base::TimeSpan::FromMinutes(3);

void AppFocusCheck::Initialize() {
    pauses_ = engine::App::Instance()->Paused().Subscribe([this](bool paused) { OnPause(paused); });
}

AppFocusCheck::Saving AppFocusCheck::SwitchSaving(Saving wanted) {
    Saving before{true, true};
    if (auto* device = UserDataSaveManager::Instance)
        before.onDevice = std::exchange(device->EnableAutoSave, wanted.onDevice);
    if (auto* server = UserDataSaveServerManager::Instance) {
        before.toServer = server->State();
        server->SetState(wanted.toServer);
    }
    return before;
}

void AppFocusCheck::OnPause(bool paused) {
    // Who leaves again during a check was never really back: all of it counts as one absence.
    decision_.CancelAll();
    if (!paused) {
        if (back_) base::Start(decision_, Decide(TimeUtil::Now() - *back_));
    } else if (!back_) {
        back_ = TimeUtil::Now();
        before_ = SwitchSaving({false, false});
        userData_.KeepsSaveTime = true;  // it was saved just now
    }
}

base::Task<> AppFocusCheck::Decide(base::TimeSpan absence) {
    const bool goesOn = absence <= TimeWaitTitle && (absence < TimeSkip || co_await IsLatestLocalData());
    back_.reset();
    if (!goesOn) co_return co_await MoveToTitle();
    SwitchSaving(before_);  // a login to another account may have kept it off
    userData_.KeepsSaveTime = false;
}

base::Task<bool> AppFocusCheck::IsLatestLocalData() {
    if (UserIdManager::Instance().EmptyId()) co_return true;
    const base::Subscription lock = indicator_.ScopeLock();
    const auto reply = co_await NetManager::AsyncPost<RecvLogin>(ReqLogin());
    if (!reply.result) co_return true;
    const bool isLatest = UserDataExtensions::LocalIsLatest(userData_, reply.saveData);
    if (isLatest) UserDataSaveServerManager::IsServerCopyKnown = true;
    co_return isLatest;
}

base::Task<> AppFocusCheck::MoveToTitle() {
    Dispose();
    const base::Subscription lock = indicator_.ScopeLock();
    const auto title = engine::App::Instance()->BeginLoad("SceneTitle");
    co_await base::DelayUnscaled(1);
    title->Activate();  // at the start of the next frame, which ends this scene and its services
}

}  // namespace QX

/*
 * Sends the player's document to the server as gameplay, requests and the state of the window call
 * for it. Initialize joins these triggers, and each of them ends in SendToServer, which asks the
 * gate, stores the document on the device and then posts it. A loop beside them tries again while
 * there is no connection. Sends may overlap, so they are counted in sending_, and the last send
 * before leaving waits for that count to reach zero.
 */
#include "game/server/user_data_save_server_manager.h"

#include "engine/core/app.h"
#include "game/board/messages.h"
#include "game/data/save/user_data.h"
#include "game/server/net_manager.h"
#include "game/server/requests.h"
#include "game/server/save_at_once.h"
#include "game/server/save_gate.h"
#include "game/server/server_copy.h"
#include "game/server/server_login.h"
#include "game/server/user_data_save_manager.h"
#include "game/util/reactive_extensions.h"

namespace QX {

UserDataSaveServerManager::UserDataSaveServerManager(UserData& userData, SceneDisposable& disposable,
                                                     UserDataSaveManager& device, SaveGate& gate,
                                                     ServerLogin& login, ServerCopy& copy)
    : userData_(userData), disposable_(disposable), device_(device), gate_(gate), login_(login), copy_(copy) {
    Instance = this;
    asked_ = base::Receive<SaveAsked>().Subscribe([this](const SaveAsked&) { RequestAsync(); });
}
UserDataSaveServerManager::~UserDataSaveServerManager() {
    // A successor may have been made before this one goes; its entry must stay.
    if (Instance == this) Instance = nullptr;
}

// Spawns marked Exist are left out, so that they alone cause no send.
base::Observable<base::Unit> UserDataSaveServerManager::ObservableUserDataChanged() const {
    const auto isProgress = [](const ItemSpawn& spawn) { return spawn.spawnedFrom != SpawnedFrom::Exist; };
    return base::Merge(
               WithoutValue(userData_.Energy.AsObservable()), WithoutValue(userData_.Exp.AsObservable()),
               WithoutValue(userData_.Gold.AsObservable()),
               WithoutValue(userData_.Inventory.ObserveCountChanged()),
               WithoutValue(userData_.Jewel.AsObservable()), WithoutValue(userData_.Level.AsObservable()),
               WithoutValue(base::Receive<ItemMove>()), WithoutValue(base::Receive<ItemMerge>()),
               WithoutValue(base::Receive<ItemRemove>()), WithoutValue(base::Receive<ItemStackPush>()),
               WithoutValue(base::Receive<ItemStackPop>()),
               WithoutValue(base::Receive<ItemSpawn>().Where(isProgress)))
        .BatchFrame();
}

void UserDataSaveServerManager::Initialize() {
    if (!NetManager::HasServer()) return;
    constexpr double pauseAfterRequests = 2;
    const auto changes = ObservableUserDataChanged().Share();
    // With changes at 0, 100 and 200 seconds, ThrottleFirst fires at 0 and Throttle at 500, after
    // 300 quiet seconds. The first serves steady play, the second catches what came after the last
    // send.
    disposable_ += base::Merge(changes.ThrottleFirst(Interval), changes.Throttle(Interval),
                               requests_.AsObservable().Throttle(pauseAfterRequests))
                       .BatchFrame()
                       .Subscribe([this](base::Unit) {
                           if (gate_.MaySaveByItself()) Start(life_, SendToServer());
                       });
    Start(life_, KeepTryingToLogIn());
    engine::App* const app = engine::App::Instance();
    if (!app) return;
    disposable_ += base::Merge(app->Paused(), app->LeftAlone()).Subscribe([this](bool left) {
        // Leaving and returning quickly drops the task of the earlier state, so that only the
        // latest one acts.
        leaving_.CancelAll();
        Start(leaving_, left ? SendWhatIsLeft() : AskAfterReturn());
    });
    // Started in the application's LastWork and not in leaving_, so the CancelAll above does not
    // reach it.
    disposable_ +=
        app->Quitting().Subscribe([this, app](base::Unit) { Start(app->LastWork(), SendWhatIsLeft()); });
}

base::Task<> UserDataSaveServerManager::SendToServer() {
    const base::Subscription end([this] { --sending_; });
    ++sending_;
    if (!co_await gate_.MaySendToServer(userData_)) co_return;
    // No co_await lies between signing and building the request, so no other coroutine on this
    // thread can change the document in between. Agree gets this same text, not the state after
    // the wait.
    const std::string sent = copy_.Sign(userData_);
    // First on the device: a program that is killed now would begin again behind what it sent.
    copy_.Sending(sent, device_.Save());
    if (co_await NetManager::AsyncPostSuccess(ReqSave(userData_))) copy_.Agree(sent);
}

base::Task<> UserDataSaveServerManager::KeepTryingToLogIn() {
    constexpr double shortest = 10;
    // Without a connection the pauses are 10, 20, 40, 80, 160 and then 300 seconds, as 320 is
    // capped by Interval. A connection sets them back to 10.
    for (double pause = shortest;;) {
        co_await base::DelayUnscaled(pause);
        const bool isConnected = login_.IsConnected();
        pause = isConnected ? shortest : std::min(2 * pause, Interval);
        if (!isConnected && gate_.MaySaveByItself()) co_await SendToServer();
    }
}

base::Task<> UserDataSaveServerManager::SendWhatIsLeft() {
    co_await base::NextFrame();  // by then a sleep that is over already was told to its end
    co_await base::Until([this] { return sending_ == 0; });
    // A send that just ended may have covered everything; then nothing goes out twice.
    if (copy_.IsNews(userData_)) co_await SendToServer();
}

// The server is asked as soon as he is back: a minute at another computer is enough to play.
base::Task<> UserDataSaveServerManager::AskAfterReturn() {
    co_await base::NextFrame();  // by then it is known whether a long absence has to be judged first
    // The answer is not used here: asking is the purpose.
    if (gate_.MaySaveByItself()) co_await gate_.MaySendToServer(userData_);
}

}  // namespace QX

#include "game/server/user_data_save_server_manager.h"

#include "game/board/messages.h"
#include "game/server/net_manager.h"
#include "game/server/requests.h"
#include "game/server/save_gate.h"
#include "game/data/save/user_id_manager.h"
#include "game/util/reactive_extensions.h"

namespace QX {

UserDataSaveServerManager::UserDataSaveServerManager(UserData& userData, SceneDisposable& disposable)
    : userData_(userData), disposable_(disposable) {
    Instance = this;
}

void UserDataSaveServerManager::Dispose() {
    if (Instance == this) Instance = nullptr;
}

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
    if (UserIdManager::Instance().EmptyId()) return;
    constexpr double pauseAfterRequests = 2;
    const auto changes = ObservableUserDataChanged().Share();
    disposable_ += base::Merge(changes.ThrottleFirst(Interval), changes.Throttle(Interval),
                               requests_.AsObservable().Throttle(pauseAfterRequests))
                       .BatchFrame()
                       .Subscribe([this](base::Unit) { Start(life_, SendToServer()); });
}

base::Task<> UserDataSaveServerManager::SendToServer() {
    if (co_await SaveGate::Instance().MaySendToServer()) NetManager::PostForget(ReqSave(userData_));
}

}  // namespace QX

/*
 * Owns the network core, gives it the messages kept from the last run and writes the unsent ones
 * back at each change, on lost focus and on quit. Ordinary sending is driven by the timer of
 * StartNetworkThread. Restored messages need no timer: CoSyncOfflineMessages pushes them frame by
 * frame.
 */
#include "game/legacy/framework/network_client.h"

#include "base/log.h"
#include "base/scheduler.h"
#include "base/task.h"
#include "game/legacy/framework/must_send_queue_data.h"
#include "platform/network.h"

namespace Legacy {

void NetworkClient::OnCreated() {
    networkCore_ = std::make_unique<NetworkCore>();
    ProcessUnsentMessages();
    // Uses DescribeUnsent, which only reads. GetUnsentQueueData would also move waiting messages
    // into the must-send queue and drop their callbacks, which an ordinary change must not do.
    networkCore_->OnUnsentChanged = [this] {
        std::vector<std::string> types;
        const std::string messages = networkCore_->DescribeUnsent(types);
        Keep(messages, std::move(types));
    };
    Subscriptions() += engine::App::Instance()->Focused().Subscribe([this](bool focused) {
        if (!focused) SaveUnsentMessagesToFile();
    });
}

void NetworkClient::OnApplicationQuit() {
    Singleton::OnApplicationQuit();
    SaveUnsentMessagesToFile();
}

void NetworkClient::StartNetworkThread() {
    if (updates_) return;
    // A scheduler timer on scaled time, every 0.01 seconds. The subscription held in updates_
    // makes further calls do nothing.
    updates_ = base::Scheduler::Current().Every(0.01, base::TimeKind::Scaled,
                                                [this] { networkCore_->UpdateNetwork(); });
}

void NetworkClient::Keep(const std::string& messages, std::vector<std::string> types) const {
    base::RunGuarded("Keeping the messages for the server", [&] {
        MustSendFiles{.Messages = messages, .Types = base::ToJson(TestJSon{std::move(types)})}.Save();
    });
}

void NetworkClient::SaveUnsentMessagesToFile() {
    if (!networkCore_) return;
    std::vector<std::string> types;
    const std::string messages = networkCore_->GetUnsentQueueData(types);
    Keep(messages, std::move(types));
}

void NetworkClient::ProcessUnsentMessages() {
    const MustSendFiles kept = MustSendFiles::Load();
    std::string userId;
    const int count = networkCore_->InitMustSendQueueData(kept.Messages, kept.Types, userId);
    // userId is that of the first kept message. Without one the queue is held back until a user is
    // set, so there is nothing to push yet.
    if (count > 0 && !userId.empty()) base::Start(GetLife(), CoSyncOfflineMessages());
}

base::Task<> NetworkClient::CoSyncOfflineMessages() {
    constexpr int mostFailures = 2;
    syncingOfflineData_ = true;
    // Ends when the queue is empty, its head lacks a user, the network is gone or a third failure
    // in a row brings the count to 3. While a request is under way TryFlushMustSendMsgQ declines,
    // and the loop just waits a frame.
    while (networkCore_->GetFailedMsgQSize() > 0 && !networkCore_->IsQueueHeldBack() &&
           networkCore_->ContinuousSendFailCount() <= mostFailures && platform::HasNetwork()) {
        networkCore_->TryFlushMustSendMsgQ();
        co_await base::NextFrame();
    }
    syncingOfflineData_ = false;
}

ENGINE_COMPONENT(NetworkClient)

}  // namespace Legacy

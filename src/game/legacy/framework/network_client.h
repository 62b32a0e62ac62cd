#pragma once

#include <memory>

#include "game/legacy/framework/network_core.h"
#include "game/legacy/framework/singleton.h"

namespace Legacy {

// The one way to the earlier server. Keeps what must reach it on the device, at every change and when the
// player leaves, and sends that first when the game starts again.
class NetworkClient final : public Singleton<NetworkClient> {
  public:
    NetworkCore& Core() const { return *networkCore_; }

    void SendToServer(const NetEventPtr& message) { networkCore_->EnqueueNetworkMessage(message); }
    void SendToServerImmidiately(const NetEventPtr& message) { networkCore_->SendToServer(message); }
    void StartNetworkThread();  // before it, messages only queue up
    void CoUpdateNetworkMessage() { StartNetworkThread(); }
    bool IsSyncingOfflineData() const { return syncingOfflineData_; }

    void ProcessUnsentMessages();
    void SaveUnsentMessagesToFile();
    void FirstOfflinePlayCheck() {}

    void OnCreated() override;

  protected:
    void OnApplicationQuit() override;

  private:
    base::Task<> CoSyncOfflineMessages();
    void Keep(const std::string& messages, std::vector<std::string> types) const;

    std::unique_ptr<NetworkCore> networkCore_;
    bool syncingOfflineData_ = false;
    base::Subscription updates_;
};

}  // namespace Legacy

#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "base/task.h"
#include "game/legacy/framework/log.h"
#include "game/legacy/framework/net_message.h"
#include "platform/http.h"

namespace Legacy {

// Sends messages to the earlier server, one JSON request each. An ordinary message is sent once, and dropped
// when that fails. A must-send one then joins a queue, and is sent again and again, the lowest index first,
// until the server takes it; meanwhile no ordinary message leaves. A server may get one twice when its answer
// was lost: it tells them apart by their index.
class NetworkCore {
  public:
    using MustSendQueue = std::map<int, NetEventPtr>;
    using OnSuccess = std::function<void(const std::string& reply, const NetEventPtr&)>;
    using OnFailure = std::function<void(RequestOutcome, const NetEventPtr&)>;
    static constexpr int FirstMustSendIndex = 15235;

    NetworkCore() = default;
    virtual ~NetworkCore() = default;
    NetworkCore(const NetworkCore&) = delete;
    NetworkCore& operator=(const NetworkCore&) = delete;

    // Everything that must still reach the server, as text, with the type of each message in `typeList`.
    virtual std::string GetUnsentQueueData(std::vector<std::string>& typeList);
    virtual int InitMustSendQueueData(const std::string& messages, const std::string& typeNames,
                                      std::string& userId);
    virtual void UpdateNetwork();  // at most one message leaves in each pass
    virtual void EnqueueNetworkMessage(const NetEventPtr& message);
    virtual void OnSuccessSendMessage(const std::string& reply, const NetEventPtr& message);
    virtual void OnFailedSendMessage(RequestOutcome outcome, const NetEventPtr& message);
    virtual void SendMessageToServer(const NetEventPtr& message, OnSuccess succeeded, OnFailure failed,
                                     int connectionTimeout, int timeout);
    virtual void OnRequestFinished(const platform::HttpReply& reply, const NetEventPtr& message,
                                   const OnSuccess& succeeded, const OnFailure& failed, double startTime);

    void SendToServer(const NetEventPtr& message);
    bool TryFlushMustSendMsgQ();  // true when it took the pass
    bool SendPing();              // whether a server that keeps silent may be tried again
    void EnqueueFailedMessage(const NetEventPtr& message);
    void RemoveFromTheMustSendMsgQ(int index);
    void CheckAndSaveUnsentMessages();
    bool IsNeedToRetry(RequestOutcome outcome, NetEvent& message) const;
    void DoFitalErrorAction(const NetErrorMessage& error);
    static bool CheckErrorCode(Enum_NetErrorCode code);
    void AddFailCount();

    // Who the server says we are, for all messages that were written before it said so.
    void SetUserId(const std::string& userId);
    const std::string& UserId() const { return userId_; }

    // The same text without touching the queues: what a program that is killed now must leave behind.
    std::string DescribeUnsent(std::vector<std::string>& typeList) const;
    std::function<void()> OnUnsentChanged;

    bool IsServerNotResponding() const { return continuousSendFailCount_ > 3; }
    int GetFailedMsgQSize() const { return static_cast<int>(mustSendMsgQ_.size()); }
    // Something may have reached the server without an answer. It counts anew from a login on, so that comes
    // later.
    bool AwaitsConfirmation() const;
    int UnsentCount() const { return static_cast<int>(Unsent().size()); }
    int SendFailCount() const { return nSendFailCount_; }
    int ContinuousSendFailCount() const { return continuousSendFailCount_; }
    bool IsSyncingOfflineData() const { return isSyncingOfflineData_; }
    // The first in the queue has no user yet: until a login brings one, it and all behind it wait.
    bool IsQueueHeldBack() const;

  private:
    int MustSendMessageIdx() { return ++indexer_; }
    int MessageIndex() { return ++messageIndex_; }
    MustSendQueue Unsent() const;
    void Forget(const NetEvent& message);  // it needs not be sent any more
    void TellUnsentChanged() const;
    bool MustWait(const NetEvent& message) const;
    bool HandleErrorMessage(const NetEventPtr& message);  // true: that was all
    base::Task<> Await(base::Completion<platform::HttpReply> arrival, NetEventPtr message,
                       OnSuccess succeeded, OnFailure failed, double startTime);

    TLog myLog_{"NetCore", true};
    int nSendRecvCounter_ = 0;  // requests in flight
    int indexer_ = FirstMustSendIndex - 1, messageIndex_ = 0;
    std::deque<NetEventPtr> sendMsgQ_;
    MustSendQueue mustSendMsgQ_;
    MustSendQueue onTheirWay_;           // must-send ones whose first sending has no answer yet
    bool isSyncingOfflineData_ = false;  // one of the must-send queue is on its way
    int nSendFailCount_ = 0, continuousSendFailCount_ = 0;
    double fnLastPingSent_ = 0;
    std::string userId_;
    base::Life life_;  // last: answers that come later are nobody's
};

}  // namespace Legacy

/*
 * Sends queued messages to the server and holds on to must-send ones until they are dealt with.
 * Such a message waits in sendMsgQ_, is in onTheirWay_ while being sent, and lands in
 * mustSendMsgQ_ when sending finally fails. UpdateNetwork picks the next message, SendToServer
 * checks and posts it, and Await passes the reply to OnRequestFinished, which chooses the success
 * or failure handler. The must-send queue goes out one message at a time, guarded by
 * isSyncingOfflineData_, and ahead of newer messages.
 */
#include "game/legacy/framework/network_core.h"

#include <algorithm>
#include <utility>

#include "base/scheduler.h"
#include "base/task.h"
#include "game/legacy/framework/must_send_queue_data.h"
#include "platform/network.h"
#include "platform/settings.h"

namespace Legacy {

static double RealTime() {
    return base::Scheduler::Current().Time(base::TimeKind::Unscaled);
}

// ---- What still has to reach the server

NetworkCore::MustSendQueue NetworkCore::Unsent() const {
    // Copies the containers but shares the messages. An index that is already present is not
    // replaced, so each index appears once.
    MustSendQueue unsent = mustSendMsgQ_;
    unsent.insert(onTheirWay_.begin(), onTheirWay_.end());
    for (const NetEventPtr& message : sendMsgQ_)
        if (message->isMustSend) unsent.emplace(message->messageIdx, message);
    return unsent;
}

std::string NetworkCore::DescribeUnsent(std::vector<std::string>& typeList) const {
    return MustSendQueueData::GetJSonString(Unsent(), typeList);
}

std::string NetworkCore::GetUnsentQueueData(std::vector<std::string>& typeList) {
    // Waiting must-send messages enter the queue first and lose their callbacks, so this is for
    // leaving, not for a mere look.
    CheckAndSaveUnsentMessages();
    return DescribeUnsent(typeList);
}

int NetworkCore::InitMustSendQueueData(const std::string& messages, const std::string& typeNames,
                                       std::string& userId) {
    mustSendMsgQ_ = messages.empty() ? MustSendQueue() : MustSendQueueData::ToDic(messages, typeNames);
    if (!mustSendMsgQ_.empty()) {
        // Numbering goes on from the highest kept index: with 7, 8 and 9 kept, indexer_ becomes 9
        // and userId comes from message 7.
        indexer_ = mustSendMsgQ_.rbegin()->first;
        userId = mustSendMsgQ_.begin()->second->kv_uid;
    }
    return GetFailedMsgQSize();
}

void NetworkCore::TellUnsentChanged() const {
    if (OnUnsentChanged) OnUnsentChanged();
}

void NetworkCore::CheckAndSaveUnsentMessages() {
    // The test does the move as well: IfNeedSetAsMustSend marks the message, and true takes it out
    // of this queue. Ordinary messages stay.
    std::erase_if(sendMsgQ_, [this](const NetEventPtr& message) {
        if (!message->IfNeedSetAsMustSend()) return false;
        EnqueueFailedMessage(message);
        return true;
    });
}

void NetworkCore::EnqueueFailedMessage(const NetEventPtr& message) {
    // Leaves one container and enters the other in one step, so Unsent() finds it before and
    // after.
    onTheirWay_.erase(message->messageIdx);
    mustSendMsgQ_.emplace(message->messageIdx, message);
}

void NetworkCore::RemoveFromTheMustSendMsgQ(int index) {
    if (mustSendMsgQ_.erase(index) == 0)
        myLog_.LogError("mustSendMsgQ does not contains " + std::to_string(index));
    // Lets the next entry go out; while the flag is set, TryFlushMustSendMsgQ declines.
    isSyncingOfflineData_ = false;
    TellUnsentChanged();
}

void NetworkCore::Forget(const NetEvent& message) {
    // The flag tells which container holds the message: the must-send queue for those that failed
    // or were restored, onTheirWay_ for those on their first way.
    if (message.isFromFailedCache)
        RemoveFromTheMustSendMsgQ(message.messageIdx);
    else if (message.isMustSend && onTheirWay_.erase(message.messageIdx) > 0)
        TellUnsentChanged();
}

void NetworkCore::SetUserId(const std::string& userId) {
    userId_ = userId;
    // The messages are shared with the queues, so writing through this copy reaches them. Those
    // that already name a user keep that one.
    for (const auto& [index, message] : Unsent())
        if (message->kv_uid.empty()) message->kv_uid = userId;
    TellUnsentChanged();
}

bool NetworkCore::AwaitsConfirmation() const {
    return std::ranges::any_of(Unsent(), [](const auto& entry) { return !entry.second->kv_uid.empty(); });
}

bool NetworkCore::IsQueueHeldBack() const {
    // Only the head counts, because the queue goes out in order: a head without a user holds back
    // later ones that have one.
    return !mustSendMsgQ_.empty() && mustSendMsgQ_.begin()->second->kv_uid.empty();
}

// ---- Sending

void NetworkCore::EnqueueNetworkMessage(const NetEventPtr& message) {
    message->messageIdx = message->isMustSend ? MustSendMessageIdx() : MessageIndex();
    if (message->kv_uid.empty()) message->kv_uid = userId_;
    sendMsgQ_.push_back(message);
    if (message->isMustSend) TellUnsentChanged();
}

void NetworkCore::UpdateNetwork() {
    // At most one message leaves per call, and the must-send queue comes first.
    if (TryFlushMustSendMsgQ() || sendMsgQ_.empty()) return;
    const NetEventPtr head = sendMsgQ_.front();
    // A must-send message waits until no request is open. It stays at the front, so those behind
    // it wait as well and the order holds.
    if (nSendRecvCounter_ > 0 && head->isMustSend) return;
    sendMsgQ_.pop_front();
    SendToServer(head);
}

bool NetworkCore::TryFlushMustSendMsgQ() {
    if (!platform::HasNetwork() || isSyncingOfflineData_) return false;
    // An earlier one may still fail, and must then go first.
    if (mustSendMsgQ_.empty() || IsQueueHeldBack() || !onTheirWay_.empty()) return false;
    // While the server does not respond, a queued message serves as the probe, at most once in
    // five seconds.
    if (IsServerNotResponding() && !SendPing()) return false;
    // Must be set before sending: SendToServer can fail within the call, and the failure handler
    // clears the flag. Set afterwards, it would stay on and block the queue.
    isSyncingOfflineData_ = true;
    SendToServer(mustSendMsgQ_.begin()->second);
    return true;
}

bool NetworkCore::SendPing() {
    constexpr double pause = 5;
    // Sends nothing itself, but limits the pace: after a probe at second 100, 104 is refused and
    // 105 allowed.
    if (RealTime() - fnLastPingSent_ < pause) return false;
    fnLastPingSent_ = RealTime();
    return true;
}

// Behind the must-send queue. While that waits for a user, the login that will bring one may pass.
bool NetworkCore::MustWait(const NetEvent& message) const {
    // The queue's own messages pass, or the queue could never empty.
    if (message.isFromFailedCache) return false;
    if (message.isMustSend && message.kv_uid.empty()) return true;
    // During a sync everything else waits. Otherwise a filled queue stops new must-send messages
    // in any case, and ordinary ones only if its head has a user.
    return isSyncingOfflineData_ || (!mustSendMsgQ_.empty() && (message.isMustSend || !IsQueueHeldBack()));
}

void NetworkCore::SendToServer(const NetEventPtr& message) {
    constexpr int timeout = 5;
    // An error left from an earlier try would make OnFailedSendMessage treat a missing network as
    // an answer of the server.
    message->errorMessage.reset();
    if (message->kv_uid.empty()) message->kv_uid = userId_;
    // Noted before the checks below, so that a message refused there is still found among the
    // unsent. On a retry it is already there and emplace changes nothing.
    if (message->isMustSend && !message->isFromFailedCache) onTheirWay_.emplace(message->messageIdx, message);
    if (!platform::HasNetwork()) return OnFailedSendMessage(RequestOutcome::Aborted, message);
    // Queued is handled as a failure without retry: a must-send message moves to the must-send
    // queue, an ordinary one is given up after onFailed.
    if (MustWait(*message)) return OnFailedSendMessage(RequestOutcome::Queued, message);
    // Counted only now, since the refusals above open no request.
    ++nSendRecvCounter_;
    SendMessageToServer(
        message,
        [this](const std::string& reply, const NetEventPtr& sent) { OnSuccessSendMessage(reply, sent); },
        [this](RequestOutcome outcome, const NetEventPtr& sent) { OnFailedSendMessage(outcome, sent); },
        timeout, timeout);
}

void NetworkCore::SendMessageToServer(const NetEventPtr& message, OnSuccess succeeded, OnFailure failed,
                                      int connectionTimeout, int timeout) {
    auto arrival =
        platform::SendHttp({.Address = platform::Settings::Address("EarlierServer") + "/api" + message->uri,
                            .Body = message->ToJson(),
                            .Headers = {"Content-Type: application/json"},
                            .ConnectSeconds = static_cast<double>(connectionTimeout),
                            .Seconds = static_cast<double>(timeout)});
    base::Start(life_,
                Await(std::move(arrival), message, std::move(succeeded), std::move(failed), RealTime()));
}

// The parameters are taken by value because the coroutine goes on after its caller has returned;
// references could dangle across the co_await.
base::Task<> NetworkCore::Await(base::Completion<platform::HttpReply> arrival, NetEventPtr message,
                                OnSuccess succeeded, OnFailure failed, double startTime) {
    const platform::HttpReply reply = co_await arrival;
    OnRequestFinished(reply, message, succeeded, failed, startTime);
}

// ---- What became of it

static RequestOutcome OutcomeOf(const platform::HttpReply& reply) {
    using Lateness = platform::HttpReply::Lateness;
    // Any status counts as finished, a 404 or 500 too; IsSuccess judges it later. Lateness matters
    // only when no status came.
    if (reply.Status != 0) return RequestOutcome::Finished;
    if (reply.Late == Lateness::Connecting) return RequestOutcome::ConnectionTimedOut;
    return reply.Late == Lateness::Answering ? RequestOutcome::TimedOut : RequestOutcome::Error;
}

static NetErrorMessage ReadError(const std::string& body) {
    try {
        return base::FromJson<NetErrorMessage>(body);
    } catch (const base::JsonError&) {
        // A body that is no valid JSON still yields an error, so each failure passed on by
        // OnRequestFinished carries an errorMessage.
        return {.result = true, .error = Enum_NetErrorCode::JsonParseFailed};
    }
}

void NetworkCore::OnRequestFinished(const platform::HttpReply& reply, const NetEventPtr& message,
                                    const OnSuccess& succeeded, const OnFailure& failed, double startTime) {
    if (message->messageType == Enum_NetMessageType::ping) return;
    --nSendRecvCounter_;
    const RequestOutcome outcome = OutcomeOf(reply);
    const std::string& type = base::NameOf(message->messageType);
    // Only a successful reply with a body returns from this chain; the other branches log and go
    // on to the shared failure path. A status 200 with an empty body thus fails as Finished, which
    // is not retried.
    if (outcome == RequestOutcome::Error)
        myLog_.LogError("{0} : Error - {1}", {type, reply.Error});
    else if (outcome != RequestOutcome::Finished)
        myLog_.LogError(base::NameOf(outcome) + " : " + type);
    else if (reply.Body.empty())
        myLog_.LogError("Finished but response is null : {0}", {type});
    else if (reply.IsSuccess())
        return succeeded(reply.Body, message);
    else
        myLog_.LogError("Error : {0}, {1}, {2}", {reply.Error, reply.Body, reply.Status});
    myLog_.LogError("{0} failed to recv message (delay:{1})", {message->ToText(), RealTime() - startTime});
    message->errorMessage = ReadError(reply.Body);
    failed(outcome, message);
}

void NetworkCore::OnSuccessSendMessage(const std::string& reply, const NetEventPtr& message) {
    continuousSendFailCount_ = 0;
    // Forgotten before the callback runs, so whatever onSuccess sends or asks finds the queues up
    // to date.
    Forget(*message);
    if (message->onSuccess) message->onSuccess(reply);
}

void NetworkCore::OnFailedSendMessage(RequestOutcome outcome, const NetEventPtr& message) {
    myLog_.LogError("OnFailedSendMessage : {0}, {1}", {outcome, message->ToText()});
    // When HandleErrorMessage answers true the matter ends here, without fail count, retry or
    // onFailed.
    if (message->errorMessage && HandleErrorMessage(message)) return;
    AddFailCount();
    if (message->isFromFailedCache) {
        isSyncingOfflineData_ = false;  // it stays in the queue for the next time
        return;
    }
    const bool hasNetwork = platform::HasNetwork();
    // Decided before onFailed, so the sender hears of a failure only when no further try follows.
    if (hasNetwork && IsNeedToRetry(outcome, *message)) {
        myLog_.LogError("try to send message again : {0}", {message->retryCount});
        return SendToServer(message);
    }
    // Must come before IfNeedSetAsMustSend, which clears the callbacks.
    if (message->onFailed) message->onFailed();
    if (message->IfNeedSetAsMustSend()) EnqueueFailedMessage(message);
    if (hasNetwork) myLog_.LogError("send message failed idx : {0}", {message->messageIdx});
}

bool NetworkCore::IsNeedToRetry(RequestOutcome outcome, NetEvent& message) const {
    switch (outcome) {
        case RequestOutcome::Error:
        case RequestOutcome::ConnectionTimedOut:
        case RequestOutcome::TimedOut:
            // Counts up to zero: from -2, two failures give -1 and 0 with a new try each, and the
            // third is final. The default of 0 means no retry.
            if (message.retryCount >= 0) return false;
            ++message.retryCount;
            return true;
        case RequestOutcome::Initial:
        case RequestOutcome::Processing:
            myLog_.LogError("!!! important !!! IsNeedToRetry error : {0}, {1}", {outcome, message.ToText()});
            return false;
        // Finished, Aborted and Queued end here: the server has answered, the network is gone or
        // the message has to wait, so an immediate second try is not made.
        default:
            return false;
    }
}

void NetworkCore::AddFailCount() {
    ++nSendFailCount_;
    // OnSuccessSendMessage sets this one back to zero, so it measures failures in a row, by which
    // the offline sync decides to stop.
    ++continuousSendFailCount_;
}

}  // namespace Legacy

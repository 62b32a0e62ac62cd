#include "game/community/friends/friend_actions.h"

#include "game/community/friends/interactions.h"
#include "game/reports/app_event_manager.h"
#include "game/server/net_manager.h"
#include "game/server/requests.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/indicator.h"

namespace QX {

static bool Tell(std::string_view term) {
    UIViewDialog::Instance->DialogForget(term, "UINameKey_Friends");
    return false;
}
static bool TellFailure(bool isTargetFull = false) {
    return Tell(isTargetFull ? "UIFriends_TargetListFull" : "MailBox_NetworkFailDescription");
}

const FriendRecord* FriendActions::Friend(int id) const {
    if (id >= 0) return Data().MyList.Find(id);
    const DataFakeFriend* const villager = Data().FakeFriendSaveDatas.Find(id);
    return villager && villager->Status == FakeFriendStatus::Friend ? villager : nullptr;
}

bool FriendActions::HasRoom() const {
    return Data().MyList.Count() < friends_.MaxFriendCount() || Tell("UIFriends_MyListFull");
}

// --- Gifts ----------------------------------------------------------------------------------------------

bool FriendActions::CanGive(int id) const {
    const FriendRecord* const record = Friend(id);
    return record && Interactions::IsDue(record->InteractionDatas, Interactions::Give) &&
           friends_.Book().CheckInteraction(id, Interactions::Give);
}

bool FriendActions::CanTake(int id) const {
    const FriendRecord* const record = Friend(id);
    return record && Interactions::IsDue(record->InteractionDatas, Interactions::Receive) &&
           friends_.Book().GetPresent(id);
}

void FriendActions::Note(int id, const std::string& interaction) {
    if (id >= 0) return friends_.Book().AddInteraction(id, interaction);
    if (DataFakeFriend* const villager = Data().FakeFriendSaveDatas.Find(id))
        Interactions::Add(*villager, interaction);
}

base::Task<bool> FriendActions::SendGift(int id) {
    if (!CanGive(id)) co_return false;
    if (id >= 0) {
        ++Data().AppEventData.SendPresentCountYesterday;
        const base::Subscription lock = indicator_.ScopeLock();
        const auto reply = co_await NetManager::AsyncPost<RecvSendPresents>(ReqSendPresents(id));
        if (!reply.result) co_return TellFailure();
    }
    Note(id, Interactions::Give);
    if (id < 0) friends_.Book().TryTutorial(6);
    co_return true;
}

base::Task<int> FriendActions::TakeGift(int id) {
    if (!CanTake(id)) co_return 0;
    int count = 1;
    if (id >= 0) {
        ++Data().AppEventData.ReceivePresentCountYesterday;
        const int gift = friends_.Book().GetPresent(id)->uniqueId;
        const base::Subscription lock = indicator_.ScopeLock();
        const auto reply = co_await NetManager::AsyncPost<RecvReceivePresents>(ReqReceivePresents(gift));
        if (!reply.result) co_return TellFailure();
        count = reply.receiveCount;
    }
    Note(id, Interactions::Receive);
    Data().PresentList.Remove(id);
    if (id < 0) friends_.Book().TryTutorial(5);
    co_return count;
}

// --- Becoming friends -----------------------------------------------------------------------------------

bool FriendActions::ChangeVillager(int id, FakeFriendStatus status) const {
    if (!Data().FakeFriendSaveDatas.ContainsKey(id)) return false;
    friends_.Fakes().SetStatus(id, status);
    return true;
}

base::Task<bool> FriendActions::Ask(int villager) {
    if (Friend(villager) || !HasRoom()) co_return false;
    co_return ChangeVillager(villager, FakeFriendStatus::Request);
}

base::Task<bool> FriendActions::Ask(DataFriend player, bool fromSearch) {
    const int id = player.UniqueID;
    if (Friend(id) || !HasRoom()) co_return false;
    if (Data().RequestList.Count() >= friends_.MaxFriendRequestCount())
        co_return Tell("UIFriends_RequestListFull");
    AppEventManager::LogEvent_FRIENDS_SEND_REQUEST(fromSearch);
    const base::Subscription lock = indicator_.ScopeLock();
    const auto reply = co_await NetManager::AsyncPost<RecvRequestToBeFriend>(ReqRequestToBeFriend(id));
    if (!reply.result)
        co_return TellFailure(reply.IsTargetFriendsFull() || reply.IsTargetFriendsRequestFull());
    friends_.Book().AddtoRequestList(player);
    friends_.RemoveRecommend(id);
    co_return true;
}

base::Task<bool> FriendActions::CancelAsking(int id) {
    if (Friend(id)) co_return false;
    if (id < 0) co_return ChangeVillager(id, FakeFriendStatus::Reject);
    if (!Data().RequestList.ContainsKey(id)) co_return false;
    const base::Subscription lock = indicator_.ScopeLock();
    const auto reply = co_await NetManager::AsyncPost<RecvFriendRequestCancel>(ReqFriendRequestCancel(id));
    if (!reply.result) co_return TellFailure();
    Data().RequestList.Remove(id);
    co_return true;
}

base::Task<bool> FriendActions::Accept(int id) {
    if (id < 0) friends_.Book().TryTutorial(4);
    if (Friend(id) || !HasRoom()) co_return false;
    if (id < 0) co_return ChangeVillager(id, FakeFriendStatus::Friend);
    AppEventManager::LogEvent_FRIENDS_RESPOND(true);
    const base::Subscription lock = indicator_.ScopeLock();
    const auto reply = co_await NetManager::AsyncPost<RecvAcceptToBeFriend>(ReqAcceptToBeFriend(id));
    if (!reply.result) co_return TellFailure(reply.IsTargetFriendsFull());
    Data().ReceivedList.Remove(id);
    friends_.SetMyList(reply.friends);
    co_return true;
}

base::Task<bool> FriendActions::Reject(int id) {
    if (id < 0) friends_.Book().TryTutorial(4);
    if (Friend(id)) co_return false;
    if (id < 0) co_return ChangeVillager(id, FakeFriendStatus::Reject);
    AppEventManager::LogEvent_FRIENDS_RESPOND(false);
    const base::Subscription lock = indicator_.ScopeLock();
    const auto reply = co_await NetManager::AsyncPost<RecvRefuseFriend>(ReqRefuseFriend(id));
    if (!reply.result) co_return TellFailure();
    Data().ReceivedList.Remove(id);
    co_return true;
}

base::Task<bool> FriendActions::Remove(int id) {
    if (!Friend(id)) co_return false;
    if (id < 0) {
        if (!FakeFriends::CheckCanRemove(Data().FakeFriendSaveDatas.At(id))) co_return false;
        co_return ChangeVillager(id, FakeFriendStatus::Reject);
    }
    const base::Subscription lock = indicator_.ScopeLock();
    const auto reply = co_await NetManager::AsyncPost<RecvDeleteFriend>(ReqDeleteFriend(id));
    if (!reply.result) co_return TellFailure();
    if (reply.friends)
        friends_.SetMyList(reply.friends);
    else
        Data().MyList.Remove(id);
    co_return true;
}

}  // namespace QX

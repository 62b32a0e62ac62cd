/*
 * Carries out what the player does with friends: giving and taking gifts, asking, accepting,
 * refusing and removing. The sign of the id picks the path: from 0 upwards a request goes to the
 * server and the local lists change after a good reply, while a negative id changes the saved
 * villager directly. The Can methods are asked first and the Note methods record the result, which
 * makes the same Can method refuse until the interaction is due again. Taking players' gifts runs
 * through AskForGifts, which keeps the gift ids in Asked until they are counted.
 */
#include "game/community/friends/friend_actions.h"

#include <algorithm>

#include "game/community/friends/interactions.h"
#include "game/reports/app_event_manager.h"
#include "game/server/net_manager.h"
#include "game/server/requests.h"
#include "game/server/save_at_once.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/dialog/ui_view_dialog.h"
#include "game/ui/indicator.h"
#include "game/util/reactive_numbers.h"

namespace QX {

// Returns false so that a caller can show the message and report the failure in one expression.
static bool Tell(std::string_view term) {
    UIViewDialog::Instance->DialogForget(term, "UINameKey_Friends");
    return false;
}
static bool TellFailure(bool isTargetFull = false) {
    return Tell(isTargetFull ? "UIFriends_TargetListFull" : "MailBox_NetworkFailDescription");
}

const FriendRecord* FriendActions::Friend(int id) const {
    if (id >= 0) return Data().MyList.Find(id);
    // A saved villager may also be just recommended, asked or rejected, so being in the dictionary
    // is not enough.
    const DataFakeFriend* const villager = Data().FakeFriendSaveDatas.Find(id);
    return villager && villager->Status == FakeFriendStatus::Friend ? villager : nullptr;
}

bool FriendActions::HasRoom() const {
    // Opens a dialog when the list is full. Callers therefore test Friend first, or the player
    // would be told about room when nothing was to be done. Villagers take up no room, yet asking
    // or accepting one needs a free place too.
    return Data().MyList.Count() < friends_.MaxFriendCount() || Tell("UIFriends_MyListFull");
}

bool FriendActions::IsAsked(int id) const {
    // Who asked as well only waits for a yes.
    if (id >= 0) return Data().RequestList.ContainsKey(id) && !Data().ReceivedList.ContainsKey(id);
    const DataFakeFriend* const villager = Data().FakeFriendSaveDatas.Find(id);
    return villager && villager->Status == FakeFriendStatus::Request;
}

// --- Gifts ----------------------------------------------------------------------------------------------

bool FriendActions::CanGive(int id) const {
    const FriendRecord* const record = Friend(id);
    // The friend's own record goes away with the friendship, while the book keeps a separate note
    // of gifts given. Both must agree, or removing and adding a friend again would allow a second
    // gift too early.
    return record && Interactions::IsDue(record->InteractionDatas, Interactions::Give) &&
           friends_.Book().CheckInteraction(id, Interactions::Give);
}

bool FriendActions::CanTake(int id) const {
    const FriendRecord* const record = Friend(id);
    return record && Interactions::IsDue(record->InteractionDatas, Interactions::Receive) &&
           friends_.Book().GetPresent(id);
}

// Players first, then the village.
std::vector<int> FriendActions::FriendsWho(bool (FriendActions::*can)(int) const) const {
    // Collects the ids before anything is done with them, so the callers may change the
    // dictionaries while they go through the result.
    std::vector<int> found;
    for (const auto& [id, record] : Data().MyList)
        if ((this->*can)(id)) found.push_back(id);
    for (const int id : friends_.Book().GetFakeFriends(FakeFriendStatus::Friend))
        if ((this->*can)(id)) found.push_back(id);
    return found;
}

static std::vector<int> PlayersOf(std::vector<int> friends) {
    std::erase_if(friends, [](int id) { return id < 0; });
    return friends;
}
static std::vector<int> VillagersOf(std::vector<int> friends) {
    std::erase_if(friends, [](int id) { return id >= 0; });
    return friends;
}

void FriendActions::Note(int id, const std::string& interaction) {
    if (id >= 0) return friends_.Book().AddInteraction(id, interaction);
    if (DataFakeFriend* const villager = Data().FakeFriendSaveDatas.Find(id))
        Interactions::Add(*villager, interaction);
}

base::Task<bool> FriendActions::SendGift(int id) {
    if (!CanGive(id)) co_return false;
    if (id >= 0) {
        // Counted before the request, so an attempt that fails is in the number as well.
        ++Data().AppEventData.SendPresentCountYesterday;
        const base::Subscription lock = indicator_.ScopeLock();
        const auto reply = co_await NetManager::AsyncPost<RecvSendPresents>(ReqSendPresents(id));
        if (!reply.result) co_return TellFailure();
    }
    Note(id, Interactions::Give);
    if (id < 0) friends_.Book().TryTutorial(6);
    co_return true;
}

base::Task<std::vector<int>> FriendActions::SendAllGifts() {
    const std::vector<int> all = FriendsWho(&FriendActions::CanGive);
    const std::vector<int> players = PlayersOf(all);
    std::vector<int> reached = VillagersOf(all);
    // Villagers are done before the server is asked, so they are in the result even if the request
    // for the players fails.
    for (const int id : reached) Note(id, Interactions::Give);
    if (!players.empty()) {
        AppEventManager::LogEvent_FRIENDS_GIFT_EVERYONE(static_cast<int>(players.size()));
        Increase(Data().AppEventData.SendPresentCountYesterday, static_cast<int>(players.size()));
        const base::Subscription lock = indicator_.ScopeLock();
        const auto reply = co_await NetManager::AsyncPost<RecvSendPresents>(ReqSendPresents(players));
        if (!reply.result) TellFailure();
        // After a failure the loop runs over an empty list: no player is noted, and all of them
        // can be given to again.
        for (const int id : reply.result ? players : std::vector<int>()) {
            Note(id, Interactions::Give);
            reached.push_back(id);
        }
    }
    friends_.Book().TryTutorial(6);
    co_return reached;
}

void FriendActions::NoteTaken(int id) {
    Note(id, Interactions::Receive);
    Data().PresentList.Remove(id);
}

// The server gives each gift away once. That it was asked is written down first, or it isn't asked: when its
// answer gets lost, the next list of gifts shows what became of them (see FriendsManager::Settle). Whoever
// strikes a gift off counts it.
base::Task<bool> FriendActions::AskForGifts(std::vector<int> senders, bool all) {
    std::vector<int>& asked = Data().Asked;
    std::vector<int> gifts;
    bool isRepeated = false;
    for (const int id : senders) {
        // Each sender must have a present waiting, which CanTake has checked for both callers.
        gifts.push_back(friends_.Book().GetPresent(id)->uniqueId);
        // Taking the id out first keeps it from standing in Asked twice. If it was there, an
        // earlier answer may have been lost after the server gave the gift away. The count below
        // then has the number of gifts as its lower bound: two gifts asked for again and a reply
        // of 0 still count as 2.
        isRepeated |= std::erase(asked, gifts.back()) > 0;
        if (DataFriend* const record = Data().MyList.Find(id))
            record->InteractionDatas[Interactions::Asked] = Interactions::Now();
    }
    asked.insert(asked.end(), gifts.begin(), gifts.end());
    if (!gifts.empty() && !saves_.Save()) co_return false;

    const base::Subscription lock = indicator_.ScopeLock();
    // With all unset there must be at least one sender, as front needs an element. With all set
    // the list may be empty.
    const ReqReceivePresents question = all ? ReqReceivePresents(true) : ReqReceivePresents(gifts.front());
    const auto reply = co_await NetManager::AsyncPost<RecvReceivePresents>(question);
    // The ids stay in Asked, which is how the next attempt knows that it is a repeated one.
    if (!reply.result) co_return false;
    // One of each friend waits at most, whatever the server says.
    int count = std::clamp(reply.receiveCount, isRepeated ? static_cast<int>(gifts.size()) : 0,
                           std::max(friends_.MaxFriendCount(), static_cast<int>(gifts.size())));
    // An id that has left Asked during the wait was struck off and counted elsewhere. With three
    // gifts, a reply of 3 and one id already gone, 2 are added here.
    for (const int gift : gifts)
        if (std::erase(Data().Asked, gift) == 0) --count;
    Add(Data().CurrentPresentCount, std::max(count, 0));
    for (const int id : senders) NoteTaken(id);
    SaveAtOnce();
    co_return true;
}

base::Task<bool> FriendActions::TakeGift(int id) {
    if (!CanTake(id)) co_return false;
    if (id >= 0) {
        ++Data().AppEventData.ReceivePresentCountYesterday;
        // TellFailure runs just when AskForGifts answers false, and its own false becomes the
        // result.
        co_return co_await AskForGifts({id}, false) || TellFailure();
    }
    NoteTaken(id);
    Add(Data().CurrentPresentCount, 1);
    friends_.Book().TryTutorial(5);
    co_return true;
}

// The server is asked in any case: it may have gifts that came a moment ago.
base::Task<std::vector<int>> FriendActions::TakeAllGifts() {
    const std::vector<int> all = FriendsWho(&FriendActions::CanTake);
    const std::vector<int> players = PlayersOf(all);
    std::vector<int> taken = VillagersOf(all);
    for (const int id : taken) NoteTaken(id);
    Add(Data().CurrentPresentCount, static_cast<int>(taken.size()));
    Increase(Data().AppEventData.ReceivePresentCountYesterday, static_cast<int>(players.size()));
    // The ids returned are those known before the request. Gifts that arrived since then raise the
    // count but add nobody to the list. If no player's gift was waiting, a failure stays silent.
    if (co_await AskForGifts(players, true))
        taken.insert(taken.end(), players.begin(), players.end());
    else if (!players.empty())
        TellFailure();
    friends_.Book().TryTutorial(5);
    co_return taken;
}

// --- Becoming friends -----------------------------------------------------------------------------------

bool FriendActions::ChangeVillager(int id, FakeFriendStatus status) const {
    // SetStatus would create a record from the list for somebody who has not appeared yet, so
    // strangers are turned away here.
    if (!Data().FakeFriendSaveDatas.ContainsKey(id)) return false;
    friends_.Fakes().SetStatus(id, status);
    return true;
}

base::Task<bool> FriendActions::Ask(int villager) {
    if (Friend(villager) || !HasRoom()) co_return false;
    // The villager does not answer at once: the status stays Request until
    // FakeFriends::AcceptRequests makes it Friend.
    co_return ChangeVillager(villager, FakeFriendStatus::Request);
}

base::Task<bool> FriendActions::Ask(DataFriend player, bool fromSearch) {
    const int id = player.UniqueID;
    if (Friend(id) || !HasRoom()) co_return false;
    // Checked before the event is logged and the server asked, so a full list costs no request.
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
    // Reject instead of None, because CheckCanAppear would let a villager with None come back.
    if (id < 0) co_return ChangeVillager(id, FakeFriendStatus::Reject);
    if (!Data().RequestList.ContainsKey(id)) co_return false;
    const base::Subscription lock = indicator_.ScopeLock();
    const auto reply = co_await NetManager::AsyncPost<RecvFriendRequestCancel>(ReqFriendRequestCancel(id));
    if (!reply.result) co_return TellFailure();
    Data().RequestList.Remove(id);
    co_return true;
}

base::Task<bool> FriendActions::Accept(int id) {
    // The tutorial step counts even if there turns out to be no room.
    if (id < 0) friends_.Book().TryTutorial(4);
    if (Friend(id) || !HasRoom()) co_return false;
    if (id < 0) co_return ChangeVillager(id, FakeFriendStatus::Friend);
    AppEventManager::LogEvent_FRIENDS_RESPOND(true);
    const base::Subscription lock = indicator_.ScopeLock();
    const auto reply = co_await NetManager::AsyncPost<RecvAcceptToBeFriend>(ReqAcceptToBeFriend(id));
    if (!reply.result) co_return TellFailure(reply.IsTargetFriendsFull());
    Data().ReceivedList.Remove(id);
    // Both may have asked each other, so the id has to leave both lists, or it would go on being
    // shown as asked.
    Data().RequestList.Remove(id);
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
        // At finds its record, since Friend has just returned it for this id.
        if (!FakeFriends::CheckCanRemove(Data().FakeFriendSaveDatas.At(id))) co_return false;
        co_return ChangeVillager(id, FakeFriendStatus::Reject);
    }
    const base::Subscription lock = indicator_.ScopeLock();
    const auto reply = co_await NetManager::AsyncPost<RecvDeleteFriend>(ReqDeleteFriend(id));
    if (!reply.result) co_return TellFailure();
    // A reply may come without the list of friends; then this one is taken out by hand.
    if (reply.friends)
        friends_.SetMyList(reply.friends);
    else
        Data().MyList.Remove(id);
    co_return true;
}

}  // namespace QX

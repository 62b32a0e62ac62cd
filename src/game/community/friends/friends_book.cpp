/*
 * Keeps the player's lists of friends, requests and gifts in step with what the server sends and
 * with what happens on the device. Incoming lists replace the old ones, but what is known locally
 * about a friend survives. Gifts are held by sender, with villagers under negative ids next to the
 * players. Notes of interactions live in two places, on the friend's record and, for giving, in a
 * dictionary of the book that outlasts the friendship.
 */
#include "game/community/friends/friends_book.h"

#include <algorithm>

#include "game/community/friends/interactions.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/user_id_manager.h"
#include "game/util/debug.h"
#include "game/util/game_time.h"

namespace QX {

bool FriendsBook::IsPlayer(const DataFriend& record) const {
    return record.UniqueID == account_.Id;
}

// --- Lists ----------------------------------------------------------------------------------------------

template <class Value, class IsGone>
static void RemoveWhere(base::ReactiveDictionary<int, Value>& list, IsGone isGone) {
    // Gathers the ids first, since removing entries while walking through the dictionary would
    // break the loop.
    std::vector<int> gone;
    for (const auto& [id, value] : list)
        if (isGone(id)) gone.push_back(id);
    for (const int id : gone) list.Remove(id);
}

static void RemoveMissing(FriendsBook::Friends& list, const std::vector<DataFriend>& incoming) {
    RemoveWhere(list, [&](int id) {
        return std::ranges::find(incoming, id, &DataFriend::UniqueID) == incoming.end();
    });
}

void FriendsBook::Update(Friends& list, const std::vector<DataFriend>& incoming) const {
    RemoveMissing(list, incoming);
    for (const DataFriend& record : incoming) {
        // The server's list may contain the player, who must not become a friend of his own.
        if (IsPlayer(record)) continue;
        DataFriend updated = record;
        if (const DataFriend* const known = list.Find(record.UniqueID)) {
            // Starts from the known record and takes over three fields. Storing the incoming one
            // whole would lose the interactions, and gifts already given or taken today would seem
            // due again.
            updated = *known;
            updated.Name = record.Name;
            updated.Level = record.Level;
            updated.LatestAccessTime = record.LatestAccessTime;
        }
        list.Set(record.UniqueID, std::move(updated));
    }
}

void FriendsBook::SetReceivedList(const std::vector<DataFriend>& incoming) {
    // Unlike in Update, a record that stays is overwritten whole, as nothing local is kept for
    // those who ask.
    RemoveMissing(data_.ReceivedList, incoming);
    for (const DataFriend& record : incoming)
        if (!IsPlayer(record)) data_.ReceivedList.Set(record.UniqueID, record);
}

void FriendsBook::AddtoRequestList(const DataFriend& asked) {
    if (!IsPlayer(asked)) data_.RequestList.Set(asked.UniqueID, asked);
}

std::vector<int> FriendsBook::GetFakeFriends(FakeFriendStatus status) const {
    std::vector<int> found;
    for (const auto& [id, record] : data_.FakeFriendSaveDatas)
        if (record.Status == status) found.push_back(id);
    return found;
}

// --- Gifts ----------------------------------------------------------------------------------------------

void FriendsBook::SetPresentList(const std::vector<PresentData>& incoming) {
    RemoveWhere(data_.PresentList, [&](int sender) {
        // The server knows nothing of villagers, so their gifts are missing from its list and must
        // not be removed for that.
        return sender >= 0 && std::ranges::find(incoming, sender, &PresentData::sender) == incoming.end();
    });
    for (const PresentData& gift : incoming) {
        FriendsPresent present;
        present.senderId = gift.sender;
        present.uniqueId = gift.ugid;
        present.senderNickname = gift.user_name;
        present.sendTime = gift.reg_date.ToLocalTime().Ticks();
        present.expiredTime = gift.expire_date.ToLocalTime().Ticks();
        // The sender is the key: if the list names one twice, the later gift stays.
        data_.PresentList.Set(gift.sender, std::move(present));
    }
}

void FriendsBook::AddPresent(const DataFakeFriend& sender) {
    if (sender.UniqueID >= 0) GameUtils::Error("가짜친구 UniqueID가 큼");
    FriendsPresent present;
    present.senderId = sender.UniqueID;
    present.senderProfile = sender.ProfileImg;
    present.senderNickname = sender.Name;
    present.sendTime = Interactions::Now();
    // Ends with the game day: a gift made at any hour of day 5 expires at the start of day 6.
    present.expiredTime = GameUtils::GetFlooredGameTime_Day().AddDays(1).Ticks();
    data_.PresentList.Set(sender.UniqueID, std::move(present));
}

int FriendsBook::GetPresentCount() const {
    return static_cast<int>(std::ranges::count_if(data_.PresentList, [this](const auto& gift) {
        const int sender = gift.first;
        const FriendRecord* record = data_.MyList.Find(sender);
        // A negative sender is not in MyList and has to be a villager with the status Friend;
        // otherwise the gift is not counted.
        if (sender < 0) {
            const DataFakeFriend* const fake = data_.FakeFriendSaveDatas.Find(sender);
            record = fake && fake->Status == FakeFriendStatus::Friend ? fake : nullptr;
        }
        // Asks the same as FriendActions::CanTake, so the number matches the gifts that can be
        // taken. Change both together.
        return record && Interactions::IsDue(record->InteractionDatas, Interactions::Receive);
    }));
}

void FriendsBook::AddInteraction(int friendId, const std::string& key) {
    if (DataFriend* const record = data_.MyList.Find(friendId)) Interactions::Add(*record, key);
    if (key != Interactions::Give) return;
    // Entries that are due again no longer hold anything back. Dropping them here keeps the
    // dictionary from growing with each friend ever given to.
    std::erase_if(data_.InteractionDatas,
                  [&](const auto& entry) { return Interactions::IsDue(entry.second.InteractionDatas, key); });
    data_.InteractionDatas[friendId].InteractionDatas[key] = Interactions::Now();
}

void FriendsBook::NoteTakenWhenAsked(int friendId) {
    DataFriend* const record = data_.MyList.Find(friendId);
    if (!record) return;
    Interactions::Add(*record, Interactions::Receive);
    const auto asked = record->InteractionDatas.find(Interactions::Asked);
    // The time of asking replaces the time of noting. If a gift was asked for yesterday and its
    // fate is learned today, today's gift can still be taken. Without an Asked entry the note made
    // by Add stands.
    if (asked != record->InteractionDatas.end())
        record->InteractionDatas[Interactions::Receive] = asked->second;
}

bool FriendsBook::CheckInteraction(int player, const std::string& key) const {
    const auto entry = data_.InteractionDatas.find(player);
    // No entry means nothing was noted, or it was dropped once due again; either way the answer is
    // yes.
    return entry == data_.InteractionDatas.end() || Interactions::IsDue(entry->second.InteractionDatas, key);
}

// --- Counters -------------------------------------------------------------------------------------------

void FriendsBook::TryTutorial(int step) {
    // Moves forward only: at 5 a step of 4 changes nothing, while 6 is taken even if steps between
    // were skipped.
    if (step > data_.CurrentTutorialIndex.Value()) data_.CurrentTutorialIndex.SetValue(step);
}

void FriendsBook::TryAddOpenCount() {
    FriendsAppEventData& counts = data_.AppEventData;
    // Compared before the new time is written, or the old day could not be recognised. The first
    // opening after a reset counts as 1.
    if (GameUtils::HaveDaysPassed(base::DateTime(counts.LatestPopupOpenTime))) counts.PopupOpenCount = 0;
    counts.LatestPopupOpenTime = Interactions::Now();
    ++counts.PopupOpenCount;
}

void FriendsBook::ResetPresentTime() {
    FriendsAppEventData& counts = data_.AppEventData;
    counts.LatestPresentResetTime = Interactions::Now();
    // These are the two counters that FriendActions raises when gifts are sent and taken.
    counts.SendPresentCountYesterday = counts.ReceivePresentCountYesterday = 0;
}

}  // namespace QX

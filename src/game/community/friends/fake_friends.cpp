/*
 * Runs the scripted friends from their first appearance to their daily gifts. The constructor
 * reads the list and gives out negative ids; SetStatus copies a record into the player's document
 * at its first change, and from then on that copy is the one that changes. StartAppear offers
 * those whose condition is met, AcceptRequests turns the player's requests into friendships, and
 * SendGifts puts gifts into the book for friends who are due. Each change of status is published
 * after it has been stored.
 */
#include "game/community/friends/fake_friends.h"

#include <algorithm>
#include <filesystem>

#include "base/json.h"
#include "base/message_broker.h"
#include "base/read_file.h"
#include "engine/core/app.h"
#include "game/community/friends/interactions.h"
#include "game/data/economy/level_manager.h"
#include "game/data/save/friends_data_local.h"
#include "game/data/save/quest_local.h"
#include "game/util/debug.h"
#include "game/util/game_time.h"
#include "game/util/loc_format.h"

namespace QX {

// --- FakeFriendsUpdate ----------------------------------------------------------------------------------

void FakeFriendsUpdate::Publish(FakeFriendStatus status) {
    base::Publish(FakeFriendsUpdate{status});
}

base::Observable<base::Unit> FakeFriendsUpdate::Receive(FakeFriendStatus status) {
    return base::Receive<FakeFriendsUpdate>()
        .Where([status](const FakeFriendsUpdate& update) {
            // An update published with None passes the filter of every listener, whereas a
            // listener for None hears no other status.
            return update.targetStatus == status || update.targetStatus == FakeFriendStatus::None;
        })
        .BatchFrame();
}

// --- FakeFriends ----------------------------------------------------------------------------------------

static std::vector<DataFakeFriend> ReadList() {
    const std::filesystem::path content = engine::App::Instance()->Settings().contentFolder;
    const auto text = base::ReadFile(content / "friends" / "FakeFriendsList.json");
    if (!text) throw std::runtime_error("there is no list of scripted friends");
    return base::FromJson<std::vector<DataFakeFriend>>(*text);
}

// Saved friends are known by their place in the list: it may only grow at its end.
FakeFriends::FakeFriends(UserData& userData, FriendsBook& book)
    : userData_(userData), book_(book), list_(ReadList()) {
    int id = 0;
    for (DataFakeFriend& written : list_) {
        written.Name = ShownName(written);
        written.Level = static_cast<int>(written.GrowValue);
        written.LatestAccessTime = Interactions::Now();
        // The first entry gets -1, the second -2 and so on. Moving an entry would tie saved
        // records to another character.
        written.UniqueID = --id;
    }
}

std::string FakeFriends::ShownName(const DataFakeFriend& record) {
    const std::string term = "FakeFriends_" + record.CurrentName;
    return GameUtils::CheckLocKey(term) ? GameUtils::LocFormat(term) : record.CurrentName;
}

const DataFakeFriend* FakeFriends::GetFakeFriendData(int id) const {
    const auto found = std::ranges::find(list_, id, &DataFakeFriend::UniqueID);
    return found == list_.end() ? nullptr : &*found;
}

void FakeFriends::SetStatus(int id, FakeFriendStatus status) {
    auto& saved = book_.Data().FakeFriendSaveDatas;
    // The saved copy goes first, because it holds the interactions so far; starting from the list
    // again would wipe them. The list serves those who have no copy yet.
    const DataFakeFriend* record = saved.Find(id);
    if (!record) record = GetFakeFriendData(id);
    if (!record) return GameUtils::Error("nobody knows the scripted friend " + std::to_string(id));
    DataFakeFriend changed = *record;
    changed.Status = status;
    saved.Set(id, std::move(changed));
    FakeFriendsUpdate::Publish(status);
}

// --- Coming and growing ---------------------------------------------------------------------------------

bool FakeFriends::CheckCanAppear(const DataFakeFriend& written) const {
    const FriendsDataLocal& data = book_.Data();
    const DataFakeFriend* const saved = data.FakeFriendSaveDatas.Find(written.UniqueID);
    // Any status but None ends it, Reject included, so StartAppear can run again without bringing
    // back somebody the player turned down.
    if (saved && saved->Status != FakeFriendStatus::None) return false;
    if (written.AppearTimingType == AppearTimingType::QuestCleared)
        return userData_.Quest->Completed.Contains(written.AppearTimingValue);
    // A type other than QuestCleared and LevelAchievement has no condition and may appear at once.
    return written.AppearTimingType != AppearTimingType::LevelAchievement ||
           userData_.Level.Value() >= written.AppearTimingValue;
}

void FakeFriends::StartAppear() {
    for (const DataFakeFriend& written : list_)
        if (CheckCanAppear(written))
            SetStatus(written.UniqueID, written.AppearType == AppearType::Received
                                            ? FakeFriendStatus::Received
                                            : FakeFriendStatus::Recommended);
}

void FakeFriends::AcceptRequests() {
    // GetFakeFriends returns a list of its own, so SetStatus may change the saved records during
    // the loop.
    for (const int id : book_.GetFakeFriends(FakeFriendStatus::Request))
        SetStatus(id, FakeFriendStatus::Friend);
}

int FakeFriends::GetCurrentLevel(const DataFakeFriend& record) const {
    if (record.GrowType != GrowType::EXPRatio) return record.Level;
    // The friend's experience is a share of the player's: a GrowValue of 0.5 and 1000 points give
    // the level for 500.
    const double exp = static_cast<double>(record.GrowValue) * userData_.Exp.Value();
    return LevelManager::GetLevelByExp(AddWithinLimits(0, static_cast<std::int64_t>(exp)));
}

// --- Gifts ----------------------------------------------------------------------------------------------

bool FakeFriends::CheckCanSendGift(const DataFakeFriend& saved) const {
    const auto isDue = [&saved](double days) {
        return Interactions::IsDue(saved.InteractedDatas, Interactions::Receive, days);
    };
    switch (saved.SendGiftType) {
        case SendGiftType::Number:
            // A limit on the count as well as one a day: with a SendGiftValue of 3, counts of 0, 1
            // and 2 pass and 3 ends the gifts.
            return Interactions::Count(saved, Interactions::Receive) < saved.SendGiftValue && isDue(1);
        case SendGiftType::SteadyPeriod:
            return isDue(saved.SendGiftValue);
        case SendGiftType::SteadyTime: {
            // The hour comes from the list and not from the saved copy, so a changed list also
            // applies to old friends. For somebody no longer listed, just the day counts.
            const DataFakeFriend* const written = GetFakeFriendData(saved.UniqueID);
            return isDue(1) && (!written || GameUtils::GetGameTime().Hour() >= written->SendGiftValue);
        }
        default:
            return false;
    }
}

void FakeFriends::TrySendGift(DataFakeFriend& saved) {
    saved.LatestAccessTime = Interactions::Now();
    // Two records are at work: InteractionDatas holds what the player has taken, and
    // InteractedDatas, stamped below, is what CheckCanSendGift measures the next gift by. The
    // access time above is renewed even when no gift follows.
    if (!Interactions::IsDue(saved.InteractionDatas, Interactions::Receive)) return;
    saved.InteractedDatas[Interactions::Receive] = Interactions::Now();
    book_.AddPresent(saved);
}

void FakeFriends::SendGifts() {
    for (const int id : book_.GetFakeFriends(FakeFriendStatus::Friend)) {
        DataFakeFriend& saved = book_.Data().FakeFriendSaveDatas.At(id);
        if (CheckCanSendGift(saved)) TrySendGift(saved);
    }
}

}  // namespace QX

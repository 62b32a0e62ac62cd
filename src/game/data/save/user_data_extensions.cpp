/*
 * Turns a saved state to text, and weighs two copies of a game against each other.
 * LatestComparison picks the copy to go on with: by progress first, and only when that is equal by
 * the time of saving. IsBehind asks something else, namely whether one copy can be a continuation
 * of the other, and so looks at each measure for itself.
 */
#include "game/data/save/user_data_extensions.h"

#include <compare>

#include "base/json.h"
#include "game/data/save/merge_board_local.h"
#include "game/data/save/quest_local.h"
#include "game/data/save/quest_pass_rate_data_local.h"

namespace QX {

// The server's copy is often saved a moment after the local one.
static bool IsRecent(const UserData& local, const UserData& server) {
    // The two copies may carry times of different kinds. UTC is turned into local time first, as
    // the comparison would otherwise be off by the time zone.
    const auto onOneClock = [](const base::DateTime& time) {
        return time.Kind() == base::DateTimeKind::Utc ? time.ToLocalTime() : time;
    };
    // Six minutes of grace: a local copy of 12:00 still counts as recent against a server's copy
    // of 12:05, but not against one of 12:07.
    return onOneClock(local.DateTimeSave).AddMinutes(6) >= onOneClock(server.DateTimeSave);
}

std::string UserDataExtensions::ToJson(const UserData& data) {
    return base::ToJson(data);
}

// The first measure that differs decides, so one more completed quest outweighs any amount of
// experience.
static std::strong_ordering CompareProgress(const UserData& a, const UserData& b) {
    if (const auto quests = a.Quest->Completed.Count() <=> b.Quest->Completed.Count(); quests != 0)
        return quests;
    if (const auto experience = a.Exp.Value() <=> b.Exp.Value(); experience != 0) return experience;
    return a.InventoryAmount.Value() <=> b.InventoryAmount.Value();
}

UserDataExtensions::Comparison UserDataExtensions::LatestComparison(const UserData& localData,
                                                                    const UserData* serverData) {
    if (serverData == nullptr) return {&localData, true};
    const auto progress = CompareProgress(localData, *serverData);
    if (progress != 0) return {progress > 0 ? &localData : serverData, true};
    const bool isRecent = IsRecent(localData, *serverData);
    // With equal progress and a clearly newer server's copy, that copy is only proposed: decided
    // is false.
    return {isRecent ? &localData : serverData, isRecent};
}

// A wish that is asked once more leaves the completed ones, so their number alone can fall while he plays.
static std::int64_t WishesGranted(const UserData& data) {
    std::int64_t granted = data.Quest->Completed.Count();
    // A wish with a RepeatCount of 3 adds 2 here; a count of 0 or 1 adds nothing.
    for (const auto& wish : data.QuestPassRateDataLocal->Datas)
        if (wish.Category == MergeBoardIdent::Main && wish.RepeatCount > 1) granted += wish.RepeatCount - 1;
    return granted;
}

// One smaller measure is enough, so two copies that went separate ways can each be behind the
// other.
bool UserDataExtensions::IsBehind(const UserData& data, const UserData& other) {
    return WishesGranted(data) < WishesGranted(other) || data.Exp.Value() < other.Exp.Value() ||
           data.InventoryAmount.Value() < other.InventoryAmount.Value();
}

bool UserDataExtensions::RemoveEventBoard(UserData& data, MergeBoardIdent ident) {
    return ident != MergeBoardIdent::Main && data.DictBoardLocals.Remove(ident);
}

}  // namespace QX

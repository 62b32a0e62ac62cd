#include "game/data/save/user_data_extensions.h"

#include <compare>

#include "base/json.h"
#include "game/util/debug.h"

namespace QX {

namespace {

// What tells two copies apart, read without the rest of the document.
struct UserDataComparison {
    QuestLocal Quest;
    int Exp = 0;
    int InventoryAmount = 0;
    base::DateTime DateTimeSave;

    static const base::MemberTable& Members();
};

const base::MemberTable& UserDataComparison::Members() {
    using Self = UserDataComparison;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("Quest", &Self::Quest)
                                               .Add("Exp", &Self::Exp)
                                               .Add("InventoryAmount", &Self::InventoryAmount)
                                               .Add("DateTimeSave", &Self::DateTimeSave)
                                               .Table();
    return table;
}

UserDataComparison ComparisonOf(const UserData& data) {
    return {data.Quest, data.Exp.Value(), data.InventoryAmount.Value(), data.DateTimeSave};
}

std::strong_ordering CompareProgress(const UserDataComparison& a, const UserDataComparison& b) {
    if (const auto quests = a.Quest.Completed.Count() <=> b.Quest.Completed.Count(); quests != 0)
        return quests;
    if (const auto experience = a.Exp <=> b.Exp; experience != 0) return experience;
    return a.InventoryAmount <=> b.InventoryAmount;
}

// The server's copy is often saved a moment after the local one.
bool IsRecent(const UserDataComparison& local, const UserDataComparison& server) {
    const auto onOneClock = [](const base::DateTime& time) {
        return time.Kind() == base::DateTimeKind::Utc ? time.ToLocalTime() : time;
    };
    return onOneClock(local.DateTimeSave).AddMinutes(6) >= onOneClock(server.DateTimeSave);
}

}  // namespace

std::string UserDataExtensions::ToJson(const UserData& data) {
    return base::ToJson(data);
}

UserDataExtensions::Comparison UserDataExtensions::LatestComparison(const UserData& localData,
                                                                    const UserData* serverData) {
    if (serverData == nullptr) return {&localData, true};
    const UserDataComparison local = ComparisonOf(localData);
    const UserDataComparison server = ComparisonOf(*serverData);
    const auto progress = CompareProgress(local, server);
    if (progress != 0) return {progress > 0 ? &localData : serverData, true};
    const bool isRecent = IsRecent(local, server);
    return {isRecent ? &localData : serverData, isRecent};
}

bool UserDataExtensions::LocalIsLatest(const UserData& local, std::string_view serverJson) {
    if (serverJson.empty() || serverJson == "null") return true;
    try {
        const auto server = base::FromJson<UserDataComparison>(serverJson);
        const auto progress = CompareProgress(ComparisonOf(local), server);
        return progress != 0 ? progress > 0 : IsRecent(ComparisonOf(local), server);
    } catch (const base::JsonError&) {
        GameUtils::LogException("UserDataComparison Json Load Error : " + std::string(serverJson));
        return true;
    }
}

bool UserDataExtensions::RemoveEventBoard(UserData& data, MergeBoardIdent ident) {
    return ident != MergeBoardIdent::Main && data.DictBoardLocals.Remove(ident);
}

}  // namespace QX

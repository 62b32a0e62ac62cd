#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "base/members.h"
#include "game/data/enums/friend_types.h"

namespace QX {

// All times are ticks of the game clock; 0 is never. The texts that key the maps name the interaction, such
// as "PresentGive".

// What every friend has.
struct FriendRecord {
    std::string Name;
    int UniqueID = 0;
    int Level = 0;
    std::string ProfileImg;
    std::int64_t LatestAccessTime = 0;
    std::map<std::string, std::int64_t> InteractionDatas;
    std::map<std::string, std::int64_t> InteractedDatas;
    std::map<std::string, int> InteractionCount;
    base::UnknownMembers Unknown;

    static void Members(base::MembersOf<FriendRecord>& list);
};

// A player whom the game server named.
struct DataFriend : FriendRecord {
    QX::FriendType FriendType{};
    int presentUID = 0;

    static void Members(base::MembersOf<DataFriend>& list);
};

// A character of the game who behaves like a friend. Its id is negative.
struct DataFakeFriend : FriendRecord {
    std::string CurrentName;
    QX::AppearTimingType AppearTimingType = QX::AppearTimingType::LevelAchievement;
    int AppearTimingValue = 0;
    QX::AppearType AppearType = QX::AppearType::Recommended;
    QX::GrowType GrowType = QX::GrowType::EXPRatio;
    float GrowValue = 1;
    QX::RemovableType RemovableType = QX::RemovableType::Always;
    QX::SendGiftType SendGiftType = QX::SendGiftType::SteadyPeriod;
    int SendGiftValue = 1;
    FakeFriendStatus Status = FakeFriendStatus::None;
    QX::FriendState FriendState = QX::FriendState::None;
    int presentUID = 0;

    QX::FriendType FriendType() const { return QX::FriendType::Fake; }
    static void Members(base::MembersOf<DataFakeFriend>& list);
};

struct DataFriendInteraction {
    std::map<std::string, std::int64_t> InteractionDatas;
    base::UnknownMembers Unknown;

    static void Members(base::MembersOf<DataFriendInteraction>& list);
};

}  // namespace QX

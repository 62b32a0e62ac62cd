#include "game/data/save/friend_records.h"

namespace QX {

const base::MemberTable& FriendRecord::Members() {
    using Self = FriendRecord;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .AddUnlessEmpty("Name", &Self::Name)
                                               .Add("UniqueID", &Self::UniqueID)
                                               .Add("Level", &Self::Level)
                                               .AddUnlessEmpty("ProfileImg", &Self::ProfileImg)
                                               .Add("LatestAccessTime", &Self::LatestAccessTime)
                                               .Add("InteractionDatas", &Self::InteractionDatas)
                                               .AddUnlessEmpty("InteractedDatas", &Self::InteractedDatas)
                                               .AddUnlessEmpty("InteractionCount", &Self::InteractionCount)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& DataFriend::Members() {
    using Self = DataFriend;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Inherit<FriendRecord>()
                                               .Add("FriendType", &Self::FriendType)
                                               .Add("presentUID", &Self::presentUID)
                                               .Table();
    return table;
}

const base::MemberTable& DataFakeFriend::Members() {
    using Self = DataFakeFriend;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .AddUnlessEmpty("CurrentName", &Self::CurrentName)
                                               .Add("AppearTimingType", &Self::AppearTimingType)
                                               .Add("AppearTimingValue", &Self::AppearTimingValue)
                                               .Add("AppearType", &Self::AppearType)
                                               .Add("GrowType", &Self::GrowType)
                                               .Add("GrowValue", &Self::GrowValue)
                                               .Add("RemovableType", &Self::RemovableType)
                                               .Add("SendGiftType", &Self::SendGiftType)
                                               .Add("SendGiftValue", &Self::SendGiftValue)
                                               .Add("Status", &Self::Status)
                                               .Inherit<FriendRecord>()
                                               .Add("FriendState", &Self::FriendState)
                                               .AddComputed<&Self::FriendType>("FriendType")
                                               .Add("presentUID", &Self::presentUID)
                                               .Table();
    return table;
}

const base::MemberTable& DataFriendInteraction::Members() {
    using Self = DataFriendInteraction;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("InteractionDatas", &Self::InteractionDatas)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX

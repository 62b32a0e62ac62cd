/*
 * Describes how friends are saved, one list of members for each kind. DataFriend and
 * DataFakeFriend both take over the list of FriendRecord, so a member added there reaches both.
 */
#include "game/data/save/friend_records.h"

namespace QX {

void FriendRecord::Members(base::MembersOf<FriendRecord>& list) {
    // Empty texts and the two maps added with AddUnlessEmpty are left out, while InteractionDatas
    // is listed even when empty.
    list.AddUnlessEmpty("Name", &FriendRecord::Name)
        .Add("UniqueID", &FriendRecord::UniqueID)
        .Add("Level", &FriendRecord::Level)
        .AddUnlessEmpty("ProfileImg", &FriendRecord::ProfileImg)
        .Add("LatestAccessTime", &FriendRecord::LatestAccessTime)
        .Add("InteractionDatas", &FriendRecord::InteractionDatas)
        .AddUnlessEmpty("InteractedDatas", &FriendRecord::InteractedDatas)
        .AddUnlessEmpty("InteractionCount", &FriendRecord::InteractionCount)
        .KeepUnknown(&FriendRecord::Unknown);
}

void DataFriend::Members(base::MembersOf<DataFriend>& list) {
    // The unknown members come with the inherited list, as their field lives in FriendRecord.
    list.Inherit<FriendRecord>()
        .Add("FriendType", &DataFriend::FriendType)
        .Add("presentUID", &DataFriend::presentUID);
}

void DataFakeFriend::Members(base::MembersOf<DataFakeFriend>& list) {
    // The shared members come in the middle here, after Status, while DataFriend has them first;
    // moving Inherit changes the order of the list. FriendType is computed because a fake friend
    // has no field for it: the answer is Fake for each of them.
    list.AddUnlessEmpty("CurrentName", &DataFakeFriend::CurrentName)
        .Add("AppearTimingType", &DataFakeFriend::AppearTimingType)
        .Add("AppearTimingValue", &DataFakeFriend::AppearTimingValue)
        .Add("AppearType", &DataFakeFriend::AppearType)
        .Add("GrowType", &DataFakeFriend::GrowType)
        .Add("GrowValue", &DataFakeFriend::GrowValue)
        .Add("RemovableType", &DataFakeFriend::RemovableType)
        .Add("SendGiftType", &DataFakeFriend::SendGiftType)
        .Add("SendGiftValue", &DataFakeFriend::SendGiftValue)
        .Add("Status", &DataFakeFriend::Status)
        .Inherit<FriendRecord>()
        .Add("FriendState", &DataFakeFriend::FriendState)
        .AddComputed<&DataFakeFriend::FriendType>("FriendType")
        .Add("presentUID", &DataFakeFriend::presentUID);
}

void DataFriendInteraction::Members(base::MembersOf<DataFriendInteraction>& list) {
    list.Add("InteractionDatas", &DataFriendInteraction::InteractionDatas)
        .KeepUnknown(&DataFriendInteraction::Unknown);
}

}  // namespace QX

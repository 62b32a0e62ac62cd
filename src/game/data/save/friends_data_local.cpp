/*
 * Describes how the friends feature is saved. FriendsDataLocal is the root and holds the gifts,
 * the counters and the friend records, each with its own list and its own unknown members, so an
 * unfamiliar member stays at the level where it was found.
 */
#include "game/data/save/friends_data_local.h"

namespace QX {

void FriendsPresent::Members(base::MembersOf<FriendsPresent>& list) {
    // The sender's name and picture are left out when empty. The numbers are listed even at 0,
    // which for uniqueId has a meaning: the gift of a fake friend.
    list.Add("uniqueId", &FriendsPresent::uniqueId)
        .Add("senderId", &FriendsPresent::senderId)
        .AddUnlessEmpty("senderNickname", &FriendsPresent::senderNickname)
        .AddUnlessEmpty("senderProfile", &FriendsPresent::senderProfile)
        .Add("sendTime", &FriendsPresent::sendTime)
        .Add("expiredTime", &FriendsPresent::expiredTime)
        .KeepUnknown(&FriendsPresent::Unknown);
}

void FriendsAppEventData::Members(base::MembersOf<FriendsAppEventData>& list) {
    list.Add("FullOfFriendsType", &FriendsAppEventData::FullOfFriendsType)
        .Add("LatestPresentResetTime", &FriendsAppEventData::LatestPresentResetTime)
        .Add("LatestPopupOpenTime", &FriendsAppEventData::LatestPopupOpenTime)
        .Add("SendPresentCountYesterday", &FriendsAppEventData::SendPresentCountYesterday)
        .Add("ReceivePresentCountYesterday", &FriendsAppEventData::ReceivePresentCountYesterday)
        .Add("PopupOpenCount", &FriendsAppEventData::PopupOpenCount)
        .Add("RewardReceiveCount", &FriendsAppEventData::RewardReceiveCount)
        .KeepUnknown(&FriendsAppEventData::Unknown);
}

void FriendsDataLocal::Members(base::MembersOf<FriendsDataLocal>& list) {
    // InteractionDatas has two levels: the friend's id leads to a DataFriendInteraction, whose own
    // map leads from the interaction's name to its time. Asked is left out when no gift is
    // pending; otherwise it has to be saved, or a restart would forget the gifts whose answer got
    // lost.
    list.Add("MyList", &FriendsDataLocal::MyList)
        .Add("ReceivedList", &FriendsDataLocal::ReceivedList)
        .Add("RequestList", &FriendsDataLocal::RequestList)
        .Add("FakeFriendSaveDatas", &FriendsDataLocal::FakeFriendSaveDatas)
        .Add("PresentList", &FriendsDataLocal::PresentList)
        .Add("CurrentPresentCount", &FriendsDataLocal::CurrentPresentCount)
        .Add("CurrentPresentIndex", &FriendsDataLocal::CurrentPresentIndex)
        .Add("CurrentTutorialIndex", &FriendsDataLocal::CurrentTutorialIndex)
        .Add("InteractionDatas", &FriendsDataLocal::InteractionDatas)
        .Add("AppEventData", &FriendsDataLocal::AppEventData)
        .AddUnlessEmpty("Asked", &FriendsDataLocal::Asked)
        .KeepUnknown(&FriendsDataLocal::Unknown);
}

}  // namespace QX

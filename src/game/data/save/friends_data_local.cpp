#include "game/data/save/friends_data_local.h"

namespace QX {

const base::MemberTable& FriendsPresent::Members() {
    using Self = FriendsPresent;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("uniqueId", &Self::uniqueId)
                                               .Add("senderId", &Self::senderId)
                                               .AddUnlessEmpty("senderNickname", &Self::senderNickname)
                                               .AddUnlessEmpty("senderProfile", &Self::senderProfile)
                                               .Add("sendTime", &Self::sendTime)
                                               .Add("expiredTime", &Self::expiredTime)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& FriendsAppEventData::Members() {
    using Self = FriendsAppEventData;
    static const base::MemberTable table =
        base::MembersOf<Self>()
            .Add("FullOfFriendsType", &Self::FullOfFriendsType)
            .Add("LatestPresentResetTime", &Self::LatestPresentResetTime)
            .Add("LatestPopupOpenTime", &Self::LatestPopupOpenTime)
            .Add("SendPresentCountYesterday", &Self::SendPresentCountYesterday)
            .Add("ReceivePresentCountYesterday", &Self::ReceivePresentCountYesterday)
            .Add("PopupOpenCount", &Self::PopupOpenCount)
            .Add("RewardReceiveCount", &Self::RewardReceiveCount)
            .KeepUnknown(&Self::Unknown)
            .Table();
    return table;
}

const base::MemberTable& FriendsDataLocal::Members() {
    using Self = FriendsDataLocal;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("MyList", &Self::MyList)
                                               .Add("ReceivedList", &Self::ReceivedList)
                                               .Add("RequestList", &Self::RequestList)
                                               .Add("FakeFriendSaveDatas", &Self::FakeFriendSaveDatas)
                                               .Add("PresentList", &Self::PresentList)
                                               .Add("CurrentPresentCount", &Self::CurrentPresentCount)
                                               .Add("CurrentPresentIndex", &Self::CurrentPresentIndex)
                                               .Add("CurrentTutorialIndex", &Self::CurrentTutorialIndex)
                                               .Add("InteractionDatas", &Self::InteractionDatas)
                                               .Add("AppEventData", &Self::AppEventData)
                                               .AddUnlessEmpty("Asked", &Self::Asked)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

}  // namespace QX

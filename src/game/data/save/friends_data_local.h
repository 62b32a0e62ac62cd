#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "base/members.h"
#include "game/data/save/friend_records.h"
#include "game/util/reactive_numbers.h"

namespace QX {

// A gift that waits to be taken.
struct FriendsPresent {
    int uniqueId = 0;  // the server's; 0 for the gift of a fake friend
    int senderId = 0;
    std::string senderNickname;
    std::string senderProfile;
    std::int64_t sendTime = 0;
    std::int64_t expiredTime = 0;
    base::UnknownMembers Unknown;

    static void Members(base::MembersOf<FriendsPresent>& list);
};

struct FriendsAppEventData {
    int FullOfFriendsType = 0;
    std::int64_t LatestPresentResetTime = 0;
    std::int64_t LatestPopupOpenTime = 0;
    int SendPresentCountYesterday = 0;
    int ReceivePresentCountYesterday = 0;
    int PopupOpenCount = 0;
    int RewardReceiveCount = 0;
    base::UnknownMembers Unknown;

    static void Members(base::MembersOf<FriendsAppEventData>& list);
};

// The friends feature as last seen. All maps are keyed by the friend's id.
struct FriendsDataLocal {
    base::ReactiveDictionary<int, DataFriend> MyList;
    base::ReactiveDictionary<int, DataFriend> ReceivedList;
    base::ReactiveDictionary<int, DataFriend> RequestList;
    base::ReactiveDictionary<int, DataFakeFriend> FakeFriendSaveDatas;
    base::ReactiveDictionary<int, FriendsPresent> PresentList;
    ObscuredIntReactiveProperty CurrentPresentCount;
    ObscuredIntReactiveProperty CurrentPresentIndex;
    ObscuredIntReactiveProperty CurrentTutorialIndex;
    std::map<int, DataFriendInteraction> InteractionDatas;  // outlives the friends themselves
    FriendsAppEventData AppEventData;
    // Gifts that were asked for and did not come yet, by their ids at the server. It may have given them away
    // all the same, and its answer got lost.
    std::vector<int> Asked;
    base::UnknownMembers Unknown;

    static void Members(base::MembersOf<FriendsDataLocal>& list);
};

}  // namespace QX

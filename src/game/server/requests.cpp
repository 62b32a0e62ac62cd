#include "game/server/requests.h"

#include "game/data/save/user_data.h"

namespace QX {

// The server reads the members in any order; those that name the player come last.
template <class Members>
static base::MemberTable WithIdentity(Members&& members) {
    return members.template Inherit<IRequest>().Table();
}

const base::MemberTable& ReqVersion::Members() {
    static const base::MemberTable table =
        WithIdentity(base::MembersOf<ReqVersion>().Add("country_code", &ReqVersion::country_code));
    return table;
}

const base::MemberTable& ReqLogin::Members() {
    static const base::MemberTable table = WithIdentity(base::MembersOf<ReqLogin>());
    return table;
}

const base::MemberTable& ReqSave::Members() {
    static const base::MemberTable table =
        WithIdentity(base::MembersOf<ReqSave>().AddComputed<&ReqSave::data>("data"));
    return table;
}

const base::MemberTable& ReqPurchaseHistory::Members() {
    static const base::MemberTable table = WithIdentity(base::MembersOf<ReqPurchaseHistory>());
    return table;
}

const base::MemberTable& ReqGetFriendsList::Members() {
    static const base::MemberTable table = WithIdentity(base::MembersOf<ReqGetFriendsList>());
    return table;
}

const base::MemberTable& ReqGetRecommendFriendsList::Members() {
    using Self = ReqGetRecommendFriendsList;
    static const base::MemberTable table = WithIdentity(base::MembersOf<Self>().Add("search", &Self::search));
    return table;
}

template <class Record>
const base::MemberTable& FriendRequest<Record>::Members() {
    static const base::MemberTable table =
        WithIdentity(base::MembersOf<Record>().Add("f_uid", &FriendRequest::f_uid));
    return table;
}
template struct FriendRequest<ReqRequestToBeFriend>;
template struct FriendRequest<ReqFriendRequestCancel>;
template struct FriendRequest<ReqAcceptToBeFriend>;
template struct FriendRequest<ReqRefuseFriend>;
template struct FriendRequest<ReqDeleteFriend>;

const base::MemberTable& ReqGetPresentList::Members() {
    static const base::MemberTable table = WithIdentity(base::MembersOf<ReqGetPresentList>());
    return table;
}

const base::MemberTable& ReqSendPresents::Members() {
    static const base::MemberTable table =
        WithIdentity(base::MembersOf<ReqSendPresents>().Add("f_uids", &ReqSendPresents::f_uids));
    return table;
}

const base::MemberTable& ReqReceivePresents::Members() {
    using Self = ReqReceivePresents;
    static const base::MemberTable table =
        WithIdentity(base::MembersOf<Self>().Add("ugid", &Self::ugid).Add("isAll", &Self::isAll));
    return table;
}

const base::MemberTable& ReqTryGetMail::Members() {
    static const base::MemberTable table =
        WithIdentity(base::MembersOf<ReqTryGetMail>().Add("umid", &ReqTryGetMail::umid));
    return table;
}

template <class Record>
const base::MemberTable& ProfileRequest<Record>::Members() {
    using Self = ProfileRequest;
    static const base::MemberTable table = WithIdentity(base::MembersOf<Record>()
                                                            .Add("user_name", &Self::user_name)
                                                            .Add("user_pic", &Self::user_pic)
                                                            .Add("user_age", &Self::user_age)
                                                            .Add("user_gender", &Self::user_gender));
    return table;
}
template struct ProfileRequest<ReqTrySetProfile>;
template struct ProfileRequest<ReqSetProfile>;

}  // namespace QX

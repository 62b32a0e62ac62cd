/*
 * Tells which fields of each request go into its JSON and under which keys. A request lists its
 * own fields and then takes over those of IRequest through Inherit; one that asks nothing special
 * has only the latter. The members of the two templates are defined here and not in the header, so
 * they are instantiated here for the requests that use them.
 */
#include "game/server/requests.h"

#include "game/data/save/user_data.h"

namespace QX {

// The server reads the members in any order; those that name the player (IRequest) come last.

void ReqVersion::Members(base::MembersOf<ReqVersion>& list) {
    list.Add("country_code", &ReqVersion::country_code).Inherit<IRequest>();
}

void ReqLogin::Members(base::MembersOf<ReqLogin>& list) {
    list.Inherit<IRequest>();
}

void ReqSave::Members(base::MembersOf<ReqSave>& list) {
    // The value comes from calling data(), since the request has no document of its own that could
    // be listed as a field.
    list.AddComputed<&ReqSave::data>("data").Inherit<IRequest>();
}

void ReqPurchaseHistory::Members(base::MembersOf<ReqPurchaseHistory>& list) {
    list.Inherit<IRequest>();
}

void ReqGetFriendsList::Members(base::MembersOf<ReqGetFriendsList>& list) {
    list.Inherit<IRequest>();
}

void ReqGetRecommendFriendsList::Members(base::MembersOf<ReqGetRecommendFriendsList>& list) {
    list.Add("search", &ReqGetRecommendFriendsList::search).Inherit<IRequest>();
}

template <class Record>
void FriendRequest<Record>::Members(base::MembersOf<Record>& list) {
    // The list belongs to Record, the derived request, though f_uid is declared in this base. Its
    // type depends on Record, so Inherit needs the word template before it.
    list.Add("f_uid", &FriendRequest::f_uid).template Inherit<IRequest>();
}
// A new request built on FriendRequest needs its line here too, or the linker finds no Members for
// it.
template struct FriendRequest<ReqRequestToBeFriend>;
template struct FriendRequest<ReqFriendRequestCancel>;
template struct FriendRequest<ReqAcceptToBeFriend>;
template struct FriendRequest<ReqRefuseFriend>;
template struct FriendRequest<ReqDeleteFriend>;

void ReqGetPresentList::Members(base::MembersOf<ReqGetPresentList>& list) {
    list.Inherit<IRequest>();
}

void ReqSendPresents::Members(base::MembersOf<ReqSendPresents>& list) {
    list.Add("f_uids", &ReqSendPresents::f_uids).Inherit<IRequest>();
}

void ReqReceivePresents::Members(base::MembersOf<ReqReceivePresents>& list) {
    // Both keys are listed whichever constructor was used; the field it left alone holds its
    // default, ugid 0 or isAll false.
    list.Add("ugid", &ReqReceivePresents::ugid).Add("isAll", &ReqReceivePresents::isAll).Inherit<IRequest>();
}

void ReqTryGetMail::Members(base::MembersOf<ReqTryGetMail>& list) {
    list.Add("umid", &ReqTryGetMail::umid).Inherit<IRequest>();
}

template <class Record>
void ProfileRequest<Record>::Members(base::MembersOf<Record>& list) {
    list.Add("user_name", &ProfileRequest::user_name)
        .Add("user_pic", &ProfileRequest::user_pic)
        .Add("user_age", &ProfileRequest::user_age)
        .Add("user_gender", &ProfileRequest::user_gender)
        .template Inherit<IRequest>();
}
// As with FriendRequest, each request that uses the template must be named here.
template struct ProfileRequest<ReqTrySetProfile>;
template struct ProfileRequest<ReqSetProfile>;

}  // namespace QX

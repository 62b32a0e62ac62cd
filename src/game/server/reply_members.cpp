#include "game/server/replies.h"

namespace QX {

const base::MemberTable& MsgRewardInfo::Members() {
    using Self = MsgRewardInfo;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("id", &Self::id).Add("cnt", &Self::cnt).Table();
    return table;
}

const base::MemberTable& FriendInfo::Members() {
    using Self = FriendInfo;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("kv_uid", &Self::kv_uid)
                                               .Add("user_name", &Self::user_name)
                                               .Add("user_pic", &Self::user_pic)
                                               .Add("user_age", &Self::user_age)
                                               .Add("user_gender", &Self::user_gender)
                                               .Add("last_update_date", &Self::last_update_date)
                                               .Add("game_level", &Self::game_level)
                                               .Add("last_access_date", &Self::last_access_date)
                                               .Table();
    return table;
}

const base::MemberTable& PresentData::Members() {
    using Self = PresentData;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("ugid", &Self::ugid)
                                               .Add("sender", &Self::sender)
                                               .Add("receiver", &Self::receiver)
                                               .Add("reg_date", &Self::reg_date)
                                               .Add("expire_date", &Self::expire_date)
                                               .Add("isRead", &Self::isRead)
                                               .Add("isDelete", &Self::isDelete)
                                               .Add("user_name", &Self::user_name)
                                               .Add("user_pic", &Self::user_pic)
                                               .Table();
    return table;
}

const base::MemberTable& RecvVersion::Data::Members() {
    using Self = Data;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("device", &Self::device)
                                               .Add("version", &Self::version)
                                               .Add("force_update", &Self::force_update)
                                               .Add("link", &Self::link)
                                               .Table();
    return table;
}

const base::MemberTable& RecvVersion::Members() {
    using Self = RecvVersion;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("data", &Self::data).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvLogin::MyInfo::Members() {
    using Self = MyInfo;
    static const base::MemberTable table = base::MembersOf<Self>().Add("uid", &Self::uid).Table();
    return table;
}

const base::MemberTable& RecvLogin::MessageInfo::Members() {
    using Self = MessageInfo;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("umid", &Self::umid)
                                               .Add("sender", &Self::sender)
                                               .Add("expire_date", &Self::expire_date)
                                               .Add("message_type", &Self::message_type)
                                               .Add("isRead", &Self::isRead)
                                               .Add("mid", &Self::mid)
                                               .Add("subject", &Self::subject)
                                               .Add("message", &Self::message)
                                               .Add("rewardInfo", &Self::rewardInfo)
                                               .Table();
    return table;
}

const base::MemberTable& RecvLogin::Members() {
    using Self = RecvLogin;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("myInfo", &Self::myInfo)
                                               .Add("saveData", &Self::saveData)
                                               .Add("messageInfo", &Self::messageInfo)
                                               .AfterRead(&Self::OnAfterRead)
                                               .Inherit<Recv>()
                                               .Table();
    return table;
}

const base::MemberTable& RecvPurchaseHistory::PurchaseHistoryData::Members() {
    using Self = PurchaseHistoryData;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("product_id", &Self::product_id).Add("wdate", &Self::wdate).Table();
    return table;
}

const base::MemberTable& RecvPurchaseHistory::Members() {
    using Self = RecvPurchaseHistory;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("data", &Self::data).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvGetFriendsList::Members() {
    using Self = RecvGetFriendsList;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("friends", &Self::friends)
                                               .Add("frequest", &Self::frequest)
                                               .Add("request", &Self::request)
                                               .Inherit<Recv>()
                                               .Table();
    return table;
}

const base::MemberTable& RecvGetRecommendFriendsList::Members() {
    using Self = RecvGetRecommendFriendsList;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("data", &Self::data).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvRequestToBeFriend::Members() {
    using Self = RecvRequestToBeFriend;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("code", &Self::code).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvFriendRequestCancel::Members() {
    using Self = RecvFriendRequestCancel;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("code", &Self::code).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvAcceptToBeFriend::Members() {
    using Self = RecvAcceptToBeFriend;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("code", &Self::code)
                                               .Add("friends", &Self::friends)
                                               .Inherit<Recv>()
                                               .Table();
    return table;
}

const base::MemberTable& RecvRefuseFriend::Members() {
    using Self = RecvRefuseFriend;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("frequest", &Self::frequest).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvDeleteFriend::Members() {
    using Self = RecvDeleteFriend;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("friends", &Self::friends).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvGetPresentList::Members() {
    using Self = RecvGetPresentList;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("giftList", &Self::giftList).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvSendPresents::Members() {
    using Self = RecvSendPresents;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("sendCount", &Self::sendCount).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvReceivePresents::Members() {
    using Self = RecvReceivePresents;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("receiveCount", &Self::receiveCount).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvTryGetMail::Data::Members() {
    using Self = Data;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("rewardInfo", &Self::rewardInfo).Table();
    return table;
}

const base::MemberTable& RecvTryGetMail::Members() {
    using Self = RecvTryGetMail;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("data", &Self::data).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvTrySetProfile::ProfileInfo::Members() {
    using Self = ProfileInfo;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("input_word", &Self::input_word)
                                               .Add("clean_word", &Self::clean_word)
                                               .Table();
    return table;
}

const base::MemberTable& RecvTrySetProfile::Members() {
    using Self = RecvTrySetProfile;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("data", &Self::data).Inherit<Recv>().Table();
    return table;
}

const base::MemberTable& RecvSetProfile::ProfileInfo::Members() {
    using Self = ProfileInfo;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("input_word", &Self::input_word)
                                               .Add("clean_word", &Self::clean_word)
                                               .Add("input_pic", &Self::input_pic)
                                               .Add("input_age", &Self::input_age)
                                               .Add("input_gender", &Self::input_gender)
                                               .Table();
    return table;
}

const base::MemberTable& RecvSetProfile::Members() {
    using Self = RecvSetProfile;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("data", &Self::data).Inherit<Recv>().Table();
    return table;
}

}  // namespace QX

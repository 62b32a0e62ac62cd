/*
 * Ties the JSON keys of the game server's replies to the members that hold them, so that
 * base::FromJson can fill a reply for NetManager. Each type lists its own keys, and a nested type
 * has a list of its own. The key texts belong to the protocol: a member may be renamed, its key
 * may not. Types derived from Recv also take over the keys of Recv by Inherit.
 */
#include "game/server/replies.h"

namespace QX {

// Used by the mails of a login and by the reply to a claimed mail, so a change here touches both.
void MsgRewardInfo::Members(base::MembersOf<MsgRewardInfo>& list) {
    list.Add("id", &MsgRewardInfo::id).Add("cnt", &MsgRewardInfo::cnt);
}

// ConvertData builds a DataFriend from kv_uid, user_name, game_level and last_access_date; a wrong
// key here would show there as a default, such as level 0.
void FriendInfo::Members(base::MembersOf<FriendInfo>& list) {
    list.Add("kv_uid", &FriendInfo::kv_uid)
        .Add("user_name", &FriendInfo::user_name)
        .Add("user_pic", &FriendInfo::user_pic)
        .Add("user_age", &FriendInfo::user_age)
        .Add("user_gender", &FriendInfo::user_gender)
        .Add("last_update_date", &FriendInfo::last_update_date)
        .Add("game_level", &FriendInfo::game_level)
        .Add("last_access_date", &FriendInfo::last_access_date);
}

// The two flags are read as whole numbers, not as true or false.
void PresentData::Members(base::MembersOf<PresentData>& list) {
    list.Add("ugid", &PresentData::ugid)
        .Add("sender", &PresentData::sender)
        .Add("receiver", &PresentData::receiver)
        .Add("reg_date", &PresentData::reg_date)
        .Add("expire_date", &PresentData::expire_date)
        .Add("isRead", &PresentData::isRead)
        .Add("isDelete", &PresentData::isDelete)
        .Add("user_name", &PresentData::user_name)
        .Add("user_pic", &PresentData::user_pic);
}

void RecvVersion::Data::Members(base::MembersOf<Data>& list) {
    list.Add("device", &Data::device)
        .Add("version", &Data::version)
        .Add("force_update", &Data::force_update)
        .Add("link", &Data::link);
}

// Inherit brings in result. Without it an accepted reply would look like the failed one that
// NetManager makes, whose result is false.
void RecvVersion::Members(base::MembersOf<RecvVersion>& list) {
    list.Add("data", &RecvVersion::data).Inherit<Recv>();
}

// 64 bits wide, unlike the kv_uid of a friend, which is an int.
void RecvLogin::MyInfo::Members(base::MembersOf<MyInfo>& list) {
    list.Add("uid", &MyInfo::uid);
}

// Serves DummyMessageInfo too, which adds methods but no data.
void RecvLogin::MessageInfo::Members(base::MembersOf<MessageInfo>& list) {
    list.Add("umid", &MessageInfo::umid)
        .Add("sender", &MessageInfo::sender)
        .Add("expire_date", &MessageInfo::expire_date)
        .Add("message_type", &MessageInfo::message_type)
        .Add("isRead", &MessageInfo::isRead)
        .Add("mid", &MessageInfo::mid)
        .Add("subject", &MessageInfo::subject)
        .Add("message", &MessageInfo::message)
        .Add("rewardInfo", &MessageInfo::rewardInfo);
}

// OnAfterRead runs once the members are filled and empties a saveData that holds only blanks or
// the word null; unhooked, such a text would pass for a saved game.
void RecvLogin::Members(base::MembersOf<RecvLogin>& list) {
    list.Add("myInfo", &RecvLogin::myInfo)
        .Add("saveData", &RecvLogin::saveData)
        .Add("messageInfo", &RecvLogin::messageInfo)
        .AfterRead(&RecvLogin::OnAfterRead)
        .Inherit<Recv>();
}

void RecvPurchaseHistory::PurchaseHistoryData::Members(base::MembersOf<PurchaseHistoryData>& list) {
    list.Add("product_id", &PurchaseHistoryData::product_id).Add("wdate", &PurchaseHistoryData::wdate);
}

void RecvPurchaseHistory::Members(base::MembersOf<RecvPurchaseHistory>& list) {
    list.Add("data", &RecvPurchaseHistory::data).Inherit<Recv>();
}

// The keys frequest and request differ by one letter and mean opposite directions; swapped, the
// player would see his own requests as those of others.
void RecvGetFriendsList::Members(base::MembersOf<RecvGetFriendsList>& list) {
    list.Add("friends", &RecvGetFriendsList::friends)
        .Add("frequest", &RecvGetFriendsList::frequest)
        .Add("request", &RecvGetFriendsList::request)
        .Inherit<Recv>();
}

// The same kind of list as friends above, but under the key data.
void RecvGetRecommendFriendsList::Members(base::MembersOf<RecvGetRecommendFriendsList>& list) {
    list.Add("data", &RecvGetRecommendFriendsList::data).Inherit<Recv>();
}

// The tests for a full list need both code and the inherited result: 201 counts only when result
// is false.
void RecvRequestToBeFriend::Members(base::MembersOf<RecvRequestToBeFriend>& list) {
    list.Add("code", &RecvRequestToBeFriend::code).Inherit<Recv>();
}

void RecvFriendRequestCancel::Members(base::MembersOf<RecvFriendRequestCancel>& list) {
    list.Add("code", &RecvFriendRequestCancel::code).Inherit<Recv>();
}

void RecvAcceptToBeFriend::Members(base::MembersOf<RecvAcceptToBeFriend>& list) {
    list.Add("code", &RecvAcceptToBeFriend::code)
        .Add("friends", &RecvAcceptToBeFriend::friends)
        .Inherit<Recv>();
}

// Brings only the requests to the player, under the same key as in RecvGetFriendsList.
void RecvRefuseFriend::Members(base::MembersOf<RecvRefuseFriend>& list) {
    list.Add("frequest", &RecvRefuseFriend::frequest).Inherit<Recv>();
}

void RecvDeleteFriend::Members(base::MembersOf<RecvDeleteFriend>& list) {
    list.Add("friends", &RecvDeleteFriend::friends).Inherit<Recv>();
}

void RecvGetPresentList::Members(base::MembersOf<RecvGetPresentList>& list) {
    list.Add("giftList", &RecvGetPresentList::giftList).Inherit<Recv>();
}

// The count starts at 0, so a reply without the key reads like one that sent nothing.
void RecvSendPresents::Members(base::MembersOf<RecvSendPresents>& list) {
    list.Add("sendCount", &RecvSendPresents::sendCount).Inherit<Recv>();
}

void RecvReceivePresents::Members(base::MembersOf<RecvReceivePresents>& list) {
    list.Add("receiveCount", &RecvReceivePresents::receiveCount).Inherit<Recv>();
}

// A plain vector, unlike the optional list of a login mail: here missing and empty rewards look
// alike, and only a missing data shows that nothing came.
void RecvTryGetMail::Data::Members(base::MembersOf<Data>& list) {
    list.Add("rewardInfo", &Data::rewardInfo);
}

void RecvTryGetMail::Members(base::MembersOf<RecvTryGetMail>& list) {
    list.Add("data", &RecvTryGetMail::data).Inherit<Recv>();
}

// Apart from the ProfileInfo of RecvSetProfile, which has the same name but also picture, age and
// gender; a key added to one does not reach the other.
void RecvTrySetProfile::ProfileInfo::Members(base::MembersOf<ProfileInfo>& list) {
    list.Add("input_word", &ProfileInfo::input_word).Add("clean_word", &ProfileInfo::clean_word);
}

void RecvTrySetProfile::Members(base::MembersOf<RecvTrySetProfile>& list) {
    list.Add("data", &RecvTrySetProfile::data).Inherit<Recv>();
}

void RecvSetProfile::ProfileInfo::Members(base::MembersOf<ProfileInfo>& list) {
    list.Add("input_word", &ProfileInfo::input_word)
        .Add("clean_word", &ProfileInfo::clean_word)
        .Add("input_pic", &ProfileInfo::input_pic)
        .Add("input_age", &ProfileInfo::input_age)
        .Add("input_gender", &ProfileInfo::input_gender);
}

void RecvSetProfile::Members(base::MembersOf<RecvSetProfile>& list) {
    list.Add("data", &RecvSetProfile::data).Inherit<Recv>();
}

}  // namespace QX

/*
 * Declares one type for each question to the server; its constructor fixes the path and takes what
 * the question needs. Each type hands itself to Request as the Record, which lets ToJson cast to
 * it and find the right Members. FriendRequest and ProfileRequest stand in between for questions
 * with the same fields and pass the Record on. The player and the accounts are filled in by the
 * constructor of IRequest, so a request should be made when it is needed, not kept for later.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/server/request.h"

// What the game asks of its server. Each question has its answer in replies.h.
namespace QX {

// The name is enough here, as ReqSave holds only a reference; the file that defines its Members
// includes the whole type.
struct UserData;

struct ReqVersion : Request<ReqVersion> {
    explicit ReqVersion(std::string countryCode)
        : Request("auth/version"), country_code(std::move(countryCode)) {}
    std::string country_code;
    static void Members(base::MembersOf<ReqVersion>& list);
};

struct ReqLogin : Request<ReqLogin> {
    // The accounts are read while the request is constructed, so they needn't live longer than
    // that.
    explicit ReqLogin(const PlatformLoginId* accounts = nullptr) : Request("auth/login", accounts) {}
    static void Members(base::MembersOf<ReqLogin>& list);
};

// Holds no copy of the document: it is written when the request is posted.
struct ReqSave : Request<ReqSave> {
    // The document must outlive the request. What changes in it between this constructor and
    // ToJson still goes out.
    explicit ReqSave(const UserData& userData, const PlatformLoginId* accounts = nullptr)
        : Request("save", accounts), userData_(userData) {}
    const UserData& data() const { return userData_; }
    static void Members(base::MembersOf<ReqSave>& list);

  private:
    const UserData& userData_;
};

struct ReqPurchaseHistory : Request<ReqPurchaseHistory> {
    ReqPurchaseHistory() : Request("user/purchase_list") {}
    static void Members(base::MembersOf<ReqPurchaseHistory>& list);
};

// ---- Friends

struct ReqGetFriendsList : Request<ReqGetFriendsList> {
    ReqGetFriendsList() : Request("/friends/list") {}
    static void Members(base::MembersOf<ReqGetFriendsList>& list);
};

struct ReqGetRecommendFriendsList : Request<ReqGetRecommendFriendsList> {
    // Without a name, search has no value, which is not the same as an empty nickname.
    explicit ReqGetRecommendFriendsList(std::optional<std::string> name = {})
        : Request("/friends/recommend"), search(std::move(name)) {}
    std::optional<std::string> search;  // a nickname
    static void Members(base::MembersOf<ReqGetRecommendFriendsList>& list);
};

// Requests that are about one other player.
template <class Record>
struct FriendRequest : Request<Record> {
    // The base is written with its Record because the short name Request isn't found in a base
    // that depends on a template parameter. f_uid is the other player; uid in IRequest remains the
    // one who asks.
    FriendRequest(std::string url, int uid) : Request<Record>(std::move(url)), f_uid(uid) {}
    int f_uid;
    static void Members(base::MembersOf<Record>& list);
};

// The requests of this group differ only in their path. Their Members come from FriendRequest,
// which is instantiated for each of them in requests.cpp.
struct ReqRequestToBeFriend : FriendRequest<ReqRequestToBeFriend> {
    explicit ReqRequestToBeFriend(int uid) : FriendRequest("/friends/frequest", uid) {}
};
struct ReqFriendRequestCancel : FriendRequest<ReqFriendRequestCancel> {
    explicit ReqFriendRequestCancel(int uid) : FriendRequest("/friends/frequest_cancel", uid) {}
};
struct ReqAcceptToBeFriend : FriendRequest<ReqAcceptToBeFriend> {
    explicit ReqAcceptToBeFriend(int uid) : FriendRequest("/friends/accept", uid) {}
};
struct ReqRefuseFriend : FriendRequest<ReqRefuseFriend> {
    explicit ReqRefuseFriend(int uid) : FriendRequest("/friends/refuse", uid) {}
};
struct ReqDeleteFriend : FriendRequest<ReqDeleteFriend> {
    explicit ReqDeleteFriend(int uid) : FriendRequest("/friends/delete", uid) {}
};

// ---- Gifts and mails

struct ReqGetPresentList : Request<ReqGetPresentList> {
    ReqGetPresentList() : Request("/gift/list") {}
    static void Members(base::MembersOf<ReqGetPresentList>& list);
};

struct ReqSendPresents : Request<ReqSendPresents> {
    // One receiver becomes a list of one: uid 7 gives f_uids {7}, so the server gets the same form
    // in both cases.
    explicit ReqSendPresents(int uid) : ReqSendPresents(std::vector<int>{uid}) {}
    explicit ReqSendPresents(std::vector<int> uids) : Request("/gift/send"), f_uids(std::move(uids)) {}
    std::vector<int> f_uids;
    static void Members(base::MembersOf<ReqSendPresents>& list);
};

struct ReqReceivePresents : Request<ReqReceivePresents> {
    // The type of the argument chooses the constructor: 5 asks for the gift with ugid 5, true asks
    // for all of them and leaves ugid at 0. Keep gift ids int, since a wider integer fits both
    // constructors equally well and doesn't compile.
    explicit ReqReceivePresents(int gift) : Request("/gift/receive"), ugid(gift) {}
    explicit ReqReceivePresents(bool all) : Request("/gift/receive"), isAll(all) {}
    int ugid = 0;
    bool isAll = false;
    static void Members(base::MembersOf<ReqReceivePresents>& list);
};

struct ReqTryGetMail : Request<ReqTryGetMail> {
    explicit ReqTryGetMail(int mail) : Request("/message/reward"), umid(mail) {}
    int umid;
    static void Members(base::MembersOf<ReqTryGetMail>& list);
};

// ---- Profile: only the name is in use, the server wants the rest all the same

template <class Record>
struct ProfileRequest : Request<Record> {
    // The request sets only the name; picture, age and gender go with the zeros below.
    ProfileRequest(std::string url, std::string name)
        : Request<Record>(std::move(url)), user_name(std::move(name)) {}
    std::string user_name;
    int user_pic = 0;
    int user_age = 0;
    int user_gender = 0;
    static void Members(base::MembersOf<Record>& list);
};

// Asks what would become of a nickname.
struct ReqTrySetProfile : ProfileRequest<ReqTrySetProfile> {
    // Carries the same fields as ReqSetProfile; only the path makes it a question instead of a
    // change.
    explicit ReqTrySetProfile(std::string name) : ProfileRequest("/user/valid_profile", std::move(name)) {}
};
struct ReqSetProfile : ProfileRequest<ReqSetProfile> {
    explicit ReqSetProfile(std::string name) : ProfileRequest("/user/set_profile", std::move(name)) {}
};

}  // namespace QX

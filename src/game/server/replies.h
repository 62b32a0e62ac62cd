#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/date_time.h"
#include "game/data/save/friend_records.h"
#include "game/server/request.h"

// What the game server answers to the requests of requests.h. Member names are the keys of the protocol.
// What a reply lacks stays without a value, also after a failure.
namespace QX {

template <class T>
using List = std::optional<std::vector<T>>;

struct MsgRewardInfo {
    std::string id;  // "1000" coins, "1001" diamonds, "1002" energy, else the key of an item
    int cnt = 0;
    static void Members(base::MembersOf<MsgRewardInfo>& list);
};

struct FriendInfo {
    int kv_uid = 0;
    std::string user_name;
    int user_pic = 0;
    int user_age = 0;
    int user_gender = 0;
    base::DateTime last_update_date;
    int game_level = 0;
    base::DateTime last_access_date;
    static void Members(base::MembersOf<FriendInfo>& list);
};

namespace Pkt_FriendExtension {
DataFriend ConvertData(const FriendInfo& info);
std::vector<DataFriend> ConvertData(const List<FriendInfo>& infos);
}  // namespace Pkt_FriendExtension

struct PresentData {
    int ugid = 0;
    int sender = 0;
    int receiver = 0;
    base::DateTime reg_date;
    base::DateTime expire_date;
    int isRead = 0;
    int isDelete = 0;  // not 0: withdrawn
    std::string user_name;
    int user_pic = 0;
    static void Members(base::MembersOf<PresentData>& list);
};

// ---- Start

struct RecvVersion : Recv {
    struct Data {
        std::string device;
        int version = 0;  // the newest one
        bool force_update = false;
        std::string link;
        static void Members(base::MembersOf<Data>& list);
    };
    std::optional<Data> data;
    static void Members(base::MembersOf<RecvVersion>& list);
};

struct RecvLogin : Recv {
    struct MyInfo {
        std::int64_t uid = 0;
        static void Members(base::MembersOf<MyInfo>& list);
    };
    struct MessageInfo {
        int umid = 0;  // names this mail when it is claimed
        int sender = 0;
        int expire_date = 0;  // seconds from its arrival; 0: never
        int message_type = 0;
        int isRead = 0;  // 1: claimed
        int mid = 0;
        std::string subject;
        std::string message;
        List<MsgRewardInfo> rewardInfo;
        static void Members(base::MembersOf<MessageInfo>& list);
    };
    // A mail that the game writes to its player.
    struct DummyMessageInfo : MessageInfo {
        void SetUpdateData();  // the welcome
        // Samples for development.
        void SetDummyData();
        void SetDummyData2();
        void SetDummyData3();
        void SetDummyData4();
    };

    std::optional<MyInfo> myInfo;
    std::string saveData;  // the server's copy of the player's document, as text; empty when it has none
    List<MessageInfo> messageInfo;
    static void Members(base::MembersOf<RecvLogin>& list);

  private:
    void OnAfterRead();
};

struct RecvPurchaseHistory : Recv {
    struct PurchaseHistoryData {
        std::string product_id;
        base::DateTime wdate;
        static void Members(base::MembersOf<PurchaseHistoryData>& list);
    };
    List<PurchaseHistoryData> data;
    static void Members(base::MembersOf<RecvPurchaseHistory>& list);
};

// ---- Friends

struct RecvGetFriendsList : Recv {
    List<FriendInfo> friends;
    List<FriendInfo> frequest;  // who asked the player
    List<FriendInfo> request;   // whom the player asked
    static void Members(base::MembersOf<RecvGetFriendsList>& list);
};

struct RecvGetRecommendFriendsList : Recv {
    List<FriendInfo> data;
    static void Members(base::MembersOf<RecvGetRecommendFriendsList>& list);
};

struct RecvRequestToBeFriend : Recv {
    int code = 0;  // why it was refused
    bool IsTargetFriendsFull() const { return !result && code == 201; }
    bool IsTargetFriendsRequestFull() const { return !result && code == 202; }
    static void Members(base::MembersOf<RecvRequestToBeFriend>& list);
};

struct RecvFriendRequestCancel : Recv {
    int code = 0;
    static void Members(base::MembersOf<RecvFriendRequestCancel>& list);
};

struct RecvAcceptToBeFriend : Recv {
    int code = 0;
    List<FriendInfo> friends;
    bool IsTargetFriendsFull() const { return !result && code == 201; }
    static void Members(base::MembersOf<RecvAcceptToBeFriend>& list);
};

struct RecvRefuseFriend : Recv {
    List<FriendInfo> frequest;
    static void Members(base::MembersOf<RecvRefuseFriend>& list);
};

struct RecvDeleteFriend : Recv {
    List<FriendInfo> friends;
    static void Members(base::MembersOf<RecvDeleteFriend>& list);
};

// ---- Gifts and mails

struct RecvGetPresentList : Recv {
    List<PresentData> giftList;
    static void Members(base::MembersOf<RecvGetPresentList>& list);
};

struct RecvSendPresents : Recv {
    int sendCount = 0;
    static void Members(base::MembersOf<RecvSendPresents>& list);
};

struct RecvReceivePresents : Recv {
    int receiveCount = 0;
    static void Members(base::MembersOf<RecvReceivePresents>& list);
};

struct RecvTryGetMail : Recv {
    struct Data {
        std::vector<MsgRewardInfo> rewardInfo;
        static void Members(base::MembersOf<Data>& list);
    };
    std::optional<Data> data;
    static void Members(base::MembersOf<RecvTryGetMail>& list);
};

// ---- Profile

struct RecvTrySetProfile : Recv {
    struct ProfileInfo {
        std::string input_word;
        std::string clean_word;  // the nickname as the server accepts it
        static void Members(base::MembersOf<ProfileInfo>& list);
    };
    std::optional<ProfileInfo> data;
    static void Members(base::MembersOf<RecvTrySetProfile>& list);
};

struct RecvSetProfile : Recv {
    struct ProfileInfo {
        std::string input_word;
        std::string clean_word;
        int input_pic = 0;
        int input_age = 0;
        int input_gender = 0;
        static void Members(base::MembersOf<ProfileInfo>& list);
    };
    std::optional<ProfileInfo> data;
    static void Members(base::MembersOf<RecvSetProfile>& list);
};

}  // namespace QX

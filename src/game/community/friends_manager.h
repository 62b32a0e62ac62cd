#pragma once

#include <functional>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "base/date_time.h"
#include "base/life.h"
#include "base/reactive.h"
#include "base/task.h"
#include "game/community/friends/fake_friends.h"
#include "game/data/save/friends_data_local.h"

namespace QX {

#define FRIENDS_VIEW_TYPES(X) \
    X(MyFriends, 1)           \
    X(Recommended, 2)         \
    X(Received, 3)            \
    X(Request, 4)             \
    X(RemoveMyFriends, 5)
BASE_ENUM(FriendsViewType, FRIENDS_VIEW_TYPES)

// Somebody in a list, as he was when it was made: a player or one of the village. What is done with him later
// looks his record up by its id, which the next answer of the server may have taken away.
using ListedFriend = std::variant<DataFriend, DataFakeFriend>;
const FriendRecord& RecordOf(const ListedFriend& listed);
std::string ShownName(const ListedFriend& listed);  // in the player's language, where it is a villager

// The player's friends, and what they ask and send. Lists come from the server at most once in a while;
// without an answer they are what was known last.
class FriendsManager final {
  public:
    using Friends = std::vector<ListedFriend>;

    FriendsManager(UserData& userData, const UserIdManager& account);
    ~FriendsManager();
    FriendsManager(const FriendsManager&) = delete;
    FriendsManager& operator=(const FriendsManager&) = delete;
    static inline FriendsManager* Instance = nullptr;

    static constexpr double GetAllPresentsSec = 0.25;  // from row to row
    static constexpr double RecommendPause = 5;        // between two questions for nobody in particular
    int MaxFriendCount() const { return maxFriendCount_; }
    int MaxFriendRequestCount() const { return maxFriendRequestCount_; }

    // Each asks the server first, where it is time for that, and tells what is known then.
    base::Task<Friends> GetMyList();
    base::Task<Friends> GetMyPresentList();  // the same, with the gifts that wait brought up to date
    base::Task<Friends> GetReceivedList();
    base::Task<Friends> GetRequestList();
    base::Task<Friends> GetRecommendedList(std::string search = {});  // at most five
    // What is known now.
    Friends MyFriends() const;
    Friends Received() const { return Requests(book_.Data().ReceivedList, FakeFriendStatus::Received); }
    Friends Sent() const;
    Friends Recommended() const { return Recommended(recommendList_); }

    // What the server answered; nothing leaves a list as it was.
    void SetMyList(const List<FriendInfo>& incoming);
    void SetReceivedList(const List<FriendInfo>& incoming);
    void SetRequestList(const List<FriendInfo>& incoming);
    void SetRecommendList(const List<FriendInfo>& incoming);
    void RemoveRecommend(int id);

    // The last question had an answer; a game without a server has nobody to ask.
    bool IsConnected() const;
    double GetCoolTimeSec(FriendsViewType view) const;  // since the list was last asked for
    void Init_Fake();                                   // lets the village's friends do what is due

    const base::ReactiveProperty<int>& RequestCount() const { return requestCount_; }
    const base::ReactiveProperty<int>& TotalCount() const { return totalCount_; }  // with gifts to take
    FriendsBook& Book() { return book_; }
    FakeFriends& Fakes() { return fakes_; }

  private:
    base::Task<> Refresh(base::DateTime& stamp);
    base::Task<> RefreshPresents(std::vector<int> friends);
    void Settle(const std::vector<PresentData>& waiting);
    void AddFakes(Friends& list, FakeFriendStatus status) const;
    Friends Requests(const FriendsBook::Friends& real, FakeFriendStatus status) const;
    Friends Recommended(const std::vector<DataFriend>& players) const;
    bool IsKnown(int id) const;
    void Count();

    const UserIdManager& account_;
    FriendsBook book_;
    FakeFriends fakes_;
    int maxFriendCount_, maxFriendRequestCount_;
    bool isConnected_ = true;
    base::DateTime reloadMyList_, reloadRequests_, reloadRecommend_, reloadPresents_;
    std::vector<DataFriend> recommendList_;
    base::ReactiveProperty<int> requestCount_, totalCount_;
    base::SubscriptionBag subscriptions_;
    base::Life life_;
};

}  // namespace QX

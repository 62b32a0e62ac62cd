#pragma once

#include <map>
#include <vector>

#include "game/data/save/friends_data_local.h"
#include "game/data/save/user_data.h"
#include "game/server/replies.h"

namespace QX {

class UserIdManager;

// The player's friends as his document knows them: what the server said last, and what happened since.
class FriendsBook final {
  public:
    using Friends = base::ReactiveDictionary<int, DataFriend>;

    FriendsBook(UserData& userData, const UserIdManager& account)
        : data_(*userData.FriendsData), account_(account) {}

    // Each makes a list equal to what the server says. Who stays in the first two keeps the marks of his
    // gifts.
    void SetMyList(const std::vector<DataFriend>& incoming) { Update(data_.MyList, incoming); }
    void SetRequestList(const std::vector<DataFriend>& incoming) { Update(data_.RequestList, incoming); }
    void SetReceivedList(const std::vector<DataFriend>& incoming);
    void AddtoRequestList(const DataFriend& asked);

    // Waiting gifts, one of each sender.
    void SetPresentList(const std::vector<PresentData>& incoming);
    void AddPresent(const DataFakeFriend& sender);
    const FriendsPresent* GetPresent(int sender) const { return data_.PresentList.Find(sender); }
    int GetPresentCount() const;  // that can be taken today

    std::vector<int> GetFakeFriends(FakeFriendStatus status) const;

    // What is told of a gift to a real friend. The day's gifts are remembered apart from the friends, so that
    // one who is removed and comes back gets no second one.
    void AddInteraction(int friendId, const std::string& key);
    void NoteTakenWhenAsked(int friendId);  // a gift of another day leaves room for today's
    bool CheckInteraction(int player, const std::string& key) const;

    void TryTutorial(int step);  // it never goes back
    void TryTutorial_Force(int step) { data_.CurrentTutorialIndex.SetValue(step); }
    void TryAddOpenCount();
    void ResetPresentTime();

    FriendsDataLocal& Data() { return data_; }
    const FriendsDataLocal& Data() const { return data_; }

  private:
    void Update(Friends& list, const std::vector<DataFriend>& incoming) const;
    bool IsPlayer(const DataFriend& record) const;

    FriendsDataLocal& data_;
    const UserIdManager& account_;
};

}  // namespace QX

#pragma once

#include <string>
#include <vector>

#include "base/task.h"
#include "game/community/friends_manager.h"

namespace QX {

class IIndicator;
class UserDataSaveManager;

// What the player does with one other. Each answers whether it was done; when not, the player has been told
// why, or there was nothing to do. Those of the village, whose ids are negative, answer without a server.
class FriendActions final {
  public:
    FriendActions(FriendsManager& friends, UserDataSaveManager& saves, IIndicator& indicator)
        : friends_(friends), saves_(saves), indicator_(indicator) {}

    const FriendRecord* Friend(int id) const;  // null for everybody else
    bool IsAsked(int id) const;                // to become one
    bool CanGive(int id) const;                // today
    bool CanTake(int id) const;

    base::Task<bool> SendGift(int id);
    base::Task<bool> TakeGift(int id);  // which is a step on the gift track
    // The same with all friends at once. Those with whom it was done.
    base::Task<std::vector<int>> SendAllGifts();
    base::Task<std::vector<int>> TakeAllGifts();
    base::Task<bool> Ask(DataFriend player, bool fromSearch);
    base::Task<bool> Ask(int villager);
    base::Task<bool> CancelAsking(int id);
    base::Task<bool> Accept(int id);
    base::Task<bool> Reject(int id);
    base::Task<bool> Remove(int id);  // asks nothing: the screen has done so

  private:
    std::vector<int> FriendsWho(bool (FriendActions::*can)(int) const) const;
    base::Task<bool> AskForGifts(std::vector<int> senders, bool all);
    void NoteTaken(int id);
    bool HasRoom() const;
    bool ChangeVillager(int id, FakeFriendStatus status) const;
    void Note(int id, const std::string& interaction);
    FriendsDataLocal& Data() const { return friends_.Book().Data(); }

    FriendsManager& friends_;
    UserDataSaveManager& saves_;
    IIndicator& indicator_;
};

}  // namespace QX

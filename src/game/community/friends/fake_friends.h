#pragma once

#include <vector>

#include "base/observable.h"
#include "game/community/friends/friends_book.h"

namespace QX {

// A scripted friend took another status.
struct FakeFriendsUpdate {
    FakeFriendStatus targetStatus = FakeFriendStatus::None;

    static void Publish(FakeFriendStatus status);
    // Once a frame; None stands for all.
    static base::Observable<base::Unit> Receive(FakeFriendStatus status);
};

// Characters of the village who befriend the player, so that his first days are less lonely. They live on the
// device only. The list says what they are like; who has appeared is kept in the player's document from then
// on.
class FakeFriends final {
  public:
    FakeFriends(UserData& userData, FriendsBook& book);

    const DataFakeFriend* GetFakeFriendData(int id) const;  // as it was written

    void StartAppear();     // all whose time has come
    void SendGifts();       // friends who have one today
    void AcceptRequests();  // of the player

    void SetStatus(int id, FakeFriendStatus status);
    bool CheckCanAppear(const DataFakeFriend& written) const;
    bool CheckCanSendGift(const DataFakeFriend& saved) const;
    void TrySendGift(DataFakeFriend& saved);
    static bool CheckCanRemove(const DataFakeFriend& record) {
        return record.RemovableType == RemovableType::Always;
    }
    static std::string ShownName(const DataFakeFriend& record);  // in the language of today
    int GetCurrentLevel(const DataFakeFriend& record) const;     // most grow with the player

  private:
    UserData& userData_;
    FriendsBook& book_;
    std::vector<DataFakeFriend> list_;
};

}  // namespace QX

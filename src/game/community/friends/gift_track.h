#pragma once

#include <vector>

#include "game/community/friends/friends_book.h"
#include "game/community/gift.h"

namespace QX {

struct Game_BaseRow;
class UserDataSaveManager;

// Every gift that the player takes leads a step further to a present of the village. Behind the last present
// the first one follows.
class GiftTrack final {
  public:
    GiftTrack(UserData& userData, UserDataSaveManager& saves, const GiftGiver& giver)
        : data_(*userData.FriendsData), saves_(saves), giver_(giver) {}

    int Have() const { return data_.CurrentPresentCount.Value(); }
    int Need() const;                   // 0: there is no present
    float Filled() const;               // 0 to 1
    std::vector<Gift> Present() const;  // the next one
    void Add(int gifts);
    // Gives the present when the track is full, and saves; what is over stays on it. Empty when it is not.
    std::vector<Gift> TryTake(engine::Vec2 from);

  private:
    const Game_BaseRow* Row() const;

    FriendsDataLocal& data_;
    UserDataSaveManager& saves_;
    const GiftGiver& giver_;
};

}  // namespace QX

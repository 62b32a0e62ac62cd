#pragma once

#include "base/container.h"
#include "base/enum_names.h"
#include "base/life.h"
#include "base/reactive.h"
#include "base/task.h"

namespace QX {

struct IDecoration;
class IHomeMap;
struct UserData;

#define LOBBY_PLACES(X) \
    X(None, 0)          \
    X(Room, 1)          \
    X(Grounds, 2)
// What of the Lobby is seen; None while a board is shown.
BASE_ENUM(LobbyPlace, LOBBY_PLACES)

// The Lobby has two places: the cottage's rooms, where the game begins, and the grounds, which open when the
// tutorial is over. For the grounds the rooms are like a board: their root is inactive meanwhile. The rooms
// stay active always, and only their canvases are switched. A scene without rooms has only the grounds.
// ScreenManager::TransitionLobby changes between them behind the curtain.
class LobbyPlaces final {
  public:
    LobbyPlaces(UserData& userData, IHomeMap& grounds);
    LobbyPlaces(const LobbyPlaces&) = delete;
    LobbyPlaces& operator=(const LobbyPlaces&) = delete;

    void SetRooms(IDecoration& rooms) { rooms_ = &rooms; }  // they tell it when the scene has some
    IDecoration* Rooms() const { return rooms_; }           // null: it has none
    const base::ReactiveProperty<LobbyPlace>& Place() const { return place_; }
    bool IsDoorOpen() const;  // the player may walk from one to the other

    // Where the Lobby opens next, and from then on until the program ends.
    void OpenNextAt(LobbyPlace place) { next_ = place; }
    bool IsThere() const { return place_.Value() == next_; }
    void Enter();  // the Lobby is shown; a story that waits for the grounds decides where
    void Leave();
    void FollowStory();  // to the grounds, if a story waits there and the Lobby is shown

    bool IsRoomBusy() const;  // the player is in a room that loads, sells something or tells its story
    bool ClosePanel();        // for the back key; false: nothing is open in either of them

  private:
    bool IsStoryWaiting() const;
    void Show(LobbyPlace place);
    void SwitchGrounds(bool isShown);
    base::Task<> RestGrounds();

    UserData& userData_;
    IHomeMap& grounds_;
    IDecoration* rooms_ = nullptr;
    base::ReactiveProperty<LobbyPlace> place_;
    LobbyPlace next_ = LobbyPlace::Room;
    bool isBegun_ = false, hasGroundsStarted_ = false;
    base::Life life_;
};

}  // namespace QX

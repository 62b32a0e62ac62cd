#pragma once

#include "base/container.h"
#include "base/date_time.h"
#include "game/util/disposables.h"

namespace QX {

struct LocalEventRow;
struct UserData;
class LobbyPlaces;
class QuietMoments;
class UserDataSaveManager;

// Starts the timed event, and leads to its reward when it is over. Both happen at home, in a quiet moment: an
// event begins when the player hears of it, so he always has all of its time.
class LocalEventSchedule final : public base::IInitializable {
  public:
    LocalEventSchedule(UserData& userData, UserDataSaveManager& saves, const LobbyPlaces& places,
                       const QuietMoments& quiet, SceneDisposable& disposable)
        : userData_(userData), saves_(saves), places_(places), quiet_(quiet), disposable_(disposable) {}
    void Initialize() override;

    // The event whose turn it is: for players of a level, and a while after the last one.
    const LocalEventRow* GetNext() const;

  private:
    void Check();
    void Start(const LocalEventRow& row);
    bool IsResting(const LocalEventRow& row) const;

    UserData& userData_;
    UserDataSaveManager& saves_;
    const LobbyPlaces& places_;
    const QuietMoments& quiet_;
    SceneDisposable& disposable_;
    bool hasLedToReward_ = false;
};

}  // namespace QX

#pragma once

#include "base/container.h"
#include "base/observable.h"
#include "game/data/save/user_data.h"
#include "game/util/disposables.h"

namespace QX {

// Mirrors the player's document to the game server: when the game scene begins, while he plays at most every
// five minutes, once more when he has stopped, and soon after moments of note, of which features tell it.
// Nothing is repeated after a failure; the next time the whole document goes out again.
class UserDataSaveServerManager : public base::IInitializable, public base::IDisposable {
  public:
    static constexpr double Interval = 5 * 60;  // seconds
    static inline UserDataSaveServerManager* Instance = nullptr;
    // Whether this device has seen what the server holds since the program started, and goes on with the
    // further copy. Before that nothing is sent: it might replace a game that was played elsewhere.
    static inline bool IsServerCopyKnown = false;

    UserDataSaveServerManager(UserData& userData, SceneDisposable& disposable);
    ~UserDataSaveServerManager() override { Dispose(); }

    void Initialize() override;
    void Dispose() override;

    void RequestAsync() { requests_.Emit(); }  // for moments of note; several in a row are one
    // While off, whatever would be sent is dropped, not put off.
    void SetState(bool async) { async_ = async; }
    bool State() const { return async_; }

  private:
    base::Observable<base::Unit> ObservableUserDataChanged() const;
    void SendToServer();

    UserData& userData_;
    SceneDisposable& disposable_;
    bool async_ = true;
    base::Subject<base::Unit> requests_;
};

}  // namespace QX

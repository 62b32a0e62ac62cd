#pragma once

#include "base/container.h"
#include "base/life.h"
#include "base/observable.h"
#include "base/task.h"
#include "game/util/disposables.h"

namespace QX {

class SaveGate;
class ServerCopy;
class ServerLogin;
class UserDataSaveManager;
struct UserData;

// Mirrors the player's document to the game server: when the game scene begins, while he plays at most every
// five minutes, once more when he has stopped, and soon after moments of note, of which features tell it.
// Nothing is repeated after a failure, or put off while the SaveGate is closed; the next time the whole
// document goes out again, at the latest when the window is minimised, closed or left alone: then the player
// may go on at another computer. When he comes back, the server is asked at once. Only a login that failed is
// tried again by itself, ever more seldom.
class UserDataSaveServerManager : public base::IInitializable, public base::IDisposable {
  public:
    static constexpr double Interval = 5 * 60;  // seconds

    UserDataSaveServerManager(UserData& userData, SceneDisposable& disposable, UserDataSaveManager& device,
                              SaveGate& gate, ServerLogin& login, ServerCopy& copy);
    ~UserDataSaveServerManager() override;
    static inline UserDataSaveServerManager* Instance = nullptr;

    void Initialize() override;
    void Dispose() override { asked_.End(); }

    void RequestAsync() { requests_.Emit(); }  // for moments of note; several in a row are one

  private:
    base::Observable<base::Unit> ObservableUserDataChanged() const;
    base::Task<> SendToServer();
    base::Task<> KeepTryingToLogIn();
    base::Task<> SendWhatIsLeft();
    base::Task<> AskAfterReturn();

    UserData& userData_;
    SceneDisposable& disposable_;
    UserDataSaveManager& device_;
    SaveGate& gate_;
    ServerLogin& login_;
    ServerCopy& copy_;
    base::Subject<base::Unit> requests_;
    base::Subscription asked_;
    int sending_ = 0;
    base::Life life_, leaving_;
};

}  // namespace QX

#pragma once

#include "base/container.h"
#include "base/date_time.h"
#include "base/task.h"
#include "game/ui/indicator.h"

namespace QX {

class SaveGate;
class UserDataSaveManager;
class UserIdManager;
struct UserData;

// Decides what happens when the player comes back to a game that was in the background: soon, it goes on;
// after hours, it begins again at the title; in between the title comes only when the server has a newer
// copy, because he played on another device meanwhile. Until the decision nothing is saved by itself.
class AppFocusCheck : public base::IInitializable, public base::IDisposable {
  public:
    AppFocusCheck(IIndicator& indicator, UserData& userData, UserDataSaveManager& saves, SaveGate& gate,
                  const UserIdManager& account)
        : indicator_(indicator), userData_(userData), saves_(saves), gate_(gate), account_(account) {}

    void Initialize() override;
    void Dispose() override;

  private:
    void OnPause(bool paused);
    base::Task<> Decide(base::TimeSpan absence);
    base::Task<bool> IsLatestLocalData();
    base::Task<> MoveToTitle();
    void Stay();
    void GoOn();

    IIndicator& indicator_;
    UserData& userData_;
    UserDataSaveManager& saves_;
    SaveGate& gate_;
    const UserIdManager& account_;
    base::Subscription pauses_, furtherCopy_;
    base::Subscription hold_;  // on saving, from an absence to the decision
    base::Life decision_;
};

}  // namespace QX

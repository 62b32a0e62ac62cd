#pragma once

#include "game/util/disposables.h"

namespace QX {

struct IAdNetworkManager;
struct UserData;

// Now and then an advertisement follows a fulfilled wish: after two minutes, or with the fifth wish. Never
// for beginners and for those who have paid.
class InterstitialGate {
  public:
    InterstitialGate(UserData& userData, IAdNetworkManager& ads, SceneDisposable& disposable);

    void OnQuestCompleted();

  private:
    void WaitForNext();

    UserData& userData_;
    IAdNetworkManager& ads_;
    SceneDisposable& disposable_;
    bool isDue_ = false;
    int questCount_ = 0;  // since the last one
};

}  // namespace QX

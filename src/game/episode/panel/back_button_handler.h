#pragma once

#include <vector>

#include "base/subscription.h"
#include "game/episode/panel/named_call.h"

namespace QX {

// How the panels of the rooms are closed from outside: a stack of their close actions, the newest on top. The
// back key and a tap on the room use it.
class BackButtonHandler {
  public:
    static BackButtonHandler& Instance();

    void RegisterEvent(const NamedCall<>& dele);  // an equal one keeps its place
    void RemoveEvent(const NamedCall<>& dele);    // the topmost one of the same panel
    void RemoveEventPop();
    void RemoveAllEvents() { delegates_.clear(); }
    void ExecuteAll();
    bool ExecuteTop();  // false: nothing is open

    // The stack can also listen to the back key by itself, where no one else does.
    void StartBackButtonEvent();
    void BlockBackButton(bool bSet) { bBlockButton_ = bSet; }
    bool IsBackButtonBlocking() const { return bBlockButton_; }

  private:
    void OnBackKey();

    std::vector<NamedCall<>> delegates_;
    bool bBlockButton_ = true;
    base::Subscription keys_, pause_;
    bool isPausing_ = false;
};

}  // namespace QX

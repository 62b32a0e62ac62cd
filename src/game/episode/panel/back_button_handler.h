#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "base/subscription.h"

namespace QX {

// How the panels of the rooms are closed from outside: a stack of their close actions, the newest on top. The
// back key and a tap on the room use it.
class BackButtonHandler {
  public:
    static BackButtonHandler& Instance();

    // On top. The end of the subscription takes it out.
    base::Subscription RegisterEvent(std::function<void()> close);
    void RemoveEventPop();
    void RemoveAllEvents() { delegates_.clear(); }
    void ExecuteAll();
    bool ExecuteTop();  // false: nothing is open

    // The stack can also listen to the back key by itself, where no one else does.
    void StartBackButtonEvent();
    void BlockBackButton(bool bSet) { bBlockButton_ = bSet; }
    bool IsBackButtonBlocking() const { return bBlockButton_; }

  private:
    using Close = std::shared_ptr<const std::function<void()>>;
    void OnBackKey();

    std::vector<Close> delegates_;
    bool bBlockButton_ = true;
    base::Subscription keys_, pause_;
    bool isPausing_ = false;
};

}  // namespace QX

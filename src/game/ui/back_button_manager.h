#pragma once

#include "base/container.h"
#include "base/subscription.h"

namespace QX {

class ScreenManager;
class UIViewManager;

// What the back key closes: the top view; else the board; on the home map it cancels what is being chosen
// there, or asks whether to leave the game.
class BackButtonManager final : public base::IInitializable, public base::IDisposable {
  public:
    BackButtonManager(UIViewManager& views, ScreenManager& screens)
        : uiViewManager_(views), screenManager_(screens) {}

    void Initialize() override;
    void Dispose() override { messages_.End(); }

  private:
    void OnBack();
    void MoveToBack();

    UIViewManager& uiViewManager_;
    ScreenManager& screenManager_;
    base::Subscription messages_;
};

}  // namespace QX

#pragma once

#include "base/container.h"
#include "base/subscription.h"

namespace QX {

class LobbyPlaces;
class ScreenManager;

// Who gets the back key: the front-most cover, which every open view is too (engine/ui/cover.h); else it
// leaves the board; on the home map it cancels what is being chosen there, or asks whether to leave the game.
class BackButtonManager final : public base::IInitializable, public base::IDisposable {
  public:
    BackButtonManager(ScreenManager& screens, LobbyPlaces& places)
        : screenManager_(screens), places_(places) {}

    void Initialize() override;
    void Dispose() override { messages_.End(); }

  private:
    void OnBack();
    void MoveToBack();

    ScreenManager& screenManager_;
    LobbyPlaces& places_;
    base::Subscription messages_;
};

}  // namespace QX

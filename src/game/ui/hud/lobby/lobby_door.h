#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "game/ui/hud/lobby/lobby_button.h"

namespace QX {

// The lobby button that leads from the cottage's rooms to the grounds, and back.
class LobbyDoor final : public engine::Component, public ILobbyButtonTutorial {
  public:
    bool CantEnable() const override;

    static void Members(base::MembersOf<LobbyDoor>& list);
    void Construct(base::Container& scene) override;

  private:
    void Pass();

    engine::Ref<engine::Object> out_, in_;  // what it shows on either side
    base::Container* scene_ = nullptr;
};

}  // namespace QX

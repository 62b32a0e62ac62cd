#pragma once

#include <string>

#include "game/map/objects/interaction_obj.h"

namespace QX {

class LobbyPlaces;
class ScreenManager;

// Leads from the grounds into the cottage's rooms. Until that way is open it only has a word to say.
class CottageDoor final : public InteractionObj {
  public:
    static void Members(base::MembersOf<CottageDoor>& list);
    void Construct(base::Container& scene) override;
    void OnStart() override;
    void OnDisabled() override { ajar_->SetActive(false); }

  private:
    void Enter();

    std::string closedWord_;  // a term
    engine::Ref<engine::Object> ajar_;
    LobbyPlaces* places_ = nullptr;
    ScreenManager* screens_ = nullptr;
};

}  // namespace QX

#pragma once

#include <string>

#include "game/map/objects/interaction_obj.h"

namespace QX {

// Leads from the grounds into the cottage's rooms. Until that way is open it only has a word to say.
class CottageDoor final : public InteractionObj {
  public:
    static void Members(base::MembersOf<CottageDoor>& list);
    void OnStart() override;
    void OnDisabled() override { ajar_->SetActive(false); }

  private:
    void Enter();

    std::string closedWord_;  // a term
    engine::Ref<engine::Object> ajar_;
};

}  // namespace QX

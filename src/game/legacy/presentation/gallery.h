#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace Legacy {

// A card of the scene "EarlierGallery": a tap shows one of the earlier components at work, on the card's
// stage.
class GalleryCard final : public engine::Component {
  public:
    static void Members(base::MembersOf<GalleryCard>& list);
    void OnStart() override;

  private:
    std::string show_;
};

}  // namespace Legacy

#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/image.h"

namespace QX {

// Lights the picture on its object up for a moment.
class SpriteFlash final : public engine::Component {
  public:
    void Flash();  // begins anew when one is running
    void SetFlashAmount(float amount) { GetObject().Need<engine::SpriteRenderer>().SetFlashAmount(amount); }

    static void Members(base::MembersOf<SpriteFlash>& list);
    void OnCreated() override { GetObject().Need<engine::SpriteRenderer>().SetFlashColor(flashColor_); }

  private:
    engine::Color flashColor_ = engine::Color::Clear();
    float flashDuration_ = 0;
    engine::Tween flash_;
};

}  // namespace QX

#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace QX {

// Where the tutorial's hands and text box hang. Whatever is shown there goes when the player looks at
// something else: another screen or place, or a view that opens or closes. The scene subscribes this once,
// before the tutorial itself, so that a step that begins with the same change shows its hand afterwards.
class TutorialPointers final : public engine::Component {
  public:
    static inline engine::Ref<TutorialPointers> Instance;

    engine::Object& Hands() const { return *hands_; }  // catches no touch
    engine::Object& Box() const { return *box_; }
    void HideAll();  // switches off every child of both

    static void Members(base::MembersOf<TutorialPointers>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Object> hands_, box_;
};

}  // namespace QX

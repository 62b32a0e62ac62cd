#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace QX {

// Keeps the marks of slots where the player can see and reach them.
class UISlotOutOfBoundaryChecker final : public engine::Component {
  public:
    static inline engine::Ref<UISlotOutOfBoundaryChecker> Instance;

    // Where in the world it may stand: its own place, or the edge that it crossed.
    engine::Vec2 CheckOutOfBoundary(const engine::Transform& target);

    static void Members(base::MembersOf<UISlotOutOfBoundaryChecker>& list);
    void Construct(base::Container&) override { Instance = this; }

  private:
    static engine::Rect RecttransformToWorldRect(const engine::Transform& transform);

    engine::Ref<engine::Object> boundaryTransform_;
    engine::Rect boundaryRect_;
};

}  // namespace QX

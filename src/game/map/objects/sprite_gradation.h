#pragma once

#include <functional>

#include "base/enum_names.h"
#include "base/task.h"
#include "engine/ui/image.h"
#include "engine/ui/particle_emitter.h"

namespace QX {

class GamePools;

#define GRADATION_TYPES(X) \
    X(Up, 1)               \
    X(Down, 2)             \
    X(Left, 4)             \
    X(Right, 8)
// The edge of a picture at which a wipe begins.
BASE_ENUM(GradationType, GRADATION_TYPES)

// Wipes a picture in or out from one edge, with something that sparkles along the moving one. It goes back to
// the pool by itself.
class SpriteGradation final : public engine::Component {
  public:
    using Action = std::function<void()>;
    base::Task<> StartGradation_Show(engine::SpriteRenderer& picture, GradationType type, float duration,
                                     Action onComplete);
    base::Task<> StartGradation_Hide(engine::SpriteRenderer& picture, GradationType type, float duration,
                                     Action onComplete);

    static void Members(base::MembersOf<SpriteGradation>& list);
    void Construct(base::Container& scene) override;

  private:
    base::Task<> Wipe(engine::Ref<engine::SpriteRenderer> picture, GradationType type, bool isShown,
                      float duration, Action onComplete);
    void PlaceEdge(const engine::SpriteRenderer& picture, GradationType type, float share);

    engine::Ref<engine::ParticleEmitter> particleSystem_;
    GamePools* pools_ = nullptr;
};

}  // namespace QX

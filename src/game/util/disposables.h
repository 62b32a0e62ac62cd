#pragma once

#include "base/container.h"
#include "base/subscription.h"

namespace QX {

// What a service subscribes to for as long as its container lives. Two types, so that a service of a board
// item can ask for the item's life or for that of the whole scene.
class AbstractDisposable : public base::SubscriptionBag, public base::IDisposable {
  public:
    void Dispose() final { SubscriptionBag::Dispose(); }
};

// Bound once in the game scene, before all others, so that no service is called back while the scene ends.
class SceneDisposable final : public AbstractDisposable {};

// Bound once for each board item and each flower garden factory.
class ObjectDisposable final : public AbstractDisposable {};

}  // namespace QX

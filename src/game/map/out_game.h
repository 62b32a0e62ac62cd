#pragma once

#include "base/task.h"
#include "engine/core/component.h"
#include "engine/core/scene.h"
#include "game/ui/home_map.h"

namespace QX {

// The root of the home map. It belongs to the game scene and ends with it.
class OutGame final : public engine::Component, public IHomeMap {
  public:
    static inline OutGame* Instance = nullptr;
    static bool Exist() { return Instance != nullptr; }

    static base::Task<> AsyncLoadOutGame();  // reads its template ahead of the scene
    static void InstantiateOutGame(engine::Scene& scene);

    OutGame() { IHomeMap::Instance = Instance = this; }
    engine::Object& Root() override { return GetObject(); }
    ~OutGame() override;
    void OnDestroyed() override;
};

}  // namespace QX

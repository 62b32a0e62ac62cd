#pragma once

#include "base/container.h"
#include "game/board/neighbours.h"

namespace QX {

// Effects over the cells of the board.
class BoardEffectManager final : public IBoardEffectManager {
  public:
    explicit BoardEffectManager(base::Container& scene) : scene_(scene) {}

    void SpawnDestroyMergeItem(Coord coord) override;
    void MergeOutEffect(ItemType type, engine::Vec2 fromPos, engine::Vec2 toPos) override;

  private:
    base::Container& scene_;
};

}  // namespace QX

#pragma once

#include "game/board/coord.h"
#include "game/boardview/item/item_facade.h"

namespace QX {
class BoardSlotManager;
}

namespace QX::ItemView {

class MonoFacadeTouch;
class MonoFacadeSpawnEffect;

inline constexpr float SlideSeconds = 0.4f;  // to a cell, after a drop

// Moves the view's root from cell to cell. While it is under way it hangs above the resting ones.
class MonoFacadeMove final : public FacadePart {
  public:
    void Place(engine::Vec2 world);  // at once
    void LinerMove(engine::Vec2 world, float seconds);
    void LinerMove(Coord cell, float seconds);
    // In an arc, the higher and longer the farther it is; the item grows on its way.
    void JumpMove(engine::Vec2 world);
    void JumpMove(Coord cell);
    void StopMove();
    void Lift();  // above all others, where it is

    void Construct(base::Container& scene) override;
    void OnDisabled() override { StopMove(); }

  private:
    engine::Vec2 InParent(engine::Vec2 world) const;
    void Travel(engine::Vec2 way, float seconds);
    void Hop(float length, float seconds, float firstHop);
    void OnMoveComplete();

    BoardSlotManager* slots_ = nullptr;
    base::Container* scene_ = nullptr;
    MonoFacadeTouch* touch_ = nullptr;
    MonoFacadeSpawnEffect* spawnEffect_ = nullptr;
};

}  // namespace QX::ItemView

/*
 * Moves an item's view with tweens, in a straight slide or in a hopping jump. Cells become world
 * points through the slot manager, and these become units of the current parent just before a
 * tween starts. Both kinds of move end in OnMoveComplete, which restores scale, resting parent and
 * touch. Each stops what still runs on the object first, as two moves at once would add up or
 * clash.
 */
#include "game/boardview/item/facade_move.h"

#include <algorithm>

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/board/messages.h"
#include "game/boardview/board/board_slot_manager.h"
#include "game/boardview/item/facade_spawn.h"
#include "game/boardview/item/facade_touch.h"
#include "game/util/zen_id.h"

namespace QX::ItemView {

using engine::Ease;
using engine::Tween;
using engine::Vec2;

void MonoFacadeMove::Construct(base::Container& scene) {
    scene_ = &scene;
    slots_ = &scene.Resolve<BoardSlotManager>();
    touch_ = &Facade().Part<MonoFacadeTouch>();
    spawnEffect_ = &Facade().Part<MonoFacadeSpawnEffect>();
}

void MonoFacadeMove::StopMove() {
    engine::KillTweens(GetObject());
}

void MonoFacadeMove::Lift() {
    if (auto* parent = scene_->TryResolve<engine::Object>(ZenId::MergeItemMoveParent))
        GetObject().SetParent(*parent, engine::Keep::WorldPlace);
}

void MonoFacadeMove::Place(Vec2 world) {
    // No tween follows, so OnMoveComplete will not set these.
    touch_->SetTouch(true);
    GetTransform().SetWorldPosition(world);
    GetTransform().SetScale(1);
}

// In canvas units, so that a window that changes its size meanwhile does no harm.
Vec2 MonoFacadeMove::InParent(Vec2 world) const {
    return GetObject().Parent()->GetTransform().WorldToLocal(world);
}

void MonoFacadeMove::LinerMove(Vec2 world, float seconds) {
    StopMove();
    engine::MoveTo(GetObject(), InParent(world), seconds).OnComplete([this] { OnMoveComplete(); });
}

void MonoFacadeMove::LinerMove(Coord cell, float seconds) {
    LinerMove(slots_->Position(cell), seconds);
}

void MonoFacadeMove::JumpMove(Coord cell) {
    JumpMove(slots_->Position(cell));
}

void MonoFacadeMove::JumpMove(Vec2 world) {
    // Comes first, because the way below is measured in the new parent's units.
    Lift();
    StopMove();
    const Vec2 way = InParent(world) - GetTransform().Position();
    // A way of 1400 gives length 1 and 1.25 s, with a first hop of 0.7125 s; 770 gives 0.5 and
    // about 0.91 s, with a hop of 0.68 s.
    const float length = (way.Length() - 140) / 1260;  // 0 for the next cell, 1 across the whole board
    const float seconds = 0.56875f + 0.68125f * length;
    const float firstHop = std::min(0.75f * seconds, 0.7125f);
    Travel(way, seconds);
    Hop(length, seconds, firstHop);

    GetTransform().SetScale(0.25f);
    Tween::Sequence()
        .Append(engine::ScaleTo(GetObject(), 1.5f, firstHop / 2).SetEase(Ease::OutCubic))
        .Append(engine::ScaleTo(GetObject(), 1, firstHop / 2).SetEase(Ease::InCubic));
    // Waits for the landing, when the scale tweens above are done.
    engine::PunchScale(GetObject(), {0.15f, 0.15f}, seconds / 4, 1, 1).SetDelay(firstHop);
}

void MonoFacadeMove::Travel(Vec2 way, float seconds) {
    engine::MoveBy(GetObject(), way, seconds).OnComplete([this] { OnMoveComplete(); });
    // An empty tween as a timer; its target lets StopMove kill it too.
    Tween::Value(0.75f * seconds, [](float) {}).SetTarget(GetObject()).OnComplete([this] {
        spawnEffect_->FireJump();
    });
}

// Adds up with the travel. A long jump bounces once more.
void MonoFacadeMove::Hop(float length, float seconds, float firstHop) {
    // Up and down cancel out, so the travel still ends on its target.
    const auto hop = [this](float height, float duration, float delay) {
        Tween::Sequence()
            .Append(engine::MoveBy(GetObject(), {0, height}, duration / 2).SetEase(Ease::OutCubic))
            .Append(engine::MoveBy(GetObject(), {0, -height}, duration / 2).SetEase(Ease::InCubic))
            .SetDelay(delay);
    };
    const float height = 100 + 150 * length;
    hop(height, firstHop, 0);
    const float left = 0.75f * seconds - firstHop;
    // At length 1, 0.9375 - 0.7125 leaves 0.225 s for a bounce of about 42 units; at 0.5 nothing
    // is left.
    if (left > 0.1f) hop(length * height / 6, left, firstHop);
}

void MonoFacadeMove::OnMoveComplete() {
    // The punch can last as long as the travel, so it is killed before the scale is set.
    StopMove();
    GetTransform().SetScale(1);
    if (auto* parent = scene_->TryResolve<engine::Object>(ZenId::MergeItemParent))
        GetObject().SetParent(*parent, engine::Keep::WorldPlace);
    touch_->SetTouch(true);
    base::Publish(ItemMoveTweenComplete{});
}

ENGINE_COMPONENT(MonoFacadeMove)

}  // namespace QX::ItemView

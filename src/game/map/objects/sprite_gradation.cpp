/*
 * Uncovers or covers a picture from one edge while this object, with its particles, rides along
 * the moving border. Both public calls lead to Wipe, whose tween sets the visible part and the
 * place of the border from the same share, so the two stay together. At the end it calls back,
 * makes the picture whole and returns its own object to the pool.
 */
#include "game/map/objects/sprite_gradation.h"

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/map/game_pools.h"
#include "game/map/out_game.h"

namespace QX {

void SpriteGradation::Construct(base::Container& scene) {
    pools_ = scene.Resolve<OutGame>().gamePools;
}

base::Task<> SpriteGradation::StartGradation_Show(engine::SpriteRenderer& picture, GradationType type,
                                                  float duration, Action onComplete) {
    return Wipe(picture, type, true, duration, std::move(onComplete));
}
base::Task<> SpriteGradation::StartGradation_Hide(engine::SpriteRenderer& picture, GradationType type,
                                                  float duration, Action onComplete) {
    return Wipe(picture, type, false, duration, std::move(onComplete));
}

base::Task<> SpriteGradation::Wipe(engine::Ref<engine::SpriteRenderer> picture, GradationType type,
                                   bool isShown, float duration, Action onComplete) {
    const bool isSideways = type == GradationType::Left || type == GradationType::Right;
    const bool beginsAtEnd = type == GradationType::Up || type == GradationType::Right;
    // The third argument tells at which end the visible part is anchored. For Up at share 0.25, a
    // show has the upper quarter visible, and a hide has the lower three quarters left; in both
    // the border lies a quarter below the top.
    engine::Tween wipe = engine::Tween::Value(duration, [=, this](float share) {
        if (!picture) return;
        // What goes leaves the part on the other side.
        picture->SetVisiblePart(isSideways ? engine::Axis::Horizontal : engine::Axis::Vertical,
                                isShown ? share : 1 - share, beginsAtEnd == isShown);
        PlaceEdge(*picture, type, share);
    });
    co_await wipe.SetTarget(*this).SetEase(engine::Ease::Linear).End();
    // Called before the picture is made whole, so that after a hide the caller can switch it off
    // first; otherwise it would be seen again.
    if (onComplete) onComplete();
    if (picture) picture->SetVisiblePart(engine::Axis::Vertical, 1, false);
    pools_->Despawn(&GetObject());
}

void SpriteGradation::PlaceEdge(const engine::SpriteRenderer& picture, GradationType type, float share) {
    const engine::Rect bounds = picture.WorldBounds();
    engine::Vec2 place = bounds.Center();
    if (type == GradationType::Up) place.y = engine::Lerp(bounds.Max().y, bounds.y, share);
    if (type == GradationType::Down) place.y = engine::Lerp(bounds.y, bounds.Max().y, share);
    if (type == GradationType::Left) place.x = engine::Lerp(bounds.x, bounds.Max().x, share);
    if (type == GradationType::Right) place.x = engine::Lerp(bounds.Max().x, bounds.x, share);
    GetTransform().SetWorldPosition(place);
    const bool isSideways = type == GradationType::Left || type == GradationType::Right;
    // Half the length of the border: a picture 4 wide and 2 high gets 2 for Up or Down, and 1 for
    // Left or Right.
    if (particleSystem_) particleSystem_->SetRadius((isSideways ? bounds.height : bounds.width) / 2);
}

void SpriteGradation::Members(base::MembersOf<SpriteGradation>& list) {
    list.Add("ParticleSystem", &SpriteGradation::particleSystem_);
}
ENGINE_COMPONENT(SpriteGradation)

}  // namespace QX

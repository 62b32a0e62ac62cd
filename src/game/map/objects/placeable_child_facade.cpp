/*
 * Holds what a piece is at rest and the means to show, hide, fade and decorate it. Init_Template
 * records place, scale, order and renderers, on which the movements and effects rely, so it has to
 * come before them. ShowEffects starts one task per named effect, which waits, spawns from
 * gamePools and places the effect beside the piece. SetAlpha, which StartFade drives, and
 * SetSortingOrder reach the recorded renderers; one added later is not touched.
 */
#include "game/map/objects/placeable_child_facade.h"

#include "engine/ui/members.h"
#include "game/map/game_pools.h"
#include "game/map/objects/despawn_effect.h"
#include "game/map/objects/placeable_obj.h"
#include "game/map/out_game.h"

namespace QX {

void PlaceableChildFacade::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
    mapManager_ = grounds_->mapManager;
}

void PlaceableChildFacade::Init_Template(PlaceableObjFacade& owner) {
    owner_ = owner;
    const engine::Transform& place = GetTransform();
    initLocalPos_ = place.Position();
    initLocalScale_ = place.Scale();
    spriteRenderers_ = GetObject().AllInChildren<engine::SpriteRenderer>();
    if (!spriteRenderers_.empty()) initOrder_ = spriteRenderers_.front()->SortingOrder();
    animator_ = GetObject().Get<engine::Animator>();
}

bool PlaceableChildFacade::IsOwner() const {
    return &owner_->GetObject() == &GetObject();
}

void PlaceableChildFacade::SetAppear(bool onOff) {
    for (engine::SpriteRenderer* renderer : spriteRenderers_) renderer->SetEnabled(onOff);
    // A piece on the thing's own object hides only its pictures, since switching that object off
    // would take the whole thing with it.
    if (!IsOwner()) GetObject().SetActive(onOff);
}

static bool IsWipe(PlaceableSetterType type) {
    // Relies on the four wipes having consecutive numbers, 6 to 9; another kind numbered between
    // them would count as a wipe.
    return type >= PlaceableSetterType::CutOffFromUp && type <= PlaceableSetterType::CutOffFromRight;
}

void PlaceableChildFacade::ShowEffects(bool isAppear) {
    if (IsWipe(isAppear ? container_.placeableAppearType : container_.placeableDisappearType)) return;
    for (const EffectSpawnType& effect :
         isAppear ? container_.appearEffectList : container_.disappearEffectList)
        if (!effect.effectKey.empty()) base::Start(GetLife(), ShowEffect(effect));
}

// One whose piece is switched off meanwhile never comes.
base::Task<> PlaceableChildFacade::ShowEffect(EffectSpawnType effect) {
    const base::CancelSource off;
    const base::Subscription watch = GetObject().ActiveChanges().Subscribe([off](bool isActive) {
        if (!isActive) off.Cancel();
    });
    if (!co_await base::Delay(effect.delay, off)) co_return;
    engine::Object& thing = owner_->GetObject();
    auto* const spawned = grounds_->gamePools->Spawn<DespawnEffect>("FX/" + effect.effectKey, true, &thing);
    if (!spawned) co_return;
    engine::Transform& place = spawned->GetTransform();
    // The effect is placed from the thing's origin: a piece with its home at 2, 1 and a localPos
    // of 0, 0.5 puts it at 2, 1.5. A sole piece is the thing itself, so there localPos counts
    // alone.
    place.SetPosition((IsOwner() ? engine::Vec2{} : initLocalPos_) + effect.localPos);
    place.SetScale(effect.scaleValue);
    // Comes after the placing, which is meant in the thing's space; WorldPlace keeps the effect
    // where it is when the parent changes.
    spawned->GetObject().SetParent(effect.isFollowing ? GetObject() : thing, engine::Keep::WorldPlace);
    spawned->SetOrder(initOrder_ + (effect.isFront ? 1 : -1));
}

void PlaceableChildFacade::SetAlpha(float alpha) {
    for (engine::SpriteRenderer* renderer : spriteRenderers_) renderer->SetAlpha(alpha);
}

void PlaceableChildFacade::StartFade(float from, float to, float duration, Action onComplete) {
    // The old fade has to go first, or it would go on writing its own alpha. The starting value
    // then applies at once, without waiting for the tween's first step.
    colorTweener_.Kill();
    SetAlpha(from);
    colorTweener_ = engine::Tween::Value(
        duration, [this, from, to](float share) { SetAlpha(engine::Lerp(from, to, share)); });
    colorTweener_.SetTarget(*this).OnComplete(std::move(onComplete));
}

void PlaceableChildFacade::SetSortingOrder(int order) {
    for (engine::SpriteRenderer* renderer : spriteRenderers_) renderer->SetSortingOrder(order);
    // The new order becomes the one that GetInitOrder returns and that later effects are layered
    // around.
    initOrder_ = order;
}

void EffectSpawnType::Members(base::MembersOf<EffectSpawnType>& list) {
    list.Add("Delay", &EffectSpawnType::delay)
        .Add("IsFront", &EffectSpawnType::isFront)
        .Add("IsFollowing", &EffectSpawnType::isFollowing)
        .Add("EffectKey", &EffectSpawnType::effectKey)
        .Add("LocalPos", &EffectSpawnType::localPos)
        .Add("ScaleValue", &EffectSpawnType::scaleValue);
}
void PlaceableChildContainer::Members(base::MembersOf<PlaceableChildContainer>& list) {
    list.Add("AppearType", &PlaceableChildContainer::placeableAppearType)
        .Add("DisappearType", &PlaceableChildContainer::placeableDisappearType)
        .Add("ItemType", &PlaceableChildContainer::placeableItemType)
        .Add("PlaySound", &PlaceableChildContainer::playSound)
        .Add("AppearEffects", &PlaceableChildContainer::appearEffectList)
        .Add("DisappearEffects", &PlaceableChildContainer::disappearEffectList);
}
void PlaceableChildFacade::Members(base::MembersOf<PlaceableChildFacade>& list) {
    list.Add("Container", &PlaceableChildFacade::container_);
}
ENGINE_COMPONENT(PlaceableChildFacade)

}  // namespace QX

/*
 * Moves one pooled item image across the screen and then gives it back to the pool. A caller sets
 * the item first and then starts one of the effect coroutines; each calls Release once its
 * animation is over, and the object may serve another effect from then on. The two flights to a
 * counter afterwards end a subscription they hold and let the target pulse.
 */
#include "game/ui/hud/flights/effect_get.h"

#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/ui/hud/top_bar/shown_balances.h"
#include "game/ui/misc/fade.h"
#include "game/ui/misc/scene_pool.h"

namespace QX {

void EffectGet::SetItem(ItemType type) {
    SetItem(AtlasSetting::GetItemIcon(type));
}

void EffectGet::SetItem(const engine::Sprite* sprite) {
    image_->SetSprite(sprite);
    // The object may come from an effect that faded the image, so the colour is set anew.
    image_->SetColor({});
    // Size and pivot are read from the sprite, so without one there is nothing more to do.
    if (!sprite) return;
    image_->SetNativeSize();
    image_->GetTransform().SetPivot(sprite->pivot);
    image_->GetTransform().SetPosition({});
}

// The scale is reset too, since earlier effects leave the object at 0 or 0.5.
void EffectGet::Place(engine::Vec2 fromPos) {
    GetTransform().SetWorldPosition(fromPos);
    GetTransform().SetScale(1);
}

void EffectGet::Release() {
    ScenePool::Despawn(GetObject());
}

static base::Task<> Pulse(engine::Ref<engine::Object> target) {
    // Only an earlier pulse is stopped, by its tag. The scale then goes back to 1, or a pulse cut
    // off at 1.1 would become the new resting size.
    engine::KillTweens(*target, "Pulse");
    target->GetTransform().SetScale(1);
    // Two loops of 0.15 s go up to 1.2 and back, 0.3 s in all. The target may be gone after that,
    // hence the check below.
    co_await engine::ScaleTo(*target, 1.2f, 0.15f).SetLoops(2, engine::Loop::Yoyo).SetTag("Pulse").End();
    if (target) target->GetTransform().SetScale(1);
}

base::Task<> EffectGet::SetEffect(engine::Vec2 fromPos, engine::Ref<engine::Object> target,
                                  Invalidate::TargetType counter, bool targetScale) {
    Place(fromPos);
    // The shown balance is held back while the item is on its way. The hold ends before the second
    // publish, so that one goes out with nothing held any more.
    base::Subscription held = ShownBalances::HoldBack(counter);
    Invalidate::DelayedPublish(counter, false);
    co_await base::Delay(0.1);
    co_await engine::ScaleTo(GetObject(), 1.15f, 0.15f).End();
    co_await base::Delay(0.1);
    if (target) {
        // Read once, so a target that moves during the flight is not followed.
        const engine::Vec2 there = target->GetTransform().WorldPosition();
        const engine::Tween flight =
            engine::MoveToWorld(GetObject(), there, 0.5f).SetEase(engine::Ease::InOutSine);
        // Runs beside the flight for the same 0.5 s; only the flight is awaited. With a target the
        // item lands after 0.1 + 0.15 + 0.1 + 0.5 = 0.85 s.
        engine::ScaleTo(GetObject(), 0.5f, 0.5f).SetEase(engine::Ease::InBack);
        co_await flight.End();
    }
    Release();
    held.End();
    Invalidate::DelayedPublish(counter, true);
    // Started on the target's life, as this object is already back in the pool.
    if (targetScale && target) base::Start(target->GetLife(), Pulse(target));
}

base::Task<> EffectGet::SetPayEffect(engine::Ref<engine::Object> purse, engine::Vec2 jump,
                                     engine::Ref<engine::Object> target, base::Subscription worth,
                                     float delay) {
    // Keeps the item out of sight during the delay. The purse's position is read only after it, so
    // a purse that has moved is still met.
    GetTransform().SetScale(0);
    co_await base::Delay(delay);
    if (purse) GetTransform().SetWorldPosition(purse->GetTransform().WorldPosition());
    engine::ScaleTo(GetObject(), 0.6f, 0.14f).SetEase(engine::Ease::OutBack);
    co_await engine::MoveBy(GetObject(), jump, 0.16f).SetEase(engine::Ease::OutQuad).End();
    if (target) {
        engine::ScaleTo(GetObject(), 0.5f, 0.38f);
        co_await engine::MoveToWorld(GetObject(), target->GetTransform().WorldPosition(), 0.38f)
            .SetEase(engine::Ease::InOutSine)
            .End();
    }
    Release();
    worth.End();
    if (target) base::Start(target->GetLife(), Pulse(target));
}

base::Task<> EffectGet::SetHandOverEffect(engine::Vec2 fromPos, engine::Ref<engine::Object> taker) {
    Place(fromPos);
    // The taker's position is read anew at each step, so a moving taker is followed: a share of
    // 0.5 is halfway to where it is now. If the taker goes, the item stays where it is and shrinks
    // there.
    const auto approach = [this, fromPos, taker](float share) {
        if (taker)
            GetTransform().SetWorldPosition(Lerp(fromPos, taker->GetTransform().WorldPosition(), share));
    };
    // The move takes 0.26 s and the two scalings 0.24 + 0.1 = 0.34 s, so the item has arrived
    // before it vanishes.
    engine::Tween::Value(0.26f, approach).SetTarget(GetObject()).SetEase(engine::Ease::InOutSine);
    co_await engine::ScaleTo(GetObject(), 0.8f, 0.24f).End();
    co_await engine::ScaleTo(GetObject(), 0, 0.1f).End();
    Release();
}

base::Task<> EffectGet::SetScaledEffect(engine::Vec2 fromPos) {
    Place(fromPos);
    co_await engine::ScaleTo(GetObject(), 1.05f, 0.05f).End();
    co_await base::Delay(0.1);
    co_await engine::ScaleTo(GetObject(), 0, 0.15f).End();
    Release();
}

base::Task<> EffectGet::SetScaleMergeOutEffect(engine::Vec2 fromPos, engine::Vec2 toPos) {
    Place(fromPos);
    // Not awaited: it ends at 0.225 s, within the 0.3 s of the shrinking that decides when to
    // release.
    engine::MoveToWorld(GetObject(), toPos, 0.225f);
    co_await engine::ScaleTo(GetObject(), 0, 0.3f).End();
    Release();
}

base::Task<> EffectGet::SetEffectPopFlowerInventory(engine::Vec2 fromPos) {
    Place(fromPos);
    co_await base::Delay(0.1);
    co_await engine::ScaleTo(GetObject(), 1.15f, 0.15f).End();
    co_await base::Delay(0.1);
    // Rise and fade both last 0.5 s, so waiting for the fade covers the two.
    engine::MoveBy(GetObject(), {0, 100}, 0.5f).SetEase(engine::Ease::OutSine);
    co_await JustFade(*image_, false, 0.5f).SetEase(engine::Ease::OutSine).End();
    Release();
}

void EffectGet::Members(base::MembersOf<EffectGet>& list) {
    list.Add("Image", &EffectGet::image_);
}
ENGINE_COMPONENT(EffectGet)

}  // namespace QX

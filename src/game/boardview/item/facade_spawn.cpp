/*
 * Brings a view onto the board and moves it while it rests. FacadeSpawn puts the root on its cell,
 * then picks by spawn type: a flight from elsewhere, a scaling of the inner object, or nothing
 * more. The hint and the push from a time skip work on the inner object too, and their tweens are
 * tied to the component that made them, so each can be stopped alone. As views return to a pool,
 * scale, position and sparks are put back when an item leaves.
 */
#include "game/boardview/item/facade_spawn.h"

#include <stdexcept>

#include "base/message_broker.h"
#include "base/scheduler.h"
#include "engine/ui/members.h"
#include "game/board/services/item_merge_hint_manager.h"
#include "game/boardview/board/board_slot_manager.h"
#include "game/boardview/item/facade_move.h"
#include "game/boardview/item/facade_picture.h"
#include "game/boardview/item/facade_touch.h"
#include "game/data/enums/item_names.h"
#include "game/util/reactive_extensions.h"
#include "game/util/zen_id.h"

namespace QX::ItemView {

using engine::Ease;
using engine::Tween;
using engine::Vec2;

// ---- Scaling. The tweens belong to the component, so that stopping them touches no others.

void FacadeScaleAnim::Construct(base::Container&) {
    icon_ = &Facade().Part<MonoFacadeIcon>();
}

void FacadeScaleAnim::Stop() {
    // Jumps to the end instead of freezing midway. Both sequences here end at scale 1, so a
    // stopped view is left at full size, also when it goes back to the pool.
    engine::KillTweens(*this, {}, engine::Stop::AtEnd);
}

void FacadeScaleAnim::PopIn(float seconds) {
    Stop();
    Facade().Inner().GetTransform().SetScale(0.7f);
    // The sequence is there to carry the target: a bare ScaleTo belongs to the object it scales,
    // and would be stopped along with other tweens of that object.
    Tween::Sequence().SetTarget(*this).Append(
        engine::ScaleTo(Facade().Inner(), 1, seconds).SetEase(Ease::OutElastic));
}

// Takes 0.4 seconds: down to 0.1 in the first 0.15, then up again in 0.25. The picture is swapped
// at the turn, where the item is too small for the change to be seen.
void FacadeScaleAnim::ScaleMerge(ItemType from, ItemType merged) {
    Stop();
    engine::Object& inner = Facade().Inner();
    // The item already has the merged type, so the picture that belongs to it is replaced by the
    // old one for the way down.
    icon_->SetIcon(from, 1);
    inner.GetTransform().SetScale(1);
    Tween::Sequence()
        .SetTarget(*this)
        .Append(engine::ScaleTo(inner, 0.1f, 0.15f))
        .AppendCallback([this, merged] { icon_->SetIcon(merged, 1); })
        .Append(engine::ScaleTo(inner, 1, 0.25f).SetEase(Ease::OutBack));
}
ENGINE_COMPONENT(FacadeScaleAnim)

// ---- The merge hint

void FacadeHint::Construct(base::Container& scene) {
    hints_ = &scene.Resolve<ItemMergeHintManager>();
}

void FacadeHint::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    const auto& hinted = hints_->ItemHint();
    // Each view watches the whole set but reacts only when its own answer changes. When the hint
    // goes from items A and B to A and C, the view of A keeps pulsing undisturbed, B stops and C
    // starts.
    Facade().Disposable() += ObserveChange(hinted, false)
                                 .Map([&hinted, &item](base::Unit) { return hinted.Contains(&item); })
                                 .DistinctUntilChanged()
                                 .Subscribe([this](bool isHinted) { SetHint(isHinted); });
    // Runs when the bag is cleared at the item's end. Without it a hinted view would go into the
    // pool still pulsing and with isPulsing_ set.
    Facade().Disposable() += base::Subscription([this] { SetHint(false); });
}

void FacadeHint::SetHint(bool hinted) {
    // Also keeps the clean-up of an item that was not hinted from touching the scale, which may
    // belong to another animation.
    if (isPulsing_ == hinted) return;
    isPulsing_ = hinted;
    // Needed both ways: pausing leaves the object at any size between the two ends, and a new
    // pulse has to start from 1.
    Facade().Inner().GetTransform().SetScale(1);
    if (!hinted) return pulse_.Pause();
    if (!pulse_.IsRunning()) pulse_ = MakePulse();
    pulse_.Restart();
}

// One round lasts 3.15 seconds: 0.4 to swell to 1.15, 1.25 to spring back to 1, and 1.5 of rest.
Tween FacadeHint::MakePulse() {
    engine::Object& inner = Facade().Inner();
    engine::Transform& place = inner.GetTransform();
    constexpr float swollen = 1.15f;
    return Tween::Sequence()
        .SetTarget(*this)
        .SetLoops(-1)
        .Append(engine::ScaleTo(inner, swollen, 0.4f).SetEase(Ease::InOutSine))
        .Append(Tween::Value(1.25f,
                             [&place](float share) {
                                 place.SetScale(engine::Lerp(swollen, 1, engine::OutElastic(share, 2)));
                             })
                    .SetEase(Ease::Linear))
        .AppendInterval(1.5f);
}
ENGINE_COMPONENT(FacadeHint)

// ---- A time skip nearby

void FacadeEffectActivation::Construct(base::Container&) {
    // Made in Construct, so it lives as long as the view and also hears messages while the view
    // lies in the pool. PushAway therefore has to check for an item first.
    Subscriptions() += base::Receive<EffectItemActivation>().Subscribe(
        [this](const EffectItemActivation& effect) { PushAway(effect); });
}

void FacadeEffectActivation::PushAway(const EffectItemActivation& effect) {
    const ItemContainer* const item = Facade().GetItemContainer();
    if (!item || DataItem::GetCategory(effect.ItemType) != ItemCategory::TimeSkip) return;
    const auto cell = item->Coord().Coord();
    if (!cell || !item->UnlockAreaChecker().IsUnlockArea()) return;
    // Points from the effect to the item. The y difference is reversed, because rows count
    // downwards while positions grow upwards.
    const Vec2 way{static_cast<float>(cell->x - effect.Coord.x),
                   static_cast<float>(effect.Coord.y - cell->y)};
    engine::Object& inner = Facade().Inner();
    engine::KillTweens(*this);
    // The tween goes out and comes back to where it began, so a push that interrupts another must
    // start from the middle, or the item would stay off centre.
    inner.GetTransform().SetPosition({});
    // With the effect at (2, 6) and the item at (5, 2), way is (3, 4) and its length 5: the item
    // moves by (30, 40) after 5 / 30, about 0.17 seconds. Distance changes the delay but not the
    // reach. Two loops make it one trip out and back, half a second in all.
    engine::MoveTo(inner, way.Normalized() * 50, 0.25f)
        .SetTarget(*this)
        .SetDelay(way.Length() / 30)
        .SetLoops(2, engine::Loop::Yoyo);
}

void FacadeEffectActivation::OnDisabled() {
    engine::KillTweens(*this);
    Facade().Inner().GetTransform().SetPosition({});
}
ENGINE_COMPONENT(FacadeEffectActivation)

// ---- Sparks

void MonoFacadeSpawnEffect::Initialize(ItemContainer&, const ItemSpawnInfo& info) {
    if (info.SpawnType == ItemSpawnType::Merge) goMerge_->SetActive(true);
    if (info.SpawnType == ItemSpawnType::UndoSale || info.SpawnType == ItemSpawnType::Inventory)
        goInventoryDrop_->SetActive(true);
}

// Initialize only switches effects on. They have to be off again before the view is reused, or the
// next item would show the sparks of the last one.
void MonoFacadeSpawnEffect::Reset() {
    for (const auto& effect : {goJump_, goInventoryDrop_, goMerge_}) effect->SetActive(false);
}

void MonoFacadeSpawnEffect::Members(base::MembersOf<MonoFacadeSpawnEffect>& list) {
    list.Add("GoJump", &MonoFacadeSpawnEffect::goJump_)
        .Add("GoInventoryDrop", &MonoFacadeSpawnEffect::goInventoryDrop_)
        .Add("GoMerge", &MonoFacadeSpawnEffect::goMerge_);
}
ENGINE_COMPONENT(MonoFacadeSpawnEffect)

// ---- Coming onto the board

void FacadeSpawn::Construct(base::Container& scene) {
    scene_ = &scene;
    slots_ = &scene.Resolve<BoardSlotManager>();
    move_ = &Facade().Part<MonoFacadeMove>();
    touch_ = &Facade().Part<MonoFacadeTouch>();
    scaleAnim_ = &Facade().Part<FacadeScaleAnim>();
}

void FacadeSpawn::Initialize(ItemContainer& item, const ItemSpawnInfo& info) {
    // Comes first, so that a type which needs no movement is already in place, as is an item from
    // the stack when the scene has no stack button. FlyFrom then overrides it.
    move_->Place(slots_->Position(info.Coord));
    switch (info.SpawnType) {
        case ItemSpawnType::Exist:
            return CheckWeb(item, info.Coord);
        case ItemSpawnType::Inventory:
            return;
        case ItemSpawnType::Merge:
            // Without both merged items there is no old picture to shrink, so the item just pops
            // up.
            if (!info.From || !info.To) return scaleAnim_->ScaleIn();
            return scaleAnim_->ScaleMerge(info.From->ItemType, item.ItemType());
        case ItemSpawnType::Coord:
            return FlyFrom(slots_->Position(info.FromCoord), info.Coord);
        case ItemSpawnType::Stack:
            if (const auto* button = scene_->TryResolve<engine::Object>(ZenId::ButtonStack))
                FlyFrom(button->GetTransform().WorldPosition(), info.Coord);
            return;
        case ItemSpawnType::FlowerFactory:
            // This spawn type must come with a factory: the pointer is used unchecked.
            return FlyFrom(info.Factory->GetTransform().WorldPosition(), info.Coord);
        case ItemSpawnType::Unhidden:
            return scaleAnim_->ScaleUnhidden();
        case ItemSpawnType::Bubble:
        case ItemSpawnType::UndoSale:
        case ItemSpawnType::Consumed:
        case ItemSpawnType::Unlock:
        case ItemSpawnType::SelfLevelUp:
        case ItemSpawnType::Replace:
            return scaleAnim_->ScaleIn();
    }
    // Every case above returns, so this is reached only by a type the switch does not list. A new
    // spawn type needs a case of its own.
    throw std::invalid_argument("No item comes onto the board this way");
}

void FacadeSpawn::FlyFrom(Vec2 world, Coord cell) {
    touch_->SetTouch(false);  // until it has landed
    GetTransform().SetWorldPosition(world);
    move_->JumpMove(cell);
}

// A web in an open row shakes off some dust when the player comes to the board.
void FacadeSpawn::CheckWeb(const ItemContainer& item, Coord cell) {
    const MergeItemLocal& saved = *item.ItemLocal();
    if (!saved.Lock || saved.InsideBubble || saved.Visibility != ItemVisibility::Visible) return;
    if (!item.UnlockAreaChecker().IsUnlockArea()) return;
    // Kept in the item's bag: if the item goes within the quarter second, the dust is called off
    // with it. The cell is copied, as the spawn record does not last that long.
    Facade().Disposable() += base::Scheduler::Current().After(0.25, base::TimeKind::Scaled, [this, cell] {
        scene_->Resolve<IBoardEffectManager>().SpawnDestroyMergeItem(cell);
    });
}
ENGINE_COMPONENT(FacadeSpawn)

}  // namespace QX::ItemView

/*
 * Shows what an item is from its saved state, once per spawn: ItemFacade::OnSpawned calls
 * Initialize on these components. The icon takes the sprite of the item's type, and the others
 * cover it, tint it under a lock or let it float in a bubble. Views are reused, so Initialize has
 * to set both the on and the off state, or the last item's look would stay.
 */
#include "game/boardview/item/facade_picture.h"

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/board/board_services.h"
#include "game/data/tables/data_item.h"
#include "game/util/random_seed_util.h"

namespace QX::ItemView {

void MonoFacadeIcon::SetIcon(ItemType type, float scale) {
    const engine::Sprite* const sprite = engine::FindSprite("InGame/" + DataItem::GetName(type));
    auto& image = GetObject().Need<engine::Image>();
    // Set even when null, so that the last item's picture goes away. The return below guards the
    // read of the sprite's pivot.
    image.SetSprite(sprite);
    if (!sprite) return;
    image.SetNativeSize();
    GetTransform().SetScale(scale);
    GetTransform().SetPivot(sprite->pivot);
    GetTransform().SetPosition({});
}

void MonoFacadeIcon::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    SetIcon(item.ItemType(), item.ItemLocal()->InsideBubble ? 0.8f : 1);
}
ENGINE_COMPONENT(MonoFacadeIcon)

void MonoFacadeVisible::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    auto& cover = GetObject().Need<engine::Image>();
    const bool isHidden = item.ItemLocal()->Visibility != ItemVisibility::Visible;
    const bool isCovered = isHidden || !item.UnlockAreaChecker().IsUnlockArea();
    const bool isBoardEditor = item.Services().IsBoardEditor;
    // A visible item in a closed row loses its icon and gets a plain cover at alpha 1. In the
    // board editor the icon stays on, and the cover of a hidden item is thinned to 0.75 so that
    // the icon shows through.
    imageIcon_->SetEnabled(!isCovered || isBoardEditor);
    cover.SetEnabled(isCovered);
    if (!isCovered) return;
    // The same one every time the item is seen.
    const int variant = RandomSeedUtil::Next(item.ItemLocal()->RandomSeed(), 1, 4);
    cover.SetSprite(isHidden ? engine::FindSprite("InGame/HiddenWithVisibleInside_" + std::to_string(variant))
                             : nullptr);
    cover.SetAlpha(isBoardEditor && isHidden ? 0.75f : 1);
    cover.SetNativeSize();
}

void MonoFacadeVisible::Members(base::MembersOf<MonoFacadeVisible>& list) {
    list.Add("ImageIcon", &MonoFacadeVisible::imageIcon_);
}
ENGINE_COMPONENT(MonoFacadeVisible)

void MonoFacadeLock::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    const MergeItemLocal& saved = *item.ItemLocal();
    // White undoes the grey that a locked item may have left on this view. A locked item that is
    // hidden is tinted too, but gets no web.
    imageIcon_->SetColor(saved.Lock ? engine::Color{0.75f, 0.75f, 0.75f} : engine::Color::White());
    GetObject().SetActive(saved.Lock && saved.Visibility == ItemVisibility::Visible);
}

void MonoFacadeLock::Members(base::MembersOf<MonoFacadeLock>& list) {
    list.Add("ImageIcon", &MonoFacadeLock::imageIcon_);
}
ENGINE_COMPONENT(MonoFacadeLock)

void MonoFacadeBubble::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    const bool isInside = item.ItemLocal()->InsideBubble;
    bubble_->SetActive(isInside);
    if (!isInside) return;
    engine::KillTweens(*this);
    // Both tweens have this component as their target, so one KillTweens call ends the pair. Each
    // goes to height 10 in one second and back in the next, without end.
    for (const auto& object : {bubble_, facade_})
        engine::MoveYTo(*object, 10, 1)
            .SetTarget(*this)
            .SetEase(engine::Ease::InOutSine)
            .SetLoops(-1, engine::Loop::Yoyo);
}

// Stopping leaves both objects somewhere between 0 and 10, so they are put back for the next item.
void MonoFacadeBubble::OnDisabled() {
    engine::KillTweens(*this);
    for (const auto& object : {bubble_, facade_}) object->GetTransform().SetPosition({});
}

void MonoFacadeBubble::Members(base::MembersOf<MonoFacadeBubble>& list) {
    list.Add("Bubble", &MonoFacadeBubble::bubble_).Add("Facade", &MonoFacadeBubble::facade_);
}
ENGINE_COMPONENT(MonoFacadeBubble)

}  // namespace QX::ItemView

/*
 * Mirrors the item that ItemStackManager offers as a button with a picture. A click only pops the
 * stack; the picture changes when StackItem emits and calls Show, with null for an empty stack.
 */
#include "game/boardview/select/button_stack.h"

#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/members.h"
#include "game/board/services/item_stack_manager.h"
#include "game/boardview/effect/effect_in_out.h"
#include "game/boardview/info/item_picture.h"

namespace QX {

void ButtonStack::Construct(base::Container& scene) {
    // Hidden before the subscription below, so that an item delivered while subscribing can switch
    // the button on again. In the other order it would be hidden at once.
    GetObject().SetActive(false);
    effectInOut_->GetObject().SetActive(false);
    auto& stack = scene.Resolve<ItemStackManager>();
    Subscriptions() += stack.StackItem().Subscribe([this](const MergeItemPtr& item) { Show(item); });
    Subscriptions() +=
        GetObject().Need<engine::Button>().Clicks().Subscribe([&stack](base::Unit) { stack.Pop(); });
}

void ButtonStack::Show(const MergeItemPtr& item) {
    GetObject().SetActive(item != nullptr);
    GetObject().Need<engine::Button>().SetInteractable(item != nullptr);
    if (!item) return effectInOut_->Out();
    ItemPicture::Set(item_.Get(), item->ItemType);
    item_->SetNativeSize();
    // When items follow each other within 0.3 seconds, the earlier tween would still be changing
    // the scale, so it is ended before the new one starts from 0.
    engine::KillTweens(GetObject());
    GetTransform().SetScale(0);
    engine::ScaleTo(GetObject(), 1, 0.3f).SetEase(engine::Ease::OutBack);
    effectInOut_->In();
}

void ButtonStack::OnDisabled() {
    engine::KillTweens(GetObject());
}

void ButtonStack::Members(base::MembersOf<ButtonStack>& list) {
    list.Add("Item", &ButtonStack::item_).Add("EffectInOut", &ButtonStack::effectInOut_);
}
ENGINE_COMPONENT(ButtonStack)

}  // namespace QX

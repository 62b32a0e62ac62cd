/*
 * Decides for each action on the selected item whether it is possible, which price or time to
 * write, and what a click does. ObservePossible gives a stream of yes and no, built from one
 * feature of the item such as its bubble, lock, chest or speed-up. SetTexts and OnClick look that
 * feature up again and do nothing when it is gone, so neither depends on the stream being up to
 * date. The rules and the payment stay with the features; the buttons only call their Try methods.
 */
#include "game/boardview/select/action_buttons.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/board/features/speed_up.h"
#include "game/board/services/item_chest_manager.h"
#include "game/sound/play_sfx.h"
#include "game/ui/neighbours.h"

namespace QX {

// --- ButtonBubbleUnlock ---------------------------------------------------------------------------------

base::Observable<bool> ButtonBubbleUnlock::ObservePossible(ItemContainer& item) {
    // The bubble is looked for once, when this is called, and the answer does not follow a bubble
    // that goes later. The checks in SetTexts and OnClick cover that case.
    return Always(item.Bubble() != nullptr);
}
void ButtonBubbleUnlock::SetTexts(ItemContainer& item) {
    const IItemBubble* const bubble = item.Bubble();
    if (!bubble) return;
    Write(time_, bubble->Left());
    Write(jewel_, bubble->Jewel());
}
void ButtonBubbleUnlock::OnClick(ItemContainer& item) {
    if (!item.Bubble()) return;
    PlaySfx(SFX::qx_common_click);
    item.Bubble()->TryUnlock();
}
void ButtonBubbleUnlock::Members(base::MembersOf<ButtonBubbleUnlock>& list) {
    list.Add("Jewel", &ButtonBubbleUnlock::jewel_).Add("Time", &ButtonBubbleUnlock::time_);
}
ENGINE_COMPONENT(ButtonBubbleUnlock)

// --- ButtonUnlock ---------------------------------------------------------------------------------------

void ButtonUnlock::Construct(base::Container& scene) {
    // Must be set before the base class is constructed: ObservePossible uses the pointer without a
    // check, and the base class may ask as soon as it is at work.
    contentPossible_ = &scene.Resolve<IContentPossible>();
    SelectedItemButton::Construct(scene);
}
base::Observable<bool> ButtonUnlock::ObservePossible(ItemContainer& item) {
    // Both conditions are read once, at the call. A change in what the content allows does not
    // reach this stream, so OnClick asks for it again.
    return Always(contentPossible_->PossibleUnlockItem() && item.TryResolve<IItemLock>());
}
void ButtonUnlock::SetTexts(ItemContainer& item) {
    if (const auto* const lock = item.TryResolve<IItemLock>()) Write(jewel_, lock->Jewel());
}
void ButtonUnlock::OnClick(ItemContainer& item) {
    auto* const lock = item.TryResolve<IItemLock>();
    if (!lock || !contentPossible_->PossibleUnlockItem()) return;
    PlaySfx(SFX::qx_common_click);
    lock->TryUnlock();
}
void ButtonUnlock::Members(base::MembersOf<ButtonUnlock>& list) {
    list.Add("Jewel", &ButtonUnlock::jewel_);
}
ENGINE_COMPONENT(ButtonUnlock)

// --- ButtonChestOpen ------------------------------------------------------------------------------------

void ButtonChestOpen::Construct(base::Container& scene) {
    // Set first for the same reason as in ButtonUnlock: ObservePossible reads chests_ unchecked.
    chests_ = &scene.Resolve<ItemChestManager>();
    SelectedItemButton::Construct(scene);
}
base::Observable<bool> ButtonChestOpen::ObservePossible(ItemContainer& item) {
    const auto* const chest = item.TryResolve<IItemChest>();
    if (!chest) return Always(false);
    // Emits anew when either side changes. With no chest opening and this one NotOpen the answer
    // is yes; once any chest starts to open, the first value is no longer null and the answer
    // turns to no, even though this chest's own state is the same.
    return CombineLatest(chests_->OpeningChest().AsObservable(), chest->ChestState().AsObservable())
        .Map([](const auto& latest) {
            const auto& [opening, state] = latest;
            return !opening && state == ChestState::NotOpen;
        });
}
void ButtonChestOpen::SetTexts(ItemContainer& item) {
    if (const auto* const chest = item.TryResolve<IItemChest>()) Write(time_, chest->OpenTime());
}
void ButtonChestOpen::OnClick(ItemContainer& item) {
    auto* const chest = item.TryResolve<IItemChest>();
    if (!chest) return;
    PlaySfx(SFX::qx_common_click);
    chest->TryOpen();
}
void ButtonChestOpen::Members(base::MembersOf<ButtonChestOpen>& list) {
    list.Add("Time", &ButtonChestOpen::time_);
}
ENGINE_COMPONENT(ButtonChestOpen)

// --- ButtonChestSpeedUp ---------------------------------------------------------------------------------

base::Observable<bool> ButtonChestSpeedUp::ObservePossible(ItemContainer& item) {
    const auto* const chest = item.TryResolve<IItemSpeedUpChest>();
    // An item that is no such chest still gets a stream with a plain no, so callers need no case
    // for a missing one.
    return chest ? chest->PossibleSpeedUp().AsObservable() : Always(false);
}
void ButtonChestSpeedUp::SetTexts(ItemContainer& item) {
    const auto* const chest = item.TryResolve<IItemSpeedUpChest>();
    // Price and time are asked for only while a speed-up is possible; otherwise the texts keep
    // what was last written.
    if (!chest || !chest->PossibleSpeedUp().Value()) return;
    Write(jewel_, chest->JewelSpeedUp());
    Write(time_, chest->LeftTime());
}
void ButtonChestSpeedUp::OnClick(ItemContainer& item) {
    auto* const chest = item.TryResolve<IItemSpeedUpChest>();
    // The current value is read again here, because the wait may have ended between the last
    // refresh and the click.
    if (!chest || !chest->PossibleSpeedUp().Value()) return;
    PlaySfx(SFX::qx_common_click);
    chest->TrySpeedUp();
    Dirty();
}
void ButtonChestSpeedUp::Members(base::MembersOf<ButtonChestSpeedUp>& list) {
    list.Add("Jewel", &ButtonChestSpeedUp::jewel_).Add("Time", &ButtonChestSpeedUp::time_);
}
ENGINE_COMPONENT(ButtonChestSpeedUp)

// --- ButtonSpeedUp --------------------------------------------------------------------------------------

base::Observable<bool> ButtonSpeedUp::ObservePossible(ItemContainer& item) {
    return ItemSpeedUpExtensions::ObservablePossibleSpeedUp(item.SpeedUp());
}
void ButtonSpeedUp::SetTexts(ItemContainer& item) {
    // OrderPossible picks the one speed-up to offer, or null for none. OnClick picks through the
    // same call, so the price shown and the action taken belong together as long as the item's
    // state has not changed in between.
    if (const auto* const speedUp = ItemSpeedUpExtensions::OrderPossible(item.SpeedUp()))
        Write(jewel_, speedUp->JewelSpeedUp());
}
void ButtonSpeedUp::OnClick(ItemContainer& item) {
    auto* const speedUp = ItemSpeedUpExtensions::OrderPossible(item.SpeedUp());
    if (!speedUp) return;
    PlaySfx(SFX::qx_common_click);
    speedUp->TrySpeedUp();
}
void ButtonSpeedUp::Members(base::MembersOf<ButtonSpeedUp>& list) {
    list.Add("Jewel", &ButtonSpeedUp::jewel_);
}
ENGINE_COMPONENT(ButtonSpeedUp)

// --- ButtonSpeedUpAd ------------------------------------------------------------------------------------

base::Observable<bool> ButtonSpeedUpAd::ObservePossible(ItemContainer& item) {
    const auto* const ad = item.TryResolve<IItemSpeedUpAdCtrl>();
    return ad ? ad->ObservablePossibleSpeedUp() : Always(false);
}
void ButtonSpeedUpAd::OnClick(ItemContainer& item) {
    // Unlike the other buttons here, this one plays no click sound and writes no text of its own.
    if (auto* const ad = item.TryResolve<IItemSpeedUpAdCtrl>()) ad->TrySpeedUpAd();
}
ENGINE_COMPONENT(ButtonSpeedUpAd)

}  // namespace QX

/*
 * Runs the purchase of one slot's variant, from opening the panel to payment or cancellation.
 * Opening stores a callback, which gets the variant at a selection and a SlotReport value at the
 * end. Confirming leads to payment or, when gold is short, to the coin view and a cancellation.
 * Both ways end in Close, which drops the callback and notifies listeners whether something was
 * bought. The open flag and the callback are the shared state: the flag stops a second closing,
 * the emptied callback a second payment.
 */
#include "game/episode/slot/ui_slot_item_select_window.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/economy/fund_manager.h"
#include "game/data/economy/level_manager.h"
#include "game/data/episode/global_functions.h"
#include "game/episode/episode_sounds.h"
#include "game/episode/hud_keys.h"
#include "game/episode/panel/particle_pool_manager.h"
#include "game/episode/panel/signal_manager.h"
#include "game/episode/shown_names.h"
#include "game/episode/slot/slot_states.h"
#include "game/episode/views/ui_view_coin_more.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/misc/green_button.h"
#include "game/ui/neighbours.h"
#include "game/util/debug.h"

namespace QX {

static constexpr float SlideSeconds = 0.25f;

void UISlotItemSelectWindow::Construct(base::Container& scene) {
    UIObjectWithEffectBase::Construct(scene);
    funds_ = &scene.Resolve<FundManager>();
    levels_ = &scene.Resolve<LevelManager>();
    tutorial_ = &scene.Resolve<ITutorialProcess>();
    // Both slides are measured from this height, so it has to be read before the first of them
    // moves the panel.
    restHeight_ = goUIObjects_->GetTransform().Position().y;
    // The place of a button in the list is the variant number that its tap selects.
    for (int i = 0; i < std::ssize(imageSelectableBG_); ++i)
        Subscriptions() +=
            imageSelectableBG_[static_cast<size_t>(i)]->Clicks().Subscribe([this, i](base::Unit) {
                EpisodeSounds::Look(i);
                OnSelectObject(i);
            });
    Subscriptions() += confirmButton_->Clicks().Subscribe([this](base::Unit) { OnConfirmButton(); });
    Subscriptions() += closeObject_->Need<engine::Button>().Clicks().Subscribe([this](base::Unit) {
        EpisodeSounds::Click();
        OnCancelButton();
    });
}

void UISlotItemSelectWindow::OpenSlotItemSelectWindow(const DecorationItemSlot& slot,
                                                      std::function<void(int)> onSelectItem) {
    HudKeys::Push(HudKeys::SlotWindow, TopUIType::Coin);
    // With -1 no variant matches, so for an empty slot each of them can be bought.
    placed_ = slot.IsPlaced() ? slot.GetCurrentSelectedItemIdx() : -1;
    MoveMarker(std::max(placed_, 0));
    // Has to be stored before Init, which selects variant 0 for an empty slot and would find no
    // callback to report to.
    currentSelectAction_ = std::move(onSelectItem);
    isOpen_ = true;
    PlaySfx(SFX::qx_common_popup);
    goUIObjects_->SetActive(true);
    Init(slot);
    RegisterCloseButtonEvent([this] { OnCancelButton(); });
    UIOpen();
    SignalManager<const DecorationItemSlot*>::Notify(SignalTypes::OPEN_SLOT_WINDOW, &slot);
    // A lesson about furnishing ends with a purchase.
    closeObject_->SetActive(!tutorial_->IsTutorialProcess());
}

// Makes only what is not there yet, so opening the window again uses the same effects. Without a
// pool manager it makes nothing, and the next opening tries again.
void UISlotItemSelectWindow::MakeEffects() {
    ParticlePoolManager* const effects = ParticlePoolManager::Instance.Get();
    if (!effects) return;
    if (!openEffect_) openEffect_ = effects->PlayParticle(effects->Particle_SlotOpen, *openEffectPos_, false);
    if (!closeEffect_)
        closeEffect_ = effects->PlayParticle(effects->Particle_SlotClose, *closeEffectPos_, false);
}

void UISlotItemSelectWindow::Init(const DecorationItemSlot& slot) {
    itemPrice_ = slot.price;
    itemRewardXp_ = slot.rewardXp;
    slotID_ = slot.slotID;
    nCurrentSlotIdx_ = slot.SlotIndex();
    MakeEffects();
    iconName_->SetText(ShownNames::OfSlot(slot.slotID, slot.itemName));
    iconPrice_->SetText(GlobalFunctions::GetAmountWithComma(slot.price));
    engine::SpriteLibrary& sprites = engine::App::Instance()->Sprites();
    // The shorter of the two lists sets the count, so neither is read past its end.
    for (size_t i = 0; i < std::min(slot.itemList.size(), imageSelectable_.size()); ++i)
        imageSelectable_[i]->SetSprite(
            sprites.Find(slot.episodeAtlas, GlobalFunctions::GetSlotImageIconName(slot.itemList[i].itemID)));
    // An empty slot previews its first variant at once, by the same path as a tap. A furnished one
    // keeps showing what stands there until the player taps another.
    if (!slot.IsPlaced()) OnSelectObject(0);
}

// The variant must have a button, as at() throws for an index outside the list.
void UISlotItemSelectWindow::MoveMarker(int variant) {
    selectMarker_->SetParent(imageSelectableBG_.at(static_cast<size_t>(variant))->GetObject());
    selectMarker_->GetTransform().SetPosition({0, 0});
    selectMarker_->SetSiblingIndex(0);
    // If variant 1 stands there, looking at 1 passes false and looking at 2 passes true. For an
    // empty slot placed_ is -1, and so even variant 0 passes true.
    SetReady(*confirmButton_, variant != placed_);
}

void UISlotItemSelectWindow::OnSelectObject(int variant) {
    if (!currentSelectAction_)
        return Debug::LogError("현재 선택 슬롯 액션이 null일 수 없음. 체크. " + std::to_string(variant));
    MoveMarker(variant);
    // The copy is called and not the member: a receiver that closes the window empties the member,
    // which would destroy the function while it runs.
    const auto report = currentSelectAction_;
    report(variant);
}

void UISlotItemSelectWindow::OnConfirmButton() {
    if (!currentSelectAction_) return;  // a second press while it goes
    if (funds_->EnoughGold(itemPrice_)) return Pay();
    // With a price of 500 and 320 gold the view is told 180. The purchase is then cancelled, so
    // the player has to open the slot again after getting more.
    if (UIViewCoinMore::Instance) UIViewCoinMore::Instance->ShowMissing(itemPrice_ - funds_->Gold().Value());
    OnCancelButton();
}

// Gold is taken and experience added before the report goes out, so its receiver already works
// with the new amounts. OnConfirmButton has checked the gold; nothing here checks it again.
void UISlotItemSelectWindow::Pay() {
    funds_->UseGold(itemPrice_, CoinSpent::ETC);
    Invalidate::Publish(Invalidate::TargetType::Gold);
    levels_->AddExp(itemRewardXp_);
    Invalidate::Publish(Invalidate::TargetType::Exp);
    // Told only once: the room may be complete with this, and its story begins before the report returns.
    const auto report = std::exchange(currentSelectAction_, nullptr);
    report(SlotReport::Confirmed);
    AppEventManager::LogEvent_Setting_Prop(slotID_);
    Close(true);
}

// The report goes out while the window still counts as open and the callback is still set; Close
// clears both afterwards. After a payment the callback is gone, so a late cancel reports nothing.
void UISlotItemSelectWindow::OnCancelButton() {
    const auto report = currentSelectAction_;
    if (report) report(SlotReport::Cancelled);
    Close(false);
}

void UISlotItemSelectWindow::Close(bool confirmed) {
    if (!isOpen_) return;
    // Cleared before anything is told, so a call that comes back here from the steps below ends at
    // the check above.
    isOpen_ = false;
    UIClose();
    HudKeys::Pop(HudKeys::SlotWindow);
    currentSelectAction_ = nullptr;
    SlideOut();
    RemoveCloseButtonEvent();
    SignalManager<bool>::Notify(SignalTypes::CLOSE_SLOT_WINDOW, confirmed);
}

// With the window open for slot 3, asking about 3 gives true. Asking about 5 cancels it, which
// reports to the owner of slot 3, and gives false.
bool UISlotItemSelectWindow::IsOpen(int slotIndex) {
    if (isOpen_ && nCurrentSlotIdx_ != slotIndex) OnCancelButton();
    return isOpen_;
}

void UISlotItemSelectWindow::PlayOpenAnimation(const Action& endAnimation) {
    engine::Object& panel = *goUIObjects_;
    panel.Need<engine::CanvasGroup>().SetInteractable(true);
    // A slide out that is still running would go on to deactivate the panel that has just been
    // opened again.
    engine::KillTweens(panel);
    // Starts one panel height below the resting place: at rest 100 and height 400 it starts from
    // -300.
    panel.GetTransform().SetPosition({0, restHeight_ - panel.GetTransform().Size().y});
    engine::MoveYTo(panel, restHeight_, SlideSeconds).SetEase(engine::Ease::OutBack);
    // Called as the slide begins, not when it has ended.
    if (endAnimation) endAnimation();
}

// Input goes off at once, so the leaving panel takes no more taps. It stays active for the 0.25 *
// 0.6 = 0.15 seconds of the slide and is switched off at the end.
void UISlotItemSelectWindow::SlideOut() {
    engine::Object& panel = *goUIObjects_;
    panel.Need<engine::CanvasGroup>().SetInteractable(false);
    engine::KillTweens(panel);
    engine::MoveYTo(panel, restHeight_ - panel.GetTransform().Size().y, SlideSeconds * 0.6f)
        .SetEase(engine::Ease::InQuad)
        .OnComplete([&panel] { panel.SetActive(false); });
}

// ImageSelectable and ImageSelectableBG are matched by index: entry i of both belongs to variant
// i, so they must be listed in the same order.
void UISlotItemSelectWindow::Members(base::MembersOf<UISlotItemSelectWindow>& list) {
    list.Add("ImageSelectable", &UISlotItemSelectWindow::imageSelectable_)
        .Add("ImageSelectableBG", &UISlotItemSelectWindow::imageSelectableBG_)
        .Add("SelectMarker", &UISlotItemSelectWindow::selectMarker_)
        .Add("UIObjects", &UISlotItemSelectWindow::goUIObjects_)
        .Add("OpenEffectPos", &UISlotItemSelectWindow::openEffectPos_)
        .Add("CloseEffectPos", &UISlotItemSelectWindow::closeEffectPos_)
        .Add("CloseObject", &UISlotItemSelectWindow::closeObject_)
        .Add("IconName", &UISlotItemSelectWindow::iconName_)
        .Add("IconPrice", &UISlotItemSelectWindow::iconPrice_)
        .Add("ConfirmButton", &UISlotItemSelectWindow::confirmButton_);
}
ENGINE_COMPONENT(UISlotItemSelectWindow)

}  // namespace QX

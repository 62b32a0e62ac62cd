/*
 * Represents one place for furniture in the room, with its picture, its marks and its price. Init
 * ties it to the slot's data, the shared selection window and the cutscene, then builds the states
 * and picks the first from the data. A tap is only reported to the owner; ClickCurrentState is
 * what lets the current state act. Reports from the window pass through OnSelectObject to
 * whichever state listens, and a confirmed choice goes through StoreSelection into the user's
 * data. SetSlotAsDefaultState can be called at any time to return to what the data says.
 */
#include "game/episode/slot/ui_episode_slot_item.h"

#include "base/scheduler.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/data/episode/global_functions.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"
#include "game/episode/cutscene/ui_cutscene.h"
#include "game/episode/episode_sounds.h"
#include "game/episode/panel/particle_pool_manager.h"
#include "game/episode/shown_names.h"
#include "game/episode/slot/ui_drag_drop.h"
#include "game/episode/slot/ui_slot_item_select_window.h"
#include "game/episode/slot/ui_slot_out_of_boundary_checker.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/lobby_places.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/misc/scene_pool.h"
#include "game/util/debug.h"

namespace QX {

using enum EnumEpisodeSlotState;

void UIEpisodeSlotItem::Construct(base::Container& scene) {
    UIObjectWithEffectBase::Construct(scene);
    userData_ = &scene.Resolve<UserData>();
    places_ = &scene.Resolve<LobbyPlaces>();
    // The furniture and the mark above it act as one button.
    Subscriptions() +=
        Merge(slotButton_->Clicks(), iconButton_->Clicks()).Subscribe([this](base::Unit) { OnClickIcon(); });
    Subscriptions() += places_->Place().Subscribe([this](LobbyPlace) { ShowIconObject(); });
}

// On the grounds and on boards nothing of the room may show, the marks above it neither; a talk needs no
// marks.
void UIEpisodeSlotItem::ShowIconObject() {
    const bool isRoomSeen = places_->Place().Value() == LobbyPlace::Room;
    // uiCutscene_ is empty until Init, and again once PlayCutscene has dropped it, hence the test.
    iconObject_->SetActive(isRoomSeen && !(uiCutscene_ && uiCutscene_->IsPlaying()));
}

// Meant to run once for each item, since it adds states and a subscription. The slot is kept as a
// pointer and must outlive the item. Choosing the default state comes last, because it needs the
// slot, the owner and the states.
void UIEpisodeSlotItem::Init(DecorationItemSlot& slot, UISlotItemSelectWindow& window, UICutscene& cutscene,
                             int listIndex, SlotOwner owner) {
    mySlotInfo_ = &slot;
    uiSlotItemSelectWindow_ = window;
    uiCutscene_ = cutscene;
    Subscriptions() += cutscene.Playing().Subscribe([this](bool) { ShowIconObject(); });
    slotItemListIndex_ = listIndex;
    owner_ = std::move(owner);
    GetTransform().SetPosition({slot.iconPos[0], slot.iconPos[1]});
    textItemName_->SetText(ShownNames::OfSlot(slot.slotID, slot.itemName));
    textPrice_->SetText(GlobalFunctions::GetAmountWithComma(slot.price));
    priceTag_->SetActive(slot.price > 0);
    // Category 0 is shown as 3. The change is written into the slot itself, so other readers of
    // the same slot see 3 as well.
    if (slot.slotCategory == 0) slot.slotCategory = 3;
    const std::string icon = GlobalFunctions::GetSlotTypeImageName(slot.slotCategory);
    // If the atlas has no such sprite, both icons keep the one they have.
    if (const engine::Sprite* sprite = engine::App::Instance()->Sprites().Find(slotAtlas_, icon)) {
        slotIcon_->SetSprite(sprite);
        slotIconDrag_->SetSprite(sprite);
    }
    MakeStates();
    KeepIconInSight();
    SetSlotAsDefaultState(false);
}

// The states keep a reference to this item, and the constructor of UISlot_IconSelectConfirm
// already searches its children, so goIconSelectable_ has to be bound by now.
void UIEpisodeSlotItem::MakeStates() {
    fsm_.AddState(std::make_unique<UISlot_NotActivated>(*this));
    fsm_.AddState(std::make_unique<UISlot_IconActivated>(*this));
    fsm_.AddState(std::make_unique<UISlot_IconSelectConfirm>(*this));
    fsm_.AddState(std::make_unique<UISlot_ItemSelectable>(*this));
    fsm_.AddState(std::make_unique<UISlot_ItemSelected>(*this));
}

void UIEpisodeSlotItem::KeepIconInSight() {
    engine::Transform& place = goIconGroup_->GetTransform();
    // Back to the origin first, so that the check starts from the natural place and not from an
    // earlier correction.
    place.SetPosition({0, 0});
    if (UISlotOutOfBoundaryChecker::Instance)
        place.SetWorldPosition(UISlotOutOfBoundaryChecker::Instance->CheckOutOfBoundary(place));
    currentIconGroupPos_ = place.WorldPosition();
}

// Before the first ChangeState there is no state, which counts as NotActivated.
EnumEpisodeSlotState UIEpisodeSlotItem::CurrentState() const {
    return fsm_.CurrentState() ? static_cast<EnumEpisodeSlotState>(fsm_.CurrentState()->StateID())
                               : NotActivated;
}

// Null only switches the image off: the last sprite and the size of the button remain, and
// ShowPictureIfAny relies on the sprite still being there. A sprite of 200 by 100 gives a button
// of 160 by 80.
void UIEpisodeSlotItem::ShowPicture(const engine::Sprite* sprite) {
    decorationImage_->SetEnabled(sprite != nullptr);
    if (!sprite) return;
    decorationImage_->SetSprite(sprite);
    decorationImage_->SetNativeSize();
    // Furniture stands close together: the middle of each answers to the finger.
    constexpr float share = 0.8f;
    slotButton_->GetTransform().SetSizeDelta(sprite->NativeSize() * share);
}

// Puts the stored picture back, which also undoes a preview, and then takes the first state that
// fits: NotActivated for a demolition slot without a picture, ItemSelected for a bought one,
// NotActivated if the owner does not allow placing yet, otherwise IconActivated. The order
// matters, as a bought slot must not be asked whether it can be placed.
void UIEpisodeSlotItem::SetSlotAsDefaultState(bool setDisable) {
    if (!mySlotInfo_) return Debug::LogError("this.mySlotInfo is null");
    // Switches the whole object, animated children included, while ShowPicture switches only the
    // image on it.
    decorationImage_->GetObject().SetActive(mySlotInfo_->use != 0);
    const engine::Sprite* const sprite = mySlotInfo_->GetSlotDecorationImage();
    const bool isAnimated = SpawnAnimatedObject(mySlotInfo_->GetCurrentSelectedItemIdx());
    ShowPicture(sprite);
    if (!sprite && mySlotInfo_->IsDemolitionSlot()) return ChangeState(NotActivated);
    if (!sprite && !isAnimated) ClearAllAnimatedObj();
    if (IsPurchaced()) return ChangeState(ItemSelected);
    // Called without a test, as is OnSelected, so the owner has to supply both. OnCancelSlotItem
    // and OnGetNewPosition may be left empty.
    if (!owner_.OnAbleToBePlaced(mySlotInfo_->slotID)) return ChangeState(NotActivated);
    ChangeState(IconActivated);
    // Only a slot that shows its mark gets this far; the other outcomes have returned above.
    ShowHideObjectIcon(setDisable);
    SetIconPosition();
}

void UIEpisodeSlotItem::OnClickIcon() {
    EpisodeSounds::Click();
    // An inactive slot reports -1 in place of its list index, so the owner can tell the tap from a
    // choice. The state does not change here.
    owner_.OnSelected(CurrentState() == NotActivated ? -1 : slotItemListIndex_);
}

void UIEpisodeSlotItem::ClickCurrentState() {
    if (CurrentState() == NotActivated) return;
    UIOpen();
    fsm_.OnClickCurrentState();
}

bool UIEpisodeSlotItem::IsNowSelected() const {
    return CurrentState() == IconSelectConfirm || CurrentState() == ItemSelectable;
}

void UIEpisodeSlotItem::OpenSelectWindow() {
    // The window reports to the item and not to a state, so the callback stays valid while states
    // come and go.
    uiSlotItemSelectWindow_->OpenSlotItemSelectWindow(*mySlotInfo_,
                                                      [this](int index) { OnSelectObject(index); });
}
void UIEpisodeSlotItem::CloseSelectWindow() {
    uiSlotItemSelectWindow_->OnCancelButton();
}
bool UIEpisodeSlotItem::IsOpenSelectWindow() {
    return uiSlotItemSelectWindow_->IsOpen(mySlotInfo_->SlotIndex());
}

void UIEpisodeSlotItem::OnSelectObject(int index) {
    // The state that listens may leave meanwhile, and take its receiver along.
    const auto receiver = onSelectWindowSelectionEvent_;
    if (receiver) receiver(index);
    // Everything that is not a confirmation ends here with the short selection effect.
    if (index != SlotReport::Confirmed) return PlayObjectSelectEffect();
    // The receiver has run by now, so the count is read after StoreSelection has had its turn.
    EpisodeSounds::Furnish(userData_->Episode->GetPlacedSlotCount());
    PlayCloseAnimation({});
    PlayInstallCompletedEffect();
}

void UIEpisodeSlotItem::StoreSelection(int variant) {
    // PlayCutscene asks whether the slot is bought, so it has to run before the choice is stored.
    // Its answer sets the price: a slot priced 500 passes on 500 if the cutscene starts, and 0 if
    // it was bought before.
    const int price = PlayCutscene(SlotReport::Confirmed) ? mySlotInfo_->price : 0;
    userData_->Episode->SetCurrentEpisodeSlotItem(mySlotInfo_->SlotIndex(), variant, price,
                                                  mySlotInfo_->SlotVersion(), owner_.OnConfirmSlotItem);
}

void UIEpisodeSlotItem::CancelSelect() {
    if (owner_.OnCancelSlotItem) owner_.OnCancelSlotItem();
}

// A preview only: nothing is stored, and SetSlotAsDefaultState brings the stored picture back. A
// variant without a picture hides the image and plays no animation.
void UIEpisodeSlotItem::SetSlotImage(int variant) {
    const engine::Sprite* const sprite = mySlotInfo_->GetSlotDecorationImage(variant);
    ShowPicture(sprite);
    if (sprite) PlayOpenAnimation({});
}

void UIEpisodeSlotItem::ShowPictureIfAny() {
    if (decorationImage_->GetSprite() && mySlotInfo_->GetSlotDecorationImage())
        decorationImage_->SetEnabled(true);
}

// True only if a copy now stands there. Without a path, whatever is there stays; with one, the old
// copy goes first, so that two never overlap.
bool UIEpisodeSlotItem::SpawnAnimatedObject(int variant) {
    const std::string* const path = mySlotInfo_->TryGetAnimationObj(variant);
    if (!path) return false;
    ClearAllAnimatedObj();
    engine::Object* const copy = ScenePool::Spawn(*path, decorationImage_->GetObject());
    if (copy) copy->GetTransform().SetPosition({0, 0});
    return copy != nullptr;
}

void UIEpisodeSlotItem::ClearAllAnimatedObj() {
    // The loop ends only because Destroy takes the child from its parent at once; with a delayed
    // removal the count would never fall.
    engine::Object& parent = decorationImage_->GetObject();
    while (parent.ChildCount() > 0) parent.Child(0).Destroy();
}

// Out of reach while it waits: a finger there means what lies behind.
void UIEpisodeSlotItem::ShowMarks(bool activated, bool selectable) {
    goIconActivated_->SetActive(activated);
    goIconSelectable_->SetActive(selectable);
    // A demolition slot that has been bought has nothing left to tap.
    const bool isGone = IsPurchaced() && mySlotInfo_->IsDemolitionSlot();
    // Reads the current state, so a state that calls this from OnEnter must already be the current
    // one.
    slotButton_->GetObject().SetActive(CurrentState() != NotActivated && !isGone);
}

void UIEpisodeSlotItem::SetIconPosition() {
    if (!owner_.OnGetNewPosition) return;
    const engine::Vec2 position = owner_.OnGetNewPosition(mySlotInfo_->slotID);
    // A zero vector stands for no new position and leaves the icons where KeepIconInSight put
    // them.
    if (position != engine::Vec2{}) goIconGroup_->GetTransform().SetWorldPosition(position);
}

bool UIEpisodeSlotItem::PlayCutscene(int) {
    // Dropped for good: once a slot is found to be bought, later calls return false as well.
    if (IsPurchaced()) uiCutscene_ = nullptr;
    if (!uiCutscene_ || !mySlotInfo_->cutscene) return false;
    AppEventManager::LogEvent_Setting_Prop(mySlotInfo_->slotID);
    // The scene gets its content before it opens, and the step that ends in the owner's
    // confirmation is added last.
    uiCutscene_->SetCutSceneInfo(*mySlotInfo_->cutscene);
    uiCutscene_->UIOpen();
    uiCutscene_->AddNextOrPlay({*this, "Confirm", owner_.OnConfirmSlotItem});
    return true;
}

// Takes the first one among the children of the selectable mark. Null is possible, and the state
// that asks logs it and goes on without dragging.
UIDragDrop* UIEpisodeSlotItem::FindDragDrop() const {
    const auto found = goIconSelectable_->AllInChildren<UIDragDrop>();
    return found.empty() ? nullptr : found.front();
}

void UIEpisodeSlotItem::PlayForASecond(const engine::Template* effect) {
    if (!ParticlePoolManager::Instance) return;
    UIEffectPlayer* const player = ParticlePoolManager::Instance->PlayParticle(effect, GetObject(), false);
    if (!player) return;
    // The timer is kept in the item's subscriptions. It holds the effect by Ref and tests it,
    // because the effect may be gone before the second is over.
    Subscriptions() +=
        base::Scheduler::Current().After(1, base::TimeKind::Scaled, [effect = engine::Ref(player)] {
            if (effect) effect->StopEffect(true);
        });
}

engine::Object* UIEpisodeSlotItem::SpawnSelectEffect(engine::Object& parent) {
    ParticlePoolManager* const effects = ParticlePoolManager::Instance.Get();
    // Without the pool there is no effect; the caller keeps null, and UIDragDrop skips it.
    return effects ? effects->Spawn(effects->FX_SlotIconSelect, parent) : nullptr;
}
void UIEpisodeSlotItem::PlayObjectSelectEffect() {
    // The test is needed here although PlayForASecond makes it too, since the effect is read from
    // the instance before that call.
    if (ParticlePoolManager::Instance) PlayForASecond(ParticlePoolManager::Instance->Particle_Selected);
}
void UIEpisodeSlotItem::PlayInstallCompletedEffect() {
    if (ParticlePoolManager::Instance)
        PlayForASecond(ParticlePoolManager::Instance->Particle_Install_Completed);
}
void UIEpisodeSlotItem::PlayClearedAway() {
    EpisodeSounds::ClearAway();
    if (ParticlePoolManager::Instance) PlayForASecond(ParticlePoolManager::Instance->Particle_Install);
}

// Shows the room as it was before furnishing: the default picture where there is one, otherwise
// nothing at all. SetForEpisodeClearEffectShow is its counterpart and brings the chosen variant
// back.
void UIEpisodeSlotItem::SetForEpisodeClearEffectHide() {
    const engine::Sprite* const before = mySlotInfo_->GetDefaultDecorationImage();
    if (before && !mySlotInfo_->IsDemolitionSlot())
        ShowPicture(before);
    else
        GetObject().SetActive(false);
}

void UIEpisodeSlotItem::SetForEpisodeClearEffectShow() {
    // Demolition slots stay hidden, as what stood there has been cleared away.
    if (mySlotInfo_->IsDemolitionSlot()) return;
    // Only a slot with a default picture had its image swapped; the others were hidden whole and
    // still carry the right one.
    if (mySlotInfo_->hasDefaultImage) ShowPicture(mySlotInfo_->GetSlotDecorationImage());
    GetObject().SetActive(true);
}

// slotAtlas_ has to be bound before Init, which looks up the icon in it.
void UIEpisodeSlotItem::Members(base::MembersOf<UIEpisodeSlotItem>& list) {
    list.Add("IconGroup", &UIEpisodeSlotItem::goIconGroup_)
        .Add("IconActivated", &UIEpisodeSlotItem::goIconActivated_)
        .Add("IconSelectable", &UIEpisodeSlotItem::goIconSelectable_)
        .Add("IconObject", &UIEpisodeSlotItem::iconObject_)
        .Add("SlotIcon", &UIEpisodeSlotItem::slotIcon_)
        .Add("SlotIconDrag", &UIEpisodeSlotItem::slotIconDrag_)
        .Add("DecorationImage", &UIEpisodeSlotItem::decorationImage_)
        .Add("SlotButton", &UIEpisodeSlotItem::slotButton_)
        .Add("IconButton", &UIEpisodeSlotItem::iconButton_)
        .Add("TextItemName", &UIEpisodeSlotItem::textItemName_)
        .Add("TextPrice", &UIEpisodeSlotItem::textPrice_)
        .Add("PriceTag", &UIEpisodeSlotItem::priceTag_)
        .Add("SlotAtlas", &UIEpisodeSlotItem::slotAtlas_);
}
ENGINE_COMPONENT(UIEpisodeSlotItem)

}  // namespace QX

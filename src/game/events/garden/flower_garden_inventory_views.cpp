/*
 * Draws the stacks of the garden bag and turns taps and drags into changes of it. The view creates
 * one item for each filled slot when it is shown, and each item remembers its slot number. A
 * gesture calls the bag, and the bag's signals then bring the items up to date: a change refreshes
 * picture and count, a swap gives the items new slot numbers and sends them gliding. An item whose
 * stack is used up destroys its own object.
 */
#include "game/events/garden/flower_garden_inventory_views.h"

#include <algorithm>

#include "engine/core/app.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/boardview/board/canvas_raycast_util.h"
#include "game/boardview/info/item_picture.h"
#include "game/sound/play_sfx.h"
#include "game/ui/hud/flights/get_effect_manager.h"

namespace QX {

static constexpr float MoveSeconds = 0.4F, DespawnSeconds = 0.2F;
static constexpr float FollowSpeed = 25;  // of the way to the finger in a second

// --- FlowerGardenInventoryItem --------------------------------------------------------------------------

void FlowerGardenInventoryItem::Construct(base::Container& scene) {
    // These have to be resolved before SetInfo runs, because it reads the bag at once.
    bag_ = &scene.Resolve<FlowerGardenInventoryManager>();
    boards_ = &scene.Resolve<MergeBoardManager>();
    effects_ = &scene.Resolve<GetEffectManager>();
    Subscriptions() +=
        bag_->ObservableChanged().BatchFrame().Subscribe([this](base::Unit) { InfoValidate(); });
    Subscriptions() +=
        bag_->ObservableSwap().Subscribe([this](const auto& places) { OnSwap(places.first, places.second); });
}

void FlowerGardenInventoryItem::SetInfo(UIViewFlowerGardenInventory& view, int slot) {
    view_ = &view;
    slot_ = slot;
    InfoValidate();
    MoveOwnerSlot(true);
}

void FlowerGardenInventoryItem::InfoValidate() {
    const IFlowerBag::Content content = bag_->GetSlot(slot_);
    // An emptied slot leaves the last picture and count standing, so a stack that has merged away
    // still looks right while it shrinks.
    if (content.Count == 0) return;
    ItemPicture::Set(imageIcon_.Get(), content.Type);
    textCount_->SetText(std::to_string(content.Count));
}

void FlowerGardenInventoryItem::OnSwap(int first, int second) {
    if (slot_ != first && slot_ != second) return;
    // After a swap of 2 and 5, the item at 2 takes 5 and the item at 5 takes 2. If one of the
    // slots was empty, only one item answers.
    slot_ = slot_ == first ? second : first;
    InfoValidate();
    MoveOwnerSlot(false);
}

void FlowerGardenInventoryItem::MoveOwnerSlot(bool immediate) {
    // An earlier glide would otherwise go on pulling the item towards its old place.
    engine::KillTweens(GetObject());
    const engine::Vec2 place = view_->PlaceOf(slot_);
    if (immediate)
        GetTransform().SetPosition(place);
    else
        engine::MoveTo(GetObject(), place, MoveSeconds).SetEase(engine::Ease::OutQuad);
}

// --- Tapping

void FlowerGardenInventoryItem::OnPointerClick(engine::PointerEvent&) {
    if (!enable_) return;
    PlaySfx(SFX::qx_common_click);
    Pop();
}

void FlowerGardenInventoryItem::Pop() {
    // A copy taken before the removal: type and count are still needed below, when the slot may
    // already be empty.
    const IFlowerBag::Content content = bag_->GetSlot(slot_);
    auto* const board = boards_->BoardContainer().Value();
    // With no board there is no cell either, so that case ends in the same message as a full
    // board.
    const auto cell = board ? board->SlotManager().GetEmptyAnyRandom() : std::nullopt;
    if (content.Count < 1) return;
    if (!cell) return TellBoardIsFull();
    // The flower is put on the board before it leaves the bag; both returns above come earlier, so
    // a refused tap costs nothing.
    board->ItemContainerManager().CreateByInventory(MergeItemLocalFactory::CreateDefault(content.Type),
                                                    *cell);
    bag_->RemoveItem(slot_, 1);
    effects_->PopFlowerInventory(content.Type, GetTransform().WorldPosition());
    PlaySfx(SFX::qx_inven_out);
    // That was the last flower. InfoValidate merely skips empty slots, so the object has to be
    // removed here.
    if (content.Count == 1) GetObject().Destroy();
}

// --- Dragging

void FlowerGardenInventoryItem::OnBeginDrag(engine::PointerEvent&) {
    // Stops a glide still under way, which would compete with the finger for the position.
    engine::KillTweens(GetObject());
    GetObject().MoveToFront();
}

void FlowerGardenInventoryItem::OnDrag(engine::PointerEvent& event) {
    if (!enable_) return;
    const engine::Vec2 here = GetTransform().WorldPosition();
    // Covers a share of the remaining distance, scaled by frame time. A frame of 0.02 s gives 0.02
    // * 25 = 0.5, half the way; from 0.04 s on the share is capped at 1, so the item lands on the
    // finger and never beyond it.
    const float share =
        std::clamp(static_cast<float>(engine::App::Instance()->DeltaTime()) * FollowSpeed, 0.0F, 1.0F);
    GetTransform().SetWorldPosition(here + (event.position - here) * share);
}

void FlowerGardenInventoryItem::OnEndDrag(engine::PointerEvent& event) {
    using Place = FlowerGardenInventorySlot;
    if (!enable_) return;
    // A canceled drag must not change the bag, so the item only glides home.
    if (event.canceled) return MoveOwnerSlot(false);
    const engine::Transform& own = GetTransform();
    // Half the width as it appears on screen: a width of 100 at scale 2 gives 100.
    const float size = own.Size().x * own.WorldScale().x / 2;
    const auto near = CanvasRaycastUtil::Raycasts<Place>(event.position, size, GetObject());
    // The item trails behind the finger, so the two can be over different pots. What lies near the
    // finger decides; the item's own position is asked only when nothing is found there.
    DropTo(!near.empty() ? near.front()
                         : CanvasRaycastUtil::Raycast<Place>(own.WorldPosition(), GetObject()));
}

void FlowerGardenInventoryItem::DropTo(const FlowerGardenInventorySlot* place) {
    if (!place || place->SlotIndex() == slot_) return MoveOwnerSlot(false);
    const int target = place->SlotIndex();
    // Covers an empty target too, since IsSameType is false for one. No motion is started here:
    // the swap signal reaches OnSwap, which moves the items.
    if (!bag_->IsSameType(slot_, target)) return bag_->Swap(slot_, target);
    // A result means that some flowers stayed behind, so the stack still exists and returns to its
    // pot. No result means that all went over and only the picture is left to clear away.
    if (bag_->Merge(slot_, target)) return MoveOwnerSlot(false);
    base::Start(GetLife(), MoveAndDespawn(target));
}

base::Task<> FlowerGardenInventoryItem::MoveAndDespawn(int target) {
    // The flowers already belong to the other stack, so taps and drops must be ignored from here
    // on.
    enable_ = false;
    engine::KillTweens(GetObject());
    engine::MoveTo(GetObject(), view_->PlaceOf(target), DespawnSeconds);
    // Only the shrinking is awaited; the move takes the same 0.2 s, so both are finished when the
    // object goes.
    co_await engine::ScaleTo(GetObject(), 0, DespawnSeconds).End();
    GetObject().Destroy();
}

// --- UIViewFlowerGardenInventory ------------------------------------------------------------------------

void UIViewFlowerGardenInventory::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    scene_ = &scene;
}

engine::Vec2 UIViewFlowerGardenInventory::PlaceOf(int slot) const {
    // A slot without a pot yields the zero position. The result is a local position that
    // MoveOwnerSlot sets as such, so pots and stacks need matching coordinates.
    const auto found = std::ranges::find(slots_, slot, [](const auto& place) { return place->SlotIndex(); });
    return found == slots_.end() ? engine::Vec2{} : (*found)->GetTransform().Position();
}

void UIViewFlowerGardenInventory::OnStartShow() {
    UIViewBase::OnStartShow();
    CreateItems();
}

void UIViewFlowerGardenInventory::CreateItems() {
    // The view can be shown repeatedly, and items from the last time would double the stacks.
    for (auto* const old : transItemParent_->AllInChildren<FlowerGardenInventoryItem>(true))
        old->GetObject().Destroy();
    const std::vector<int> filled = scene_->Resolve<FlowerGardenInventoryManager>().GetAllExistSlot();
    textHint_->SetTerm(filled.empty() ? "UIFlowerGardenInventory_Empty" : "UIFlowerGardenInventory_Hint");
    for (const int slot : filled)
        GetScene()
            .GetApp()
            .Templates()
            .Instantiate(*item_, *transItemParent_, scene_)
            .Need<FlowerGardenInventoryItem>()
            .SetInfo(*this, slot);
}

// --- Fields ---------------------------------------------------------------------------------------------

void FlowerGardenInventorySlot::Members(base::MembersOf<FlowerGardenInventorySlot>& list) {
    list.Add("SlotIndex", &FlowerGardenInventorySlot::slotIndex_);
}
void FlowerGardenInventoryItem::Members(base::MembersOf<FlowerGardenInventoryItem>& list) {
    list.Add("ImageIcon", &FlowerGardenInventoryItem::imageIcon_)
        .Add("TextCount", &FlowerGardenInventoryItem::textCount_);
}
void UIViewFlowerGardenInventory::Members(base::MembersOf<UIViewFlowerGardenInventory>& list) {
    // The layout reaches the fields through these names; no other code in the class assigns them.
    list.Add("Item", &UIViewFlowerGardenInventory::item_)
        .Add("ItemParent", &UIViewFlowerGardenInventory::transItemParent_)
        .Add("Slots", &UIViewFlowerGardenInventory::slots_)
        .Add("TextHint", &UIViewFlowerGardenInventory::textHint_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(FlowerGardenInventorySlot)
ENGINE_COMPONENT(FlowerGardenInventoryItem)
ENGINE_COMPONENT(UIViewFlowerGardenInventory)

}  // namespace QX

/*
 * Turns clicks and drags on a view into selection, taps and feedback. A click or the start of a
 * drag asks the shared ItemSelectManager to select the item. Its answer comes back as PropSelect,
 * which the tap, the frame and the pulse read instead of keeping a selection of their own. Most
 * subscriptions are made in Construct and outlive the item, so they ask the facade for the current
 * one each time; those of the tap end with the item.
 */
#include "game/boardview/item/facade_touch.h"

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/members.h"
#include "game/board/board_services.h"
#include "game/board/messages.h"
#include "game/board/services/item_select_manager.h"
#include "game/boardview/board/board_slot_manager.h"
#include "game/boardview/item/facade_drag.h"
#include "game/util/reactive_extensions.h"

namespace QX::ItemView {

void MonoFacadeTouch::Members(base::MembersOf<MonoFacadeTouch>& list) {
    list.Add("Graphic", &MonoFacadeTouch::graphic_);
}
ENGINE_COMPONENT(MonoFacadeTouch)
ENGINE_COMPONENT(FacadeClick)

void FacadeSelect::Construct(base::Container& scene) {
    selection_ = &scene.Resolve<ItemSelectManager>();
    const auto select = [this](base::Unit) { Select(); };
    Subscriptions() += Facade().Part<FacadeClick>().OnClick().Subscribe(select);
    Subscriptions() += Facade().Part<FacadeFacadeDragAndDrop>().ObservableDragBegin().Subscribe(select);
    // Either side can change the answer: another item is selected, or this view gets another item.
    // Both values are read afresh, whichever of them fired.
    Subscriptions() += Merge(selection_->Select().AsObservable(), Facade().PropItemContainer().AsObservable())
                           .Subscribe([this](ItemContainer*) {
                               const ItemContainer* const item = Facade().GetItemContainer();
                               // The check for an item matters: an empty view and an empty
                               // selection are both null and would otherwise count as a match.
                               propSelect_.SetValue(item && item == selection_->Select().Value());
                           });
}

void FacadeSelect::Select() {
    ItemContainer* const item = Facade().GetItemContainer();
    if (item && !item->Services().IsBoardEditor && item->ItemLocal()->Visibility == ItemVisibility::Visible)
        selection_->SetSelect(item);
}
ENGINE_COMPONENT(FacadeSelect)

void MonoFacadeTap::Initialize(ItemContainer& item, const ItemSpawnInfo&) {
    auto* const tap = item.TryResolve<IItemTap>();
    // An item that cannot be tapped hides the mark and subscribes to nothing, so clicks on it do
    // no more than select.
    if (!tap) return GetObject().SetActive(false);
    // The view may come from an item that was selected when it left.
    wasSelected_ = false;
    const auto& selected = Facade().Part<FacadeSelect>().PropSelect();
    base::SubscriptionBag& bag = Facade().Disposable();
    bag += tap->PossibleTap().Subscribe([this](bool possible) { GetObject().SetActive(possible); });
    // On the first click PropSelect turns true at once, but wasSelected_ follows only with the
    // frame's batch, so that click finds false whichever subscriber runs first. A click in a later
    // frame finds true and taps.
    bag += WithoutValue(selected.AsObservable()).BatchFrame().Subscribe([this, &selected](base::Unit) {
        wasSelected_ = selected.Value();
    });
    // The raw tap pointer is good only as long as the item, which is why this goes into the item's
    // bag and not into Subscriptions().
    bag += Facade().Part<FacadeClick>().OnClick().Subscribe([this, tap](base::Unit) {
        if (wasSelected_) tap->Tap();
    });
}
ENGINE_COMPONENT(MonoFacadeTap)

void MonoFacadeSelectIndicator::Construct(base::Container& scene) {
    slots_ = &scene.Resolve<BoardSlotManager>();
    const auto& selected = Facade().Part<FacadeSelect>().PropSelect();
    const auto& drag = Facade().Part<FacadeFacadeDragAndDrop>();
    // Takes whatever the source sends and ignores it: what counts is the selection at that moment.
    // After a drag the frame thus returns only if the item is still selected.
    const auto redraw = [this, &selected](const auto&) { Select(selected.Value()); };
    Subscriptions() += selected.Subscribe(redraw);
    Subscriptions() += drag.ObservableDragEnd().Subscribe(redraw);
    Subscriptions() += drag.ObservableDragBegin().Subscribe([this](base::Unit) { Select(false); });
    Subscriptions() += base::Receive<ForceDirtyItemSelectIndicator>().Subscribe(redraw);
}

void MonoFacadeSelectIndicator::Select(bool selected) {
    const ItemContainer* const item = Facade().GetItemContainer();
    // An item without a cell gets no frame, even when selected.
    const auto cell = selected && item ? item->Coord().Coord() : std::nullopt;
    if (!cell) return GetObject().SetActive(false);
    GetObject().SetActive(true);
    cell_ = *cell;
    Appear(item->ItemMergeAble().PossibleMerge());
}

void MonoFacadeSelectIndicator::Appear(bool mergeAble) {
    engine::Object& frame = GetObject();
    auto& image = frame.Need<engine::Image>();
    // A redraw can come while the frame is still breathing. The old endless tween has to go, or
    // two would pull at the same scale.
    engine::KillTweens(frame);
    frame.GetTransform().SetScale(0.25f);
    engine::ScaleTo(frame, 1, 0.3f).SetEase(engine::Ease::OutBack);
    // Alpha starts at 0 here because the fade below reads its starting value from the image.
    image.SetColor(mergeAble ? engine::Color{1, 1, 1, 0} : engine::Color{0.5f, 0.5f, 0.5f, 0});
    engine::NumberTo(
        frame, [&image] { return image.GetColor().a; }, [&image](float alpha) { image.SetAlpha(alpha); }, 1,
        0.2f);
    // Then it breathes.
    engine::ScaleTo(frame, 1.06f, 0.8f)
        .SetEase(engine::Ease::InOutSine)
        .SetDelay(0.35f)
        .SetLoops(-1, engine::Loop::Yoyo);
}

void MonoFacadeSelectIndicator::OnLateUpdate() {
    // Set again every frame, because the frame is part of the view and would be carried along when
    // the view moves.
    if (cell_.IsOnBoard()) GetTransform().SetWorldPosition(slots_->Position(cell_));
}

void MonoFacadeSelectIndicator::OnDisabled() {
    engine::KillTweens(GetObject());
    cell_ = Coord::Invalid;
}
ENGINE_COMPONENT(MonoFacadeSelectIndicator)

void MonoFacadeSelectAnimation::Construct(base::Container&) {
    const auto& drag = Facade().Part<FacadeFacadeDragAndDrop>();
    // Batched so that the click has already changed the selection when it is asked, in whatever
    // order the click's subscribers run. The click that selects an item therefore pulses too.
    Subscriptions() += Facade().Part<FacadeClick>().OnClick().BatchFrame().Subscribe([this](base::Unit) {
        if (Facade().Part<FacadeSelect>().PropSelect().Value()) Pulse();
    });
    Subscriptions() += drag.ObservableDragBegin().Subscribe([this](base::Unit) { Lift(true); });
    Subscriptions() += drag.ObservableDragEnd().Subscribe([this](const auto&) { Lift(false); });
}

void MonoFacadeSelectAnimation::Pulse() {
    engine::KillTweens(GetObject());
    // A punch swings around the scale it starts from. Without the reset, quick clicks would start
    // from a swollen size and leave the item there.
    GetTransform().SetScale(1);
    engine::PunchScale(GetObject(), {0.25f, 0.25f}, 0.7f, 5, 0.5f);
}

void MonoFacadeSelectAnimation::Lift(bool lifted) {
    shadow_->SetActive(lifted);
    engine::KillTweens(GetObject());
    // Starts from the present scale with no reset, so an item dropped halfway through the lift
    // sinks back without a jump.
    engine::ScaleTo(GetObject(), lifted ? 1.15f : 1, lifted ? 0.12f : 0.2f);
}

void MonoFacadeSelectAnimation::OnDisabled() {
    engine::KillTweens(GetObject());
    GetTransform().SetScale(1);
    shadow_->SetActive(false);
}

void MonoFacadeSelectAnimation::Members(base::MembersOf<MonoFacadeSelectAnimation>& list) {
    list.Add("Shadow", &MonoFacadeSelectAnimation::shadow_);
}
ENGINE_COMPONENT(MonoFacadeSelectAnimation)

}  // namespace QX::ItemView

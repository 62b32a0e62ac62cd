#pragma once

#include "base/observable.h"
#include "engine/ui/graphic.h"
#include "engine/ui/pointer.h"
#include "game/boardview/item/item_facade.h"

namespace QX {
class ItemSelectManager;
}

// How a finger reaches an item: it clicks it, which selects it, and a click on the selected one taps it.
namespace QX::ItemView {

// Whether the view can be touched at all: not while it flies in.
class MonoFacadeTouch final : public FacadePart {
  public:
    bool Touch() const { return graphic_->RaycastTarget(); }
    void SetTouch(bool touch) { graphic_->SetRaycastTarget(touch); }
    static void Members(base::MembersOf<MonoFacadeTouch>& list);

  private:
    engine::Ref<engine::Graphic> graphic_;
};

class FacadeClick final : public FacadePart, public engine::IPointerClick {
  public:
    base::Observable<base::Unit> OnClick() const { return onClick_.AsObservable(); }
    void OnPointerClick(engine::PointerEvent&) override { onClick_.Emit(); }

  private:
    base::Subject<base::Unit> onClick_;
};

class FacadeSelect final : public FacadePart {
  public:
    const base::ReactiveProperty<bool>& PropSelect() const { return propSelect_; }
    void Construct(base::Container& scene) override;

  private:
    void Select();

    ItemSelectManager* selection_ = nullptr;
    base::ReactiveProperty<bool> propSelect_;
};

// Marks what a tap would work on now.
class MonoFacadeTap final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;

  private:
    // As it was at the end of the last frame: the click that selects an item does not tap it.
    bool wasSelected_ = false;
};

// The corners around the selected item's cell; grey ones when it cannot be merged. They stay on the cell
// while the item moves away.
class MonoFacadeSelectIndicator final : public FacadePart {
  public:
    void Construct(base::Container& scene) override;
    engine::FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void OnLateUpdate() override;
    void OnDisabled() override;

  private:
    void Select(bool selected);
    void Appear(bool mergeAble);

    IBoardSlotManager* slots_ = nullptr;
    Coord cell_ = Coord::Invalid;
};

// Answers every click on the selected item, and lifts it a little into the hand that drags it.
class MonoFacadeSelectAnimation final : public FacadePart {
  public:
    static void Members(base::MembersOf<MonoFacadeSelectAnimation>& list);
    void Construct(base::Container& scene) override;
    void OnDisabled() override;

  private:
    void Pulse();
    void Lift(bool lifted);

    engine::Ref<engine::Object> shadow_;  // of the lifted item
};

}  // namespace QX::ItemView

#pragma once

#include "engine/ui/pointer.h"
#include "game/boardview/board/drop_zone.h"
#include "game/boardview/effect/effect_in_out.h"
#include "game/boardview/item/item_facade.h"

namespace QX {
class BoardSlotManager;
class MergeBoardManager;
}  // namespace QX

namespace QX::ItemView {

class MonoFacadeMove;

// The item follows the finger that drags it, lights up what it can merge with, and ends on a drop target or
// back in its cell. It may vanish under the finger at any moment: then the gesture is over.
class FacadeFacadeDragAndDrop final : public FacadePart, public engine::IPointerDrag {
  public:
    base::Observable<base::Unit> ObservableDragBegin() const { return dragBegin_.AsObservable(); }
    // With the target; null when there was none. The item is already on its way.
    base::Observable<DropZone*> ObservableDragEnd() const { return dragEnd_.AsObservable(); }

    void Construct(base::Container& scene) override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;
    void OnDisabled() override;

  private:
    bool CanMove() const;
    void Follow(engine::Vec2 pixels);
    DropZone* TargetAt(engine::Vec2 pixels) const;
    void Hover(DropZone* target);
    void ReturnHome();

    MergeBoardManager* boards_ = nullptr;
    BoardSlotManager* slots_ = nullptr;
    MonoFacadeMove* move_ = nullptr;
    bool isDragging_ = false;
    engine::Ref<DropZone> hovered_;
    base::Subject<base::Unit> dragBegin_;
    base::Subject<DropZone*> dragEnd_;
};

// The item as a target: it merges with what is dropped on it, or makes room.
class MonoFacadeDropZone final : public DropZone {
  public:
    bool MergeAble(const engine::Object& dragged) const;
    void In(engine::Object& dragged) override;
    void Out(engine::Object& dragged) override;
    bool Drop(engine::Object& dragged) override;

    static void Members(base::MembersOf<MonoFacadeDropZone>& list);
    void Construct(base::Container& scene) override;
    void OnCreated() override { Reset(); }
    void OnDisabled() override { Reset(); }

  private:
    void Reset();
    void Swap(ItemContainer& dragged, ItemContainer& target, Coord cell);
    void StepCloser(ItemContainer& dragged, Coord cell, engine::Object& view);

    engine::Ref<EffectInOut> effectMergeAble_;
    ItemFacade* facade_ = nullptr;
    MergeBoardManager* boards_ = nullptr;
};

}  // namespace QX::ItemView

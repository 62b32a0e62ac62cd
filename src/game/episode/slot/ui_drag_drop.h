#pragma once

#include <functional>

#include "engine/core/object.h"
#include "engine/ui/pointer.h"
#include "game/episode/panel/ui_effect_player.h"

namespace QX {

// Where something is to be dropped. Its effect lights once, while the thing hovers over it.
class UIDropArea final : public engine::Component {
  public:
    bool AmIInDropArea(engine::Vec2 point);  // in the places of its parent
    void PlayEffect();
    void ReturnEffect();
    void DropSuccess() { ReturnEffect(); }
    static void Members(base::MembersOf<UIDropArea>& list);

  private:
    engine::Ref<UIEffectPlayer> effect_;
};

// A thing that is dragged onto its drop area to confirm a choice. It stands on that side of the area that
// faces the middle of the screen, and points at it.
class UIDragDrop final : public engine::Component, public engine::IPointerDrag {
  public:
    float SetPosition();               // the angle in which it points
    float CalcPosition(int quadrant);  // of the drop area: 0 upper left, then clockwise
    void SetDropSuccess(std::function<void()> action) { onDropSuccess_ = std::move(action); }
    void SetEffect(engine::Object* slotEffect, engine::Object* fingerEffect);
    void SetEffects(bool on);

    static void Members(base::MembersOf<UIDragDrop>& list);
    void OnCreated() override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

  private:
    engine::Vec2 InUnits(engine::Vec2 pixels) const;
    void Shift(engine::Vec2 way);

    engine::Ref<UIDropArea> targetDropArea_;
    engine::Ref<engine::Object> drapAreaPointer_, iconImage_, infoObject_;
    engine::Ref<engine::Object> goDragSlotEffect_, goDragFingerEffect_;
    engine::Vec2 dragBeginPosition_, dragDeltaBeginPosition_;
    std::function<void()> onDropSuccess_;
};

}  // namespace QX

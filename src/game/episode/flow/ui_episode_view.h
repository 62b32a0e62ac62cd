#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "game/data/episode/decoration_slot.h"

namespace QX {

class UIEpisodeSlotItem;

// The parent of a room's slots. On a wide screen only the middle of the room is seen: the room slides up or
// down while the window of a slot near its edge is open.
class UIEpisodeView final : public engine::Component {
  public:
    using Slots = std::vector<engine::Ref<UIEpisodeSlotItem>>;

    void ClearSlots();
    void SetMySlotList(Slots slots) { mySlotList_ = std::move(slots); }
    bool CanMoveByFactor() const;

    void OnStart() override;
    void OnDisabled() override { signals_.Clear(); }

  private:
    void CheckMoveUpAndDown(const DecorationItemSlot& slot);
    void CheckReturnDefaultPos();
    void MoveTo(float height);

    Slots mySlotList_;
    base::SubscriptionBag signals_;
};

// Scales the whole room so that its background fills every window.
class RoomFit final : public engine::Component {
  public:
    static void Members(base::MembersOf<RoomFit>& list);
    engine::FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void OnEnabled() override { Fit(); }
    void OnLateUpdate() override { Fit(); }
    base::Observable<base::Unit> Changes() const { return changes_.AsObservable(); }

  private:
    void Fit();

    engine::Vec2 picture_{1920, 2400};
    engine::Vec2 window_;
    base::Subject<base::Unit> changes_;
};

}  // namespace QX

#pragma once

#include "engine/tween/tween.h"
#include "game/board/messages.h"
#include "game/boardview/item/item_facade.h"

namespace QX {
class BoardSlotManager;
class ItemMergeHintManager;
}  // namespace QX

// How items come onto the board, and what moves them while they rest. All but FacadeSpawn leave the view's
// root alone and animate what is inside, so that a flight and a scaling can run at once.
namespace QX::ItemView {

class MonoFacadeIcon;
class MonoFacadeMove;
class MonoFacadeTouch;

class FacadeScaleAnim final : public FacadePart, public IHandlerDisposable {
  public:
    void ScaleIn() { PopIn(1); }
    void ScaleUnhidden() { PopIn(1.5f); }
    // Shrinks as what was dropped, and pops up as what came of it.
    void ScaleMerge(ItemType from, ItemType merged);
    void HandlerDispose() override { Stop(); }

    void Construct(base::Container& scene) override;

  private:
    void PopIn(float seconds);
    void Stop();  // at its end

    MonoFacadeIcon* icon_ = nullptr;
};

// Pulses while the merge hint points at the item.
class FacadeHint final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    void Construct(base::Container& scene) override;

  private:
    void SetHint(bool hinted);
    engine::Tween MakePulse();

    ItemMergeHintManager* hints_ = nullptr;
    engine::Tween pulse_;  // made for the first hint, and kept
    bool isPulsing_ = false;
};

// Is pushed away for a moment by a time skip, the nearest items first.
class FacadeEffectActivation final : public FacadePart {
  public:
    void Construct(base::Container& scene) override;
    void OnDisabled() override;

  private:
    void PushAway(const EffectItemActivation& effect);
};

// The sparks of a landing, of what comes out of the bag, and of a merge.
class MonoFacadeSpawnEffect final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void FireJump() { goJump_->SetActive(true); }
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;

    static void Members(base::MembersOf<MonoFacadeSpawnEffect>& list);
    void OnDisabled() override { Reset(); }

  private:
    void Reset();
    engine::Ref<engine::Object> goJump_, goInventoryDrop_, goMerge_;
};

// Puts the view where the item comes from and brings it to its cell.
class FacadeSpawn final : public FacadePart, public IMergeItemFacadeInitialize {
  public:
    void Initialize(ItemContainer& item, const ItemSpawnInfo& info) override;
    void Construct(base::Container& scene) override;

  private:
    void FlyFrom(engine::Vec2 world, Coord cell);
    void CheckWeb(const ItemContainer& item, Coord cell);

    base::Container* scene_ = nullptr;
    BoardSlotManager* slots_ = nullptr;
    MonoFacadeMove* move_ = nullptr;
    MonoFacadeTouch* touch_ = nullptr;
    FacadeScaleAnim* scaleAnim_ = nullptr;
};

}  // namespace QX::ItemView

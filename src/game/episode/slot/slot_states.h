#pragma once

#include "base/enum_names.h"
#include "engine/core/ref.h"
#include "game/episode/slot/ui_fsm.h"

namespace engine {
class Object;
}

namespace QX {

class UIEpisodeSlotItem;
class UIDragDrop;

#define EPISODE_SLOT_STATES(X) \
    X(NotActivated, 0)         \
    X(IconActivated, 1)        \
    X(IconSelectConfirm, 2)    \
    X(ItemSelectable, 3)       \
    X(ItemSelected, 4)
BASE_ENUM(EnumEpisodeSlotState, EPISODE_SLOT_STATES)

// What the selection window reports beside the variants that are looked at.
namespace SlotReport {
inline constexpr int Confirmed = 999, Cancelled = -1;
}

class UISlotBase : public UIState {
  public:
    UISlotBase(UIEpisodeSlotItem& slot, EnumEpisodeSlotState id);
    void OnExit(Enum_TransitionState transition) override;

  protected:
    UIEpisodeSlotItem& uiSlotItem_;
};

// It waits for others, or is cleared away.
class UISlot_NotActivated final : public UISlotBase {
  public:
    explicit UISlot_NotActivated(UIEpisodeSlotItem& slot)
        : UISlotBase(slot, EnumEpisodeSlotState::NotActivated) {}
    void OnEnter() override;
};

// The next one to furnish: it shows its mark.
class UISlot_IconActivated final : public UISlotBase {
  public:
    explicit UISlot_IconActivated(UIEpisodeSlotItem& slot)
        : UISlotBase(slot, EnumEpisodeSlotState::IconActivated) {}
    void OnEnter() override;
    void OnAction() override;
};

// The mark waits to be dragged to its target. Nothing leads here at present.
class UISlot_IconSelectConfirm final : public UISlotBase {
  public:
    explicit UISlot_IconSelectConfirm(UIEpisodeSlotItem& slot);
    void OnEnter() override;
    void OnExit(Enum_TransitionState transition) override;

  private:
    engine::Ref<UIDragDrop> uiDragDrop_;
    engine::Ref<engine::Object> spawnedDragSlotEffect_, spawnedFinger_;
};

// What the two states with an open window share: the variants that the player looks at.
class SlotPreview : public UISlotBase {
  public:
    using UISlotBase::UISlotBase;
    void OnExit(Enum_TransitionState transition) override;

  protected:
    void ListenToWindow();
    virtual void OnConfirmed() {}
    void OnSelectObject(int index);

    int nLastSelectedIdx_ = 0;
};

// The window is open on it.
class UISlot_ItemSelectable final : public SlotPreview {
  public:
    explicit UISlot_ItemSelectable(UIEpisodeSlotItem& slot)
        : SlotPreview(slot, EnumEpisodeSlotState::ItemSelectable) {}
    void OnEnter() override;
    void OnAction() override;

  private:
    void OnConfirmed() override;
};

// It is furnished; another variant can be bought.
class UISlot_ItemSelected final : public SlotPreview {
  public:
    explicit UISlot_ItemSelected(UIEpisodeSlotItem& slot)
        : SlotPreview(slot, EnumEpisodeSlotState::ItemSelected) {}
    void OnEnter() override;
    void OnAction() override;
};

}  // namespace QX

#pragma once

#include <functional>
#include <string>

#include "engine/core/template.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/episode/decoration_slot.h"
#include "game/episode/panel/ui_object.h"
#include "game/episode/slot/slot_states.h"

namespace QX {

class LobbyPlaces;
class UICutscene;
class UIDragDrop;
class UISlotItemSelectWindow;
struct UserData;

using DeleBoolReturnType = std::function<bool(int)>;
using DeleVec3ReturnType = std::function<engine::Vec2(int)>;

// What a slot asks and tells the screen that it belongs to.
struct SlotOwner {
    std::function<void(int)>
        OnSelected;  // the place in the owner's list; -1: one that cannot be furnished yet
    DeleBoolReturnType OnAbleToBePlaced;
    std::function<void()> OnConfirmSlotItem, OnCancelSlotItem;
    DeleVec3ReturnType OnGetNewPosition;  // in the world; zero: stay
};

// A place to furnish: its picture, and its mark while it is the next one. A machine of states decides what a
// tap does.
class UIEpisodeSlotItem final : public UIObjectWithEffectBase {
  public:
    void Init(DecorationItemSlot& slot, UISlotItemSelectWindow& window, UICutscene& cutscene, int listIndex,
              SlotOwner owner);

    // Puts it into the state that its data calls for. With setDisable a mark stays out of sight.
    void SetSlotAsDefaultState(bool setDisable);
    void OnClickIcon();
    void ClickCurrentState();
    bool IsNowSelected() const;
    engine::Object& Picture() const { return decorationImage_->GetObject(); }
    bool IsPurchaced() const { return mySlotInfo_->IsPlaced(); }
    EnumEpisodeSlotState CurrentState() const;
    void ChangeState(EnumEpisodeSlotState state) { fsm_.ChangeState(static_cast<int>(state)); }
    const DecorationItemSlot& MySlotInfo() const { return *mySlotInfo_; }
    engine::Vec2 CurrentIconGroupPos() const { return currentIconGroupPos_; }
    void KeepIconInSight();  // also after the window has changed its size

    void OpenSelectWindow();
    void CloseSelectWindow();
    bool IsOpenSelectWindow();  // for this slot: one that is open for another is cancelled
    void OnSelectObject(int index);
    void SetSelectionEvent(std::function<void(int)> event) {
        onSelectWindowSelectionEvent_ = std::move(event);
    }
    void StoreSelection(int variant);
    void CancelSelect();

    void SetSlotImage(int variant);  // to look at it
    void ShowPictureIfAny();
    bool SpawnAnimatedObject(int variant);
    void ClearAllAnimatedObj();
    engine::Object& Mark() const { return *goIconActivated_; }  // active while the place can be furnished
    void ShowHideObjectIcon(bool hide) { goIconActivated_->SetActive(!hide); }
    void ShowMarks(bool activated, bool selectable);
    void SetIconPosition();
    bool PlayCutscene(int variant);
    UIDragDrop* FindDragDrop() const;

    engine::Object* SpawnSelectEffect(engine::Object& parent);  // null without effects
    void PlayObjectSelectEffect();
    void PlayInstallCompletedEffect();
    void PlayClearedAway();

    // The finished room shows once more how it was, and then fills up again.
    void SetForEpisodeClearEffectHide();
    void SetForEpisodeClearEffectShow();

    static void Members(base::MembersOf<UIEpisodeSlotItem>& list);
    void Construct(base::Container& scene) override;

  private:
    void ShowPicture(const engine::Sprite* sprite);
    void PlayForASecond(const engine::Template* effect);
    void MakeStates();
    void ShowIconObject();

    engine::Ref<engine::Object> goIconGroup_, goIconActivated_, goIconSelectable_, iconObject_, priceTag_;
    engine::Ref<engine::Image> slotIcon_, slotIconDrag_, decorationImage_;
    engine::Ref<engine::Button> slotButton_, iconButton_;
    engine::Ref<engine::Text> textItemName_, textPrice_;
    std::string slotAtlas_ = "Episode";

    DecorationItemSlot* mySlotInfo_ = nullptr;
    int slotItemListIndex_ = -1;
    SlotOwner owner_;
    engine::Ref<UISlotItemSelectWindow> uiSlotItemSelectWindow_;
    engine::Ref<UICutscene> uiCutscene_;
    engine::Vec2 currentIconGroupPos_;
    UIFSM fsm_;
    std::function<void(int)> onSelectWindowSelectionEvent_;
    UserData* userData_ = nullptr;
    LobbyPlaces* places_ = nullptr;
};

}  // namespace QX

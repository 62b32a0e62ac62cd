#pragma once

#include <functional>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/episode/decoration_slot.h"
#include "game/episode/panel/ui_object.h"

namespace QX {

class FundManager;
class LevelManager;
struct ITutorialProcess;

// The shop of one slot: its variants, to be looked at in their place, and the price. Whoever opens it is told
// what the player looks at, and in the end whether he bought it (SlotReport).
class UISlotItemSelectWindow final : public UIObjectWithEffectBase {
  public:
    void OpenSlotItemSelectWindow(const DecorationItemSlot& slot, std::function<void(int)> onSelectItem);
    void OnSelectObject(int variant);
    void OnConfirmButton();
    void OnCancelButton();
    void Close(bool confirmed);
    bool IsOpen() const { return isOpen_; }
    bool IsOpen(int slotIndex);                              // one that is open for another slot is cancelled
    engine::Object& Panel() const { return *goUIObjects_; }  // active while it is on the screen
    engine::Object& BuyButton() const { return confirmButton_->GetObject(); }

    static void Members(base::MembersOf<UISlotItemSelectWindow>& list);
    void Construct(base::Container& scene) override;

  protected:
    void PlayOpenAnimation(const Action& endAnimation) override;
    void PlayCloseAnimation(const Action&) override {}

  private:
    void Init(const DecorationItemSlot& slot);
    void MakeEffects();
    void MoveMarker(int variant);
    void Pay();
    void SlideOut();

    std::vector<engine::Ref<engine::Image>> imageSelectable_;
    std::vector<engine::Ref<engine::Button>> imageSelectableBG_;
    engine::Ref<engine::Object> selectMarker_, goUIObjects_, openEffectPos_, closeEffectPos_, closeObject_;
    engine::Ref<engine::Text> iconName_, iconPrice_;
    engine::Ref<engine::Button> confirmButton_;

    std::function<void(int)> currentSelectAction_;
    bool isOpen_ = false;
    int itemPrice_ = 0, itemRewardXp_ = 0, slotID_ = 0, nCurrentSlotIdx_ = 0;
    int placed_ = -1;  // the variant that stands there: nobody pays for it again
    float restHeight_ = 0;
    FundManager* funds_ = nullptr;
    LevelManager* levels_ = nullptr;
    ITutorialProcess* tutorial_ = nullptr;
};

}  // namespace QX

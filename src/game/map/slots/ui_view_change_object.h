#pragma once

#include <vector>

#include "engine/ui/button.h"
#include "game/data/enums/item_type.h"
#include "game/data/tables/story_rows.h"
#include "game/map/slots/ui_item_change_object.h"
#include "game/map/story/text_writer.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class ChangeObjectManager;
class ItemCollectionManager;
class OutGame;
struct IFlowerBag;
class OwnedItems;

// The variants that can be planted in a bed, with their prices. A tap shows one in its place on the grounds.
class UIViewChangeObject final : public UIViewBase {
  public:
    static inline engine::Ref<UIViewChangeObject> Instance;

    void GiveTutorialFlowers();  // as many as the lesson needs
    void SetView(const ChangeableObjectRow& row, bool fromTutorial);
    void OnClick(const DataChangeObject& data);
    ItemType SelectedItemType() const { return selectedItemType_; }
    int SelectedIndex() const { return selectedIndex_; }

    static void Members(base::MembersOf<UIViewChangeObject>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;
    void OnStartHide() override;
    void OnClosed() override;

  private:
    void ReadVariants(const ChangeableObjectRow& row);
    void SetItems(const ChangeableObjectRow& row);
    void RefreshViews();
    bool IsReady() const;  // to be planted
    void StartTutorial(bool fromTutorial);
    void StartNextTutorial();
    void Confirm();

    std::vector<engine::Ref<UIItemChangeObject>> uiItemChangeObjects_;
    engine::Ref<engine::Object> tutorial_;
    engine::Ref<engine::Text> tutorialDialogue_;
    engine::Ref<engine::Button> confirm_, cancel_;
    ItemType selectedItemType_{};
    int selectedIndex_ = -1;
    std::vector<DataChangeObject> datas_;  // in the order in which they are shown
    engine::Ref<OutGame> grounds_;         // which end before their views do
    IFlowerBag* bag_ = nullptr;
    ChangeObjectManager* changeObjectManager_ = nullptr;
    ItemCollectionManager* itemCollectionManager_ = nullptr;
    const OwnedItems* items_ = nullptr;
    bool isFinished_ = false;  // the tutorial's first text
    TextWriter textWriter_;
};

}  // namespace QX

/*
 * Fills and highlights one card in the planting view. The view hands over a variant through
 * SetObject and then calls Refresh after each change of choice. A click goes back to the view with
 * the stored variant, and the view decides what is selected.
 */
#include "game/map/slots/ui_item_change_object.h"

#include "base/format.h"
#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/board/services/item_collection_manager.h"
#include "game/board/services/owned_items.h"
#include "game/map/slots/ui_view_change_object.h"
#include "game/util/game_time.h"

namespace QX {

static constexpr const char* LackColor = "#ec4444";
static constexpr const char* PossessedColor = "#0b9b3a";

bool DataChangeObject::IsLack(const OwnedItems& items) const {
    // Owning exactly the needed count is enough: 2 of 3 is a lack, 3 of 3 is not.
    return items.GetTotalUsableItemCount(ItemType) < NeedCount;
}
bool DataChangeObject::IsNeedUnlock(const ItemCollectionManager& collection) const {
    return !collection.HasCollection(ItemType);
}

void UIItemChangeObject::Construct(base::Container& scene) {
    itemCollectionManager_ = &scene.Resolve<ItemCollectionManager>();
    items_ = &scene.Resolve<OwnedItems>();
    // The card has to sit somewhere beneath the view, since clicks and Refresh go through this
    // pointer.
    view_ = GetObject().GetInParents<UIViewChangeObject>();
    // Reads data_ at the time of the click, so one subscription serves whatever variant the card
    // shows later.
    Subscriptions() += button_->Clicks().Subscribe([this](base::Unit) { view_->OnClick(data_); });
}

void UIItemChangeObject::SetObject(const DataChangeObject& data, const engine::Sprite* plant) {
    data_ = data;
    plant_->SetSprite(plant);
    for (const auto& picture : objects_) picture->SetSprite(AtlasSetting::GetItemIcon(data.ItemType));
    const bool isLack = data.IsLack(*items_), isUnknown = data.IsNeedUnlock(*itemCollectionManager_);
    // Owned over needed, with only the owned part coloured: 1 of 3 gives a red 1 followed by /3.
    itemCount_->SetText(base::Format("<color={0}>{1}</color>/{2}",
                                     {isLack ? LackColor : PossessedColor,
                                      items_->GetTotalUsableItemCount(data.ItemType), data.NeedCount}));
    time_->SetActive(data.Hours > 0);
    // The duration is passed in minutes: 2 hours become 120.
    timeText_->SetText(GameUtils::GetTwoDuration_Min(static_cast<float>(data.Hours) * 60));
    // Comes before the tag below is set; with false it never marks the item as seen.
    CheckSelected(false);
    newTag_->SetActive(itemCollectionManager_->IsNewChangeable(data.ItemType));
    // An unknown item shows the unlock notice in place of its count; the lack sign is set
    // independently of that.
    itemCount_->GetObject().SetActive(!isUnknown);
    needUnlock_->SetActive(isUnknown);
    lackObj_->SetActive(isLack);
}

void UIItemChangeObject::Refresh() {
    // Compares places in the row, not positions of cards, because the view sorts its cards.
    CheckSelected(view_->SelectedIndex() == data_.Index);
}

void UIItemChangeObject::CheckSelected(bool on) {
    scaleItem_->GetTransform().SetScale(on ? 1 : 0.8f);
    selected_->SetActive(on);
    // Choosing the card is what acknowledges a new item, not merely showing it.
    if (on && itemCollectionManager_->IsNewChangeable(data_.ItemType))
        itemCollectionManager_->SetChangeable(data_.ItemType);
}

void UIItemChangeObject::Members(base::MembersOf<UIItemChangeObject>& list) {
    list.Add("ScaleItem", &UIItemChangeObject::scaleItem_)
        .Add("Button", &UIItemChangeObject::button_)
        .Add("Plant", &UIItemChangeObject::plant_)
        .Add("Objects", &UIItemChangeObject::objects_)
        .Add("ItemCount", &UIItemChangeObject::itemCount_)
        .Add("Time", &UIItemChangeObject::time_)
        .Add("TimeText", &UIItemChangeObject::timeText_)
        .Add("NewTag", &UIItemChangeObject::newTag_)
        .Add("LackObj", &UIItemChangeObject::lackObj_)
        .Add("Selected", &UIItemChangeObject::selected_)
        .Add("NeedUnlock", &UIItemChangeObject::needUnlock_);
}
ENGINE_COMPONENT(UIItemChangeObject)

}  // namespace QX

/*
 * Runs the view where the player picks a variant for a slot and confirms or cancels. SetView reads
 * the variants from the row, sorts them, fills the cards and shows the view, with a two-part
 * lesson if asked. A click on a card stores the choice, passes it to the planting manager and
 * refreshes cards and button. Whether the choice can be paid, and the change itself, are left to
 * that manager. While the view is open, panning and zooming the camera are switched off.
 */
#include "game/map/slots/ui_view_change_object.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/board/services/item_collection_manager.h"
#include "game/board/services/owned_items.h"
#include "game/data/enums/item_names.h"
#include "game/map/camera_manager.h"
#include "game/map/out_game.h"
#include "game/map/slots/change_object_manager.h"
#include "game/map/story/dialogue_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/misc/green_button.h"
#include "game/ui/neighbours.h"
#include "game/util/debug.h"
#include "game/util/loc_format.h"
#include "game/util/toast_helper.h"

namespace QX {

void UIViewChangeObject::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    grounds_ = scene.Resolve<OutGame>();
    bag_ = &scene.Resolve<IFlowerBag>();
    changeObjectManager_ = &scene.Resolve<ChangeObjectManager>();
    itemCollectionManager_ = &scene.Resolve<ItemCollectionManager>();
    items_ = &scene.Resolve<OwnedItems>();
    const auto onClick = [this](const engine::Ref<engine::Button>& button, std::function<void()> action) {
        // The action is copied into the subscription, because the parameter is gone once this
        // helper returns.
        Subscriptions() += OnClickSoundAsObservable(*button).Subscribe([action](base::Unit) { action(); });
    };
    onClick(confirm_, [this] { Confirm(); });
    onClick(cancel_, [this] { changeObjectManager_->CancelChange(); });
}

void UIViewChangeObject::OnStartShow() {
    UIViewBase::OnStartShow();
    if (grounds_) grounds_->cameraManager->AllowPanAndZoom("ChangeObject", false);
}

void UIViewChangeObject::OnStartHide() {
    UIViewBase::OnStartHide();
    // Uses the same key as OnStartShow, so that it lifts the block set there. The grounds are
    // tested because they may be absent when the view hides.
    if (grounds_) grounds_->cameraManager->AllowPanAndZoom("ChangeObject", true);
}
void UIViewChangeObject::OnClosed() {
    changeObjectManager_->OnViewHidden();
}

void UIViewChangeObject::SetView(const ChangeableObjectRow& row, bool fromTutorial) {
    // The view is used again for other slots, so what an earlier lesson left must not let the
    // second text start too soon.
    isFinished_ = false;
    ReadVariants(row);
    selectedItemType_ = {};
    // Row places start at 0, so -1 matches no card. The choice is cleared before SetItems, whose
    // refresh already reads it.
    selectedIndex_ = -1;
    SetItems(row);
    Show();
    StartTutorial(fromTutorial);
}

// Whoever left in the middle of the lesson gets it again, but the flowers only once.
void UIViewChangeObject::GiveTutorialFlowers() {
    constexpr ItemType flower = ItemType::Flower_tulip_04;
    constexpr int count = 2;
    // Fills up to the count one by one: a player with 1 gets 1 more, one with 2 gets none. The
    // loop also ends when the bag refuses a flower.
    while (bag_->GetCount(flower) < count && bag_->AddItem(flower)) {
    }
    // Confirm refuses items that are not in the collection, so the flower has to be entered there
    // too.
    itemCollectionManager_->AddCollection(flower);
}

void UIViewChangeObject::ReadVariants(const ChangeableObjectRow& row) {
    datas_.clear();
    for (std::size_t i = 0; i < row.NeedItemTypes.size(); ++i) {
        const auto type = base::EnumFromText<ItemType>(row.NeedItemTypes[i]);
        // An unknown item name, or a place missing from the count or duration list, is reported
        // and skipped. The others keep their original place i as Index, which stays valid after
        // skipping and sorting.
        if (type && i < row.NeedItemCounts.size() && i < row.ItemDurations.size())
            datas_.push_back({static_cast<int>(i), *type, row.NeedItemCounts[i], row.ItemDurations[i]});
        else
            GameUtils::Error(row.Key + " 데이터에 " + row.NeedItemTypes[i] + " 값이 이상함");
    }
    // First what he can plant now, last what he has never seen.
    std::ranges::stable_sort(datas_, {}, [this](const DataChangeObject& one) { return one.IsLack(*items_); });
    // The sort is stable, so this second key rules and the first orders within it. With A lacking,
    // B ready and C unknown but sufficient, the first pass gives B, C, A and this one B, A, C.
    std::ranges::stable_sort(datas_, {}, [this](const DataChangeObject& one) {
        return one.IsNeedUnlock(*itemCollectionManager_);
    });
}

void UIViewChangeObject::SetItems(const ChangeableObjectRow& row) {
    // Variants beyond the number of cards are not shown; since the list is sorted, those are the
    // last ones.
    for (std::size_t i = 0; i < std::min(datas_.size(), uiItemChangeObjects_.size()); ++i)
        uiItemChangeObjects_[i]->SetObject(datas_[i],
                                           AtlasSetting::GetLobbyObject(row.GetAfterImage(datas_[i].Index)));
    RefreshViews();
}

void UIViewChangeObject::RefreshViews() {
    // When it is not ready, it tells why.
    ShowReady(*confirm_, IsReady());
    // Cards without a variant are switched off and not refreshed, as they may still hold data from
    // an earlier slot.
    for (std::size_t i = 0; i < uiItemChangeObjects_.size(); ++i) {
        const bool isUsed = i < datas_.size();
        uiItemChangeObjects_[i]->GetObject().SetActive(isUsed);
        if (isUsed) uiItemChangeObjects_[i]->Refresh();
    }
}

void UIViewChangeObject::OnClick(const DataChangeObject& data) {
    selectedItemType_ = data.ItemType;
    selectedIndex_ = data.Index;
    // The manager must know the choice before the refresh, because IsReady asks it whether the
    // change can be made.
    changeObjectManager_->SetChangeableInfo(data.Index);
    RefreshViews();
    StartNextTutorial();
}

bool UIViewChangeObject::IsReady() const {
    // The item type is tested first, so without a choice the manager is not asked at all.
    return selectedItemType_ != ItemType{} && changeObjectManager_->CanChange();
}

void UIViewChangeObject::Confirm() {
    // The player hears only the first reason that applies: nothing chosen, then item unknown, then
    // too few. Change is reached only when none of them does.
    if (selectedItemType_ == ItemType{})
        ToastHelper::Refuse(GameUtils::LocFormat("UIChangeObject_SelectFlower"));
    else if (!itemCollectionManager_->HasCollection(selectedItemType_))
        ToastHelper::Refuse(GameUtils::LocFormat("UIChangeObject_NeedUnlockFlower"));
    else if (!changeObjectManager_->CanChange())
        ToastHelper::Refuse(
            GameUtils::LocFormat("UIChangeObject_LackFlower", {changeObjectManager_->GetLackCount()}));
    else
        changeObjectManager_->Change();
}

void UIViewChangeObject::StartTutorial(bool fromTutorial) {
    // Set in both cases, because the panel may still be visible from an earlier lesson.
    tutorial_->SetActive(fromTutorial);
    if (!fromTutorial) return;
    // The callback tries the second text itself, since the player may have chosen a card while the
    // first was still being written; otherwise the next click does it.
    textWriter_.StartWriter(*tutorialDialogue_, GameUtils::LocFormat("TUTORIAL_ChangeObject1"),
                            grounds_->dialogueManager->TextSpeed, [this] {
                                isFinished_ = true;
                                StartNextTutorial();
                            });
}

// The second text comes once: when the first is written and the button that it speaks of is ready.
void UIViewChangeObject::StartNextTutorial() {
    // Outside the lesson isFinished_ stays false, so the call from OnClick ends here.
    if (!isFinished_ || !IsReady()) return;
    isFinished_ = false;
    textWriter_.StartWriter(*tutorialDialogue_, GameUtils::LocFormat("TUTORIAL_ChangeObject2"),
                            grounds_->dialogueManager->TextSpeed);
}

void UIViewChangeObject::Members(base::MembersOf<UIViewChangeObject>& list) {
    list.Add("Items", &UIViewChangeObject::uiItemChangeObjects_)
        .Add("Tutorial", &UIViewChangeObject::tutorial_)
        .Add("TutorialDialogue", &UIViewChangeObject::tutorialDialogue_)
        .Add("Confirm", &UIViewChangeObject::confirm_)
        .Add("Cancel", &UIViewChangeObject::cancel_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewChangeObject)

}  // namespace QX

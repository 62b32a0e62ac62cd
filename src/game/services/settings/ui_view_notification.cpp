/*
 * Turns notices on or off by item category, in OptionNotification_SpawnerList of the settings.
 * Each time the view starts to show, every item redraws its tile and its switch from there. A
 * click flips the stored entry and then redraws the switch.
 */
#include "game/services/settings/ui_view_notification.h"

#include "engine/ui/members.h"
#include "game/data/save/settings_local.h"
#include "game/data/save/user_data.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

// --- UIItem_Notification --------------------------------------------------------------------------------

void UIItem_Notification::Construct(base::Container& scene) {
    settings_ = &*scene.Resolve<UserData>().Settings;
    Subscriptions() += OnClickSoundAsObservable(*Btn_Notification).Subscribe([this](base::Unit) {
        OnNotificationButtonClicked();
    });
}

void UIItem_Notification::SetView() {
    UIItemInfo->SetItemInfo(itemKey_);
    UIItemInfo->SetAll(false);
    SetButtons();
}

// The template gives an item's name; a name that is no ItemType yields no category, so its switch
// shows off and ignores clicks.
static std::optional<ItemCategory> CategoryOf(const std::string& itemKey) {
    const auto type = base::EnumFromText<ItemType>(itemKey);
    return type ? std::optional(DataItem::GetCategory(*type)) : std::nullopt;
}

void UIItem_Notification::SetButtons() {
    const auto category = CategoryOf(itemKey_);
    // A category without an entry yields null and counts as off.
    const bool* const option = category ? settings_->OptionNotification_SpawnerList.Find(*category) : nullptr;
    ShowSwitch(Obj_SpawnerNoti, option && *option);
}

void UIItem_Notification::OnNotificationButtonClicked() {
    const auto category = CategoryOf(itemKey_);
    if (!category) return;
    auto& options = settings_->OptionNotification_SpawnerList;
    const bool* const option = options.Find(*category);
    // The first click on a category without an entry therefore stores true. The old value is read
    // before Set() runs, as option may point into the list.
    options.Set(*category, !(option && *option));
    // Redraws this item only; others of the same category read the entry at their next SetView().
    SetButtons();
}

void UIItem_Notification::Members(base::MembersOf<UIItem_Notification>& list) {
    list.Add("Looks", &UIItem_Notification::Obj_SpawnerNoti)
        .Add("Tile", &UIItem_Notification::UIItemInfo)
        .Add("Button", &UIItem_Notification::Btn_Notification)
        .Add("ItemKey", &UIItem_Notification::itemKey_);
}
ENGINE_COMPONENT(UIItem_Notification)

// --- UIViewNotification ---------------------------------------------------------------------------------

void UIViewNotification::OnStartShow() {
    UIViewBase::OnStartShow();
    for (const auto& item : UIItemNotifications) item->SetView();
}

void UIViewNotification::Members(base::MembersOf<UIViewNotification>& list) {
    list.Add("Items", &UIViewNotification::UIItemNotifications).Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewNotification)

}  // namespace QX

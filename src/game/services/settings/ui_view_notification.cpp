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

static std::optional<ItemCategory> CategoryOf(const std::string& itemKey) {
    const auto type = base::EnumFromText<ItemType>(itemKey);
    return type ? std::optional(DataItem::GetCategory(*type)) : std::nullopt;
}

void UIItem_Notification::SetButtons() {
    const auto category = CategoryOf(itemKey_);
    const bool* const option = category ? settings_->OptionNotification_SpawnerList.Find(*category) : nullptr;
    ShowSwitch(Obj_SpawnerNoti, option && *option);
}

void UIItem_Notification::OnNotificationButtonClicked() {
    const auto category = CategoryOf(itemKey_);
    if (!category) return;
    auto& options = settings_->OptionNotification_SpawnerList;
    const bool* const option = options.Find(*category);
    options.Set(*category, !(option && *option));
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

void UIViewNotification::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    settings_ = &*scene.Resolve<UserData>().Settings;
    const auto bind = [this](engine::Button& button, base::ReactiveProperty<bool>& option) {
        Subscriptions() += OnClickSoundAsObservable(button).Subscribe([this, &option](base::Unit) {
            option.SetValue(!option.Value());
            SetButtons();
        });
    };
    bind(*Btn_Notification, settings_->OptionNotification);
    bind(*Btn_ChestNoti, settings_->OptionNotification_Chest);
    bind(*Btn_FreeProductNoti, settings_->OptionNotification_DailyDeals);
    bind(*Btn_EnergyNoti, settings_->OptionNotification_Energy);
}

void UIViewNotification::OnStartShow() {
    UIViewBase::OnStartShow();
    SetButtons();
    SetItems();
}

void UIViewNotification::SetButtons() {
    ShowSwitch(Obj_Notification, settings_->OptionNotification.Value());
    ShowSwitch(Obj_ChestNoti, settings_->OptionNotification_Chest.Value());
    ShowSwitch(Obj_FreeProductNoti, settings_->OptionNotification_DailyDeals.Value());
    ShowSwitch(Obj_EnergyNoti, settings_->OptionNotification_Energy.Value());
}

void UIViewNotification::SetItems() {
    for (const auto& item : UIItemNotifications) item->SetView();
}

void UIViewNotification::Members(base::MembersOf<UIViewNotification>& list) {
    list.Add("ButtonAll", &UIViewNotification::Btn_Notification)
        .Add("ButtonChest", &UIViewNotification::Btn_ChestNoti)
        .Add("ButtonDailyDeals", &UIViewNotification::Btn_FreeProductNoti)
        .Add("ButtonEnergy", &UIViewNotification::Btn_EnergyNoti)
        .Add("LooksAll", &UIViewNotification::Obj_Notification)
        .Add("LooksChest", &UIViewNotification::Obj_ChestNoti)
        .Add("LooksDailyDeals", &UIViewNotification::Obj_FreeProductNoti)
        .Add("LooksEnergy", &UIViewNotification::Obj_EnergyNoti)
        .Add("Items", &UIViewNotification::UIItemNotifications)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewNotification)

}  // namespace QX

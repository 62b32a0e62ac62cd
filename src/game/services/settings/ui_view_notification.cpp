#include "game/services/settings/ui_view_notification.h"

#include "engine/ui/members.h"
#include "game/data/save/user_data.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

// --- UIItem_Notification --------------------------------------------------------------------------------

void UIItem_Notification::Construct(base::Container& scene) {
    settings_ = &scene.Resolve<UserData>().Settings;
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

const base::MemberTable& UIItem_Notification::Members() {
    using Self = UIItem_Notification;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("Looks", &Self::Obj_SpawnerNoti)
                                               .Add("Tile", &Self::UIItemInfo)
                                               .Add("Button", &Self::Btn_Notification)
                                               .Add("ItemKey", &Self::itemKey_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(UIItem_Notification)

// --- UIViewNotification ---------------------------------------------------------------------------------

void UIViewNotification::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    settings_ = &scene.Resolve<UserData>().Settings;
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

const base::MemberTable& UIViewNotification::Members() {
    using Self = UIViewNotification;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("ButtonAll", &Self::Btn_Notification)
                                               .Add("ButtonChest", &Self::Btn_ChestNoti)
                                               .Add("ButtonDailyDeals", &Self::Btn_FreeProductNoti)
                                               .Add("ButtonEnergy", &Self::Btn_EnergyNoti)
                                               .Add("LooksAll", &Self::Obj_Notification)
                                               .Add("LooksChest", &Self::Obj_ChestNoti)
                                               .Add("LooksDailyDeals", &Self::Obj_FreeProductNoti)
                                               .Add("LooksEnergy", &Self::Obj_EnergyNoti)
                                               .Add("Items", &Self::UIItemNotifications)
                                               .Inherit<UIViewBase>()
                                               .Table();
    return table;
}
ENGINE_COMPONENT(UIViewNotification)

}  // namespace QX

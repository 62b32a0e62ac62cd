#pragma once

#include <string>
#include <vector>

#include "engine/ui/button.h"
#include "game/boardview/info/ui_item_info.h"
#include "game/services/settings/option_switch.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

struct SettingsLocal;
struct UserData;

// Whether the player hears when the sources of one kind are full again. Items of one kind share the switch.
class UIItem_Notification final : public engine::Component {
  public:
    void SetView();

    static void Members(base::MembersOf<UIItem_Notification>& list);
    void Construct(base::Container& scene) override;

  private:
    void SetButtons();
    void OnNotificationButtonClicked();

    SwitchLooks Obj_SpawnerNoti;
    engine::Ref<QX::UIItemInfo> UIItemInfo;
    engine::Ref<engine::Button> Btn_Notification;
    std::string itemKey_;  // the name of an item of that kind
    SettingsLocal* settings_ = nullptr;
};

// Which notices the player wants while he is away. They are laid down anew each time he leaves.
class UIViewNotification final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewNotification>& list);

  protected:
    void OnStartShow() override;

  private:
    std::vector<engine::Ref<UIItem_Notification>> UIItemNotifications;
};

}  // namespace QX

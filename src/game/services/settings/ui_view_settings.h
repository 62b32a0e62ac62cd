#pragma once

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class UserIdManager;

// Opens the settings.
class ButtonSettings final : public engine::Component {
  public:
    void OnCreated() override;

  private:
    void OnClick();
};

// Who the player is, and the ways to everything around the game.
class UIViewSettings final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewSettings>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;

  private:
    void SetTexts();
    void OnNotificationButtonClicked();

    const UserIdManager* account_ = nullptr;
    engine::Ref<engine::Text> Text_Version, Text_PlayerID;
    engine::Ref<engine::Button> Btn_Notification, Btn_Language;
};

}  // namespace QX

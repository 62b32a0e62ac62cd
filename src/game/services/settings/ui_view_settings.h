#pragma once

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/services/settings/option_switch.h"
#include "game/ui/view/ui_view_base.h"

namespace QX {

class GameSoundManager;
struct UserData;

// Opens the settings.
class ButtonSettings final : public engine::Component {
  public:
    void OnCreated() override;

  private:
    static void OnClick();
};

// What the player can switch, who he is, and the ways to everything around the game.
class UIViewSettings final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewSettings>& list);
    void Construct(base::Container& scene) override;

  protected:
    void OnStartShow() override;

  private:
    void SetButtons();
    void SetTexts();
    void OnSEButtonClicked();
    void OnBGMButtonClicked();
    void OnHapticButtonClicked();
    void OnNotificationButtonClicked();
    void OnLanguageButtonClicked();

    SwitchLooks Obj_SoundEffect, Obj_BGM, Obj_Haptic;
    engine::Ref<engine::Text> Text_Version, Text_PlayerID;
    engine::Ref<engine::Button> Btn_SoundEffect, Btn_BGM, Btn_Notification, Btn_Language;
    engine::Ref<engine::Button> Btn_Haptic;  // may be missing
    UserData* userData_ = nullptr;
    GameSoundManager* gameSoundManager_ = nullptr;
};

}  // namespace QX

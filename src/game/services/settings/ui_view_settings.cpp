#include "game/services/settings/ui_view_settings.h"

#include "engine/ui/members.h"
#include "game/data/save/settings_local.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_id_manager.h"
#include "game/reports/app_event_manager.h"
#include "game/sound/game_sound_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/screen_manager.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/loc_format.h"
#include "game/util/static_set.h"

namespace QX {

using enum LobbyButtonCategory;

static bool IsInLobby() {
    return ScreenManager::Instance && ScreenManager::Instance->ScreenState().Value() == ScreenState::Lobby;
}
static void LogClick(LobbyButtonCategory button) {
    if (IsInLobby()) AppEventManager::LogEvent_Lobby_ButtonClicked(button);
}

// --- ButtonSettings -------------------------------------------------------------------------------------

void ButtonSettings::OnCreated() {
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([](base::Unit) { OnClick(); });
}

void ButtonSettings::OnClick() {
    LogClick(Option);
    engine::UIView::ShowByName("Settings");
}
ENGINE_COMPONENT(ButtonSettings)

// --- UIViewSettings -------------------------------------------------------------------------------------

void UIViewSettings::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    userData_ = &scene.Resolve<UserData>();
    gameSoundManager_ = &scene.Resolve<GameSoundManager>();
    const auto bind = [this](const engine::Ref<engine::Button>& button, void (UIViewSettings::*handler)()) {
        if (button)
            Subscriptions() += button->Clicks().Subscribe([=, this](base::Unit) { (this->*handler)(); });
    };
    bind(Btn_SoundEffect, &UIViewSettings::OnSEButtonClicked);
    bind(Btn_BGM, &UIViewSettings::OnBGMButtonClicked);
    bind(Btn_Haptic, &UIViewSettings::OnHapticButtonClicked);
    bind(Btn_Notification, &UIViewSettings::OnNotificationButtonClicked);
    bind(Btn_Language, &UIViewSettings::OnLanguageButtonClicked);
}

void UIViewSettings::OnStartShow() {
    UIViewBase::OnStartShow();
    SetButtons();
    SetTexts();
}

void UIViewSettings::SetButtons() {
    const SettingsLocal& settings = *userData_->Settings;
    ShowSwitch(Obj_SoundEffect, settings.OptionSoundEffect.Value());
    ShowSwitch(Obj_BGM, settings.OptionBGM.Value());
    ShowSwitch(Obj_Haptic, settings.OptionHaptic.Value());
}

void UIViewSettings::SetTexts() {
    GameUtils::LocFormatSetParams(*Text_Version, {StaticSet::Version});
    const auto id = UserIdManager::Instance().Id;  // none before the first login
    Text_PlayerID->SetText(id > 0 ? "UID " + std::to_string(id) : "");
}

// The click is heard before the switch turns: switching sounds off still clicks.
void UIViewSettings::OnSEButtonClicked() {
    auto& option = userData_->Settings->OptionSoundEffect;
    LogClick(option.Value() ? Effect_Off : Effect_On);
    if (option.Value() && IsInLobby()) AppEventManager::LogDBEvent(AppEventType::effect_off);
    gameSoundManager_->PlaySfx(SFX::qx_common_click);
    option.SetValue(!option.Value());
    SetButtons();
}

void UIViewSettings::OnBGMButtonClicked() {
    auto& option = userData_->Settings->OptionBGM;
    LogClick(option.Value() ? BGM_Off : BGM_On);
    if (option.Value() && IsInLobby()) AppEventManager::LogDBEvent(AppEventType::BGM_off);
    gameSoundManager_->PlaySfx(SFX::qx_common_click);
    option.SetValue(!option.Value());
    SetButtons();
}

void UIViewSettings::OnHapticButtonClicked() {
    auto& option = userData_->Settings->OptionHaptic;
    LogClick(ETC);
    gameSoundManager_->PlaySfx(SFX::qx_common_click);
    option.SetValue(!option.Value());
    SetButtons();
}

void UIViewSettings::OnNotificationButtonClicked() {
    LogClick(Push);
    gameSoundManager_->PlaySfx(SFX::qx_common_click);
    engine::UIView::ShowByName("Notification");
}

void UIViewSettings::OnLanguageButtonClicked() {
    gameSoundManager_->PlaySfx(SFX::qx_common_click);
    engine::UIView::ShowByName(UIViewName::Language);
}

void UIViewSettings::Members(base::MembersOf<UIViewSettings>& list) {
    list.Add("LooksSoundEffect", &UIViewSettings::Obj_SoundEffect)
        .Add("LooksBGM", &UIViewSettings::Obj_BGM)
        .Add("LooksHaptic", &UIViewSettings::Obj_Haptic)
        .Add("TextVersion", &UIViewSettings::Text_Version)
        .Add("TextPlayerID", &UIViewSettings::Text_PlayerID)
        .Add("ButtonSoundEffect", &UIViewSettings::Btn_SoundEffect)
        .Add("ButtonBGM", &UIViewSettings::Btn_BGM)
        .Add("ButtonHaptic", &UIViewSettings::Btn_Haptic)
        .Add("ButtonNotification", &UIViewSettings::Btn_Notification)
        .Add("ButtonLanguage", &UIViewSettings::Btn_Language)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewSettings)

}  // namespace QX

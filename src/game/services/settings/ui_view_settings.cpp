/*
 * Connects a button and the settings view to their clicks and fills the view's two texts. Views
 * are opened by name, so neither class holds a reference to the view it opens. UIViewSettings
 * finds the account and hooks its buttons once, in Construct, and writes its texts again at each
 * start of a show.
 */
#include "game/services/settings/ui_view_settings.h"

#include "engine/core/scene.h"
#include "engine/ui/members.h"
#include "game/data/save/user_id_manager.h"
#include "game/services/settings/lobby_click.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/view/ui_view_name.h"
#include "game/util/loc_format.h"
#include "game/util/static_set.h"

namespace QX {

using enum LobbyButtonCategory;

// --- ButtonSettings -------------------------------------------------------------------------------------

void ButtonSettings::OnCreated() {
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([this](base::Unit) {
            OnClick();
        });
}

void ButtonSettings::OnClick() {
    ReportLobbyClick(GetScene().Container(), Option);
    engine::UIView::ShowByName("Settings");
}
ENGINE_COMPONENT(ButtonSettings)

// --- UIViewSettings -------------------------------------------------------------------------------------

void UIViewSettings::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    // Must be set before the first show, since SetTexts uses account_ without a test for null.
    account_ = &scene.Resolve<UserIdManager>();
    Subscriptions() += OnClickSoundAsObservable(*Btn_Notification).Subscribe([this](base::Unit) {
        OnNotificationButtonClicked();
    });
    Subscriptions() += OnClickSoundAsObservable(*Btn_Language).Subscribe([](base::Unit) {
        engine::UIView::ShowByName(UIViewName::Language);
    });
}

void UIViewSettings::OnStartShow() {
    UIViewBase::OnStartShow();
    SetTexts();
}

void UIViewSettings::SetTexts() {
    GameUtils::LocFormatSetParams(*Text_Version, {StaticSet::Version});
    // Read at each show and not kept, so an account that changed in between appears with its
    // present id; an Id of 42 reads "UID 42".
    Text_PlayerID->SetText("UID " + std::to_string(account_->Id));
}

void UIViewSettings::OnNotificationButtonClicked() {
    ReportLobbyClick(GetScene().Container(), Push);
    engine::UIView::ShowByName("Notification");
}

void UIViewSettings::Members(base::MembersOf<UIViewSettings>& list) {
    // These references must be filled before Construct runs, as it dereferences both buttons.
    list.Add("TextVersion", &UIViewSettings::Text_Version)
        .Add("TextPlayerID", &UIViewSettings::Text_PlayerID)
        .Add("ButtonNotification", &UIViewSettings::Btn_Notification)
        .Add("ButtonLanguage", &UIViewSettings::Btn_Language)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewSettings)

}  // namespace QX

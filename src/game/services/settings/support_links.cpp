/*
 * Gives players ways out of the game: a mail to support, a web page named in the settings, and the
 * store page. LinkButton carries what the buttons share: at the start it hides an object without a
 * target, otherwise it routes the button's click to Click(). HelpMail builds the letter for
 * ButtonHelpMail and for its own pointer click, which opens the mail without a lobby report or a
 * toast.
 */
#include "game/services/settings/support_links.h"

#include <sys/utsname.h>
#include <unistd.h>

#include "base/format.h"
#include "engine/core/scene.h"
#include "engine/ui/members.h"
#include "game/data/save/user_id_manager.h"
#include "game/services/settings/lobby_click.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/loc_format.h"
#include "game/util/static_set.h"
#include "game/util/store_info.h"
#include "game/util/toast_helper.h"
#include "platform/device_id.h"
#include "platform/link_opener.h"
#include "platform/settings.h"

namespace QX {

void LinkButton::Report(LobbyButtonCategory button) {
    ReportLobbyClick(GetScene().Container(), button);
}

void LinkButton::OnStart() {
    // An object hidden here gets no subscription, and the target is not checked again later.
    if (!HasTarget()) return GetObject().SetActive(false);
    if (const auto* const button = GetObject().Get<engine::Button>())
        Subscriptions() += OnClickSoundAsObservable(*button).Subscribe([this](base::Unit) { Click(); });
}

// --- A letter -------------------------------------------------------------------------------------------

static const std::string& SupportAddress() {
    return platform::Settings::Get("SupportAddress");
}
bool HelpMail::HasAddress() {
    return !SupportAddress().empty();
}

static std::string SystemInformation(const UserIdManager& account) {
    // The braces clear the fields, so they read as empty text if uname fills nothing in.
    utsname system{};
    uname(&system);
    // The numbers pick from the list below by position, so a value put in the middle shifts every
    // later one.
    return base::Format(
        "Ver.{0} \nOs.{1}\nApp.{2}\nDevice:{3} {4}\nLanguage:{5} \nDeviceID:{6} \nUserID:{7}\n\n\n",
        {StaticSet::Version, std::string(system.sysname), GameUtils::LocFormat("App_Name"),
         std::string(system.machine), std::string(system.nodename), base::Culture::Language(),
         platform::DeviceId(), account.Id});
}

void HelpMail::SendMail(const UserIdManager& account) {
    const std::string body = "Please fill in here\n\n\n\n\n\n\nSystem Info\n" + SystemInformation(account);
    // Subject and body are escaped because a raw "&" in them would end the field early; the
    // address goes in as it is.
    platform::LinkOpener::Open("mailto:" + SupportAddress() + "?subject=" +
                               EscapeURL("[Ostrella] Inquiry Mail") + "&body=" + EscapeURL(body));
}

void HelpMail::OnPointerClick(engine::PointerEvent&) {
    SendMail(GetScene().Container().Resolve<UserIdManager>());
}

std::string HelpMail::EscapeURL(const std::string& url) {
    constexpr std::string_view plain =
        "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.!*()";
    std::string escaped;
    // Each byte outside the plain set becomes a percent sign and two hex digits: a space gives
    // %20, a line break %0A, and the two UTF-8 bytes of "é" give %C3%A9. The cast to unsigned char
    // keeps bytes above 127 from turning negative.
    for (const char letter : url)
        escaped += plain.find(letter) != std::string_view::npos
                       ? std::string(1, letter)
                       : "%" + base::Format("{0:X2}", {static_cast<int>(static_cast<unsigned char>(letter))});
    return escaped;
}
ENGINE_COMPONENT(HelpMail)

void ButtonHelpMail::Click() {
    Report(LobbyButtonCategory::Question);
    HelpMail::SendMail(GetScene().Container().Resolve<UserIdManager>());
    // A desktop without a mail program stays silent: then he knows at least where to write.
    ToastHelper::Show(GameUtils::LocFormat("Toast_text_mail", {SupportAddress()}));
}
ENGINE_COMPONENT(ButtonHelpMail)

// --- Pages ----------------------------------------------------------------------------------------------

bool ButtonOpenURL::HasTarget() const {
    // setting_ holds the name of a setting, not the address itself.
    return !platform::Settings::Get(setting_).empty();
}
void ButtonOpenURL::Click() {
    Report(LobbyButtonCategory::ETC);
    platform::LinkOpener::Open(platform::Settings::Get(setting_));
}
void ButtonOpenURL::Members(base::MembersOf<ButtonOpenURL>& list) {
    list.Add("Setting", &ButtonOpenURL::setting_);
}
ENGINE_COMPONENT(ButtonOpenURL)

bool ButtonVantreoPellory::HasTarget() const {
    return !StoreInfo::StoreUrl().empty();
}
void ButtonVantreoPellory::Click() {
    StoreInfo::MoveToStore();
}
ENGINE_COMPONENT(ButtonVantreoPellory)

}  // namespace QX

#include "game/legacy/screens/customer_service.h"

#include <SDL_image.h>

#include <filesystem>

#include "base/read_file.h"
#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/legacy/framework/popup_manager.h"
#include "game/util/debug.h"
#include "game/util/help_desk_settings.h"
#include "game/util/loc_format.h"
#include "platform/data_folder.h"
#include "platform/device_id.h"
#include "platform/http.h"
#include "platform/settings.h"

namespace Legacy {

platform::HelpDesk::Texts SendMailToCS::getInstallConfig() {
    platform::HelpDesk::Texts settings = QX::HelpDeskSettings::Install;
    settings["callbackObject"] = "background_image";
    return settings;
}

const base::MemberTable& SendMailToCS::Members() {
    static const base::MemberTable table =
        base::MembersOf<SendMailToCS>().Add("Button", &SendMailToCS::button_).Table();
    return table;
}

void SendMailToCS::OnCreated() {
    if (button_) Subscriptions() += button_->Clicks().Subscribe([this](base::Unit) { SendMail(); });
}

void SendMailToCS::SendMail() {
    if (platform::HelpDesk::Instance)
        return platform::HelpDesk::Instance->ShowFAQs(QX::HelpDeskSettings::Faq);
    ShowErrorPopup(
        QX::GameUtils::LocFormat("Earlier_NoHelpDesk", {platform::Settings::Get("SupportAddress")}));
}

// Empty when there is no room for it.
static std::string CaptureJpeg() {
    namespace fs = std::filesystem;
    const fs::path png = platform::DataFolder::Path / "screen.png",
                   jpeg = platform::DataFolder::Path / "screen.jpg";
    if (!engine::App::Instance()->SavePicture(png)) return {};
    constexpr int quality = 75;
    std::string bytes;
    if (SDL_Surface* const picture = IMG_Load(png.c_str())) {
        if (IMG_SaveJPG(picture, jpeg.c_str(), quality) == 0) bytes = base::ReadFile(jpeg).value_or("");
        SDL_FreeSurface(picture);
    }
    std::error_code gone;
    fs::remove(png, gone);
    fs::remove(jpeg, gone);
    return bytes;
}

static std::string Part(const std::string& boundary, const std::string& head, const std::string& body) {
    return "--" + boundary + "\r\nContent-Disposition: form-data; name=" + head + "\r\n\r\n" + body + "\r\n";
}

base::Task<> ScreenCaptureAndSend::RecordFrame(std::string address, int level, bool isDevelopmentBuild,
                                               std::string appNameAbbreviation,
                                               std::function<void(bool)> callback) {
    co_await base::EndOfFrame();
    const std::string boundary = platform::NewId();
    const std::string form =
        Part(boundary, "\"level\"", std::to_string(level)) +
        Part(boundary, "\"version\"", isDevelopmentBuild ? "development" : "production") +
        Part(boundary, "\"app_name_abbrev\"", appNameAbbreviation) +
        Part(boundary,
             "\"screenshot\"; filename=\"screenshot.dat\"\r\nContent-Type: application/octet-stream",
             CaptureJpeg()) +
        "--" + boundary + "--\r\n";
    const platform::HttpReply reply =
        co_await platform::SendHttp({.Address = address,
                                     .Body = form,
                                     .Headers = {"Content-Type: multipart/form-data; boundary=" + boundary}});
    if (!reply.IsSuccess()) QX::Debug::LogError(reply.Error);
    if (callback) callback(reply.IsSuccess());
}

ENGINE_COMPONENT(SendMailToCS)
ENGINE_COMPONENT(ScreenCaptureAndSend)

}  // namespace Legacy

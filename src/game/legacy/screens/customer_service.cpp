/*
 * Opens the help desk's answers from a button, and posts a picture of the screen to a given
 * address together with the level, the kind of build and the app's abbreviation. The picture
 * passes through two files in the data folder, which are removed again before it is sent.
 */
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
#include "platform/http.h"
#include "platform/settings.h"

namespace Legacy {

platform::HelpDesk::Texts SendMailToCS::getInstallConfig() {
    platform::HelpDesk::Texts settings = QX::HelpDeskSettings::Install;
    // Changes a copy, so the shared install settings stay as they are.
    settings["callbackObject"] = "background_image";
    return settings;
}

void SendMailToCS::Members(base::MembersOf<SendMailToCS>& list) {
    list.Add("Button", &SendMailToCS::button_);
}

void SendMailToCS::OnCreated() {
    if (button_) Subscriptions() += button_->Clicks().Subscribe([this](base::Unit) { SendMail(); });
}

void SendMailToCS::SendMail() {
    if (platform::HelpDesk::Instance)
        return platform::HelpDesk::Instance->ShowFAQs(QX::HelpDeskSettings::Faq);
    // Without a help desk the player gets a popup with the support address instead.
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
        // IMG_SaveJPG() gives 0 on success; if it fails, or the file cannot be read back, the
        // result stays empty.
        if (IMG_SaveJPG(picture, jpeg.c_str(), quality) == 0) bytes = base::ReadFile(jpeg).value_or("");
        SDL_FreeSurface(picture);
    }
    // With an error code fs::remove() reports a failure there instead of throwing, so a file that
    // cannot be deleted does not cost the picture.
    std::error_code gone;
    fs::remove(png, gone);
    fs::remove(jpeg, gone);
    return bytes;
}

// The texts are taken by value because the coroutine can outlive the caller's variables while it
// waits.
base::Task<> ScreenCaptureAndSend::RecordFrame(std::string address, int level, bool isDevelopmentBuild,
                                               std::string appNameAbbreviation,
                                               std::function<void(bool)> callback) {
    co_await base::EndOfFrame();
    // The picture is taken while the form is built. An empty one does not stop the request; the
    // other fields are still sent.
    const platform::HttpReply reply =
        co_await platform::SendHttp({.Address = address,
                                     .Form = {{"level", std::to_string(level)},
                                              {"version", isDevelopmentBuild ? "development" : "production"},
                                              {"app_name_abbrev", appNameAbbreviation},
                                              {"screenshot", CaptureJpeg(), "screenshot.dat"}}});
    if (!reply.IsSuccess()) QX::Debug::LogError(reply.Error);
    if (callback) callback(reply.IsSuccess());
}

ENGINE_COMPONENT(SendMailToCS)
ENGINE_COMPONENT(ScreenCaptureAndSend)

}  // namespace Legacy

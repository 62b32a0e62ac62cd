/*
 * Writes errors to the error log together with a description of the device. Logged errors reach
 * CaptureLog() through a log subscription, and the terminate handler calls it for an exception
 * that nobody caught. The handler belongs to the process, so it finds its manager through current_
 * and the handler it replaced through former_. OnCreated() and OnDestroyed() keep these two in
 * step.
 */
#include "game/legacy/framework/crash_manager.h"

#include <SDL.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <cstdlib>
#include <exception>
#include <thread>
#include <typeinfo>

#include "base/format.h"
#include "base/log.h"
#include "base/type_name.h"
#include "engine/core/app.h"
#include "game/legacy/framework/define_values.h"
#include "game/legacy/framework/file_logger.h"
#include "game/legacy/framework/popup_manager.h"

namespace Legacy {

static std::string DescribeDevice() {
    utsname system{};
    uname(&system);
    // Dividing by 1024 before multiplying keeps the product small: 4194304 pages of 4096 bytes
    // become 4096, then 16777216, then 16384 megabytes.
    const long megabytes = sysconf(_SC_PHYS_PAGES) / 1024 * sysconf(_SC_PAGE_SIZE) / 1024;
    engine::App* const app = engine::App::Instance();
    const engine::Vec2 screen = app->GetWindow().PixelSize();
    float density = 0;
    SDL_GetDisplayDPI(0, &density, nullptr, nullptr);
    // Set to zero first, so a failed query leaves an empty name and no stray values.
    SDL_RendererInfo graphics{};
    SDL_GetRendererInfo(app->GetWindow().Renderer(), &graphics);
    SDL_version engine;
    SDL_GetVersion(&engine);
    const bool isFullScreen = SDL_GetWindowFlags(app->GetWindow().Handle()) & SDL_WINDOW_FULLSCREEN;
    const char* const unknown = "";
    // The values are matched by position, {0} to {19}: a value put in between shifts all that
    // follow, and the numbers in the text must move with them.
    return base::Format(
        "{0} {1} {2} {3}\n{4}, {5}, {6}, {7}x {8}\n{9}x{10} {11}dpi FullScreen {12}, {13}, {14} vmem: {15} "
        "Fill: "
        "{16} Max Texture: {17}\n\n Scene {18}, Engine Version {19}\n\n",
        {std::string(system.machine),
         std::string(system.nodename),
         "Desktop",
         DefineValues::DeviceUniqueID(),
         std::string(system.sysname) + " " + system.release,
         base::Culture::Language(),
         megabytes,
         std::thread::hardware_concurrency(),
         std::string(system.machine),
         static_cast<int>(screen.x),
         static_cast<int>(screen.y),
         density,
         isFullScreen ? "True" : "False",
         graphics.name ? graphics.name : unknown,
         unknown,
         0,
         unknown,
         graphics.max_texture_width,
         app->CurrentScene() ? app->CurrentScene()->Name() : unknown,
         base::Format("{0}.{1}.{2}", {engine.major, engine.minor, engine.patch})});
}

void CrashManager::OnCreated() {
    // What is logged while a record is written is not told here again.
    Subscriptions() += base::ObserveLog([this](base::LogLevel level, std::string_view line) {
        if (level == base::LogLevel::Error) CaptureLog(line, "", LogType::Error);
    });
    // Only when no manager is current: a second one would otherwise store OnUnhandledException as
    // former_, and the handler would call itself without end.
    if (!current_) former_ = std::set_terminate(OnUnhandledException);
    current_ = this;
}

void CrashManager::OnDestroyed() {
    // A manager that has been replaced must not take the handler away from its successor.
    if (current_ != this) return;
    current_ = nullptr;
    std::set_terminate(former_);
}

void CrashManager::OnUnhandledException() {
    const std::terminate_handler next = former_;
    try {
        // Throwing it again is the way to reach its type. The pointer is null when terminate was
        // called without an exception, and then nothing is thrown.
        if (const std::exception_ptr unhandled = std::current_exception()) std::rethrow_exception(unhandled);
    } catch (const std::exception& exception) {
        if (typeid(exception) == typeid(std::exception) && current_)
            current_->CaptureLog(base::TypeName(typeid(exception)), "", LogType::Exception);
    } catch (...) {
    }
    // The earlier handler still gets its turn. A terminate handler may not return, so abort()
    // follows if there is none or if it comes back.
    if (next) next();
    std::abort();
}

void CrashManager::CaptureLog(std::string_view message, std::string_view stackTrace, LogType level) {
    // Other levels leave here, before the device is queried.
    if (level != LogType::Error && level != LogType::Exception) return;
    Filelogger::ErrorLog(std::string(message) + "\n" + std::string(stackTrace) + "\n" + DescribeDevice() +
                         "\n");
}

base::Task<> CrashManager::SendDebugMessageToServer(std::string message) {
    // Written as given, without the device text that CaptureLog() adds.
    Filelogger::ErrorLog(message);
    co_await base::NextFrame();
}

void CrashManager::ErrorPostPorcess(std::string_view message) {
    // Cleared before the error popup is shown, so that the clearing cannot take that one away too.
    if (PopupManager* const popups = PopupManager::Instance()) popups->ClearStackWithoutAnimation();
    ShowErrorPopup(message, {}, {.AfterActive = true});
}

ENGINE_COMPONENT(CrashManager)

}  // namespace Legacy

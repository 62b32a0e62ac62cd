/*
 * Turns the command line into a running game and every standard exception on the way into an exit
 * status. RunGame lets ReadOptions build the GameOptions, BootGame makes the App from them and
 * BindServices fills the process's container, before the first scene is asked for. The order
 * matters throughout: settings come before the services that read them, and services fill the
 * platform's global pointers before BindOffers looks at those.
 */
#include "game/boot/game.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <exception>
#include <filesystem>
#include <iostream>
#include <stdexcept>

#include "base/format.h"
#include "engine/draw/atlas.h"
#include "game/assets/asset_bundle_manager.h"
#include "game/boot/board_editor_installer.h"
#include "game/boot/desktop_services.h"
#include "game/boot/device_services.h"
#include "game/boot/game_installer.h"
#include "game/boot/init_load_manager.h"
#include "game/boot/runtime_init.h"
#include "game/community/mailbox/mail_list.h"
#include "game/data/save/user_id_manager.h"
#include "game/devtools/console/developer_console.h"
#include "game/episode/collection/collection_cell.h"
#include "game/episode/panel/back_button_handler.h"
#include "game/server/country_code.h"
#include "game/server/platform_login.h"
#include "game/server/save_gate.h"
#include "game/server/server_copy.h"
#include "game/server/server_login.h"
#include "game/services/ads/ad_network_manager.h"
#include "game/services/promotion/cross_promotion_manager.h"
#include "game/services/settings/button_help_desk.h"
#include "game/util/last_language.h"
#include "game/util/localization.h"
#include "platform/data_folder.h"
#include "platform/help_desk.h"
#include "platform/key_value_store.h"
#include "platform/marketing.h"
#include "platform/notifications.h"
#include "platform/reports.h"
#include "platform/settings.h"

namespace QX {

// Opens in the player's last choice, or else in the desktop's language when the game speaks it.
static std::unique_ptr<Localization> LoadTexts(base::Container&) {
    auto terms = Localization::ReadFolder(THATCHWOOD_CONTENT "/terms");
    // Has to come before the next line, which moves the terms away.
    auto languages = Localization::LanguagesOf(terms);
    auto texts = std::make_unique<Localization>(std::move(terms), std::move(languages));
    // From the weakest wish to the strongest, since a later call has the last word: English is the
    // ground, then the desktop's language, then the player's last choice.
    texts->SetCurrentLanguage("en");
    texts->SetCurrentLanguage(base::Culture::Language());
    texts->SetCurrentLanguage(LastLanguage::Find());
    return texts;
}

static engine::AppSettings AppSettingsOf(const GameOptions& options) {
    engine::AppSettings settings;
    settings.contentFolder = THATCHWOOD_CONTENT;
    settings.atlasFolder = THATCHWOOD_BAKED "/atlases";
    // BootGame takes the window's icon from "UI" before any scene is loaded, so that atlas has to
    // be among the first.
    settings.firstAtlases = {"Title", "UI"};
    settings.soundFolder = THATCHWOOD_BAKED "/sounds";
    settings.windowTitle = "Thatchwood";
    settings.width = options.width;
    settings.height = options.height;
    settings.screen = options.screen;
    settings.drawFrames = options.drawFrames;
    return settings;
}

// One that the desktop offers, or a test in its place; not bound where there is none.
template <class Service>
static void BindOffered(base::Container& process) {
    if (Service::Instance) process.Single<Service>().Instance(*Service::Instance);
}

// Looks at each global pointer once, now. A service that is offered later stays unbound, so
// DeviceServices and, on a desktop, DesktopServices must have been built before this call.
static void BindOffers(base::Container& process) {
    BindOffered<platform::AppStore>(process);
    BindOffered<platform::Notifications>(process);
    BindOffered<platform::HelpDesk>(process);
    BindOffered<platform::CrashReports>(process);
    BindOffered<platform::Analytics>(process);
    BindOffered<platform::Attribution>(process);
    BindOffered<platform::SocialEvents>(process);
}

// Who the player is for the game server, and how his saved game stands to the copy there.
static void BindAccount(base::Container& process) {
    // Both reports are optional, because BindOffers binds them only where there are any.
    process.Single<UserIdManager>()
        .Needs<base::Optional<platform::CrashReports>, base::Optional<platform::Analytics>>();
    // Resolved here, as are the login manager and the mail list below, so that they exist from the
    // start and not from their first use.
    process.Resolve<UserIdManager>();
    process.Single<PlatformLoginManager>();
    process.Resolve<PlatformLoginManager>();
    process.Single<ServerLogin>().Needs<UserIdManager>();
    process.Single<MailList>();
    process.Resolve<MailList>();
    process.Single<ServerCopy>();
    process.Single<SaveGate>().Needs<ServerLogin, ServerCopy>();
}

static void BindRuntime(base::Container& process) {
    process.Single<CrossPromotionManager>();
    process.Single<AdNetworkManager, IAdNetworkManager>();
    // Bound but not resolved here: the HelpDesk it needs is there only if BindOffers found one.
    process.Single<HelpDeskCallback>().Needs<platform::HelpDesk>();
    process.Single<RuntimeInit>()
        .Needs<engine::App, CrossPromotionManager, AdNetworkManager, base::Optional<platform::Analytics>,
               base::Optional<platform::Attribution>, base::Optional<platform::SocialEvents>>();
    process.Resolve<RuntimeInit>();
}

// What lives as long as the program, in the order in which one needs the other.
static void BindServices(engine::App& app, const GameOptions& options,
                         std::unique_ptr<platform::DataFolderLock> lock) {
    base::Container& process = app.ProcessContainer();
    const std::filesystem::path folder = options.dataFolder;
    process.Single<engine::App>().Instance(app);
    // The factory captures the lock by reference and moves it out, so it can run only once and
    // only before this function returns. The Resolve that follows sees to that.
    process.Single<DeviceServices>().From(
        [&](base::Container&) { return std::make_unique<DeviceServices>(folder, std::move(lock)); });
    process.Resolve<DeviceServices>();
    process.Single<DesktopServices>();
    // With any other screen it stays unbuilt, and the global pointers keep what a test has put
    // there.
    if (options.screen == engine::Screen::Desktop) process.Resolve<DesktopServices>();
    BindOffers(process);
    process.Single<AssetBundleManager>().From([folder](base::Container&) {
        return std::make_unique<AssetBundleManager>(AssetBundleLoader(THATCHWOOD_BAKED, folder / "bundles"));
    });
    process.Resolve<AssetBundleManager>();
    process.Single<Localization, ILocalization>().From(LoadTexts);
    process.Resolve<Localization>();
    // Only bound: the tables are read when someone calls AsyncLoad or InitTables.
    process.Single<InitLoadManager>().From(
        [](base::Container&) { return std::make_unique<InitLoadManager>(THATCHWOOD_CONTENT); });
    process.Single<CountryCode>();
    process.Single<BackButtonHandler>().Instance(BackButtonHandler::Instance());
    process.Single<CellPoolService>().Instance(CellPoolService::Instance());
    BindRuntime(process);
    BindAccount(process);  // the services that RuntimeInit has made ready hear of it
    if (options.developer) {
        process.Single<DeveloperConsole>();
        process.Resolve<DeveloperConsole>();
    }
}

std::unique_ptr<engine::App> BootGame(const GameOptions& options) {
    platform::Settings::Load(THATCHWOOD_CONTENT "/settings.json");
    // After Load, so that the options replace what the file says, and before BindServices, where
    // DeviceServices and DesktopServices read their addresses.
    platform::Settings::Change(options.settings);
    // Taken before the App is made, so that a folder already in use ends the start before a window
    // opens. BindServices then passes it on to DeviceServices, which keeps it.
    auto lock = std::make_unique<platform::DataFolderLock>(options.dataFolder);
    auto app = std::make_unique<engine::App>(AppSettingsOf(options));
    if (options.screen == engine::Screen::Desktop)
        if (const engine::Sprite* cottage = app->Sprites().Find("UI", "IconHome"))
            app->GetWindow().SetIcon(*cottage);
    BindServices(*app, options, std::move(lock));
    // The installers go by the scene's name and are set before any scene is asked for, so a start
    // with --scene SceneGame gets its bindings too.
    app->SetInstaller("SceneGame", GameInstaller::InstallBindings);
    app->SetInstaller("BoardEditor", BoardEditorInstaller::InstallBindings);
    app->LoadScene(options.scene);
    return app;
}

// The folder for one kind of the player's files, as desktops name them.
static std::filesystem::path PlayerFolder(const char* variable, const char* usual) {
    const char* chosen = std::getenv(variable);
    const char* home = std::getenv("HOME");
    // An empty variable counts as unset. With HOME=/home/me and no XDG_DATA_HOME the save lies in
    // /home/me/.local/share/thatchwood; with XDG_DATA_HOME=/data it lies in /data/thatchwood.
    // Without HOME the path starts at the working directory.
    const std::filesystem::path base =
        chosen && *chosen ? std::filesystem::path(chosen) : std::filesystem::path(home ? home : ".") / usual;
    return base / "thatchwood";
}

// A developer plays on a save of his own: what he grants himself, and times that his shifted clock left
// behind, never reach a player's. Nor can he sign in to a player's account, unless he names a server for
// that.
static void BeDeveloper(GameOptions& options) {
    options.developer = true;
    options.dataFolder += "-developer";
    // DeviceServices makes no sign-in for an empty address. A --set SignInServer is read after
    // this and so puts one in again.
    options.settings["SignInServer"].clear();
}

static GameOptions ReadOptions(const std::vector<std::string>& words) {
    GameOptions options;
    options.dataFolder = PlayerFolder("XDG_DATA_HOME", ".local/share");
    options.settings = platform::Settings::Read(PlayerFolder("XDG_CONFIG_HOME", ".config") / "settings.json");
    // Looked for ahead of the loop, so its place among the words does not matter: "--save a
    // --developer" and "--developer --save a" both lead to thatchwood-developer-a, and each --set
    // comes after the changes made here.
    if (std::ranges::find(words, "--developer") != words.end()) BeDeveloper(options);
    for (std::size_t i = 0; i < words.size(); ++i) {
        // How many words follow this one. For "--set Name" at the end it is 1, less than the 2
        // that --set needs, so the words end in the usage message instead of a read past the end.
        const std::size_t left = words.size() - i - 1;
        if (words[i] == "--developer") continue;
        if (words[i] == "--set" && left >= 2) {
            options.settings[words[i + 1]] = words[i + 2];
            // Steps over the name and the value; the loop itself steps over --set.
            i += 2;
        } else if (words[i] == "--save" && left >= 1) {
            options.dataFolder += "-" + words[++i];
        } else if (words[i] == "--scene" && left >= 1) {
            options.scene = words[++i];
        } else {
            // RunGame has no special handler for this type, so the message goes to the console
            // without a box.
            throw std::runtime_error(
                "use: thatchwood [--developer] [--save NAME] [--scene NAME] [--set NAME VALUE]...");
        }
    }
    return options;
}

// Before there is a window of its own.
static void TellPlayer(const std::string& term, const std::string& detail = "") {
    // Set first, so that the detail is still there if loading the texts throws.
    std::string text = detail;
    try {
        base::Container nothing;
        // A term without a text stands for itself, and the detail fills the text's placeholder.
        text = base::Format(LoadTexts(nothing)->FindText(term).value_or(term), {detail});
    } catch (const std::exception&) {
        // The texts are missing as well: the detail alone has to do.
    }
    std::cerr << "thatchwood: " << text << "\n";
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "Thatchwood", text.c_str(), nullptr);
}

// A fault that names file and place is longer than such a window is wide.
static std::string InLines(std::string fault) {
    for (std::size_t at = 0; (at = fault.find(": ", at)) != std::string::npos;) fault[at + 1] = '\n';
    return fault;
}

int RunGame(const std::vector<std::string>& words) {
    // Declared outside the try, so that the handler for StoreError can name the folder.
    std::string folder;
    try {
        const GameOptions options = ReadOptions(words);
        folder = options.dataFolder;
        // The App is a temporary of this statement: it is destroyed, and its services with it,
        // before success is returned.
        BootGame(options)->Run();
        return EXIT_SUCCESS;
    } catch (const platform::DataFolderInUse&) {
        TellPlayer("Text_AlreadyOpen");
        return EXIT_FAILURE;
    } catch (const platform::DiskFullError& fault) {
        std::cerr << "thatchwood: " << fault.what() << "\n";
        TellPlayer("Text_NotEnoughStorage");
        return EXIT_FAILURE;
    } catch (const platform::StoreError& fault) {
        std::cerr << "thatchwood: " << fault.what() << "\n";
        TellPlayer("Text_CannotSaveThere", folder);
        return EXIT_FAILURE;
    } catch (const platform::SettingsError& fault) {
        TellPlayer("Text_WrongSettings", InLines(fault.what()));
        return EXIT_FAILURE;
    } catch (const std::exception& fault) {
        std::cerr << "thatchwood: " << fault.what() << "\n";
        return EXIT_FAILURE;
    }
}

}  // namespace QX

#include "game/boot/game.h"

#include <cstdlib>
#include <exception>
#include <filesystem>
#include <iostream>

namespace QX {

std::unique_ptr<engine::App> BootGame(const GameOptions& options) {
    engine::AppSettings settings;
    settings.contentFolder = THATCHWOOD_CONTENT;
    settings.atlasFolder = THATCHWOOD_BAKED "/atlases";
    settings.soundFolder = THATCHWOOD_BAKED "/sounds";
    settings.windowTitle = "Thatchwood";
    settings.width = options.width;
    settings.height = options.height;
    settings.screen = options.screen;
    settings.drawFrames = options.drawFrames;
    auto app = std::make_unique<engine::App>(settings);
    app->LoadScene("SceneTitle");
    return app;
}

static std::string PlayerDataFolder() {
    namespace fs = std::filesystem;
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    const fs::path base = data && *data ? fs::path(data) : fs::path(home ? home : ".") / ".local" / "share";
    fs::create_directories(base / "thatchwood");
    return base / "thatchwood";
}

int RunGame() {
    try {
        GameOptions options;
        options.dataFolder = PlayerDataFolder();
        BootGame(options)->Run();
        return EXIT_SUCCESS;
    } catch (const std::exception& fault) {
        std::cerr << "thatchwood: " << fault.what() << "\n";
        return EXIT_FAILURE;
    }
}

}  // namespace QX

#pragma once

#include <chrono>
#include <filesystem>
#include <memory>
#include <thread>

#include "engine/core/app.h"
#include "game/boot/game.h"
#include "game/boot/game_installer.h"
#include "game/data/save/merge_board_local.h"

// The game scene without its lobby, for a new player whose save lies in that folder.
inline std::unique_ptr<engine::App> OpenTestBoard(const std::filesystem::path& folder,
                                                  engine::Screen screen) {
    QX::GameOptions options;
    options.dataFolder = folder;
    options.width = 1080;
    options.height = 1920;
    options.screen = screen;
    auto app = QX::BootGame(options);
    do {  // the title works until the tables are read, which another thread does
        app->Frame(1.0 / 60);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    } while (!QX::BoardTemplates::Load);
    app->SetInstaller("TestBoard", QX::GameInstaller::InstallBindings);
    app->LoadScene("TestBoard");
    return app;
}

#pragma once

#include <chrono>
#include <thread>

#include "engine/core/app.h"
#include "game/data/save/merge_board_local.h"

// Lets the title work until the tables are read, which another thread does.
inline void ReadTables(engine::App& app) {
    do {
        app.Frame(1.0 / 60);
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    } while (!QX::BoardTemplates::Load);
}

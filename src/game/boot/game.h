#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/app.h"

namespace QX {

// How one run of the program differs from another: a player's from a test's.
struct GameOptions {
    std::string dataFolder;                       // everything that is kept between runs
    std::map<std::string, std::string> settings;  // replace those of the settings file
    std::string scene = "SceneTitle";             // where it begins
    engine::Screen screen = engine::Screen::Desktop;
    int width = 540, height = 960;
    bool drawFrames = true;
    bool developer = false;  // with the console for trying things
};

// The whole game, about to open its first scene in the first frame.
std::unique_ptr<engine::App> BootGame(const GameOptions& options);

// Plays until the player quits. The words are those of the command line: --set NAME VALUE, for each setting
// that is to differ from the settings file; --scene NAME, to begin with another scene than the title;
// --save NAME, to play on a save of that name and not on the player's; and --developer for a start with the
// developers' console, on one of its own too. Returns the process's exit status.
int RunGame(const std::vector<std::string>& words);

}  // namespace QX

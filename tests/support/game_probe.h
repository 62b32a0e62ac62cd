#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/draw/math.h"

// What the driver cannot know by itself: the parts of the game that stories look into. The support file of
// each part fills in its own functions, once, before main (see PROBE).
struct GameProbe {
    // Makes the saved document that a run in this data folder will find.
    std::function<void(const std::string& dataFolder, const std::string& document)> placeSave;
    std::function<std::string()> savedDocument;  // of the running game, as it would be written now
    std::function<std::string()> boardText;
    // "Main"; while the scene "TestBoard" is open. With a drawing (see board_text.h) the board is that instead.
    std::function<void(const std::string& name, const std::string& drawing)> enterBoard;
    // Window pixels of a board cell, both counted from 1, from the upper left.
    std::function<engine::Vec2(int column, int row)> cellPosition;
};

GameProbe& Probe();

struct ProbeRegistration {
    explicit ProbeRegistration(const std::function<void(GameProbe&)>& fill) { fill(Probe()); }
};

#pragma once

#include <string>

#include "engine/draw/math.h"

// The board that the running game shows. What is not there is a DriverFailure.
namespace BoardScreen {

std::string Text();  // as board_text.h draws it
// "Main", on a scene that has a board screen. With a drawing the player's board becomes that first.
void Enter(const std::string& name, const std::string& drawing);
// Window pixels of a cell. Columns and rows count from 1, from the upper left.
engine::Vec2 PlaceOf(int column, int row);

}  // namespace BoardScreen

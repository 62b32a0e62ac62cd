#pragma once

#include <string>

class GameDriver;

// Does what the tutorial's hand shows, as someone would who reads nothing: taps where it taps, drags what it
// drags. Waits so long for one, and says what was done; empty when none came.
std::string FollowHand(GameDriver& game, double patience);

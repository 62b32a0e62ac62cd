#pragma once

#include <string>
#include <vector>

class GameDriver;

// What a finger can press now: controls in the window that are enabled and not covered, by their paths, in an
// order that the same steps bring about again. Of many alike only the first ones.
std::vector<std::string> ControlsInReach(GameDriver& game);

// Taps one of them, and tells the first thing that changed on the screen within two seconds, beyond the press
// itself and what moves there anyway. Empty: the control leads nowhere.
std::string TapAndWatch(GameDriver& game, size_t control);

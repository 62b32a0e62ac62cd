#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "instrument.h"
#include "note.h"

namespace sound {

// Left and right.
using Stereo = std::array<std::vector<float>, 2>;

using Instruments = std::map<std::string, Instrument>;

// Plays all notes in a small room. With `loopSeconds` the result has exactly that length, and whatever rings
// on after its end is heard at its start: played in a circle, it has no seam.
Stereo Mix(const std::vector<Note>& notes, const Instruments& instruments, double loopSeconds);

// Removes any offset, then brings the loudest moment (of a loop: the whole) to `decibels` without clipping.
void Master(Stereo& mix, bool loop, double decibels);

}  // namespace sound

#pragma once

#include <vector>

#include "fields.h"
#include "note.h"

namespace sound {

struct Piece {
    std::vector<Note> notes;
    double seconds = 0;  // of one round; the last notes ring on into the next
};

// Writes out a piece of music: its form as sections, their chords, and what each part plays in them.
Piece ReadScore(Fields& fields);

}  // namespace sound

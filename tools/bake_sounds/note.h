#pragma once

#include <string>
#include <vector>

namespace sound {

struct Note {
    std::string instrument;
    double pitch = 60;  // semitones; 60 is C4, 69 the A of 440 Hz
    double start = 0;   // seconds
    double length = 0;  // how long it is held; what has no sustain rings out by itself
    double level = 1;
    double pan = 0;  // -1 left, 1 right
};

// Number of a pitch name such as "F#4", "Bb3" or "C"; a name without octave lies in octave -1 (0 to 11).
// Throws std::invalid_argument.
double ParsePitch(const std::string& name);

// Cuts "C5*0.7" into "C5" and its level; without a mark the level is 1.
double TakeMark(std::string& text, char mark, double standard);

// "C5@0.1*0.7:0.5 E5@0.2": pitch, start in seconds, level, length; all but the pitch may be left out.
std::vector<Note> ParseTimedNotes(const std::string& text, const std::string& instrument);

}  // namespace sound

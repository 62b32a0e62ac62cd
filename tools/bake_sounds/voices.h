#pragma once

#include <random>
#include <string>

#include "tape.h"

// One tone or noise of an instrument.
struct Note {
    double at = 0;        // seconds
    double pitch = 440;   // Hz; for noises the middle of what is heard
    double length = 0.5;  // seconds for which it is held; struck and plucked things fade by themselves
    float volume = 1;
    float pan = 0;
};

// Plays a note of the named instrument. Throws std::runtime_error for an unknown one. The chance decides small
// differences, so that no two strokes are quite the same.
void Play(const std::string& voice, const Note& note, std::mt19937& chance, Tape& tape);

// "C4" is the middle one, "F#5", "Bb3".
double PitchOf(const std::string& name);

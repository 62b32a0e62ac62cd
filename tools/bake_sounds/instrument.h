#pragma once

#include <string>
#include <vector>

#include "fields.h"

namespace sound {

enum class Wave { Sine, Triangle, Saw, Noise, String };
enum class FilterKind { None, Low, High, Band };

// One of the voices that sound together when an instrument plays a note. Times in seconds; frequencies as
// multiples of the note's own, so that also noise follows the written pitch.
struct Layer {
    Wave wave = Wave::Sine;
    double ratio = 1;
    double level = 1;

    double attack = 0.002;
    // Until it can no longer be heard above `sustain`, for A4; lower notes ring longer.
    double decay = 1;
    double sustain = 0;
    double release = 0.1;

    // Another sine that shakes the phase of this one: the hardness of a stroke, the ring of a bell.
    double fmRatio = 1, fmDepth = 0, fmDecay = 0.2;
    // Begins so many semitones off and glides to the note.
    double bend = 0, bendSeconds = 0.05;
    double vibrato = 0, vibratoRate = 5, vibratoGrowth = 0.6;
    // Random unevenness of the loudness: 0 even, 1 down to silence.
    double flutter = 0, flutterRate = 20;

    FilterKind filter = FilterKind::None;
    double filterAt = 1, filterEnd = 1, filterSeconds = 0.2, filterQ = 0.7;

    double brightness = 0.5;  // of a string's pluck
};

struct Instrument {
    std::vector<Layer> layers;
    double level = 1;
    double reverb = 0.2;
    double pan = 0;
};

Instrument ReadInstrument(Fields fields);

// The sound of one note, from its start until it has faded.
std::vector<float> Sound(const Instrument& instrument, double pitch, double length, unsigned seed);

constexpr int sampleRate = 44100;

}  // namespace sound

/*
 * Holds the voices that a recipe can name and mixes their notes into a Tape. Play finds the
 * function by name; it sets up its state and hands Record a small function that gives one sample
 * at a time. Record applies the note's start, volume and pan and fades out the end. Much of the
 * state, such as filters, angles and string, moves on with each call, so samples must be asked for
 * once each and in order. PitchOf turns note names into the Hz that the voices expect.
 */
#include "voices.h"

#include <cmath>
#include <functional>
#include <map>
#include <numbers>
#include <stdexcept>
#include <vector>

namespace {

constexpr double Turn = 2 * std::numbers::pi;

float Noise(std::mt19937& chance) { return std::uniform_real_distribution<float>(-1, 1)(chance); }

// `wave` gives the sample at a time in seconds since the note's beginning.
template <class Wave>
void Record(const Note& note, double seconds, Tape& tape, Wave&& wave) {
    const int start = static_cast<int>(std::lround(note.at * SampleRate));
    const int count = static_cast<int>(seconds * SampleRate);
    // The last 5 ms go down in a line, so a voice may stop while it still sounds. With no samples
    // the fade is 0, but then the loop does not divide by it.
    const int fade = std::min(count, SampleRate / 200);
    for (int i = 0; i < count; ++i) {
        const float end = std::min(1.0f, static_cast<float>(count - i) / fade);
        tape.Mix(start + i, static_cast<float>(wave(static_cast<double>(i) / SampleRate)) * note.volume * end, note.pan);
    }
}

// ---- Struck things: each is a sum of tones that fade, the higher ones sooner

struct Partial {
    // The ratio multiplies the note's pitch. The fade holds for 440 Hz; Strike scales it for other
    // notes.
    double ratio, volume, fade;  // fade: seconds until it is a third as loud
};

void Strike(const Note& note, std::mt19937& chance, Tape& tape, const std::vector<Partial>& partials, double attack,
            double knock) {
    // 1 at 440 Hz, about 0.66 an octave higher and 1.52 an octave lower. The note's length plays
    // no part in struck sounds.
    const double shorter = std::pow(440 / note.pitch, 0.6);  // small bars ring shorter
    double longest = 0;
    for (const Partial& partial : partials) longest = std::max(longest, partial.fade * shorter);
    float dull = 0;
    // After six times its fade the longest tone is down to exp(-6), about 0.0025. A marimba at 440
    // Hz thus takes 0.32 * 6 = 1.92 seconds.
    Record(note, longest * 6, tape, [&](double time) {
        double sum = 0;
        // Tones from 16000 Hz up are left out before they come near half the sample rate, beyond
        // which they would fold back as wrong, lower ones. The marimba's 9.6 falls away at 1760
        // Hz, where it would be 16896.
        for (const Partial& partial : partials)
            if (partial.ratio * note.pitch < 16000)
                sum += partial.volume * std::exp(-time / (partial.fade * shorter)) *
                       std::sin(Turn * partial.ratio * note.pitch * time);
        // By 0.03 seconds the knock has faded to exp(-6) as well, and no more chance is drawn.
        if (time < 0.03) {
            dull += (Noise(chance) - dull) * 0.15f;  // the mallet on the wood
            sum += knock * dull * std::exp(-time / 0.005);
        }
        return sum * std::min(1.0, time / attack) * 0.5;
    });
}

void Marimba(const Note& note, std::mt19937& chance, Tape& tape) {
    Strike(note, chance, tape, {{1, 1, 0.32}, {3.93, 0.22, 0.07}, {9.6, 0.06, 0.025}}, 0.002, 0.6);
}
void Kalimba(const Note& note, std::mt19937& chance, Tape& tape) {
    Strike(note, chance, tape, {{1, 1, 0.6}, {2.01, 0.12, 0.3}, {5.42, 0.1, 0.08}, {8.1, 0.03, 0.04}}, 0.003, 0.35);
}
void Bell(const Note& note, std::mt19937& chance, Tape& tape) {
    Strike(note, chance, tape, {{1, 1, 0.7}, {2.76, 0.35, 0.4}, {5.4, 0.16, 0.2}, {8.93, 0.05, 0.1}}, 0.001, 0.1);
}
void Wood(const Note& note, std::mt19937& chance, Tape& tape) {
    Strike(note, chance, tape, {{1, 1, 0.045}, {2.6, 0.5, 0.02}, {4.3, 0.2, 0.01}}, 0.001, 1.2);
}

// ---- A plucked string: a short noise that runs round and round, and loses its edges on the way

void Pluck(const Note& note, std::mt19937& chance, Tape& tape) {
    // Averaging two neighbours on each round delays by half a sample, which is taken off here. At
    // 440 Hz, 100.23 - 0.5 leaves 99.73, so the string has 100 points and rest is 0.27.
    const double period = SampleRate / note.pitch - 0.5;
    std::vector<float> string(static_cast<size_t>(period) + 1);
    float dull = 0;
    for (float& point : string) point = dull += (Noise(chance) - dull) * 0.35f;  // a soft finger
    const double rest = string.size() - period;  // part of a sample, or high notes would be out of tune
    // The loss per round that leaves a thousandth after 3.5 seconds.
    const double ringing = std::pow(0.001, 1 / (note.pitch * 3.5));
    size_t at = 0;
    float last = 0, tuned = 0, body = 0;
    const double seconds = std::min(3.5, note.length + 1.2);
    Record(note, seconds, tape, [&](double time) {
        const size_t next = (at + 1) % string.size();
        const float now = static_cast<float>(string[at] * (1 - rest) + string[next] * rest);
        // Neighbours that differ cancel in part, so the highs go first.
        tuned = 0.5f * (now + last);
        last = now;
        string[at] = static_cast<float>(tuned * ringing);
        at = next;
        // Softens only what is heard. It is not written back, so it does not shorten the ringing.
        body += (now - body) * 0.25f;
        // After the note's length the string is damped, and the 1.2 seconds added above let that
        // fade to under a hundredth.
        const double damped = time > note.length ? std::exp(-(time - note.length) / 0.25) : 1;
        return body * 2.4 * damped;
    });
}

// ---- Held tones

void Pad(const Note& note, std::mt19937& chance, Tape& tape) {
    // A random start keeps pads that sound together from all beginning at the same point of the
    // wave.
    const double phase = Turn * (Noise(chance) + 1);
    Record(note, note.length + 1.5, tape, [&](double time) {
        const double rise = std::min(1.0, time / 0.9), fall = std::exp(-std::max(0.0, time - note.length) / 0.45);
        double sum = 0;
        // The outer two lie a quarter of a percent off: at 440 Hz, 1.1 Hz to either side, which
        // beats slowly and sounds like several players.
        for (const double detune : {0.9975, 1.0, 1.0025}) {
            const double angle = Turn * note.pitch * detune * time + phase * detune;
            sum += std::sin(angle) + 0.18 * std::sin(2 * angle) + 0.06 * std::sin(3 * angle);
        }
        return sum / 3 * rise * fall * 0.35;
    });
}

void Flute(const Note& note, std::mt19937& chance, Tape& tape) {
    float breath = 0;
    Record(note, note.length + 0.25, tape, [&](double time) {
        const double rise = std::min(1.0, time / 0.07), fall = std::exp(-std::max(0.0, time - note.length) / 0.06);
        const double sway = 0.006 * std::min(1.0, time / 0.5) * std::sin(Turn * 4.8 * time);
        // The sway is added to the angle, so no running sum is needed. It grows with the pitch,
        // which keeps the vibrato the same interval for all notes: at 440 Hz about 2.5 Hz, or 0.6
        // percent.
        const double angle = Turn * note.pitch * time + sway * note.pitch / 5;
        breath += (Noise(chance) - breath) * 0.3f;
        return (std::sin(angle) + 0.25 * std::sin(2 * angle) + 0.07 * std::sin(3 * angle) + 0.04 * breath) * rise * fall * 0.4;
    });
}

// ---- Small gestures

// A drop or bubble: the tone slides up and is gone.
void Pop(const Note& note, std::mt19937&, Tape& tape) {
    double angle = 0;
    // The length is the time of the fade, not the whole duration: five of them leave less than a
    // hundredth.
    Record(note, note.length * 5, tape, [&](double time) {
        // The pitch changes all the time, so the angle is summed up sample by sample; pitch times
        // time would give a wrong slide. It rises from the note's pitch towards 1.9 times that.
        angle += Turn * note.pitch * (1 + 0.9 * (1 - std::exp(-time / note.length))) / SampleRate;
        return std::sin(angle) * std::min(1.0, time / 0.002) * std::exp(-time / note.length);
    });
}

// Leaves, paper, a whoosh: noise around a pitch that swells and goes.
void Brush(const Note& note, std::mt19937& chance, Tape& tape) {
    double low = 0, band = 0;
    // This simple filter becomes unstable if the step grows too large, hence the limit of 6000 Hz.
    const double step = 2 * std::sin(std::numbers::pi * std::min(note.pitch, 6000.0) / SampleRate);
    Record(note, note.length, tape, [&](double time) {
        low += step * band;
        band += step * (Noise(chance) - low - 0.9 * band);
        const double share = time / note.length;
        // The root moves the peak forward: the swell is fullest at a quarter of the length and
        // takes the other three to go.
        return band * std::pow(std::sin(std::numbers::pi * std::sqrt(share)), 2) * 0.8;
    });
}

// A small bird: a few quick slides.
void Bird(const Note& note, std::mt19937& chance, Tape& tape) {
    // The number of calls sets the duration, 0.22 to 0.55 seconds; the note's length is not used.
    const int calls = std::uniform_int_distribution<int>(2, 5)(chance);
    const double slide = 0.25 * Noise(chance);
    double angle = 0;
    const double each = 0.11;
    Record(note, calls * each, tape, [&](double time) {
        const double share = std::fmod(time, each) / each;
        angle += Turn * note.pitch * (1 + slide * share + 0.05 * std::sin(Turn * 28 * time)) / SampleRate;
        // Each call begins at 0 and is silent in its last quarter, so the pitch can jump back for
        // the next one unheard.
        const double swell = share < 0.75 ? std::sin(std::numbers::pi * share / 0.75) : 0;
        return std::sin(angle) * swell * swell * 0.4;
    });
}

using Voice = void (*)(const Note&, std::mt19937&, Tape&);
const std::map<std::string, Voice> voices{{"marimba", Marimba}, {"kalimba", Kalimba}, {"bell", Bell}, {"wood", Wood},
                                          {"pluck", Pluck},     {"pad", Pad},         {"flute", Flute}, {"pop", Pop},
                                          {"brush", Brush},     {"bird", Bird}};

}  // namespace

void Play(const std::string& voice, const Note& note, std::mt19937& chance, Tape& tape) {
    const auto found = voices.find(voice);
    if (found == voices.end()) throw std::runtime_error("there is no voice '" + voice + "'");
    found->second(note, chance, tape);
}

double PitchOf(const std::string& name) {
    // A letter's position is its number of semitones above C, with a space for each black key: E
    // is 4, F is 5, A is 9. A space would be found too, so it is refused below.
    static const std::string steps = "C D EF G A B";
    const size_t step = name.empty() ? std::string::npos : steps.find(name[0]);
    if (step == std::string::npos || name.size() < 2 || name[0] == ' ')
        throw std::runtime_error("'" + name + "' is no note");
    const int raised = name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0;
    const int octave = std::stoi(name.substr(raised == 0 ? 1 : 2));
    // Counts semitones from A4, 9 above C4. C5 is 0 + 12 - 9 = 3 above, about 523 Hz; Bb3 is 11 -
    // 1 - 12 - 9 = -11, about 233 Hz.
    return 440 * std::pow(2, (static_cast<int>(step) + raised + 12 * (octave - 4) - 9) / 12.0);
}

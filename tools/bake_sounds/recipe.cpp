/*
 * Turns a JSON recipe into a finished Tape. PlayRecipe takes a recipe with "sections" for music
 * and any other for an effect, sizes the tape, and lets a Player mix the notes into it through
 * Play; room, loudness and, for an effect, the cut at the end follow. Chords and melodies are
 * placed in beats from the start of the piece and become seconds only when a note is played.
 * Chance comes from one generator, drawn from in playing order, so a change to an early part also
 * alters the chance in later ones.
 */
#include "recipe.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

#include "voices.h"

using Json = nlohmann::json;

namespace {

// An empty text gives no parts, and a separator at the very end opens no new one: "C F |" is one
// bar, not two.
std::vector<std::string> Split(const std::string& text, char between) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, between);) parts.push_back(part);
    return parts;
}

std::vector<std::string> Words(const std::string& text) {
    std::istringstream stream(text);
    return {std::istream_iterator<std::string>(stream), {}};
}

// A name or a number of Hz.
double PitchOrHertz(const std::string& text) {
    return text[0] >= '0' && text[0] <= '9' ? std::stod(text) : PitchOf(text);
}

class Player {
  public:
    // The recipe and the tape are held by reference and must outlive the Player.
    Player(const Json& recipe, Tape& tape, const std::string& name)
        : recipe_(recipe), tape_(tape), chance_(std::hash<std::string>()(name)) {}

    void PlayLayers() {
        for (const Json& layer : recipe_.at("layers"))
            for (const std::string& word : Words(layer.at("notes"))) {
                const auto parts = Split(word, '@');
                Note note = NoteOf(layer);
                note.pitch = PitchOrHertz(parts.at(0));
                note.at = parts.size() > 1 ? std::stod(parts[1]) : 0;
                Play(layer.at("voice"), note, chance_, tape_);
            }
    }

    void PlayMusic() {
        double beat = 0;
        for (const std::string& name : Words(recipe_.at("order"))) {
            const Json& section = recipe_.at("sections").at(name);
            const auto bars = Split(section.at("chords"), '|');
            // The parts of a section start from the same beat: each call advances its own copy,
            // and the shared one moves on only after the last of them.
            for (const Json& part : section.value("accompaniment", Json::array())) Accompany(part, bars, beat);
            for (const Json& part : section.value("melody", Json::array())) Sing(part, bars.size(), beat);
            beat += BeatsOfBar() * static_cast<double>(bars.size());
        }
        for (const Json& part : recipe_.value("background", Json::array())) Scatter(part);
    }

  private:
    double BeatsOfBar() const { return recipe_.at("beats"); }
    double Seconds(double beats) const { return beats * 60 / recipe_.at("tempo").get<double>(); }
    double Chance(double least, double most) { return std::uniform_real_distribution<double>(least, most)(chance_); }

    static Note NoteOf(const Json& part) {
        Note note;
        note.length = part.value("length", 0.5);
        note.volume = part.value("volume", 1.0f);
        note.pan = part.value("pan", 0.0f);
        return note;
    }
    // As a person plays: never exactly in time, and the first note of a bar a little stronger.
    void PlayByHand(const Json& part, Note note, double beat) {
        // Chance may pull a note up to 6 ms ahead, which at beat 0 would give a negative sample,
        // and Tape::Mix takes none.
        note.at = std::max(0.0, Seconds(beat) + Chance(-0.006, 0.006));
        // Sections are whole bars, so a remainder of 0 marks a bar's first beat. There the factor
        // lies between about 0.99 and 1.12, elsewhere between 0.88 and 1.
        note.volume *= static_cast<float>(Chance(0.88, 1) * (std::fmod(beat, BeatsOfBar()) == 0 ? 1.12 : 1));
        Play(part.at("voice"), note, chance_, tape_);
    }

    void Accompany(const Json& part, const std::vector<std::string>& bars, double beat) {
        for (const std::string& bar : bars) {
            const auto chords = Words(bar);
            const double beats = BeatsOfBar() / static_cast<double>(chords.size());
            for (const std::string& chord : chords) {
                PickChord(part, Words(recipe_.at("chords").at(chord)), beat, beats);
                beat += beats;
            }
        }
    }
    void PickChord(const Json& part, const std::vector<std::string>& notes, double beat, double beats) {
        const auto picking = Words(part.at("picking"));
        // A step is a share of the whole bar, not of the chord, and the picking starts over with
        // each chord. In 4 beats "0 2 1 2" has steps of 1 beat; if two chords share the bar, each
        // gets 2 beats and plays only "0 2". The 1e-6 keeps rounding from letting in a step that
        // belongs to the next chord.
        const double step = BeatsOfBar() / static_cast<double>(picking.size());
        for (size_t i = 0; i < picking.size() && static_cast<double>(i) * step < beats - 1e-6; ++i)
            for (const char digit : picking[i]) {  // "024": together
                if (digit == '-') continue;
                Note note = NoteOf(part);
                note.pitch = PitchOf(notes.at(digit - '0')) * part.value("octave", 1.0);
                // Without a length of its own, a note rings until its chord ends.
                if (!part.contains("length")) note.length = Seconds(beats - static_cast<double>(i) * step);
                PlayByHand(part, note, beat + static_cast<double>(i) * step);
            }
    }

    void Sing(const Json& part, size_t count, double beat) {
        const auto bars = Split(part.at("bars"), '|');
        if (bars.size() != count) throw std::runtime_error("a melody has another number of bars than its chords");
        for (const std::string& bar : bars) {
            const double begin = beat;
            for (const std::string& word : Words(bar)) {
                const auto parts = Split(word, '/');
                const double beats = std::stod(parts.at(1));
                if (parts[0] != "-") {
                    Note note = NoteOf(part);
                    note.pitch = PitchOf(parts[0]);
                    // The gap of 8 percent keeps repeated notes apart. A "length" in the part is
                    // overwritten here.
                    note.length = Seconds(beats) * 0.92;
                    PlayByHand(part, note, beat);
                }
                beat += beats;
            }
            // The next bar begins where this one ended, so a bar too short or too long would push
            // the rest of the melody off its chords.
            if (std::abs(beat - begin - BeatsOfBar()) > 1e-6) throw std::runtime_error("this bar is not full: " + bar);
        }
    }

    void Scatter(const Json& part) {
        const double every = part.at("every"), end = static_cast<double>(tape_.Length()) / SampleRate;
        // The gaps average "every": for 5 they lie between 2.5 and 7.5 seconds. It must be above
        // 0, or the loop would not get to the end.
        for (double at = Chance(0, every); at < end; at += every * Chance(0.5, 1.5)) {
            Note note = NoteOf(part);
            note.at = at;
            note.pitch = Chance(part.at("pitch").at(0), part.at("pitch").at(1));
            note.volume *= static_cast<float>(Chance(0.4, 1));
            note.pan = static_cast<float>(Chance(-0.7, 0.7));
            Play(part.at("voice"), note, chance_, tape_);
        }
    }

    const Json& recipe_;
    Tape& tape_;
    std::mt19937 chance_;
};

// Has to count bars as PlayMusic does, repeats included, so that the ring closes on a bar line.
// Six bars of 4 beats at tempo 90 take 6 * 4 * 60 / 90 = 16 seconds.
double SecondsOfMusic(const Json& recipe) {
    size_t bars = 0;
    for (const std::string& name : Words(recipe.at("order")))
        bars += Split(recipe.at("sections").at(name).at("chords"), '|').size();
    return static_cast<double>(bars) * recipe.at("beats").get<double>() * 60 / recipe.at("tempo").get<double>();
}

}  // namespace

Tape PlayRecipe(const Json& recipe, const std::string& name) {
    const bool isMusic = recipe.contains("sections");
    Tape tape(isMusic ? SecondsOfMusic(recipe) : 6, isMusic);
    Player player(recipe, tape, name);
    if (isMusic)
        player.PlayMusic();
    else
        player.PlayLayers();
    // The order matters. Echoes add energy, so loudness is set after them, and CutSilence compares
    // with a fixed level, so it needs the final loudness. Music is not cut, since its length is
    // what keeps the loop in time.
    if (const float room = recipe.value("room", 0.0f); room > 0) tape.AddRoom(room);
    tape.SetLoudness(recipe.value("loudness", isMusic ? -23.0f : -18.0f));
    if (!isMusic) tape.CutSilence();
    return tape;
}

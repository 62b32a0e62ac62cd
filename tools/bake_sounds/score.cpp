/*
 * Turns a score into a list of notes timed in seconds. The Writer first reads tempo, parts and
 * patterns, then walks through the sections in the order of "form", going down from bars to words
 * to single tones. piece_.seconds serves as the clock: all parts of a section start from it, and
 * it moves on once they are written. held_ remembers which notes of an instrument a following "-"
 * makes longer, across bar lines too.
 */
#include "score.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>

namespace sound {
namespace {

using Bar = std::vector<std::string>;

struct Part {
    double level = 1;
    double pan = 0;
    double from = 0;  // the chord tones of this part begin here and go up
};

struct Chord {
    double bass = 0;
    std::vector<double> tones;  // 0 to 11
};

// There is at least one bar, even for an empty text, so AddSection can divide by the number of
// bars. A "|" needs spaces around it, and one at the end opens an empty bar, which AddBar refuses.
std::vector<Bar> SplitBars(const std::string& text) {
    std::vector<Bar> bars(1);
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        if (word == "|") {
            bars.emplace_back();
        } else {
            bars.back().push_back(word);
        }
    }
    return bars;
}

// "Am7", "G/B", "Fmaj7"
Chord ParseChord(const std::string& name) {
    static const std::map<std::string, std::vector<int>> kinds{
        {"", {0, 4, 7}},         {"m", {0, 3, 7}},    {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
        {"maj7", {0, 4, 7, 11}}, {"sus4", {0, 5, 7}}, {"sus2", {0, 2, 7}},  {"add9", {0, 2, 4, 7}},
        {"6", {0, 4, 7, 9}},     {"dim", {0, 3, 6}},  {"m6", {0, 3, 7, 9}},
    };
    const size_t slash = std::min(name.find('/'), name.size());
    // The search starts behind the root's letter and skips its sharps or flats: "Bb7" splits at 2
    // into "Bb" and "7". A plain "C" finds nothing and falls back to the end, which leaves the
    // empty kind, a major chord.
    const size_t kindAt = std::min(name.find_first_not_of("#b", 1), slash);
    const auto kind = kinds.find(name.substr(kindAt, slash - kindAt));
    if (kind == kinds.end()) {
        throw std::invalid_argument("bad chord \"" + name + "\"");
    }
    Chord chord;
    const double root = ParsePitch(name.substr(0, kindAt));
    chord.bass = slash < name.size() ? ParsePitch(name.substr(slash + 1)) : root;
    for (const int interval : kind->second) {
        // Only the place within the octave is kept: a root of 9 and an interval of 4 make 13,
        // stored as 1. ChordTone chooses the octave later.
        chord.tones.push_back(std::fmod(root + interval, 12));
    }
    return chord;
}

// Moves a tone by whole octaves to the first place not below the lowest: for 55, tone 0 becomes
// 60, while tone 7 becomes 55 itself.
double AtOrAbove(double lowest, double tone) {
    return tone + 12 * std::ceil((lowest - tone) / 12);
}

// 0 is the bass, 1 the lowest tone of the chord within the part's range, and so on upwards.
double ChordTone(const Chord& chord, size_t number, double from) {
    if (number == 0) {
        // The bass has a range of its own and pays no heed to the part's "from".
        return AtOrAbove(ParsePitch("E2"), chord.bass);
    }
    std::vector<double> tones;
    for (const double tone : chord.tones) {
        tones.push_back(AtOrAbove(from, tone));
    }
    // Lifting the tones into the octave above "from" can change their order. C major from 55 gives
    // 60, 64, 55, sorted to 55, 60, 64, so 1 is 55.
    std::sort(tones.begin(), tones.end());
    // Numbers beyond the chord go on an octave higher: with three tones, 4 is the lowest again
    // plus 12. The division has to stay one of whole numbers.
    return tones[(number - 1) % tones.size()] + 12.0 * ((number - 1) / tones.size());
}

class Writer {
  public:
    explicit Writer(Fields& fields) : score_(fields) {
        // At the defaults a bar lasts 60 / 90 * 4 = 2.67 seconds.
        barSeconds_ = 60 / score_.Number("tempo", 90) * score_.Number("beats", 4);
        Fields parts = score_.Object("parts");
        for (const std::string& name : parts.OtherNames()) {
            Fields part = parts.Object(name);
            parts_[name] = {part.Number("level", 1), part.Number("pan", 0),
                            ParsePitch(part.Text("from", "G3"))};
            part.RefuseOthers();
        }
        Fields patterns = score_.Object("patterns");
        for (const std::string& name : patterns.OtherNames()) {
            patterns_[name] = patterns.Text(name, "");
        }
    }

    Piece Write() {
        Fields sections = score_.Object("sections");
        for (const std::string& name : score_.Texts("form")) {
            if (!sections.Has(name)) {
                score_.Fail("\"form\" names no section \"" + name + "\"");
            }
            AddSection(sections.Object(name));
        }
        // Moves the result out, so a Writer can write only once.
        return std::move(piece_);
    }

  private:
    void AddSection(Fields section) {
        const std::vector<Bar> chords = SplitBars(section.Text("chords", ""));
        for (const std::string& name : section.OtherNames()) {
            if (!parts_.contains(name)) {
                section.Fail("\"parts\" has no \"" + name + "\"");
            }
            std::string text = section.Text(name, "");
            // The whole text must be the name of a pattern; otherwise it is taken as bars itself.
            if (patterns_.contains(text)) {
                text = patterns_[text];
            }
            const std::vector<Bar> bars = SplitBars(text);
            // A part may be shorter than the chords and is then repeated, but only a whole number
            // of times: 2 bars fit under 8 chord bars, 3 do not.
            if (chords.size() % bars.size() != 0) {
                section.Fail("\"" + name + "\" has " + std::to_string(bars.size()) + " bars, the chords " +
                             std::to_string(chords.size()));
            }
            for (size_t i = 0; i < chords.size(); ++i) {
                try {
                    AddBar(name, bars[i % bars.size()], chords[i], piece_.seconds + i * barSeconds_);
                } catch (const std::invalid_argument& error) {
                    // Errors from deeper down know only the word; here they gain the part and the
                    // bar, counted from 1.
                    section.Fail("\"" + name + "\", bar " + std::to_string(i + 1) + ": " + error.what());
                }
            }
        }
        piece_.seconds += chords.size() * barSeconds_;
    }

    // The words of a bar share its time evenly.
    void AddBar(const std::string& instrument, const Bar& words, const Bar& chords, double start) {
        if (chords.empty() || words.empty()) {
            throw std::invalid_argument("empty");
        }
        const double step = barSeconds_ / words.size();
        for (size_t i = 0; i < words.size(); ++i) {
            if (words[i] == "-") {
                Prolong(instrument, step);
                continue;
            }
            // A new word or a rest ends what was held, so a "-" after "." prolongs nothing.
            held_[instrument].clear();
            if (words[i] != ".") {
                // Chords share the bar evenly too. With 8 words and 2 chords, words 0 to 3 get the
                // first, and from 4 on 4 * 2 / 8 = 1 picks the second.
                const Chord chord = ParseChord(chords[i * chords.size() / words.size()]);
                AddWord(instrument, words[i], chord, start + i * step, step);
            }
        }
    }

    // "C5", "0+3" or "3+4*0.6": tones that sound together.
    void AddWord(const std::string& instrument, std::string word, const Chord& chord, double start,
                 double length) {
        const Part& part = parts_[instrument];
        // The mark counts for the whole word: in "3+4*0.6" both tones are softer.
        const double level = part.level * TakeMark(word, '*', 1);
        std::istringstream tones(word);
        for (std::string tone; std::getline(tones, tone, '+');) {
            const bool isNumber = tone.size() == 1 && tone[0] >= '0' && tone[0] <= '9';
            const double pitch = isNumber ? ChordTone(chord, tone[0] - '0', part.from) : ParsePitch(tone);
            held_[instrument].push_back(piece_.notes.size());
            // The braces fix the order of the two draws, first time, then level, which keeps the
            // result repeatable.
            piece_.notes.push_back({instrument, pitch, start + Unevenness(0.008), length,
                                    level * (1 + Unevenness(0.1)), part.pan});
        }
    }

    void Prolong(const std::string& instrument, double seconds) {
        for (const size_t note : held_[instrument]) {
            piece_.notes[note].length += seconds;
        }
    }

    // Players are not clocks. The same in every build.
    double Unevenness(double most) {
        // The result lies between -most and most and depends only on how many draws came before,
        // so a note added early changes the unevenness of those after it. Squaring the count keeps
        // the sine from turning into a regular sway.
        ++drawn_;
        return most * std::sin(12.9898 * drawn_ * drawn_);
    }

    Fields& score_;
    double barSeconds_ = 0;
    std::map<std::string, Part> parts_;
    std::map<std::string, std::string> patterns_;
    // Indices into piece_.notes, not pointers, because the vector moves as it grows.
    std::map<std::string, std::vector<size_t>> held_;
    double drawn_ = 0;
    Piece piece_;
};

}  // namespace

Piece ReadScore(Fields& fields) {
    return Writer(fields).Write();
}

}  // namespace sound

/*
 * Reads notes written as short words. ParseTimedNotes splits the text at spaces and lets TakeMark
 * cut each mark and its number out of the word, until only the pitch name is left for ParsePitch.
 * Text that cannot be read ends in std::invalid_argument.
 */
#include "note.h"

#include <sstream>
#include <stdexcept>

namespace sound {

double ParsePitch(const std::string& name) {
    constexpr int semitones[] = {9, 11, 0, 2, 4, 5, 7};  // A to G
    if (name.empty() || name[0] < 'A' || name[0] > 'G') {
        throw std::invalid_argument("bad note \"" + name + "\"");
    }
    int pitch = semitones[name[0] - 'A'];
    size_t i = 1;
    for (; i < name.size() && (name[i] == '#' || name[i] == 'b'); ++i) {
        pitch += name[i] == '#' ? 1 : -1;
    }
    if (i == name.size()) {
        // "Cb" is -1 here and becomes 11; "B#" is 12 and becomes 0.
        return (pitch + 12) % 12;
    }
    if (i + 1 != name.size() || name[i] < '0' || name[i] > '9') {
        throw std::invalid_argument("bad note \"" + name + "\"");
    }
    // "F#4" gives 6 + 12 * 5 = 66. Nothing wraps here: "Cb4" is 59, just below C4.
    return pitch + 12 * (name[i] - '0' + 1);
}

double TakeMark(std::string& text, char mark, double standard) {
    const size_t at = text.find(mark);
    if (at == std::string::npos) {
        return standard;
    }
    size_t used = 0;
    double value = 0;
    try {
        value = std::stod(text.substr(at + 1), &used);
    } catch (const std::logic_error&) {
        throw std::invalid_argument("no number after the " + std::string(1, mark) + " of \"" + text + "\"");
    }
    text.erase(at, 1 + used);
    return value;
}

std::vector<Note> ParseTimedNotes(const std::string& text, const std::string& instrument) {
    std::vector<Note> notes;
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        Note note{instrument};
        note.start = TakeMark(word, '@', 0);
        note.level = TakeMark(word, '*', 1);
        note.length = TakeMark(word, ':', 0);
        // A mark written twice is still in the word here and gets refused.
        note.pitch = ParsePitch(word);
        notes.push_back(note);
    }
    return notes;
}

}  // namespace sound

#pragma once

#include <nlohmann/json.hpp>

#include "tape.h"

// Plays one recipe. An effect has "layers":
//   {"room": 0.2, "loudness": -20, "layers": [{"voice": "marimba", "notes": "C5 E5@0.06", "volume": 1, "length": 0.5}]}
// where "@0.06" says when, in seconds. Music has "sections" of bars, played in their "order" and then again:
//   {"tempo": 90, "beats": 4, "order": "A B A", "chords": {"C": "C3 G3 E4"}, "sections": {"A": {
//       "chords": "C F | G C",                               a bar's chords share its beats
//       "accompaniment": [{"voice": "pluck", "picking": "0 2 1 2"}],   one note of the chord after the other, - none
//       "melody": [{"voice": "kalimba", "bars": "E5/2 D5/2 | C5/4"}]}},   beats behind the slash; - is a rest
//    "background": [{"voice": "bird", "every": 5, "pitch": [2500, 4000], "length": 1}]}   by chance, all through
Tape PlayRecipe(const nlohmann::json& recipe, const std::string& name);

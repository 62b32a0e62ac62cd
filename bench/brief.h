#pragma once

#include <cstdlib>

// What a full run does so often or for so long; `brief` when the program is only to show that it works.
template <class Number>
Number Brief(Number full, Number brief) {
    return std::getenv("THATCHWOOD_BRIEF") ? brief : full;
}

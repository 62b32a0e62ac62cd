#pragma once

#include <cstdlib>

// What whoever starts a test chose with NAME=NUMBER before the command, as its seed or how often it runs.
inline int Setting(const char* name, int usual) {
    const char* const chosen = std::getenv(name);
    return chosen ? std::atoi(chosen) : usual;
}

/*
 * Carries a list of values of one type together with a text and a sender of any type, until
 * Dispose empties all three for reuse.
 */
#pragma once

#include <any>
#include <string>
#include <utility>
#include <vector>

#include "game/util/debug.h"

namespace QX {

// Several values for one signal.
template <class T>
class SignalData {
  public:
    std::string type;
    std::any sender;
    std::vector<T> parameters;

    void AddParams(T data) { parameters.push_back(std::move(data)); }
    const T& GetParams(int index) const {
        if (parameters.empty()) Debug::LogError("No parameter");
        // A negative index turns into a huge one, so at() throws std::out_of_range for it as for
        // one past the end.
        return parameters.at(static_cast<std::size_t>(index));
    }
    void Dispose() {
        sender.reset();
        type.clear();
        parameters.clear();
    }
};

}  // namespace QX

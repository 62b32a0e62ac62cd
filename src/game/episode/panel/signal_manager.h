#pragma once

#include <any>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "game/episode/panel/named_call.h"
#include "game/util/debug.h"

namespace QX {

// Names of what the panels of the rooms tell each other.
namespace SignalTypes {
inline constexpr char OPEN_SLOT_WINDOW[] = "Open_slot_window";    // const DecorationItemSlot*
inline constexpr char CLOSE_SLOT_WINDOW[] = "Close_slot_window";  // bool: something was bought
inline constexpr char UPDATE_GOAL_BLOCK_DISPLAY[] = "Update_goal_block_display";
inline constexpr char LOCK_SPAWNER[] = "lock_spawner";
}  // namespace SignalTypes

// Signals with one value. Those of the same name with values of another type are others. Who begins or ceases
// to listen meanwhile does so for the next one.
template <class T>
class SignalManager {
  public:
    using Listener = NamedCall<const T&>;

    static void AddListener(std::string_view signal, const Listener& listener) {
        Signals()[std::string(signal)].push_back(listener);
    }
    static void RemoveListener(std::string_view signal, const Listener& listener) {
        const auto found = Signals().find(signal);
        if (found != Signals().end()) std::erase(found->second, listener);
    }
    static void RemoveAllListener(std::string_view signal) {
        const auto found = Signals().find(signal);
        if (found != Signals().end()) found->second.clear();
    }
    static void Notify(std::string_view signal, const T& data) {
        const auto found = Signals().find(signal);
        if (found == Signals().end()) return;
        const std::vector<Listener> now = found->second;
        for (const Listener& listener : now) listener(data);
    }

  private:
    static std::map<std::string, std::vector<Listener>, std::less<>>& Signals() {
        static std::map<std::string, std::vector<Listener>, std::less<>> signals;
        return signals;
    }
};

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
        return parameters.at(static_cast<std::size_t>(index));
    }
    void Dispose() {
        sender.reset();
        type.clear();
        parameters.clear();
    }
};

}  // namespace QX

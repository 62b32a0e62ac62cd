#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "base/observable.h"

namespace QX {

// Names of what the panels of the rooms tell each other.
namespace SignalTypes {
inline constexpr char OPEN_SLOT_WINDOW[] = "Open_slot_window";    // const DecorationItemSlot*
inline constexpr char CLOSE_SLOT_WINDOW[] = "Close_slot_window";  // bool: something was bought
inline constexpr char UPDATE_GOAL_BLOCK_DISPLAY[] = "Update_goal_block_display";
inline constexpr char LOCK_SPAWNER[] = "lock_spawner";
}  // namespace SignalTypes

// Signals with one value. Those of the same name with values of another type are others.
template <class T>
class SignalManager {
  public:
    static base::Subscription AddListener(std::string_view signal, std::function<void(const T&)> listener) {
        return Signals()[std::string(signal)].Subscribe(std::move(listener));
    }
    static void RemoveAllListener(std::string_view signal) { Signals().erase(std::string(signal)); }
    static void Notify(std::string_view signal, const T& data) { Signals()[std::string(signal)].Emit(data); }

  private:
    static std::map<std::string, base::Subject<T>>& Signals() {
        static std::map<std::string, base::Subject<T>> signals;
        return signals;
    }
};

}  // namespace QX

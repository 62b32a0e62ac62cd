#pragma once

#include <functional>

#include "game/reports/event_parameters.h"

namespace QX {

struct UserData;

// An event that is being written, with what many events tell in the same words.
class EventDraft {
  public:
    EventDraft(std::string name, EventParameters& parameters, UserData& player)
        : name_(std::move(name)), parameters_(parameters), player_(player) {}

    EventDraft& Add(std::string_view key, const auto& value) {
        parameters_.Add(key, value);
        return *this;
    }
    EventDraft& Count();  // how many events of this name there were, with this one
    EventDraft& UserLevel();
    EventDraft& EverPaid();
    EventDraft& ConnectedDays();
    EventDraft& LiveBoard();
    EventDraft& AccountId(std::string_view key);
    EventDraft& Device();
    EventDraft& DevicePlatform() { return Add("DEVICE_PLATFORM", "android"); }
    EventDraft& PastEvents();
    EventDraft& EventTime();  // of the timed event that runs

    UserData& Player() const { return player_; }

    static UserData& WhoPlays();  // throws std::logic_error while nobody does

    // Writes and sends an event about the player. Whatever fails on the way is logged, and nothing is sent.
    static void Report(const char* name, const std::function<void(EventDraft&)>& write);

  private:
    std::string name_;
    EventParameters& parameters_;
    UserData& player_;
};

inline const char* YesOrNo(bool yes) {
    return yes ? "YES" : "NO";
}

}  // namespace QX

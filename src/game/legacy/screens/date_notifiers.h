#pragma once

#include <functional>
#include <string>

#include "engine/core/component.h"

namespace Legacy {

// Tells once that a day, by the world's clock, has come.
class DateNotifier : public engine::Component {
  public:
    void AddListener(std::function<void()> listener) { onListener_ = std::move(listener); }
    void RemoveListener() { onListener_ = {}; }
    bool CheckDay();  // an unreadable date never comes
    void Notify();

    static void Members(base::MembersOf<DateNotifier>& list);
    void OnStart() override { CheckDay(); }

  private:
    std::string expireDate_;  // "2026-11-27", also with a time
    std::function<void()> onListener_;
};

class StartDateNotifyer final : public DateNotifier {};
class ExpireDateNotifyer final : public DateNotifier {};

}  // namespace Legacy

#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "base/date_time.h"

namespace platform {

// Notices that the desktop shows later, also when the program has ended by then.
class Notifications {
  public:
    virtual ~Notifications() = default;
    virtual void CancelAll() = 0;  // that have not been shown yet
    virtual void Schedule(const std::string& title, const std::string& text, base::TimeSpan delay) = 0;

    static inline Notifications* Instance = nullptr;  // null where there is no desktop
};

// Lays the notices down as timers of the player's own systemd, which end with his session. Where that or
// notify-send is missing there are no notices. The commands run one after another on a thread of their own.
class DesktopNotifications final : public Notifications {
  public:
    DesktopNotifications();
    ~DesktopNotifications() override;  // when all is laid down

    void CancelAll() override;
    void Schedule(const std::string& title, const std::string& text, base::TimeSpan delay) override;

  private:
    using Command = std::vector<std::string>;
    void Add(Command command);
    void RunCommands();

    std::mutex lock_;
    std::condition_variable added_;
    std::deque<Command> commands_;
    bool closing_ = false;
    int scheduled_ = 0;
    std::thread thread_;
};

}  // namespace platform

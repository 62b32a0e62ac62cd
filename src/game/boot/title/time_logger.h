#pragma once

#include <string>
#include <string_view>

#include "base/date_time.h"

namespace QX {

// Counts and times the steps of a longer piece of work, in development builds.
class TimeLogger {
  public:
    explicit TimeLogger(std::string title = {});

    void Check(std::string_view log);  // a step has ended
    const std::string& Title() const { return title_; }
    base::TimeSpan Passed() const { return check_ - start_; }  // until the last check
    int CheckCount() const { return checkCount_; }

  private:
    std::string title_;
    base::DateTime start_, check_;
    int checkCount_ = 0;
};

}  // namespace QX

#pragma once

#include <string>

#include "base/task.h"

namespace QX {

// The two letters of the country in which the player is, found by his network address. Asked for until it is
// known, then kept while the program runs; empty as long as nobody knows.
class CountryCode {
  public:
    base::Task<std::string> AsyncCountryCode();
    const std::string& GetCode() const { return code_; }

  private:
    std::string code_;
};

}  // namespace QX

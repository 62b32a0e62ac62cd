#pragma once

#include <string>

#include "base/task.h"

namespace QX {

// The two letters of the country in which the player is, found by his network address. Asked for until it is
// known, then kept while the program runs; empty as long as nobody knows.
class CountryCode {
  public:
    static base::Task<std::string> AsyncCountryCode();
    static const std::string& GetCode() { return code_; }
    static void ReloadDomain() { code_.clear(); }

  private:
    static inline std::string code_;
};

}  // namespace QX

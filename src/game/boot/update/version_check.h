#pragma once

#include "base/task.h"

namespace QX {

class CountryCode;

enum class UpdateNeed { None, Optional, Forced };

// Asks the server for the newest version. None also when it does not answer.
base::Task<UpdateNeed> CheckVersion(CountryCode& country);

}  // namespace QX

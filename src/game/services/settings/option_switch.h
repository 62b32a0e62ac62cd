#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/core/ref.h"

namespace QX {

// The two looks of a switch: off and on. Either may be missing.
using SwitchLooks = std::vector<engine::Ref<engine::Object>>;

inline void ShowSwitch(const SwitchLooks& looks, bool on) {
    if (!looks.empty() && looks[0]) looks[0]->SetActive(!on);
    if (looks.size() > 1 && looks[1]) looks[1]->SetActive(on);
}

}  // namespace QX

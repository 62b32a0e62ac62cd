#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "base/enum_names.h"

namespace QX {

namespace EnumHelper {

// Every value in ascending order.
template <class TEnum>
const std::vector<TEnum>& AllValues() {
    return base::AllValues<TEnum>();
}

// The value's name; its digits when it has none.
template <class TEnum>
const std::string& ToEnumString(TEnum value) {
    return base::NameOf(value);
}

}  // namespace EnumHelper

namespace GameStaticUtils {

// The value of a name in exact case, or of its digits. Throws std::invalid_argument for any other text.
template <class TEnum>
TEnum ToEnumString(std::string_view text) {
    if (const auto value = base::EnumFromText<TEnum>(text)) return *value;
    throw std::invalid_argument("no such name: \"" + std::string(text) + "\"");
}

}  // namespace GameStaticUtils

}  // namespace QX

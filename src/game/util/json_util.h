#pragma once

#include <string>
#include <string_view>

#include "base/json.h"

namespace QX {

// Reading and writing as the saved document does it.
namespace JsonUtil {

template <class T>
std::string SerializeObject(const T& value, base::JsonStyle style = base::JsonStyle::Compact) {
    return base::ToJson(value, style);
}

// An empty text gives a record with its defaults, whose after-read hook has run all the same.
// Throws base::JsonError when the text cannot be read.
template <class T>
T DeserializeObject(std::string_view value = {}) {
    return base::FromJson<T>(value.empty() ? "{}" : value);
}

// One member of a record's text; the type's empty value when it is missing or of another kind.
template <class T>
T ParseValue(std::string_view json, std::string_view propertyName) {
    try {
        const base::JsonDocument document(json);
        T value{};
        if (const auto member = document.Root().Find(propertyName)) base::JsonCodec<T>::Read(*member, value);
        return value;
    } catch (const base::JsonError&) {
        return T{};
    }
}

// For what the game server sends.
inline base::JsonReadOptions RequestOptions() {
    return {.SetReadOnly = true, .ClampNumbers = true};
}

}  // namespace JsonUtil

}  // namespace QX

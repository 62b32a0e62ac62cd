#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>

#include "base/members.h"

namespace base {

template <class T>
std::string ToJson(const T& value, JsonStyle style = JsonStyle::Compact) {
    JsonWriter writer(style);
    JsonCodec<T>::Write(writer, value);
    return writer.Take();
}

// Builds a new value from a text. Throws JsonError, and then nothing half-read is left behind.
template <class T>
T FromJson(std::string_view text, JsonReadOptions options = {}) {
    const JsonDocument document(text, std::move(options));
    T value{};
    JsonCodec<T>::Read(document.Root(), value);
    return value;
}

// The same for a record that cannot be moved.
template <class T>
std::unique_ptr<T> NewFromJson(std::string_view text, JsonReadOptions options = {}) {
    const JsonDocument document(text, std::move(options));
    auto value = std::make_unique<T>();
    JsonCodec<T>::Read(document.Root(), *value);
    return value;
}

// Replaces a value by what a text says; when that fails, it keeps what it had.
template <class T>
void FromJson(std::string_view text, T& value, JsonReadOptions options = {}) {
    static_assert(std::is_move_assignable_v<T>, "this record cannot be replaced: use NewFromJson");
    value = FromJson<T>(text, std::move(options));
}

}  // namespace base

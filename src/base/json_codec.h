#pragma once

#include <array>
#include <concepts>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "base/date_time.h"
#include "base/enum_names.h"
#include "base/grid.h"
#include "base/json_value.h"

namespace base {

class MemberTable;
template <class T>
class MembersOf;
template <class T>
class ReactiveProperty;
template <class T>
class ReactiveCollection;
template <class K, class V>
class ReactiveDictionary;

// How one type of value is read and written. Add a type by specialising it next to the type:
//
//   template <> struct base::JsonCodec<engine::Color> {
//       static void Read(const JsonValue& value, engine::Color& color);
//       static void Write(JsonWriter& writer, const engine::Color& color);  // without: it is only read
//   };
//
// Read fills the given value in place and throws through value.Fail(...); what it needs from outside it gets
// with value.ContextAs<...>(). An optional IsNull(value) says that there is nothing to write.
template <class T>
struct JsonCodec;

template <class T>
bool HoldsNothing(const T& value) {
    if constexpr (requires { JsonCodec<T>::IsNull(value); }) return JsonCodec<T>::IsNull(value);
    return false;
}

// Whether reading changes what the value holds instead of replacing the value.
template <class T>
bool HoldsFillable(const T& value) {
    if constexpr (requires { JsonCodec<T>::IsFillable(value); }) return JsonCodec<T>::IsFillable(value);
    return false;
}

// What a record lists as its members; the table is made when it is first asked for (base/members.h).
template <class T>
const MemberTable& TableOf(void (*listMembers)(MembersOf<T>&));

template <class T>
concept Record = requires { TableOf(T::Members); };

// An element of a list or map: null where the type can hold nothing, else an error like any wrong value.
template <class T>
T ReadElement(const JsonValue& value) {
    T element{};
    if (value.IsNull() && HoldsNothing(element)) return element;
    JsonCodec<T>::Read(value, element);
    return element;
}

template <class T>
void WriteElement(JsonWriter& writer, const T& element) {
    if (HoldsNothing(element)) return writer.Null();
    // Lists of authored fields are only ever read.
    if constexpr (requires { JsonCodec<T>::Write(writer, element); })
        JsonCodec<T>::Write(writer, element);
    else
        writer.Null();
}

// --- plain values

template <>
struct JsonCodec<bool> {
    static void Read(const JsonValue& value, bool& target) { target = value.AsBool(); }
    static void Write(JsonWriter& writer, bool value) { writer.Bool(value); }
};

template <std::integral T>
struct JsonCodec<T> {
    static void Read(const JsonValue& value, T& target) { target = value.AsInteger<T>(); }
    static void Write(JsonWriter& writer, T value) {
        if constexpr (std::is_signed_v<T>)
            writer.Integer(value);
        else
            writer.Unsigned(value);
    }
};

template <>
struct JsonCodec<float> {
    static void Read(const JsonValue& value, float& target) { target = static_cast<float>(value.AsDouble()); }
    static void Write(JsonWriter& writer, float value) { writer.Float(value); }
};

template <>
struct JsonCodec<double> {
    static void Read(const JsonValue& value, double& target) { target = value.AsDouble(); }
    static void Write(JsonWriter& writer, double value) { writer.Double(value); }
};

template <>
struct JsonCodec<std::string> {
    static void Read(const JsonValue& value, std::string& target) {
        // A number that a server sends for a text is taken as it was written.
        target = value.IsNumber() && !value.Options().Strict ? value.ToText() : value.AsText();
    }
    static void Write(JsonWriter& writer, const std::string& value) { writer.Text(value); }
};

template <>
struct JsonCodec<DateTime> {
    static void Read(const JsonValue& value, DateTime& target) {
        const std::optional<DateTime> time = DateTime::FromIsoText(value.AsText());
        if (!time) value.Fail("expected a date, found \"" + value.AsText() + "\"");
        target = *time;
    }
    static void Write(JsonWriter& writer, const DateTime& value) { writer.Text(value.ToIsoText()); }
};

// Numbers as values, so that a number without a name in this build survives; names are accepted too.
template <class T>
    requires std::is_enum_v<T>
struct JsonCodec<T> {
    static void Read(const JsonValue& value, T& target) {
        if (!value.IsText()) {
            target = static_cast<T>(value.AsInteger<std::underlying_type_t<T>>());
            return;
        }
        const std::optional<T> named = EnumFromText<T>(value.AsText());
        if (!named) value.Fail("unknown name \"" + value.AsText() + "\"");
        target = *named;
    }
    static void Write(JsonWriter& writer, T value) {
        writer.Integer(static_cast<std::int64_t>(static_cast<std::underlying_type_t<T>>(value)));
    }
};

// --- things that hold a value or nothing

template <class T>
struct JsonCodec<std::optional<T>> {
    static bool IsNull(const std::optional<T>& value) { return !value; }
    static void Read(const JsonValue& value, std::optional<T>& target) {
        T fresh{};
        JsonCodec<T>::Read(value, fresh);
        target = std::move(fresh);
    }
    static void Write(JsonWriter& writer, const std::optional<T>& value) {
        JsonCodec<T>::Write(writer, *value);
    }
};

template <class Pointer>
struct PointerCodec {
    using T = typename Pointer::element_type;

    static bool IsNull(const Pointer& value) { return value == nullptr; }
    static bool IsFillable(const Pointer& value) { return value && HoldsFillable(*value); }
    static void Read(const JsonValue& value, Pointer& target) {
        if (!target) target = Pointer(new T());
        JsonCodec<T>::Read(value, *target);
    }
    static void Write(JsonWriter& writer, const Pointer& value) { JsonCodec<T>::Write(writer, *value); }
};

template <class T>
struct JsonCodec<std::unique_ptr<T>> : PointerCodec<std::unique_ptr<T>> {};
template <class T>
struct JsonCodec<std::shared_ptr<T>> : PointerCodec<std::shared_ptr<T>> {};

// --- records

void ReadRecord(const MemberTable& table, const JsonValue& value, void* record);
void WriteRecord(const MemberTable& table, JsonWriter& writer, const void* record);

template <Record T>
struct JsonCodec<T> {
    static bool IsFillable(const T&) { return true; }
    static void Read(const JsonValue& value, T& target) { ReadRecord(TableOf(T::Members), value, &target); }
    static void Write(JsonWriter& writer, const T& value) {
        WriteRecord(TableOf(T::Members), writer, &value);
    }
};

// --- lists

template <class T>
struct JsonCodec<std::vector<T>> {
    static bool IsFillable(const std::vector<T>&) { return true; }
    static void Read(const JsonValue& value, std::vector<T>& target) {
        value.ExpectArray();
        target.reserve(target.size() + value.Size());
        for (std::size_t i = 0; i < value.Size(); ++i) target.push_back(ReadElement<T>(value.At(i)));
    }
    static void Write(JsonWriter& writer, const std::vector<T>& value) {
        writer.BeginArray();
        for (const auto& element : value) WriteElement<T>(writer, element);
        writer.EndArray();
    }
};

// As many places as the type has: missing ones are empty, surplus ones are an error.
template <class T, std::size_t Count>
struct JsonCodec<std::array<T, Count>> {
    static void Read(const JsonValue& value, std::array<T, Count>& target) {
        value.ExpectArray();
        if (value.Size() > Count) value.Fail("more than " + std::to_string(Count) + " elements");
        std::array<T, Count> fresh{};
        for (std::size_t i = 0; i < value.Size(); ++i) fresh[i] = ReadElement<T>(value.At(i));
        target = std::move(fresh);
    }
    static void Write(JsonWriter& writer, const std::array<T, Count>& value) {
        writer.BeginArray();
        for (const T& element : value) WriteElement(writer, element);
        writer.EndArray();
    }
};

// One array for each column.
template <class T>
struct JsonCodec<Grid<T>> {
    static bool IsNull(const Grid<T>& grid) { return grid.Empty(); }
    static void Read(const JsonValue& value, Grid<T>& target) {
        value.ExpectArray();
        const std::size_t rows = value.Size() == 0 ? 0 : value.At(0).Size();
        Grid<T> fresh(static_cast<int>(value.Size()), static_cast<int>(rows));
        for (std::size_t x = 0; x < value.Size(); ++x) {
            const JsonValue column = value.At(x);
            column.ExpectArray();
            if (column.Size() != rows) column.Fail("column of another length than the first");
            for (std::size_t y = 0; y < rows; ++y)
                fresh.At(static_cast<int>(x), static_cast<int>(y)) = ReadElement<T>(column.At(y));
        }
        target = std::move(fresh);
    }
    static void Write(JsonWriter& writer, const Grid<T>& value) {
        writer.BeginArray();
        for (int x = 0; x < value.Columns(); ++x) {
            writer.BeginArray();
            for (int y = 0; y < value.Rows(); ++y) WriteElement(writer, value.At(x, y));
            writer.EndArray();
        }
        writer.EndArray();
    }
};

// --- maps: objects whose keys are texts, whole numbers, dates or the names of enumeration values

template <class K>
std::string KeyToText(const K& key) {
    if constexpr (std::is_enum_v<K>)
        return NameOf(key);
    else if constexpr (std::is_integral_v<K>)
        return std::to_string(key);
    else if constexpr (std::is_same_v<K, DateTime>)
        return key.ToIsoText();
    else
        return key;
}

// Nothing when this build knows no such key.
template <class K>
std::optional<K> KeyFromText(const std::string& text) {
    if constexpr (std::is_enum_v<K>) {
        return EnumFromText<K>(text);
    } else if constexpr (std::is_integral_v<K>) {
        const std::optional<std::int64_t> number = WholeNumber(text);
        return number && std::in_range<K>(*number) ? std::optional(static_cast<K>(*number)) : std::nullopt;
    } else if constexpr (std::is_same_v<K, DateTime>) {
        return DateTime::FromIsoText(text);
    } else {
        return text;
    }
}

template <class K, class V, class Set>
void ReadMap(const JsonValue& value, Set set) {
    value.ExpectObject();
    for (std::size_t i = 0; i < value.Size(); ++i) {
        const JsonValue entry = value.At(i);
        if (std::optional<K> key = KeyFromText<K>(entry.Key()))
            set(std::move(*key), ReadElement<V>(entry));
        else
            value.ReportUnknownEntry(entry);
    }
}

template <class Map>
void WriteMap(JsonWriter& writer, const Map& map) {
    writer.BeginObject();
    for (const auto& [key, element] : map) {
        writer.Key(KeyToText(key));
        WriteElement(writer, element);
    }
    writer.EndObject();
}

// std::map and its like.
template <class T>
concept PlainMap = requires(T& map, typename T::key_type key, typename T::mapped_type value) {
    map.insert_or_assign(key, std::move(value));
};

template <PlainMap T>
struct JsonCodec<T> {
    using Key = typename T::key_type;
    using Value = typename T::mapped_type;

    static bool IsFillable(const T&) { return true; }
    static void Read(const JsonValue& value, T& target) {
        ReadMap<Key, Value>(value, [&](Key key, Value element) {
            target.insert_or_assign(std::move(key), std::move(element));
        });
    }
    static void Write(JsonWriter& writer, const T& value) { WriteMap(writer, value); }
};

// --- reactive values: written as what they hold

// Reading makes a new value: whoever subscribed to the old one hears nothing of it.
template <class T>
struct JsonCodec<ReactiveProperty<T>> {
    static bool IsFillable(const ReactiveProperty<T>&) { return true; }
    static void Read(const JsonValue& value, ReactiveProperty<T>& target) {
        T fresh{};
        JsonCodec<T>::Read(value, fresh);
        target = ReactiveProperty<T>(std::move(fresh));
    }
    static void Write(JsonWriter& writer, const ReactiveProperty<T>& value) {
        WriteElement<T>(writer, value.Value());
    }
};

template <class T>
struct JsonCodec<ReactiveCollection<T>> {
    static bool IsFillable(const ReactiveCollection<T>&) { return true; }
    static void Read(const JsonValue& value, ReactiveCollection<T>& target) {
        value.ExpectArray();
        for (std::size_t i = 0; i < value.Size(); ++i) target.Add(ReadElement<T>(value.At(i)));
    }
    static void Write(JsonWriter& writer, const ReactiveCollection<T>& value) {
        JsonCodec<std::vector<T>>::Write(writer, value.Items());
    }
};

template <class K, class V>
struct JsonCodec<ReactiveDictionary<K, V>> {
    static bool IsFillable(const ReactiveDictionary<K, V>&) { return true; }
    static void Read(const JsonValue& value, ReactiveDictionary<K, V>& target) {
        ReadMap<K, V>(value, [&](K key, V element) { target.Set(key, std::move(element)); });
    }
    static void Write(JsonWriter& writer, const ReactiveDictionary<K, V>& value) { WriteMap(writer, value); }
};

}  // namespace base

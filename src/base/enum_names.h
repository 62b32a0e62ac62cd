#pragma once

#include <algorithm>
#include <charconv>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

// Enumerations whose names are known at run time. One list declares both:
//
//   #define CHEST_STATES(X) X(NotOpen, 0) X(Opening, 1) X(Opened, 2)
//   BASE_ENUM(ChestState, CHEST_STATES)                    // enum class ChestState : int { NotOpen = 0, ...
//   }
//
// BASE_ENUM_NAMES gives the names of an enumeration that is declared elsewhere, for example inside a class;
// it stands in the namespace of that class.
#define BASE_ENUM_VALUE(name, value) name = value,
#define BASE_ENUM_ENTRY(name, value) {Self::name, #name},
#define BASE_ENUM_NAMES(Type, LIST)                                                 \
    inline std::span<const base::EnumEntry<Type>> EnumEntries(Type) {               \
        using Self = Type;                                                          \
        static constexpr base::EnumEntry<Type> entries[] = {LIST(BASE_ENUM_ENTRY)}; \
        return entries;                                                             \
    }
#define BASE_ENUM(Type, LIST)                        \
    enum class Type : int { LIST(BASE_ENUM_VALUE) }; \
    BASE_ENUM_NAMES(Type, LIST)

namespace base {

template <class E>
struct EnumEntry {
    E Value;
    std::string_view Name;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) { EnumEntries(value); };

// Every value, in ascending order as unsigned numbers.
template <NamedEnum E>
const std::vector<E>& AllValues() {
    static const std::vector<E> values = [] {
        std::vector<E> all;
        for (const EnumEntry<E>& entry : EnumEntries(E{})) all.push_back(entry.Value);
        using Unsigned = std::make_unsigned_t<std::underlying_type_t<E>>;
        std::ranges::sort(all, {}, [](E value) { return static_cast<Unsigned>(value); });
        all.erase(std::ranges::unique(all).begin(), all.end());
        return all;
    }();
    return values;
}

// The value's name; the first one when several names share it, its decimal digits when it has none.
template <class E>
    requires std::is_enum_v<E>
const std::string& NameOf(E value) {
    static std::unordered_map<E, std::string> names = [] {
        std::unordered_map<E, std::string> all;
        if constexpr (NamedEnum<E>)
            for (const EnumEntry<E>& entry : EnumEntries(E{})) all.try_emplace(entry.Value, entry.Name);
        return all;
    }();
    const auto found = names.find(value);
    if (found != names.end()) return found->second;
    return names.try_emplace(value, std::to_string(static_cast<std::underlying_type_t<E>>(value)))
        .first->second;
}

// The value of a name (exact case) or of its decimal digits; nothing for any other text.
template <class E>
    requires std::is_enum_v<E>
std::optional<E> EnumFromText(std::string_view text) {
    if constexpr (NamedEnum<E>) {
        static const std::unordered_map<std::string_view, E> values = [] {
            std::unordered_map<std::string_view, E> all;
            for (const EnumEntry<E>& entry : EnumEntries(E{})) all.try_emplace(entry.Name, entry.Value);
            return all;
        }();
        if (const auto found = values.find(text); found != values.end()) return found->second;
    }
    std::underlying_type_t<E> number{};
    const auto [stop, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (text.empty() || error != std::errc() || stop != text.data() + text.size()) return std::nullopt;
    return static_cast<E>(number);
}

}  // namespace base

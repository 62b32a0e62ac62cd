#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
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
#define BASE_ENUM_ENTRY(name, value) {static_cast<std::int64_t>(Self::name), #name},
#define BASE_ENUM_NAMES(Type, LIST)                                           \
    inline base::EnumNames& EnumNamesOf(Type) {                               \
        using Self = Type;                                                    \
        static constexpr base::EnumEntry entries[] = {LIST(BASE_ENUM_ENTRY)}; \
        static base::EnumNames names(entries, std::size(entries));            \
        return names;                                                         \
    }
#define BASE_ENUM(Type, LIST)                        \
    enum class Type : int { LIST(BASE_ENUM_VALUE) }; \
    BASE_ENUM_NAMES(Type, LIST)

namespace base {

struct EnumEntry {
    std::int64_t Value;
    std::string_view Name;
};

// The names of one enumeration. Knows its values as plain numbers, so that it is compiled once for all.
class EnumNames {
  public:
    EnumNames(const EnumEntry* entries, std::size_t count);
    ~EnumNames();

    const std::vector<std::int64_t>& Values() const;  // ascending as unsigned numbers, each once
    const std::string& NameOf(std::int64_t value);
    std::optional<std::int64_t> Find(std::string_view name) const;

  private:
    struct Lists;
    std::unique_ptr<Lists> lists_;
};

std::optional<std::int64_t> WholeNumber(std::string_view digits);

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) { EnumNamesOf(value); };

// Every value, in ascending order as unsigned numbers.
template <NamedEnum E>
const std::vector<E>& AllValues() {
    static const std::vector<E> values = [] {
        std::vector<E> all;
        for (const std::int64_t value : EnumNamesOf(E{}).Values()) all.push_back(static_cast<E>(value));
        return all;
    }();
    return values;
}

// The value's name; the first one when several names share it, its decimal digits when it has none.
template <class E>
    requires std::is_enum_v<E>
const std::string& NameOf(E value) {
    if constexpr (NamedEnum<E>) {
        return EnumNamesOf(value).NameOf(static_cast<std::int64_t>(value));
    } else {
        static EnumNames none(nullptr, 0);
        return none.NameOf(static_cast<std::int64_t>(value));
    }
}

// The value of a name (exact case) or of its decimal digits; nothing for any other text.
template <class E>
    requires std::is_enum_v<E>
std::optional<E> EnumFromText(std::string_view text) {
    if constexpr (NamedEnum<E>)
        if (const auto named = EnumNamesOf(E{}).Find(text)) return static_cast<E>(*named);
    const std::optional<std::int64_t> number = WholeNumber(text);
    if (!number || !std::in_range<std::underlying_type_t<E>>(*number)) return std::nullopt;
    return static_cast<E>(*number);
}

}  // namespace base

#pragma once

#include <concepts>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

#include "base/date_time.h"
#include "base/enum_names.h"

namespace base {

class FormatError : public std::runtime_error {
  public:
    using std::runtime_error::runtime_error;
};

// A value on its way into a text. nullptr is a missing one: it adds nothing.
class FormatValue {
  public:
    using Held = std::variant<std::nullptr_t, bool, std::int64_t, std::uint64_t, float, double, std::string,
                              TimeSpan, DateTime>;

    FormatValue(std::nullptr_t) {}
    FormatValue(bool value) : held_(value) {}
    template <std::signed_integral T>
    FormatValue(T value) : held_(static_cast<std::int64_t>(value)) {}
    template <std::unsigned_integral T>
    FormatValue(T value) : held_(static_cast<std::uint64_t>(value)) {}
    FormatValue(float value) : held_(value) {}
    FormatValue(double value) : held_(value) {}
    FormatValue(const char* value) : held_(std::string(value)) {}
    FormatValue(std::string_view value) : held_(std::string(value)) {}
    FormatValue(std::string value) : held_(std::move(value)) {}
    FormatValue(TimeSpan value) : held_(value) {}
    FormatValue(DateTime value) : held_(value) {}
    template <class E>
        requires std::is_enum_v<E>
    FormatValue(E value) : held_(NameOf(value)) {}

    const Held& Get() const { return held_; }

  private:
    Held held_ = nullptr;
};

// Puts values into the places of a text: "{0}", "{1:D2}"; "{{" and "}}" stand for single braces.
//   whole numbers  D2 at least two digits, X2 hexadecimal (x2 in small letters)
//   all numbers    n0 grouped with so many decimals, f1 ungrouped, or a picture: 00, 0.#, #,##0.00
//   durations      d hh mm ss fff and quoted or escaped letters: hh'h 'mm'm', mm\:ss
//   dates          yyyy yy MM dd HH mm ss fff; or s (sortable), d (short date), g (short date and time)
// Separators and short dates follow the current culture. Throws FormatError when a place names a value that
// is not there, a brace stands alone or a format does not fit its value.
std::string Format(std::string_view text, const std::vector<FormatValue>& values = {});

// How the player's device writes numbers and dates; taken from its settings at the start.
class Culture {
  public:
    static void Use(const std::string& name);  // "de_DE"; an empty name means the device's own
    static std::string Language();             // "en", "ko", ...
    static const std::string& DecimalSeparator();
    static const std::string& GroupSeparator();
    static const std::string& MinusSign();
    enum class DateForm { Date, DateAndTime };
    static std::string ShortText(const DateTime& time, DateForm form);
};

}  // namespace base

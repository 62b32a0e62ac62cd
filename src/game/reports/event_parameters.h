#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "base/date_time.h"
#include "base/enum_names.h"
#include "base/json.h"

namespace QX {

// What an event tells, in the order in which it was added. A key that is added again gets the new value.
class EventParameters {
  public:
    EventParameters& Add(std::string_view key, std::integral auto number) {
        return Put(key, static_cast<std::int64_t>(number));
    }
    EventParameters& Add(std::string_view key, float number) { return Put(key, number); }
    EventParameters& Add(std::string_view key, std::string_view text) { return Put(key, std::string(text)); }
    EventParameters& Add(std::string_view key, const base::DateTime& time) { return Put(key, time); }
    template <class E>
        requires std::is_enum_v<E>
    EventParameters& Add(std::string_view key, E value) {
        return Put(key, Member{static_cast<std::int64_t>(value), base::NameOf(value)});
    }
    void Clear() { values_.clear(); }

    std::string ToJson() const;                                        // members of enumerations by number
    std::vector<std::pair<std::string, std::string>> ToTexts() const;  // and here by name

  private:
    struct Member {
        std::int64_t Number;
        std::string Name;
    };
    using Value = std::variant<std::int64_t, float, std::string, base::DateTime, Member>;

    EventParameters& Put(std::string_view key, Value value);

    std::vector<std::pair<std::string, Value>> values_;
};

}  // namespace QX

/*
 * Looks up the names and values of an enumeration as plain 64-bit numbers, in tables the
 * constructor fills and NameOf may extend, and parses decimal text strictly.
 */
#include "base/enum_names.h"

#include <algorithm>
#include <charconv>
#include <unordered_map>

namespace base {

struct EnumNames::Lists {
    std::vector<std::int64_t> values;
    std::unordered_map<std::int64_t, std::string> names;
    // The keys are views, so the characters behind the entries' names must outlive this object;
    // `names` holds copies.
    std::unordered_map<std::string_view, std::int64_t> byName;
};

EnumNames::EnumNames(const EnumEntry* entries, std::size_t count) : lists_(std::make_unique<Lists>()) {
    for (std::size_t i = 0; i < count; ++i) {
        const auto& [value, name] = entries[i];
        lists_->byName.try_emplace(name, value);
        // With entries (A, 1) and (B, 1), NameOf(1) gives A and Values() lists 1 once, while Find
        // still knows both names.
        if (lists_->names.try_emplace(value, name).second) lists_->values.push_back(value);
    }
    std::ranges::sort(lists_->values, {},
                      [](std::int64_t value) { return static_cast<std::uint64_t>(value); });
}
EnumNames::~EnumNames() = default;

const std::vector<std::int64_t>& EnumNames::Values() const {
    return lists_->values;
}

// A number without a name gets its digits stored as one, so that a reference can be returned;
// Values and Find do not see this addition.
const std::string& EnumNames::NameOf(std::int64_t value) {
    const auto found = lists_->names.find(value);
    return found != lists_->names.end()
               ? found->second
               : lists_->names.try_emplace(value, std::to_string(value)).first->second;
}

std::optional<std::int64_t> EnumNames::Find(std::string_view name) const {
    const auto found = lists_->byName.find(name);
    return found == lists_->byName.end() ? std::nullopt : std::optional(found->second);
}

std::optional<std::int64_t> WholeNumber(std::string_view digits) {
    std::int64_t number = 0;
    const char* const end = digits.data() + digits.size();
    // A leading minus is accepted, but a plus, a space, trailing text as in "12a" or a number
    // beyond 64 bits yields nothing.
    const auto [stop, error] = std::from_chars(digits.data(), end, number);
    return digits.empty() || error != std::errc() || stop != end ? std::nullopt : std::optional(number);
}

}  // namespace base

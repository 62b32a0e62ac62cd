/*
 * Builds JSON in one growing string. Each value or key first passes Separate, which works out
 * commas and line breaks from open_, first_ and afterKey_. Begin and End keep the stack of open
 * brackets; an entry may also name kept unknown members, which EndObject writes back before it
 * closes.
 */
#include <algorithm>
#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

#include "base/json_value.h"

namespace base {

namespace {

// The shortest digits that read back as the same value: 0.1f gives 0.1. to_chars adds no
// terminating zero, so the length comes from its end pointer.
template <class Number>
std::string_view Digits(char (&buffer)[64], Number value) {
    const auto result = std::to_chars(buffer, buffer + sizeof buffer, value);
    return {buffer, static_cast<std::size_t>(result.ptr - buffer)};
}

bool IsPlain(std::string_view text) {
    return std::ranges::all_of(text, [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; });
}

}  // namespace

void JsonWriter::Integer(std::int64_t value) {
    char buffer[64];
    Raw(Digits(buffer, value));
}

void JsonWriter::Unsigned(std::uint64_t value) {
    char buffer[64];
    Raw(Digits(buffer, value));
}

void JsonWriter::Float(float value) {
    char buffer[64];
    // JSON has no numbers for these; as texts they read back.
    if (!std::isfinite(value)) return Text(Digits(buffer, value));
    Raw(Digits(buffer, value));
}

void JsonWriter::Double(double value) {
    char buffer[64];
    if (!std::isfinite(value)) return Text(Digits(buffer, value));
    Raw(Digits(buffer, value));
}

void JsonWriter::Text(std::string_view value) {
    Separate();
    AppendText(value);
}

void JsonWriter::Raw(std::string_view json) {
    Separate();
    text_ += json;
}

void JsonWriter::Key(std::string_view key) {
    Separate();
    AppendText(key);
    text_ += style_ == JsonStyle::Indented ? ": " : ":";
    afterKey_ = true;
}

void JsonWriter::EndObject() {
    if (const Kept kept = open_.back(); kept.Source != nullptr) {
        for (const UnknownMembers::Entry& entry : kept.Source->Entries) {
            if (entry.Member != kept.Member) continue;
            Key(entry.Key);
            Raw(entry.Text);
        }
    }
    End('}');
}

void JsonWriter::Begin(char bracket) {
    Separate();
    text_ += bracket;
    // The first bracket opened after pending_ was set takes it; brackets further inside get an
    // empty one.
    open_.push_back(std::exchange(pending_, {}));
    first_ = true;
}

void JsonWriter::End(char bracket) {
    // Popped before the line break, so that the bracket is indented like the line that opened it.
    // If first_ is still set, nothing was written inside and {} stays on one line.
    open_.pop_back();
    if (!first_) NewLine();
    text_ += bracket;
    // The closed value is now an element of the bracket around it, so one flag serves all depths.
    first_ = false;
}

void JsonWriter::Separate() {
    // A value after its key needs no comma, nor does one outside all brackets.
    if (std::exchange(afterKey_, false) || open_.empty()) return;
    if (!std::exchange(first_, false)) text_ += ',';
    NewLine();
}

void JsonWriter::NewLine() {
    if (style_ == JsonStyle::Indented) text_.append(1, '\n').append(open_.size() * 2, ' ');
}

void JsonWriter::AppendText(std::string_view value) {
    if (IsPlain(value)) {
        text_.append(1, '"').append(value).append(1, '"');
        return;
    }
    // The library knows the escapes, and repairs what is no UTF-8 instead of throwing out of a save.
    text_ += nlohmann::json(value).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

}  // namespace base

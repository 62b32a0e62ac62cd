#pragma once

#include "base/json_value.h"

namespace base {

// The parsed form behind JsonValue; only the sources of the JSON reader include this.
struct JsonNode {
    enum class Kind { Null, Bool, Integer, Unsigned, Double, Text, Array, Object };

    JsonNode::Kind Kind = Kind::Null;
    union {
        std::int64_t Integer = 0;
        std::uint64_t Unsigned;
        double Double;
    };
    std::string Key;
    std::string Text;  // of a text; for a number with a fraction, the digits as they were written
    std::vector<JsonNode> Children;
};

// One reading of a text, shared by all its values.
struct JsonReading {
    JsonNode Root;
    JsonReadOptions Options;

    // The member being read, for entries of its map that this build does not know.
    const JsonNode* Member = nullptr;
    UnknownMembers* Keeper = nullptr;
};

}  // namespace base

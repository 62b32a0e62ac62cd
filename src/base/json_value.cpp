/*
 * Answers questions about a parsed text, where a value is a pointer to a node plus the reading
 * shared by the whole document. The conversions go by the node's kind, and some take related kinds
 * too when the options are not strict. What does not fit ends in Fail, which throws with a path
 * found by searching down from the root. ToText turns a node back into JSON through WriteNode, and
 * ReportUnknownEntry uses it to keep map entries whose key was not understood.
 */
#include "base/json_value.h"

#include <charconv>
#include <cmath>

#include "base/json_node.h"

namespace base {

namespace {

// The word enum is needed in the parameter because JsonNode also has a field called Kind, which
// hides the type.
const char* KindName(enum JsonNode::Kind kind) {
    switch (kind) {
        case JsonNode::Kind::Null:
            return "null";
        case JsonNode::Kind::Bool:
            return "true or false";
        case JsonNode::Kind::Integer:
        case JsonNode::Kind::Unsigned:
        case JsonNode::Kind::Double:
            return "a number";
        case JsonNode::Kind::Text:
            return "a text";
        case JsonNode::Kind::Array:
            return "an array";
        case JsonNode::Kind::Object:
            return "an object";
    }
    return "";
}

// Only errors ask for a path, so it is searched from the top instead of being kept along the way.
bool FindPath(const JsonNode& from, const JsonNode* target, std::string& path) {
    // Compares addresses, not contents, so two equal values in different places keep their own
    // paths.
    if (&from == target) return true;
    for (std::size_t i = 0; i < from.Children.size(); ++i) {
        const JsonNode& child = from.Children[i];
        const std::size_t length = path.size();
        if (from.Kind == JsonNode::Kind::Array)
            path += "[" + std::to_string(i) + "]";
        else
            path += (path.empty() ? "" : ".") + child.Key;
        if (FindPath(child, target, path)) return true;
        // Takes back this child's step before the next one is tried; without it, names from dead
        // ends would pile up in the path.
        path.resize(length);
    }
    return false;
}

// Succeeds only if the entire text is used up: "12" passes, while "12 ", "12px" and an empty text
// do not. It serves doubles as well as integers.
template <class Number>
bool ParseWhole(const std::string& text, Number& number) {
    const auto [stop, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return !text.empty() && error == std::errc() && stop == text.data() + text.size();
}

// Recurses once per level, which the parser's nesting limit keeps bounded.
void WriteNode(JsonWriter& writer, const JsonNode& node) {
    switch (node.Kind) {
        case JsonNode::Kind::Null:
            return writer.Null();
        case JsonNode::Kind::Bool:
            return writer.Bool(node.Integer != 0);
        case JsonNode::Kind::Integer:
            return writer.Integer(node.Integer);
        case JsonNode::Kind::Unsigned:
            return writer.Unsigned(node.Unsigned);
        case JsonNode::Kind::Double:
            // The digits go out as they came in, so 1.50 stays 1.50 instead of being rounded
            // through a double.
            return writer.Raw(node.Text);
        case JsonNode::Kind::Text:
            return writer.Text(node.Text);
        case JsonNode::Kind::Array:
            writer.BeginArray();
            for (const JsonNode& child : node.Children) WriteNode(writer, child);
            return writer.EndArray();
        case JsonNode::Kind::Object:
            writer.BeginObject();
            for (const JsonNode& child : node.Children) {
                writer.Key(child.Key);
                WriteNode(writer, child);
            }
            return writer.EndObject();
    }
}

}  // namespace

bool JsonValue::IsNull() const {
    return node_->Kind == JsonNode::Kind::Null;
}
bool JsonValue::IsBool() const {
    return node_->Kind == JsonNode::Kind::Bool;
}
bool JsonValue::IsNumber() const {
    // Relies on Integer, Unsigned and Double standing next to each other in the enumeration.
    return node_->Kind >= JsonNode::Kind::Integer && node_->Kind <= JsonNode::Kind::Double;
}
bool JsonValue::IsText() const {
    return node_->Kind == JsonNode::Kind::Text;
}
bool JsonValue::IsArray() const {
    return node_->Kind == JsonNode::Kind::Array;
}
bool JsonValue::IsObject() const {
    return node_->Kind == JsonNode::Kind::Object;
}

bool JsonValue::AsBool() const {
    if (IsBool()) return node_->Integer != 0;
    if (!Options().Strict) {
        // The parser reports whole numbers without a minus sign as Unsigned, so 0 is false and 2
        // is true, but -1 and 1.0 are refused.
        if (node_->Kind == JsonNode::Kind::Unsigned) return node_->Unsigned != 0;
        if (IsText() && (node_->Text == "true" || node_->Text == "True")) return true;
        if (IsText() && (node_->Text == "false" || node_->Text == "False")) return false;
    }
    FailKind("true or false");
}

double JsonValue::AsDouble() const {
    if (node_->Kind == JsonNode::Kind::Integer) return static_cast<double>(node_->Integer);
    if (node_->Kind == JsonNode::Kind::Unsigned) return static_cast<double>(node_->Unsigned);
    if (node_->Kind == JsonNode::Kind::Double) return node_->Double;
    double number = 0;
    if (IsText() && !Options().Strict && ParseWhole(node_->Text, number)) return number;
    FailKind("a number");
}

const std::string& JsonValue::AsText() const {
    if (!IsText()) FailKind("a text");
    return node_->Text;
}

std::uint64_t JsonValue::AsUnsigned() const {
    if (node_->Kind == JsonNode::Kind::Unsigned) return node_->Unsigned;
    // Values of other kinds, such as 5.0 or the text "5", go through the signed path and so can
    // reach only the signed maximum.
    return static_cast<std::uint64_t>(AsIntegerBetween(0, std::numeric_limits<std::int64_t>::max()));
}

std::int64_t JsonValue::AsIntegerBetween(std::int64_t least, std::int64_t most) const {
    // For a range of 0 to 255, 300 gives 255 and -4 gives 0. 3.5 lies inside the range and still
    // fails below as not whole, and a number written as text is not clamped.
    if (Options().ClampNumbers && IsNumber()) {
        const double number = AsDouble();
        if (number <= static_cast<double>(least)) return least;
        if (number >= static_cast<double>(most)) return most;
    }
    std::int64_t number = 0;
    if (node_->Kind == JsonNode::Kind::Integer) {
        number = node_->Integer;
    } else if (node_->Kind == JsonNode::Kind::Unsigned) {
        // Must come before the cast, which would turn a value above the signed maximum negative
        // and hide it from a check of the upper limit.
        if (node_->Unsigned > static_cast<std::uint64_t>(most)) Fail("number out of range");
        number = static_cast<std::int64_t>(node_->Unsigned);
    } else if (node_->Kind == JsonNode::Kind::Double && std::trunc(node_->Double) == node_->Double &&
               std::abs(node_->Double) < 9.0e18) {
        // 3.0 and 1e3 arrive here, 2.5 does not. The bound of 9.0e18 lies just under the signed
        // 64-bit limit, beyond which this cast is undefined.
        number = static_cast<std::int64_t>(node_->Double);
    } else if (!IsText() || Options().Strict || !ParseWhole(node_->Text, number)) {
        FailKind("a whole number");
    }
    if (number < least || number > most) Fail("number out of range");
    return number;
}

std::size_t JsonValue::Size() const {
    return node_->Children.size();
}
JsonValue JsonValue::At(std::size_t index) const {
    // An index past the end throws std::out_of_range, not JsonError, so callers stay below Size.
    return JsonValue(&node_->Children.at(index), reading_);
}
const std::string& JsonValue::Key() const {
    return node_->Key;
}

std::optional<JsonValue> JsonValue::Find(std::string_view key) const {
    // Walks the members in order, so the first of two equal keys wins. Array elements have empty
    // keys, and the IsObject test keeps an empty key from matching them.
    for (const JsonNode& child : node_->Children)
        if (IsObject() && child.Key == key) return JsonValue(&child, reading_);
    return std::nullopt;
}

void JsonValue::ExpectArray() const {
    if (!IsArray()) FailKind("an array");
}

void JsonValue::ExpectObject() const {
    if (!IsObject()) FailKind("an object");
}

std::string JsonValue::Path() const {
    std::string path;
    // For the root itself the path stays empty, and the message then names only the source,
    // without a colon.
    FindPath(reading_->Root, node_, path);
    const std::string& source = Options().Source;
    return source.empty() || path.empty() ? source + path : source + ": " + path;
}

void JsonValue::Fail(const std::string& message) const {
    throw JsonError(Path(), message);
}

void JsonValue::FailKind(const char* expected) const {
    Fail(std::string("expected ") + expected + ", found " + KindName(node_->Kind));
}

std::string JsonValue::ToText() const {
    JsonWriter writer;
    WriteNode(writer, *node_);
    return writer.Take();
}

const JsonReadOptions& JsonValue::Options() const {
    return reading_->Options;
}

void JsonValue::ReportUnknownEntry(const JsonValue& entry) const {
    // Fails on the entry rather than the map, so that the path ends in the unknown key.
    if (Options().Strict) entry.Fail("unknown key");
    // Only a record's own map has a name under which the entry can return to its place.
    if (reading_->Keeper == nullptr || reading_->Member != node_) return;
    // Stores copies as text, since the nodes go away with the document.
    reading_->Keeper->Entries.push_back({node_->Key, entry.Key(), entry.ToText()});
}

}  // namespace base

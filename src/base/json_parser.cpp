#include <unicode/unistr.h>

#include <charconv>
#include <nlohmann/json.hpp>

#include "base/json_node.h"

namespace base {

namespace {

// Deeper than anything written by hand or by the game; a bound keeps hostile texts off the stack.
constexpr std::size_t DeepestNesting = 200;

// Builds the nodes while the library reads the text: faster than its own tree, and entries keep their order.
class NodeBuilder {
  public:
    explicit NodeBuilder(JsonNode& root) : root_(root) {}

    bool null() { return Add(JsonNode::Kind::Null), true; }
    bool boolean(bool value) { return Add(JsonNode::Kind::Bool).Integer = value, true; }
    bool number_integer(std::int64_t value) { return Add(JsonNode::Kind::Integer).Integer = value, true; }
    bool number_unsigned(std::uint64_t value) { return Add(JsonNode::Kind::Unsigned).Unsigned = value, true; }
    bool number_float(double value, const std::string& digits) {
        JsonNode& node = Add(JsonNode::Kind::Double);
        node.Double = value;
        node.Text = digits;
        return true;
    }
    bool string(std::string& value) { return Add(JsonNode::Kind::Text).Text = std::move(value), true; }
    bool binary(nlohmann::json::binary_t&) { return false; }
    bool start_object(std::size_t) { return Open(JsonNode::Kind::Object); }
    bool end_object() { return Close(); }
    bool start_array(std::size_t) { return Open(JsonNode::Kind::Array); }
    bool end_array() { return Close(); }
    bool key(std::string& name) { return key_ = std::move(name), true; }
    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception& failure) {
        error_ = failure.what();
        return false;
    }

    const std::string& Error() const { return error_; }

  private:
    JsonNode& Add(enum JsonNode::Kind kind) {
        JsonNode& node = open_.empty() ? root_ : open_.back()->Children.emplace_back();
        node.Kind = kind;
        node.Key = std::move(key_);
        key_.clear();
        return node;
    }
    bool Open(enum JsonNode::Kind kind) {
        if (open_.size() == DeepestNesting) return error_ = "nested too deeply", false;
        // Only the innermost open list grows, so the pointers to the outer ones stay good.
        open_.push_back(&Add(kind));
        return true;
    }
    bool Close() { return open_.pop_back(), true; }

    JsonNode& root_;
    std::vector<JsonNode*> open_;
    std::string key_;
    std::string error_;
};

// What a \u and its four digits stand for; 0 for anything else.
unsigned EscapedUnit(std::string_view text, std::size_t at) {
    constexpr std::size_t length = 6;
    if (at + length > text.size() || text[at] != '\\' || text[at + 1] != 'u') return 0;
    unsigned unit = 0;
    const char* const end = &text[at] + length;
    return std::from_chars(end - 4, end, unit, 16).ptr == end ? unit : 0;
}

// People's names get cut in the middle of a letter, or written by programs that know no UTF-8. What is broken
// becomes a replacement character; the rest of the text stays as it was.
std::string WithSoundCharacters(std::string_view text) {
    std::string valid, sound;
    icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<int32_t>(text.size())))
        .toUTF8String(valid);
    bool isQuoted = false;
    std::size_t length = 1;
    for (std::size_t at = 0; at < valid.size(); at += length) {
        const char letter = valid[at];
        bool isSound = !isQuoted || static_cast<unsigned char>(letter) >= ' ';
        length = 1;
        if (letter == '"') isQuoted = !isQuoted;
        if (isQuoted && letter == '\\') {
            const unsigned unit = EscapedUnit(valid, at);
            const bool isPair = U16_IS_LEAD(unit) && U16_IS_TRAIL(EscapedUnit(valid, at + 6));
            length = isPair ? 12 : unit != 0 ? 6 : 2;
            isSound = isPair || !U16_IS_SURROGATE(unit);
        }
        sound += isSound ? std::string_view(valid).substr(at, length) : "\uFFFD";
    }
    return sound;
}

// Empty when it could be read.
std::string Parse(std::string_view text, JsonNode& root) {
    root = {};
    NodeBuilder builder(root);
    return nlohmann::json::sax_parse(text.begin(), text.end(), &builder) ? "" : builder.Error();
}

}  // namespace

JsonDocument::JsonDocument(std::string_view text, JsonReadOptions options)
    : reading_(std::make_unique<JsonReading>()) {
    reading_->Options = std::move(options);
    if (Parse(text, reading_->Root).empty()) return;
    const std::string error = Parse(WithSoundCharacters(text), reading_->Root);
    if (!error.empty()) throw JsonError(reading_->Options.Source, "not readable as JSON: " + error);
}

JsonDocument::~JsonDocument() = default;

JsonValue JsonDocument::Root() const {
    return JsonValue(&reading_->Root, reading_.get());
}

}  // namespace base

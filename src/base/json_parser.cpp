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

}  // namespace

JsonDocument::JsonDocument(std::string_view text, JsonReadOptions options)
    : reading_(std::make_unique<JsonReading>()) {
    reading_->Options = std::move(options);
    NodeBuilder builder(reading_->Root);
    if (!nlohmann::json::sax_parse(text.begin(), text.end(), &builder))
        throw JsonError(reading_->Options.Source, "not readable as JSON: " + builder.Error());
}

JsonDocument::~JsonDocument() = default;

JsonValue JsonDocument::Root() const {
    return JsonValue(&reading_->Root, reading_.get());
}

}  // namespace base

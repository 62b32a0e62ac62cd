#pragma once

#include <cstddef>
#include <cstdint>
#include <limits>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace base {

struct JsonNode;
struct JsonReading;

// What could not be read, and where: "content/scenes/home.json: Roots[2].Name: expected a text, found a
// number".
class JsonError : public std::runtime_error {
  public:
    JsonError(const std::string& path, const std::string& message)
        : std::runtime_error(path.empty() ? message : path + ": " + message), path_(path) {}
    const std::string& Path() const { return path_; }

  private:
    std::string path_;
};

struct JsonReadOptions {
    // For authored files: a member that the record does not have is an error, and so is a number written as
    // text.
    bool Strict = false;
    // For server replies: members declared with AddReadOnly are set like any other.
    bool SetReadOnly = false;
    // For what is not ours: a number beyond its member's range becomes the nearest one that it can hold, and
    // the rest is not lost for it.
    bool ClampNumbers = false;
    // Whatever the readers of special values need; they ask for it with JsonValue::Context.
    void* Context = nullptr;
    // Put before the path in messages, usually the name of the file.
    std::string Source;
};

// Entries of a saved text that this build has no place for. A record that lists one with KeepUnknown gives
// them back when it is written, so that an older build does not strip a newer build's save.
class UnknownMembers {
  public:
    struct Entry {
        std::string Member;  // the map in which the entry stood; empty for a member of the record itself
        std::string Key;
        std::string Text;  // its value as JSON
    };
    std::vector<Entry> Entries;
};

// A place in a parsed text. Cheap to copy; valid as long as its JsonDocument. The reading operations throw
// JsonError, naming the place, when the value is of another kind or out of range.
class JsonValue {
  public:
    bool IsNull() const;
    bool IsBool() const;
    bool IsNumber() const;
    bool IsText() const;
    bool IsArray() const;
    bool IsObject() const;

    bool AsBool() const;
    double AsDouble() const;
    const std::string& AsText() const;
    template <class Integer>
    Integer AsInteger() const {
        if constexpr (std::is_same_v<Integer, std::uint64_t>) return AsUnsigned();
        using Limits = std::numeric_limits<Integer>;
        return static_cast<Integer>(AsIntegerBetween(static_cast<std::int64_t>(Limits::min()),
                                                     static_cast<std::int64_t>(Limits::max())));
    }

    // Elements of an array or members of an object, in their order; 0 for anything else.
    std::size_t Size() const;
    JsonValue At(std::size_t index) const;
    const std::string& Key() const;  // the name of this member of an object
    std::optional<JsonValue> Find(std::string_view key) const;
    void ExpectArray() const;
    void ExpectObject() const;

    std::string Path() const;
    [[noreturn]] void Fail(const std::string& message) const;
    std::string ToText() const;  // this value as JSON, without whitespace

    const JsonReadOptions& Options() const;
    template <class Context>
    Context& ContextAs() const {
        if (Options().Context == nullptr) Fail("cannot be read here");
        return *static_cast<Context*>(Options().Context);
    }

    // For readers of maps: an entry whose key has no meaning in this build. Kept where the record keeps such
    // entries, an error in authored files, else ignored.
    void ReportUnknownEntry(const JsonValue& entry) const;

  private:
    friend class JsonDocument;
    friend class MemberTable;
    JsonValue(const JsonNode* node, JsonReading* reading) : node_(node), reading_(reading) {}
    std::int64_t AsIntegerBetween(std::int64_t least, std::int64_t most) const;
    std::uint64_t AsUnsigned() const;
    [[noreturn]] void FailKind(const char* expected) const;

    const JsonNode* node_;
    JsonReading* reading_;
};

// A parsed text. Throws JsonError when the text is not JSON.
class JsonDocument {
  public:
    explicit JsonDocument(std::string_view text, JsonReadOptions options = {});
    ~JsonDocument();
    JsonDocument(const JsonDocument&) = delete;
    JsonDocument& operator=(const JsonDocument&) = delete;
    JsonValue Root() const;

  private:
    std::unique_ptr<JsonReading> reading_;
};

enum class JsonStyle { Compact, Indented };

// Writes JSON text from front to back. Never fails: bytes that are no UTF-8 become replacement characters.
class JsonWriter {
  public:
    explicit JsonWriter(JsonStyle style = JsonStyle::Compact) : style_(style) {}

    void Null() { Raw("null"); }
    void Bool(bool value) { Raw(value ? "true" : "false"); }
    void Integer(std::int64_t value);
    void Unsigned(std::uint64_t value);
    // The shortest text that reads back as the same number.
    void Float(float value);
    void Double(double value);
    void Text(std::string_view value);
    void Raw(std::string_view json);  // text that is JSON already

    void BeginArray() { Begin('['); }
    void EndArray() { End(']'); }
    void BeginObject() { Begin('{'); }
    void Key(std::string_view key);
    void EndObject();  // adds the kept entries of a map

    std::string Take() { return std::move(text_); }

  private:
    friend class MemberTable;
    // Kept entries wait for the first object that the member's value opens: its own map.
    struct Kept {
        const UnknownMembers* Source = nullptr;
        std::string_view Member;
    };

    void Begin(char bracket);
    void End(char bracket);
    void Separate();
    void NewLine();
    void AppendText(std::string_view value);

    JsonStyle style_;
    std::string text_;
    bool first_ = true;
    bool afterKey_ = false;
    Kept pending_;
    std::vector<Kept> open_;  // one for each open bracket
};

}  // namespace base

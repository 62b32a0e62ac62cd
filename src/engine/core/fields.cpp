/*
 * Reads authored JSON values into the engine's own types. Numbers and colours stand by themselves,
 * while sprites, templates and object paths are looked up through the FieldReading that the
 * document carries as its context. Malformed values go to Fail; a sprite that is merely missing
 * stays null and is noted if faults are collected.
 */
#include "engine/core/fields.h"

#include "base/type_name.h"
#include "engine/core/template.h"
#include "engine/draw/atlas.h"
#include "engine/draw/hex_color.h"

namespace engine {

static Object* Step(Object* from, std::string_view name) {
    return name == ".." ? from->Parent() : from->FindChild(name);
}

// Walks from the scope, one name at a time: in "Panel/Title" the first part ends at 5, the second
// starts at 6 and ends at the length, 11. Empty parts are skipped, so "" gives the scope itself. A
// step that finds nothing ends the walk and fails with the whole path.
Object& ReadObjectReference(const base::JsonValue& value) {
    const std::string& path = value.AsText();
    Object* place = value.ContextAs<FieldReading>().scope;
    for (size_t start = 0; place && start < path.size();) {
        const size_t end = std::min(path.find('/', start), path.size());
        if (end > start) place = Step(place, std::string_view(path).substr(start, end - start));
        start = end + 1;
    }
    if (!place) value.Fail("there is no object '" + path + "'");
    return *place;
}

void FailMissingComponent(const base::JsonValue& value, const std::type_info& kind) {
    value.Fail("'" + value.AsText() + "' has no component " + base::TypeName(kind));
}

template <size_t Count>
static std::array<float, Count> ReadNumbers(const base::JsonValue& value) {
    // The count must match exactly; missing numbers are not filled up with zeros.
    if (!value.IsArray() || value.Size() != Count)
        value.Fail("expected " + std::to_string(Count) + " numbers");
    std::array<float, Count> numbers;
    for (size_t i = 0; i < Count; ++i) numbers[i] = static_cast<float>(value.At(i).AsDouble());
    return numbers;
}

}  // namespace engine

namespace base {

void JsonCodec<engine::Vec2>::Read(const JsonValue& value, engine::Vec2& target) {
    const auto [x, y] = engine::ReadNumbers<2>(value);
    target = {x, y};
}

void JsonCodec<engine::Rect>::Read(const JsonValue& value, engine::Rect& target) {
    const auto [x, y, width, height] = engine::ReadNumbers<4>(value);
    target = {x, y, width, height};
}

void JsonCodec<engine::Color>::Read(const JsonValue& value, engine::Color& target) {
    const std::optional<engine::Color> color = engine::ColorFromHex(value.AsText());
    if (!color) value.Fail("expected a colour like #RRGGBB");
    target = *color;
}

void JsonCodec<const engine::Sprite*>::Read(const JsonValue& value, const engine::Sprite*& target) {
    const std::string& text = value.AsText();
    const auto& reading = value.ContextAs<engine::FieldReading>();
    target = nullptr;
    // Without a sprite library even a malformed name passes unchecked.
    if (text.empty() || !reading.sprites) return;
    const size_t slash = text.find('/');
    if (slash == std::string::npos) value.Fail("expected a sprite like Atlas/Name");
    // Only the first slash divides: "A/B/C" is sprite "B/C" in atlas "A".
    target = reading.sprites->Find(text.substr(0, slash), text.substr(slash + 1));
    if (!target && reading.faults)
        reading.faults->push_back(value.Path() + ": there is no sprite '" + text + "'");
}

void JsonCodec<const engine::Template*>::Read(const JsonValue& value, const engine::Template*& target) {
    const std::string& text = value.AsText();
    target = text.empty() ? nullptr : value.ContextAs<engine::FieldReading>().templates.Find(text);
    // Unlike a sprite, a template that is named but missing is an error; an empty name means none.
    if (!target && !text.empty()) value.Fail("there is no template '" + text + "'");
}

}  // namespace base

#pragma once

#include <string>
#include <vector>

#include "base/json_codec.h"
#include "engine/core/object.h"
#include "engine/core/ref.h"
#include "engine/draw/math.h"

// How authored component fields of the engine's own kinds are written:
//   Vec2 [x, y]     Rect [x, y, width, height]     Color "#RRGGBB", "#RRGGBBAA"
//   const Sprite*   "Atlas/Name"                   const Template* "Folder/Name"
//   Ref<Object>, Ref<a component>                  "Panel/Title": a path from the template's root, "" itself
namespace engine {

struct Sprite;
class SpriteLibrary;
class Template;
class TemplateLibrary;

// What fields are read with: the context of every document of a template library.
struct FieldReading {
    TemplateLibrary& templates;
    SpriteLibrary* sprites = nullptr;            // null: sprites stay empty
    Object* scope = nullptr;                     // where paths start
    std::vector<std::string>* faults = nullptr;  // for checks: what is missing but does not stop the game
};

// While a check collects faults, one of them doesn't keep it from the others.
template <class Read>
void ReadOrNote(const base::JsonValue& value, Read&& read) {
    std::vector<std::string>* const faults = value.ContextAs<FieldReading>().faults;
    if (!faults) return read();
    try {
        read();
    } catch (const base::JsonError& fault) {
        faults->push_back(fault.what());
    }
}

Object& ReadObjectReference(const base::JsonValue& value);
[[noreturn]] void FailMissingComponent(const base::JsonValue& value, const std::type_info& kind);

}  // namespace engine

namespace base {

template <>
struct JsonCodec<engine::Vec2> {
    static void Read(const JsonValue& value, engine::Vec2& target);
};
template <>
struct JsonCodec<engine::Rect> {
    static void Read(const JsonValue& value, engine::Rect& target);
};
template <>
struct JsonCodec<engine::Color> {
    static void Read(const JsonValue& value, engine::Color& target);
};
template <>
struct JsonCodec<const engine::Sprite*> {
    static bool IsNull(const engine::Sprite* target) { return !target; }
    static void Read(const JsonValue& value, const engine::Sprite*& target);
};
template <>
struct JsonCodec<const engine::Template*> {
    static bool IsNull(const engine::Template* target) { return !target; }
    static void Read(const JsonValue& value, const engine::Template*& target);
};

template <class T>
struct JsonCodec<engine::Ref<T>> {
    static bool IsNull(const engine::Ref<T>& target) { return !target; }
    static void Read(const JsonValue& value, engine::Ref<T>& target) {
        engine::Object& object = engine::ReadObjectReference(value);
        if constexpr (std::is_same_v<T, engine::Object>) {
            target = object;
        } else {
            T* component = object.Get<T>();
            if (!component) engine::FailMissingComponent(value, typeid(T));
            target = component;
        }
    }
};

}  // namespace base

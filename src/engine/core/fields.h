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

Object& ReadObjectReference(const base::JsonValue& value);
[[noreturn]] void FailMissingComponent(const base::JsonValue& value, const std::type_info& kind);

}  // namespace engine

namespace base {

#define ENGINE_FIELD(Type)                                      \
    template <>                                                 \
    struct JsonCodec<Type> {                                    \
        static void Read(const JsonValue& value, Type& target); \
    };
ENGINE_FIELD(engine::Vec2)
ENGINE_FIELD(engine::Rect)
ENGINE_FIELD(engine::Color)
ENGINE_FIELD(const engine::Sprite*)
ENGINE_FIELD(const engine::Template*)
#undef ENGINE_FIELD

template <class T>
struct JsonCodec<engine::Ref<T>> {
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

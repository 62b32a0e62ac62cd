/*
 * Translates the JSON of a template into a plan of objects, components and fields without creating
 * any of them. An object starts as a copy of the template it uses, if any, then takes its own
 * name, switch and rect, then the overrides, and last its additional components and children.
 * Field values stay JSON and are stored with the number of levels between their object and the
 * root of the template that wrote them, so that paths inside them can be resolved later.
 */
#include "engine/core/template_plan.h"

#include <algorithm>

#include "engine/core/fields.h"

namespace engine {

using base::JsonValue;

namespace {

// A missing key leaves the target untouched, which lets values from a used template or a default
// survive.
template <class T>
void ReadIf(const JsonValue& object, std::string_view key, T& target) {
    if (const auto value = object.Find(key)) base::JsonCodec<T>::Read(*value, target);
}

void ExpectKeys(const JsonValue& object, std::initializer_list<std::string_view> known) {
    object.ExpectObject();
    for (size_t i = 0; i < object.Size(); ++i)
        if (std::ranges::find(known, object.At(i).Key()) == known.end()) object.At(i).Fail("unknown key");
}

void ReadStretch(const JsonValue& margins, Placement& place) {
    Rect sides;  // left, bottom, right, top
    base::JsonCodec<Rect>::Read(margins, sides);
    place.anchorMin = {0, 0};
    place.anchorMax = {1, 1};
    // With margins [10,20,30,40] and pivot (0.5,0.5), the size becomes (-40,-60) relative to the
    // anchors and the position (10,20) + (-20,-30) = (-10,-10).
    place.size = {-sides.x - sides.width, -sides.y - sides.height};
    place.position = sides.Min() + place.size * place.pivot;
}

void ReadPlacement(const JsonValue& value, Placement& place) {
    ExpectKeys(value, {"anchors", "pivot", "position", "size", "scale", "rotation", "stretch"});
    // Has to come before "stretch", whose position is calculated from the pivot.
    ReadIf(value, "pivot", place.pivot);
    if (const auto anchors = value.Find("anchors")) {
        Rect corners;
        base::JsonCodec<Rect>::Read(*anchors, corners);
        place.anchorMin = corners.Min();
        // The four numbers are two corners, not a corner and an extent, so what Rect calls its
        // size is here the upper corner.
        place.anchorMax = corners.Size();
    }
    if (const auto stretch = value.Find("stretch")) ReadStretch(*stretch, place);
    // Read after "stretch", so an explicit position or size replaces the one derived from the
    // margins.
    ReadIf(value, "position", place.position);
    ReadIf(value, "size", place.size);
    if (const auto scale = value.Find("scale"); scale && scale->IsNumber())
        place.scale = Vec2{1, 1} * static_cast<float>(scale->AsDouble());
    else if (scale)
        base::JsonCodec<Vec2>::Read(*scale, place.scale);
    if (const auto rotation = value.Find("rotation"))
        place.rotation = static_cast<float>(rotation->AsDouble());
}

void SetField(ComponentPlan& component, const JsonValue& value, int levelsUp) {
    const auto* member = component.kind->members().Find(value.Key());
    if (!member) value.Fail(std::string(component.kind->name) + " has no such field");
    // Drops an earlier value of the same field, so a later override wins and each member is listed
    // once. A null value stops there, and the component keeps what it was created with.
    std::erase_if(component.fields, [&](const FieldPlan& field) { return field.member == member; });
    if (!value.IsNull()) component.fields.push_back({member, value, levelsUp});
}

ComponentPlan ReadComponent(const JsonValue& value, int depth) {
    value.ExpectObject();
    const auto type = value.Find("type");
    if (!type) value.Fail("a component needs a type");
    ComponentPlan component{FindComponentKind(type->AsText()), {}};
    if (!component.kind) type->Fail("there is no component '" + type->AsText() + "'");
    for (size_t i = 0; i < value.Size(); ++i)
        if (value.At(i).Key() != "type") ReadOrNote(value, [&] { SetField(component, value.At(i), depth); });
    return component;
}

// One entry of "set": "Type", "child/path:Type", "child/path:rect" or "child/path:active".
void Override(ObjectPlan& root, const JsonValue& entry, int depth) {
    const std::string& key = entry.Key();
    const size_t colon = key.find(':');
    const std::string_view path = colon == std::string::npos ? "" : std::string_view(key).substr(0, colon);
    // "Icon:Image" splits into path "Icon" and part "Image". Without a colon the path is empty and
    // the whole key names a component on the root.
    const std::string_view part = colon == std::string::npos ? key : std::string_view(key).substr(colon + 1);
    // Find raises this local depth by one per step down. For "Panel/Title:Text" set at depth 0 it
    // ends at 2, the way back up from Title to the template that says "set".
    ObjectPlan* object = root.Find(path, &depth);
    if (!object) entry.Fail("there is no object '" + std::string(path) + "' to set");
    if (part == "rect") return ReadPlacement(entry, object->place);
    if (part == "active") return void(object->active = entry.AsBool());
    // Of several components of the same kind, the first one is changed.
    const auto component = std::ranges::find_if(
        object->components, [&](const ComponentPlan& each) { return each.kind->name == part; });
    if (component == object->components.end()) entry.Fail("there is no such component to set");
    entry.ExpectObject();
    for (size_t i = 0; i < entry.Size(); ++i)
        ReadOrNote(entry, [&] { SetField(*component, entry.At(i), depth); });
}

using Use = std::function<const ObjectPlan&(const JsonValue&)>;

// A missing list counts as empty, but a value that is no array is an error.
template <class Visit>
void EachElement(const JsonValue& object, std::string_view key, Visit&& visit) {
    const auto list = object.Find(key);
    if (!list) return;
    list->ExpectArray();
    for (size_t i = 0; i < list->Size(); ++i) ReadOrNote(*list, [&] { visit(list->At(i)); });
}

ObjectPlan ReadObject(const JsonValue& value, const Use& use, int depth) {
    ExpectKeys(value, {"use", "name", "active", "rect", "components", "children", "set"});
    ObjectPlan plan;
    // Copies the used plan, so changes made below do not reach the cached template. Its fields
    // keep their own levelsUp, which still lead to the root of the used part.
    if (const auto used = value.Find("use")) plan = use(*used);
    if (const auto name = value.Find("name")) plan.name = name->AsText();
    if (const auto active = value.Find("active")) plan.active = active->AsBool();
    if (const auto rect = value.Find("rect")) ReadOrNote(*rect, [&] { ReadPlacement(*rect, plan.place); });
    // Applied before this object's own components and children are added, so "set" reaches only
    // what came from the used template.
    if (const auto overrides = value.Find("set")) {
        overrides->ExpectObject();
        for (size_t i = 0; i < overrides->Size(); ++i)
            ReadOrNote(*overrides, [&] { Override(plan, overrides->At(i), depth); });
    }
    EachElement(value, "components",
                [&](const JsonValue& each) { plan.components.push_back(ReadComponent(each, depth)); });
    EachElement(value, "children",
                [&](const JsonValue& each) { plan.children.push_back(ReadObject(each, use, depth + 1)); });
    return plan;
}

}  // namespace

// Descends by the first child of each name and adds the steps taken to *depth. On failure it
// returns null, but steps already matched stay counted.
ObjectPlan* ObjectPlan::Find(std::string_view path, int* depth) {
    if (path.empty()) return this;
    const size_t slash = path.find('/');
    const auto child = std::ranges::find_if(
        children, [&](const ObjectPlan& each) { return each.name == path.substr(0, slash); });
    if (child == children.end()) return nullptr;
    ++*depth;
    return child->Find(slash == std::string_view::npos ? "" : path.substr(slash + 1), depth);
}

ObjectPlan ReadPlan(const JsonValue& root, const Use& use) {
    return ReadObject(root, use, 0);
}

}  // namespace engine

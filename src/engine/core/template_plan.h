#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/json_value.h"
#include "base/members.h"
#include "engine/core/component.h"
#include "engine/core/transform.h"
#include "engine/draw/math.h"

// A template as it is built: nested templates are merged in, overrides applied, names checked.
namespace engine {

struct FieldPlan {
    const base::MemberTable::Member* member;
    base::JsonValue value;
    int levelsUp;  // from the component's object to the root of the template that wrote the value
};

struct ComponentPlan {
    const ComponentKind* kind;
    std::vector<FieldPlan> fields;
};

struct ObjectPlan {
    std::string name;
    bool active = true;
    Placement place;
    std::vector<ComponentPlan> components;
    std::vector<ObjectPlan> children;

    ObjectPlan* Find(std::string_view path, int* depth);  // null when missing
};

// Reads the plan of one file; `use` answers with the plan of another template or fails.
ObjectPlan ReadPlan(const base::JsonValue& root,
                    const std::function<const ObjectPlan&(const base::JsonValue&)>& use);

}  // namespace engine

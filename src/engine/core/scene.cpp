/*
 * Runs the frame calls of a scene's components and owns the tree, the service container and the
 * objects waiting to be freed. Components are enlisted per kind of call, and each frame phase
 * walks its own list, with every hook guarded. Pending starts are drained before updates and again
 * before late updates, and a component that has not started gets no update of any kind.
 */
#include "engine/core/scene.h"

#include "engine/core/call_list.h"
#include "engine/core/guard.h"

namespace engine {

struct Scene::Calls {
    CallList starts, fixedUpdates, updates, lateUpdates;
};

Scene::Scene(std::string name, App* app, base::Container* parent)
    : app_(app),
      name_(std::move(name)),
      container_(std::make_unique<base::Container>(parent)),
      calls_(std::make_unique<Calls>()),
      root_(std::make_unique<Object>(*this, name_)) {
    root_->GetTransform().SetSizeDelta({0, 0});
    // The root never passes through AddChild; without this call it would stay inactive, and so
    // would everything below it.
    root_->RefreshActive();
}

// Objects refer to services, so they go first.
Scene::~Scene() {
    // reset() clears the pointer before deleting, so hooks run from the destructor alone would
    // find no root.
    root_->Die();  // while Root() still answers
    root_.reset();
    FreeDestroyed();
    container_.reset();
}

static Object* FindActiveBelow(const Object& object, std::string_view name) {
    for (size_t i = 0; i < object.ChildCount(); ++i) {
        Object& child = object.Child(i);
        // Skips the whole subtree, since nothing below an inactive object is active.
        if (!child.ActiveInTree()) continue;
        if (child.Name() == name) return &child;
        if (Object* found = FindActiveBelow(child, name)) return found;
    }
    return nullptr;
}

Object* Scene::FindActive(std::string_view name) const {
    return FindActiveBelow(*root_, name);
}

void Scene::Enlist(Component& component) {
    // A component that has started is not listed for a start again when it is enlisted anew, for
    // example in another scene.
    if (!component.started_) calls_->starts.Add(component);
    if (component.calls_.fixedUpdate) calls_->fixedUpdates.Add(component);
    if (component.calls_.update) calls_->updates.Add(component);
    if (component.calls_.lateUpdate) calls_->lateUpdates.Add(component);
}

void Scene::Dismiss(Component& component) {
    if (!component.started_) calls_->starts.Remove(component);
    if (component.calls_.fixedUpdate) calls_->fixedUpdates.Remove(component);
    if (component.calls_.update) calls_->updates.Remove(component);
    if (component.calls_.lateUpdate) calls_->lateUpdates.Remove(component);
}

void Scene::RunStarts() {
    calls_->starts.Drain([](Component& component) {
        // Set before the hook, so an OnStart that throws is not repeated and a Dismiss from within
        // it leaves the starts list alone.
        component.started_ = true;
        Guard(component.GetObject(), "OnStart", [&] { component.OnStart(); });
    });
}

void Scene::FixedUpdate() {
    calls_->fixedUpdates.Walk([](Component& component) {
        // No starts are run in this phase, so a newly enlisted component is passed over until a
        // later phase has started it.
        if (component.started_)
            Guard(component.GetObject(), "OnFixedUpdate", [&] { component.OnFixedUpdate(); });
    });
}

void Scene::StartAndUpdate() {
    RunStarts();
    calls_->updates.Walk([](Component& component) {
        if (component.started_) Guard(component.GetObject(), "OnUpdate", [&] { component.OnUpdate(); });
    });
}

void Scene::LateUpdate() {
    RunStarts();  // of what this frame's updates made: nothing is drawn before it started
    calls_->lateUpdates.Walk([](Component& component) {
        if (component.started_)
            Guard(component.GetObject(), "OnLateUpdate", [&] { component.OnLateUpdate(); });
    });
}

void Scene::KeepUntilFrameEnd(std::unique_ptr<Object> object) {
    destroyed_.push_back(std::move(object));
}

void Scene::FreeDestroyed() {
    // A destructor may destroy further objects; those are freed as well.
    while (!destroyed_.empty()) {
        // Moved to a local first, so destructors that add to destroyed_ do not alter the vector
        // being torn down.
        const auto dying = std::move(destroyed_);
        destroyed_.clear();
    }
}

}  // namespace engine

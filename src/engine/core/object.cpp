/*
 * Keeps a scene's tree of objects consistent while component hooks run in the middle of changes to
 * it. A changed switch, parent or hold first settles the activity flags of the subtree and only
 * then calls hooks, which may change the tree again. Under a held object, attached components are
 * merely stored; they are constructed together later and activated last. Destruction deactivates
 * the subtree, runs the death hooks, ends subscriptions, tasks and refs, and then hands the memory
 * to the scene.
 */
#include "engine/core/object.h"

#include <algorithm>
#include <stdexcept>

#include "base/type_name.h"
#include "engine/core/guard.h"
#include "engine/core/scene.h"

namespace engine {

Object::Object(Scene& scene, std::string name) : scene_(&scene), name_(std::move(name)) {}

// Destroy() and the scene's destructor have already called Die(), which marks the whole subtree,
// so the hooks do not run a second time here.
Object::~Object() {
    if (!destroyed_) Die();
}

// ---- Tree

Object& Object::AddChild(std::string name) {
    auto made = std::make_unique<Object>(*scene_, std::move(name));
    Object& child = *made;
    child.parent_ = this;
    children_.push_back(std::move(made));
    // Comes after the parent link and the insertion, since the flag is derived from the parent:
    // below an inactive parent the child stays inactive.
    child.RefreshActive();
    return child;
}

std::unique_ptr<Object> Object::TakeFromParent() {
    auto& siblings = parent_->children_;
    const auto place =
        std::find_if(siblings.begin(), siblings.end(), [&](auto& child) { return child.get() == this; });
    // Ownership moves out before the erase, which would otherwise delete this object. The caller
    // must hold on to the result, and parent_ must not be null.
    auto self = std::move(*place);
    siblings.erase(place);
    return self;
}

void Object::SetParent(Object& parent, Keep keep) {
    if (&parent == parent_ || destroyed_) return;
    if (!parent_ || parent.destroyed_)
        throw std::logic_error("'" + Path() + "' cannot move below '" + parent.Path() + "'");
    // IsWithin also counts the object itself, so this refuses both a move below itself and a cycle
    // in which the subtree would own itself.
    if (parent.IsWithin(*this)) throw std::logic_error("'" + Path() + "' cannot move below itself");
    // Place and size are read while the old parent is still linked; MoveInto gets them once the
    // new one is.
    const Affine world = keep == Keep::WorldPlace ? transform_.LocalToWorld() : Affine{};
    const Vec2 size = transform_.Size();
    auto self = TakeFromParent();
    if (parent.scene_ != scene_) EnterScene(*parent.scene_);
    parent_ = &parent;
    parent.children_.push_back(std::move(self));
    transform_.MarkChanged();
    if (keep == Keep::WorldPlace) transform_.MoveInto(world, size);
    RefreshActive();
}

void Object::EnterScene(Scene& scene) {
    for (const auto& component : components_) {
        if (!component->running_) continue;
        // Dismiss needs the old scene's lists, hence scene_ changes only after this loop.
        scene_->Dismiss(*component);
        scene.Enlist(*component);
    }
    scene_ = &scene;
    for (const auto& child : children_) child->EnterScene(scene);
}

bool Object::IsWithin(const Object& other) const {
    const Object* object = this;
    while (object && object != &other) object = object->parent_;
    return object;
}

size_t Object::SiblingIndex() const {
    if (!parent_) return 0;
    for (size_t i = 0; i < parent_->children_.size(); ++i)
        if (parent_->children_[i].get() == this) return i;
    return 0;
}

void Object::SetSiblingIndex(size_t index) {
    if (!parent_ || destroyed_) return;
    auto& siblings = parent_->children_;
    const auto from = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    const auto to = siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size() - 1));
    // With A B C D, moving B to index 3 rotates the range B C D to give A C D B; moving D to index
    // 1 gives A D B C. The clamp above turns SIZE_MAX into the last place.
    if (from < to) std::rotate(from, from + 1, to + 1);
    if (to < from) std::rotate(to, from, from + 1);
}

// Takes one name per round: "Panel/Title" looks for "Panel" here, then for "Title" below it. Among
// equal names the first child wins, without trying the next one if the rest of the path fails. An
// empty path yields this object.
Object* Object::FindChild(std::string_view path) const {
    const Object* place = this;
    while (place && !path.empty()) {
        const size_t slash = path.find('/');
        const std::string_view name = path.substr(0, slash);
        const auto& children = place->children_;
        const auto found =
            std::find_if(children.begin(), children.end(), [&](auto& child) { return child->name_ == name; });
        place = found == children.end() ? nullptr : found->get();
        path = slash == std::string_view::npos ? std::string_view{} : path.substr(slash + 1);
    }
    return const_cast<Object*>(place);
}

// Searches a child's whole subtree before its next sibling; the object itself is no candidate.
Object* Object::FindDescendant(std::string_view name) const {
    for (const auto& child : children_) {
        if (child->name_ == name) return child.get();
        if (Object* found = child->FindDescendant(name)) return found;
    }
    return nullptr;
}

std::string Object::Path() const {
    if (!parent_ || !parent_->parent_) return name_;  // the scene's root is no part of paths
    return parent_->Path() + "/" + name_;
}

// ---- Activity

void Object::SetActive(bool active) {
    if (activeSelf_ == active || destroyed_) return;
    activeSelf_ = active;
    RefreshActive();
}

// All flags first, then the hooks: a hook that looks around sees the tree as it will be.
void Object::RefreshActive() {
    SetActiveFlags();
    RunActiveHooks();
}

void Object::SetActiveFlags() {
    const bool active = activeSelf_ && !held_ && !destroyed_ && (!parent_ || parent_->activeInTree_);
    // An unchanged flag ends the walk, because children depend on nothing above them but this
    // flag.
    if (activeInTree_ == active) return;
    activeInTree_ = active;
    if (active) AppearAnew();
    for (const auto& child : children_) child->SetActiveFlags();
}

std::vector<Object*> Object::ChildrenNow() const {
    std::vector<Object*> children;
    children.reserve(children_.size());
    for (const auto& child : children_) children.push_back(child.get());
    return children;
}

// Any hook may switch, move or destroy objects of the same tree. Each step therefore compares the present
// state with what the hooks were last told, and memory of destroyed objects stays until the frame's end.
void Object::RunActiveHooks() {
    if (announcedActive_ == activeInTree_) return;
    // Recorded before any hook runs, so that a nested change is compared with the new state. If a
    // hook switches the object off during activation, the nested run announces false, and the
    // check at the end keeps the outer run from emitting an outdated true.
    const bool active = announcedActive_ = activeInTree_;
    // Counts by index because a hook may attach components, which can reallocate the vector.
    for (size_t i = 0; i < components_.size(); ++i) components_[i]->Refresh();
    for (Object* child : ChildrenNow()) child->RunActiveHooks();
    if (activeInTree_ == active) activeChanges_.Emit(active);
}

// ---- Building

void Object::Hold() {
    // filling_ postpones injection and held_ postpones activity; ConstructAll and Activate lift
    // them one after the other.
    held_ = filling_ = true;
    RefreshActive();
}

void Object::Release(base::Container& container) {
    ConstructAll(container);
    Activate();
}

void Object::ConstructAll(base::Container& container) {
    filling_ = false;  // what a Construct adds is injected at once
    for (size_t i = 0; i < components_.size(); ++i) components_[i]->EnsureConstructed(container);
    for (Object* child : ChildrenNow()) child->ConstructAll(container);
}

void Object::Activate() {
    held_ = false;
    RefreshActive();
}

// One held ancestor is enough, so components attached deep inside a tree being built wait too.
bool Object::Filling() const {
    for (const Object* object = this; object; object = object->parent_)
        if (object->filling_) return true;
    return false;
}

// ---- End

void Object::Destroy() {
    if (destroyed_ || !parent_) return;
    // Dies while still in the parent's list, so hooks can look up the path and the parent. A hook
    // that calls Destroy() again returns early on destroyed_.
    Die();
    scene_->KeepUntilFrameEnd(TakeFromParent());
}

void Object::Die() {
    // Set first, because the flag makes RefreshActive switch off the whole subtree before any
    // OnDestroyed runs.
    destroyed_ = true;
    RefreshActive();
    RunDeathHooks();
    EndForAll();
}

void Object::RunDeathHooks() {
    for (Object* child : ChildrenNow()) {
        if (child->destroyed_) continue;
        child->destroyed_ = true;
        child->RunDeathHooks();
    }
    for (size_t i = 0; i < components_.size(); ++i)
        if (components_[i]->constructed_) Guard(*this, "OnDestroyed", [&] { components_[i]->OnDestroyed(); });
}

// Runs after the death hooks of the whole subtree, so these can still follow refs to one another.
void Object::EndForAll() {
    for (const auto& child : children_) child->EndForAll();
    subscriptions_.Dispose();
    life_.End();
    for (const auto& component : components_) component->EndRefs();
    DropRefs();
}

// ---- Components

Component& Object::Attach(std::unique_ptr<Component> attached) {
    Component& component = *attached;
    component.object_ = this;
    components_.push_back(std::move(attached));
    // Injection and refresh are left to ConstructAll and Activate, which reach this component
    // through the list.
    if (Filling()) return component;
    component.EnsureConstructed(scene_->Container());
    component.Refresh();
    return component;
}

void Object::ThrowMissing(const std::type_info& kind) const {
    throw std::logic_error("'" + Path() + "' has no component " + base::TypeName(kind));
}

}  // namespace engine

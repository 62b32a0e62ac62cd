/*
 * Takes a component through its hooks and keeps the table of component kinds by name. Refresh
 * compares what the switches ask for with what the flags say has been told, and calls the hooks
 * that close the difference. Flags change before their hook runs, so a hook may lead back into
 * this code.
 */
#include "engine/core/component.h"

#include <map>

#include "engine/core/guard.h"
#include "engine/core/scene.h"

namespace engine {

Transform& Component::GetTransform() const {
    return object_->GetTransform();
}
Scene& Component::GetScene() const {
    return object_->GetScene();
}
base::SubscriptionBag& Component::Subscriptions() {
    return object_->Subscriptions();
}
base::Life& Component::GetLife() {
    return object_->GetLife();
}
void Component::Members(base::MembersOf<Component>&) {}
bool Component::IsActiveAndEnabled() const {
    return enabled_ && object_->ActiveInTree();
}

void Component::SetEnabled(bool enabled) {
    if (enabled_ == enabled) return;
    enabled_ = enabled;
    if (object_) Refresh();
}

void Component::EnsureConstructed(base::Container& container) {
    if (constructed_) return;
    // Set first, so two components that ensure each other do not recurse for ever; the second then
    // meets the first half constructed.
    constructed_ = true;
    Guard(*object_, "Construct", [&] { Construct(container); });
}

void Component::Refresh() {
    // Depends on the object alone: a component that is switched off is created too.
    if (object_->ActiveInTree() && !created_) {
        created_ = true;
        Guard(*object_, "OnCreated", [&] { OnCreated(); });
    }
    const bool running = IsActiveAndEnabled();  // the hook above may have switched it
    if (running == running_) return;
    running_ = running;
    if (running) {
        calls_ = Calls();
        GetScene().Enlist(*this);
        Guard(*object_, "OnEnabled", [&] { OnEnabled(); });
    } else {
        GetScene().Dismiss(*this);
        Guard(*object_, "OnDisabled", [&] { OnDisabled(); });
    }
}

namespace {
// Filled by static objects of many files, so made on first use.
std::map<std::string_view, ComponentKind>& Kinds() {
    static std::map<std::string_view, ComponentKind> kinds;
    return kinds;
}
}  // namespace

ComponentRegistration::ComponentRegistration(const ComponentKind& kind) {
    // A name that is already there keeps its first kind.
    Kinds().emplace(kind.name, kind);
}

const ComponentKind* FindComponentKind(std::string_view name) {
    const auto found = Kinds().find(name);
    // The pointer stays valid, since a map does not move its entries when others join.
    return found == Kinds().end() ? nullptr : &found->second;
}

}  // namespace engine

/*
 * Finds, makes and ends the services of one scope. A lookup searches the faces of a type, then
 * asks the parent, and makes a missing instance on the way, which can set off further lookups.
 * Start makes the services that have hooks or are bound at once, then initializes them and
 * subscribes their ticks. Dispose goes the other way: it stops the ticks, calls the Dispose hooks
 * and destroys the instances.
 */
#include "base/container.h"

#include <algorithm>
#include <stdexcept>

#include "base/log.h"
#include "base/scheduler.h"
#include "base/type_name.h"

namespace base {

void* Container::Find(const std::type_info& type, std::string_view id, bool isNeeded) {
    const Face* found = nullptr;
    if (const auto faces = faces_.find(type); faces != faces_.end())
        for (const Face& face : faces->second) {
            if (face.service->id != id) continue;
            // Two bindings of one type under the same id are an error even for a caller who
            // accepts null.
            if (found) throw std::logic_error(TypeName(type) + " is bound more than once");
            found = &face;
        }
    const bool isGone = found && isDisposed_ && !found->service->instance;
    if (isGone && !isNeeded) return nullptr;  // asked by a destructor at the container's end
    // The copy matters: making the service may bind others, and the vector that found points into
    // may then move.
    if (found) return InstanceAs(Face(*found));
    // The parent is asked only when nothing fits here, so a scope's own binding hides the
    // parent's.
    if (parent_) return parent_->Find(type, id, isNeeded);
    if (!isNeeded) return nullptr;
    throw std::logic_error(TypeName(type) + " is not bound" + (id.empty() ? "" : " as " + std::string(id)));
}

// A copy: making a service may bind further ones.
std::vector<Container::Face> Container::FacesOf(std::type_index type) const {
    const auto found = faces_.find(type);
    return found == faces_.end() ? std::vector<Face>() : found->second;
}

void* Container::InstanceAs(const Face& face) {
    if (!face.service->instance) Make(*face.service);
    // The stored pointer has lost its type. The face leads it back through the service's own
    // class, since an interface may lie at another address within the object.
    return face.convert(face.service->instance.get());
}

void Container::Make(Service& service) {
    const std::string name = TypeName(*service.type);
    if (isDisposed_) throw std::logic_error(name + " is asked for after the end of its container");
    // A service asked for while it is being made has been reached through its own needs; without
    // this check the calls would go round until the stack is used up.
    if (service.isBeingMade) throw std::logic_error(name + " needs itself; one of the circle must be Lazy");
    if (!service.make) throw std::logic_error(name + " is bound without saying what it needs");
    service.isBeingMade = true;
    const Subscription made([&service] { service.isBeingMade = false; });
    service.instance = service.make(*this);
    // Noted only once it is finished, so its needs stand before it in the list and are destroyed
    // after it.
    made_.push_back(&service);
}

bool Container::HasHook(const Service& service) const {
    for (const std::type_index hook :
         {std::type_index(typeid(IInitializable)), std::type_index(typeid(IFixedTickable)),
          std::type_index(typeid(IDisposable))})
        for (const Face& face : FacesOf(hook))
            if (face.service == &service) return true;
    return false;
}

void Container::Start() {
    // Counts by index and reads the size anew, because making a service may bind more, and those
    // have to be reached as well.
    for (size_t index = 0; index < services_.size(); ++index) {
        Service& service = *services_[index];
        if (!service.instance && (service.atOnce || HasHook(service))) Make(service);
    }
    auto initializables = FacesOf(typeid(IInitializable));
    // Stable, to keep the order of binding among equals: priorities 0, -1, 0 run as second, first,
    // third.
    std::stable_sort(initializables.begin(), initializables.end(), [](const Face& left, const Face& right) {
        return left.service->priority < right.service->priority;
    });
    for (const Face& face : initializables)
        RunGuarded("Initialize failed",
                   [&] { static_cast<IInitializable*>(InstanceAs(face))->Initialize(); });
    for (const Face& face : FacesOf(typeid(IFixedTickable))) {
        auto* const tickable = static_cast<IFixedTickable*>(InstanceAs(face));
        ticks_ += Scheduler::Current().EveryFixedStep([tickable] { tickable->FixedTick(); });
    }
}

void Container::Dispose() {
    if (isDisposed_) return;
    // Comes first, so that no fixed step reaches a service that is already shutting down.
    ticks_.Dispose();
    for (const Face& face : FacesOf(typeid(IDisposable)))
        if (face.service->instance)
            RunGuarded("Dispose failed", [&] { static_cast<IDisposable*>(InstanceAs(face))->Dispose(); });
    // Set after the hooks, which may still ask for any service; from here on Make throws.
    isDisposed_ = true;
    while (!made_.empty()) {
        // Not to be found any more while its destructor runs.
        const auto instance = std::exchange(made_.back()->instance, nullptr);
        made_.pop_back();
    }
}

}  // namespace base

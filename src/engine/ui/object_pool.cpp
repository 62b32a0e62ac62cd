/*
 * Hands out copies of templates and takes them back for reuse instead of destroying them. members_
 * remembers the template and authored placement of a copy, while idle_ queues the free ones by
 * template. Create enters a copy into members_; Spawn takes from the front of the queue, Despawn
 * and Preload add to its back.
 */
#include "engine/ui/object_pool.h"

#include "engine/core/app.h"
#include "engine/tween/tween.h"

namespace engine {

Object& ObjectPool::Create(const Template& source, Object& parent, base::Container* container) {
    // Entries of destroyed copies go here, so the map does not grow with them.
    std::erase_if(members_, [](const auto& entry) { return !entry.second.object; });
    Object& object = App::Instance()->Templates().Instantiate(source, parent, container);
    members_[&object] = {object, &source, object.GetTransform().GetPlacement()};
    return object;
}

bool ObjectPool::IsSpawned(const Object& object) const {
    const auto member = members_.find(&object);
    return member != members_.end() && member->second.object && member->second.spawned;
}

Object& ObjectPool::Spawn(const Template& source, Object& parent, base::Container* container) {
    Object* object = nullptr;
    std::deque<Ref<Object>>& idle = idle_[&source];
    // A copy destroyed while idle leaves an empty reference in the queue; such ones are skipped.
    while (!object && !idle.empty()) {
        object = idle.front().Get();
        idle.pop_front();
    }
    if (object) {
        object->SetParent(parent);
        object->GetTransform().SetPlacement(members_.at(object).place);
    } else {
        object = &Create(source, parent, container);
    }
    members_.at(object).spawned = true;
    object->SetActive(true);
    for (size_t i = 0; i < object->Components().size(); ++i)
        if (auto* poolable = dynamic_cast<IPoolable*>(object->Components()[i].get())) poolable->OnSpawned();
    return *object;
}

void ObjectPool::Despawn(Object& object) {
    const auto member = members_.find(&object);
    if (member == members_.end() || !member->second.object) return object.Destroy();
    // The flag falls before the components are told, so a Despawn from within OnDespawned ends
    // here and the object is not queued twice.
    if (!std::exchange(member->second.spawned, false)) return;
    for (size_t i = 0; i < object.Components().size(); ++i)
        if (auto* poolable = dynamic_cast<IPoolable*>(object.Components()[i].get())) poolable->OnDespawned();
    KillTweens(object);
    object.SetActive(false);
    if (home_) object.SetParent(*home_);
    // Looked up again: OnDespawned may have used the pool, and a changed map can invalidate the
    // iterator.
    idle_[members_.at(&object).source].push_back(object);
}

void ObjectPool::Preload(const Template& source, int count) {
    if (!home_) return;
    for (int i = 0; i < count; ++i) {
        Object& object = Create(source, *home_, nullptr);
        object.SetActive(false);
        idle_[&source].push_back(object);
    }
}

}  // namespace engine

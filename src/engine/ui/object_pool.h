#pragma once

#include <deque>
#include <unordered_map>

#include "engine/core/object.h"
#include "engine/core/transform.h"

namespace engine {

class Template;

class IPoolable {
  public:
    virtual ~IPoolable() = default;
    virtual void OnSpawned() {}    // the object is active and in its place
    virtual void OnDespawned() {}  // it is still active
};

// Objects of templates that are used again and again. Idle ones hang, inactive, below the pool's home object;
// a copy that somebody destroyed is simply forgotten.
class ObjectPool {
  public:
    explicit ObjectPool(Object& home) : home_(home) {}

    // The one that has been idle longest, or a new one; placed, turned and scaled as authored.
    Object& Spawn(const Template& source, Object& parent, base::Container* container = nullptr);
    template <class T>
    T& Spawn(const Template& source, Object& parent) {
        return Spawn(source, parent).template Need<T>();
    }
    // Its tweens end, its components are told, and it becomes inactive before this returns. An object that is
    // none of the pool's is destroyed. Nothing happens to one that is idle already.
    void Despawn(Object& object);
    bool Owns(const Object& object) const { return members_.contains(&object); }
    bool IsSpawned(const Object& object) const;
    void Preload(const Template& source, int count);

  private:
    struct Member {
        Ref<Object> object;  // tells a new object at the address of a destroyed one from it
        const Template* source;
        Placement place;
        bool spawned = false;
    };

    Object& Create(const Template& source, Object& parent, base::Container* container);

    Ref<Object> home_;
    std::unordered_map<const Object*, Member> members_;
    std::unordered_map<const Template*, std::deque<Ref<Object>>> idle_;
};

}  // namespace engine

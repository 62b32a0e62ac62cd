#pragma once

#include <string_view>

#include "base/container.h"
#include "base/life.h"
#include "base/members.h"
#include "base/subscription.h"
#include "engine/core/ref.h"

namespace engine {

class Object;
class Scene;
class Transform;
class UiPart;

// Which calls of the frame a component asks for. Asked once, when it becomes enabled.
struct FrameCalls {
    bool fixedUpdate = false;
    bool update = false;
    bool lateUpdate = false;
};

// Behaviour on an object. The moments, each once unless said otherwise:
//   Construct    injection; when the scene is built or the instance created, INACTIVE objects included
//   OnCreated    when the object first becomes active
//   OnEnabled    every time it becomes active (and the component's own switch is on)
//   OnStart      before its first frame
//   OnUpdate ... every frame while active
//   OnDisabled   synchronously, every time it stops being active
//   OnDestroyed  when destroyed, also if it never was active
class Component : public Referable {
  public:
    virtual void Construct(base::Container&) {}
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStart() {}
    virtual void OnFixedUpdate() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}
    virtual FrameCalls Calls() const { return {}; }
    // For the walks of drawing, hits and layout, which ask every component in every frame: a cast is too
    // slow.
    virtual UiPart* AsUiPart() { return nullptr; }

    Object& GetObject() const { return *object_; }
    Transform& GetTransform() const;
    Scene& GetScene() const;
    // The authored fields. A kind that has none needs no list of its own.
    static void Members(base::MembersOf<Component>& list);

    // The component's own switch; effective only while the object is active.
    bool Enabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    bool IsActiveAndEnabled() const;

    // Runs Construct now if it has not run yet: for a component whose Construct needs this one ready.
    void EnsureConstructed(base::Container& container);

    // Both end with the object (also when it never was active).
    base::SubscriptionBag& Subscriptions();
    base::Life& GetLife();

  private:
    friend class Object;
    friend class Scene;
    friend class CallList;
    // Brings the hooks in line with the switches; safe when a hook changes the switches again.
    void Refresh();
    void EndRefs() { DropRefs(); }

    Object* object_ = nullptr;  // set before any hook runs; a component never outlives its object
    FrameCalls calls_;
    bool enabled_ = true, constructed_ = false, created_ = false, started_ = false, running_ = false;
};

// Makes a component known to scenes and templates under its name:
//   void Spinner::Members(base::MembersOf<Spinner>& list) { list.Add("Speed", &Spinner::speed_); }
//   ENGINE_COMPONENT(Spinner)
using MakeComponent = Component* (*)();
struct ComponentKind {
    std::string_view name;
    MakeComponent make;
    void* (*record)(Component&);  // the address that the member table works on
    const base::MemberTable& (*members)();
};
struct ComponentRegistration {
    explicit ComponentRegistration(const ComponentKind& kind);
};
const ComponentKind* FindComponentKind(std::string_view name);

#define ENGINE_COMPONENT(Type)                                                                   \
    static const ::engine::ComponentRegistration registration_##Type{                            \
        {#Type, []() -> ::engine::Component* { return new Type; },                               \
         [](::engine::Component& component) -> void* { return static_cast<Type*>(&component); }, \
         []() -> const ::base::MemberTable& { return ::base::TableOf(Type::Members); }}};

}  // namespace engine

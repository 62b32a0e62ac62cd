#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/observable.h"
#include "engine/core/component.h"
#include "engine/core/ref.h"
#include "engine/core/transform.h"

namespace engine {

enum class Keep { LocalPlace, WorldPlace };

// One node of a scene's tree: a name, a place, components and children, all of which it owns.
// Children later in the order are drawn on top.
class Object final : public Referable {
  public:
    Object(Scene& scene, std::string name);
    ~Object() override;

    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }
    Scene& GetScene() const { return *scene_; }
    // A number by which the game sorts its objects into kinds; the engine itself treats all alike.
    int Layer() const { return layer_; }
    void SetLayer(int layer) { layer_ = layer; }
    Transform& GetTransform() { return transform_; }
    const Transform& GetTransform() const { return transform_; }

    // Tree. Roots hang below the scene's Root(), which has no parent.
    Object* Parent() const { return parent_; }
    size_t ChildCount() const { return children_.size(); }
    Object& Child(size_t index) const { return *children_[index]; }
    Object& AddChild(std::string name);
    // Also below an object of another scene, the persistent one for example. It then lives as long as that,
    // and so must whatever it was injected with.
    void SetParent(Object& parent, Keep keep = Keep::LocalPlace);
    bool IsWithin(const Object& other) const;  // below it, or the same
    size_t SiblingIndex() const;
    void SetSiblingIndex(size_t index);
    void MoveToFront() { SetSiblingIndex(SIZE_MAX); }     // last sibling: drawn on top
    Object* FindChild(std::string_view path) const;       // "Panel/Title", inactive ones included
    Object* FindDescendant(std::string_view name) const;  // depth first, inactive ones included
    std::string Path() const;

    // Own switch and effective state are two things: children keep their own while a parent is off.
    // Hooks of everything below run before SetActive returns.
    bool ActiveSelf() const { return activeSelf_; }
    bool ActiveInTree() const { return activeInTree_; }
    void SetActive(bool active);
    // The effective state, after each change.
    base::Observable<bool> ActiveChanges() const { return activeChanges_.AsObservable(); }
    // Every appearance of an object has a number of its own; a higher one came later.
    std::uint64_t Appearance() const { return appearance_; }
    static std::uint64_t LatestAppearance() { return latestAppearance; }
    // It stays where it is, but stands for something else now: the player has yet to see that.
    void AppearAnew() { appearance_ = ++latestAppearance; }

    // Building: what hangs below a held object is neither injected nor woken. Release injects all of it,
    // inactive objects included, and only then activates.
    void Hold();
    void Release(base::Container& container);
    void ConstructAll(base::Container& container);  // the first half of Release
    void Activate();                                // the second half

    // Dead for all logic at once (refs read null, hooks ran, subscriptions and tasks ended, no longer a
    // child); the memory goes at the end of the frame.
    void Destroy();
    bool IsDestroyed() const { return destroyed_; }

    // Components
    template <class T>
    T& Add() {
        auto component = std::make_unique<T>();
        T& result = *component;
        Attach(std::move(component));
        return result;
    }
    // Injected at once, then created and enabled if the object is active.
    Component& Attach(std::unique_ptr<Component> component);
    const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }
    template <class T>
    T* Get() const {  // the first of the kind on this object, interfaces too; null when none
        for (const auto& component : components_)
            if (auto* found = dynamic_cast<T*>(component.get())) return found;
        return nullptr;
    }
    template <class T>
    T& Need() const {  // throws std::logic_error naming the object and the kind
        if (T* found = Get<T>()) return *found;
        ThrowMissing(typeid(T));
    }
    template <class T>
    T* GetInParents() const {  // nearest first, this object included
        for (const Object* object = this; object; object = object->parent_)
            if (T* found = object->Get<T>()) return found;
        return nullptr;
    }
    template <class T, class Visit>
    void EachInChildren(Visit&& visit, bool withInactive = true) const {  // depth first, itself included
        if (!withInactive && !activeInTree_) return;
        for (const auto& component : components_)
            if (auto* found = dynamic_cast<T*>(component.get())) visit(*found);
        for (size_t i = 0; i < children_.size(); ++i) children_[i]->EachInChildren<T>(visit, withInactive);
    }
    template <class T>
    std::vector<T*> AllInChildren(bool withInactive = true) const {
        std::vector<T*> all;
        EachInChildren<T>([&](T& found) { all.push_back(&found); }, withInactive);
        return all;
    }

    base::SubscriptionBag& Subscriptions() { return subscriptions_; }
    base::Life& GetLife() { return life_; }

  private:
    friend class Scene;
    [[noreturn]] void ThrowMissing(const std::type_info& kind) const;
    bool Filling() const;                      // this or a parent waits for its injection
    std::vector<Object*> ChildrenNow() const;  // for walks whose hooks may change the list
    std::unique_ptr<Object> TakeFromParent();
    void EnterScene(Scene& scene);
    void RefreshActive();
    void SetActiveFlags();
    void RunActiveHooks();
    void Die();
    void RunDeathHooks();
    void EndForAll();

    Scene* scene_;
    std::string name_;
    int layer_ = 0;
    Object* parent_ = nullptr;
    Transform transform_{*this};
    bool activeSelf_ = true, activeInTree_ = false, destroyed_ = false;
    bool announcedActive_ = false;  // what the hooks were last told
    // While it is being built: inactive whatever the switches say, and at first not injected either.
    bool held_ = false, filling_ = false;
    static inline std::uint64_t latestAppearance = 0;
    std::uint64_t appearance_ = 0;
    base::Subject<bool> activeChanges_;
    std::vector<std::unique_ptr<Component>> components_;
    std::vector<std::unique_ptr<Object>> children_;
    base::SubscriptionBag subscriptions_;
    base::Life life_;  // last: its end destroys tasks that may still read the members above
};

}  // namespace engine

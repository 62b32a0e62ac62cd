#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <unordered_map>
#include <utility>
#include <vector>

#include "base/subscription.h"

namespace base {

// What a service implements to be called by its container; nothing else needs to be said about it.
class IInitializable {
  public:
    virtual ~IInitializable() = default;
    virtual void Initialize() = 0;  // once, when all services with hooks exist
};
class IFixedTickable {
  public:
    virtual ~IFixedTickable() = default;
    virtual void FixedTick() = 0;  // every fixed step
};
class IDisposable {
  public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;  // once, while all services still exist
};

template <class T>
class Binding;

// The services of one scope (process, scene, board, factory), each made once: when first asked for, or at
// Start when it has a hook or is bound AtOnce. A scope sees the services of its parent, which must live
// longer. The order of binding is the order of hooks and lists.
//
//   container.Single<EnergyManager, IEnergy>().Needs<UserData, Lazy<RewardManager>>();
//
// makes EnergyManager(UserData&, Lazy<RewardManager>), to be had as EnergyManager and as IEnergy.
class Container {
  public:
    explicit Container(Container* parent = nullptr) : parent_(parent) {}
    ~Container() { Dispose(); }
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;

    template <class T, class... Interfaces>
    Binding<T> Single();

    template <class T>
    T& Resolve(std::string_view id = {}) {  // throws std::logic_error when it is not bound
        return *static_cast<T*>(Find(typeid(T), id, true));
    }
    template <class T>
    T* TryResolve(std::string_view id = {}) {
        return static_cast<T*>(Find(typeid(T), id, false));
    }
    // Whatever its id; those of the parent first.
    template <class T>
    std::vector<T*> ResolveAll() {
        std::vector<T*> found;
        if (parent_) found = parent_->ResolveAll<T>();
        for (const Face& face : FacesOf(typeid(T))) found.push_back(static_cast<T*>(InstanceAs(face)));
        return found;
    }

    // After all is bound: makes what has hooks, calls Initialize by priority (lower first, then order of
    // binding), and from then on FixedTick. A hook that fails is logged and stops no other one.
    void Start();
    // Calls Dispose in the order of binding, then destroys the services, the youngest first.
    void Dispose();

  private:
    template <class T>
    friend class Binding;

    struct Service {
        const std::type_info* type;
        std::string id;
        int priority = 0;
        bool atOnce = false;
        bool isBeingMade = false;
        std::function<std::shared_ptr<void>(Container&)> make;
        std::shared_ptr<void> instance;
    };
    // One type under which a service can be had.
    struct Face {
        Service* service;
        void* (*convert)(void* instance);
    };

    template <class T, class Interface>
    void AddFace(Service& service) {
        auto& faces = faces_[typeid(Interface)];
        if (!faces.empty() && faces.back().service == &service) return;  // a hook that was also listed
        faces.push_back({&service, [](void* instance) -> void* {
                             return static_cast<Interface*>(static_cast<T*>(instance));
                         }});
    }
    template <class T, class Hook>
    void AddHook(Service& service) {
        if constexpr (std::is_base_of_v<Hook, T>) AddFace<T, Hook>(service);
    }

    void* Find(const std::type_info& type, std::string_view id, bool isNeeded);
    std::vector<Face> FacesOf(std::type_index type) const;
    void* InstanceAs(const Face& face);
    void Make(Service& service);
    bool HasHook(const Service& service) const;

    Container* parent_;
    std::vector<std::unique_ptr<Service>> services_;
    std::unordered_map<std::type_index, std::vector<Face>> faces_;
    std::vector<Service*> made_;
    SubscriptionBag ticks_;
    bool isDisposed_ = false;
};

}  // namespace base

#include "base/container_binding.h"

#pragma once

// How services are bound, and what they may ask for; included by container.h.

#include <algorithm>

#include "base/container.h"

namespace base {

// A service that is looked up at first use: for two services that need each other.
template <class T>
class Lazy {
  public:
    explicit Lazy(Container& container) : container_(&container) {}
    T& Get() const { return instance_ ? *instance_ : *(instance_ = &container_->Resolve<T>()); }
    T* operator->() const { return &Get(); }
    T& operator*() const { return Get(); }

  private:
    Container* container_;
    mutable T* instance_ = nullptr;
};

template <size_t Size>
struct ServiceId {
    constexpr ServiceId(const char (&id)[Size]) { std::copy_n(id, Size, text); }
    char text[Size];
};

// For use in Needs: a T* that may be null, also of an id; all of a type as std::vector<T*>; the T& bound
// under an id.
template <class T, ServiceId Id = "">
struct Optional;
template <class T>
struct All;
template <class T, ServiceId Id>
struct Named;

// Turns one entry of Needs into the constructor's argument.
template <class T>
struct Need {
    static T& From(Container& container) { return container.Resolve<T>(); }
};
template <>
struct Need<Container> {
    static Container& From(Container& container) { return container; }
};
template <class T>
struct Need<Lazy<T>> {
    static Lazy<T> From(Container& container) { return Lazy<T>(container); }
};
template <class T, ServiceId Id>
struct Need<Optional<T, Id>> {
    static T* From(Container& container) { return container.TryResolve<T>(Id.text); }
};
template <class T>
struct Need<All<T>> {
    static std::vector<T*> From(Container& container) { return container.ResolveAll<T>(); }
};
template <class T, ServiceId Id>
struct Need<Named<T, Id>> {
    static T& From(Container& container) { return container.Resolve<T>(Id.text); }
};

// Says how one service is made. Without Needs, From or Instance it is made without arguments.
template <class T>
class Binding {
  public:
    explicit Binding(Container::Service& service) : service_(service) {}

    template <class... Services>
    Binding& Needs() {
        static_assert(
            std::is_constructible_v<T, decltype(Need<Services>::From(std::declval<Container&>()))...>,
            "The constructor takes other arguments than Needs says");
        service_.make = [](Container& container) {
            // Braces: the needs are looked up from left to right.
            return std::shared_ptr<void>(std::shared_ptr<T>(new T{Need<Services>::From(container)...}));
        };
        return *this;
    }
    Binding& From(std::function<std::unique_ptr<T>(Container&)> make) {
        service_.make = [make = std::move(make)](Container& container) {
            return std::shared_ptr<T>(make(container));
        };
        return *this;
    }
    Binding& Instance(T& instance) {  // owned by somebody who lives longer
        service_.make = [&instance](Container&) { return std::shared_ptr<void>(&instance, [](void*) {}); };
        return *this;
    }
    Binding& AtOnce() {
        service_.atOnce = true;
        return *this;
    }
    Binding& Id(std::string id) {
        service_.id = std::move(id);
        return *this;
    }
    Binding& Priority(int priority) {
        service_.priority = priority;
        return *this;
    }

  private:
    Container::Service& service_;
};

template <class T, class... Interfaces>
Binding<T> Container::Single() {
    services_.push_back(std::make_unique<Service>());
    Service& service = *services_.back();
    service.type = &typeid(T);
    AddFace<T, T>(service);
    (AddFace<T, Interfaces>(service), ...);
    AddHook<T, IInitializable>(service);
    AddHook<T, IFixedTickable>(service);
    AddHook<T, IDisposable>(service);
    Binding<T> binding(service);
    if constexpr (std::is_default_constructible_v<T>) binding.template Needs<>();
    return binding;
}

}  // namespace base

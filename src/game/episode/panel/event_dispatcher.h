#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "game/episode/panel/named_call.h"

namespace QX {

// Lists of listeners by the type of what they wait for. A listener is there once; who comes or goes during a
// call does so for the next one.
template <class... Args>
class EventListeners {
  public:
    using Listener = NamedCall<Args...>;

    void Add(std::string_view type, const Listener& listener) {
        auto& list = byType_[std::string(type)];
        if (std::find(list.begin(), list.end(), listener) == list.end()) list.push_back(listener);
    }
    void Remove(std::string_view type, const Listener& listener) {
        const auto found = byType_.find(type);
        if (found == byType_.end()) return;
        std::erase(found->second, listener);
        if (found->second.empty()) byType_.erase(found);
    }
    bool Has(std::string_view type) const { return byType_.contains(type); }
    void Call(std::string_view type, Args... args) const {
        const auto found = byType_.find(type);
        if (found == byType_.end()) return;
        const std::vector<Listener> now = found->second;
        for (const Listener& listener : now) listener(args...);
    }

  private:
    std::map<std::string, std::vector<Listener>, std::less<>> byType_;
};

// A component that tells named events to those who listen to it.
class EventDispatcher : public engine::Component {
  public:
    using ListenerDelegate = NamedCall<std::string_view>;
    static constexpr std::string_view CLOSE = "close", COMPLETE = "complete", SELECT = "select";

    static engine::Object* CurrentTarget() { return currentTarget_.Get(); }  // of the last event of all

    void AddEventListener(std::string_view type, const ListenerDelegate& listener) {
        listeners_.Add(type, listener);
    }
    void RemoveEventListener(std::string_view type, const ListenerDelegate& listener) {
        listeners_.Remove(type, listener);
    }
    bool HasEventListener(std::string_view type) const { return listeners_.Has(type); }
    void DispatchEvent(std::string_view type) {
        currentTarget_ = GetObject();
        listeners_.Call(type, type);
    }

  private:
    EventListeners<std::string_view> listeners_;
    static inline engine::Ref<engine::Object> currentTarget_;
};

// The same with a value beside the type.
template <class T>
class EventDispatcherGeneric : public engine::Component {
  public:
    using ListenerDelegate = NamedCall<std::string_view, const T&>;

    void AddEventListener(std::string_view type, const ListenerDelegate& listener) {
        listeners_.Add(type, listener);
    }
    void RemoveEventListener(std::string_view type, const ListenerDelegate& listener) {
        listeners_.Remove(type, listener);
    }
    bool HasEventListener(std::string_view type) const { return listeners_.Has(type); }
    void DispatchEvent(std::string_view type, const T& eventObject) {
        listeners_.Call(type, type, eventObject);
    }

  private:
    EventListeners<std::string_view, const T&> listeners_;
};

}  // namespace QX

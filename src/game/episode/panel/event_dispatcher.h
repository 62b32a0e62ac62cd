#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "base/observable.h"
#include "engine/core/component.h"
#include "engine/core/object.h"

namespace QX {

// A component that tells events, each of a named type and with a value, to those who listen for that type.
template <class T>
class EventDispatcherGeneric : public engine::Component {
  public:
    using ListenerDelegate = std::function<void(std::string_view type, const T& eventObject)>;

    base::Subscription AddEventListener(std::string_view type, ListenerDelegate listener) {
        return events_.Subscribe(
            [type = std::string(type), listener = std::move(listener)](const Event& event) {
                if (event.type != type) return;
                event.isHeard = true;
                if (event.object) listener(type, *event.object);
            });
    }
    // Asked by an event without a value, which runs no listener.
    bool HasEventListener(std::string_view type) {
        const Event question{type};
        events_.Emit(question);
        return question.isHeard;
    }
    void DispatchEvent(std::string_view type, const T& eventObject) { events_.Emit({type, &eventObject}); }

  private:
    struct Event {
        std::string_view type;
        const T* object = nullptr;
        mutable bool isHeard = false;
    };
    base::Subject<Event> events_;
};

// One whose events say no more than their type.
class EventDispatcher : public EventDispatcherGeneric<base::Unit> {
  public:
    static constexpr std::string_view CLOSE = "close", COMPLETE = "complete", SELECT = "select";

    static engine::Object* CurrentTarget() { return currentTarget_.Get(); }  // of the last event of all

    void DispatchEvent(std::string_view type) {
        currentTarget_ = GetObject();
        EventDispatcherGeneric::DispatchEvent(type, {});
    }

  private:
    static inline engine::Ref<engine::Object> currentTarget_;
};

}  // namespace QX

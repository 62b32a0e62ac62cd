#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/object.h"

namespace engine {

class App;

// A tree of objects with the container that serves them. The app owns at most one current scene, and a
// "persistent" one whose objects survive every load.
class Scene {
  public:
    // Without an app: enough for logic that asks nothing of it.
    explicit Scene(std::string name, App* app = nullptr, base::Container* parent = nullptr);
    ~Scene();

    const std::string& Name() const { return name_; }
    App& GetApp() const { return *app_; }
    Object& Root() { return *root_; }
    base::Container& Container() { return *container_; }

    Object* FindActive(std::string_view name) const;  // the first active object of that name, depth first
    template <class T>
    T* FindActive() const {
        T* first = nullptr;
        root_->EachInChildren<T>(
            [&](T& found) {
                if (!first) first = &found;
            },
            false);
        return first;
    }

    // The frame, called by the app in this order.
    void FixedUpdate();
    void StartAndUpdate();
    void LateUpdate();
    void FreeDestroyed();

  private:
    friend class Object;
    friend class Component;
    struct Calls;  // lists of components per call, safe against change while they are walked
    void Enlist(Component& component);
    void Dismiss(Component& component);
    void RunStarts();
    void KeepUntilFrameEnd(std::unique_ptr<Object> object);

    App* app_;
    std::string name_;
    std::unique_ptr<base::Container> container_;
    std::unique_ptr<Calls> calls_;
    std::vector<std::unique_ptr<Object>> destroyed_;
    std::unique_ptr<Object> root_;
};

}  // namespace engine

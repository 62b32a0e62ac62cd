#pragma once

#include "base/type_name.h"
#include "engine/core/app.h"

namespace Legacy {

// From here on the object lives through every change of scene.
inline void KeepThroughScenes(engine::Object& object) {
    engine::Object& lasting = engine::App::Instance()->PersistentScene().Root();
    if (object.Parent() != &lasting) object.SetParent(lasting);
}

// The one component of its kind, found or made when somebody first asks for it:
//   class NetworkClient final : public Singleton<NetworkClient>
template <class T>
class Singleton : public engine::Component {
  public:
    // Null once the program is ending. One that no scene has is made, and stays through all scenes.
    static T* Instance() {
        if (T* const found = Find()) return found;
        engine::App* const app = engine::App::Instance();
        if (!app || app->IsEnding()) return nullptr;
        held_ = app->PersistentScene().Root().AddChild(base::TypeName(typeid(T))).template Add<T>();
        return held_.Get();
    }
    // The one that is there, or null.
    static T* Find() {
        engine::App* const app = engine::App::Instance();
        if (!app || app->IsEnding()) return nullptr;
        if (!held_ && app->CurrentScene()) held_ = app->CurrentScene()->FindActive<T>();
        if (!held_) held_ = app->PersistentScene().FindActive<T>();
        return held_.Get();
    }
    static bool HasInstance() { return static_cast<bool>(held_); }
    static bool IsDestroyed() { return !HasInstance(); }

    void Construct(base::Container&) override {
        Subscriptions() +=
            engine::App::Instance()->Quitting().Subscribe([this](base::Unit) { OnApplicationQuit(); });
    }

  protected:
    // Whoever replaces it calls it first.
    virtual void OnApplicationQuit() { held_ = nullptr; }

  private:
    static inline engine::Ref<T> held_;  // reads null from the moment it is destroyed
};

}  // namespace Legacy

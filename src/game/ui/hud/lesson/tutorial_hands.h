#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/ui/image.h"

namespace QX {

// A hand that taps at one thing: a button, an item, something of the grounds. Only one hand is seen at a
// time; whatever hides the tutorial's pointers hides it too, and so does the player who begins to drag an
// item.
class TutorialHandClick final : public engine::Component {
  public:
    static void Spawn(engine::Object& target, std::string id = {});  // or moves it there
    static void Despawn();
    static void Despawn(std::string_view id);  // only if it was shown with that one
    static bool IsShow();
    static std::string ShowId();                          // what it was shown with; empty while it is hidden
    static engine::Object* Target();                      // null while it is hidden
    static std::vector<engine::Vec2> Places();            // on the screen, at which it points now
    static bool CanPointAt(const engine::Object& thing);  // it is there, and not greyed
    static void StepAside(bool aside);                    // it still points there, but covers nothing

    static void Members(base::MembersOf<TutorialHandClick>& list);
    engine::FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void Construct(base::Container& scene) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;
    void OnDestroyed() override;

  private:
    engine::Vec2 GetPos() const;
    void CalcRotate();

    static inline TutorialHandClick* instance_ = nullptr;
    engine::Ref<engine::Object> hand_, target_;
    std::string id_;
};

// A hand that drags from one thing to another, again and again, as long as both are there.
class TutorialHandMerge final : public engine::Component {
  public:
    static void Spawn(engine::Object& start, engine::Object& end);
    static void Despawn();
    static engine::Object* Target();  // what is to be dragged; null while it is hidden
    static std::vector<engine::Vec2> Places();

    static void Members(base::MembersOf<TutorialHandMerge>& list);
    engine::FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void Construct(base::Container& scene) override;
    void OnDisabled() override;
    void OnLateUpdate() override;
    void OnDestroyed() override;

  private:
    bool HasBoth() const;
    void SetMerge(engine::Object& start, engine::Object& end);

    static inline TutorialHandMerge* instance_ = nullptr;
    engine::Ref<engine::Image> hand_;
    engine::Ref<engine::Object> start_, end_;
};

}  // namespace QX

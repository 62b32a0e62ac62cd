#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "base/reactive.h"
#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/ui/canvas.h"
#include "game/ui/hud/key_stack.h"
#include "game/ui/hud/top_bar/top_ui_type.h"

namespace QX {

class TopUIView;

// The top bar: level, energy, coins, diamonds and settings. Every open view says which of them it wants, and
// the newest one's wish holds.
class TopUIManager final : public engine::Component {
  public:
    static constexpr float ShowDuration = 0.3f, HideDuration = 0.3f, ShowDelay = 0.15f;
    static inline engine::Ref<TopUIManager> Instance;

    void Push(std::string_view key, TopUIType topUIType);
    void Pop(std::string_view key);
    int GetCount() const { return uiStack_.Count(); }
    void Hide() { Push("TopUI", TopUIType::Empty); }
    void Show() { Pop("TopUI"); }
    float HidePosY() const;  // above the screen, in the world

    static void Members(base::MembersOf<TopUIManager>& list);
    void Construct(base::Container& scene) override;
    engine::FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void OnLateUpdate() override;  // the shown parts stay at their places also when the window changes

  private:
    struct Part {
        TopUIType type = TopUIType::Empty;
        engine::Ref<TopUIView> view;
        engine::Ref<TopUIView> copy;        // a second picture of it, to slide the former state out
        engine::Ref<engine::Object> place;  // a placeholder: the layout says where the part stands
        engine::Vec2 formerPlace;
    };

    void SetView(TopUIType topUIType, bool hasDelay);
    void ShowParts(TopUIType topUIType, bool hasDelay);
    void SlideCopyOut(Part& part);
    void ObserveScreen();
    void FadeInterior(float alpha);

    engine::Ref<engine::Object> height_;  // whose top is the upper edge of the bar
    // By the names of the parts.
    std::map<TopUIType, engine::Ref<TopUIView>> views_, copies_;
    std::map<TopUIType, engine::Ref<engine::Object>> places_;
    std::vector<Part> parts_;
    engine::Ref<engine::CanvasGroup> interiorProgress_;
    KeyStack<TopUIType> uiStack_;
    TopUIType current_ = TopUIType::Empty;
    base::Container* scene_ = nullptr;
    base::Subscription screen_, nextFrame_;
};

}  // namespace QX

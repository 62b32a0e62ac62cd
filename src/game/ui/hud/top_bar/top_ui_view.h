#pragma once

#include <vector>

#include "base/subscription.h"
#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/ui/graphic.h"

namespace QX {

// One part of the top bar, or the copy of one that only slides out.
class TopUIView final : public engine::Component {
  public:
    void OnOff(bool onOff);
    bool IsView() const { return isView_; }  // meant to be seen
    bool IsEmpty() const;                    // nothing in it is on: it needs no place
    // On: fades in at the place. Off: slides up from the place, or vanishes at once.
    void ShowY(bool onOff, engine::Vec2 pos, bool forceFadeOff, bool hasDelayOn);

    static void Members(base::MembersOf<TopUIView>& list);
    void Construct(base::Container& scene) override;

  private:
    void FadeIn(engine::Vec2 pos);
    void SlideOut(engine::Vec2 pos);
    void SetAlpha(float alpha);

    engine::Ref<engine::Object> flexible_;  // switched together with the part
    std::vector<engine::Ref<engine::Graphic>> images_, texts_;
    bool isView_ = true;
    base::Subscription timer_;
};

}  // namespace QX

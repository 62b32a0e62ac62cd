/*
 * Holds the state of one toast line: its text and images, whether it is alive, when it came up,
 * and the timer that will end it.
 */
#pragma once

#include <string_view>
#include <vector>

#include "base/date_time.h"
#include "base/subscription.h"
#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace QX {

// One line of the toast area.
class ToastItem final : public engine::Component {
  public:
    void Set(std::string_view text);
    const std::string& Text() const { return text_->Content(); }
    void Fade(bool onOff, float duration);
    void Move(engine::Vec2 position, float duration);
    void SetFadeTimer(base::Subscription timer) { timer_ = std::move(timer); }
    void Kill();

    bool IsAlive() const { return isAlive_; }
    const base::DateTime& StartTime() const { return startTime_; }

    static void Members(base::MembersOf<ToastItem>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Text> text_;
    // Collected once in Construct; images added below the item later would not fade with it.
    std::vector<engine::Image*> images_;
    bool isAlive_ = false;
    // Set only when fading in, so prolonging a toast doesn't make it newer.
    base::DateTime startTime_;
    base::Subscription timer_;
};

}  // namespace QX

#pragma once

#include <functional>
#include <string_view>

#include "base/subscription.h"
#include "engine/ui/text.h"

namespace QX {

// Writes a text letter by letter. The whole text has its place from the first letter on, so that no line
// jumps.
class TextWriter final {
  public:
    // An empty text leaves what is there. The writing ends with the element.
    void StartWriter(engine::Text& text, std::string_view content, float lettersPerSecond,
                     std::function<void()> onComplete = {});
    void Skip();  // all of it at once; onComplete is not called
    bool CanSkip() const { return canSkip_; }

  private:
    engine::Ref<engine::Text> text_;
    int written_ = 0;
    bool canSkip_ = false;
    base::Subscription timer_;
};

}  // namespace QX

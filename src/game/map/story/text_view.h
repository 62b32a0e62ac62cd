#pragma once

#include <functional>
#include <string>

#include "base/task.h"
#include "engine/ui/text.h"
#include "game/map/story/text_writer.h"

namespace QX {

class OutGame;

// A few letters that pop up over the grounds and vanish.
class TextView final : public engine::Component {
  public:
    base::Task<> SetText(std::string text, float seconds);

    static void Members(base::MembersOf<TextView>& list);
    void Construct(base::Container& scene) override;

  private:
    OutGame* grounds_ = nullptr;
    engine::Ref<engine::Text> text_;
};

// What somebody on the grounds says, for a while.
class SpeechBubbleMark final : public engine::Component {
  public:
    // The time begins when all is written.
    void SetText(const std::string& text, float leftTime, std::function<void()> onComplete);
    void SetText_Force(const std::string& text, float leftTime, std::function<void()> onComplete);  // at once

    static void Members(base::MembersOf<SpeechBubbleMark>& list);
    void Construct(base::Container& scene) override;

  private:
    OutGame* grounds_ = nullptr;
    base::Task<> Leave(float leftTime, std::function<void()> onComplete);

    engine::Ref<engine::Text> speech_;
    TextWriter textWriter_;
};

}  // namespace QX

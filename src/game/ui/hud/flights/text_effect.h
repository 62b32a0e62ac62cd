#pragma once

#include <string_view>

#include "base/task.h"
#include "engine/core/object.h"
#include "engine/ui/text.h"

namespace QX {

// A short text that pops up, rises and fades; from the pool and back to it.
class TextEffect final : public engine::Component {
  public:
    void SetEffectAsync(std::string_view text, engine::Vec2 fromPos);

    static void Members(base::MembersOf<TextEffect>& list);

  private:
    base::Task<> StartEffect();

    engine::Ref<engine::Text> text_;
};

}  // namespace QX

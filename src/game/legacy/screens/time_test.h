/*
 * Declares a component that shows seconds in two texts, one of them built in a string that it
 * keeps between calls.
 */
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/ui/text.h"

namespace Legacy {

// Tries the countdowns.
class TimeTest final : public engine::Component {
  public:
    void timeCallBack1(int seconds);
    void timeCallBack2(int seconds);

    static void Members(base::MembersOf<TimeTest>& list);
    void OnStart() override;

  private:
    engine::Ref<engine::Text> text1_, text2_;
    std::string timeStringBuilder_;
};

}  // namespace Legacy

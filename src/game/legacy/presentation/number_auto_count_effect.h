/*
 * Declares a component that counts a text up or down over a given time and calls back at the end.
 */
#pragma once

#include <functional>

#include "engine/tween/tween.h"
#include "engine/ui/text.h"

namespace Legacy {

// Counts the number that a text shows.
class NumberAutoCountEffect final : public engine::Component {
  public:
    void Play(int startNum, int endNum, float durationSec, std::function<void()> onComplete = {});
    void SetEndNum(int endNum) { endNum_ = endNum; }  // what Skip shows
    void Skip();

    static void Members(base::MembersOf<NumberAutoCountEffect>& list);
    void OnCreated() override;

  private:
    engine::Ref<engine::Text> targetText_;
    // Stays 0 until SetEndNum is called, so that call belongs before Skip.
    int endNum_ = 0;
    std::function<void()> allComplete_;
    engine::Tween running_;
};

}  // namespace Legacy

#pragma once

#include <string_view>

#include "base/life.h"
#include "base/task.h"
#include "engine/core/component.h"
#include "engine/draw/math.h"
#include "engine/ui/text.h"

namespace QX {

class OutGame;

// A few words above somebody or something of the grounds, for as long as they take to read. There is one for
// all: whoever is asked next takes it over. It gives way to views and stories, and stays behind when the
// player leaves.
class WordBubble final : public engine::Component {
  public:
    void Say(const engine::Object& speaker, std::string_view text);

    static void Members(base::MembersOf<WordBubble>& list);
    void Construct(base::Container& scene) override;
    engine::FrameCalls Calls() const override { return {.update = true}; }
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;

  private:
    bool IsSomethingElseGoingOn() const;
    void FitBox(std::string_view text);
    void StandAbove(const engine::Object& speaker);
    base::Task<> Show(double seconds);

    engine::Ref<engine::Object> box_, tail_;
    engine::Ref<engine::Text> text_;
    base::Life showing_;
    OutGame* grounds_ = nullptr;
};

}  // namespace QX

#pragma once

#include "engine/core/component.h"
#include "engine/core/ref.h"
#include "engine/ui/text.h"

namespace QX {

// Leads to the list of places. It is there at home and on the main board.
class ButtonQuest final : public engine::Component {
  public:
    void Construct(base::Container& scene) override;
};

// How many quests can be completed now, those of the grounds included; hidden when there are none.
class QuestNoticeCompleteCount final : public engine::Component {
  public:
    void OnCount(int count);

    static const base::MemberTable& Members();
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Text> textCount_;  // optional
};

}  // namespace QX

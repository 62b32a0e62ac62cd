#pragma once

#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/data/enums/item_type.h"
#include "game/ui/neighbours.h"

namespace QX {

// One thing that a customer wishes for, ticked while the board has enough of it. As long as it has not, a tap
// tells about the item.
class EventNeedItem final : public engine::Component {
  public:
    void SetData(const ICustomerQuests& quests, QX::ItemType type, int count);
    void Complete(bool complete);
    bool IsComplete() const { return !buttonInfo_->GetObject().ActiveSelf(); }
    void ShowInfo() const;
    void Dispose() { following_ = {}; }
    QX::ItemType ItemType() const { return type_; }

    static void Members(base::MembersOf<EventNeedItem>& list);
    void Construct(base::Container& scene) override;

  private:
    std::vector<engine::Ref<engine::Object>> goComplete_;
    engine::Ref<engine::Image> imageIcon_;
    engine::Ref<engine::Button> buttonInfo_;
    engine::Ref<engine::Text> textCount_;  // for more than one
    QX::ItemType type_{};
    base::Subscription following_;
};

}  // namespace QX

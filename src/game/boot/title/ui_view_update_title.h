#pragma once

#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/view.h"

namespace QX {

// Tells on the title that there is a newer version. Once an update is forced it cannot be closed any more.
class UIViewUpdateTitle final : public engine::Component {
  public:
    static void Members(base::MembersOf<UIViewUpdateTitle>& list);
    void Construct(base::Container& container) override;

    void Show(bool isForceUpdate);
    bool IsHiden() const { return isHidden_; }  // false from each Show until the player closes it

  private:
    std::vector<engine::Ref<engine::Button>> btn_Hides;
    bool isHidden_ = true;
    bool isForced_ = false;
};

}  // namespace QX

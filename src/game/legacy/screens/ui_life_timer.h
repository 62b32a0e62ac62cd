#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/ui/text.h"

namespace Legacy {

// The lives in the top bar, in one of three looks.
class UILifeTimer final : public engine::Component {
  public:
    void UIShowUnlimitedLife();
    void UIShowTimeCounter();
    void UIShowMaxLife();

    static void Members(base::MembersOf<UILifeTimer>& list);

  private:
    void Show(bool hasCount, bool isUnlimited);

    engine::Ref<engine::Text> textLifeCount_, textTime_;
    engine::Ref<engine::Object> addLifeButtonObject_, unlimitedIcon_;
};

}  // namespace Legacy

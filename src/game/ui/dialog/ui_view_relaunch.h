#pragma once

#include <string>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "engine/ui/view.h"

namespace QX {

// Shows a code that the player can copy, for example to tell it to support.
class UIViewRelaunch final : public engine::Component {
  public:
    void Show(const std::string& code);
    void OnClickCopy();

    static void Members(base::MembersOf<UIViewRelaunch>& list);
    void Construct(base::Container& scene) override;

  private:
    engine::Ref<engine::Text> textCode_;
    engine::Ref<engine::Button> buttonCopy_;
    std::string code_;
};

}  // namespace QX

#pragma once

#include <string>

#include "engine/core/component.h"

namespace QX {

// A button that tells something in the shared dialog.
class ButtonDialog final : public engine::Component {
  public:
    static void Members(base::MembersOf<ButtonDialog>& list);
    void OnStart() override;

  private:
    std::string termTitle_, termMsg_;
    bool clearUiStack_ = true;
};

}  // namespace QX

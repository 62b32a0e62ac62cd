#pragma once

#include "game/ui/view/ui_view_base.h"

namespace QX {

// The bag, opened. Its list and its button work by themselves.
class UIViewInventory final : public UIViewBase {
  public:
    static void Members(base::MembersOf<UIViewInventory>& list);
};

}  // namespace QX

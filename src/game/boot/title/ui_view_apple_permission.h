#pragma once

#include "base/task.h"
#include "engine/ui/button.h"
#include "engine/ui/view.h"

namespace QX {

// The step of the title in which some platforms ask for permissions. The desktop has none to ask for, so the
// title never waits here.
class UIViewApplePermission final : public engine::Component {
  public:
    static void Members(base::MembersOf<UIViewApplePermission>& list);
    void Construct(base::Container& container) override;

    base::Task<> CheckAndShow() { co_return; }
    bool IsFinished() const { return _isFinished; }

  private:
    base::Task<> OnClickRun();

    engine::Ref<engine::Button> _buttonOK;
    bool _isFinished = false;
};

}  // namespace QX

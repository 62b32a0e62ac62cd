#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/ui/layout.h"
#include "engine/ui/pager_view.h"

namespace QX {

// Tabs above pages that snap. The chosen tab is wider than the others, and a highlight follows the scrolling
// finger from tab to tab. A tab that is a button scrolls to its page.
class SnapScrollTabController final : public engine::Component {
  public:
    static void Members(base::MembersOf<SnapScrollTabController>& list);
    void Construct(base::Container& scene) override;
    engine::FrameCalls Calls() const override { return {.lateUpdate = true}; }
    void OnLateUpdate() override { MovingTab(pager_->PagePosition()); }

  private:
    void MovingTab(float value);
    void MovingTabComplete(int currentTab);

    engine::Ref<engine::PagerView> pager_;
    engine::Ref<engine::Object> highlight_;
    std::vector<engine::Ref<engine::LayoutElement>> tabs_;
    std::vector<engine::Ref<engine::Object>> on_, off_;  // looks of the tabs, as many as there are tabs
    float tabOnScaleValue_ = 10;
};

}  // namespace QX

/*
 * Keeps a row of tabs in step with a pager. A page change resizes the tabs and swaps their looks,
 * while a click on a tab only asks the pager to scroll. The highlight goes its own way: every late
 * update places it from the pager's position, which may lie between two pages.
 */
#include "game/ui/misc/snap_scroll_tabs.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

void SnapScrollTabController::Construct(base::Container&) {
    Subscriptions() += pager_->PageChanges().Subscribe([this](int page) { MovingTabComplete(page); });
    for (std::size_t i = 0; i < tabs_.size(); ++i)
        if (const auto* button = tabs_[i]->GetObject().Get<engine::Button>())
            Subscriptions() += OnClickSoundAsObservable(*button).Subscribe(
                [this, i](base::Unit) { pager_->ScrollToPage(static_cast<int>(i)); });
    // Chooses page 0 at once, so that the tabs have a look before the first page change.
    MovingTabComplete(0);
}

// The highlight reaches its place with the next layout, when the tabs have their new widths.
void SnapScrollTabController::MovingTab(float value) {
    const auto last = static_cast<float>(tabs_.size() - 1);
    const auto left = static_cast<std::size_t>(std::clamp(value, 0.0f, last));
    const std::size_t right = std::min(left + 1, tabs_.size() - 1);
    const engine::Vec2 from = tabs_[left]->GetTransform().WorldPosition();
    const engine::Vec2 to = tabs_[right]->GetTransform().WorldPosition();
    // At 1.25 the left tab is 1 and the share 0.25: a quarter of the way to tab 2. Beyond the last
    // tab both neighbours are the same one, so the highlight stays there.
    const float share = std::clamp(value - static_cast<float>(left), 0.0f, 1.0f);
    highlight_->GetTransform().SetWorldPosition(from + (to - from) * share);
}

void SnapScrollTabController::MovingTabComplete(int currentTab) {
    for (std::size_t i = 0; i < tabs_.size(); ++i) {
        const bool isChosen = static_cast<int>(i) == currentTab;
        // A missing look is skipped, and its tab is still resized.
        if (i < on_.size() && on_[i]) on_[i]->SetActive(isChosen);
        if (i < off_.size() && off_[i]) off_[i]->SetActive(!isChosen);
        engine::LayoutElement& tab = *tabs_[i];
        tab.SetFlexible({isChosen ? tabOnScaleValue_ : 0, tab.Flexible().y});
        // With a minimum width of 40 the chosen tab prefers 400, the others 0. Heights stay as
        // they are.
        tab.SetPreferred({isChosen ? 10 * tab.Minimum().x : 0, tab.Preferred().y});
    }
}

void SnapScrollTabController::Members(base::MembersOf<SnapScrollTabController>& list) {
    list.Add("Pager", &SnapScrollTabController::pager_)
        .Add("Highlight", &SnapScrollTabController::highlight_)
        .Add("Tabs", &SnapScrollTabController::tabs_)
        .Add("On", &SnapScrollTabController::on_)
        .Add("Off", &SnapScrollTabController::off_)
        .Add("TabOnScaleValue", &SnapScrollTabController::tabOnScaleValue_);
}
ENGINE_COMPONENT(SnapScrollTabController)

}  // namespace QX

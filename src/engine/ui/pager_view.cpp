/*
 * Lays out the content's active children as pages of the window's width and eases the offset
 * towards the current one. CollectPages gathers them and PlacePages sets their places; a drag or
 * the wheel then merely chooses current_ through Select, and OnLateUpdate does the moving. It
 * replaces the base class's gliding, so the speed of a released drag has no effect here.
 */
#include "engine/ui/pager_view.h"

#include <algorithm>
#include <cmath>

#include "engine/core/app.h"
#include "engine/ui/members.h"

namespace engine {

void PagerView::CollectPages() {
    pages_.clear();
    const Object* content = Content();
    for (size_t i = 0; content && i < content->ChildCount(); ++i)
        if (content->Child(i).ActiveSelf()) pages_.push_back(content->Child(i));
    current_ = std::clamp(current_, 0, std::max(0, PageCount() - 1));
    PlacePages();
}

void PagerView::PlacePages() {
    if (!Content()) return;
    placedWidth_ = Width();
    for (int i = 0; i < PageCount(); ++i) {
        Object* page = pages_[static_cast<size_t>(i)].Get();
        if (!page) continue;
        Transform& place = page->GetTransform();
        // Anchored to the left edge and stretched in height, so the size delta is the full width
        // but adds nothing to the height. With width 800 and pivot 0.5, page 1 gets x = 800 * 1.5
        // = 1200.
        place.SetAnchors({0, 0}, {0, 1});
        place.SetSizeDelta({placedWidth_, 0});
        place.SetPosition({placedWidth_ * (static_cast<float>(i) + place.Pivot().x), 0});
    }
    Transform& content = Content()->GetTransform();
    content.SetSize({placedWidth_ * static_cast<float>(PageCount()), content.Size().y});
    // Comes after the resize, because SetOffset clamps to the room that the content's size gives.
    SetOffset({placedWidth_ * static_cast<float>(current_), Offset().y});
}

Object* PagerView::Page(int index) const {
    return index >= 0 && index < PageCount() ? pages_[static_cast<size_t>(index)].Get() : nullptr;
}

float PagerView::PagePosition() const {
    return placedWidth_ > 0 ? Offset().x / placedWidth_ : 0;
}

void PagerView::Select(int page) {
    page = std::clamp(page, 0, std::max(0, PageCount() - 1));
    if (std::exchange(current_, page) != page) pageChanges_.Emit(page);
}

void PagerView::ScrollToPage(int page) {
    Select(page);
}

void PagerView::JumpToPage(int page) {
    const int target = std::clamp(page, 0, std::max(0, PageCount() - 1));
    // Moves before Select, so that whoever hears of the page change finds the offset already
    // there.
    SetOffset({placedWidth_ * static_cast<float>(target), Offset().y});
    Select(target);
}

void PagerView::OnLateUpdate() {
    if (!Content()) return;
    if (Width() != placedWidth_) PlacePages();
    if (dragged_) return;
    const float target = placedWidth_ * static_cast<float>(current_);
    if (Offset().x == target) return;
    const auto seconds = static_cast<float>(App::Instance()->UnscaledDeltaTime());
    // The distance shrinks by a share that depends on time, not on the number of frames: at 1/60
    // s, 400 units become about 317. Below half a unit it snaps, which ends the approach.
    const float left = (Offset().x - target) * std::exp(-14 * seconds);
    SetOffset({std::abs(left) < 0.5f ? target : target + left, Offset().y});
}

void PagerView::OnBeginDrag(PointerEvent& event) {
    dragged_ = true;
    ScrollArea::OnBeginDrag(event);
}

void PagerView::OnEndDrag(PointerEvent& event) {
    dragged_ = false;
    ScrollArea::OnEndDrag(event);
    // A short swipe turns one page, a slow one the nearest.
    const float way = PagePosition() - static_cast<float>(current_);
    // From page 1, letting go at 1.1 stays, at 1.3 turns to 2, and at 2.6 rounds to 3. Select
    // clamps a turn beyond either end.
    const bool turns = std::abs(way) > 0.12f;
    Select(std::abs(way) > 0.5f ? static_cast<int>(std::lround(PagePosition()))
                                : current_ + (turns ? (way > 0 ? 1 : -1) : 0));
}

void PagerView::OnScroll(PointerEvent& event) {
    // Sideways movement wins; otherwise wheel down, a negative y, means the next page.
    const float way = event.wheel.x != 0 ? event.wheel.x : -event.wheel.y;
    if (way != 0) ScrollToPage(current_ + (way > 0 ? 1 : -1));
}

void PagerView::Members(base::MembersOf<PagerView>& list) {
    list.Inherit<ScrollArea>();
}
ENGINE_COMPONENT(PagerView)

}  // namespace engine

/*
 * Moves the current place of a list by finger, step or tap and has the layout show it. OnUpdate
 * reads the touches first, so that a drag changes CurrentIndex before the same frame's layout
 * pass. A drag goes from None through Starting to Dragging and ends in StopDrag, which lets
 * CheckFastDrag choose the place or rounds to the nearest item. The place itself is kept in the
 * layout, whose cells report their taps back to OnCellClickEvent.
 */
#include "game/episode/collection/ui_collection_view.h"

#include <algorithm>
#include <cmath>

#include "engine/core/app.h"
#include "engine/ui/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/members.h"
#include "game/util/debug.h"

namespace QX {

void UICollectionView::Construct(base::Container& scene) {
    if (!cell_ || !layout_) return;
    // RegisterCell uses the cell pool, which the layout gets in its own Construct.
    layout_->EnsureConstructed(scene);
    layout_->RegisterCell(*cell_, CellName(),
                          [this](UICoverflowCellBase& sender, const CellClickParam& param) {
                              OnCellClickEvent(sender, param);
                          });
}

void UICollectionView::SetData(CollectionData data) {
    data_ = std::move(data);
    hasData_ = dirty_ = true;
    if (layout_) layout_->InstantLayout = true;
}

void UICollectionView::UpdateAllCellsData() {
    // After SetData with a shorter list, cells beyond its end live until the next pass; there is
    // no item for them.
    for (const auto& cell : cells_)
        if (cell && cell->Index < Count()) cell->SetData(data_[static_cast<size_t>(cell->Index)]);
}

void UICollectionView::SelectCellIndex(int index) {
    if (!layout_) return Debug::LogError("SelectCellIndex error layout is null" + std::to_string(index));
    layout_->CurrentIndex = static_cast<float>(index);
    dirty_ = true;
}

// Needs a layout. From between two items it goes to the one on the left: 2.8 is rounded up to 3
// and lands on 2, so a flick that has dragged the list from 3 to 2.8 still moves it by just one.
void UICollectionView::StepLeft() {
    float& current = layout_->CurrentIndex;
    if (!layout_->IndexWrap() && current < 0) {
        current = 0;
        return;
    }
    const float before = current = std::ceil(current);
    if (current > 0)
        current -= 1;
    else if (layout_->IndexWrap())
        current = static_cast<float>(Count() - 1);
    dirty_ |= current != before;
}

void UICollectionView::StepRight() {
    float& current = layout_->CurrentIndex;
    const auto last = static_cast<float>(Count() - 1);
    if (!layout_->IndexWrap() && current > last) {
        current = last;
        return;
    }
    const float before = current = std::floor(current);
    if (current < last)
        current += 1;
    else if (layout_->IndexWrap())
        current = 0;
    dirty_ |= current != before;
}

void UICollectionView::OnCellClickEvent(UICoverflowCellBase& sender, const CellClickParam&) {
    if (!tapSelectEnabled_ || dragState_ == DragState::Dragging || !layout_) return;
    // StopDrag comes first, as it may round the place or step by a flick; the tapped cell has the
    // last word.
    StopDrag();
    SelectCellIndex(sender.Index);
}

void UICollectionView::StopDrag() {
    // TouchDrag comes here in each frame without exactly one finger; only the first such call
    // after a drag may count as a flick.
    const bool wasHeld = dragState_ != DragState::None;
    dragState_ = DragState::None;
    totalDrag_ = lastScreenPos_ = {};
    dirty_ = true;
    if ((wasHeld && CheckFastDrag()) || !layout_) return;
    float& current = layout_->CurrentIndex;
    current = std::nearbyint(current);
    const auto count = static_cast<float>(Count());
    if (!layout_->IndexWrap())
        current = std::clamp(current, 0.0f, std::max(count - 1, 0.0f));
    else if (current < 0)
        current += count;
    else if (current >= count)
        current -= count;
}

void UICollectionView::TouchDrag() {
    const std::vector<engine::Touch>& touches = GetScene().GetApp().Input().Touches();
    if (touches.size() != 1) return StopDrag();
    if (layout_ && Count() > 0) Follow(touches.front());
}

void UICollectionView::Follow(const engine::Touch& touch) {
    using enum engine::TouchPhase;
    if (dragState_ == DragState::None) {
        // A finger left over after a second one has ended the drag can't start a new one; it must
        // be put down again.
        if (touch.phase != Began) return;
        dragState_ = DragState::Starting;
        totalDrag_ = {};
        lastScreenPos_ = dragStartPos_ = touch.position;
        fDragTime_ = GetScene().GetApp().Time();
        return;
    }
    if (touch.phase == Moved)
        Move(touch.position);
    else if (touch.phase != Stationary)
        StopDrag();
}

void UICollectionView::Move(engine::Vec2 position) {
    const engine::Vec2 way = (lastScreenPos_ - position) / engine::Camera2D::WindowPixels();
    const float x = std::clamp(way.x, -maxDragAmount_, maxDragAmount_);
    const float y = std::clamp(way.y, -maxDragAmount_, maxDragAmount_);
    lastScreenPos_ = position;
    if (dragState_ == DragState::Starting) {
        // In a window 1000 wide, 40 pixels to the left make 0.04 and keep waiting; 20 more make
        // 0.06 and start the drag, but just these last 0.02 move the list. The vertical way counts
        // for the start alone.
        totalDrag_ += {std::abs(x), std::abs(y)};
        if (totalDrag_.x < minDragAmount_ && totalDrag_.y < minDragAmount_) return;
        dragState_ = DragState::Dragging;
    }
    float& current = layout_->CurrentIndex;
    current += x * dragSpeed_;
    const auto count = static_cast<float>(Count());
    // A ring of 10 goes from -0.1 to 9.9. A plain list may overrun its ends while held; StopDrag
    // brings it back.
    if (layout_->IndexWrap()) current += current < 0 ? count : current > count ? -count : 0;
    dirty_ = true;
}

// The held button is finger 0 like any other.
void UICollectionView::MouseDrag() {
    TouchDrag();
}

void UICollectionView::OnUpdate() {
    if (dragEnabled_) TouchDrag();
    if (!layout_ || !(dirty_ || layout_->RequiresRelayout)) return;
    layout_->Layout(data_, cells_, dragState_ == DragState::Dragging);
    dirty_ = false;
}

void UICoverFlowView::OnCellClickEvent(UICoverflowCellBase& sender, const CellClickParam& param) {
    UICollectionView::OnCellClickEvent(sender, param);
    // The confirmation goes out even if the base has ignored the tap, as it does during a drag.
    if (param.IsConfirmation && onSwitchEpisode_) onSwitchEpisode_(param.episodeID, param.episodeSubID, true);
}

bool UICoverFlowView::CheckFastDrag() {
    constexpr float shortest = 2, longest = 600;      // canvas units
    constexpr double quickest = 0.05, slowest = 0.3;  // seconds
    const std::vector<engine::Touch>& touches = GetScene().GetApp().Input().Touches();
    if (touches.size() != 1 || !GetLayout()) return false;
    const auto* const canvas = GetObject().GetInParents<engine::Canvas>();
    // Positive when the finger went left: at a canvas scale of 2, from 500 to 300 is 100 units,
    // and after 0.1 seconds that is a StepRight.
    totalMoveX_ = (dragStartPos_.x - touches.front().position.x) / (canvas ? canvas->CanvasScale() : 1);
    const double seconds = GetScene().GetApp().Time() - fDragTime_;
    const float way = std::abs(totalMoveX_);
    if (way < shortest || way > longest || seconds < quickest || seconds > slowest) return false;
    totalMoveX_ < 0 ? StepLeft() : StepRight();
    return true;
}

void UICollectionView::Members(base::MembersOf<UICollectionView>& list) {
    list.Add("Cell", &UICollectionView::cell_)
        .Add("Layout", &UICollectionView::layout_)
        .Add("TapSelectEnabled", &UICollectionView::tapSelectEnabled_)
        .Add("DragEnabled", &UICollectionView::dragEnabled_)
        .Add("DragSpeed", &UICollectionView::dragSpeed_)
        .Add("MinDragAmount", &UICollectionView::minDragAmount_)
        .Add("MaxDragAmount", &UICollectionView::maxDragAmount_);
}
void UICoverFlowView::Members(base::MembersOf<UICoverFlowView>& list) {
    list.Inherit<UICollectionView>();
}
ENGINE_COMPONENT(UICollectionView)
ENGINE_COMPONENT(UICoverFlowView)

}  // namespace QX

/*
 * Turns a place in the list into live cells on screen. A pass of Layout finds the run of items
 * around CurrentIndex, gives up the cells outside it, makes those that are lacking, then derives
 * position, angle and scale from a cell's distance to CurrentIndex. Cells are placed at once or
 * sent there by tweens. Construct and RegisterCell must come before the first pass that makes a
 * cell, as the pool and the cell's name are set there.
 */
#include "game/episode/collection/collection_layout.h"

#include <algorithm>
#include <cmath>

#include "engine/tween/tween.h"
#include "engine/ui/camera.h"
#include "engine/ui/members.h"

namespace QX {

static int Nearest(float value) {
    return static_cast<int>(std::nearbyint(value));  // halves to the even neighbour
}
// Corrects by one turn at most, so index must lie within one count of the list: of 10 items, -3
// becomes 7 and 12 becomes 2.
static int OnRing(int index, int count) {
    return index < 0 ? index + count : index >= count ? index - count : index;
}

void CollectionViewLayoutBase::Construct(base::Container& scene) {
    cellPool_ = &scene.Resolve<CellPoolService>();
}

void CollectionViewLayoutBase::RegisterCell(const engine::Template& source, std::string cellName,
                                            UICoverflowCellBase::ClickHandler onClick) {
    cellPool_->RegisterCell(source, cellName);
    cellInUse_ = std::move(cellName);
    if (onClick) onCellClick_ = std::move(onClick);
}

CollectionViewLayoutBase::Window CollectionViewLayoutBase::FindWindow(int count) const {
    const int needed = std::min(TotalCellsNeeded(), count);
    const int half = needed / 2;
    const int middle = Nearest(CurrentIndex);
    if (IndexWrap())
        return {middle - half, middle + half, OnRing(middle - half, count), OnRing(middle + half, count)};
    int first = middle - half, last = middle + half;
    // A run that sticks out at one end is shifted inward: of 40 items with 16 cells, place 5 gives
    // -3 to 13, which becomes 0 to 16.
    if (first < 0)
        first = 0, last = needed;
    else if (last >= count)
        first = count - needed, last = count;
    // The last place is inclusive, so it may be count - 1 at most. Place 35 of 40 gives 27 to 43,
    // then 24 to 40, and here 23 to 39. An empty list gives 0 to -1, so nothing is made.
    if (last >= count) first = std::max(count - 1 - maxCells_, 0), last = count - 1;
    return {first, last, first, last};
}

bool CollectionViewLayoutBase::IsKept(const Window& window, int index) const {
    // On a ring both ends can meet: 10 items around place 0 run from -5 to 5, and both are place
    // 5, so the run covers the whole ring.
    if (window.keepFirst == window.keepLast) return true;
    // The run crosses the seam: of 20 items around place 0 it keeps 12 and up, and 8 and down.
    if (window.keepFirst > window.keepLast) return index >= window.keepFirst || index <= window.keepLast;
    return index >= window.keepFirst && index <= window.keepLast;
}

void CollectionViewLayoutBase::PrepareCells(const CollectionData& data, CollectionCells& cells) {
    const int count = static_cast<int>(data.size());
    const Window window = FindWindow(count);
    std::erase_if(cells, [&](const auto& cell) {
        if (!cell) return true;
        cell->Snap = false;
        if (cell->Index < count && IsKept(window, cell->Index)) return false;
        cell->SetActive(false, nullptr);
        return true;
    });
    for (int i = window.first; i <= window.last && count > 0; ++i) AddCell(data, cells, OnRing(i, count));
}

void CollectionViewLayoutBase::AddCell(const CollectionData& data, CollectionCells& cells, int index) {
    const std::any& item = data[static_cast<size_t>(index)];
    for (const auto& cell : cells)
        if (cell->Index == index) {
            // A cell that has data keeps it, even when the list has changed;
            // UICollectionView::UpdateAllCellsData hands out new items.
            if (!cell->Data.has_value()) cell->SetData(item);
            return;
        }
    UICoverflowCellBase& cell = cellPool_->CreateCell(cellInUse_, GetObject());
    cell.GetTransform().SetPosition({0, 0});
    cell.Index = index;
    cell.Snap = true;
    cell.SetData(item);
    if (onCellClick_) cell.OnClickEvent.push_back(onCellClick_);
    cells.push_back(cell);
}

void CollectionViewLayoutBase::Layout(const CollectionData& data, CollectionCells& cells, bool dragging) {
    PrepareCells(data, cells);
    PreLayout(data, cells, dragging);
    // Over a copy, as CurrentFocused is virtual and a cell's answer to it could change the list.
    for (const auto& cell : CollectionCells(cells))
        if (cell) Place(*cell, static_cast<int>(data.size()), dragging);
    PostLayout(data, cells, dragging);
    RequiresRelayout = InstantLayout = false;
}

bool CollectionViewLayoutBase::IsCurrent(const UICoverflowCellBase& cell) const {
    return Nearest(CurrentIndex) == cell.Index;
}

void CollectionViewLayoutBase::Place(UICoverflowCellBase& cell, int count, bool dragging) {
    bool instant = InstantLayout || cell.Snap;
    float offset = static_cast<float>(cell.Index) - CurrentIndex;
    if (IndexWrap()) {
        const auto half = static_cast<float>(count / 2);
        // Takes the shorter way round: of 10 items with place 9 in the middle, cell 0 is at -9,
        // which becomes 1.
        if (offset > half)
            offset -= static_cast<float>(count);
        else if (offset < -half)
            offset += static_cast<float>(count);
        // Cell 4 of 10 goes from -5 to 4 when the middle goes from 9 to 0; a tween would draw it
        // across the whole view.
        instant |= std::abs(cell.FlowIndexOffset - offset) > half;  // it passes behind the ring's seam
    }
    cell.FlowIndexOffset = offset;
    const engine::Vec2 position = GetTransform().WorldPosition() + Position(offset, cell.Index);
    const float angle = EulerAngle(offset, cell.Index), scale = Scale(offset, cell.Index);
    if (!instant) return MoveCell(cell, position, angle, scale, dragging);
    engine::KillTweens(cell.GetObject());
    cell.GetTransform().SetWorldPosition(position);
    cell.GetTransform().SetRotation(angle);
    cell.GetTransform().SetScale(scale);
    cell.CurrentFocused(IsCurrent(cell));
    cell.SetActive(true, nullptr);
}

// A pass may come in every frame: a cell that is on its way to the same place goes on. One that arrives when
// no finger moves the list is told whether it is in the middle now.
void CollectionViewLayoutBase::MoveCell(UICoverflowCellBase& cell, engine::Vec2 position, float angle,
                                        float scale, bool dragging) {
    constexpr float near = 0.01f;
    UICoverflowCellBase::Way& way = cell.OnItsWay;
    // The target alone would not do: a move begun under the finger has no completion call, so the
    // release must start it anew.
    if (way.Move.IsRunning() && way.Target == position && way.IsDragged == dragging) return;
    engine::Object& object = cell.GetObject();
    if ((object.GetTransform().WorldPosition() - position).Length() <= near) return;
    engine::KillTweens(object);
    way = {engine::MoveToWorld(object, position, animTime_), position, dragging};
    if (!dragging) way.Move.OnComplete([this, &cell] { cell.CurrentFocused(IsCurrent(cell)); });
    engine::RotateTo(object, angle, animTime_);
    engine::ScaleTo(object, scale, animTime_);
}

float CoverFlowLayout::TranslationX(float offset) const {
    // In a window 1000 wide the defaults give 100, 300 and 500 for offsets -1, 0 and 1.
    return (centralGap_ + sideGaps_ * offset) * engine::Camera2D::WindowPixels().x;
}
engine::Vec2 CoverFlowLayout::Position(float offset, int) const {
    return {TranslationX(offset), 0};
}

// With the defaults this gives 1.16 in the middle, 1.06 at 0.5, 1 from 0.8 on, and 0.8 from a
// whole place away.
float CoverFlowLayout::Scaling(float offset) const {
    if (offset <= -1 || offset >= 1) return sideScale_;
    return centralScale_ +
           (centralScale_ - sideScale_) * (sideScale_ - std::min(std::abs(offset), sideScale_));
}

void CollectionViewLayoutBase::Members(base::MembersOf<CollectionViewLayoutBase>& list) {
    list.Add("AnimTime", &CollectionViewLayoutBase::animTime_)
        .Add("MaxCells", &CollectionViewLayoutBase::maxCells_);
}
void CoverFlowLayout::Members(base::MembersOf<CoverFlowLayout>& list) {
    list.Add("SideGaps", &CoverFlowLayout::sideGaps_)
        .Add("CentralGap", &CoverFlowLayout::centralGap_)
        .Add("SideScale", &CoverFlowLayout::sideScale_)
        .Add("CentralScale", &CoverFlowLayout::centralScale_)
        .Add("Wrap", &CoverFlowLayout::wrap_)
        .Inherit<CollectionViewLayoutBase>();
}
ENGINE_COMPONENT(CoverFlowLayout)

}  // namespace QX

/*
 * Shows a long list with cells for just the rows in view, and uses the cells of rows scrolled away
 * for those coming in. A reload asks the source for the number and sizes of rows, turns them into
 * the running sums in starts_, sets the scroll position and fills the visible range. All later
 * lookups and placings read starts_. While the source is being asked, busy_ holds back reloads and
 * further showing, and a request made meanwhile waits in waitingReload_.
 */
#include "engine/ui/list_view.h"

#include <algorithm>

#include "base/during.h"
#include "engine/core/app.h"
#include "engine/core/guard.h"
#include "engine/ui/members.h"

namespace engine {

// Loads nothing yet: the reload from the top is left to OnLateUpdate, unless ReloadData comes
// first.
void ListView::SetSource(IListSource* source) {
    source_ = source;
    waitingReload_ = 0.0f;
}

void ListView::ReloadData(float positionFactor) {
    waitingReload_ = positionFactor;
    if (!busy_) RunWaitingReload();
}

// Twice at most, so that a source that asks for a reload at every row gets the next one in the next frame.
void ListView::RunWaitingReload() {
    if (reloading_ || !source_ || !Content()) return;
    const base::During reloading(reloading_);
    // The request is emptied before Load starts, so one made during Load is noticed as new.
    for (int i = 0; i < 2 && waitingReload_; ++i) Load(*std::exchange(waitingReload_, std::nullopt));
}

void ListView::Load(float positionFactor) {
    {
        // Must end before ShowCells below, which does nothing while busy_ is set. Recycling comes
        // first so that the new rows can use the old cells.
        const base::During busy(busy_);
        for (Row& row : rows_) Recycle(row);
        rows_.clear();
        MeasureRows();
    }
    SetScrollPosition(positionFactor * ScrollSize());
    ShowCells();
}

// One more entry than rows: the last is the end of the last row. With top 10, spacing 5 and
// heights 20 and 30, starts_ is 10, 35, 65. Spacing belongs to the row above it, and the last row
// has none.
void ListView::MeasureRows() {
    const int count = source_->GetNumberOfCells(*this);
    starts_.assign(1, top_);
    for (int i = 0; i < count; ++i)
        starts_.push_back(starts_.back() + source_->GetCellViewSize(*this, i) +
                          (i + 1 < count ? spacing_ : 0));
    loaded_ = true;
    Transform& content = Content()->GetTransform();
    content.SetSize({content.Size().x, starts_.back() + bottom_});
    if (panel_) FitPanel();
}

void ListView::FitPanel() {
    Transform& panel = panel_->GetTransform();
    const Vec2 size = panel.Size();
    // The height at the first fitting is kept as the limit, since the panel may be smaller by the
    // next one.
    if (tallestPanel_ == 0) tallestPanel_ = size.y;
    // What the panel has besides the view. With a panel of 600 and a view of 500 it is 100, so
    // content of 200 gives a panel of 300. This counts on the view's height following the panel's.
    const float around = size.y - View().Size().y;
    panel.SetSize(
        {size.x, std::min(tallestPanel_, around + std::max(least_, Content()->GetTransform().Size().y))});
}

float ListView::PositionOf(int index) const {
    if (!loaded_) return 0;
    return starts_[static_cast<size_t>(std::clamp(index, 0, CellCount()))];
}

// Needs at least one row, or the clamp has no valid range. With starts 10, 35, 65, position 35 is
// row 1; positions in the top margin give row 0, those past the end the last row.
int ListView::RowAt(float position) const {
    const auto behind = std::upper_bound(starts_.begin(), starts_.end(), position);
    return std::clamp(static_cast<int>(behind - starts_.begin()) - 1, 0, CellCount() - 1);
}

void ListView::ShowCells() {
    if (!loaded_ || busy_ || !source_) return;
    shownHeight_ = View().Size().y;
    if (CellCount() > 0) {
        const base::During busy(busy_);
        ShowRange(RowAt(Offset().y), RowAt(Offset().y + View().Size().y));
    }
    // Carries out what the source asked for while the rows were filled, now that busy_ is down
    // again.
    RunWaitingReload();
}

// Rows leaving the range are recycled first, so that GetCell can hand out their cells again: going
// from rows 3 to 7 to rows 5 to 9 frees two cells and needs two. rows_ stays sorted by index.
void ListView::ShowRange(int first, int last) {
    for (Row& row : rows_)
        if (row.index < first || row.index > last) Recycle(row);
    std::erase_if(rows_, [&](const Row& row) { return row.index < first || row.index > last; });
    for (int index = first; index <= last; ++index) {
        const auto place =
            std::find_if(rows_.begin(), rows_.end(), [&](const Row& row) { return row.index >= index; });
        // A row left empty counts as shown too, and is not asked for again until it leaves the
        // range or the list reloads.
        if (place != rows_.end() && place->index == index) continue;
        const auto at = place - rows_.begin();
        ListCell* cell = nullptr;  // a row that cannot be filled stays empty
        Guard(GetObject(), "A row", [&] { cell = source_->GetCellView(*this, index); });
        if (cell) PlaceCell(*cell, index);
        rows_.insert(rows_.begin() + at, Row{index, cell});
    }
}

void ListView::PlaceCell(ListCell& cell, int index) {
    cell.dataIndex_ = index;
    Transform& place = cell.GetTransform();
    const auto at = static_cast<size_t>(index);
    const bool last = index + 1 == CellCount();
    const float height = starts_[at + 1] - starts_[at] - (last ? 0 : spacing_);
    // Stretched over the width of the content, so a size delta of 0 in x means full width.
    place.SetAnchors({0, 1}, {1, 1});
    place.SetSizeDelta({0, height});
    place.SetPosition({0, -starts_[at] - height * (1 - place.Pivot().y)});
}

// A waiting cell fits when it came from the same Template object, compared by address. It still
// carries what its last row showed, so the source has to fill it anew.
ListCell* ListView::GetCell(const Template& source) {
    std::erase_if(waitingCells_, [](const Ref<ListCell>& cell) { return !cell; });
    const auto found = std::find_if(waitingCells_.begin(), waitingCells_.end(),
                                    [&](const Ref<ListCell>& cell) { return cell->source_ == &source; });
    if (found != waitingCells_.end()) {
        ListCell* cell = found->Get();
        waitingCells_.erase(found);
        cell->GetObject().SetActive(true);
        return cell;
    }
    ListCell& cell = App::Instance()->Templates().Instantiate(source, *Content()).Need<ListCell>();
    cell.source_ = &source;
    cell.GetObject().SetActive(true);
    return &cell;
}

// The row keeps its reference, so the caller must remove the row afterwards; otherwise one cell
// would be both shown and waiting.
void ListView::Recycle(Row& row) {
    ListCell* cell = row.cell.Get();
    if (!cell) return;
    cell->dataIndex_ = -1;
    cell->GetObject().SetActive(false);
    waitingCells_.push_back(*cell);
}

void ListView::RefreshActiveCellViews() {
    // ActiveCells returns a list of its own, so a refresh that changes rows_ does not upset this
    // loop.
    for (ListCell* cell : ActiveCells()) cell->RefreshCellView();
}

std::vector<ListCell*> ListView::ActiveCells() const {
    std::vector<ListCell*> cells;
    for (const Row& row : rows_)
        if (row.cell) cells.push_back(row.cell.Get());
    return cells;
}

void ListView::OnLateUpdate() {
    if (waitingReload_) RunWaitingReload();
    ScrollArea::OnLateUpdate();
    if (View().Size().y != shownHeight_) ShowCells();  // the window was given another size
}

// The source is not among the members and has to be set by code.
void ListView::Members(base::MembersOf<ListView>& list) {
    list.Add("Spacing", &ListView::spacing_)
        .Add("Top", &ListView::top_)
        .Add("Bottom", &ListView::bottom_)
        .Add("Panel", &ListView::panel_)
        .Add("Least", &ListView::least_)
        .Inherit<ScrollArea>();
}
ENGINE_COMPONENT(ListCell)
ENGINE_COMPONENT(ListView)

}  // namespace engine

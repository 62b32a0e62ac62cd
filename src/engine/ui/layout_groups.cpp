/*
 * Holds the measuring and placing of lines and grids, and the components that wish for or set a
 * size of their own. Lines and grids work on the cells gathered by LayoutGroup: MeasureCells adds
 * them up into the group's wish, and PlaceCells calls MeasureCells again where it shares out the
 * real room. Measured sizes include the margins, so they are compared with the whole size of the
 * object and not with Room alone. ContentSizeFitter acts while wishes are collected,
 * AspectRatioFitter while heights are arranged.
 */
#include <algorithm>
#include <cmath>

#include "engine/ui/layout.h"
#include "engine/ui/members.h"

namespace engine {

// A child whose size is not controlled counts as rigid, with its present size as minimum and
// preferred. For the others, missing wishes become 0 and the preferred size is raised to the
// minimum, which the clamp in PlaceAcross needs: {50, -1, -1} becomes {50, 50, 0}.
LayoutWish LineLayout::WishOfCell(const Cell& cell, Axis axis) const {
    if (!Controls(axis)) return {cell.size, cell.size, 0};
    LayoutWish wish = cell.wish;
    wish.minimum = std::max(wish.minimum, 0.0f);
    wish.preferred = std::max(wish.preferred, wish.minimum);
    wish.flexible = std::max(wish.flexible, 0.0f);
    return wish;
}

// Along the line the wishes add up; across it the largest child decides.
LayoutWish LineLayout::MeasureCells(Axis axis) const {
    LayoutWish whole{0, 0, 0};
    for (const Cell& cell : cells_) {
        const LayoutWish wish = WishOfCell(cell, axis);
        if (axis == line_) {
            whole.minimum += wish.minimum;
            whole.preferred += wish.preferred;
            whole.flexible += wish.flexible;
        } else {
            whole.minimum = std::max(whole.minimum, wish.minimum);
            whole.preferred = std::max(whole.preferred, wish.preferred);
            whole.flexible = std::max(whole.flexible, wish.flexible);
        }
    }
    // The size is unsigned, so without the check for an empty list, size() - 1 would wrap round to
    // a huge number.
    const float between =
        axis == line_ && !cells_.empty() ? Spacing(axis) * static_cast<float>(cells_.size() - 1) : 0;
    whole.minimum += between + Margins(axis);
    whole.preferred += between + Margins(axis);
    return whole;
}

void LineLayout::PlaceCells(Axis axis) {
    axis == line_ ? PlaceAlong(axis) : PlaceAcross(axis);
}

void LineLayout::PlaceAlong(Axis axis) {
    const LayoutWish whole = MeasureCells(axis);
    const float room = Room(axis) + Margins(axis);
    // Between the minimum and the preferred size all children shrink by the same share of what they can give.
    const float give = whole.preferred - whole.minimum;
    // Two children of minimum 20 and preferred 60 in a room of 80: (80 - 40) / 80 = 0.5, so both
    // get 40. Below the minimum the share is 0, and the children run over the end.
    const float share = give > 0 ? std::clamp((room - whole.minimum) / give, 0.0f, 1.0f) : 1;
    const float extra = std::max(0.0f, room - whole.preferred);
    // Room beyond the preferred sizes goes to the flexible children by weight: 80 extra with
    // weights 1 and 3 gives 20 and 60.
    const float each = whole.flexible > 0 ? extra / whole.flexible : 0;
    // Alignment has something to share out only when no child takes the extra room.
    float at = Start(axis, each > 0 ? 0 : extra);
    for (const Cell& cell : cells_) {
        const LayoutWish wish = WishOfCell(cell, axis);
        const float size = Lerp(wish.minimum, wish.preferred, share) + wish.flexible * each;
        // Children that keep their size stand at the start of their share.
        PlaceCell(*cell.object, axis, at, size, Controls(axis));
        at += size + Spacing(axis);
    }
}

void LineLayout::PlaceAcross(Axis axis) {
    const float room = Room(axis);
    for (const Cell& cell : cells_) {
        const LayoutWish wish = WishOfCell(cell, axis);
        const bool fills = Controls(axis) && wish.flexible > 0;
        // As large as the room allows between minimum and preferred. A minimum above the room
        // makes the rest negative, so a centred child then sticks out equally on both sides.
        const float size = fills ? room : std::clamp(room, wish.minimum, wish.preferred);
        PlaceCell(*cell.object, axis, Start(axis, room - size), size, Controls(axis));
    }
}

int GridLayout::Columns() const {
    if (columns_ > 0) return columns_;
    const float step = cellSize_.x + spacing_.x;
    if (step <= 0) return 1;
    // One spacing is added because n columns have only n - 1 gaps: with cells of 100, spacing 10
    // and room 320, 330 / 110 gives 3. The small addend keeps a rounding error from costing a
    // column.
    return std::max(1, static_cast<int>(std::floor((Room(Axis::Horizontal) + spacing_.x + 0.001f) / step)));
}

int GridLayout::Rows() const {
    // Rounds up: 7 cells in 3 columns make (7 + 2) / 3 = 3 rows, and no cells make none.
    return (static_cast<int>(cells_.size()) + Columns() - 1) / Columns();
}

// The height follows from the columns that fit the present width, so it is right only after the
// widths are arranged. The -1 states no flexible wish.
LayoutWish GridLayout::MeasureCells(Axis axis) const {
    const int count = axis == Axis::Vertical ? Rows() : std::min(Columns(), static_cast<int>(cells_.size()));
    const float size = static_cast<float>(count) * Along(cellSize_, axis) +
                       static_cast<float>(std::max(0, count - 1)) * Spacing(axis) + Margins(axis);
    return {size, size, -1};
}

void GridLayout::PlaceCells(Axis axis) {
    const int columns = Columns();
    const float step = Along(cellSize_, axis) + Spacing(axis);
    // A grid larger than its object starts at the left or top padding, whatever the alignment.
    const float start =
        Start(axis, std::max(0.0f, Room(axis) + Margins(axis) - MeasureCells(axis).preferred));
    for (int i = 0; i < static_cast<int>(cells_.size()); ++i) {
        // Row by row: with 3 columns, cell 4 stands in column 1 of row 1, both counted from 0.
        const int place = axis == Axis::Horizontal ? i % columns : i / columns;
        PlaceCell(*cells_[static_cast<size_t>(i)].object, axis, start + static_cast<float>(place) * step,
                  Along(cellSize_, axis), true);
    }
}

LayoutWish LayoutElement::Measure(Axis axis) const {
    return {Along(minimum_, axis), Along(preferred_, axis), Along(flexible_, axis)};
}

// Other parts of this object must have collected before, as WishOf reads their results; the sort
// in Run sees to that.
void ContentSizeFitter::Collect(Axis axis) {
    const Fit fit = axis == Axis::Horizontal ? horizontal_ : vertical_;
    if (fit == Fit::Free) return;
    const LayoutWish wish = WishOf(GetObject(), axis);
    const float size =
        std::max(0.0f, fit == Fit::Minimum ? wish.minimum : std::max(wish.minimum, wish.preferred));
    Transform& place = GetTransform();
    Vec2 whole = place.Size();
    float& side = axis == Axis::Horizontal ? whole.x : whole.y;
    if (side == size) return;
    side = size;
    place.SetSize(whole);
}

// Waits for the vertical pass, when the width given from above is known. A width set here reaches
// the horizontal placing of the children in the next run.
void AspectRatioFitter::Arrange(Axis axis) {
    const Object* parent = GetObject().Parent();
    if (ratio_ <= 0 || axis != Axis::Vertical || !parent) return;
    Transform& place = GetTransform();
    Vec2 size = place.Size();
    if (mode_ == AspectFit::WidthSetsHeight) {
        size.y = size.x / ratio_;
    } else if (mode_ == AspectFit::HeightSetsWidth) {
        size.x = size.y * ratio_;
    } else {
        const Vec2 room = parent->GetTransform().Size();
        // For a room of 200 by 100 and ratio 1, the full width would need a height of 200. Inside
        // the parent the height therefore rules and gives 100 by 100; around it the width rules
        // and gives 200 by 200.
        const bool widthRules = (room.x / ratio_ <= room.y) == (mode_ == AspectFit::InsideParent);
        size = widthRules ? Vec2{room.x, room.x / ratio_} : Vec2{room.y * ratio_, room.y};
    }
    if (size != place.Size()) place.SetSize(size);
}

// The direction of the line is not listed: the constructors of the two subclasses fix it.
void LineLayout::Members(base::MembersOf<LineLayout>& list) {
    list.Add("ControlWidth", &LineLayout::controlWidth_)
        .Add("ControlHeight", &LineLayout::controlHeight_)
        .Inherit<LayoutGroup>();
}
void HorizontalLayout::Members(base::MembersOf<HorizontalLayout>& list) {
    list.Inherit<LineLayout>();
}
void VerticalLayout::Members(base::MembersOf<VerticalLayout>& list) {
    list.Inherit<LineLayout>();
}
void GridLayout::Members(base::MembersOf<GridLayout>& list) {
    list.Add("CellSize", &GridLayout::cellSize_).Add("Columns", &GridLayout::columns_).Inherit<LayoutGroup>();
}
void LayoutElement::Members(base::MembersOf<LayoutElement>& list) {
    list.Add("Minimum", &LayoutElement::minimum_)
        .Add("Preferred", &LayoutElement::preferred_)
        .Add("Flexible", &LayoutElement::flexible_)
        .Add("IgnoreLayout", &LayoutElement::ignoreLayout_);
}
void ContentSizeFitter::Members(base::MembersOf<ContentSizeFitter>& list) {
    list.Add("Horizontal", &ContentSizeFitter::horizontal_).Add("Vertical", &ContentSizeFitter::vertical_);
}
void AspectRatioFitter::Members(base::MembersOf<AspectRatioFitter>& list) {
    list.Add("Mode", &AspectRatioFitter::mode_).Add("Ratio", &AspectRatioFitter::ratio_);
}

// LayoutGroup and LineLayout are absent because they cannot be created themselves: one has pure
// virtual methods, the other a protected constructor.
ENGINE_COMPONENT(HorizontalLayout)
ENGINE_COMPONENT(VerticalLayout)
ENGINE_COMPONENT(GridLayout)
ENGINE_COMPONENT(LayoutElement)
ENGINE_COMPONENT(ContentSizeFitter)
ENGINE_COMPONENT(AspectRatioFitter)

}  // namespace engine

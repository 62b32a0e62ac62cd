/*
 * Lays out UI objects in two passes per axis over the enabled controllers, and holds what the
 * groups share for placing their children. Run sorts the controllers by depth, collects wishes
 * from the deepest up, then arranges from the top down, and finishes the widths before it starts
 * on the heights. A group gathers its children as cells in both passes, to measure them in the
 * first and place them in the second. It remembers the cells it placed last, and leaves the
 * children alone while cells and room stay the same.
 */
#include "engine/ui/layout.h"

#include <algorithm>

#include "engine/ui/insertion_sort.h"
#include "engine/ui/members.h"

template <>
struct base::JsonCodec<engine::Padding> {
    // The four sides travel in the fields of a Rect: x 1, y 2, width 3, height 4 means left 1,
    // bottom 2, right 3, top 4.
    static void Read(const JsonValue& value, engine::Padding& padding) {
        engine::Rect sides;
        JsonCodec<engine::Rect>::Read(value, sides);
        padding = {sides.x, sides.y, sides.width, sides.height};
    }
};

namespace engine {

namespace {

// Plain pointers, so a controller must leave the list when it is disabled. RunLayout sorts this
// very list, which leaves it nearly in order for the next run.
std::vector<LayoutController*> enabledControllers;

int DepthOf(const Object& object) {
    int depth = 0;
    for (const Object* parent = object.Parent(); parent; parent = parent->Parent()) ++depth;
    return depth;
}

// A disabled part has no say here: its IgnoresLayout counts again once it is enabled.
bool TakesPart(const Object& child) {
    if (!child.ActiveSelf()) return false;
    for (const auto& component : child.Components())
        if (const UiPart* part = component->AsUiPart(); part && part->Enabled() && part->IgnoresLayout())
            return false;
    return true;
}

}  // namespace

// Minimum, preferred and flexible are decided separately. A negative wish is none and lets lower
// priorities through: with {-1, 50, -1} at priority 1 and {20, 200, 0} at priority 0, the result
// is {20, 50, 0}. At equal priority the larger wish wins.
LayoutWish WishOf(const Object& object, Axis axis) {
    LayoutWish result;
    LayoutWish priorities{-1, -1, -1};
    const auto take = [](float wish, int priority, float& best, float& bestPriority) {
        const auto level = static_cast<float>(priority);
        if (wish < 0 || level < bestPriority) return;
        best = level > bestPriority ? wish : std::max(best, wish);
        bestPriority = level;
    };
    for (const auto& component : object.Components()) {
        const UiPart* part = component->AsUiPart();
        if (!part || !part->Enabled()) continue;
        const LayoutWish wish = part->Measure(axis);
        take(wish.minimum, part->LayoutPriority(), result.minimum, priorities.minimum);
        take(wish.preferred, part->LayoutPriority(), result.preferred, priorities.preferred);
        take(wish.flexible, part->LayoutPriority(), result.flexible, priorities.flexible);
    }
    return result;
}

void LayoutController::OnEnabled() {
    Mark();
    enabledControllers.push_back(this);
}
void LayoutController::OnDisabled() {
    std::erase(enabledControllers, this);
}

void LayoutController::Run(std::vector<LayoutController*>& controllers) {
    for (LayoutController* controller : controllers) controller->depth_ = DepthOf(controller->GetObject());
    // On one object, those that set its own size sort before the others. Collect walks backwards,
    // so a fitter reads the wish its group has just measured; Arrange walks forwards, so the group
    // places its children in the size already set.
    const auto above = [](const LayoutController* a, const LayoutController* b) {
        return std::pair(a->depth_, !a->SetsOwnSize()) < std::pair(b->depth_, !b->SetsOwnSize());
    };
    InsertionSort(controllers, above);
    // Heights may depend on finished widths, as the rows of a grid do, so the axes cannot be
    // mixed.
    for (Axis axis : {Axis::Horizontal, Axis::Vertical}) {
        for (size_t i = controllers.size(); i-- > 0;) controllers[i]->Collect(axis);
        for (LayoutController* controller : controllers) controller->Arrange(axis);
    }
}

void RunLayout() {
    LayoutController::Run(enabledControllers);
}

void RebuildLayout(Object& object) {
    std::vector<LayoutController*> below;
    for (LayoutController* controller : enabledControllers) {
        if (!controller->GetObject().IsWithin(object)) continue;
        controller->Mark();
        below.push_back(controller);
    }
    LayoutController::Run(below);
}

// The parent's controllers are marked too, since it is they who place the object itself.
void MarkLayout(Object& object) {
    for (LayoutController* controller : enabledControllers)
        if (controller->GetObject().IsWithin(object) || &controller->GetObject() == object.Parent())
            controller->Mark();
}

void LayoutGroup::GatherCells(Axis axis) {
    cells_.clear();
    const Object& object = GetObject();
    for (size_t i = 0; i < object.ChildCount(); ++i)
        if (Object& child = object.Child(i); TakesPart(child))
            cells_.push_back({&child, WishOf(child, axis), Along(child.GetTransform().Size(), axis)});
}

void LayoutGroup::Collect(Axis axis) {
    GatherCells(axis);
    wish_[static_cast<int>(axis)] = MeasureCells(axis);
}

void LayoutGroup::Arrange(Axis axis) {
    GatherCells(axis);
    std::vector<Cell>& placed = placed_[static_cast<int>(axis)];
    const Vec2 size = GetTransform().Size();
    float& placedIn = axis == Axis::Horizontal ? placedIn_.x : placedIn_.y;
    // Positions are not compared, which is why a child moved by hand stays where it is. Padding
    // and spacing are not compared either; after changing them alone, MarkLayout brings about a
    // new placing.
    if (placedIn == Along(size, axis) && placed == cells_) return;
    PlaceCells(axis);
    // Placing may have changed the sizes. Without gathering again, the next run would compare with
    // the old ones and place everything once more.
    GatherCells(axis);
    placed = cells_;
    placedIn = Along(size, axis);
}

float LayoutGroup::Margins(Axis axis) const {
    return axis == Axis::Horizontal ? padding_.left + padding_.right : padding_.bottom + padding_.top;
}

// With a left padding of 10 and 40 left over, Middle gives 10 + 40 * 0.5 = 30.
float LayoutGroup::Start(Axis axis, float left) const {
    const Place place = axis == Axis::Horizontal ? horizontal_ : vertical_;
    const float share = place == Place::Start ? 0 : place == Place::Middle ? 0.5f : 1;
    return (axis == Axis::Horizontal ? padding_.left : padding_.top) + left * share;
}

void LayoutGroup::PlaceCell(Object& child, Axis axis, float start, float size, bool resize) const {
    Transform& place = child.GetTransform();
    // Hung from the upper left corner, so that a parent that grows downwards does not move it.
    if (place.AnchorMin() != Vec2{0, 1} || place.AnchorMax() != Vec2{0, 1}) {
        // Read before the anchors change, because the size delta is relative to them. With both
        // anchors at one point it is the size itself.
        const Vec2 kept = place.Size();
        place.SetAnchors({0, 1}, {0, 1});
        place.SetSizeDelta(kept);
    }
    Vec2 delta = place.SizeDelta();
    Vec2 position = place.Position();
    // The scale plays no part: a child that pops up does so around its pivot, in its own cell.
    if (axis == Axis::Horizontal) {
        if (resize) delta.x = size;
        position.x = start + delta.x * place.Pivot().x;
    } else {
        if (resize) delta.y = size;
        // Y grows upwards, so places below the top edge are negative: start 10, height 40 and
        // pivot 0.5 give -10 - 20 = -30.
        position.y = -start - delta.y * (1 - place.Pivot().y);
    }
    if (delta != place.SizeDelta()) place.SetSizeDelta(delta);
    if (position != place.Position()) place.SetPosition(position);
}

void LayoutGroup::Members(base::MembersOf<LayoutGroup>& list) {
    list.Add("Padding", &LayoutGroup::padding_)
        .Add("Spacing", &LayoutGroup::spacing_)
        .Add("Horizontal", &LayoutGroup::horizontal_)
        .Add("Vertical", &LayoutGroup::vertical_);
}

}  // namespace engine

/*
 * Turns drags, wheel steps and leftover speed into an offset, and the offset into the content's
 * position. All of these end in Place, the one function that stores the offset and reports a
 * change. SetOffset clamps first and stops the movement, while OnDrag may pass the ends
 * elastically. After release OnLateUpdate lets Glide spend the speed or bring the content back.
 */
#include "engine/ui/scroll_area.h"

#include <algorithm>
#include <cmath>

#include "engine/core/app.h"
#include "engine/ui/members.h"

namespace engine {

static constexpr float WheelStep = 120;    // canvas units
static constexpr float Slowdown = 0.135f;  // share of the speed that is left after a second

// Beyond an end the content follows the finger ever less.
static float Elastic(float offset, float room, float view) {
    // Starts at 0.55 of the finger's way and approaches the view's size without reaching it: with
    // a view of 400, pulling 200 too far shows about 86. It divides by the view, hence the check
    // for an empty one before its first use.
    const auto give = [view](float over) { return view * (1 - 1 / (over * 0.55f / view + 1)); };
    if (view <= 0) return std::clamp(offset, 0.0f, room);
    if (offset < 0) return -give(-offset);
    if (offset > room) return room + give(offset - room);
    return offset;
}

const Transform& ScrollArea::View() const {
    const Object* parent = content_ ? content_->Parent() : nullptr;
    return parent ? parent->GetTransform() : GetTransform();
}

Vec2 ScrollArea::Room() const {
    if (!content_) return {};
    // The scale counts, as room is measured by what the content covers in the view. Content
    // smaller than the view has room 0.
    const Vec2 content = content_->GetTransform().Size() * content_->GetTransform().Scale();
    const Vec2 view = View().Size();
    return {std::max(0.0f, content.x - view.x), std::max(0.0f, content.y - view.y)};
}

float ScrollArea::VerticalPosition() const {
    return Room().y > 0 ? 1 - offset_.y / Room().y : 1;
}
void ScrollArea::SetVerticalPosition(float position) {
    SetOffset({offset_.x, (1 - position) * Room().y});
}

void ScrollArea::SetOffset(Vec2 offset) {
    const Vec2 room = Room();
    StopMovement();
    Place({std::clamp(offset.x, 0.0f, room.x), std::clamp(offset.y, 0.0f, room.y)});
}

void ScrollArea::Place(Vec2 offset) {
    if (!content_) return;
    // The content keeps its pivot; only the corner from which the offset counts is ours.
    Transform& place = content_->GetTransform();
    // With stretched anchors the position counts from a point between them, chosen by the pivot.
    const Vec2 anchor = place.AnchorMin() + (place.AnchorMax() - place.AnchorMin()) * place.Pivot();
    const Rect view = View().LocalRect();
    const Rect content = place.LocalRect();
    // With y up, a growing vertical offset lifts the content's top edge above the view's, while a
    // growing horizontal one moves it left.
    const Vec2 corner{view.x - offset.x, view.y + view.height + offset.y};
    const Vec2 anchorPoint = view.Min() + view.Size() * anchor;
    const Vec2 pivot = corner - Vec2{content.x, content.y + content.height} * place.Scale();
    const Vec2 position = pivot - anchorPoint;
    // The position is corrected even for an unchanged offset, as after a resize, but only a
    // changed one is reported. offset_ is stored first, so listeners read the new value.
    const bool moved = offset != offset_;
    offset_ = offset;
    if (position.x != place.Position().x && horizontal_) place.SetPosition({position.x, place.Position().y});
    if (position.y != place.Position().y && vertical_) place.SetPosition({place.Position().x, position.y});
    if (!moved) return;
    Moved();
    moves_.Emit(offset_);
}

Vec2 ScrollArea::ToLocal(Vec2 pixels) const {
    return GetTransform().WorldToLocal(pixels);
}

bool ScrollArea::TakesDrag(const PointerEvent& event) const {
    const Vec2 way = event.position - event.pressPosition;
    const bool sideways = std::abs(way.x) > std::abs(way.y);
    return scrollable_ && (sideways ? horizontal_ : vertical_);
}

void ScrollArea::OnBeginDrag(PointerEvent& event) {
    held_ = true;
    velocity_ = {};
    // OnDrag measures from this grip rather than adding up steps, so a finger that returns brings
    // the content back exactly, even from beyond an end.
    grip_ = ToLocal(event.position);
    gripOffset_ = offset_;
}

void ScrollArea::OnDrag(PointerEvent& event) {
    if (!held_) return;
    const Vec2 way = ToLocal(event.position) - grip_;
    const Vec2 room = Room(), view = View().Size();
    const Vec2 before = offset_;
    Place({horizontal_ ? Elastic(gripOffset_.x - way.x, room.x, view.x) : offset_.x,
           vertical_ ? Elastic(gripOffset_.y + way.y, room.y, view.y) : offset_.y});
    const auto seconds = static_cast<float>(App::Instance()->UnscaledDeltaTime());
    // The speed is smoothed: a frame of 1/60 s counts for a third, one of 50 ms or more replaces
    // it entirely. Holding still lets it fade before release.
    if (seconds > 0) velocity_ = Lerp(velocity_, (offset_ - before) / seconds, std::min(1.0f, seconds * 20));
}

void ScrollArea::OnScroll(PointerEvent& event) {
    if (!scrollable_) return;
    // An area that is not vertical turns the ordinary wheel into sideways movement: one step down,
    // y = -1, goes 120 units to the right.
    const float sideways = vertical_ ? event.wheel.x : event.wheel.x - event.wheel.y;
    SetOffset(offset_ +
              Vec2{horizontal_ ? sideways * WheelStep : 0, vertical_ ? -event.wheel.y * WheelStep : 0});
}

float ScrollArea::Glide(float offset, float room, float& velocity, float seconds) {
    const float end = std::clamp(offset, 0.0f, room);
    // Beyond an end the speed is dropped and the excess decays: 100 units become about 82 after
    // 1/60 s.
    if (offset != end) {
        velocity = 0;
        const float left = (offset - end) * std::exp(-12 * seconds);
        return std::abs(left) < 0.5f ? end : end + left;
    }
    // The power makes the braking independent of frame rate: 1000 units a second fall to 135 after
    // one second.
    velocity *= std::pow(Slowdown, seconds);
    if (std::abs(velocity) < 5) velocity = 0;
    return offset + velocity * seconds;
}

void ScrollArea::OnLateUpdate() {
    if (held_ || !content_) return;
    const auto seconds = static_cast<float>(App::Instance()->UnscaledDeltaTime());
    const Vec2 room = Room();
    // Runs at rest too, so when the content shrinks, an offset now too large eases back to the new
    // end.
    Place({Glide(offset_.x, room.x, velocity_.x, seconds), Glide(offset_.y, room.y, velocity_.y, seconds)});
}

void ScrollArea::OnDisabled() {
    // The rest of a gesture is then ignored by OnDrag, and OnLateUpdate is not held up when the
    // area is enabled again.
    held_ = false;
    velocity_ = {};
}

void ScrollArea::Members(base::MembersOf<ScrollArea>& list) {
    list.Add("Content", &ScrollArea::content_)
        .Add("Horizontal", &ScrollArea::horizontal_)
        .Add("Vertical", &ScrollArea::vertical_);
}
ENGINE_COMPONENT(ScrollArea)

}  // namespace engine

/*
 * Moves and zooms the camera by touch, mouse, wheel or screen edge. It does not pan the camera
 * itself but moves panTarget_, which the rig has among its targets. Before each move of the rig,
 * PreMove picks the kind of input, stops over UI, and calls Pan and then Zoom. The pan methods
 * leave their step in panDelta_, which a glide goes on filling after the finger has left, and
 * MoveTarget applies it. Zoom smooths the gesture into zoomStep_, keeps it within the limits and
 * passes it to the rig.
 */
#include "game/map/pan_and_zoom_extension.h"

#include <algorithm>
#include <cmath>

#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/map/map_unit.h"
#include "game/reports/app_event_manager.h"

namespace QX {

using engine::InputSystem;
using engine::Touch;
using engine::TouchPhase;
using engine::Vec2;

// Seconds after a pinch in which touches do not pan, so the finger that stays down longer does not
// drag the view along.
static constexpr double QuietAfterPinch = 0.1;
static constexpr float NoticeableStep = 0.001f;

static bool IsHeld(const Touch& touch) {
    return touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Canceled;
}

// Towards the target as a heavy door closes: without ever swinging beyond it.
static float SmoothDamp(float current, float target, float& velocity, float smoothTime, float seconds) {
    const float omega = 2 / std::max(0.0001f, smoothTime), x = omega * seconds;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float change = current - target, pull = (velocity + omega * change) * seconds;
    velocity = (velocity - omega * pull) * decay;
    return target + (change + pull) * decay;
}

void PanAndZoom_Extension::Construct(base::Container&) {
    // Kept because zooming by wheel switches the smoothness off; StartPan and EndZoom bring this
    // value back.
    baseSmoothness_ = Rig().Smoothness();
    // A sibling of the camera's object, not its child: as a child it would move along with the
    // camera that follows it.
    panTarget_ = GetObject().Parent()->AddChild("PanTarget");
    Rig().AddPreMover(*this);
}

void PanAndZoom_Extension::OnEnabled() {
    // Taken only once. Taken again after a zoom, it would shift both zoom limits, which are
    // reckoned from it.
    if (initialCamSize_ == 0) initialCamSize_ = Rig().Camera().HalfHeight();
    Rig().AddTarget(*panTarget_);
    CenterPanTargetOnCamera(1);
}

void PanAndZoom_Extension::OnDisabled() {
    Rig().RemoveTarget(*panTarget_);
    if (isPanning_) EndPan();
    // Must follow EndPan, which may have just begun a new glide.
    StopGlide();
    CancelZoom();
    finger_ = -1;
    dragStart_.reset();
}

void PanAndZoom_Extension::CancelZoom() {
    zoomStep_ = zoomVelocity_ = 0;
}

void PanAndZoom_Extension::CenterPanTargetOnCamera(float share) {
    engine::Transform& target = panTarget_->GetTransform();
    // The rig's offset is taken off, so that a target with a share of 1 stands where the camera
    // already looks and causes no movement.
    const Vec2 center = GetTransform().WorldPosition() - Rig().Offset();
    target.SetWorldPosition(Lerp(target.WorldPosition(), center, std::clamp(share, 0.0f, 1.0f)));
}

bool PanAndZoom_Extension::IsDraggable(Vec2 pixels) const {
    const Vec2 window = engine::Camera2D::WindowPixels();
    // The draggable area is given in shares of the window, not in pixels.
    return Rig().ScreenRect().Contains(pixels) && draggableAreaRect_.Contains(pixels / window);
}

bool PanAndZoom_Extension::IsOverUi() const {
    InputSystem& input = *InputSystem::Instance();
    if (!useTouchInput_) return input.IsPointerOverUi();
    // One finger over the UI is enough to hold back the whole gesture.
    return std::ranges::any_of(input.Touches(),
                               [&](const Touch& touch) { return input.IsOverUi(touch.position); });
}

void PanAndZoom_Extension::PreMove(float seconds) {
    const InputSystem& input = *InputSystem::Instance();
    if (automaticInputDetection_) {
        useTouchInput_ = input.TouchSupported() || input.Touches().size() > 1;
        useMouseInput_ = !useTouchInput_;
    }
    isZooming_ = false;
    if (!IsActiveAndEnabled()) return;
    // A glide keeps panDelta_ from zero, and a zoom that is fading out keeps isZoomStarted_ set;
    // both still need their turn after the last finger has left.
    const bool isResting = input.Touches().empty() && input.Wheel() == Vec2{} && !isPanning_ &&
                           !isZoomStarted_ && panDelta_ == Vec2{};
    if (isResting) return;
    if (disableOverUI_ && IsOverUi()) {
        // Followed over the UI as well, or the first step beyond it would jump by the whole way
        // made there.
        previous_ = input.Touches().empty() ? input.PointerPosition() : input.Touches().front().position;
        CancelZoom();
        // Cleared before EndPan, which would otherwise make a glide out of the last step.
        if (isPanning_ && !std::ranges::any_of(input.Touches(), IsHeld)) panDelta_ = {}, EndPan();
        return;
    }
    if (AllowPan) Pan(seconds);
    if (AllowZoom) Zoom(seconds);
}

void PanAndZoom_Extension::Pan(float seconds) {
    // An edge gives a speed, so it is multiplied by the time; a drag gives the way itself and must
    // not be.
    if (usePanByMoveToEdges_ && PanByEdges()) return MoveTarget(edgesPanSpeed_ * seconds);
    if (useTouchInput_) return PanByTouch();
    if (usePanByDrag_) PanByMouse();
}

void PanAndZoom_Extension::PanByTouch() {
    const std::vector<Touch>& touches = InputSystem::Instance()->Touches();
    if (GetScene().GetApp().Time() - lastPinch_ < QuietAfterPinch) {
        // Takes over whichever finger is left, at its present place, so that panning later begins
        // there without a jump.
        if (!touches.empty()) finger_ = touches.front().finger, previous_ = touches.front().position;
        return;
    }
    if (touches.size() > 1 && AllowZoom) {
        // Two fingers belong to the zoom; with panDelta_ at zero, MoveTarget below does nothing.
        StopGlide();
    } else if (!touches.empty() && IsHeld(touches.front())) {
        const Touch& touch = touches.front();
        if (touch.phase == TouchPhase::Began) finger_ = touch.finger, previous_ = touch.position;
        // A finger that rests has no new step, and panDelta_ still holds the last one; going on to
        // MoveTarget would apply it again.
        if (touch.phase != TouchPhase::Moved || touch.finger != finger_) return;
        if (IsDraggable(touch.position)) {
            if (!isPanning_)
                StartPan();
            else
                panDelta_ = ToWorld(previous_) - ToWorld(touch.position);
        }
        previous_ = touch.position;
    } else if (isPanning_) {
        EndPan();
    }
    // Also reached without any finger, which is how a glide moves the target.
    MoveTarget(dragPanSpeedMultiplier_);
}

void PanAndZoom_Extension::PanByMouse() {
    const InputSystem& input = *InputSystem::Instance();
    const Vec2 pointer = input.PointerPosition();
    const Touch* const button = input.Touches().empty() ? nullptr : &input.Touches().front();
    if (button && button->phase == TouchPhase::Began) dragStart_ = ToWorld(pointer);
    if (!button || !IsHeld(*button)) {
        dragStart_.reset();
        if (isPanning_) EndPan();
    } else if (isPanning_) {
        if (IsDraggable(pointer)) panDelta_ = ToWorld(previous_) - ToWorld(pointer);
    } else if (dragStart_) {
        const Vec2 seen = Rig().Camera().View().Size();
        // The way is measured against the mean of the view's width and height, so the threshold
        // feels alike at every zoom. In a view of 16 by 9 the mean is 12.5, and a minPanAmount_ of
        // 0.02 asks for 0.25 units.
        if (Distance(*dragStart_, ToWorld(pointer)) / ((seen.x + seen.y) / 2) >= minPanAmount_) StartPan();
    }
    previous_ = pointer;
    MoveTarget(dragPanSpeedMultiplier_);
}

// The way to the edge at which the pointer stands.
bool PanAndZoom_Extension::PanByEdges() {
    const InputSystem& input = *InputSystem::Instance();
    if (!input.Touches().empty()) return false;
    // Runs from -1 to 1 across the window. In a window 1000 wide, 960 becomes 0.92, which is
    // beyond a right edge of 0.9. The left and bottom edges are given as positive numbers too and
    // negated in the comparison.
    const Vec2 place = input.PointerPosition() / (engine::Camera2D::WindowPixels() / 2) - Vec2{1, 1};
    const auto beyond = [](float at, float low, float high) {
        return at > high ? 1.0f : at < -low ? -1.0f : 0.0f;
    };
    const Vec2 way{beyond(place.x, leftPanEdge_, rightPanEdge_),
                   beyond(place.y, bottomPanEdge_, topPanEdge_)};
    if (way == Vec2{}) return false;
    panDelta_ = way * MapUnit;
    return true;
}

void PanAndZoom_Extension::StartPan() {
    StopGlide();
    // A share of 1 takes away what the camera still had to catch up; 0 lets it run on into the new
    // drag.
    CenterPanTargetOnCamera(stopSpeedOnDragStart_);
    isPanning_ = true;
    Rig().SetSmoothness(baseSmoothness_);
    panStarted_.Emit();
}

void PanAndZoom_Extension::EndPan() {
    isPanning_ = false;
    panFinished_.Emit();
    glide_.Kill();
    // Copied, because the tween overwrites panDelta_ while it still needs the first value: 0.4
    // becomes 0.3 at share 0.25.
    const Vec2 from = panDelta_;
    if (!allowInteria_ || from.x == 0) {  // straight up or down it stops under the finger
        panDelta_ = {};
        return;
    }
    glide_ =
        engine::Tween::Value(interiaDuration_, [this, from](float share) { panDelta_ = from * (1 - share); });
    glide_.SetTarget(*this);
}

void PanAndZoom_Extension::StopGlide() {
    glide_.Kill();
    panDelta_ = {};
}

void PanAndZoom_Extension::MoveTarget(Vec2 speed) {
    if (panDelta_.SquaredLength() < 1e-10f) return;
    engine::Transform& target = panTarget_->GetTransform();
    const Vec2 camera = GetTransform().WorldPosition(), held = Rig().HeldAtBoundary(),
               offset = Rig().Offset();
    // The sign of held tells on which side the camera is stopped. With held.x = 1 and the camera
    // at 5, a target at 7 gives 2 > 0 and is put back to the camera, less nearly the whole offset;
    // one at 4 gives -1 and may go.
    Vec2 place = target.WorldPosition() + panDelta_ * speed;
    // It never runs away behind a boundary: the way back would begin with a way that nobody sees.
    if (held.x * (place.x - camera.x) > 0) place.x = camera.x - 0.9999f * offset.x;
    if (held.y * (place.y - camera.y) > 0) place.y = camera.y - 0.9999f * offset.y;
    target.SetWorldPosition(place);
}

PanAndZoom_Extension::Gesture PanAndZoom_Extension::ReadPinch() {
    const std::vector<Touch>& touches = InputSystem::Instance()->Touches();
    // Without exactly two fingers the step is zero at the last point, which lets Zoom fade out and
    // come to its end.
    if (touches.size() != 2) return {0, zoomPoint_};
    const Vec2 between = touches[0].position - touches[1].position;
    const Vec2 change = (touches[0].delta - touches[1].delta) / engine::Camera2D::WindowPixels();
    isZoomStarted_ = true;
    lastPinch_ = GetScene().GetApp().Time();
    zoomPoint_ = (touches[0].position + touches[1].position) / 2;
    // Negative when the fingers part, which makes the view smaller and so zooms in. Fingers 300
    // pixels apart that part by 20 more in a window 1000 wide give a change of 0.02, hence 299.98
    // - 300 = -0.02.
    return {(between - change).Length() - between.Length(), zoomPoint_};
}

void PanAndZoom_Extension::Zoom(float seconds) {
    const InputSystem& input = *InputSystem::Instance();
    const bool byWheel = useMouseInput_ || input.Wheel() != Vec2{};
    Gesture gesture = byWheel ? Gesture{-input.Wheel().y, input.PointerPosition()} : ReadPinch();
    if (!Rig().ScreenRect().Contains(gesture.point)) return;
    gesture.step *= byWheel ? mouseZoomSpeed_ : pinchZoomSpeed_ * 10;
    // The limits were found by LimitedStep in an earlier call. Only a step further outwards is
    // refused; one that leads back passes and sets both flags anew.
    if ((isAtSmallestSize_ && gesture.step < 0) || (isAtLargestSize_ && gesture.step > 0))
        return CancelZoom();

    float step = SmoothDamp(zoomStep_, gesture.step * seconds, zoomVelocity_, zoomSmoothness_, seconds);
    if (std::abs(step) <= (byWheel ? 0.0001f : NoticeableStep)) {
        // The end waits until the gesture is over and its smoothed rest is too small to matter.
        if (isZoomStarted_ && gesture.step == 0) EndZoom();
        return;
    }
    // For the first step by wheel only, so the zoom does not start while the camera still lags
    // behind its target. A pinch has set isZoomStarted_ in ReadPinch already.
    if (!std::exchange(isZoomStarted_, true) && byWheel) CenterPanTargetOnCamera(1);
    if (byWheel) Rig().SetSmoothness({});
    step = LimitedStep(step);
    zoomStep_ = step;
    if (step == 0) return;
    // The last steps of a zoom fade away, so EndZoom takes its direction from the last one of some
    // size.
    if (std::abs(step) >= NoticeableStep) noticedStep_ = step;

    // What lies under the fingers stays there.
    const float half = Rig().Camera().HalfHeight();
    // Keeps the distance to the point in proportion to the view. With half = 10 and a change of
    // -1, a target 4 beside the point moves by -0.4 to 3.6, and 3.6 / 9 equals 4 / 10.
    engine::Transform& target = panTarget_->GetTransform();
    if (zoomToInputCenter_)
        target.SetWorldPosition(target.WorldPosition() +
                                (target.WorldPosition() - ToWorld(gesture.point)) * (step * MapUnit / half));
    Rig().Zoom(step * MapUnit);
    isZooming_ = true;
}

float PanAndZoom_Extension::LimitedStep(float step) {
    const float half = Rig().Camera().HalfHeight(), wanted = half + step * MapUnit;
    // With a first size of 10 and amounts of 2 and 1.5 the limits are 5 and 15. From 14.5 a wish
    // for 15.5 is cut to a change of 0.5, and isAtLargestSize_ becomes true.
    const float least = initialCamSize_ / maxZoomInAmount_, most = initialCamSize_ * maxZoomOutAmount_;
    isAtSmallestSize_ = wanted < least;
    isAtLargestSize_ = wanted > most;
    return (std::clamp(wanted, least, most) - half) / MapUnit;
}

void PanAndZoom_Extension::EndZoom() {
    isZoomStarted_ = false;
    CancelZoom();
    Rig().SetSmoothness(baseSmoothness_);
    // Emptied as it is read, so one zoom is reported at most once, and one without a noticeable
    // step not at all.
    const float step = std::exchange(noticedStep_, 0);
    if (step == 0) return;
    AppEventManager::LogEvent_Lobby_ButtonClicked(step > 0 ? LobbyButtonCategory::Zoom_Out
                                                           : LobbyButtonCategory::Zoom_In);
}

void PanAndZoom_Extension::Members(base::MembersOf<PanAndZoom_Extension>& list) {
    list.Add("AutomaticInputDetection", &PanAndZoom_Extension::automaticInputDetection_)
        .Add("UseMouseInput", &PanAndZoom_Extension::useMouseInput_)
        .Add("UseTouchInput", &PanAndZoom_Extension::useTouchInput_)
        .Add("DisableOverUI", &PanAndZoom_Extension::disableOverUI_)
        .Add("AllowZoom", &PanAndZoom_Extension::AllowZoom)
        .Add("MouseZoomSpeed", &PanAndZoom_Extension::mouseZoomSpeed_)
        .Add("PinchZoomSpeed", &PanAndZoom_Extension::pinchZoomSpeed_)
        .Add("ZoomSmoothness", &PanAndZoom_Extension::zoomSmoothness_)
        .Add("MaxZoomInAmount", &PanAndZoom_Extension::maxZoomInAmount_)
        .Add("MaxZoomOutAmount", &PanAndZoom_Extension::maxZoomOutAmount_)
        .Add("ZoomToInputCenter", &PanAndZoom_Extension::zoomToInputCenter_)
        .Add("AllowPan", &PanAndZoom_Extension::AllowPan)
        .Add("UsePanByDrag", &PanAndZoom_Extension::usePanByDrag_)
        .Add("AllowInteria", &PanAndZoom_Extension::allowInteria_)
        .Add("StopSpeedOnDragStart", &PanAndZoom_Extension::stopSpeedOnDragStart_)
        .Add("DraggableAreaRect", &PanAndZoom_Extension::draggableAreaRect_)
        .Add("DragPanSpeedMultiplier", &PanAndZoom_Extension::dragPanSpeedMultiplier_)
        .Add("UsePanByMoveToEdges", &PanAndZoom_Extension::usePanByMoveToEdges_)
        .Add("EdgesPanSpeed", &PanAndZoom_Extension::edgesPanSpeed_)
        .Add("TopPanEdge", &PanAndZoom_Extension::topPanEdge_)
        .Add("BottomPanEdge", &PanAndZoom_Extension::bottomPanEdge_)
        .Add("LeftPanEdge", &PanAndZoom_Extension::leftPanEdge_)
        .Add("RightPanEdge", &PanAndZoom_Extension::rightPanEdge_)
        .Add("MinPanAmount", &PanAndZoom_Extension::minPanAmount_)
        .Add("InteriaDuration", &PanAndZoom_Extension::interiaDuration_);
}
ENGINE_COMPONENT(PanAndZoom_Extension)

}  // namespace QX

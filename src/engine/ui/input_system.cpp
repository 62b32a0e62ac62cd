/*
 * Turns raw pointer and wheel input into calls to the components under the pointer. InjectPointer
 * and InjectWheel only store what came in; Update hands the stored events to Take in order, then
 * moves the drags on and sends the wheel. A touch begins with Press and ends in Release or Cancel,
 * and its Pointer remembers who takes part in between. Whether a press may click is judged twice,
 * by TakesClick when it begins and by IsClick when it ends. Handlers may switch off or destroy
 * objects at any point, so a gesture holds them by Ref and looks again before each call.
 */
#include "engine/ui/input_system.h"

#include <SDL_mouse.h>

#include <algorithm>

#include "engine/core/app.h"
#include "engine/core/guard.h"
#include "engine/ui/button.h"
#include "engine/ui/camera.h"
#include "engine/ui/insertion_sort.h"
#include "engine/ui/shape_collider.h"
#include "engine/ui/view.h"

namespace engine {

// The system made last is the one found; an older one that is destroyed later leaves it in place.
static InputSystem* instance = nullptr;

// A pressed finger and who takes part in its gesture.
struct InputSystem::Pointer {
    PointerEvent event;
    // Null when the press may not click, and again once a drag begins, the series is ended or the
    // gesture is cancelled.
    Ref<Object> click;
    Ref<Object> hit;  // the object of the graphic under the press
    Ref<ShapeCollider> shape;
    std::uint64_t appearances = 0;  // what has a higher number came after the press
};

namespace {

template <class Handler>
Object* NearestWith(Object* from) {
    // Climbs from the object through its parents. A disabled component does not count, so the
    // search goes on above it.
    for (Object* object = from; object; object = object->Parent())
        for (const auto& component : object->Components())
            if (component->Enabled() && dynamic_cast<Handler*>(component.get())) return object;
    return nullptr;
}

// To every component of the object that listens. An error in one stops neither the others nor the frame.
template <class Handler, class Call>
void Send(Object* object, const Call& call) {
    if (!object) return;
    // A handler may add or remove components or destroy the object, so the size and the object are
    // checked anew at each step.
    for (size_t i = 0; i < object->Components().size() && !object->IsDestroyed(); ++i) {
        Component& component = *object->Components()[i];
        if (!component.Enabled()) continue;
        if (auto* handler = dynamic_cast<Handler*>(&component))
            Guard(*object, "pointer event", [&] { call(*handler); });
    }
}

ShapeCollider* FrontShape(Vec2 pixels) {
    const Camera2D* camera = Camera2D::Main();
    if (!camera) return nullptr;
    const std::vector<ShapeCollider*> shapes = ShapeCollider::At(camera->ToWorld(pixels));
    return shapes.empty() ? nullptr : shapes.front();
}

bool IsOver(const Touch& touch) {
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled;
}

// A view that goes away takes no more clicks.
bool IsLeaving(const Object& object) {
    // Parents count as well: a button is leaving when the view around it is hiding.
    for (const Object* one = &object; one; one = one->Parent())
        if (const auto* view = one->Get<UIView>(); view && view->State() == ViewState::Hiding) return true;
    return false;
}

}  // namespace

InputSystem::InputSystem() : mousePointer_(nullptr, SDL_FreeCursor) {
    instance = this;
}
InputSystem::~InputSystem() {
    if (instance == this) instance = nullptr;
}
InputSystem* InputSystem::Instance() {
    return instance;
}

void InputSystem::InjectPointer(int finger, TouchPhase phase, Vec2 pixels) {
    // Without multi-touch, fingers other than 0 are dropped before they can start a gesture.
    if (finger != 0 && !multiTouch_) return;
    waiting_.push_back({finger, phase, pixels});
}

void InputSystem::InjectWheel(Vec2 pixels, Vec2 wheel) {
    pointerPosition_ = pixels;
    // Several turns of the wheel within a frame add up and are sent as one.
    waitingWheel_ += wheel;
}

void InputSystem::CancelAll() {
    // Presses still in the queue never begin. Gestures under way are not ended here but by the
    // next Update, through the Canceled events queued for them.
    waiting_.clear();
    for (const auto& pointer : pointers_)
        waiting_.push_back({pointer->event.finger, TouchPhase::Canceled, pointer->event.position});
}

bool InputSystem::IsSlip(Vec2 from, Vec2 to) {
    const Vec2 window = Camera2D::WindowPixels();
    // The threshold grows with the window, by the smaller of the two ratios. In a window twice as
    // wide and three times as high as the reference, a finger may slip by 2 * DragThreshold
    // pixels.
    const float pixels = std::min(window.x / Canvas::Reference.x, window.y / Canvas::Reference.y);
    return Distance(from, to) <= DragThreshold * pixels;
}

void InputSystem::Update() {
    sight_.Look(App::Instance()->UnscaledTime());
    // A touch that has ended stays readable until the next Update, which removes it here before
    // new events are taken.
    std::erase_if(touches_, IsOver);
    for (Touch& touch : touches_) touch.phase = TouchPhase::Stationary, touch.delta = {};
    for (const auto& pointer : pointers_) pointer->event.delta = {};
    // This and the wheel last for one frame: what was gathered since the last Update moves over,
    // and the store is emptied.
    backReleased_ = std::exchange(backWaiting_, false);
    wheel_ = std::exchange(waitingWheel_, {});

    // Gestures whose object was switched off end first, so that new events do not reach them.
    for (size_t i = 0; i < pointers_.size(); ++i) CancelIfInactive(*pointers_[i]);
    TakeWaiting();
    // Runs once for each held pointer, also when it did not move; a drag then gets an OnDrag with
    // a delta of zero.
    for (size_t i = 0; i < pointers_.size(); ++i) Drag(*pointers_[i]);
    if (wheel_ != Vec2{}) SendWheel();
    if (std::exchange(mouseMoved_, false)) ShapeMousePointer();
}

void InputSystem::TakeWaiting() {
    if (waiting_.empty()) return;  // an idle frame allocates nothing
    // Once an event of a finger has to wait for the next frame, so must all behind it.
    std::vector<int> stopped;
    std::deque<Raw> later;
    // The queue is taken out before the loop, since handlers may inject new events meanwhile.
    // Those land in the emptied waiting_.
    for (const Raw& raw : std::exchange(waiting_, {})) {
        const bool blocked = std::find(stopped.begin(), stopped.end(), raw.finger) != stopped.end();
        if (!blocked && Take(raw)) continue;
        stopped.push_back(raw.finger);
        later.push_back(raw);
    }
    // What had to wait is older than anything injected meanwhile, so it goes in front.
    waiting_.insert(waiting_.begin(), later.begin(), later.end());
}

bool InputSystem::Take(const Raw& raw) {
    if (raw.finger == 0) pointerPosition_ = raw.position;
    const auto known = std::find_if(touches_.begin(), touches_.end(),
                                    [&](const Touch& touch) { return touch.finger == raw.finger; });
    if (raw.phase == TouchPhase::Began) {
        // Its last gesture ended in this frame. Or it still goes on: the mouse and the first finger on the
        // screen count as one, and the second of them to press begins nothing.
        if (known != touches_.end()) return !IsOver(*known);
        touches_.push_back({raw.finger, TouchPhase::Began, raw.position, {}});
        pointers_.push_back(std::make_unique<Pointer>());
        pointers_.back()->event = {
            .finger = raw.finger, .position = raw.position, .pressPosition = raw.position};
        Press(*pointers_.back());
        return true;
    }
    if (known == touches_.end()) return true;  // a mouse that moves without a button
    // The Began phase has to last a whole frame for those who read the touches. If a tap's press
    // and release come in one frame, the release waits for the next.
    if (known->phase == TouchPhase::Began) return false;
    const auto held = std::find_if(pointers_.begin(), pointers_.end(),
                                   [&](const auto& pointer) { return pointer->event.finger == raw.finger; });
    // The gesture is over already, as when the mouse moves without a button in the frame of its
    // release. The touch keeps its Ended phase.
    if (held == pointers_.end()) return true;
    known->phase = raw.phase;
    // Moves within one frame add up: from x 10 to 14 and then to 20 gives a delta of 10, not 6.
    known->delta += raw.position - known->position;
    known->position = raw.position;
    (*held)->event.delta = known->delta;
    (*held)->event.position = raw.position;
    if (raw.phase == TouchPhase::Moved || raw.phase == TouchPhase::Stationary) return true;

    // Taken out of the list but kept alive to the end of this method, as the handlers below still
    // receive its event.
    const std::unique_ptr<Pointer> ended = std::move(*held);
    pointers_.erase(held);
    if (raw.phase == TouchPhase::Canceled) return Cancel(*ended), true;
    // All of a quick drag may have come within this frame.
    if (!ended->event.dragging) Drag(*ended);
    Release(*ended);
    return true;
}

void InputSystem::Press(Pointer& pointer) {
    Object* hit = ObjectAt(pointer.event.position);
    // The typing ends before the press is handed on, so a field has reported its text by the time
    // a button's handler runs.
    LeaveKeyboard(hit);
    pointer.hit = hit;
    const Object* meant = MeantAt(pointer.event.position);
    pointer.event.isMeant = TakesClick(pointer.event.position);
    ContinueSeries(meant, pointer.event.position);
    // A press that is not meant still sends OnPointerDown; it just has nothing to click on when it
    // ends.
    if (pointer.event.isMeant) pointer.click = NearestWith<IPointerClick>(hit);
    // Taken before the handlers run, so what they open has a higher number and counts in IsClick
    // as having come after the press.
    pointer.appearances = Object::LatestAppearance();
    Object* down = NearestWith<IPointerDown>(hit);
    // With no listener for the press, one that listens just for the release still gets its
    // OnPointerUp.
    pointer.event.pressed = down ? down : NearestWith<IPointerUp>(hit);
    Send<IPointerDown>(down, [&](IPointerDown& handler) { handler.OnPointerDown(pointer.event); });
    if (pointer.event.finger == 0 && pointer.event.isMeant) PressShape(pointer);
}

void InputSystem::PressShape(Pointer& pointer) {
    pointer.shape = FrontShape(pointer.event.position);
    if (!pointer.shape) return;
    Send<IShapePointer>(&pointer.shape->GetObject(),
                        [&](IShapePointer& handler) { handler.OnShapePress(pointer.event.position); });
}

void InputSystem::Drag(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    if (pointer.shape && pointer.shape->IsActiveAndEnabled())
        Send<IShapePointer>(&pointer.shape->GetObject(),
                            [&](IShapePointer& handler) { handler.OnShapeHold(event.position); });
    if (!event.dragging) {
        // One pointer drags at a time. A second finger that moves far stays a plain press while
        // the first one drags.
        const bool taken = std::any_of(pointers_.begin(), pointers_.end(),
                                       [](const auto& other) { return other->event.dragging; });
        if (taken || IsSlip(event.pressPosition, event.position)) return;
        BeginDrag(pointer);
    }
    // Asked again, because BeginDrag may have found nobody to take it. If it did, OnDrag follows
    // OnBeginDrag in the same frame.
    if (event.dragging)
        Send<IPointerDrag>(event.dragged.Get(), [&](IPointerDrag& handler) { handler.OnDrag(event); });
}

void InputSystem::BeginDrag(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    // Goes up from what was pressed until a component agrees to take this drag, so an inner object
    // can leave it to one further out.
    Object* target = NearestWith<IPointerDrag>(pointer.hit.Get());
    const auto takes = [&](Object& object) {
        for (const auto& component : object.Components())
            if (auto* handler = dynamic_cast<IPointerDrag*>(component.get()))
                if (component->Enabled() && handler->TakesDrag(event)) return true;
        return false;
    };
    while (target && !takes(*target)) target = NearestWith<IPointerDrag>(target->Parent());
    if (!target) return;
    pointer.click = nullptr;
    // A negative time means that there is no series; the next press starts a new one.
    series_.time = -1;
    event.dragging = true;
    event.dragged = target;
    // Another object than the dragged one was pressed: it gets its release now, marked as
    // canceled, and is forgotten so that Release sends no second one. The mark is taken back
    // because the same event goes on to the drag handlers.
    if (Object* pressed = event.pressed.Get(); pressed && pressed != target) {
        event.canceled = true;
        Send<IPointerUp>(pressed, [&](IPointerUp& handler) { handler.OnPointerUp(event); });
        event.canceled = false;
        event.pressed = nullptr;
    }
    Send<IPointerDrag>(target, [&](IPointerDrag& handler) { handler.OnBeginDrag(event); });
}

void InputSystem::Release(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    Send<IPointerUp>(event.pressed.Get(), [&](IPointerUp& handler) { handler.OnPointerUp(event); });
    // Judged after OnPointerUp, so a handler that switches the clicked object off there prevents
    // the click.
    if (IsClick(pointer))
        Send<IPointerClick>(pointer.click.Get(),
                            [&](IPointerClick& handler) { handler.OnPointerClick(event); });
    // The pause of a series counts from the release, so a long press does not use it up.
    if (series_.time >= 0) series_.position = event.position, series_.time = App::Instance()->UnscaledTime();
    if (event.dragging) Drop(pointer);
    // A shape hears of the release if the finger hardly moved or if the shape is still in front
    // under it.
    if (pointer.shape && pointer.shape->IsActiveAndEnabled() &&
        (IsSlip(event.pressPosition, event.position) || FrontShape(event.position) == pointer.shape.Get()))
        Send<IShapePointer>(&pointer.shape->GetObject(),
                            [&](IShapePointer& handler) { handler.OnShapeRelease(event.position); });
}

// Let go on what was pressed, which still means the same. A finger that slips a little, or a button that
// shrinks from under it, changes nothing; something that has come between does.
bool InputSystem::IsClick(const Pointer& pointer) {
    const Object* click = pointer.click.Get();
    // An object that was hidden and shown again since the press has a newer number, so it is not
    // clicked either.
    if (!click || !click->ActiveInTree() || click->Appearance() > pointer.appearances || IsLeaving(*click))
        return false;
    Object* front = ObjectAt(pointer.event.position);
    if (NearestWith<IPointerClick>(front) == click) return true;
    if (!IsSlip(pointer.event.pressPosition, pointer.event.position)) return false;
    // If the newest number at the press was 40 and something numbered 41 is now under the finger,
    // there is no click. An older neighbour there, after a small slip, does no harm.
    return !front || front->Appearance() <= pointer.appearances;
}

// What a press would click on: something of the UI, or a thing of the map where nothing covers it.
const Object* InputSystem::MeantAt(Vec2 pixels) {
    // UI in front hides the map even if nothing in it takes clicks; the answer is then null, not
    // the shape beneath.
    if (Object* hit = ObjectAt(pixels)) return NearestWith<IPointerClick>(hit);
    const ShapeCollider* shape = FrontShape(pixels);
    return shape ? &shape->GetObject() : nullptr;
}

bool InputSystem::TakesClick(Vec2 pixels) {
    const Object* meant = MeantAt(pixels);
    if (!meant) return true;
    // Quick presses on one spot belong to what the first of them meant. If that tap closes a
    // window and another button lies beneath, a second tap 0.2 seconds later does not click it.
    if (IsInSeries(pixels) && series_.appearance != meant->Appearance()) return false;
    return sight_.KnowsMeaning(*meant) && sight_.Knows(IsOverUi(pixels) ? meant : nullptr, pixels) &&
           !IsLeaving(*meant);
}

bool InputSystem::IsClickable(Vec2 pixels) {
    const Object* const meant = MeantAt(pixels);
    // A control that is not interactable gets no hand; a thing without a Control counts as
    // clickable.
    const auto* const control = meant ? meant->Get<Control>() : nullptr;
    return meant && (!control || control->IsInteractable());
}
bool InputSystem::IsInSeries(Vec2 pixels) const {
    constexpr double pause = 0.3;  // seconds
    return series_.time >= 0 && App::Instance()->UnscaledTime() - series_.time < pause &&
           IsSlip(series_.position, pixels);
}

void InputSystem::EndSeries() {
    // 0 is also what a press on nothing leaves here. With the pause started anew, quick presses
    // that go on at this spot are compared with 0, and fingers still down lose their click.
    series_.appearance = 0;
    if (series_.time >= 0) series_.time = App::Instance()->UnscaledTime();
    for (const auto& pointer : pointers_) pointer->click = nullptr;
}

void InputSystem::ContinueSeries(const Object* meant, Vec2 pixels) {
    // Within a series the first number stays, whatever lies there now. Position and time move
    // along with each press, so the series lasts as long as the gaps stay below the pause.
    if (!IsInSeries(pixels)) series_.appearance = meant ? meant->Appearance() : 0;
    series_.position = pixels;
    series_.time = App::Instance()->UnscaledTime();
}

void InputSystem::Drop(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    // What is dragged usually lies under the finger itself.
    for (Object* object : ObjectsAt(event.position)) {
        if (event.dragged && object->IsWithin(*event.dragged)) continue;
        // The frontmost object outside the dragged one decides. If neither it nor a parent takes
        // drops, nothing further behind is asked.
        Send<IPointerDrop>(NearestWith<IPointerDrop>(object),
                           [&](IPointerDrop& handler) { handler.OnDrop(event); });
        break;
    }
    // Sent after OnDrop, so the one dragged hears last, whether or not somebody took it.
    Send<IPointerDrag>(event.dragged.Get(), [&](IPointerDrag& handler) { handler.OnEndDrag(event); });
}

void InputSystem::Cancel(Pointer& pointer) {
    PointerEvent& event = pointer.event;
    event.canceled = true;
    Send<IPointerUp>(event.pressed.Get(), [&](IPointerUp& handler) { handler.OnPointerUp(event); });
    if (event.dragging)
        Send<IPointerDrag>(event.dragged.Get(), [&](IPointerDrag& handler) { handler.OnEndDrag(event); });
    // The Pointer may stay in the list while the finger is down. With these emptied, later moves
    // start no drag and the release clicks nothing.
    pointer.click = event.pressed = event.dragged = pointer.hit = nullptr;
    pointer.shape = nullptr;
    event.dragging = false;
}

// The finger stays down, but the gesture is over.
void InputSystem::CancelIfInactive(Pointer& pointer) {
    const auto gone = [](const Ref<Object>& object) { return object && !object->ActiveInTree(); };
    if (gone(pointer.event.pressed) || gone(pointer.event.dragged)) Cancel(pointer);
    // Here the dragged object no longer exists and nobody is left to tell. The flag has to go,
    // since a pointer that counts as dragging keeps all others from starting a drag.
    if (pointer.event.dragging && !pointer.event.dragged)
        pointer.event.dragging = false, pointer.hit = nullptr;
}

void InputSystem::SendWheel() {
    PointerEvent event{.position = pointerPosition_, .pressPosition = pointerPosition_, .wheel = wheel_};
    // The wheel goes to the nearest listener at or above the frontmost object, not to objects
    // behind it.
    Send<IPointerScroll>(NearestWith<IPointerScroll>(ObjectAt(pointerPosition_)),
                         [&](IPointerScroll& handler) { handler.OnScroll(event); });
}

const std::vector<Graphic*>& InputSystem::HitsAt(Vec2 pixels) {
    // hits_ is filled anew by each call, so the returned list holds only until the next question
    // about a position. Don't call handlers while going through it.
    RaycastGraphics(pixels, hits_);
    return hits_;
}

bool InputSystem::IsOverUi(Vec2 pixels) {
    return !HitsAt(pixels).empty();
}

Object* InputSystem::ObjectAt(Vec2 pixels) {
    const std::vector<Graphic*>& hits = HitsAt(pixels);
    return hits.empty() ? nullptr : &hits.front()->GetObject();
}

std::vector<Object*> InputSystem::ObjectsAt(Vec2 pixels) {
    std::vector<Object*> objects;
    for (const Graphic* graphic : HitsAt(pixels)) {
        Object* object = &graphic->GetObject();
        // An object with several graphics is listed once, at the place of its frontmost one.
        if (std::find(objects.begin(), objects.end(), object) == objects.end()) objects.push_back(object);
    }
    return objects;
}

std::vector<Object*> InputSystem::ObjectsInSquare(Vec2 pixels, float side) {
    std::vector<Object*> objects;
    const float half = side / 2;
    // Probes the corners and the centre. A side of 40 around (100, 100) asks at (80, 80), (80,
    // 120), (100, 100), (120, 80) and (120, 120); a small object between these points is not
    // found.
    for (Vec2 way : {Vec2{-half, -half}, Vec2{-half, half}, Vec2{0, 0}, Vec2{half, -half}, Vec2{half, half}})
        for (Object* object : ObjectsAt(pixels + way))
            if (std::find(objects.begin(), objects.end(), object) == objects.end()) objects.push_back(object);
    // Nearest first, by the position of the object and not by its edge; squared lengths give the
    // same order without a root.
    InsertionSort(objects, [&](Object* a, Object* b) {
        return (a->GetTransform().WorldPosition() - pixels).SquaredLength() <
               (b->GetTransform().WorldPosition() - pixels).SquaredLength();
    });
    return objects;
}

}  // namespace engine

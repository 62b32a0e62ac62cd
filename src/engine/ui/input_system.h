#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "engine/ui/pointer.h"
#include "engine/ui/sight.h"

union SDL_Event;
struct SDL_Cursor;

namespace engine {

class Graphic;

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
    int finger = 0;
    TouchPhase phase = TouchPhase::Began;
    Vec2 position, delta;  // window pixels, y up
};

// Turns what the window reports into touches and gestures on the UI and the map. The held left mouse button
// is finger 0. A press and its release never fall into the same frame, however quick they were.
class InputSystem {
  public:
    // How far a finger may slip and still click; any farther is a drag. In canvas units, so that it is
    // equally far for the hand everywhere.
    static constexpr float DragThreshold = 20;
    static bool IsSlip(Vec2 from, Vec2 to);  // in pixels

    InputSystem();
    ~InputSystem();
    static InputSystem* Instance();  // null without an app

    void HandleEvent(const SDL_Event& event);
    void Update();  // once a frame, after the events

    // The same way for a test's fingers as for real ones.
    void InjectPointer(int finger, TouchPhase phase, Vec2 pixels);
    void InjectWheel(Vec2 pixels, Vec2 wheel);
    void InjectText(std::string_view text);
    void InjectKey(EditKey key, bool selecting = false);
    void InjectBack();
    void CancelAll();  // focus lost

    const std::vector<Touch>& Touches() const { return touches_; }  // those of this frame
    Vec2 PointerPosition() const { return pointerPosition_; }
    Vec2 Wheel() const { return wheel_; }
    bool BackReleased() const { return backReleased_; }
    bool TouchSupported() const { return touchSeen_; }
    void SetMultiTouch(bool on) { multiTouch_ = on; }

    // Is anything of the UI there, or below a finger? Map taps ask this first.
    bool IsOverUi(Vec2 pixels);
    bool IsPointerOverUi() { return IsOverUi(pointerPosition_); }

    // Whether a press there would be taken for a click now. Not on what the player has not seen for a moment,
    // nor in a series of quick taps that began on something else.
    bool TakesClick(Vec2 pixels);

    // Whether a click there would do something. Greyed controls do nothing.
    bool IsClickable(Vec2 pixels);

    // The last click did what must not be done twice by a double click, such as paying: the next one needs a
    // gesture of its own, and what other fingers press meanwhile counts for nothing.
    void EndSeries();

    // The front object under a point, or null.
    Object* ObjectAt(Vec2 pixels);
    // Objects of the graphics under a point, front to back.
    std::vector<Object*> ObjectsAt(Vec2 pixels);
    // Those hit by the corners and the centre of a square, nearest to its centre first, each once.
    std::vector<Object*> ObjectsInSquare(Vec2 pixels, float side);
    // The components of a kind that those objects carry themselves, without one object's.
    template <class T>
    std::vector<T*> Raycast(Vec2 pixels, const Object* except = nullptr) {
        return Pick<T>(ObjectsAt(pixels), except);
    }
    template <class T>
    std::vector<T*> RaycastSquare(Vec2 pixels, float side, const Object* except = nullptr) {
        return Pick<T>(ObjectsInSquare(pixels, side), except);
    }

    // The keyboard belongs to one component (an ITextReceiver) until another asks or a press goes elsewhere.
    void TakeKeyboard(Component& receiver, const Rect& worldPlace);
    void ReleaseKeyboard(Component& receiver);
    // The player turns to something else, or to nothing. A part of the receiver itself changes nothing.
    void LeaveKeyboard(const Object* turnedTo);

  private:
    struct Pointer;
    struct Raw {
        int finger;
        TouchPhase phase;
        Vec2 position;
    };

    template <class T>
    static std::vector<T*> Pick(const std::vector<Object*>& objects, const Object* except) {
        std::vector<T*> found;
        for (Object* object : objects)
            if (T* one = object == except ? nullptr : object->Get<T>()) found.push_back(one);
        return found;
    }
    const std::vector<Graphic*>& HitsAt(Vec2 pixels);

    void TakeWaiting();
    bool Take(const Raw& raw);  // false: not in this frame
    void Press(Pointer& pointer);
    void Drag(Pointer& pointer);
    void BeginDrag(Pointer& pointer);
    void Release(Pointer& pointer);
    void Cancel(Pointer& pointer);
    void CancelIfInactive(Pointer& pointer);
    bool IsClick(const Pointer& pointer);
    const Object* MeantAt(Vec2 pixels);
    bool IsInSeries(Vec2 pixels) const;
    void ContinueSeries(const Object* meant, Vec2 pixels);
    void Drop(Pointer& pointer);
    void SendWheel();
    void PressShape(Pointer& pointer);
    void HandleKey(const SDL_Event& event);
    void HandleFinger(const SDL_Event& event);
    void ShapeMousePointer();
    ITextReceiver* TextReceiver() const;
    int FingerOf(std::int64_t device);

    std::deque<Raw> waiting_;
    std::vector<std::unique_ptr<Pointer>> pointers_;  // pressed ones
    std::vector<Touch> touches_;
    std::vector<std::pair<std::int64_t, int>> fingers_;  // the device's name of a finger, and ours
    std::vector<Graphic*> hits_;
    Vec2 pointerPosition_, wheel_, waitingWheel_;
    bool backReleased_ = false, backWaiting_ = false, touchSeen_ = false, multiTouch_ = true,
         mouseMoved_ = false;
    std::unique_ptr<SDL_Cursor, void (*)(SDL_Cursor*)> mousePointer_;  // null: the desktop's arrow
    Ref<Component> keyboard_;
    Sight sight_;
    // Taps that follow quickly upon one another at one place. They all mean what the first one hit.
    struct {
        std::uint64_t appearance = 0;  // of that object; 0: there was nothing
        Vec2 position;
        double time = -1;  // of the last touch
    } series_;
};

}  // namespace engine

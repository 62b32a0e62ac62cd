#pragma once

#include <string_view>

#include "engine/core/object.h"

namespace engine {

// One finger's (or the mouse's) gesture, from press to release. Positions are window pixels, y up.
struct PointerEvent {
    int finger = 0;  // the mouse is finger 0
    Vec2 position;
    Vec2 pressPosition;
    Vec2 delta;  // since the last frame
    Vec2 wheel;
    bool dragging = false;
    // The gesture ended without a release: focus lost, object switched off, scroll taken over.
    bool canceled = false;
    bool isMeant = true;  // false: it came too soon to be a click on what is there
    Ref<Object> pressed;  // the object that took the press
    Ref<Object> dragged;  // the object that takes the drag
};

// What a component implements to take part in a gesture. An event goes to the hit graphic's object or the
// nearest parent with a component for it that is switched on. Whoever gets a down gets exactly one up, and a
// begin exactly one end (canceled or not), unless destroyed.
class IPointerDown {
  public:
    virtual ~IPointerDown() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
};
class IPointerUp {
  public:
    virtual ~IPointerUp() = default;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};
class IPointerClick {  // press and release on the same one, with no drag in between
  public:
    virtual ~IPointerClick() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};
class IPointerDrag {
  public:
    virtual ~IPointerDrag() = default;
    // False leaves the drag to a parent: a list does not take sideways drags from the pages around it.
    virtual bool TakesDrag(const PointerEvent&) const { return true; }
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent& event) = 0;  // every frame while held, also without movement
    virtual void OnEndDrag(PointerEvent&) {}
};
class IPointerDrop {  // something dragged was let go over this
  public:
    virtual ~IPointerDrop() = default;
    virtual void OnDrop(PointerEvent& event) = 0;
};
class IPointerScroll {
  public:
    virtual ~IPointerScroll() = default;
    virtual void OnScroll(PointerEvent& event) = 0;
};

// What is typed goes to the one receiver that holds the keyboard.
enum class EditKey { Left, Right, Home, End, Backspace, Delete, Enter, SelectAll, Copy, Cut, Paste };
class ITextReceiver {
  public:
    virtual ~ITextReceiver() = default;
    virtual void OnText(std::string_view text) = 0;
    virtual void OnComposition(std::string_view text) = 0;  // what an input method is still putting together
    virtual void OnEditKey(EditKey key, bool selecting) = 0;
    virtual void OnKeyboardLost() = 0;
};

// A button of the device, by name.
struct DeviceButton {
    std::string_view name;
};
inline constexpr std::string_view BackButton = "Back";  // also the Escape key

}  // namespace engine

// The half of the input system that speaks with SDL: events of the window, and the keyboard.
#include <SDL.h>

#include <algorithm>

#include "base/message_broker.h"
#include "engine/ui/camera.h"
#include "engine/ui/cover.h"
#include "engine/ui/input_system.h"

namespace engine {

namespace {

// FingerOf answers this id with finger 0 and keeps no entry for it in fingers_.
constexpr std::int64_t MouseDevice = -1;

// SDL counts in the window's own units from the top; a dense display has more pixels than those.
Vec2 ToPixels(Uint32 windowId, float x, float y) {
    // Scales window units to pixels and turns y over, so that it counts from the bottom. In a
    // window of 800 x 600 units with 1600 x 1200 pixels, the point (100, 50) becomes (200, 1100).
    const Vec2 pixels = Camera2D::WindowPixels();
    int width = 0, height = 0;
    if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
    // Without a window or its size there is no scale to divide by; the point keeps its units and
    // just y is turned over.
    if (width <= 0 || height <= 0) return {x, pixels.y - y};
    return {x * pixels.x / static_cast<float>(width), pixels.y - y * pixels.y / static_cast<float>(height)};
}

std::optional<EditKey> EditKeyOf(const SDL_Keysym& key) {
    // With Ctrl held the plain keys below are out of reach: Ctrl+Left gives nothing instead of
    // moving the caret.
    if (key.mod & KMOD_CTRL) {
        switch (key.sym) {
            case SDLK_a:
                return EditKey::SelectAll;
            case SDLK_c:
                return EditKey::Copy;
            case SDLK_x:
                return EditKey::Cut;
            case SDLK_v:
                return EditKey::Paste;
            default:
                return {};
        }
    }
    switch (key.sym) {
        case SDLK_LEFT:
            return EditKey::Left;
        case SDLK_RIGHT:
            return EditKey::Right;
        case SDLK_HOME:
            return EditKey::Home;
        case SDLK_END:
            return EditKey::End;
        case SDLK_BACKSPACE:
            return EditKey::Backspace;
        case SDLK_DELETE:
            return EditKey::Delete;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return EditKey::Enter;
        default:
            return {};
    }
}

}  // namespace

int InputSystem::FingerOf(std::int64_t device) {
    if (device == MouseDevice) return 0;
    for (const auto& [name, finger] : fingers_)
        if (name == device) return finger;
    // A new device gets the lowest free number. If devices 70 and 71 hold 0 and 1 and 70 is
    // lifted, the next new device becomes 0 again.
    const auto used = [&](int finger) {
        return std::any_of(fingers_.begin(), fingers_.end(),
                           [&](const auto& one) { return one.second == finger; });
    };
    int finger = 0;
    while (used(finger)) ++finger;
    fingers_.emplace_back(device, finger);
    return finger;
}

void InputSystem::HandleEvent(const SDL_Event& event) {
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: {
            // SDL also makes mouse events out of touches. HandleFinger takes the touches
            // themselves, so without this test each tap would count twice.
            if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) return;
            const bool down = event.type == SDL_MOUSEBUTTONDOWN;
            return InjectPointer(0, down ? TouchPhase::Began : TouchPhase::Ended,
                                 ToPixels(event.button.windowID, static_cast<float>(event.button.x),
                                          static_cast<float>(event.button.y)));
        }
        case SDL_MOUSEMOTION: {
            if (event.motion.which == SDL_TOUCH_MOUSEID) return;
            const Vec2 position = ToPixels(event.motion.windowID, static_cast<float>(event.motion.x),
                                           static_cast<float>(event.motion.y));
            pointerPosition_ = position;
            // Update reshapes the mouse pointer once per frame, however many motions came in.
            mouseMoved_ = true;
            // The release may have gone to another window.
            const bool held = event.motion.state & SDL_BUTTON_LMASK;
            // A motion without the button cancels a press whose release never arrived. If finger 0
            // has no touch, Take swallows the event.
            return InjectPointer(0, held ? TouchPhase::Moved : TouchPhase::Canceled, position);
        }
        case SDL_MOUSEWHEEL:
            return InjectWheel(pointerPosition_, {event.wheel.preciseX, event.wheel.preciseY});
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            return HandleFinger(event);
        case SDL_TEXTINPUT:
            return InjectText(event.text.text);
        case SDL_TEXTEDITING:
            // Compositions go to the receiver at once, while pointer events wait for the next
            // Update.
            if (ITextReceiver* receiver = TextReceiver()) receiver->OnComposition(event.edit.text);
            return;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            return HandleKey(event);
        default:
            return;
    }
}

void InputSystem::HandleFinger(const SDL_Event& event) {
    touchSeen_ = true;
    const int finger = FingerOf(event.tfinger.fingerId);
    const Vec2 window = Camera2D::WindowPixels();
    // SDL gives touches as shares of the window, from the top. In a window of 1000 x 500 pixels,
    // (0.25, 0.2) becomes (250, 400).
    const Vec2 position{event.tfinger.x * window.x, (1 - event.tfinger.y) * window.y};
    const TouchPhase phase = event.type == SDL_FINGERDOWN ? TouchPhase::Began
                             : event.type == SDL_FINGERUP ? TouchPhase::Ended
                                                          : TouchPhase::Moved;
    InjectPointer(finger, phase, position);
    // The number is given back after its last event is queued. A new touch may reuse it at once,
    // because events of one finger keep their order in the queue.
    if (phase == TouchPhase::Ended)
        std::erase_if(fingers_, [&](const auto& one) { return one.second == finger; });
}

void InputSystem::HandleKey(const SDL_Event& event) {
    const SDL_Keycode key = event.key.keysym.sym;
    if (key == SDLK_ESCAPE || key == SDLK_AC_BACK) {
        // Repeats of a held key would count as many steps back. Neither the press nor the release
        // goes on to a text receiver.
        if (event.type == SDL_KEYDOWN && !event.key.repeat) InjectBack();
        return;
    }
    if (event.type != SDL_KEYDOWN) return;
    const auto edit = EditKeyOf(event.key.keysym);
    // The first Enter may end the typing. A repeat of it would then find no receiver and go to the
    // cover as a second answer.
    const bool isHeldEnter = edit == EditKey::Enter && event.key.repeat;
    if (edit && !isHeldEnter) InjectKey(*edit, event.key.keysym.mod & KMOD_SHIFT);
}

// Over what can be clicked it is a hand.
void InputSystem::ShapeMousePointer() {
    const bool isHand = IsClickable(pointerPosition_);
    // mousePointer_ holds a cursor while the hand is shown and is null otherwise, so a cursor is
    // made or freed only on a change.
    if (isHand == (mousePointer_ != nullptr)) return;
    mousePointer_.reset(isHand ? SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND) : nullptr);
    SDL_SetCursor(isHand ? mousePointer_.get() : SDL_GetDefaultCursor());
}

void InputSystem::InjectBack() {
    // The message goes out now; the flag becomes backReleased_ for one frame at the next Update.
    backWaiting_ = true;
    base::Publish(DeviceButton{BackButton});
}

void InputSystem::InjectText(std::string_view text) {
    if (ITextReceiver* receiver = TextReceiver()) receiver->OnText(text);
}

void InputSystem::InjectKey(EditKey key, bool selecting) {
    // InputField answers Enter with EndEdit, which empties keyboard_ through ReleaseKeyboard. That
    // is why the receiver is looked up again below.
    if (ITextReceiver* receiver = TextReceiver()) receiver->OnEditKey(key, selecting);
    // What ends the typing answers, too. While an input method needs the key, it ends nothing.
    if (key == EditKey::Enter && !TextReceiver()) Cover::TakeEnterKey();
}

ITextReceiver* InputSystem::TextReceiver() const {
    Component* receiver = keyboard_.Get();
    return receiver ? dynamic_cast<ITextReceiver*>(receiver) : nullptr;
}

void InputSystem::TakeKeyboard(Component& receiver, const Rect& worldPlace) {
    // A receiver that already has the keyboard just moves the place of the suggestions.
    if (keyboard_.Get() != &receiver) {
        ITextReceiver* previous = TextReceiver();
        // The new holder is set before the old one is told, so a ReleaseKeyboard by the old one
        // during OnKeyboardLost does nothing to the new.
        keyboard_ = receiver;
        if (previous) previous->OnKeyboardLost();
        SDL_StartTextInput();
        // What an input method finished only after the last field was left is no text for this one.
        SDL_PumpEvents();
        // The flush reaches only what is in SDL's queue already, hence the pump before it.
        SDL_FlushEvents(SDL_TEXTEDITING, SDL_TEXTINPUT);
    }
    // Where the input method may open its list of suggestions.
    const SDL_Rect place{static_cast<int>(worldPlace.x),
                         static_cast<int>(Camera2D::WindowPixels().y - worldPlace.y - worldPlace.height),
                         static_cast<int>(worldPlace.width), static_cast<int>(worldPlace.height)};
    // SDL counts from the top here too: in a window 600 high, a place at y 100 with height 40 gets
    // y 460.
    SDL_SetTextInputRect(&place);
}

void InputSystem::ReleaseKeyboard(Component& receiver) {
    // One that has lost the keyboard already cannot take it from its new holder.
    if (keyboard_.Get() != &receiver) return;
    // Fetched first, because TextReceiver reads keyboard_, which is emptied next.
    ITextReceiver* previous = TextReceiver();
    keyboard_ = nullptr;
    SDL_StopTextInput();
    if (previous) previous->OnKeyboardLost();
}

void InputSystem::LeaveKeyboard(const Object* turnedTo) {
    Component* receiver = keyboard_.Get();
    // A press within the receiver's own object keeps the typing going; one elsewhere, or on
    // nothing, ends it.
    if (receiver && !(turnedTo && turnedTo->IsWithin(receiver->GetObject()))) ReleaseKeyboard(*receiver);
}

}  // namespace engine

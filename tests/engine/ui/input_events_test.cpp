/*
 * Checks the way from the window's events to the interface, with real SDL events instead of
 * injected input. Mouse and Key push an event into SDL's queue and run a frame, so that each is
 * handled before the next one comes. Ask builds a question with a button that Enter may press.
 * Several tests run extra frames first, because a control that has only just appeared does not
 * take a click yet.
 */
#include <SDL.h>

#include "base/message_broker.h"
#include "engine/draw/window.h"
#include "engine/ui/button.h"
#include "engine/ui/cover.h"
#include "engine/ui/input_field.h"
#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

// What the window reports, as SDL words it: y counts from the top.
class InputEventsTest : public UiTest {
  protected:
    void Mouse(Uint32 type, int x, int y) {
        // The event carries the window's id, as a real one does. Screen positions in the interface
        // count from the bottom, so y = 260 here is 1920 - 260 = 1660 there.
        SDL_Event event{.type = type};
        event.button = {.type = type,
                        .windowID = SDL_GetWindowID(app.GetWindow().Handle()),
                        .button = SDL_BUTTON_LEFT,
                        .x = x,
                        .y = y};
        SDL_PushEvent(&event);
        Frames(1);
    }
    void Key(SDL_Keycode key, Uint16 modifiers = 0, bool isHeld = false) {
        SDL_Event event{.type = SDL_KEYDOWN};
        // SDL marks the events it sends while a key is held down as repeats, which isHeld
        // imitates.
        event.key = {.type = SDL_KEYDOWN, .repeat = isHeld, .keysym = {.sym = key, .mod = modifiers}};
        SDL_PushEvent(&event);
        Frames(1);
    }
    Object& Ask(int& answers) {
        Object& question = Panel(canvas, "question", {}, {600, 600});
        Object& button = Panel(question, "OK");
        // The subscription belongs to the question and ends with it. The counter is held by
        // reference and has to outlive the question.
        question.Subscriptions() += button.Add<Button>().Clicks().Subscribe([&](auto&) { ++answers; });
        // Enter presses the button that the cover names as its answer.
        question.Add<Cover>().SetAnswer(button.Need<Button>());
        return question;
    }
};

TEST_F(InputEventsTest, TheMouseClicksWhereItPoints) {
    Object& object = Panel(canvas, "button", {200, 700});
    int clicks = 0;
    object.Subscriptions() += object.Add<Button>().Clicks().Subscribe([&](auto&) { ++clicks; });
    Frames(20);
    // The panel is 200 to the right of and 700 above the middle of the screen at (540, 960): (740,
    // 1660), or 260 from the top.
    Mouse(SDL_MOUSEBUTTONDOWN, 740, 260);
    Mouse(SDL_MOUSEBUTTONUP, 740, 260);
    EXPECT_EQ(clicks, 1);
}

TEST_F(InputEventsTest, AMouseThatComesBackWithoutItsButtonEndsThePress) {
    Object& object = Panel(canvas, "button", {200, 700});
    int clicks = 0;
    object.Subscriptions() += object.Add<Button>().Clicks().Subscribe([&](auto&) { ++clicks; });
    Mouse(SDL_MOUSEBUTTONDOWN, 740, 260);
    // A motion event whose button state is left at zero: the button was let go where the window
    // did not hear of it. The press has to end here, and the late release must not click.
    SDL_Event moved{.type = SDL_MOUSEMOTION};
    moved.motion.windowID = SDL_GetWindowID(app.GetWindow().Handle());
    SDL_PushEvent(&moved);
    Frames(2);
    EXPECT_TRUE(app.Input().Touches().empty());
    Mouse(SDL_MOUSEBUTTONUP, 740, 260);
    EXPECT_EQ(clicks, 0);
}

TEST_F(InputEventsTest, WhoTouchesTheScreenAndClicksAtOnceCanGoOn) {
    Object& object = Panel(canvas, "button", {200, 700});
    int clicks = 0;
    object.Subscriptions() += object.Add<Button>().Clicks().Subscribe([&](auto&) { ++clicks; });
    const auto touch = [this](Uint32 type) {
        SDL_Event event{.type = type};
        SDL_PushEvent(&event);
        Frames(1);
    };
    touch(SDL_FINGERDOWN);
    Mouse(SDL_MOUSEBUTTONDOWN, 740, 260);
    Mouse(SDL_MOUSEBUTTONUP, 740, 260);
    touch(SDL_FINGERUP);
    Frames(20);
    Mouse(SDL_MOUSEBUTTONDOWN, 740, 260);
    Mouse(SDL_MOUSEBUTTONUP, 740, 260);
    // One click in all, although the mouse clicked twice: the one made after the finger has gone
    // and some frames have passed counts.
    EXPECT_EQ(clicks, 1);
}

TEST_F(InputEventsTest, KeysEditTheFieldAndEscapeMeansBack) {
    Object& object = Panel(canvas, "field");
    auto& field = object.Add<InputField>();
    int backs = 0;
    object.Subscriptions() += base::Receive<DeviceButton>().Subscribe([&](auto&) { ++backs; });
    Tap(object);
    SDL_Event typed{.type = SDL_TEXTINPUT};
    SDL_strlcpy(typed.text.text, "한글", sizeof typed.text.text);
    SDL_PushEvent(&typed);
    Frames(1);
    Key(SDLK_a, KMOD_LCTRL);
    Key(SDLK_c, KMOD_LCTRL);
    // End drops the selection made by Ctrl+A. Without it the paste would replace the text and not
    // double it.
    Key(SDLK_END);
    Key(SDLK_v, KMOD_LCTRL);
    EXPECT_EQ(field.Content(), "한글한글");
    Key(SDLK_ESCAPE);
    EXPECT_EQ(backs, 1);
}

TEST_F(InputEventsTest, EnterAnswersTheFrontQuestionWhereAFingerCould) {
    int behind = 0, front = 0;
    Ask(behind);
    Object& question = Ask(front);
    Key(SDLK_RETURN);
    EXPECT_EQ(front, 0) << "nobody has read it yet";
    Frames(50);
    Key(SDLK_RETURN);
    Frames(50);
    // A held key repeats itself, and one long press must not answer a second time.
    Key(SDLK_RETURN, KMOD_NONE, true);
    EXPECT_EQ(front, 1);
    // The panel hides the button without being a question itself. A finger could not reach the
    // button, so Enter may not either.
    Object& blind = Panel(canvas, "blind", {}, {900, 900});
    Key(SDLK_RETURN);
    EXPECT_EQ(front, 1);
    blind.Destroy();
    question.Destroy();
    Frames(50);
    Key(SDLK_RETURN);
    EXPECT_EQ(front, 1);
    // With the front question gone, Enter goes to the one behind it.
    EXPECT_EQ(behind, 1);
}

TEST_F(InputEventsTest, EnterAnswersWithWhatWasTypedAndACoverInterrupts) {
    int answers = 0;
    auto& field = Panel(Ask(answers), "field", {0, 200}).Add<InputField>();
    Frames(50);
    field.BeginEdit();
    field.OnComposition("안");
    Key(SDLK_RETURN);
    // While a syllable is being composed, Enter belongs to the input method. Once OnText has
    // delivered the syllable, the same key answers the question, even though the field is still
    // being edited.
    EXPECT_EQ(answers, 0) << "the input method needs it";
    field.OnText("안");
    Key(SDLK_RETURN);
    EXPECT_EQ(answers, 1);
    field.BeginEdit();
    Panel(canvas, "message").Add<Cover>();
    // The cover has taken the edit away from the field, so this text must not arrive.
    app.Input().InjectText("녕");
    EXPECT_EQ(field.Content(), "안");
}

TEST_F(InputEventsTest, ThePointerTellsWhatCanBeClicked) {
    Object& object = Panel(canvas, "button");
    auto& button = object.Add<Button>();
    const Vec2 place = object.GetTransform().WorldPosition();
    EXPECT_TRUE(app.Input().IsClickable(place));
    EXPECT_FALSE(app.Input().IsClickable(place + Vec2{200, 0}));
    button.SetInteractable(false);
    // The place is the same, but a button that refuses clicks must not look clickable.
    EXPECT_FALSE(app.Input().IsClickable(place));
}

}  // namespace
}  // namespace engine

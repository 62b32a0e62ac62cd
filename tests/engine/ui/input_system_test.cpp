/*
 * Checks how touches become presses, clicks, drags and drops, and which object gets them. Touches
 * are sent to the input system at positions on the screen; Recorder writes down each call that
 * reaches its object, and Taken hands over the list and empties it, so a test can compare one
 * stretch of a gesture at a time. Buttons are tested by counting clicks, which also depend on how
 * long a control has been visible and on the series of taps a tap belongs to. The last tests cover
 * shapes on the map, which are reached through a camera and not through a canvas.
 */
#include "engine/ui/input_system.h"

#include "base/message_broker.h"
#include "engine/ui/button.h"
#include "engine/ui/camera.h"
#include "engine/ui/shape_collider.h"
#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class PointerTest : public UiTest {
  protected:
    // Writes down what reaches its object.
    class Recorder : public Component,
                     public IPointerDown,
                     public IPointerUp,
                     public IPointerClick,
                     public IPointerDrag,
                     public IPointerDrop {
      public:
        void OnPointerDown(PointerEvent&) override { Note("down"); }
        // A canceled gesture also arrives as a release, so the note tells the two apart.
        void OnPointerUp(PointerEvent& event) override { Note(event.canceled ? "canceled" : "up"); }
        void OnPointerClick(PointerEvent&) override { Note("click"); }
        void OnBeginDrag(PointerEvent& event) override {
            // Kept so that a test can check that the drag reports where the finger went down and
            // not where the threshold was passed.
            pressPosition = event.pressPosition;
            Note("begin");
        }
        void OnDrag(PointerEvent&) override { Note("drag"); }
        void OnEndDrag(PointerEvent& event) override { Note(event.canceled ? "end canceled" : "end"); }
        void OnDrop(PointerEvent& event) override { Note("drop of " + event.dragged->Name()); }
        Vec2 pressPosition;

      private:
        void Note(const std::string& what) { calls.push_back(GetObject().Name() + " " + what); }
    };

    std::vector<std::string> Taken() { return std::exchange(calls, {}); }
    // Static because the recorders have no pointer to the fixture. It therefore outlives a test,
    // and SetUp has to clear it.
    static inline std::vector<std::string> calls;
    void SetUp() override { calls.clear(); }
};

TEST_F(PointerTest, AParentHearsWhatHitsItsChildren) {
    Object& item = Panel(canvas, "item");
    item.Add<Recorder>();
    // The picture handles no events and lies beside its parent, so only the way up through the
    // tree can bring the tap to the item.
    Panel(item, "picture", {200, 0});
    Tap(item.GetTransform().WorldPosition() + Vec2{200, 0});
    EXPECT_THAT(Taken(), ElementsAre("item down", "item up", "item click"));
}

TEST_F(PointerTest, ADragBeginsBehindTheThresholdGoesOnWithoutMovementAndEndsTheClick) {
    Object& item = Panel(canvas, "item");
    auto& recorder = item.Add<Recorder>();
    const Vec2 at = item.GetTransform().WorldPosition();
    Touch(TouchPhase::Began, at);
    // 18 is still within the threshold, so nothing is told. The move to 30 begins the drag.
    Touch(TouchPhase::Moved, at + Vec2{18, 0});
    EXPECT_THAT(Taken(), ElementsAre("item down"));
    Touch(TouchPhase::Moved, at + Vec2{30, 0});
    // The finger rests, yet a drag is told in this frame too, which is the second one in the list
    // below.
    Frames(1);
    // The finger is back where it started, but a press that became a drag no longer clicks.
    Touch(TouchPhase::Ended, at);
    EXPECT_THAT(Taken(), ElementsAre("item begin", "item drag", "item drag", "item up", "item end"));
    EXPECT_EQ(recorder.pressPosition, at);
}

TEST_F(PointerTest, WhatLiesUnderTheDraggedObjectGetsTheDrop) {
    Object& cell = Panel(canvas, "cell", {300, 0});
    cell.Add<Recorder>();
    Object& item = Panel(canvas, "item");
    item.Add<Recorder>();
    const Vec2 from = item.GetTransform().WorldPosition(), to = cell.GetTransform().WorldPosition();
    Touch(TouchPhase::Began, from);
    Touch(TouchPhase::Moved, to);
    // The item now lies over the cell, as it does when it follows the finger. The search for the
    // drop has to look past it.
    item.GetTransform().SetWorldPosition(to);
    Taken();
    Touch(TouchPhase::Ended, to);
    // The order matters to handlers: the drop comes before the end of the drag, so whoever ends it
    // can already know whether it was accepted.
    EXPECT_THAT(Taken(), ElementsAre("item up", "cell drop of item", "item end"));
}

TEST_F(PointerTest, TheGestureEndsWithACancelWhenItsObjectDisappearsOrTheWindowLosesFocus) {
    Object& item = Panel(canvas, "item");
    item.Add<Recorder>();
    const Vec2 at = item.GetTransform().WorldPosition();
    Touch(TouchPhase::Began, at);
    item.SetActive(false);
    Frames(1);
    item.SetActive(true);
    // The object is back, but its gesture was canceled in the frame before, so this release tells
    // it nothing more.
    Touch(TouchPhase::Ended, at);
    EXPECT_THAT(Taken(), ElementsAre("item down", "item canceled"));

    Touch(TouchPhase::Began, at);
    Touch(TouchPhase::Moved, at + Vec2{50, 0});
    Taken();
    app.SendFocus(false);
    Frames(2);
    // Press and drag are closed one after the other, both marked as canceled, and the touch itself
    // is gone as well.
    EXPECT_THAT(Taken(), ElementsAre("item canceled", "item end canceled"));
    EXPECT_THAT(app.Input().Touches(), IsEmpty());
}

TEST_F(PointerTest, ADestroyedObjectIsNotCalledAgain) {
    Object& item = Panel(canvas, "item");
    item.Add<Recorder>();
    const Vec2 at = item.GetTransform().WorldPosition();
    Touch(TouchPhase::Began, at);
    Touch(TouchPhase::Moved, at + Vec2{50, 0});
    Taken();
    item.Destroy();
    // The input system has to forget the destroyed object; otherwise these touches would call into
    // it.
    Touch(TouchPhase::Moved, at);
    Touch(TouchPhase::Ended, at);
    EXPECT_THAT(Taken(), IsEmpty());
}

TEST_F(PointerTest, OnlyOneFingerDragsAtATime) {
    Object& a = Panel(canvas, "a");
    a.Add<Recorder>();
    Object& b = Panel(canvas, "b", {300, 0});
    b.Add<Recorder>();
    const Vec2 way{50, 0}, atA = a.GetTransform().WorldPosition(), atB = b.GetTransform().WorldPosition();
    Touch(TouchPhase::Began, atA, 0);
    Touch(TouchPhase::Began, atB, 1);
    Touch(TouchPhase::Moved, atA + way, 0);
    Taken();
    Touch(TouchPhase::Moved, atB + way, 1);
    // The second finger begins no drag. The one note comes from the first finger, which rests and
    // is still told in each frame.
    EXPECT_THAT(Taken(), ElementsAre("a drag"));
}

TEST_F(PointerTest, AQuickTapIsSeenAsPressAndReleaseInDifferentFrames) {
    const Vec2 at{10, 10};
    // Two whole taps arrive before a single frame has run. The system has to spread their phases
    // over the frames, or code that looks once per frame would miss the press.
    for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended, TouchPhase::Began, TouchPhase::Ended})
        app.Input().InjectPointer(0, phase, at);
    std::vector<TouchPhase> phases;
    for (int i = 0; i < 6; ++i) {
        Frames(1);
        // The type needs its namespace here, because the fixture's own Touch method hides it.
        for (const engine::Touch& touch : app.Input().Touches()) phases.push_back(touch.phase);
    }
    EXPECT_THAT(phases,
                ElementsAre(TouchPhase::Began, TouchPhase::Ended, TouchPhase::Began, TouchPhase::Ended));
}

TEST_F(PointerTest, ButtonsClickOnlyWhenTheyMay) {
    Object& group = Panel(canvas, "group", {}, {400, 400});
    auto& locks = group.Add<CanvasGroup>();
    Object& object = Panel(group, "button");
    auto& button = object.Add<Button>();
    int clicks = 0;
    const base::Subscription counting = button.Clicks().Subscribe([&](auto&) { ++clicks; });
    // Each entry switches one condition off and on again. Off must stop the click and on must
    // bring it back, so no entry leaves a trace for the next.
    const struct {
        const char* what;
        std::function<void(bool)> set;
    } ways[] = {
        {"interactable", [&](bool on) { button.SetInteractable(on); }},
        {"group interactable", [&](bool on) { locks.SetInteractable(on); }},
        {"group hit by rays", [&](bool on) { locks.SetBlocksRaycasts(on); }},
        {"component enabled", [&](bool on) { button.SetEnabled(on); }},
        {"object active", [&](bool on) { object.SetActive(on); }},
        {"canvas raycaster", [&](bool on) { canvas.Get<Canvas>()->SetRaycaster(on); }},
        {"scale", [&](bool on) { group.GetTransform().SetScale(on ? 1.0f : 0.0f); }},
    };
    const Vec2 at = object.GetTransform().WorldPosition();
    for (const auto& way : ways) {
        clicks = 0;
        way.set(false);
        Tap(at);
        EXPECT_EQ(clicks, 0) << way.what;
        way.set(true);
        // The button counts as newly appeared after some of these changes, so it gets time to be
        // seen before the second tap.
        Frames(20);
        Tap(at);
        EXPECT_EQ(clicks, 1) << way.what;
    }
}

// A button that does something, and counts how often.
struct Counted {
    // The callback holds a pointer to this object, so a Counted must stay where it was built. The
    // subscriptions are declared after the counter and so are destroyed before it.
    explicit Counted(Object& object, std::function<void()> action = {}) {
        subscriptions += object.Add<Button>().Clicks().Subscribe([this, action](base::Unit) {
            ++clicks;
            if (action) action();
        });
    }
    int clicks = 0;
    base::SubscriptionBag subscriptions;
};

TEST_F(PointerTest, ASeriesOfQuickTapsBelongsToTheControlOnWhichItBegan) {
    Object& sell = Panel(canvas, "sell");
    Object& free = Panel(canvas, "free");
    // Both panels lie in the same place, with the free one in front. It hides itself on its click,
    // so the next taps of a hasty player hit sell.
    const Counted sold(sell), freed(free, [&] { free.SetActive(false); });
    Tap(free);
    // The taps go on for 120 frames, far longer than the pause of 20 that ends the series below.
    // What counts is the gap between taps and not the time since the first one.
    for (int i = 0; i < 20; ++i) {
        TapHastily(sell.GetTransform().WorldPosition());
        Frames(6);
    }
    EXPECT_EQ(sold.clicks, 0);
    Frames(20);
    for (int i = 0; i < 5; ++i) TapHastily(sell.GetTransform().WorldPosition());
    EXPECT_EQ(sold.clicks, 5) << "his own series counts";
}

TEST_F(PointerTest, AControlTakesClicksWhenItHasBeenSeenForAMoment) {
    Object& object = Panel(canvas, "button");
    Object& cover = Panel(canvas, "cover", {}, {300, 300});
    Counted button(object);
    const Vec2 at = object.GetTransform().WorldPosition();
    // In each entry the first function brings about the state before, and the second makes the
    // button reachable or new. A tap right after that must be ignored, and one after 30 frames
    // must count.
    const struct {
        const char* what;
        std::function<void()> before, now;
    } ways[] = {
        {"uncovered", [&] { cover.SetActive(true); }, [&] { cover.SetActive(false); }},
        {"appeared", [&] { object.SetActive(false); }, [&] { object.SetActive(true); }},
        {"slid in", [&] { object.GetTransform().SetPosition({300, 0}); },
         [&] { object.GetTransform().SetPosition({0, 0}); }},
        {"changed its meaning", [] {}, [&] { object.AppearAnew(); }},
    };
    for (const auto& way : ways) {
        way.before();
        Frames(30);
        way.now();
        TapHastily(at);
        // Taking the count also sets it back to 0, so each check stands for one tap.
        EXPECT_EQ(std::exchange(button.clicks, 0), 0) << way.what;
        Frames(30);
        TapHastily(at);
        EXPECT_EQ(std::exchange(button.clicks, 0), 1) << way.what;
    }
}

TEST_F(PointerTest, WhatPaysIsDoneOnceByADoubleClickAndByTwoFingers) {
    Object& object = Panel(canvas, "pay");
    // The action ends the series itself, so further taps of the same series do nothing.
    const Counted pay(object, [&] { app.Input().EndSeries(); });
    const Vec2 at = object.GetTransform().WorldPosition();
    Tap(at);
    TapHastily(at);
    TapHastily(at);
    // Three taps, one payment: the two hasty ones still belong to the series that the first one
    // ended.
    EXPECT_EQ(pay.clicks, 1);
    Frames(20);
    // Both fingers are down before either is lifted, so each could click on its own. The first
    // release pays and the second must not: 1 + 1 = 2.
    Touch(TouchPhase::Began, at, 0);
    Touch(TouchPhase::Began, at, 1);
    Touch(TouchPhase::Ended, at, 0);
    Touch(TouchPhase::Ended, at, 1);
    EXPECT_EQ(pay.clicks, 2);
}

TEST_F(PointerTest, ASlipClicksWhatWasPressedAndAnythingMoreDragsIt) {
    Object& neighbour = Panel(canvas, "neighbour", {100, 0});
    neighbour.Add<Recorder>();
    Object& item = Panel(canvas, "item");
    item.Add<Recorder>();
    // Close to the item's side, so that a slip ends nearer to the neighbour: 19 further on, the
    // finger is 64 from the middle of the item and 36 from that of the neighbour.
    const Vec2 edge = item.GetTransform().WorldPosition() + Vec2{45, 0};
    Frames(30);
    for (const float way : {1.0f, 8.0f, 19.0f, 21.0f, 60.0f}) {
        Frames(30);
        // As a slow machine gets it: all within one frame.
        app.Input().InjectPointer(0, TouchPhase::Began, edge);
        app.Input().InjectPointer(0, TouchPhase::Moved, edge + Vec2{way, 0});
        app.Input().InjectPointer(0, TouchPhase::Ended, edge + Vec2{way, 0});
        Frames(3);
        // Below the threshold the item gets its click wherever the finger ends, and the neighbour
        // hears nothing. Beyond it the same movement is a drag that ends in a drop on the
        // neighbour.
        if (way < InputSystem::DragThreshold)
            EXPECT_THAT(Taken(), ElementsAre("item down", "item up", "item click")) << way;
        else
            EXPECT_THAT(Taken(), ElementsAre("item down", "item begin", "item drag", "item up",
                                             "neighbour drop of item", "item end"))
                << way;
    }
}

TEST_F(PointerTest, WhatComesBetweenTakesTheClickAway) {
    Object& item = Panel(canvas, "item");
    item.Add<Recorder>();
    Frames(30);
    Touch(TouchPhase::Began, item.GetTransform().WorldPosition());
    // The panel appears under the resting finger, so the release no longer meets the item. The
    // press still ends in an ordinary release, but without a click.
    Panel(canvas, "question", {}, {300, 300});
    Frames(1);
    Touch(TouchPhase::Ended, item.GetTransform().WorldPosition());
    EXPECT_THAT(Taken(), ElementsAre("item down", "item up"));
}

TEST_F(PointerTest, APressedButtonThatIsHiddenComesBackInItsOwnSize) {
    Object& object = Panel(canvas, "button");
    object.Add<Button>();
    Frames(20);
    Touch(TouchPhase::Began, object.GetTransform().WorldPosition());
    Frames(3);
    // A pressed button shrinks. Hiding it stops the way back, so the size has to be restored at
    // once, or it would come back too small.
    EXPECT_LT(object.GetTransform().Scale().x, 1);
    object.SetActive(false);
    EXPECT_EQ(object.GetTransform().Scale(), Vec2(1, 1));
}

TEST_F(PointerTest, ASquareFindsEachComponentOnceNearestFirst) {
    Object& far = Panel(canvas, "far", {90, 0});
    Object& near = Panel(canvas, "near", {-20, 0});
    Object& dragged = Panel(canvas, "dragged");
    for (Object* object : {&far, &near, &dragged}) object->Add<Recorder>();
    std::vector<std::string> names;
    for (Recorder* one :
         app.Input().RaycastSquare<Recorder>(canvas.GetTransform().WorldPosition(), 100, &dragged))
        names.push_back(one->GetObject().Name());
    EXPECT_THAT(names, ElementsAre("near", "far"));
}

TEST_F(PointerTest, AMaskHidesFromTheFingerWhatItHidesFromTheEye) {
    Object& window = Panel(canvas, "window", {}, {100, 100});
    window.Add<RectMask>();
    Panel(window, "long", {}, {100, 600});
    const Vec2 center = canvas.GetTransform().WorldPosition();
    EXPECT_EQ(app.Input().ObjectAt(center)->Name(), "long");
    // The child is 600 high and reaches 300 above the middle, so without the mask it would be hit
    // here. The mask shows only the 100 of its window.
    EXPECT_EQ(app.Input().ObjectAt(center + Vec2{0, 200}), nullptr);
}

TEST_F(PointerTest, TheBackKeyIsANamedMessage) {
    std::vector<std::string> names;
    const auto listening = base::Receive<DeviceButton>().Subscribe(
        [&](const DeviceButton& button) { names.emplace_back(button.name); });
    app.Input().InjectBack();
    EXPECT_THAT(names, ElementsAre(BackButton));
}

// Counts presses and releases, so a test can tell which of several shapes got a gesture.
class Mark : public Component, public IShapePointer {
  public:
    void OnShapePress(Vec2) override { ++presses; }
    void OnShapeRelease(Vec2) override { ++releases; }
    int presses = 0, releases = 0;
};

TEST_F(PointerTest, OnlyTheFrontShapeOfTheMapGetsTheGesture) {
    Object& root = app.PersistentScene().Root();
    // Without a camera a touch has no place on the map. This one stands at the origin, so the
    // middle of the screen meets both shapes there.
    root.AddChild("camera").Add<Camera2D>();
    // The return type is spelled out because a lambda would otherwise return a copy of the object
    // and not a reference.
    const auto add = [&](const char* name, int depth) -> Object& {
        Object& object = root.AddChild(name);
        object.Add<ShapeCollider>().SetDepth(depth);
        object.Add<Mark>();
        return object;
    };
    Object& mark = add("mark", 100);
    Object& house = add("house", 0);
    const Vec2 middle{540, 960};
    Tap(middle);
    EXPECT_EQ(mark.Get<Mark>()->presses, 1);
    EXPECT_EQ(mark.Get<Mark>()->releases, 1);
    // The greater depth is in front and takes the gesture alone.
    EXPECT_EQ(house.Get<Mark>()->presses, 0);
    Touch(TouchPhase::Began, middle);
    Touch(TouchPhase::Ended, middle + Vec2{300, 0});
    EXPECT_EQ(mark.Get<Mark>()->releases, 1) << "let go beside it";
}

TEST(ShapeCollider, KnowsItsOutline) {
    Scene scene("Test");
    Object& object = scene.Root().AddChild("shape");
    // Away from the origin, so that the checks also show that the outline is placed where the
    // object is.
    object.GetTransform().SetPosition({1000, 0});
    auto& shape = object.Add<ShapeCollider>();
    shape.SetCircle(50);
    // The distance from the middle is about 49.5 for (35, 35) and about 63.6 for (45, 45). The
    // second point lies within the square around the circle but outside the circle.
    EXPECT_TRUE(shape.Contains({1035, 35}));
    EXPECT_FALSE(shape.Contains({1045, 45}));
    shape.SetPolygon({{0, 0}, {100, 0}, {100, 100}, {50, 20}, {0, 100}});
    EXPECT_TRUE(shape.Contains({1010, 60}));
    // The fourth corner cuts into the shape from above. At height 60 the gap runs from x = 25 to x
    // = 75, so 10 is inside and 50 is not.
    EXPECT_FALSE(shape.Contains({1050, 60})) << "the notch";
    EXPECT_EQ(shape.Bounds(), Rect(1000, 0, 100, 100));
    object.SetActive(false);
    // An inactive object has no extent, although its polygon is still set.
    EXPECT_TRUE(shape.Bounds().Empty());
}

}  // namespace
}  // namespace engine

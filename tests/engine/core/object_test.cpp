/*
 * Pins down the life of objects and components in a scene: which hooks run, in what order, and
 * what happens when a hook switches, destroys or adds objects in the middle of a pass. Recorder
 * writes each hook into the shared list calls, and TakeCalls hands that list over and empties it,
 * so an expectation sees just what happened since the last one. Frame runs the scene's passes in a
 * fixed order, with the freeing of destroyed objects last. The later tests cover subscriptions,
 * sibling order and lookup by path.
 */
#include "engine/core/object.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/core/scene.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Shared by the recorders of all objects, which is what makes the order between objects visible.
// It outlives a test, so the fixture clears it.
std::vector<std::string> calls;
std::vector<std::string> TakeCalls() {
    // The exchange leaves an empty list behind; a plain copy would make the next expectation see
    // old calls again.
    return std::exchange(calls, {});
}

// Writes down its hooks, and does what a test wants in one of them.
class Recorder : public Component {
  public:
    void Construct(base::Container&) override { Note("construct"); }
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("enabled"); }
    void OnStart() override { Note("start"); }
    void OnUpdate() override { Note("update"); }
    void OnLateUpdate() override { Note("late"); }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }
    // No fixed update is asked for or recorded, so the lists below never mention one.
    FrameCalls Calls() const override { return {.update = true, .lateUpdate = true}; }

    std::string reactsTo;
    std::function<void()> reaction;

  private:
    // The hook is written down before the reaction runs, so it stays in the list even when the
    // reaction throws, and whatever the reaction sets off is listed after it.
    void Note(const std::string& hook) {
        calls.push_back(GetObject().Name() + " " + hook);
        if (hook == reactsTo) reaction();
    }
};

// The recorder is filled in before it is attached because attaching to a shown object runs
// construct, created and enabled at once. With Add the reaction would be set too late for those
// hooks. The object owns the recorder; the reference returned is only borrowed.
Recorder& Reacting(Object& object, std::string hook, std::function<void()> reaction) {
    auto recorder = std::make_unique<Recorder>();
    recorder->reactsTo = std::move(hook);
    recorder->reaction = std::move(reaction);
    return static_cast<Recorder&>(object.Attach(std::move(recorder)));
}

class ObjectTest : public testing::Test {
  protected:
    ObjectTest() { calls.clear(); }
    // Objects destroyed in any of the passes stay in memory until the last call, so references
    // taken before Frame to such objects must not be used after it.
    void Frame() {
        scene.FixedUpdate();
        scene.StartAndUpdate();
        scene.LateUpdate();
        scene.FreeDestroyed();
    }
    Scene scene{"Test"};
    Object& root = scene.Root();
};

TEST_F(ObjectTest, AHiddenObjectIsInjectedAtOnceButCreatedWhenFirstShown) {
    Object& a = root.AddChild("a");
    a.SetActive(false);
    // Injection does not wait for the object to be shown, but created and enabled do. Start waits
    // for the next frame. Created and start come once in a life, so hiding and showing again
    // brings only disabled and enabled.
    a.Add<Recorder>();
    EXPECT_THAT(TakeCalls(), ElementsAre("a construct"));
    a.SetActive(true);
    EXPECT_THAT(TakeCalls(), ElementsAre("a created", "a enabled"));
    Frame();
    EXPECT_THAT(TakeCalls(), ElementsAre("a start", "a update", "a late"));
    a.SetActive(false);
    a.SetActive(true);
    EXPECT_THAT(TakeCalls(), ElementsAre("a disabled", "a enabled"));
    Frame();
    EXPECT_THAT(TakeCalls(), ElementsAre("a update", "a late"));
}

TEST_F(ObjectTest, ChildrenKeepTheirOwnSwitchBelowAHiddenParent) {
    Object& parent = root.AddChild("parent");
    Object& on = parent.AddChild("on");
    Object& off = parent.AddChild("off");
    on.Add<Recorder>();
    off.Add<Recorder>();
    off.SetActive(false);
    TakeCalls();
    // Hiding the parent changes what is active in the tree, not the child's own switch. That is
    // how "on" comes back with the parent while "off" stays hidden and gets no hooks.
    parent.SetActive(false);
    EXPECT_TRUE(on.ActiveSelf());
    EXPECT_FALSE(on.ActiveInTree());
    parent.SetActive(true);
    EXPECT_THAT(TakeCalls(), ElementsAre("on disabled", "on enabled"));
}

TEST_F(ObjectTest, ABuiltTreeMaySwitchItselfOffWhileItIsInjected) {
    Object& a = root.AddChild("a");
    // Hold puts injection off while the tree is being built; Release then does it for the whole
    // tree. Although a switches itself off during its own construct, b is still constructed, and
    // neither of them is created.
    a.Hold();
    Reacting(a, "construct", [&] { a.SetActive(false); });
    a.AddChild("b").Add<Recorder>();
    EXPECT_THAT(TakeCalls(), IsEmpty());
    a.Release(scene.Container());
    EXPECT_THAT(TakeCalls(), ElementsAre("a construct", "b construct"));
}

TEST_F(ObjectTest, AHookSeesTheWholeTreeAsItWillBe) {
    Object& parent = root.AddChild("parent");
    parent.SetActive(false);
    bool found = false;
    // The whole branch counts as active before the first created hook runs. If objects were
    // switched on one by one, the parent's hook would not find its child yet.
    Reacting(parent, "created", [&] { found = scene.FindActive("child") != nullptr; });
    parent.AddChild("child");
    parent.SetActive(true);
    EXPECT_TRUE(found);
}

TEST_F(ObjectTest, SwitchingOffInTheMiddleOfSwitchingOnLeavesNobodyHalfAwake) {
    Object& parent = root.AddChild("parent");
    parent.SetActive(false);
    // The parent's enabled hook runs before the child has had its turn. Switching off there has to
    // call off the rest, so the child gets neither created nor enabled, and the frame afterwards
    // starts nobody.
    Reacting(parent, "enabled", [&] { parent.SetActive(false); });
    parent.AddChild("child").Add<Recorder>();
    TakeCalls();
    parent.SetActive(true);
    EXPECT_THAT(TakeCalls(), ElementsAre("parent created", "parent enabled", "parent disabled"));
    Frame();
    EXPECT_THAT(TakeCalls(), IsEmpty());
}

TEST_F(ObjectTest, DestroyedIsDeadAtOnceAndFreedLater) {
    Object& a = root.AddChild("a");
    Ref<Recorder> component = a.Add<Recorder>();
    Ref<Object> object = a;
    TakeCalls();
    // Destroy runs the last hooks, takes the object out of its parent and empties every Ref to it
    // before it returns. The memory stays until FreeDestroyed, which is why a can still be read
    // through the plain reference below.
    a.Destroy();
    EXPECT_THAT(TakeCalls(), ElementsAre("a disabled", "a destroyed"));
    EXPECT_FALSE(object);
    EXPECT_FALSE(component);
    EXPECT_EQ(root.ChildCount(), 0u);
    EXPECT_EQ(a.Name(), "a");  // still readable for whoever is in the middle of a call
    Frame();
    EXPECT_THAT(TakeCalls(), IsEmpty());
}

TEST_F(ObjectTest, AnUpdateMayDestroyItselfAndOthersAndMakeNewOnes) {
    Object& a = root.AddChild("a");
    Object& b = root.AddChild("b");
    // Both objects start before either updates. Then a's update destroys b before b's turn, so "b
    // update" is missing. The new c is started within the same frame and gets its late update, but
    // its first update must wait for the next one.
    Reacting(a, "update", [&] {
        a.Destroy();
        b.Destroy();
        root.AddChild("c").Add<Recorder>();
    });
    b.Add<Recorder>();
    TakeCalls();
    Frame();
    // What an update makes starts before it is drawn.
    EXPECT_THAT(TakeCalls(),
                ElementsAre("a start", "b start", "a update", "a disabled", "a destroyed", "b disabled",
                            "b destroyed", "c construct", "c created", "c enabled", "c start", "c late"));
}

TEST_F(ObjectTest, AFailingHookStopsNobodyElse) {
    // The exception is caught around the single hook and does not leave Frame. The failing object
    // is not switched off either: it still gets its late update.
    Reacting(root.AddChild("a"), "update", [] { throw std::runtime_error("broken on purpose"); });
    root.AddChild("b").Add<Recorder>();
    TakeCalls();
    Frame();
    EXPECT_THAT(TakeCalls(), ElementsAre("a start", "b start", "a update", "b update", "a late", "b late"));
}

TEST_F(ObjectTest, ADestroyedTreeEndsItsSubscriptions) {
    base::Subject<int> source;
    int received = 0;
    Object& a = root.AddChild("a");
    a.SetActive(false);
    a.AddChild("b").Subscriptions() += source.Subscribe([&](int value) { received += value; });
    source.Emit(1);  // hidden objects still listen
    a.Destroy();
    // The value tells the cases apart: 1 came while the tree was hidden but alive, and a
    // subscription that survived Destroy would bring the sum to 11.
    source.Emit(10);
    EXPECT_EQ(received, 1);
}

TEST_F(ObjectTest, SiblingsMoveToAnyPlace) {
    for (const char* name : {"a", "b", "c", "d"}) root.AddChild(name);
    const auto order = [&] {
        std::string names;
        for (size_t i = 0; i < root.ChildCount(); ++i) names += root.Child(i).Name();
        return names;
    };
    // The index is the place after the move, with the object itself already taken out: a goes from
    // 0 to 2 and gives b, c, a, d.
    root.Child(0).SetSiblingIndex(2);
    EXPECT_EQ(order(), "bcad");
    root.Child(2).SetSiblingIndex(0);
    EXPECT_EQ(order(), "abcd");
    // The front is the end of the list, so b goes behind d.
    root.Child(1).MoveToFront();
    EXPECT_EQ(order(), "acdb");
    // An object below itself would make a loop in the tree, so this is refused.
    EXPECT_THROW(root.Child(0).SetParent(root.Child(0)), std::logic_error);
}

TEST_F(ObjectTest, PathsFindHiddenObjects) {
    Object& panel = root.AddChild("Panel");
    Object& title = panel.AddChild("Title");
    panel.SetActive(false);
    // A path leaves out the root's name. FindChild follows it step by step from the object it is
    // called on, so "Title" alone finds nothing there, whereas FindDescendant looks at any depth.
    // Both see hidden objects; FindActive does not.
    EXPECT_EQ(title.Path(), "Panel/Title");
    EXPECT_EQ(root.FindChild("Panel/Title"), &title);
    EXPECT_EQ(root.FindDescendant("Title"), &title);
    EXPECT_EQ(root.FindChild("Title"), nullptr);
    EXPECT_EQ(scene.FindActive("Title"), nullptr);
}

}  // namespace
}  // namespace engine

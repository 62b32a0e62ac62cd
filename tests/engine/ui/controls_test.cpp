#include "engine/core/template.h"
#include "engine/ui/animator.h"
#include "engine/ui/input_field.h"
#include "engine/ui/object_pool.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"
#include "tests/engine/ui/ui_test.h"

namespace engine {
namespace {

using testing::ElementsAre;

using ControlsTest = UiTest;

TEST_F(ControlsTest, AFieldCountsItsLimitAsOtherDevicesDo) {
    auto& field = Panel(canvas, "field").Add<InputField>();
    const struct {
        int limit;
        const char *typed, *kept;
    } cases[] = {
        {3, "가나다라", "가나다"},      {3, "a😀b", "a😀"}, {2, "a😀", "a"}, {0, "any length", "any length"},
        {20, "one\nline\t", "oneline"},
    };
    for (const auto& one : cases) {
        field.SetLimit(one.limit);
        field.SetText("");
        field.OnText(one.typed);
        EXPECT_EQ(field.Content(), one.kept);
    }
}

TEST_F(ControlsTest, AFieldEndsEachEditOnce) {
    Object& object = Panel(canvas, "field");
    auto& field = object.Add<InputField>();
    std::vector<std::string> ends;
    const auto listening = field.EndEdits().Subscribe([&](const std::string& text) { ends.push_back(text); });
    Tap(object);
    app.Input().InjectText("한글");
    app.Input().InjectKey(EditKey::Backspace);
    app.Input().InjectKey(EditKey::Home);
    app.Input().InjectText("!");
    app.Input().InjectKey(EditKey::Enter);
    // Backspace leaves one syllable, Home puts the cursor before it, and so the exclamation mark
    // comes first.
    EXPECT_THAT(ends, ElementsAre("!한"));
    Tap(object);
    // A tap beside the field ends the edit, so the text that follows reaches no field.
    Tap({5, 5});
    app.Input().InjectText("lost");
    EXPECT_THAT(ends, ElementsAre("!한", "!한"));
    Tap(object);
    // Hiding the field also ends the edit, and that is reported as well.
    object.SetActive(false);
    EXPECT_EQ(ends.size(), 3u);
}

TEST_F(ControlsTest, AFieldKeepsTheSyllableThatWasStillComposedWhenItIsLeft) {
    Object& object = Panel(canvas, "field");
    auto& field = object.Add<InputField>();
    Tap(object);
    field.OnText("안");
    field.OnComposition("녕");
    // The second syllable is still with the input method and not yet part of the content; leaving
    // the field must take it over.
    Tap({5, 5});
    EXPECT_EQ(field.Content(), "안녕");
}

TEST_F(ControlsTest, ASliderFollowsTheFingerWithinItsLimits) {
    Object& object = Panel(canvas, "slider", {}, {200, 40});
    auto& slider = object.Add<Slider>();
    slider.SetLimits(0, 10);
    const Vec2 middle = object.GetTransform().WorldPosition();
    Touch(TouchPhase::Began, middle);
    EXPECT_EQ(slider.Value(), 5);
    // Far beyond the right end, and the slider still follows: the touch belongs to it since the
    // press, and the value stops at the limit.
    Touch(TouchPhase::Moved, middle + Vec2{900, 0});
    EXPECT_EQ(slider.Value(), 10);
}

class Pooled : public Component, public IPoolable {
  public:
    void OnSpawned() override { ++spawned; }
    int spawned = 0;
};

TEST_F(ControlsTest, APoolForgetsCopiesThatWereDestroyedAndGivesOthersBackAsAuthored) {
    const Template& row = *app.Templates().Find("Row");
    Object& home = Panel(canvas, "home");
    ObjectPool pool(home);
    Object& a = pool.Spawn(row, canvas);
    Object& b = pool.Spawn(row, canvas);
    // Added after the first spawn, so that only the second one is counted.
    b.Add<Pooled>();
    pool.Despawn(a);
    b.GetTransform().SetScale(3);
    pool.Despawn(b);
    // Given back twice on purpose. If the pool kept it twice, the two spawns below would both
    // return b.
    pool.Despawn(b);
    EXPECT_FALSE(b.ActiveInTree());
    // The pool still knows this copy and must pass over it when it looks for a free one.
    a.Destroy();
    EXPECT_EQ(&pool.Spawn(row, canvas), &b);
    EXPECT_EQ(b.Get<Pooled>()->spawned, 1);
    // The scale of 3 must not survive the stay in the pool.
    EXPECT_EQ(b.GetTransform().Scale(), Vec2(1, 1));
    Object& c = pool.Spawn(row, canvas);
    EXPECT_NE(&c, &b);
}

TEST_F(ControlsTest, AnAnimatorKeepsTriggersUntilItIsActiveAndUsesThemInOrder) {
    Object& object = Panel(canvas, "mark");
    auto& animator = object.Add<Animator>();
    // Rest comes first and is the state of departure. Show goes on to Rest after its time, while
    // Hide has no successor.
    animator.SetStates({{.Name = "Rest"},
                        {.Name = "Show", .Next = "Rest", .Seconds = 0.1f},
                        {.Name = "Hide", .Seconds = 0.1f}});
    std::vector<std::string> ends;
    const auto listening =
        animator.StateEnds().Subscribe([&](const std::string& state) { ends.push_back(state); });
    object.SetActive(false);
    animator.SetTrigger("Hide");
    animator.SetTrigger("Show");
    Frames(3);
    object.SetActive(true);
    Frames(1);
    // Frames while the object is inactive use up no trigger. After that each frame takes one, in
    // the order they were set.
    EXPECT_EQ(animator.StateName(), "Hide");
    Frames(1);
    EXPECT_EQ(animator.StateName(), "Show");
    Frames(8);
    EXPECT_EQ(animator.StateName(), "Rest");
    // Hide was replaced by the next trigger before its 0.1 seconds were over, so it never reports
    // an end.
    EXPECT_THAT(ends, ElementsAre("Show"));
}

// Names the language in each text, so a test can see which language a text was last built in.
class Words : public TextSource {
  public:
    std::string TextOf(std::string_view term, const std::vector<base::FormatValue>&) const override {
        return std::string(term) + " in " + language;
    }
    base::Observable<base::Unit> LanguageChanges() const override { return changes.AsObservable(); }
    std::string language = "English";
    base::Subject<base::Unit> changes;
};

TEST_F(ControlsTest, ATermFollowsTheLanguageAndAFinishedTextDoesNot) {
    Words words;
    TextSource::SetCurrent(&words);
    auto& bound = canvas.AddChild("bound").Add<Text>();
    auto& finished = canvas.AddChild("finished").Add<Text>();
    bound.SetTerm("Play");
    finished.SetTerm("Play");
    // A plain text ends the tie to the term, so the language change below leaves it alone.
    finished.SetText("12");
    words.language = "Korean";
    words.changes.Emit();
    EXPECT_EQ(bound.Content(), "Play in Korean");
    EXPECT_EQ(finished.Content(), "12");
    // The source is a local variable, so the global pointer to it must be cleared before the test
    // returns.
    TextSource::SetCurrent(nullptr);
}

}  // namespace
}  // namespace engine

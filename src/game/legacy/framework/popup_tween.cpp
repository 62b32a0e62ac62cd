/*
 * Plays the opening and closing of a popup's parts with scale and move tweens. ShowPopup first
 * folds the parts and lowers the characters, then unfolds them through a timed sequence.
 * ClosePopup hides everything but the background and flattens that. The helpers skip parts that
 * are not set.
 */
#include "game/legacy/framework/popup_tween.h"

#include "base/task.h"
#include "engine/core/app.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"

namespace Legacy {

using engine::Ease;
using Part = engine::Ref<engine::Object>;

void PopupTween::Members(base::MembersOf<PopupTween>& list) {
    list.Add("MainBG", &PopupTween::mainBG_)
        .Add("UITop", &PopupTween::uiTop_)
        .Add("UiMid", &PopupTween::uiMid_)
        .Add("UIBot", &PopupTween::uiBot_)
        .Add("CharFemale", &PopupTween::charFemale_)
        .Add("CharMale", &PopupTween::charMale_)
        .Add("PlaysOnShow", &PopupTween::playsOnShow_);
}

static void Switch(std::initializer_list<Part> parts, bool on) {
    for (const Part& part : parts)
        if (part) part->SetActive(on);
}

static void Grow(const Part& part, float seconds, Ease ease) {
    if (part) engine::ScaleTo(*part, 1, seconds).SetEase(ease);
}
static void SetScale(const Part& part, engine::Vec2 scale) {
    if (part) part->GetTransform().SetScale(scale);
}
static void Sink(const Part& part, float way) {
    if (part) part->GetTransform().SetPosition(part->GetTransform().Position() - engine::Vec2{0, way});
}
// Ends at height 0 wherever the part was, so that is where a character must stand.
static void Rise(const Part& part) {
    if (part) engine::MoveYTo(*part, 0, 0.4f).SetEase(Ease::OutCirc);
}

// The steps come at 0.2, 0.28, 0.33 and 0.38 seconds. The background needs 0.15 and is open before
// the first. `action` runs with the last step, while the bottom panel still grows for half a
// second.
void PopupTween::ShowPopup(std::function<void()> action) {
    for (const Part& part : {uiTop_, uiMid_, uiBot_}) SetScale(part, {0.01f, 0.01f});
    SetScale(mainBG_, {1, 0.025f});
    Grow(mainBG_, 0.15f, Ease::Linear);
    const float screenHeight = GetScene().GetApp().GetWindow().PixelSize().y;
    Sink(charFemale_, screenHeight);
    Sink(charMale_, screenHeight);

    engine::Tween steps = engine::Tween::Sequence();
    steps.SetTarget(*this).AppendInterval(0.2f).AppendCallback([this] {
        Switch({uiTop_, uiMid_, uiBot_, charFemale_}, true);
        // Replaces the small scale set at the start: this panel has its full height at once and
        // opens sideways only.
        SetScale(uiTop_, {0.025f, 1});
        Grow(uiTop_, 0.08f, Ease::Linear);
        Rise(charFemale_);
    });
    steps.AppendInterval(0.08f).AppendCallback([this] { Rise(charMale_); });
    steps.AppendInterval(0.05f).AppendCallback([this] { Grow(uiMid_, 0.5f, Ease::OutBounce); });
    steps.AppendInterval(0.05f).AppendCallback([this, action = std::move(action)] {
        Grow(uiBot_, 0.5f, Ease::OutBounce);
        if (action) action();
    });
}

// `action` is taken by value, so the coroutine keeps its own copy across the wait.
static base::Task<> NextFrameThen(std::function<void()> action) {
    co_await base::NextFrame();
    action();
}

void PopupTween::ClosePopup(std::function<void()> action) {
    Switch({uiTop_, uiMid_, uiBot_, charFemale_, charMale_}, false);
    if (mainBG_)
        engine::ScaleTo(*mainBG_, {mainBG_->GetTransform().Scale().x, 0}, 0.2f).SetEase(Ease::InBack);
    // Runs in the next frame, not after the 0.2 seconds of folding: an action that removes the
    // popup cuts that short.
    if (action) base::Start(GetLife(), NextFrameThen(std::move(action)));
}

ENGINE_COMPONENT(PopupTween)

}  // namespace Legacy

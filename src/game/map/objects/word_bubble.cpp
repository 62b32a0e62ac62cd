/*
 * Shows a short text in a bubble over a speaker and takes it away after a time that grows with its
 * length. Say sizes the box, then places the bubble, then starts Show; the order matters, as
 * placing reads the size of the box and Show reads the scale that placing has set. All runs of
 * Show live in showing_, so a new text or a switched-off object ends the old one. While a dialogue
 * runs or a view covers the grounds, new texts are dropped and a visible bubble goes.
 */
#include "game/map/objects/word_bubble.h"

#include <algorithm>

#include "engine/tween/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/members.h"
#include "engine/ui/shape_collider.h"
#include "game/map/camera_manager.h"
#include "game/map/out_game.h"
#include "game/map/story/dialogue_manager.h"
#include "game/ui/hud/lesson/tutorial_hands.h"

namespace QX {

using engine::Rect;
using engine::Vec2;

static constexpr float WidestText = 430, TailRoom = 58;
static constexpr Vec2 Margins{64, 52};  // around the text

void WordBubble::Construct(base::Container& scene) {
    grounds_ = &scene.Resolve<OutGame>();
}

bool WordBubble::IsSomethingElseGoingOn() const {
    return grounds_->dialogueManager->IsRunning() || grounds_->IsCovered();
}

void WordBubble::Say(const engine::Object& speaker, std::string_view text) {
    if (IsSomethingElseGoingOn()) return;
    showing_.CancelAll();
    GetObject().SetActive(true);
    FitBox(text);
    StandAbove(speaker);
    // A text of 20 characters stays for 1.6 + 20 * 0.05 = 2.6 seconds before it shrinks.
    const auto letters = static_cast<double>(text_->CharacterCount());
    base::Start(showing_, Show(1.6 + letters * 0.05));
}

void WordBubble::FitBox(std::string_view text) {
    text_->SetText(text);
    const float width = std::min(WidestText, text_->PreferredSize().x + 1);
    const Vec2 size = Vec2{width, text_->PreferredSize(width).y} + Margins;
    // The least width is 2 * 58 + 40 = 156, which leaves the tail 20 to either side of the middle.
    // A text 50 wide would give only 51 + 64 = 115.
    box_->GetTransform().SetSize({std::max(size.x, 2 * TailRoom + 40), size.y});
}

// The upper edge of all that is seen of it, or can be touched.
static Vec2 HeadOf(const engine::Object& speaker) {
    Vec2 head = speaker.GetTransform().WorldPosition();
    if (const auto* const shape = speaker.Get<engine::ShapeCollider>()) head.y = shape->Bounds().Max().y;
    for (const engine::SpriteRenderer* picture : speaker.AllInChildren<engine::SpriteRenderer>(false))
        if (picture->IsActiveAndEnabled() && picture->GetSprite())
            head.y = std::max(head.y, picture->WorldBounds().Max().y);
    return head;
}

// At the edges of the grounds it moves inwards, where no button lies over it; only its tail stays.
void WordBubble::StandAbove(const engine::Object& speaker) {
    CameraManager& camera = *grounds_->cameraManager;
    const float scale = camera.UnitsOfScreen();
    const Vec2 head = HeadOf(speaker);
    const engine::Transform& box = box_->GetTransform();
    const Vec2 size = Vec2{box.Size().x, box.Size().y + box.Position().y} * scale;
    const Rect readable = camera.WithoutButtons(camera.Boundaries());
    const float x = std::clamp(head.x, readable.x + size.x / 2, readable.Max().x - size.x / 2);
    GetTransform().SetWorldPosition({x, head.y});
    GetTransform().SetScale(scale);
    // Counted in the bubble's own units, hence the division by scale. A box 300 wide gives 150 -
    // 58 = 92, so for a speaker 120 left of the middle the tail stops at -92.
    const float room = size.x / scale / 2 - TailRoom;
    tail_->GetTransform().SetPosition(
        {std::clamp((head.x - x) / scale, -room, room), tail_->GetTransform().Position().y});
    camera.Reveal({x - size.x / 2, head.y, size.x, size.y});
}

base::Task<> WordBubble::Show(double seconds) {
    const Vec2 scale = GetTransform().Scale();
    engine::KillTweens(GetObject());
    GetTransform().SetScale(0);
    engine::ScaleTo(GetObject(), scale, 0.22f).SetEase(engine::Ease::OutBack);
    co_await base::Delay(seconds);
    co_await engine::ScaleTo(GetObject(), 0, 0.14f).SetEase(engine::Ease::InBack).End();
    // Must stay last: switching off leads to OnDisabled, which cancels showing_, the life this
    // task runs on.
    GetObject().SetActive(false);
}

// A hand that points at something beside the speaker would lie over the words.
void WordBubble::OnEnabled() {
    TutorialHandClick::StepAside(true);
}

void WordBubble::OnUpdate() {
    if (IsSomethingElseGoingOn()) GetObject().SetActive(false);
}

void WordBubble::OnDisabled() {
    TutorialHandClick::StepAside(false);
    showing_.CancelAll();
    // When only a parent was switched off, this keeps the bubble from coming back together with
    // it.
    GetObject().SetActive(false);
}

void WordBubble::Members(base::MembersOf<WordBubble>& list) {
    list.Add("Box", &WordBubble::box_).Add("Tail", &WordBubble::tail_).Add("Text", &WordBubble::text_);
}
ENGINE_COMPONENT(WordBubble)

}  // namespace QX

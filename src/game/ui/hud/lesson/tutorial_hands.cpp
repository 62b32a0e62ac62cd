/*
 * Runs the two pointing hands of the tutorial: one taps a single thing, the other drags from one
 * thing to another. Callers use static methods that act on the one instance of each hand and do
 * nothing without it. Spawning one hand hides the other, so at most one is left pointing. Both
 * follow their things as these move and hide when one is no longer active; the tapping hand also
 * hides when its control can't be used. Target and Places tell others, such as the tutorial's
 * dialog, what to keep clear of.
 */
#include "game/ui/hud/lesson/tutorial_hands.h"

#include "base/message_broker.h"
#include "engine/core/scene.h"
#include "engine/tween/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/members.h"
#include "game/board/messages.h"

namespace QX {

// A finger on the board needs no other one.
static void HideWhileDragging(engine::Component& hand) {
    // Hides the hand for good, not just for the drag: nothing here shows it again until the next
    // Spawn.
    const auto hide = [&hand](const auto&) { hand.GetObject().SetActive(false); };
    hand.Subscriptions() += base::Receive<ItemBeginMove>().Subscribe(hide);
    hand.Subscriptions() += base::Receive<ItemOnTheMove>().Subscribe(hide);
}

// --- TutorialHandClick ----------------------------------------------------------------------------------

void TutorialHandClick::Construct(base::Container&) {
    instance_ = this;
    HideWhileDragging(*this);
}
void TutorialHandClick::OnDestroyed() {
    // Another hand may have been constructed before this one is destroyed; its registration must
    // stay.
    if (instance_ == this) instance_ = nullptr;
}

void TutorialHandClick::Spawn(engine::Object& target, std::string id) {
    if (!instance_) return;
    TutorialHandMerge::Despawn();
    // Set before the hand is activated, so it is never enabled without a target. If it is already
    // shown, the tapping goes on and only the target changes.
    instance_->target_ = target;
    instance_->id_ = std::move(id);
    instance_->GetObject().SetActive(true);
}
void TutorialHandClick::Despawn() {
    if (instance_) instance_->GetObject().SetActive(false);
}
void TutorialHandClick::Despawn(std::string_view id) {
    // Hides the hand only for the one whose id it was shown with; a later Spawn under another id
    // is left alone.
    if (ShowId() == id) Despawn();
}
bool TutorialHandClick::IsShow() {
    return instance_ && instance_->GetObject().ActiveSelf();
}
std::string TutorialHandClick::ShowId() {
    return IsShow() ? instance_->id_ : "";
}

engine::Object* TutorialHandClick::Target() {
    return IsShow() ? instance_->target_.Get() : nullptr;
}

std::vector<engine::Vec2> TutorialHandClick::Places() {
    // GetPos dereferences the target, so it may be called only while there is one.
    if (!Target()) return {};
    return {instance_->GetPos()};
}

void TutorialHandClick::StepAside(bool aside) {
    // Only the picture is switched off. The component stays active with its target, so Target and
    // Places still answer and the dialog still leaves room.
    if (instance_ && instance_->hand_) instance_->hand_->SetActive(!aside);
}

void TutorialHandClick::OnEnabled() {
    // Killing the tweens can leave the hand at any scale between 0.8 and 1, so each showing starts
    // from 1.
    hand_->GetTransform().SetScale(1);
    engine::Tween::Sequence()
        .SetTarget(*hand_)
        .Append(engine::ScaleTo(*hand_, 0.8f, 0.25f))
        .Append(engine::ScaleTo(*hand_, 1, 0.25f))
        .AppendInterval(0.75f)
        .SetLoops(-1);
}
void TutorialHandClick::OnDisabled() {
    engine::KillTweens(*hand_);
    target_ = nullptr;
}

bool TutorialHandClick::CanPointAt(const engine::Object& thing) {
    const auto* const control = thing.Get<engine::Control>();
    // Something without a control can be pointed at as long as it is active; a button must also
    // accept clicks.
    return thing.ActiveInTree() && (!control || control->Interactable());
}

void TutorialHandClick::OnLateUpdate() {
    // The return matters: Despawn disables the hand, and OnDisabled clears the target that GetPos
    // would dereference.
    if (!target_ || !CanPointAt(*target_)) return Despawn();
    hand_->GetTransform().SetWorldPosition(GetPos());
    CalcRotate();
}

engine::Vec2 TutorialHandClick::GetPos() const {
    const engine::Transform& target = target_->GetTransform();
    const auto* const canvas = target_->GetInParents<engine::Canvas>();
    const auto* const camera = GetScene().FindActive<engine::Camera2D>();
    // A thing without a canvas, or on a canvas of the map, has a place on the map that the camera
    // must turn into one on the screen.
    if (camera && (!canvas || canvas->OnMap())) return camera->ToScreen(target.WorldPosition());
    const engine::Rect button = target.WorldRect();  // below its middle, where nothing is written
    // A quarter of the height below the centre: 25 for a button 100 high.
    return button.Center() - engine::Vec2{0, button.height / 4};
}

// At the lower edge the hand comes from the side, where there is room for it.
void TutorialHandClick::CalcRotate() {
    constexpr float edge = 200, tilt = 70;
    const engine::Vec2 place = hand_->GetTransform().Position();  // from the lower left corner
    const bool isRight = place.x > GetTransform().Size().x / 2;
    // Above 200 the hand stands upright. With a parent 1080 wide, a hand at x 900, y 150 is right
    // of 540 and turns by -70; at x 200 it would turn by 70.
    hand_->GetTransform().SetRotation(place.y > edge ? 0 : isRight ? -tilt : tilt);
}

void TutorialHandClick::Members(base::MembersOf<TutorialHandClick>& list) {
    list.Add("Hand", &TutorialHandClick::hand_);
}
ENGINE_COMPONENT(TutorialHandClick)

// --- TutorialHandMerge ----------------------------------------------------------------------------------

void TutorialHandMerge::Construct(base::Container&) {
    instance_ = this;
    HideWhileDragging(*this);
}
void TutorialHandMerge::OnDestroyed() {
    if (instance_ == this) instance_ = nullptr;
}

void TutorialHandMerge::Spawn(engine::Object& start, engine::Object& end) {
    // Comes first even if the hand is already shown: disabling kills the running sequence.
    // Otherwise SetMerge would start a second one beside it.
    Despawn();
    if (!instance_) return;
    TutorialHandClick::Despawn();
    instance_->GetObject().SetActive(true);
    instance_->SetMerge(start, end);
}
void TutorialHandMerge::Despawn() {
    if (instance_) instance_->GetObject().SetActive(false);
}
engine::Object* TutorialHandMerge::Target() {
    // The two ends are kept after hiding, so having both isn't enough: the hand itself must be
    // active.
    const bool isShown = instance_ && instance_->GetObject().ActiveSelf() && instance_->HasBoth();
    return isShown ? instance_->start_.Get() : nullptr;
}
std::vector<engine::Vec2> TutorialHandMerge::Places() {
    if (!Target()) return {};
    return {instance_->start_->GetTransform().WorldPosition(),
            instance_->end_->GetTransform().WorldPosition()};
}

void TutorialHandMerge::OnDisabled() {
    engine::KillTweens(*this);
}

bool TutorialHandMerge::HasBoth() const {
    return start_ && start_->ActiveInTree() && end_ && end_->ActiveInTree();
}
void TutorialHandMerge::OnLateUpdate() {
    if (!HasBoth()) Despawn();
}

void TutorialHandMerge::SetMerge(engine::Object& start, engine::Object& end) {
    start_ = start;
    end_ = end;
    engine::Object& hand = hand_->GetObject();
    const auto fadeTo = [this](float alpha, float seconds) {
        return engine::NumberTo(
            *this, [this] { return hand_->GetColor().a; },
            [this](float value) { hand_->SetColor({1, 1, 1, value}); }, alpha, seconds);
    };
    // Holds a Ref instead of the reference, and tests it, because the callback runs again with
    // each loop, when the start may be gone.
    const auto begin = [this, start = engine::Ref(start)] {
        hand_->SetColor({1, 1, 1, 0});
        hand_->GetTransform().SetScale(1.1f);
        if (start) hand_->GetTransform().SetWorldPosition(start->GetTransform().WorldPosition());
    };
    // Both may move meanwhile: the player pulls at the window.
    engine::Tween move = engine::Tween::Value(1, [this](float share) {
        // An end can vanish between two late updates, so the movement checks for itself. The place
        // is worked out from both ends at every step: at a share of 0.25 the hand is a quarter of
        // the way between where they are now.
        if (!HasBoth()) return;
        const engine::Vec2 from = start_->GetTransform().WorldPosition();
        hand_->GetTransform().SetWorldPosition(from + (end_->GetTransform().WorldPosition() - from) * share);
    });
    // Also called at once, so the hand is already transparent and at the start before the sequence
    // first runs.
    begin();
    // The target is this component, the same one that OnDisabled passes to KillTweens; with
    // another, the endless loop would outlast the hiding. Shrinking from 1.1 to 1 before the move
    // and growing back after it looks like pressing and letting go.
    engine::Tween::Sequence()
        .SetTarget(*this)
        .SetUnscaled()
        .AppendCallback(begin)
        .Append(fadeTo(1, 0.2f))
        .Append(engine::ScaleTo(hand, 1, 0.25f))
        .Append(move)
        .Append(engine::ScaleTo(hand, 1.1f, 0.25f))
        .AppendInterval(0.15f)
        .Append(fadeTo(0, 0.3f))
        .AppendInterval(1)
        .SetLoops(-1);
}

void TutorialHandMerge::Members(base::MembersOf<TutorialHandMerge>& list) {
    list.Add("Hand", &TutorialHandMerge::hand_);
}
ENGINE_COMPONENT(TutorialHandMerge)

}  // namespace QX

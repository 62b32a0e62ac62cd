/*
 * Runs three separate visual effects. FX_GoalCollect restarts its animation and particles at each
 * play and counts plays against ends to know when to rest. UIParticlePlayer checks in each update
 * whether its particles are gone, and then destroys itself or, if it came from a pool, stops and
 * waits for its next use. CurlEf places the parts of a turned page after the other updates, from
 * where the front's corner is.
 */
#include "game/legacy/presentation/particle_effects.h"

#include <cmath>

#include "base/scheduler.h"
#include "engine/core/scene.h"
#include "engine/ui/canvas.h"
#include "engine/ui/members.h"

namespace Legacy {

// ---- FX_GoalCollect

void FX_GoalCollect::Play() {
    constexpr double playTime = 0.7;
    if (collectAnimator_) {
        // Switching off and on restarts the effect when it is still running. The animator may be
        // missing, the particle object must be set.
        collectAnimator_->SetEnabled(false);
        collectAnimator_->SetEnabled(true);
    }
    collectParticle_->SetActive(false);
    collectParticle_->SetActive(true);
    ++totalPlayCount_;
    isStop_ = false;
    Subscriptions() += base::Scheduler::Current().After(playTime, base::TimeKind::Scaled, [this] { Stop(); });
}

void FX_GoalCollect::Stop() {
    constexpr float restScale = 1.2f;
    // Each play brings one call. With two overlapping plays the first call counts 1 of 2 and
    // returns; the second reaches 2, resets both counts and puts the effect to rest.
    if (++currentPlayCount_ < totalPlayCount_) return;
    currentPlayCount_ = totalPlayCount_ = 0;
    GetTransform().SetScale(restScale);
    collectParticle_->SetActive(false);
    if (collectAnimator_) collectAnimator_->SetEnabled(false);
    isStop_ = true;
}

// ---- UIParticlePlayer

// Outside of its canvas nothing would be seen.
static void Detach(engine::Object& object) {
    const auto* const canvas = object.GetInParents<engine::Canvas>();
    // Keeps the place in the world, so the change of parent is not seen. Without a canvas the root
    // of the scene takes the object.
    object.SetParent(canvas ? canvas->GetObject() : object.GetScene().Root(), engine::Keep::WorldPlace);
}

void UIParticlePlayer::Play() {
    acting_ = true;
    mainParticle_->Play();
}
void UIParticlePlayer::PlayWithoutParent() {
    Detach(mainParticle_->GetObject());
    Play();
}

// Of one that waits in a pool there is nothing left to put away.
void UIParticlePlayer::DoRecycleControl() {
    const bool isPlaying = mainParticle_ && mainParticle_->IsAlive();
    // One that is not from a pool goes even if it was never played, so it has to be played before
    // its first update.
    if (!isPlaying && (acting_ || !createdFromPool_)) DoRecycle();
}
void UIParticlePlayer::DoRecycle() {
    // Cleared first, so a pooled player is not put away again in the next update.
    acting_ = false;
    if (!createdFromPool_) return GetObject().Destroy();
    mainParticle_->Stop();
    Detach(GetObject());
}
void UIParticlePlayer::DoStop(bool clear) {
    if (mainParticle_) mainParticle_->Stop(clear);
}

void UIParticlePlayer::SoftStop() {
    // Leaves acting_ set: the update puts the player away once the last particle is gone.
    if (acting_) DoStop(false);
}
void UIParticlePlayer::HardStop() {
    if (!acting_) return;
    // Clears the particles and puts the player away at once, without waiting for the update.
    DoStop(true);
    DoRecycle();
}

// ---- CurlEf

void CurlEf::Rest() {
    GetTransform().SetPosition(pos_);
    GetTransform().SetRotation(0);
}

void CurlEf::OnLateUpdate() {
    Rest();
    const engine::Vec2 corner = front_->GetTransform().Position();
    const float angle = std::atan2(corner.y, corner.x) / engine::Degree;
    // Only a corner strictly between the two axes makes a fold; otherwise front, mask and shadow
    // stay as they were.
    if (angle <= 0 || angle >= 90) return;
    // The front turns by twice the angle of the fold. A corner at 60 degrees gives -60 for the
    // front, -30 for the mask and 60 for the shadow.
    const float turn = (90 - angle) * -2;
    front_->GetTransform().SetRotation(turn);
    // The fold runs through the middle between the page and its front.
    const engine::Vec2 fold = (GetTransform().WorldPosition() + front_->GetTransform().WorldPosition()) / 2;
    mask_->GetTransform().SetWorldPosition(fold);
    mask_->GetTransform().SetRotation(turn / 2);
    gradOutter_->GetTransform().SetWorldPosition(fold);
    gradOutter_->GetTransform().SetRotation(turn / 2 + 90);
    // Repeated in case the moves above carried the page along.
    Rest();
}

void FX_GoalCollect::Members(base::MembersOf<FX_GoalCollect>& list) {
    list.Add("CollectAnimator", &FX_GoalCollect::collectAnimator_)
        .Add("CollectParticle", &FX_GoalCollect::collectParticle_);
}
void UIParticlePlayer::Members(base::MembersOf<UIParticlePlayer>& list) {
    list.Add("MainParticle", &UIParticlePlayer::mainParticle_)
        .Add("CreatedFromPool", &UIParticlePlayer::createdFromPool_);
}
void CurlEf::Members(base::MembersOf<CurlEf>& list) {
    list.Add("Front", &CurlEf::front_)
        .Add("Mask", &CurlEf::mask_)
        .Add("GradOutter", &CurlEf::gradOutter_)
        .Add("Pos", &CurlEf::pos_);
}
ENGINE_COMPONENT(FX_GoalCollect)
ENGINE_COMPONENT(UIParticlePlayer)
ENGINE_COMPONENT(CurlEf)

}  // namespace Legacy

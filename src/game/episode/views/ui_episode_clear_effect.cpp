/*
 * Plays a timed celebration over the slots of a room: they are hidden, brought back one by one
 * while the view zooms out, and then the completion callback runs. Play keeps the overall clock,
 * and BringSlotsBack runs beside it. Only their durations tie the two together, so a changed delay
 * in one has to be matched in the other.
 */
#include "game/episode/views/ui_episode_clear_effect.h"

#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/episode/episode_sounds.h"
#include "game/episode/slot/ui_episode_slot_item.h"

namespace QX {

static constexpr float PerSlot = 0.12f;  // seconds between two of them

void UIEpisodeClearEffect::Construct(base::Container&) {
    clearEffectAnimator_->SetEnabled(false);
}

void UIEpisodeClearEffect::PlayEpisodeClearEffect(Slots slots, std::function<void()> onComplete) {
    onComplete_ = std::move(onComplete);
    base::Start(GetLife(), Play(std::move(slots)));
}

base::Task<> UIEpisodeClearEffect::Play(Slots slots) {
    engine::Object& object = GetObject();
    clearEffectAnimator_->SetEnabled(true);
    clearEffectAnimator_->SetTrigger("UIEpisodeCompleteA");
    co_await base::Delay(1.25);
    for (const auto& slot : slots)
        if (slot) slot->SetForEpisodeClearEffectHide();
    GetTransform().SetScale(2);
    co_await base::Delay(0.3);
    // Started without waiting, so the zoom below runs while the slots return.
    base::Start(GetLife(), BringSlotsBack(slots));
    // Ten slots give 0.197 + 1.2 + 0.1 = 1.497 seconds. The first zoom step takes 0.4 of that and
    // the second the rest.
    const float total = 0.197f + static_cast<float>(slots.size()) * PerSlot + 0.1f;
    engine::Tween closer = engine::Tween::Sequence();
    closer.SetTarget(object)
        .Append(engine::ScaleTo(object, 1.65f, 0.4f))
        .Append(engine::ScaleTo(object, 1.35f, total - 0.4f));
    co_await base::Delay(total + 0.15);
    clearEffectAnimator_->SetTrigger("UIEpisodeCompleteB");
    PlaySfx(SFX::qx_mission_complete);
    co_await base::Delay(2.33);
    clearEffectAnimator_->SetEnabled(false);
    // Emptied before the call, so a callback that starts the effect again can store a new one
    // without it being wiped.
    const auto done = std::exchange(onComplete_, nullptr);
    if (done) done();
}

base::Task<> UIEpisodeClearEffect::BringSlotsBack(Slots slots) {
    co_await base::Delay(0.4);
    int shown = 0;
    for (const auto& slot : slots) {
        // A missing slot takes no time here and no number in the row of sounds.
        if (!slot) continue;
        slot->SetForEpisodeClearEffectShow();
        EpisodeSounds::Furnish(++shown);
        engine::Tween pop = engine::Tween::Sequence();
        pop.SetTarget(slot->GetObject())
            .Append(engine::ScaleTo(slot->GetObject(), 1.1f, PerSlot))
            .Append(engine::ScaleTo(slot->GetObject(), 1, 0.305f));
        // Waits only for the growing part, so the next slot starts while this one is still
        // shrinking back.
        co_await base::Delay(PerSlot);
    }
}

void UIEpisodeClearEffect::Members(base::MembersOf<UIEpisodeClearEffect>& list) {
    list.Add("Animator", &UIEpisodeClearEffect::clearEffectAnimator_);
}
ENGINE_COMPONENT(UIEpisodeClearEffect)

}  // namespace QX

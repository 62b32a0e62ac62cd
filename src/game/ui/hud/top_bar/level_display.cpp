/*
 * Shows the level badge, the bar towards the next level and the sign that a level can be taken.
 * Badge and bar follow the shown balances, which lag behind the player's own while rewards fly,
 * but the bar's limits come from the live level. The bar is therefore moved only while the shown
 * and the live level agree.
 */
#include "game/ui/hud/top_bar/level_display.h"

#include <algorithm>
#include <string>

#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/data/economy/level_manager.h"
#include "game/ui/hud/top_bar/shown_balances.h"

namespace QX {

void LevelDisplay::Construct(base::Container& scene) {
    const auto& levels = scene.Resolve<LevelManager>();
    const auto& balances = scene.Resolve<ShownBalances>();
    const auto& level = balances.Of(Invalidate::TargetType::Level);
    Subscriptions() += level.Subscribe([this](int value) { level_->SetText(std::to_string(value)); });
    Subscriptions() += levels.PossibleLevelUp().Subscribe([this, &levels](bool) {
        // The level's view may have taken the level before this was told.
        ready_->SetActive(levels.PossibleLevelUp().Value());
    });
    // The first value is set without a tween; later changes glide there through MoveTo.
    progress_->SetValue(levels.LevelUpPercent().Value());
    const auto& shown = balances.Of(Invalidate::TargetType::Exp);
    // The level is merged in because a turn of the badge brings new limits, even when the shown
    // experience stays the same.
    Subscriptions() +=
        Merge(shown.Changes(), level.Changes()).Subscribe([this, &levels, &level, &shown](int) {
            if (level.Value() != levels.Level().Value()) return;  // it stays full until the badge turns
            const auto start = static_cast<float>(levels.StartExp().Value());
            const float room = static_cast<float>(levels.NextExp().Value()) - start;
            // With a start of 100, a next level at 300 and 150 shown, the share is 50 / 200 =
            // 0.25. Experience held back below the start gives 0, and a level without room gives a
            // full bar.
            MoveTo(room > 0 ? std::clamp((static_cast<float>(shown.Value()) - start) / room, 0.0f, 1.0f) : 1);
        });
}

void LevelDisplay::MoveTo(float share) {
    engine::ProgressBar& progress = *progress_;
    // Two tweens at once would both write the value. The new one starts from wherever the old one
    // left the bar.
    engine::KillTweens(progress);
    engine::NumberTo(
        progress, [&progress] { return progress.Value(); },
        [&progress](float value) { progress.SetValue(value); }, share, 0.3f);
}

void LevelDisplay::Members(base::MembersOf<LevelDisplay>& list) {
    list.Add("Level", &LevelDisplay::level_)
        .Add("Progress", &LevelDisplay::progress_)
        .Add("Ready", &LevelDisplay::ready_);
}
ENGINE_COMPONENT(LevelDisplay)

}  // namespace QX

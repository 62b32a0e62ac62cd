/*
 * Shows the player's level, the progress towards the next one and a mark for a possible level-up,
 * all read from the level manager. The bar is set once without animation; after that several
 * triggers share one handler, which tweens it to the percentage read at that moment.
 */
#include "game/ui/hud/level_display.h"

#include <string>

#include "engine/core/object.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/economy/level_manager.h"

namespace QX {

void LevelDisplay::Construct(base::Container& scene) {
    const auto& levels = scene.Resolve<LevelManager>();
    Subscriptions() +=
        levels.Level().Subscribe([this](int level) { level_->SetText(std::to_string(level)); });
    Subscriptions() += levels.PossibleLevelUp().Subscribe([this, &levels](bool) {
        // The level's view may have taken the level before this was told.
        ready_->SetActive(levels.PossibleLevelUp().Value());
    });
    progress_->SetValue(levels.LevelUpPercent().Value());
    // With the stars that fly here, not before they land.
    const auto follow = [this, &levels](base::Unit) {
        engine::ProgressBar& progress = *progress_;
        // Triggers can follow each other within the 0.3 seconds of a tween, and two tweens would
        // both write to the bar. The new one starts from whatever the bar shows: stopped at 0.4 on
        // its way to 0.6, it goes on from 0.4.
        engine::KillTweens(progress);
        engine::NumberTo(
            progress, [&progress] { return progress.Value(); },
            [&progress](float share) { progress.SetValue(share); }, levels.LevelUpPercent().Value(), 0.3f);
    };
    Subscriptions() += Invalidate::Receive(Invalidate::TargetType::Exp).Subscribe(follow);
    Subscriptions() += Invalidate::DelayedReceive(Invalidate::TargetType::Exp, true).Subscribe(follow);
    // The new level is dropped here because the handler takes a Unit and reads the percentage
    // itself.
    Subscriptions() += levels.Level().Changes().Map([](int) { return base::Unit{}; }).Subscribe(follow);
}

const base::MemberTable& LevelDisplay::Members() {
    static const base::MemberTable table = base::MembersOf<LevelDisplay>()
                                               .Add("Level", &LevelDisplay::level_)
                                               .Add("Progress", &LevelDisplay::progress_)
                                               .Add("Ready", &LevelDisplay::ready_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(LevelDisplay)

}  // namespace QX

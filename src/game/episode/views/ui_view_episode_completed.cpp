/*
 * Shows what a finished episode brings and passes on to the announcement of the next one. The
 * amount is looked up in the episode table when the view opens; the button merely hides the view,
 * and the step to the next view hangs on OnClosed.
 */
#include "game/episode/views/ui_view_episode_completed.h"

#include <algorithm>

#include "engine/ui/members.h"
#include "game/data/economy/counter_messages.h"
#include "game/data/tables/story_rows.h"
#include "game/episode/views/ui_view_episode_unlock.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

void UIViewEpisodeCompleted::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    Subscriptions() +=
        OnClickSoundAsObservable(*buttonContinue_).Subscribe([this](base::Unit) { OnclickContinue(); });
}

int UIViewEpisodeCompleted::RewardOf(int episodeCode) {
    const auto episodes = GameTables::GetAll<EpisodeListRow>();
    const auto row = std::ranges::find(episodes, episodeCode, &EpisodeListRow::id);
    // An unknown code or an empty reward list gives 0, shown as "x0". Of several entries just the
    // first counts: {5, 7} gives 5.
    return row == episodes.end() || row->reward_num.empty() ? 0 : row->reward_num.front();
}

void UIViewEpisodeCompleted::ShowWithParam(int episodeCode) {
    rewardAmountText_->SetText("x" + std::to_string(RewardOf(episodeCode)));
    Show();
}

void UIViewEpisodeCompleted::OnclickContinue() {
    Hide();
}

void UIViewEpisodeCompleted::OnClosed() {
    Invalidate::Publish(Invalidate::TargetType::Energy);
    // Without an unlock view the chain simply ends here.
    if (UIViewEpisodeUnlock::Instance) UIViewEpisodeUnlock::Instance->ShowWithParam();
}

void UIViewEpisodeCompleted::Members(base::MembersOf<UIViewEpisodeCompleted>& list) {
    list.Add("RewardAmount", &UIViewEpisodeCompleted::rewardAmountText_)
        .Add("ButtonContinue", &UIViewEpisodeCompleted::buttonContinue_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewEpisodeCompleted)

}  // namespace QX

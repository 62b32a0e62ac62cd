/*
 * Shows how far the current episode is furnished, as a bar and as a count. Both are read from the
 * user's data, which must therefore be updated before either method is called. InitProgress sets
 * the bar at once, while InCreaseProgress moves it there.
 */
#include "game/episode/views/ui_episode_progress.h"

#include "base/format.h"
#include "engine/tween/tween.h"
#include "engine/ui/members.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"

namespace QX {

void UIEpisodeProgress::Construct(base::Container& scene) {
    Inastance = this;
    userData_ = &scene.Resolve<UserData>();
}
void UIEpisodeProgress::OnDestroyed() {
    // Leaves the pointer alone if a newer instance has already taken it over.
    if (Inastance == this) Inastance = nullptr;
}

void UIEpisodeProgress::ShowText() {
    const EpisodeDataLocal& episode = *userData_->Episode;
    episodeProgressText_->SetText(
        base::Format("{0}/{1}", {episode.GetPlacedSlotCount(), episode.GetEpsisodeProbCount()}));
}

void UIEpisodeProgress::InitProgress() {
    // A tween still running would overwrite the value set next.
    engine::KillTweens(*episodeSlider_);
    episodeSlider_->SetValue(userData_->Episode->GetProgress());
    ShowText();
}

void UIEpisodeProgress::InCreaseProgress() {
    engine::ProgressBar& slider = *episodeSlider_;
    engine::KillTweens(slider);
    // Starts from what the bar shows now, so a second call within the half second goes on without
    // a jump. The text changes at once.
    engine::NumberTo(
        slider, [&slider] { return slider.Value(); }, [&slider](float value) { slider.SetValue(value); },
        userData_->Episode->GetProgress(), 0.5f)
        .SetEase(engine::Ease::OutCubic);
    engine::PunchScale(episodeProgressText_->GetObject(), {0.25f, 0.25f}, 0.4f, 4, 0.5f);
    ShowText();
}

void UIEpisodeProgress::Members(base::MembersOf<UIEpisodeProgress>& list) {
    list.Add("Slider", &UIEpisodeProgress::episodeSlider_)
        .Add("Text", &UIEpisodeProgress::episodeProgressText_);
}
ENGINE_COMPONENT(UIEpisodeProgress)

}  // namespace QX

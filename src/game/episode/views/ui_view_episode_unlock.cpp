/*
 * Announces the room that comes next and moves the player on when the view closes. Title, picture
 * and button text are worked out from the saved progress at each showing, so the caller passes
 * nothing. The button only hides the view; the move itself waits for OnClosed.
 */
#include "game/episode/views/ui_view_episode_unlock.h"

#include "engine/ui/members.h"
#include "game/assets/atlas_setting.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"
#include "game/episode/flow/episode_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/util/loc_format.h"

namespace QX {

void UIViewEpisodeUnlock::Construct(base::Container& scene) {
    UIViewBase::Construct(scene);
    Instance = this;
    userData_ = &scene.Resolve<UserData>();
    Subscriptions() +=
        OnClickSoundAsObservable(*buttonUnlock_).Subscribe([this](base::Unit) { OnClickUnlock(); });
}

void UIViewEpisodeUnlock::ShowWithParam() {
    const EpisodeDataLocal& episode = *userData_->Episode;
    const int furnished = episode.FurnishedCode();
    const bool canEnter = !episode.IsFinished(furnished);
    // With 3 as the furnished code, an unfinished room 3 is itself announced, as
    // "Dialogue/EP3_Title". Once it is finished, NextCode(3) names the room instead, and the
    // button reads OK, not unlock.
    const std::string next = std::to_string(canEnter ? furnished : EpisodeDataLocal::NextCode(furnished));
    GameUtils::LocFormat(*titleText_, "Dialogue/EP" + next + "_Title");
    bgImg_->SetSprite(AtlasSetting::GetEpisodeBg("Img_episode_" + next + "_before"));
    GameUtils::LocFormat(*buttonText_, canEnter ? "Episode_Unlock_btn" : "Text_OK");
    Show();
}

void UIViewEpisodeUnlock::OnClosed() {
    // Done here and not at the click, so the move follows the closing.
    if (EpisodeManager::Instance) EpisodeManager::Instance->GotoNextEpisode();
}

void UIViewEpisodeUnlock::Members(base::MembersOf<UIViewEpisodeUnlock>& list) {
    list.Add("Title", &UIViewEpisodeUnlock::titleText_)
        .Add("Picture", &UIViewEpisodeUnlock::bgImg_)
        .Add("ButtonUnlock", &UIViewEpisodeUnlock::buttonUnlock_)
        .Add("ButtonText", &UIViewEpisodeUnlock::buttonText_)
        .Inherit<UIViewBase>();
}
ENGINE_COMPONENT(UIViewEpisodeUnlock)

}  // namespace QX

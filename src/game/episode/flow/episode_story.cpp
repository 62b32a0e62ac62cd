// What is told before and after a room, and the way from its last thing to the next room.

#include "game/data/economy/energy_manager.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"
#include "game/episode/cutscene/ui_cutscene.h"
#include "game/episode/flow/episode_manager.h"
#include "game/episode/flow/ui_episode_data_container.h"
#include "game/episode/hud_keys.h"
#include "game/episode/views/ui_episode_clear_effect.h"
#include "game/episode/views/ui_view_episode_completed.h"
#include "game/reports/app_event_manager.h"
#include "game/server/user_data_save_manager.h"
#include "game/ui/hud/top_bar/shown_balances.h"
#include "game/ui/lobby_places.h"
#include "game/ui/screen_manager.h"

namespace QX {

// Chains the story steps of the data container through callbacks. The prologue runs in the
// cutscene and ends in OnPrologueEnd; the epilogue goes from the cutscene to the clear effect and
// then to the completed view. Each talk is opened before its follow-up is queued, because
// AddNextOrPlay runs an action at once when nothing plays. What was told is marked at the end of
// its chain, so a story that was cut off is told again.
static constexpr int FirstEpisode = 10011;  // its prologue opens the game, and leads to the board

// Holds one story at most; the container's subscription to the place runs it on arrival in the
// room, and ClearAllData drops it.
void UIEpisodeDataContainer::WhenSeen(std::function<void()> story) {
    if (places_->Place().Value() == LobbyPlace::Room)
        story();
    else
        waitingStory_ = std::move(story);
}

void UIEpisodeDataContainer::TellPrologue() {
    const int code = userData_->Episode->shownCode;
    AppEventManager::LogEvent_Episode_Start(code);
    if (code == FirstEpisode) {
        HudKeys::Push(HudKeys::Opening, TopUIType::Empty);  // there is nothing to press before the board
        AppEventManager::ReportProgress(FirstProgress::First_Cutscene_Started);
    }
    PlayPrologueEffect([this] { OnPrologueEnd(); });
}

void UIEpisodeDataContainer::PlayPrologueEffect(std::function<void()> callback) {
    uiCutscene_->SetCutSceneInfo(episodeData_->cutscenePrologue,
                                 "Prologue_" + std::to_string(userData_->Episode->shownCode));
    uiCutscene_->UIOpen();
    uiCutscene_->AddNextOrPlay({*this, "PrologueEnd", std::move(callback)});
}

void UIEpisodeDataContainer::OnPrologueEnd() {
    if (userData_->Episode->shownCode == FirstEpisode) {
        screens_->TransitionInGame();
        HudKeys::Pop(HudKeys::Opening);
        AppEventManager::ReportProgress(FirstProgress::First_Cutscene_Ended);
    }
    // Needs no save of its own: this runs as the cutscene's queued action, and UICutscene::End
    // saves right after it.
    userData_->Episode->SetAsPlayedPrologueCutscene();
}

// Saved with the last purchase, so that no end of the game, and no other view, comes between it and the
// player.
void UIEpisodeDataContainer::GrantReward() {
    EpisodeProgressInfo& progress = userData_->Episode->Current();
    // The stored reward doubles as the mark that it was given, so both a purchase and a later load
    // of the same room may call this.
    if (progress.episodeClearReward > 0) return;
    progress.episodeClearReward = UIViewEpisodeCompleted::RewardOf(userData_->Episode->shownCode);
    energy_->AddEnergy(progress.episodeClearReward);
    rewardHeldBack_ = ShownBalances::HoldBack(ShownBalances::Counter::Energy);
    saves_->Save();
}

void UIEpisodeDataContainer::PlayEpilogueEffect() {
    isCompleting_ = true;
    HudKeys::Push(HudKeys::Completion, TopUIType::Empty);
    AppEventManager::LogEvent_Episode_End(userData_->Episode->shownCode);
    // Runs at once if no talk is playing, else it waits in the cutscene's queue.
    uiCutscene_->AddNextOrPlay({*this, "TellEpilogue", [this] { TellEpilogue(); }});
}

void UIEpisodeDataContainer::TellEpilogue() {
    uiCutscene_->SetCutSceneInfo(episodeData_->cutsceneEpilogue,
                                 "Epilogue_" + std::to_string(userData_->Episode->shownCode));
    uiCutscene_->UIOpen();
    uiCutscene_->AddNextOrPlay({*this, "EpilogueEffectEnd", [this] { EpilogueEffectEnd(); }});
}

void UIEpisodeDataContainer::EpilogueEffectEnd() {
    episodeClearEffect_->PlayEpisodeClearEffect(mySlotList_, [this] { ShowCompleted(); });
}

void UIEpisodeDataContainer::ShowCompleted() {
    HudKeys::Pop(HudKeys::Completion);
    userData_->Episode->SetAsPlayedEpilogueCutscene();
    // Saved here because the clear effect can finish after UICutscene::End has made its own save.
    saves_->Save();
    if (UIViewEpisodeCompleted::Instance)
        UIViewEpisodeCompleted::Instance->ShowWithParam(userData_->Episode->shownCode);
}

void UIEpisodeDataContainer::CheckNewEpisodeOepend() {
    if (userData_->Episode->Current().IsClear()) EpisodeManager::Instance->GotoNextEpisode();
}

}  // namespace QX

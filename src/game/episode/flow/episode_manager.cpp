#include "game/episode/flow/episode_manager.h"

#include "engine/ui/members.h"
#include "game/data/save/user_data.h"
#include "game/episode/panel/back_button_handler.h"
#include "game/episode/slot/ui_slot_item_select_window.h"
#include "game/episode/views/ui_view_episode_list.h"
#include "game/ui/lobby_places.h"
#include "game/ui/misc/fade.h"

namespace QX {

void EpisodeManager::Construct(base::Container& scene) {
    userData_ = &scene.Resolve<UserData>();
    Subscriptions() += scene.Resolve<LobbyPlaces>().Place().Subscribe([this](LobbyPlace place) {
        for (const auto& canvas : canvases_) canvas->SetEnabled(place == LobbyPlace::Room);
    });
}

void EpisodeManager::OnStart() {
    constexpr int firstEpisode = 10011;
    fakeBg_->GetObject().SetActive(true);
    int& code = userData_->Episode.currentEpisodeCode;
    if (code == 0) code = firstEpisode;
    Load();
}

void EpisodeManager::OnDestroyed() {
    if (Instance != this) return;
    IDecoration::Instance = Instance = nullptr;
    BackButtonHandler::Instance().RemoveAllEvents();
}

void EpisodeManager::Load() {
    const EpisodeDataLocal& episode = userData_->Episode;
    episodeDataContainer_->LoadEpisodeData(
        episode.currentEpisodeNo(), episode.currentEpisodeSubNo(), *uiSlotItemSelectWindow_,
        [this] { LiftCover(); }, false);
}

void EpisodeManager::LiftCover() {
    if (!fakeBg_->GetObject().ActiveSelf()) return;
    if (LobbyPlaces::Instance) LobbyPlaces::Instance->FollowStory();
    Fade(*fakeBg_, false, 0.5f);
}

void EpisodeManager::GotoNextEpisode() {
    episodeDataContainer_->LeaveCompletion();
    if (userData_->Episode.MoveToNextEpisode()) Load();
}

void EpisodeManager::ShowList() {
    if (UIViewEpisodeList::Instance) UIViewEpisodeList::Instance->ShowWithParam();
}

bool EpisodeManager::ClosePanel() {
    return BackButtonHandler::Instance().ExecuteTop();
}

const base::MemberTable& EpisodeManager::Members() {
    static const base::MemberTable table = base::MembersOf<EpisodeManager>()
                                               .Add("DataContainer", &EpisodeManager::episodeDataContainer_)
                                               .Add("SelectWindow", &EpisodeManager::uiSlotItemSelectWindow_)
                                               .Add("FakeBg", &EpisodeManager::fakeBg_)
                                               .Add("Canvases", &EpisodeManager::canvases_)
                                               .Table();
    return table;
}
ENGINE_COMPONENT(EpisodeManager)

}  // namespace QX

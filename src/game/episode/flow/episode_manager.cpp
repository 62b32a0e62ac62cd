/*
 * Chooses which room the data container loads: the one being furnished at the start and after a
 * finished room, or another one for a visit. It also follows the lobby's place, showing the
 * canvases in the room alone and closing open panels on the way out. A cover image hides the room
 * until the first load reports back through LiftCover.
 */
#include "game/episode/flow/episode_manager.h"

#include "engine/ui/members.h"
#include "game/data/save/episode_data_local.h"
#include "game/data/save/user_data.h"
#include "game/episode/panel/back_button_handler.h"
#include "game/episode/slot/ui_slot_item_select_window.h"
#include "game/episode/views/ui_view_episode_list.h"
#include "game/ui/lobby_places.h"
#include "game/ui/misc/fade.h"
#include "game/ui/screen_manager.h"

namespace QX {

void EpisodeManager::Construct(base::Container& scene) {
    Instance = this;
    userData_ = &scene.Resolve<UserData>();
    places_ = &scene.Resolve<LobbyPlaces>();
    places_->SetRooms(*this);
    screens_ = &scene.Resolve<ScreenManager>();
    openPanels_ = &scene.Resolve<BackButtonHandler>();
    Subscriptions() += places_->Place().Subscribe([this](LobbyPlace place) {
        for (const auto& canvas : canvases_) canvas->SetEnabled(place == LobbyPlace::Room);
        // On the way out the visited room's code differs from that of the furnished one, so
        // GotoNextEpisode loads the latter. A requested code of 0 means that OnStart has yet to
        // make the first request.
        if (place != LobbyPlace::Room) openPanels_->ExecuteAll();
        // Nobody should have to look for the room in which there is something to do.
        if (place != LobbyPlace::Room && episodeDataContainer_->RequestedCode() > 0) GotoNextEpisode();
    });
}

void EpisodeManager::OnStart() {
    fakeBg_->GetObject().SetActive(true);
    GotoNextEpisode();
}

void EpisodeManager::OnDestroyed() {
    openPanels_->RemoveAllEvents();
}

void EpisodeManager::Load(int code, bool isVisit) {
    episodeDataContainer_->LoadEpisodeData(
        EpisodeCode::Number(code), EpisodeCode::SubNumber(code), *uiSlotItemSelectWindow_,
        [this] { LiftCover(); }, isVisit);
}

bool EpisodeManager::IsShown(int code) const {
    return code == userData_->Episode->shownCode && !episodeDataContainer_->IsMissing() &&
           places_->Place().Value() == LobbyPlace::Room;
}

bool EpisodeManager::IsBusy() const {
    return uiSlotItemSelectWindow_->IsOpen() || episodeDataContainer_->IsBusy();
}

void EpisodeManager::Visit(int code) {
    screens_->TransitionLobby(LobbyPlace::Room);
    Load(code, true);
}

// Later loads report here too, but with the cover inactive they neither fade nor call FollowStory
// again.
void EpisodeManager::LiftCover() {
    if (!fakeBg_->GetObject().ActiveSelf()) return;
    places_->FollowStory();
    Fade(*fakeBg_, false, 0.5f);
}

void EpisodeManager::GotoNextEpisode() {
    // Needed even when no load follows, because the completion mark would otherwise keep IsBusy
    // true.
    episodeDataContainer_->LeaveCompletion();
    const int code = userData_->Episode->FurnishedCode();
    // Compared with the requested room, not the shown one, so a load on its way is not begun twice
    // and a failed one is left to its own retry.
    if (code != episodeDataContainer_->RequestedCode()) Load(code);
}

void EpisodeManager::ShowList() {
    if (UIViewEpisodeList::Instance) UIViewEpisodeList::Instance->ShowWithParam();
}

bool EpisodeManager::ClosePanel() {
    return openPanels_->ExecuteTop();
}

engine::Object& EpisodeManager::ChoiceWindow() const {
    return uiSlotItemSelectWindow_->Panel();
}
engine::Object& EpisodeManager::BuyButton() const {
    return uiSlotItemSelectWindow_->BuyButton();
}

void EpisodeManager::Members(base::MembersOf<EpisodeManager>& list) {
    list.Add("DataContainer", &EpisodeManager::episodeDataContainer_)
        .Add("SelectWindow", &EpisodeManager::uiSlotItemSelectWindow_)
        .Add("FakeBg", &EpisodeManager::fakeBg_)
        .Add("Canvases", &EpisodeManager::canvases_);
}
ENGINE_COMPONENT(EpisodeManager)

}  // namespace QX

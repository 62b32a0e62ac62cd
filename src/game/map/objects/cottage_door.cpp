/*
 * Answers a touch on the door in one of three ways: nothing while the lobby is held, a word bubble
 * while LobbyPlaces says that the door is closed, and otherwise the way into the room.
 */
#include "game/map/objects/cottage_door.h"

#include "engine/ui/members.h"
#include "game/map/objects/word_bubble.h"
#include "game/map/out_game.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/lobby_places.h"
#include "game/ui/screen_manager.h"
#include "game/util/loc_format.h"

namespace QX {

void CottageDoor::Construct(base::Container& scene) {
    InteractionObj::Construct(scene);
    places_ = &scene.Resolve<LobbyPlaces>();
    screens_ = &scene.Resolve<ScreenManager>();
}

void CottageDoor::OnStart() {
    onClicked = [this] { Enter(); };
}

void CottageDoor::Enter() {
    if (LobbyUIManager::Instance && LobbyUIManager::Instance->IsHeld()) return;  // by a talk that begins
    if (!places_->IsDoorOpen())
        return grounds_->wordBubble->Say(GetObject(), GameUtils::LocFormat(closedWord_));
    // The open picture stays on through the transition, and OnDisabled takes it back for the next
    // visit.
    ajar_->SetActive(true);
    screens_->TransitionLobby(LobbyPlace::Room);
}

void CottageDoor::Members(base::MembersOf<CottageDoor>& list) {
    list.Add("ClosedWord", &CottageDoor::closedWord_).Add("Ajar", &CottageDoor::ajar_);
}
ENGINE_COMPONENT(CottageDoor)

}  // namespace QX

/*
 * Takes the player between the room and the grounds on a click, and shows the face that fits the
 * present place. It also tells the LobbyButton on the same object, through CantEnable, to stay
 * away until the door is open.
 */
#include "game/ui/hud/lobby/lobby_door.h"

#include "engine/ui/members.h"
#include "game/ui/hud/lobby/lobby_ui_manager.h"
#include "game/ui/lobby_places.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/screen_manager.h"

namespace QX {

void LobbyDoor::Construct(base::Container& scene) {
    scene_ = &scene;
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([this](base::Unit) {
            Pass();
        });
    Subscriptions() += scene.Resolve<LobbyPlaces>().Place().Subscribe([this](LobbyPlace place) {
        // Without a place both faces stay as they were.
        if (place == LobbyPlace::None) return;
        out_->SetActive(place == LobbyPlace::Room);
        in_->SetActive(place == LobbyPlace::Grounds);
    });
}

bool LobbyDoor::CantEnable() const {
    // Needs scene_, so it must not be asked before Construct has run.
    return !scene_->Resolve<LobbyPlaces>().IsDoorOpen();
}

// It may still slide out of the way of a view or a talk when the finger reaches it.
void LobbyDoor::Pass() {
    if (LobbyUIManager::Instance && LobbyUIManager::Instance->IsHeld()) return;
    // Anything but the room counts as outside, so a click while the place is None leads into the
    // room.
    const bool isInside = scene_->Resolve<LobbyPlaces>().Place().Value() == LobbyPlace::Room;
    scene_->Resolve<ScreenManager>().TransitionLobby(isInside ? LobbyPlace::Grounds : LobbyPlace::Room);
}

void LobbyDoor::Members(base::MembersOf<LobbyDoor>& list) {
    list.Add("Out", &LobbyDoor::out_).Add("In", &LobbyDoor::in_);
}
ENGINE_COMPONENT(LobbyDoor)

}  // namespace QX

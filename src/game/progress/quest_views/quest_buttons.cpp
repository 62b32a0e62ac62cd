/*
 * Opens the room list at a click and shows or hides its button as the live board changes.
 */
#include "game/progress/quest_views/quest_buttons.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "game/board/merge_board_manager.h"
#include "game/progress/quest/quest_manager.h"
#include "game/ui/lobby_places.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/neighbours.h"

namespace QX {

void ButtonQuest::Construct(base::Container& scene) {
    const auto& places = scene.Resolve<LobbyPlaces>();
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([&places](base::Unit) {
            // The rooms are looked up at each click; while there are none, the click opens
            // nothing.
            if (places.Rooms()) places.Rooms()->ShowList();
        });
    Subscriptions() +=
        scene.Resolve<MergeBoardManager>().BoardIdent().Subscribe([this](MergeBoardIdent live) {
            // None counts like the main board here; every other board hides the button.
            GetObject().SetActive(live == MergeBoardIdent::Main || live == MergeBoardIdent::None);
        });
}
ENGINE_COMPONENT(ButtonQuest)

}  // namespace QX

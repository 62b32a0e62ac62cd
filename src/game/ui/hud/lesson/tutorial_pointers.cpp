/*
 * Switches off the children of two scene objects whenever a screen is entered, a view is pushed or
 * popped, or the lobby place emits. All four sources end in the same pass over both groups.
 */
#include "game/ui/hud/lesson/tutorial_pointers.h"

#include "base/message_broker.h"
#include "engine/ui/members.h"
#include "game/board/messages.h"
#include "game/ui/lobby_places.h"

namespace QX {

void TutorialPointers::Construct(base::Container& scene) {
    Instance = this;
    const auto hide = [this](const auto&) { HideAll(); };
    Subscriptions() += base::Receive<EnterScreen>().Subscribe(hide);
    Subscriptions() += base::Receive<UIViewPush>().Subscribe(hide);
    Subscriptions() += base::Receive<UIViewPop>().Subscribe(hide);
    Subscriptions() += scene.Resolve<LobbyPlaces>().Place().Subscribe(hide);
}

void TutorialPointers::HideAll() {
    // Only the children are switched off; the groups keep their own state.
    for (engine::Object* group : {hands_.Get(), box_.Get()})
        for (size_t i = 0; i < group->ChildCount(); ++i) group->Child(i).SetActive(false);
}

void TutorialPointers::Members(base::MembersOf<TutorialPointers>& list) {
    list.Add("Hands", &TutorialPointers::hands_).Add("Box", &TutorialPointers::box_);
}
ENGINE_COMPONENT(TutorialPointers)

}  // namespace QX

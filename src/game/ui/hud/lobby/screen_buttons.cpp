/*
 * Small handlers that change the screen, open a view or clear the view stack on a click, and one
 * component that passes a shared switch on to its control. The two that change the screen
 * subscribe to a button's click observable. The others that react to clicks take the pointer event
 * directly, so what a button would check has to be checked by hand.
 */
#include "game/ui/hud/lobby/screen_buttons.h"

#include "engine/core/object.h"
#include "engine/ui/members.h"
#include "engine/ui/view.h"
#include "game/board/neighbours.h"
#include "game/reports/app_event_manager.h"
#include "game/ui/hud/lobby/button_move_to_in_game.h"
#include "game/ui/interactable_manager.h"
#include "game/ui/misc/click_sound.h"
#include "game/ui/neighbours.h"
#include "game/ui/screen_manager.h"
#include "game/ui/ui_view_manager.h"
#include "game/ui/view/ui_view_name.h"

namespace QX {

void ButtonMoveToLobby::Construct(base::Container& scene) {
    // The handler keeps a reference to the scene container, which must outlive the subscription.
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([&scene](base::Unit) {
            AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::Exit);
            scene.Resolve<ScreenManager>().TransitionLobby();
        });
}

void ButtonInMoveToGameFlowerGarden::Construct(base::Container& scene) {
    Subscriptions() +=
        OnClickSoundAsObservable(GetObject().Need<engine::Button>()).Subscribe([&scene](base::Unit) {
            ButtonMoveToInGame::OnClicked(scene, MergeBoardIdent::FlowerGarden);
        });
}

void PointerClickShowView::OnStart() {
    // Decided once, at the start; nothing in this class switches the object on again.
    if (CantEnable()) GetObject().SetActive(false);
}
bool PointerClickShowView::CantEnable() const {
    // Without needsView_ the object stays even when no such view is found, and a click then only
    // gives the sound.
    return needsView_ && !engine::UIView::Find(name_, category_);
}

void PointerClickShowView::OnPointerClick(engine::PointerEvent&) {
    const auto* const control = GetObject().Get<engine::Control>();
    // The event reaches this component whatever the state of the control, so a greyed one has to
    // be turned away here, before the sound. An object without a control takes every click.
    if (control && !control->IsInteractable()) return;
    scene_->Resolve<IGameSoundManager>().PlaySfx("qx_common_click");
    if (UIViewManager::CheckView(name_)) return;
    if (name_ == UIViewName::PlayerLevel) {
        // Has to come before Show below, or the level's view could be hidden along with the rest.
        scene_->Resolve<UIViewManager>().HideAll();
        LogLevelButton();
    }
    if (engine::UIView* const view = engine::UIView::Find(name_, category_)) view->Show();
}

void PointerClickShowView::LogLevelButton() const {
    // The same component can sit on either screen, so the report goes by the current one;
    // everything but the lobby counts as in-game.
    if (scene_->Resolve<ScreenManager>().ScreenState().Value() == ScreenState::Lobby)
        AppEventManager::LogEvent_Lobby_ButtonClicked(LobbyButtonCategory::Level);
    else
        AppEventManager::LogEvent_Ingame_ButtonClicked(IngameButtonCategory::Level);
}

void ButtonClearUIStack::Construct(base::Container& scene) {
    views_ = &scene.Resolve<UIViewManager>();
}
void ButtonClearUIStack::OnPointerClick(engine::PointerEvent&) {
    views_->ClearStack();
}

void SharedInteractable::Construct(base::Container& scene) {
    Subscriptions() +=
        scene.Resolve<InteractableManager>().InteractableUI().Subscribe([this](bool interactable) {
            // The control is looked up at each change, and an object without one is passed over.
            if (auto* control = GetObject().Get<engine::Control>()) control->SetInteractable(interactable);
        });
}

void PointerClickShowView::Members(base::MembersOf<PointerClickShowView>& list) {
    list.Add("Category", &PointerClickShowView::category_)
        .Add("ViewName", &PointerClickShowView::name_)
        .Add("NeedsView", &PointerClickShowView::needsView_);
}
ENGINE_COMPONENT(ButtonMoveToLobby)
ENGINE_COMPONENT(ButtonInMoveToGameFlowerGarden)
ENGINE_COMPONENT(PointerClickShowView)
ENGINE_COMPONENT(ButtonClearUIStack)
ENGINE_COMPONENT(SharedInteractable)

}  // namespace QX

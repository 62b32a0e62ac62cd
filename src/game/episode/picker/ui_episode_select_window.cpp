/*
 * Runs the episode picker from opening to closing. The controller creates the window from a
 * template on first use and keeps it for later openings; the window hands episodes and the click
 * handler to its cover flow. A chosen episode is loaded by SwitchEpisode, and only the end of that
 * load closes the window. Closing runs OnCloseNotify, which the controller turns into a CLOSE
 * event, and the broker hides its tabs on that event.
 */
#include "game/episode/picker/ui_episode_select_window.h"

#include "engine/core/app.h"
#include "engine/ui/members.h"
#include "game/episode/flow/ui_episode_data_container.h"
#include "game/episode/hud_keys.h"
#include "game/episode/panel/back_button_handler.h"
#include "game/episode/slot/ui_slot_item_select_window.h"
#include "game/ui/misc/click_sound.h"

namespace QX {

void UIEpisodeSelectWindow::Construct(base::Container& scene) {
    UIObject::Construct(scene);
    Subscriptions() +=
        OnClickSoundAsObservable(*closeButton_).Subscribe([this](base::Unit) { OnCloseButtonClick(); });
}

// Prepares a freshly instantiated window and leaves it hidden with dragging off. Anchors from 0 to
// 1 with no offset and no extra size make it fill its parent, whatever size that has.
void UIEpisodeSelectWindow::Init() {
    engine::Transform& place = GetTransform();
    place.SetAnchors({0, 0}, {1, 1});
    place.SetPosition({0, 0});
    place.SetSizeDelta({0, 0});
    place.SetScale(1);
    coverFlow_->SetDragEnabled(false);
    GetObject().SetActive(false);
}

// The cells get their data before the window becomes visible, so that it does not appear with old
// ones. Everything switched on here, meaning dragging, the close button event and the HudKeys
// entry, is taken back in OnClose.
void UIEpisodeSelectWindow::OpenEpisodeSelectWindow(std::span<const EpisodeProgressInfo> episodes,
                                                    UICoverFlowView::SwitchEpisode onSwitch) {
    coverFlow_->SetData(CollectionData(episodes.begin(), episodes.end()));
    coverFlow_->UpdateAllCellsData();
    RegisterCloseButtonEvent([this] { OnClose(); });
    coverFlow_->RegClickEvent(std::move(onSwitch));
    coverFlow_->SetDragEnabled(true);
    GetObject().SetActive(true);
    HudKeys::Push(HudKeys::Picker, TopUIType::Empty);
}

// Shared by the close button, the registered close event and the end of a load. The notification
// comes last, so listeners find the window hidden and its HudKeys entry removed.
void UIEpisodeSelectWindow::OnClose() {
    coverFlow_->SetDragEnabled(false);
    GetObject().SetActive(false);
    RemoveCloseButtonEvent();
    HudKeys::Pop(HudKeys::Picker);
    if (OnCloseNotify) OnCloseNotify();
}

void UICareerEpisodeCoverFlowController::Construct(base::Container& scene) {
    openPanels_ = &scene.Resolve<BackButtonHandler>();
}

void UICareerEpisodeCoverFlowController::OpenEpisodeWindow() {
    openPanels_->ExecuteAll();
    // Runs for the first opening only. Init hides the new window, therefore SetActive(true) has to
    // follow below, for a new window as for a kept one.
    if (!uiEpisodeSelectWindow_) {
        engine::Object& window =
            GetScene().GetApp().Templates().Instantiate(*prefEpisodeSelectWindow_, *windowParent_);
        uiEpisodeSelectWindow_ = window.Need<UIEpisodeSelectWindow>();
        uiEpisodeSelectWindow_->Init();
        // The window calls back into this controller through a bare this, so the controller has to
        // outlive every closing of the window.
        uiEpisodeSelectWindow_->OnCloseNotify = [this] { EpisodeWindowClosed(); };
    }
    SetActive(true);
}

void UICareerEpisodeCoverFlowController::SetActive(bool active) {
    // Before the first opening there is no window, and the call does nothing.
    if (uiEpisodeSelectWindow_) uiEpisodeSelectWindow_->GetObject().SetActive(active);
}

// Returns without closing the picker; OnEpisodeLoadDone does that when the container reports the
// load as done.
void UICareerEpisodeCoverFlowController::SwitchEpisode(int episodeNo, int episodeSubNo, bool isUserSwitch) {
    episodeDataContainer_->LoadEpisodeData(
        episodeNo, episodeSubNo, *uiSlotItemSelectWindow_, [this] { OnEpisodeLoadDone(); }, isUserSwitch);
}

void UICareerEpisodeCoverFlowController::OnEpisodeLoadDone() {
    // The window may never have been opened, or may have been closed during the load. Closing it
    // again would pop HudKeys without a matching push and send a second CLOSE.
    if (uiEpisodeSelectWindow_ && uiEpisodeSelectWindow_->IsActiveAndEnabled())
        uiEpisodeSelectWindow_->OnClose();
}

void UIEpisodeWindowBroker::CloseToggleGroup() {
    toggleGroup_->SetActive(false);
}
void UIEpisodeWindowBroker::OnStart() {
    // The subscription is kept with the component's others. The event's name and payload are
    // ignored, since CLOSE alone says enough.
    Subscriptions() += careerEpisodeWindowController_->AddEventListener(
        EventDispatcher::CLOSE, [this](std::string_view, base::Unit) { CloseToggleGroup(); });
}

void UIEpisodeSelectWindow::Members(base::MembersOf<UIEpisodeSelectWindow>& list) {
    list.Add("CoverFlow", &UIEpisodeSelectWindow::coverFlow_)
        .Add("CloseButton", &UIEpisodeSelectWindow::closeButton_);
}
// The key "Window" fills the template from which the window is made, not the window itself, which
// OpenEpisodeWindow creates.
void UICareerEpisodeCoverFlowController::Members(base::MembersOf<UICareerEpisodeCoverFlowController>& list) {
    list.Add("DataContainer", &UICareerEpisodeCoverFlowController::episodeDataContainer_)
        .Add("SlotWindow", &UICareerEpisodeCoverFlowController::uiSlotItemSelectWindow_)
        .Add("WindowParent", &UICareerEpisodeCoverFlowController::windowParent_)
        .Add("Window", &UICareerEpisodeCoverFlowController::prefEpisodeSelectWindow_);
}
void UIEpisodeWindowBroker::Members(base::MembersOf<UIEpisodeWindowBroker>& list) {
    list.Add("Controller", &UIEpisodeWindowBroker::careerEpisodeWindowController_)
        .Add("ToggleGroup", &UIEpisodeWindowBroker::toggleGroup_);
}
void UIToggleEpisodeType::Members(base::MembersOf<UIToggleEpisodeType>& list) {
    list.Add("IconNew", &UIToggleEpisodeType::iconNew_);
}
ENGINE_COMPONENT(UIEpisodeSelectWindow)
ENGINE_COMPONENT(UICareerEpisodeCoverFlowController)
ENGINE_COMPONENT(UIEpisodeWindowBroker)
ENGINE_COMPONENT(UIToggleEpisodeType)

}  // namespace QX

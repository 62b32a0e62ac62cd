/*
 * Opens the lobby and connects its buttons, its notice of unsent messages and its top bar to the
 * network client and the lobby's views. A button's click becomes a message to the server and then
 * an effect on the screen, while the notice reads the client's count of unsent messages on every
 * update.
 */
#include "game/legacy/screens/lobby_contents.h"

#include "engine/ui/members.h"
#include "game/legacy/framework/network_client.h"
#include "game/legacy/screens/app_events.h"
#include "game/legacy/screens/login_session.h"
#include "game/legacy/screens/ui_lobby_main.h"

namespace Legacy {

void LobbyOpening::OnStart() {
    NetworkClient::Instance()->StartNetworkThread();
    // A session that exists is left alone, since Login would cancel its running attempts and begin
    // anew.
    if (!LoginSession::Find()) LoginSession::Instance()->Login({});
    if (UILifeTimer* const lives = UITopUIGroupInfo::Instance()->LifeTimer()) lives->UIShowMaxLife();
    auto& sequence = GetObject().Need<InitialPopUpSequenceController>();
    // The action must call Next itself: without that the queue stops here and the coin button
    // never shakes.
    sequence.RegisterAction([&sequence] {
        UILobbyMain::Instance()->ShowObjects(true);
        sequence.Next();
    });
    sequence.CheckStart([] { UITopUIGroupInfo::Instance()->ShakeCoinButton(); });
}

void UILobbyContentButton::Members(base::MembersOf<UILobbyContentButton>& list) {
    list.Add("Message", &UILobbyContentButton::message_)
        .Add("Uri", &UILobbyContentButton::uri_)
        .Add("Amount", &UILobbyContentButton::amount_);
}

void UILobbyContentButton::OnCreated() {
    Subscriptions() +=
        GetObject().Need<engine::Button>().Clicks().Subscribe([this](base::Unit) { OnClick(); });
}

void UILobbyContentButton::OnClick() {
    if (message_ == Enum_NetMessageType::game_play_end) return base::Start(level_, PlayLevel());
    AppEventManagerCorvale::AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType::Object);
    // Sent before the effect and whether or not there is a lobby to show one, so the message does
    // not depend on the display.
    Tell();
    ShowGain();
}

void UILobbyContentButton::Tell() const {
    NetworkClient::Instance()->SendToServer(std::make_shared<AmountMessage>(message_, uri_, amount_));
}

void UILobbyContentButton::ShowGain() {
    UILobbyMain* const lobby = UILobbyMain::Instance();
    if (!lobby) return;
    if (message_ == Enum_NetMessageType::purchase_jewel) UILobbyMain::PlayJewelObtainEffect(amount_);
    if (message_ == Enum_NetMessageType::get_coins)
        base::Start(lobby->GetLife(), lobby->CoCoinCollectEffect(amount_));
    if (message_ == Enum_NetMessageType::use_jewel) engine::PunchScale(GetObject(), {0.2f, 0.2f}, 0.5f, 4);
}

// The level itself is not here any more: the lobby steps aside for as long as a short one took.
base::Task<> UILobbyContentButton::PlayLevel() {
    constexpr double levelTime = 1.5;
    AppEventManagerCorvale::AppEvent_BUTTON_CLICKED(Enum_AppEvent_ButtonType::LevelStart);
    UILobbyMain* const lobby = UILobbyMain::Instance();
    if (lobby) lobby->DisableColliders();
    if (lobby) lobby->HideObjects();
    co_await base::Delay(levelTime);
    // The end of the level is reported after the wait, not at the click, and before the lobby's
    // objects come back.
    Tell();
    if (lobby) lobby->ShowObjects();
}

void UIUnsentMessages::Members(base::MembersOf<UIUnsentMessages>& list) {
    list.Add("Board", &UIUnsentMessages::board_).Add("Text", &UIUnsentMessages::text_);
}

void UIUnsentMessages::OnUpdate() {
    constexpr double moment = 0.7;
    const NetworkClient* const client = NetworkClient::Find();
    const int count = client ? client->Core().UnsentCount() : 0;
    // An update that finds nothing unsent sets the time back to 0, so several short waits do not
    // add up to a long one.
    waiting_ = count > 0 ? waiting_ + GetScene().GetApp().DeltaTime() : 0;
    // A count of 0 is shown at once, others only after more than 0.7 seconds. With frames of 0.2
    // seconds, an unsent message appears in the fourth (0.8). From then on a change from 1 to 2
    // shows at once, because the time keeps growing.
    if (count != shown_ && (count == 0 || waiting_ > moment)) Show(count);
}

void UIUnsentMessages::Show(int count) {
    // Remembered so that OnUpdate touches the board and the text only when the count differs.
    shown_ = count;
    board_->SetActive(count > 0);
    text_->SetTerm("Earlier_Unsent", {count});
}

void TopUILift::OnEnabled() {
    UITopUIGroupInfo::TopUI_UpFront();
}
void TopUILift::OnDisabled() {
    UITopUIGroupInfo::TopUI_Restore();
}

ENGINE_COMPONENT(LobbyOpening)
ENGINE_COMPONENT(UILobbyContentButton)
ENGINE_COMPONENT(UIUnsentMessages)
ENGINE_COMPONENT(TopUILift)

}  // namespace Legacy

/*
 * Runs the title screen as a set of flags that must come together before the player may go on.
 * OnStart sets the first flag and starts CoWaitingForReady, which waits for the offline data, adds
 * two more and shows the start button. The click adds the last flag and calls Login, whose
 * callback opens the lobby. The timed button group and the Facebook login run beside this and set
 * no flags.
 */
#include "game/legacy/screens/login_scene.h"

#include "base/task.h"
#include "engine/audio/audio.h"
#include "engine/ui/canvas.h"
#include "engine/ui/members.h"
#include "game/legacy/framework/define_values.h"
#include "game/legacy/framework/localization_text.h"
#include "game/legacy/framework/network_client.h"
#include "game/legacy/framework/scene_controller.h"
#include "game/legacy/framework/ui_loading_blocker.h"
#include "game/legacy/screens/app_events.h"
#include "game/legacy/screens/download_language_text.h"
#include "game/legacy/screens/global_functions.h"
#include "game/legacy/screens/lobby_effects.h"
#include "game/legacy/screens/login_session.h"
#include "game/legacy/screens/sdk_initializer.h"
#include "game/util/debug.h"
#include "game/util/static_set.h"

namespace Legacy {

void LoginScene::Members(base::MembersOf<LoginScene>& list) {
    list.Add("StartButton", &LoginScene::startButton_)
        .Add("FbLoginButton", &LoginScene::fbLoginButton_)
        .Add("ButtonGroup", &LoginScene::buttonGroup_)
        .Add("VersionText", &LoginScene::versionText_)
        .Add("BlackFridayStartDate", &LoginScene::blackFridayStartDate_)
        .Add("BlackFridayExpireDate", &LoginScene::blackFridayExpireDate_)
        .Add("DownloadingText", &LoginScene::downloadingText_);
}

void LoginScene::Ready(LoginReadyFlag flag) {
    // Flags are only added here, and both readiness tests compare for equality. Synced,
    // VersionChecked and ADIDLoaded give 1 + 2 + 16 = 19, which is ready to log in. The start
    // click makes it 27, which is ready for the lobby and no longer equal to 19.
    beforeLoginFlag_ =
        static_cast<LoginReadyFlag>(static_cast<int>(beforeLoginFlag_) | static_cast<int>(flag));
}

void LoginScene::OnCreated() {
    InitLog("LoginScene", true);
    Log("Awake");
    // Hidden until the wait is over. A click before that would add 8 too early, the sum would
    // never be exactly 19, and CoWaitingForReady would wait forever.
    startButton_->GetObject().SetActive(false);
    Subscriptions() += startButton_->Clicks().Subscribe([this](base::Unit) { OnStartButtonClick(); });
    Subscriptions() += fbLoginButton_->Clicks().Subscribe([this](base::Unit) { OnLoginFacebook(); });
    CheckBlackFridayStart();
    CheckBlackFridayExpire();
}

void LoginScene::OnStart() {
    Log("Start");
    GetScene().GetApp().GetAudio().Play("brisella_loading");
    // Kept as the pattern for the percentage, because UpdateDownloadingText overwrites what the
    // label shows.
    localizedDownloadText_ = LocalizationText::GetText(downloadingText_->Term());
    // Without this call one flag stays missing and the start button never appears.
    GetADID();
    base::Start(GetLife(), CoWaitingForReady());
    DefineValues::CanvasScaleFactor = GetObject().GetInParents<engine::Canvas>()->CanvasScale();
    versionText_->SetText("Ver. " + QX::StaticSet::Version);
    ShowButtonGroup();
}

static base::Task<> After(double seconds, std::function<void()> call) {
    co_await base::Delay(seconds);
    call();
}

void LoginScene::ShowButtonGroup() {
    constexpr double titleTime = 2.4;
    // Tied to the life of this component, since the call uses its members after the delay. The
    // blocker is shown only if the flags are still incomplete after 2.4 seconds, and
    // ShowStartButton closes it.
    base::Start(GetLife(), After(titleTime, [this] {
                    buttonGroup_->SetActive(true);
                    if (!IsReadyToLogin()) UILoadingBlocker::Instance()->ShowLoadingBlocker(false);
                }));
}

base::Task<> LoginScene::CoWaitingForReady() {
    const NetworkClient* const client = NetworkClient::Instance();
    while (client->IsSyncingOfflineData()) co_await base::NextFrame();
    Log("CoWaitingForReady is finished");
    Ready(LoginReadyFlag::Synced);
    ReadyAllData();
    CheckVersion();
    // OnStart has left 16, and the two calls above bring it to 17 and then 19, so this normally
    // holds at the first test. A new flag in ReadyToLogin would be waited for here.
    co_await base::Until([this] { return IsReadyToLogin(); });
    ShowStartButton();
}

void LoginScene::ShowStartButton() {
    UILoadingBlocker::Instance()->CloseLoadingBlocker();
    startButton_->GetObject().SetActive(true);
    // Takes the same way as a fresh login, so a player who is already logged in does not see the
    // Facebook button.
    OnAfterFBLogin(FacebookLogin::IsLoggedIn());
    AppEventManagerCorvale::AppEvent_INITIAL_LAUNCH_FUNNEL("01. Title Screen is Disaplyed");
}

void LoginScene::OnStartButtonClick() {
    Ready(LoginReadyFlag::StartButtonClicked);
    if (IsReadyToGoLobby()) Login();
}

void LoginScene::Login() {
    // Stays up until the scene changes. The session calls back after its first try, which gives up
    // after about six seconds, so a silent server does not keep the player here.
    UILoadingBlocker::Instance()->ShowLoadingBlocker(false);
    LoginSession::Instance()->Login([] {
        if (SceneController::IsActivated())
            SceneController::SwitchScene(EnumSceneNames::_2_Lobby);
        else  // the game was begun with this scene
            CustomSceneManager::ChangeScene(base::NameOf(EnumSceneNames::_2_Lobby));
    });
}

// The desktop has no identifier for advertisers.
void LoginScene::GetADID() {
    Ready(LoginReadyFlag::ADIDLoaded);
}

void LoginScene::OnLoginFacebook() {
    if (GlobalFunctions::IsOffline()) return LobbyEffects::ShowConnectionLost(LobbyEffects::When::Now);
    // The answer may come when this scene is gone, so the callback holds a reference that it can
    // test, not a bare pointer.
    FacebookLogin::Instance()->FBLogin([self = engine::Ref<LoginScene>(this)](bool result) {
        if (self) self->OnAfterFBLogin(result);
    });
}

void LoginScene::OnAfterFBLogin(bool result) {
    fbLoginButton_->GetObject().SetActive(!result);
}

void LoginScene::UpdateDownloadingText(float progress) {
    // Progress runs from 0 to 1, and 0 or less changes nothing. 0.457 is cut to 45, not rounded.
    // At 1 the text becomes 100, but a label that was hidden stays hidden.
    if (progress <= 0) return;
    if (progress < 1) downloadingText_->GetObject().SetActive(true);
    downloadingText_->SetText(base::Format(localizedDownloadText_, {static_cast<int>(progress * 100)}));
}

void LoginScene::DownloadDefaultTextFile() {
    constexpr int defaultTexts = 10000;
    // A failure is only logged and holds nothing up.
    DownloadLanguageText::Instance()->CheckAndUpdateEpisodeText(defaultTexts, [](bool succeeded) {
        if (!succeeded) QX::Debug::LogError("Failed to download default language text file");
    });
}

void LoginScene::ReadyAllData() {
    NetworkClient::Instance()->CoUpdateNetworkMessage();
}

void LoginScene::CheckBlackFridayStart() {
    // The start notice is switched on or off by its day, while the expiry notice below is only
    // ever switched off. Both may be absent from the scene.
    if (blackFridayStartDate_)
        blackFridayStartDate_->GetObject().SetActive(blackFridayStartDate_->CheckDay());
}
void LoginScene::CheckBlackFridayExpire() {
    if (blackFridayExpireDate_ && blackFridayExpireDate_->CheckDay())
        blackFridayExpireDate_->GetObject().SetActive(false);
}

ENGINE_COMPONENT(LoginScene)

}  // namespace Legacy

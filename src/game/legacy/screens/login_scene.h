#pragma once

#include <string>

#include "engine/ui/button.h"
#include "engine/ui/text.h"
#include "game/legacy/framework/log.h"
#include "game/legacy/screens/date_notifiers.h"

namespace Legacy {

// Shows the title until everything is ready and the player has pressed start; then it logs him in and leads
// on to the lobby, also when the server keeps silent.
class LoginScene final : public ZDLBehaviour {
  public:
    enum class LoginReadyFlag {
        None = 0,
        Synced = 1,  // what the last run left for the server has been sent, or was tried
        VersionChecked = 2,
        StartButtonClicked = 8,
        ADIDLoaded = 16,
        ReadyToLogin = Synced | VersionChecked | ADIDLoaded,
        MoveToLobby = ReadyToLogin | StartButtonClicked,
    };

    void Ready(LoginReadyFlag flag);
    bool IsReadyToLogin() const { return beforeLoginFlag_ == LoginReadyFlag::ReadyToLogin; }
    bool IsReadyToGoLobby() const { return beforeLoginFlag_ == LoginReadyFlag::MoveToLobby; }

    void OnStartButtonClick();
    void GetADID();
    void OnLoginFacebook();
    void OnAfterFBLogin(bool result);
    void Login();
    void UpdateDownloadingText(float progress);
    void AllEpisodeLoadComplete() { ++currentLoadedEpisodeTypeCount_; }
    void DownloadDefaultTextFile();
    void ReadyAllData();
    void CheckVersion() { Ready(LoginReadyFlag::VersionChecked); }
    void CheckBlackFridayStart();
    void CheckBlackFridayExpire();
    void ShowButtonGroup();

    static void Members(base::MembersOf<LoginScene>& list);
    void OnCreated() override;
    void OnStart() override;

  private:
    base::Task<> CoWaitingForReady();
    void ShowStartButton();

    engine::Ref<engine::Button> startButton_, fbLoginButton_;
    engine::Ref<engine::Object> buttonGroup_;
    engine::Ref<engine::Text> versionText_, downloadingText_;
    engine::Ref<StartDateNotifyer> blackFridayStartDate_;
    engine::Ref<ExpireDateNotifyer> blackFridayExpireDate_;
    std::string localizedDownloadText_;
    LoginReadyFlag beforeLoginFlag_ = LoginReadyFlag::None;
    int currentLoadedEpisodeTypeCount_ = 0;
};

}  // namespace Legacy

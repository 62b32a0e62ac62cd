#pragma once

#include <memory>
#include <string>

#include "engine/core/app.h"
#include "game/boot/title/ui_view_apple_permission.h"
#include "game/boot/title/ui_view_load_fault.h"
#include "game/boot/title/ui_view_save_damage.h"
#include "game/boot/title/ui_view_update_title.h"
#include "game/ui/dialog/ui_view_user_data_diff.h"

namespace QX {

class AssetBundleManager;
class CountryCode;
class InitLoadManager;
class SaveGate;
class ServerCopy;
class ServerLogin;

// Carries the player from the start to the game. Loads everything and talks to the server at the same time,
// and settles which copy of the player's game goes on: the one on this device or the server's. The game scene
// then reads the copy that was left on the device.
class SceneTitle final : public engine::Component {
  public:
    static constexpr double MinLoadDuration = 1;  // seconds: a title that only flashes up irritates

    static void Members(base::MembersOf<SceneTitle>& list);
    void Construct(base::Container& services) override;
    void OnStart() override;

  private:
    base::Task<> Run();
    base::Task<> LoadSceneGame();
    base::Task<> WaitLoad();
    base::Task<> LoadTables();
    base::Task<> TellOfDamage();

    base::Task<> VersionCheck();
    void ShowUpdate(bool isForceUpdate);
    base::Task<> WaitWhileUpdateShows();
    base::Task<> CheckUserSaveVersion();  // never ends when the copy on the device needs a newer program

    base::Task<> Login();
    // The copy that goes on, and lies on this device then.
    enum class Choice { Local, Server, Failed };
    base::Task<Choice> ChooseUserData(std::string serverJson);
    base::Task<Choice> ChooseUserData(const UserData& server, std::string serverJson);
    base::Task<Choice> UserDataDiff(const UserData* localData, const UserData* serverData,
                                    std::string serverJson, bool initData);
    static Choice Take(const std::string& serverJson);

    engine::Ref<UIViewUpdateTitle> _update;
    engine::Ref<UIViewUserDataDiff> _userDataDiff;
    engine::Ref<UIViewApplePermission> _applePermission;
    engine::Ref<UIViewLoadFault> _loadFault;
    engine::Ref<UIViewSaveDamage> _saveDamage;
    const AssetBundleManager* bundles_ = nullptr;
    InitLoadManager* tables_ = nullptr;
    CountryCode* country_ = nullptr;
    SaveGate* gate_ = nullptr;
    ServerLogin* login_ = nullptr;
    ServerCopy* serverCopy_ = nullptr;
    std::shared_ptr<engine::SceneLoad> game_;
    base::Completion<> tablesLoaded_;  // saved games cannot be read before
};

}  // namespace QX

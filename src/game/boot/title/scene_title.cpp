/*
 * Runs the title from its first frame until the game scene is activated. Once the bundles are
 * ready, scene, map, tables, version check and login run side by side, and the game opens only
 * when all have ended. The login waits for the tables through tablesLoaded_, then compares the
 * server's copy with the one on the device, asks the player if neither clearly goes on, and
 * settles the save gate. The dialogs for an update and for the choice of a copy give way to each
 * other.
 */
#include "game/boot/title/scene_title.h"

#include "engine/core/fields.h"
#include "game/assets/asset_bundle_manager.h"
#include "game/boot/init_load_manager.h"
#include "game/boot/update/version_check.h"
#include "game/data/save/user_data.h"
#include "game/data/save/user_data_extensions.h"
#include "game/data/save/what_was_played.h"
#include "game/map/out_game.h"
#include "game/reports/app_event_manager.h"
#include "game/server/country_code.h"
#include "game/server/save_gate.h"
#include "game/server/server_copy.h"
#include "game/server/server_login.h"
#include "game/server/user_data_save_manager.h"
#include "game/util/scene_load.h"

namespace QX {

void SceneTitle::Members(base::MembersOf<SceneTitle>& list) {
    list.Add("Update", &SceneTitle::_update)
        .Add("SaveChoice", &SceneTitle::_userDataDiff)
        .Add("Permission", &SceneTitle::_applePermission)
        .Add("LoadFault", &SceneTitle::_loadFault)
        .Add("SaveDamage", &SceneTitle::_saveDamage);
}
ENGINE_COMPONENT(SceneTitle)

void SceneTitle::Construct(base::Container& services) {
    bundles_ = &services.Resolve<AssetBundleManager>();
    tables_ = &services.Resolve<InitLoadManager>();
    country_ = &services.Resolve<CountryCode>();
    gate_ = &services.Resolve<SaveGate>();
    login_ = &services.Resolve<ServerLogin>();
    serverCopy_ = &services.Resolve<ServerCopy>();
}

void SceneTitle::OnStart() {
    base::Start(GetLife(), Run());
}

base::Task<> SceneTitle::Run() {
    co_await base::Until([this] { return bundles_->IsReady(); });
    // Login waits for what LoadTables sets, so the two must run together: awaiting Login first
    // would never end once the server has answered.
    co_await base::WhenAll(LoadSceneGame(), WaitLoad(), VersionCheck(), Login(), OutGame::AsyncLoadOutGame(),
                           LoadTables());
    AppEventManager::ReportProgress(FirstProgress::Loading_Resources_Finished);
    // Checked again after the login, because Take may just have stored a server copy that a newer
    // program wrote.
    co_await CheckUserSaveVersion();
    co_await _applePermission->CheckAndShow();
    game_->Activate();
}

// ---- Loading

base::Task<> SceneTitle::LoadSceneGame() {
    game_ = co_await SceneLoad::LoadSceneAsync("SceneGame");
}

// Runs beside the loading, so it lengthens the title only when everything else takes less time.
base::Task<> SceneTitle::WaitLoad() {
    co_await base::Delay(MinLoadDuration);
}

base::Task<> SceneTitle::LoadTables() {
    co_await tables_->AsyncLoad();
    while (!tables_->IsLoaded()) {
        co_await _loadFault->Show();
        co_await tables_->AsyncLoad();
    }
    // Told before tablesLoaded_ is set, so the question which copy goes on cannot cover this
    // message.
    co_await TellOfDamage();
    tablesLoaded_.Set();
}

base::Task<> SceneTitle::TellOfDamage() {
    const SaveDamage damage = UserDataSaveManager::FindDamage(*serverCopy_);
    if (damage == SaveDamage::None) co_return;
    co_await _saveDamage->Show(damage);
    // Only after the player has confirmed the message is the repair forgotten.
    UserDataSaveManager::ForgetRepair();
}

// ---- A newer version

base::Task<> SceneTitle::VersionCheck() {
    co_await base::NextFrame();
    const UpdateNeed need = co_await CheckVersion(*country_);
    if (need == UpdateNeed::None) co_return;
    ShowUpdate(need == UpdateNeed::Forced);
    co_await WaitWhileUpdateShows();
    // ShowUpdate hid the choice between the copies. If the player still owes an answer, it returns
    // now.
    if (_userDataDiff->IsAsking()) _userDataDiff->Show();
}

void SceneTitle::ShowUpdate(bool isForceUpdate) {
    _userDataDiff->Hide();
    _update->Show(isForceUpdate);
}

base::Task<> SceneTitle::WaitWhileUpdateShows() {
    co_await base::Until([this] { return _update->IsHiden(); });
}

base::Task<> SceneTitle::CheckUserSaveVersion() {
    // An equal version passes: with a compatible version of 5, a copy of 5 goes on and one of 6
    // stops here. The forced update has no active close button, so the wait below does not end.
    if (UserDataSaveManager::GetSaveUserDataVersion() <= UserData::CompatibleDataVersion) co_return;
    ShowUpdate(true);
    co_await WaitWhileUpdateShows();
}

// ---- The player's game

base::Task<> SceneTitle::Login() {
    // Stays like this when the login brings no copy, as the method then returns early.
    gate_->Settle(SaveState::NotCompared);
    co_await base::NextFrame();
    const auto serverJson = co_await login_->LogIn();
    if (!serverJson) co_return;
    co_await tablesLoaded_;
    const Choice choice = co_await ChooseUserData(*serverJson);
    // Local is also the answer when the server's copy could not be read. If a newer program wrote
    // that copy, the gate is held back instead of opened, as it is when saving failed.
    const bool mustStay = choice == Choice::Failed ||
                          (choice == Choice::Local && UserDataSaveManager::IsFromNewerProgram(*serverJson));
    gate_->Settle(mustStay ? SaveState::HeldBack : SaveState::Playing);
}

base::Task<SceneTitle::Choice> SceneTitle::ChooseUserData(std::string serverJson) {
    const auto server = UserDataSaveManager::LoadServerCopy(serverJson);
    if (!server) co_return Choice::Local;
    const Choice choice = co_await ChooseUserData(*server, serverJson);
    // What the server's copy holds is noted whichever side won, but not after a failed save.
    if (choice != Choice::Failed) serverCopy_->Agree(WhatWasPlayed(*server));
    co_return choice;
}

base::Task<SceneTitle::Choice> SceneTitle::ChooseUserData(const UserData& server, std::string serverJson) {
    const bool isFirst = !UserDataSaveManager::ExistSaveData();
    // Comes before Load, so a local copy from a newer program is not read by this one.
    if (!isFirst) co_await CheckUserSaveVersion();
    const auto local = UserDataSaveManager::Load(*serverCopy_, false);
    // Without a save on the device there is nothing to compare, and the player decides.
    switch (isFirst ? ServerCopy::GoesOn::PlayerDecides : serverCopy_->Compare(*local, server)) {
        case ServerCopy::GoesOn::Local:
            co_return Choice::Local;
        case ServerCopy::GoesOn::Server:
            co_return Take(serverJson);
        case ServerCopy::GoesOn::PlayerDecides:
            break;
    }
    // A local game equal to a fresh one counts as new, which selects the other form of the
    // question.
    const bool isNew = WhatWasPlayed(*local) == WhatWasPlayed(*UserDataSaveManager::InitUserData());
    // Both pointers stay valid during the question, since their owners wait in the calling
    // coroutines.
    co_return co_await UserDataDiff(local.get(), &server, serverJson, isNew);
}

base::Task<SceneTitle::Choice> SceneTitle::UserDataDiff(const UserData* localData, const UserData* serverData,
                                                        std::string serverJson, bool initData) {
    if (!_update->IsHiden()) co_await WaitWhileUpdateShows();
    const UserData* picked = nullptr;
    if (initData)
        picked = co_await _userDataDiff->ShowFirst(localData, serverData);
    else
        picked = co_await _userDataDiff->Show(localData, serverData);
    // The choice is told by the pointer: whatever is not the local copy means the server's.
    if (picked != localData) co_return Take(serverJson);
    // The local copy is written too, as a first start found no save on the device.
    co_return UserDataSaveManager::Save(UserDataExtensions::ToJson(*localData)) ? Choice::Local
                                                                                : Choice::Failed;
}

// As it came: a newer program may have written it.
SceneTitle::Choice SceneTitle::Take(const std::string& serverJson) {
    return UserDataSaveManager::Save(serverJson) ? Choice::Server : Choice::Failed;
}

}  // namespace QX

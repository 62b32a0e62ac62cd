/*
 * Walks through the start of the game in a fixed order: music, home map, tables, game scene, and a
 * rest that fills up the shortest loading time. The component first moves itself into the
 * persistent scene, because loading the game would otherwise end its work. Each step raises the
 * counter that progress can be read from and is checked off in the time logger.
 */
#include "game/boot/title/game_scene_manager.h"

#include <filesystem>

#include "engine/audio/audio.h"
#include "engine/core/app.h"
#include "game/boot/init_load_manager.h"
#include "game/map/out_game.h"
#include "game/sound/sound_ids.h"
#include "game/util/debug.h"
#include "game/util/time_util.h"
#include "platform/data_folder.h"
#include "platform/key_value_store.h"

namespace OutGameCore::Title {

ENGINE_COMPONENT(GameSceneManager)

// Its work outlives the scene that it is placed in, so another one does it where nothing is unloaded.
void GameSceneManager::OnCreated() {
    engine::Object& lasting = GetScene().GetApp().PersistentScene().Root();
    // The copy added below gets here in its own OnCreated and takes this branch, which ends the
    // handing over.
    if (&GetScene() == &lasting.GetScene()) return base::Start(GetLife(), InitializeOutGame());
    lasting.AddChild(GetObject().Name()).Add<GameSceneManager>();
    GetObject().Destroy();
}

static void PlayTitleMusic() {
    engine::Audio& audio = engine::App::Instance()->GetAudio();
    audio.StopMusic();
    audio.PlayMusic(base::NameOf(QX::BGM::TitleBGM));
}

static base::Task<> LoadScene(std::string sceneName) {
    const auto load = engine::App::Instance()->BeginLoad(std::move(sceneName));
    load->Activate();
    co_await base::Until([load] { return load->IsDone(); });
}

base::Task<> GameSceneManager::InitializeOutGame() {
    Init = false;
    // Must match the steps below: start, music, home map, tables, game and end make 6.
    totalSteps_ = 6;
    currentStep_ = 0;
    base::DateTime start;
    co_await SyncStep("start", [&start] { start = QX::TimeUtil::Now(); });
    co_await SyncStep("music", PlayTitleMusic);
    co_await Step("home map", QX::OutGame::AsyncLoadOutGame());  // the game's scene then builds it
    // The tables come before the game scene, since saved states are read with them.
    co_await Step("tables", GetScene().Container().Resolve<QX::InitLoadManager>().AsyncLoad());
    co_await Step("game", LoadScene("SceneGame"));
    // Steps that took 2.5 seconds leave a rest of 1.5; after 5 seconds the rest is -1 and nothing
    // is waited for.
    const double rest = LoadingTimeMin - (QX::TimeUtil::Now() - start).TotalSeconds();
    if (rest > 0) co_await base::Delay(rest);
    co_await SyncStep("end", [this] {
        Init = true;
        GetObject().Destroy();
    });
}

// An exception from the action is logged and goes no further, so the following steps still run. An
// empty action is allowed and only counts.
base::Task<> GameSceneManager::SyncStep(std::string_view msg, std::function<void()> action) {
    ++currentStep_;
    try {
        if (action) action();
    } catch (const std::exception&) {
        QX::GameUtils::LogException("A step of the start failed");
    }
    co_await base::NextFrame();
    initLogger_.Check(msg);
}

base::Task<> GameSceneManager::Step(std::string_view msg, base::Task<> task) {
    ++currentStep_;
    co_await std::move(task);
    initLogger_.Check(msg);
}

void GameSceneManager::RemoveAllDatas() {
    // Nothing happens unless this is a development build and the folder is named and holds
    // save.db.
    const std::filesystem::path& folder = platform::DataFolder::Path;
    // Only a folder of the game's own holds its store, which is open: it is emptied, not deleted.
    if (!QX::Debug::isDebugBuild || folder.empty() || !exists(folder / "save.db")) return;
    try {
        platform::KeyValueStore::Device()->RemoveAll();
        // The test is on the beginning of the name, so files that SQLite-style stores keep beside
        // it, such as save.db-wal, stay as well.
        for (const auto& entry : std::filesystem::directory_iterator(folder))
            if (!entry.path().filename().string().starts_with("save.db")) remove_all(entry.path());
    } catch (const std::exception&) {
        QX::GameUtils::LogException("Forgetting everything failed");
    }
}

}  // namespace OutGameCore::Title

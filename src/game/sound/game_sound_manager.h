#pragma once

#include <string_view>

#include "base/container.h"
#include "engine/audio/audio.h"
#include "game/board/messages.h"
#include "game/board/neighbours.h"
#include "game/data/save/user_data.h"
#include "game/sound/sound_ids.h"
#include "game/util/disposables.h"

namespace QX {

// Sound of the game scene, as far as the player wants any: what others ask for, and by itself what belongs to
// merges, new items, views and the music of the place where he is.
class GameSoundManager final : public IGameSoundManager, public base::IDisposable {
  public:
    static inline GameSoundManager* Instance = nullptr;  // while the game scene runs

    GameSoundManager(UserData& userData, SceneDisposable& disposable, engine::Audio& audio);
    ~GameSoundManager() override { Dispose(); }
    void Dispose() override;

    void PlaySfx(std::string_view fx) override;
    void PlaySfx(SFX fx) { PlaySfx(base::NameOf(fx)); }
    void PlaySfx(LobbySFX fx) { PlaySfx(base::NameOf(fx)); }
    void StopSfx(std::string_view fx);
    void StopSfx(SFX fx) { StopSfx(base::NameOf(fx)); }
    void StopSfx(LobbySFX fx) { StopSfx(base::NameOf(fx)); }
    void PlayVoice(std::string_view voiceKey) { PlaySfx(voiceKey); }

    void Play_BGM(bool onOff);
    void Play_BGM(BGM bgm);
    void PlayBGM();  // that of the present board; on the main board the lobby's plays on
    void StopAllBGM() { audio_.StopMusic(); }
    void Stop_BGMExcept(BGM exceptBGM);

  private:
    void OnMerge(ItemType source);
    void OnSpawn(SpawnedFrom from);

    SettingsLocal& settings_;
    engine::Audio& audio_;
    MergeBoardIdent state_ = MergeBoardIdent::None;
};

}  // namespace QX

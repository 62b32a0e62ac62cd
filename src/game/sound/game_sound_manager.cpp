/*
 * Turns game messages into sound effects and picks the music, both subject to the player's
 * options. The constructor ties the messages to handlers through the scene's disposable. Effects
 * go through PlaySfx, which checks the effect option, and music starts in Play_BGM, which checks
 * the music option. state_ keeps the board that PlayBGM chooses by.
 */
#include "game/sound/game_sound_manager.h"

#include <string>

#include "engine/ui/button.h"
#include "game/data/enums/item_names.h"
#include "game/data/save/settings_local.h"
#include "game/data/save/user_data.h"
#include "game/data/tables/data_item.h"
#include "game/util/toast_helper.h"

namespace QX {

GameSoundManager::GameSoundManager(UserData& userData, SceneDisposable& disposable, engine::Audio& audio)
    : settings_(*userData.Settings), audio_(audio) {
    Instance = this;
    disposable += base::Receive<BoardChanged>().Subscribe([this](const BoardChanged& change) {
        if (!settings_.OptionBGM.Value()) return;
        // Must be set before PlayBGM, which chooses by it.
        state_ = change.Ident;
        PlayBGM();
    });
    disposable +=
        base::Receive<ItemMerge>().Subscribe([this](const ItemMerge& merge) { OnMerge(merge.From); });
    disposable +=
        base::Receive<ItemSpawn>().Subscribe([this](const ItemSpawn& spawn) { OnSpawn(spawn.spawnedFrom); });
    disposable +=
        base::Receive<UIViewPush>().Subscribe([this](const auto&) { PlaySfx(SFX::qx_common_popup); });
    disposable +=
        base::Receive<UIViewPop>().Subscribe([this](const auto&) { PlaySfx(SFX::qx_common_popup); });
    const auto refuse = [this](const auto&) { PlaySfx(SFX::qx_refuse); };
    disposable += base::Receive<engine::ClickRefused>().Subscribe(refuse);
    disposable += ToastHelper::Refused().Subscribe(refuse);
    disposable += settings_.OptionBGM.Subscribe([this](bool on) { Play_BGM(on); });
}

void GameSoundManager::Dispose() {
    // Leaves Instance alone when another manager has taken it over. The destructor calls this
    // again, which then does no harm.
    if (Instance == this) Instance = nullptr;
}

void GameSoundManager::PlaySfx(std::string_view fx) {
    if (settings_.OptionSoundEffect.Value()) audio_.Play(fx);
}

void GameSoundManager::StopSfx(std::string_view fx) {
    if (settings_.OptionSoundEffect.Value()) audio_.Stop(fx);
}

void GameSoundManager::Play_BGM(bool onOff) {
    if (onOff)
        PlayBGM();
    else
        StopAllBGM();
}

// With music off nothing starts, and a piece other than the wanted one is stopped.
void GameSoundManager::Play_BGM(BGM bgm) {
    if (settings_.OptionBGM.Value())
        audio_.PlayMusic(base::NameOf(bgm));  // ends the piece before
    else
        Stop_BGMExcept(bgm);
}

void GameSoundManager::Stop_BGMExcept(BGM exceptBGM) {
    if (audio_.Music() != base::NameOf(exceptBGM)) StopAllBGM();
}

void GameSoundManager::PlayBGM() {
    // Any other board starts nothing, so the music under way goes on there.
    if (state_ == MergeBoardIdent::None || state_ == MergeBoardIdent::FlowerGarden)
        Play_BGM(BGM::qx_lobby_ambience);
}

// Merges sound higher with the level, again and again over eight notes; experience has five notes of its own.
void GameSoundManager::OnMerge(ItemType source) {
    const ItemRow* row = DataItem::GetData(source);
    if (row == nullptr) return;
    const ItemCategory category = DataItem::GetCategory(source);
    if (category == ItemCategory::XP || category == ItemCategory::Event_XP) {
        // Levels outside 1 to 5 take the highest note.
        const int note = row->Level >= 1 && row->Level <= 5 ? row->Level : 5;
        PlaySfx("qx_xp_merge_" + std::to_string(note));
        return;
    }
    // Level 1 gives step 0 and note 1, level 8 gives note 8, and level 9 starts again at note 1.
    // For level 0 the remainder is -1 in C++, which becomes note 8.
    const int step = (row->Level - 1) % 8;
    PlaySfx("qx_merge_" + std::to_string(step < 0 ? 8 : step + 1));
}

void GameSoundManager::OnSpawn(SpawnedFrom from) {
    if (from == SpawnedFrom::FromCoord || from == SpawnedFrom::ByConsumed) PlaySfx(SFX::ProduceItem);
    if (from == SpawnedFrom::ByBubble) PlaySfx(SFX::qx_bubble_break);
}

}  // namespace QX

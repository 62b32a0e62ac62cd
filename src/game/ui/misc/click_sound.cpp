#include "game/ui/misc/click_sound.h"

#include "game/sound/game_sound_manager.h"

namespace QX {

base::Observable<base::Unit> WithClickSound(const base::Observable<base::Unit>& clicks) {
    return clicks.Map([](base::Unit click) {
        if (GameSoundManager::Instance) GameSoundManager::Instance->PlaySfx(SFX::qx_common_click);
        return click;
    });
}

}  // namespace QX

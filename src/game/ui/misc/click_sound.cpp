/*
 * Plays the sound inside the mapping and passes the click on unchanged, so the sound comes first.
 */
#include "game/ui/misc/click_sound.h"

#include "game/sound/play_sfx.h"

namespace QX {

base::Observable<base::Unit> WithClickSound(const base::Observable<base::Unit>& clicks) {
    return clicks.Map([](base::Unit click) {
        PlaySfx(SFX::qx_common_click);
        return click;
    });
}

}  // namespace QX

#pragma once

#include "engine/ui/button.h"

namespace QX {

// Each of the clicks is heard before it is told.
base::Observable<base::Unit> WithClickSound(const base::Observable<base::Unit>& clicks);
inline base::Observable<base::Unit> OnClickSoundAsObservable(const engine::Button& button) {
    return WithClickSound(button.Clicks());
}

}  // namespace QX

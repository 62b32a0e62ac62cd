#pragma once

#include "engine/ui/button.h"

namespace QX {

// The clicks of a button, each of which is heard first.
base::Observable<base::Unit> OnClickSoundAsObservable(const engine::Button& button);

}  // namespace QX

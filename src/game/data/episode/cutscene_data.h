#pragma once

#include <string>
#include <vector>

namespace QX {

// One line of a cut-scene.
struct CutsceneScript {
    std::string textKey;
    std::string characterName;
    std::string characterType;  // which portrait
    int pos = 0;                // 2: the speaker stands on the right
};

struct CutsceneDataContainer {
    std::vector<CutsceneScript> cutsceneScripts;  // in the order in which they are told
};

}  // namespace QX

#pragma once

#include <string>

namespace Legacy {

// Versions of the older content. All are 0 until a server names others.
struct GameOptionInfo {
    static inline int Language_ver = 0, Episode_thumb_ver = 0, Intergrated_Episode_thumb_ver = 0,
                      Intergrated_episode_code = 0,  // from this episode on the joint server has them
        Intergrated_Language_Ver = 0;
};

// Where the older content lies.
struct GlobalFunctions {
    static bool IsOffline();
    static std::string GetEpisodeTextURI(int episodeCode);
    static std::string GetEpisodeRentalImageURI(int episodeCode);
};

}  // namespace Legacy

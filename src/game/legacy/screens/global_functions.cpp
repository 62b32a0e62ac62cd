/*
 * Builds the addresses of an episode's text and rental picture, and tells whether there is a
 * network. One comparison of the episode code with a bound picks the server, the version and, for
 * pictures, the file type, so these parts of an address agree.
 */
#include "game/legacy/screens/global_functions.h"

#include "base/format.h"
#include "platform/network.h"
#include "platform/settings.h"

namespace Legacy {

bool GlobalFunctions::IsOffline() {
    return !platform::HasNetwork();
}

static bool IsJoint(int episodeCode) {
    // The bound itself is joint: with a bound of 500, code 499 is not joint and 500 is. With a
    // bound of 0, no code from 0 up goes to the other server.
    return episodeCode >= GameOptionInfo::Intergrated_episode_code;
}

static std::string ContentRoot(int episodeCode) {
    return platform::Settings::Address(IsJoint(episodeCode) ? "EarlierJointContentServer"
                                                            : "EarlierContentServer") +
           "/";
}

std::string GlobalFunctions::GetEpisodeTextURI(int episodeCode) {
    const int version =
        IsJoint(episodeCode) ? GameOptionInfo::Intergrated_Language_Ver : GameOptionInfo::Language_ver;
    return base::Format("{0}episode_data/Language/Real/{1}/{2}.csv",
                        {ContentRoot(episodeCode), version, episodeCode});
}

std::string GlobalFunctions::GetEpisodeRentalImageURI(int episodeCode) {
    const bool isJoint = IsJoint(episodeCode);
    return base::Format(
        "{0}episode_data/EpisodeRentalImages/{1}/{2}/RentalEp{3}{4}",
        {ContentRoot(episodeCode), "Real",
         isJoint ? GameOptionInfo::Intergrated_Episode_thumb_ver : GameOptionInfo::Episode_thumb_ver,
         episodeCode, isJoint ? ".png" : ".jpg"});
}

}  // namespace Legacy

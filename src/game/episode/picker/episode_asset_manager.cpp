/*
 * Checks for and fetches the asset bundles of episodes, choosing between regular and special file
 * names. CheckAndDownloadLatterEpisodes splits episode codes into numbers and uses the other two
 * functions to fetch what is absent.
 */
#include "game/episode/picker/episode_asset_manager.h"

#include "game/data/episode/global_functions.h"
#include "game/data/save/episode_data_local.h"

namespace QX::EpisodeAssetManager {

bool IsDownloadedEpisode(AssetBundleManager& bundles, int episodeNo, int episodeSubNo, bool special) {
    return bundles.IsOnDevice(special
                                  ? GlobalFunctions::GetSpecialEpisodeAssetFileName(episodeNo, episodeSubNo)
                                  : GlobalFunctions::GetEpisodeAssetFileName(episodeNo, episodeSubNo));
}

void StartDownloadEpisodeData(AssetBundleManager& bundles, int episodeNo, int episodeSubNo,
                              AssetBundleManager::OnProgress onProgress,
                              AssetBundleManager::OnComplete onComplete) {
    constexpr int lastRegularEpisode = 2000;
    // The number alone picks the name here: 2000 is still regular, 2001 is special.
    bundles.GetAssetBundle(episodeNo > lastRegularEpisode
                               ? GlobalFunctions::GetSpecialEpisodeAssetFileName(episodeNo, episodeSubNo)
                               : GlobalFunctions::GetEpisodeAssetFileName(episodeNo, episodeSubNo),
                           std::move(onComplete), std::move(onProgress));
}

void CheckAndDownloadLatterEpisodes(AssetBundleManager& bundles, int episodeCode) {
    if (episodeCode < 0) return;
    for (const int code : {episodeCode, EpisodeDataLocal::NextCode(episodeCode)}) {
        // The last digit is the sub number and the three before it the episode: 20123 gives
        // episode 12, sub number 3. An episode number from here is at most 999, so the regular
        // file name is used in both calls.
        const int episodeNo = code / 10 % 1000, episodeSubNo = code % 10;
        if (!IsDownloadedEpisode(bundles, episodeNo, episodeSubNo))
            StartDownloadEpisodeData(bundles, episodeNo, episodeSubNo);
    }
}

}  // namespace QX::EpisodeAssetManager

#pragma once

#include <functional>

#include "game/assets/asset_bundle_manager.h"

namespace QX::EpisodeAssetManager {

// Whether the pictures of an episode are on the device, or came with the game.
bool IsDownloadedEpisode(int episodeNo, int episodeSubNo, bool special = false);

void StartDownloadEpisodeData(int episodeNo, int episodeSubNo, AssetBundleManager::OnProgress onProgress = {},
                              AssetBundleManager::OnComplete onComplete = {});

// Fetches the episode and the one behind it, as far as they are not there.
void CheckAndDownloadLatterEpisodes(int episodeCode);

}  // namespace QX::EpisodeAssetManager

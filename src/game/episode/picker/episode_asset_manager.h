#pragma once

#include <functional>

#include "game/assets/asset_bundle_manager.h"

namespace QX::EpisodeAssetManager {

// Whether the pictures of an episode are on the device, or came with the game.
bool IsDownloadedEpisode(AssetBundleManager& bundles, int episodeNo, int episodeSubNo, bool special = false);

void StartDownloadEpisodeData(AssetBundleManager& bundles, int episodeNo, int episodeSubNo,
                              AssetBundleManager::OnProgress onProgress = {},
                              AssetBundleManager::OnComplete onComplete = {});

// Fetches the episode and the one behind it, as far as they are not there.
void CheckAndDownloadLatterEpisodes(AssetBundleManager& bundles, int episodeCode);

}  // namespace QX::EpisodeAssetManager

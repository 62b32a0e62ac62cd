#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>

#include "base/task.h"
#include "game/legacy/framework/singleton.h"

namespace Legacy {

// Deletes the folders of older versions: those that are named with a lower number.
void RemoveOldCacheFolders(const std::filesystem::path& folder, int version);

// Fetches the texts of an episode when they are first needed, and keeps them on the device.
class DownloadLanguageText final : public Singleton<DownloadLanguageText> {
  public:
    using Callback = std::function<void(bool succeeded)>;

    // Calls back only when something had to be fetched.
    void CheckAndUpdateEpisodeText(int episodeCode, Callback callback = {});
    void LoadTextData(int episodeCode, Callback callback);
    base::Task<> CoDownload(int episodeCode, std::string address, bool isSaved, Callback callback);
    void LoadAdditionalData(int episodeCode, std::string text);

    const std::filesystem::path& LocalPath() const { return localPath_; }

  private:
    std::filesystem::path FileOf(int episodeCode) const {
        return localPath_ / (std::to_string(episodeCode) + ".csv");
    }

    std::filesystem::path localPath_;
    std::map<int, bool> dicIsLoaded_;
};

}  // namespace Legacy

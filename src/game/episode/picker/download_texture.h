#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "engine/ui/image.h"

namespace QX {

// Shows a picture of the content server that lies in a folder of the device. One that is not there leaves
// what is shown.
class DownloadTexture final : public engine::Component {
  public:
    void SetImage(std::string_view address);
    // Deletes those folders of older versions: their names are their versions.
    static void RemoveOldCacheFolders(const std::filesystem::path& path, int version);

    static void Members(base::MembersOf<DownloadTexture>& list);
    void OnDestroyed() override;

  private:
    void Release();
    std::string textureLocalPath_ = "EpisodeSelectImages";  // in the game's data folder
    const engine::Sprite* picture_ = nullptr;
};

}  // namespace QX

/*
 * Shows a picture read from the device's data folder and owns the sprite made from it until
 * another replaces it or the component is destroyed. It also clears out old version folders.
 */
#include "game/episode/picker/download_texture.h"

#include <charconv>
#include <span>
#include <utility>

#include "base/read_file.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/ui/members.h"
#include "platform/data_folder.h"

namespace QX {

void DownloadTexture::SetImage(std::string_view address) {
    // Keeps what follows the last slash: "a/b/c.png" gives "c.png". With no slash, rfind gives
    // npos, which plus 1 wraps to 0 and keeps the whole address.
    const std::string name(address.substr(address.rfind('/') + 1));
    if (name.empty() || name == "." || name == "..") return;
    const auto bytes = base::ReadFile(platform::DataFolder::Path / textureLocalPath_ / name);
    if (!bytes) return;
    const engine::Sprite* const picture =
        engine::App::Instance()->Sprites().FromPicture(std::as_bytes(std::span(*bytes)));
    if (!picture) return;
    // Only now, with the new sprite made, is the old one let go; a failure above leaves it in
    // place.
    Release();
    picture_ = picture;
    GetObject().Need<engine::Image>().SetSprite(picture);
}

void DownloadTexture::Release() {
    if (picture_) engine::App::Instance()->Sprites().Release(std::exchange(picture_, nullptr));
}
void DownloadTexture::OnDestroyed() {
    Release();
}

void DownloadTexture::RemoveOldCacheFolders(const std::filesystem::path& path, int version) {
    std::error_code none;
    for (const auto& entry : std::filesystem::directory_iterator(path, none)) {
        const std::string name = entry.path().filename();
        int found = 0;
        const auto [end, fault] = std::from_chars(name.data(), name.data() + name.size(), found);
        // The whole name must be a number: with version 15, the folder "12" is deleted, while
        // "12a" and "15" stay.
        const bool isNumber = fault == std::errc() && end == name.data() + name.size();
        if (isNumber && found < version && entry.is_directory(none))
            std::filesystem::remove_all(entry.path(), none);
    }
}

void DownloadTexture::Members(base::MembersOf<DownloadTexture>& list) {
    list.Add("TextureLocalPath", &DownloadTexture::textureLocalPath_);
}
ENGINE_COMPONENT(DownloadTexture)

}  // namespace QX

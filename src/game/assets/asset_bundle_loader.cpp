#include "game/assets/asset_bundle_loader.h"

#include <stdexcept>

#include "base/read_file.h"
#include "game/assets/archive.h"
#include "game/util/debug.h"
#include "platform/content_hash.h"
#include "platform/http.h"
#include "platform/settings.h"

namespace QX {

std::string AssetBundleLoader::ServerAddress() {
    constexpr int generation = 4;  // of the bundles that this build reads
    const std::string& root = platform::Settings::Get("ContentServer");
    if (root.empty()) return {};
    return root + "episode_data/AssetBundleFiles/Real/android/" + std::to_string(generation);
}

std::filesystem::path AssetBundleLoader::FolderOf(const std::string& name, const std::string& hash) const {
    return cache_ / name / hash;
}

bool AssetBundleLoader::IsCached(const std::string& name, const std::string& hash) const {
    return !hash.empty() && std::filesystem::exists(FolderOf(name, hash));
}

bool AssetBundleLoader::CheckStreamingAssets(const std::string& name, const std::string& hash) const {
    return !IsCached(name, hash) && std::filesystem::exists(shipped_ / name);
}

// Unpacks the archive; it becomes the only version of the bundle on the device.
AssetBundle AssetBundleLoader::Keep(const std::string& name, const std::string& archive) const {
    const AssetBundle bundle = FolderOf(name, platform::ContentHash(archive));
    Unpack(archive, bundle);
    for (const auto& version : std::filesystem::directory_iterator(bundle.parent_path()))
        if (version.path() != bundle) std::filesystem::remove_all(version.path());
    return bundle;
}

std::optional<AssetBundle> AssetBundleLoader::LoadFileFromLocal(const std::string& name) const {
    if (const auto archive = base::ReadFile(shipped_ / name)) {
        try {
            return Keep(name, *archive);
        } catch (const std::exception&) {
            GameUtils::LogException("Reading the game's own bundle failed");
        }
    }
    Debug::LogError("failed to load from local path : " + (shipped_ / name).string());
    return std::nullopt;
}

base::Task<std::optional<AssetBundle>> AssetBundleLoader::GetAssetBundle(std::string name, std::string hash,
                                                                         bool checkStreamingAssets) {
    if (!IsPlainName(name)) {
        Debug::LogError("This is no name of a bundle: " + name);
        co_return std::nullopt;
    }
    if (IsCached(name, hash)) co_return FolderOf(name, hash);
    const std::string server = ServerAddress();
    if (server.empty() || (checkStreamingAssets && CheckStreamingAssets(name, hash)))
        co_return LoadFileFromLocal(name);
    // As long as something arrives: bundles are large, and some players' connections slow.
    const auto reply = co_await platform::SendHttp({.Address = server + "/" + name, .Seconds = 0});
    try {
        if (!reply.IsSuccess()) throw std::runtime_error(reply.Error);
        if (!hash.empty() && platform::ContentHash(reply.Body) != hash)
            throw std::runtime_error("it is another version, or damaged");
        co_return Keep(name, reply.Body);
    } catch (const std::exception& fault) {
        Debug::LogError("The bundle " + name + " did not arrive: " + fault.what());
    }
    co_return LoadFileFromLocal(name);
}

}  // namespace QX

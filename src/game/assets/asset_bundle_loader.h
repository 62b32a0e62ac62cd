#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>

#include "base/task.h"

namespace QX {

// A bundle's files, unpacked on the device.
using AssetBundle = std::filesystem::path;

// Fetches one bundle: from the device when its version is there already, from the content server, or from the
// copy that came with the game. A version is named by the hash of its archive, which is checked. All that
// comes is unpacked and looked at on a worker, before it takes the place of what was there.
class AssetBundleLoader {
  public:
    // Reads what the bundle is for, and throws when it is not there. On a worker; for a refused copy, the
    // next one is looked at as well.
    using Check = std::function<void(const AssetBundle& bundle)>;

    static constexpr const char* AssetBundleFolderInStreamingAsset = "AssetBundleFiles";

    AssetBundleLoader(std::filesystem::path shipped, std::filesystem::path cache)
        : shipped_(shipped / AssetBundleFolderInStreamingAsset), cache_(std::move(cache)) {}

    // With the game's own copy first, when it may be used and no copy of this version is on the device. An
    // empty hash takes whatever version the server has, or else the one that came last. Nothing when there is
    // no such bundle anywhere.
    base::Task<std::optional<AssetBundle>> GetAssetBundle(std::string name, std::string hash,
                                                          bool checkStreamingAssets, Check check,
                                                          std::function<void(double)> onProgress = {});

    bool LacksRoom() const { return lacksRoom_; }  // the device could not take the last one that came
    static std::string ServerAddress();            // empty: there is no content server
    bool IsCached(const std::string& name, const std::string& hash) const;
    bool CheckStreamingAssets(const std::string& name, const std::string& hash) const;
    base::Task<std::optional<AssetBundle>> LoadFileFromLocal(std::string name, Check check);

  private:
    std::filesystem::path FolderOf(const std::string& name, const std::string& hash) const;
    std::filesystem::path ShippedFile(const std::string& name) const;
    std::optional<AssetBundle> FindKept(const std::string& name) const;  // of whatever version
    base::Task<std::optional<AssetBundle>> OpenKept(std::string name, AssetBundle kept, Check check);
    base::Task<std::optional<AssetBundle>> Open(std::string what, std::function<AssetBundle()> copy);
    AssetBundle Keep(const std::string& name, const std::string& archive, const Check& check) const;

    std::filesystem::path shipped_;
    std::filesystem::path cache_;
    bool lacksRoom_ = false;
};

}  // namespace QX

#include "game/assets/asset_bundle_manager.h"

#include "base/json.h"
#include "base/read_file.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "game/assets/archive.h"
#include "game/util/debug.h"

namespace QX {

AssetBundleManager::AssetBundleManager(AssetBundleLoader loader) : loader_(std::move(loader)) {
    instance_ = this;
    base::Start(life_, Begin());
}

// Ready also without any bundle: the game can be played, only its episodes lack their pictures.
base::Task<> AssetBundleManager::Begin() {
    if (const auto manifest = co_await loader_.GetAssetBundle(Manifest, "", false)) ReadManifest(*manifest);
    if (hashes_.contains(CharacterAtlas)) co_await Load(CharacterAtlas, true);
    isReady_ = true;
}

void AssetBundleManager::ReadManifest(const AssetBundle& manifest) {
    try {
        const std::string text = base::ReadFile(manifest / "assetbundlemanifest").value_or("");
        for (auto& [name, hash] : base::FromJson<std::map<std::string, std::string>>(text))
            if (IsPlainName(name) && IsPlainName(hash))
                hashes_[name] = std::move(hash);
            else
                Debug::LogError("The manifest names a bundle that cannot be: " + name);
    } catch (const base::JsonError&) {
        GameUtils::LogException("Reading the manifest of the bundles failed");
    }
}

const AssetBundle* AssetBundleManager::FindLoaded(const std::string& name) const {
    const auto found = loaded_.find(name);
    return found == loaded_.end() ? nullptr : &found->second;
}

bool AssetBundleManager::GetAssetBundle(const std::string& name, OnComplete onComplete) {
    const AssetBundle* const loaded = FindLoaded(name);
    if (loaded || !hashes_.contains(name)) {
        if (onComplete) onComplete(loaded);
        return loaded != nullptr;
    }
    const bool isOnItsWay = loading_.contains(name);
    loading_[name].push_back(std::move(onComplete));
    if (!isOnItsWay) base::Start(life_, Load(name, true));
    return true;
}

base::Task<> AssetBundleManager::Load(std::string name, bool checkStreamingAssets) {
    co_await base::NextFrame();
    const auto bundle = co_await loader_.GetAssetBundle(name, hashes_[name], checkStreamingAssets);
    if (bundle) {
        loaded_[name] = *bundle;
        engine::App::Instance()->Sprites().LoadAtlas(*bundle / (name + ".json"));
    }
    const auto waiting = std::exchange(loading_[name], {});
    loading_.erase(name);
    for (const OnComplete& onComplete : waiting)
        if (onComplete) onComplete(FindLoaded(name));
}

bool AssetBundleManager::UnloadAssetBundle(const std::string& name) {
    if (loaded_.erase(name) == 0) return false;
    engine::App::Instance()->Sprites().ReleaseAtlas(name);
    return true;
}

std::string AssetBundleManager::GetHash128(const std::string& name) const {
    const auto found = hashes_.find(name);
    if (found != hashes_.end()) return found->second;
    Debug::LogError("Cannot fine " + name + " from dicAssetBundleFileNames");
    return {};
}

}  // namespace QX

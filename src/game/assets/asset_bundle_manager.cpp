/*
 * Keeps track of which bundles exist, which are loaded and who is waiting for one. Begin reads the
 * manifest into a map from names to hashes and loads the character atlas before the manager
 * reports itself ready. Later requests for the same bundle join the list of the first, and Load
 * answers them together. Decoding happens in the loader's check on a worker; the sprite library
 * receives the atlas only after the loader has accepted the copy.
 */
#include "game/assets/asset_bundle_manager.h"

#include "base/json.h"
#include "base/read_file.h"
#include "engine/core/app.h"
#include "engine/draw/atlas.h"
#include "engine/draw/decoded_atlas.h"
#include "game/assets/archive.h"
#include "game/data/episode/global_functions.h"
#include "game/util/debug.h"

namespace QX {

AssetBundleManager::AssetBundleManager(AssetBundleLoader loader) : loader_(std::move(loader)) {
    instance_ = this;
    base::Start(life_, Begin());
}

using Hashes = std::map<std::string, std::string>;

// Serves as the loader's check: throwing here refuses this copy of the manifest and makes the
// loader try its next source.
static Hashes ReadManifest(const AssetBundle& manifest) {
    const auto text = base::ReadFile(manifest / "assetbundlemanifest");
    if (!text) throw std::runtime_error("it has no list");
    base::JsonDocument(*text).Root().ExpectObject();  // an empty text is no list
    auto hashes = base::FromJson<Hashes>(*text);
    std::erase_if(hashes, [](const auto& entry) {
        // Both parts end up in paths. An empty hash is refused too, since the loader would take it
        // as a wish for any version. One bad entry is dropped without losing the others.
        const bool isBundle = IsPlainName(entry.first) && IsPlainName(entry.second);
        if (!isBundle) Debug::LogError("The manifest names a bundle that cannot be: " + entry.first);
        return !isBundle;
    });
    return hashes;
}

// Ready also without any bundle: the game can be played, only its episodes lack their pictures.
base::Task<> AssetBundleManager::Begin() {
    // The worker fills a map of its own, and hashes_ changes only when a copy was accepted.
    const auto hashes = std::make_shared<Hashes>();
    const auto read = [hashes](const AssetBundle& manifest) { *hashes = ReadManifest(manifest); };
    if (co_await loader_.GetAssetBundle(GlobalFunctions::GetAssetBundleManifestName(), "", false, read))
        hashes_ = std::move(*hashes);
    if (hashes_.contains(CharacterAtlas)) co_await Load(CharacterAtlas, true);
    isReady_ = true;
}

// The pointer leads into the map and holds until that bundle is unloaded.
const AssetBundle* AssetBundleManager::FindLoaded(const std::string& name) const {
    const auto found = loaded_.find(name);
    return found == loaded_.end() ? nullptr : &found->second;
}

bool AssetBundleManager::GetAssetBundle(const std::string& name, OnComplete onComplete,
                                        OnProgress onProgress) {
    const AssetBundle* const loaded = FindLoaded(name);
    // Without a manifest nothing is known; it may come now, for the next one who asks.
    if (hashes_.empty() && std::exchange(isReady_, false)) base::Start(life_, Begin());
    if (loaded || !hashes_.contains(name)) {
        if (onComplete) onComplete(loaded);
        return loaded != nullptr;
    }
    // Has to be asked before the next line, whose operator[] creates the entry.
    const bool isOnItsWay = loading_.contains(name);
    loading_[name].push_back({std::move(onComplete), std::move(onProgress)});
    if (!isOnItsWay) base::Start(life_, Load(name, true));
    return true;
}

base::Task<> AssetBundleManager::Load(std::string name, bool checkStreamingAssets) {
    // The wait keeps callbacks out of the call that asked for the bundle.
    co_await base::NextFrame();
    engine::SpriteLibrary& sprites = engine::App::Instance()->Sprites();
    const auto atlas = std::make_shared<engine::DecodedAtlas>();
    const auto read = [atlas, name, withPages = sprites.NeedsPages()](const AssetBundle& bundle) {
        *atlas = engine::DecodeAtlas(bundle / (name + ".json"), withPages);
    };
    // Goes through instance_ instead of this, so a report that comes after the manager's end is
    // dropped.
    const auto tell = [name](double share) {
        if (instance_) instance_->TellProgress(name, share);
    };
    if (const auto bundle =
            co_await loader_.GetAssetBundle(name, hashes_[name], checkStreamingAssets, read, tell)) {
        loaded_[name] = *bundle;
        sprites.Adopt(std::move(*atlas));
    }
    // The list is taken out before anyone is called, because a callback may ask for the same
    // bundle again and change loading_. The lookup is repeated for each waiter, as an earlier one
    // may have unloaded the bundle; after a failure it gives null.
    const auto waiting = std::exchange(loading_[name], {});
    loading_.erase(name);
    for (const Waiting& one : waiting)
        if (one.onComplete) one.onComplete(FindLoaded(name));
}

void AssetBundleManager::TellProgress(const std::string& name, double share) {
    const auto found = loading_.find(name);
    if (found == loading_.end()) return;
    // A copy, since a callback may add a waiter and so move the vector that is being walked.
    const std::vector<Waiting> now = found->second;
    for (const Waiting& one : now)
        if (one.onProgress) one.onProgress(share);
}

bool AssetBundleManager::IsOnDevice(const std::string& name) const {
    const auto found = hashes_.find(name);
    return found != hashes_.end() &&
           (loader_.IsCached(name, found->second) || loader_.CheckStreamingAssets(name, found->second));
}

// The unpacked files stay on the device, so loading the bundle again needs no download while its
// version is current.
bool AssetBundleManager::UnloadAssetBundle(const std::string& name) {
    if (loaded_.erase(name) == 0) return false;
    engine::App::Instance()->Sprites().ReleaseAtlas(name);
    return true;
}

void AssetBundleManager::LoadCommonAssets() {
    GetAssetBundle(SlotAtlas, {});
    GetAssetBundle(CharacterAtlas, {});
}

// Each name is copied before unloading: erasing the entry destroys its key, and the name is still
// needed to release the atlas.
void AssetBundleManager::ClearAll() {
    while (!loaded_.empty()) UnloadAssetBundle(std::string(loaded_.begin()->first));
    hashes_.clear();
    isReady_ = false;
}

std::string AssetBundleManager::GetHash128(const std::string& name) const {
    const auto found = hashes_.find(name);
    if (found != hashes_.end()) return found->second;
    Debug::LogError("Cannot fine " + name + " from dicAssetBundleFileNames");
    return {};
}

}  // namespace QX

#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "base/life.h"
#include "game/assets/asset_bundle_loader.h"

namespace QX {

// The pictures of the decoration episodes, which are loaded when they are needed. A manifest names every
// bundle and its version. One for the whole process: the title starts it and waits until it is ready.
class AssetBundleManager {
  public:
    using OnProgress = std::function<void(double)>;                     // the share that has arrived
    using OnComplete = std::function<void(const AssetBundle* bundle)>;  // null: it could not be loaded
    static constexpr const char* CharacterAtlas = "cutscenecharacteratlas";
    static constexpr const char* SlotAtlas = "episodeslotatlas";

    static AssetBundleManager& Instance() { return *instance_; }

    explicit AssetBundleManager(AssetBundleLoader loader);
    ~AssetBundleManager() { instance_ = nullptr; }
    AssetBundleManager(const AssetBundleManager&) = delete;
    AssetBundleManager& operator=(const AssetBundleManager&) = delete;

    bool IsReady() const { return isReady_; }

    // Calls back at once when the bundle is loaded or unknown, else in a later frame. False: unknown.
    bool GetAssetBundle(const std::string& name, OnComplete onComplete, OnProgress onProgress = {});
    // It can be had without the content server.
    bool IsOnDevice(const std::string& name) const;
    bool LacksRoom() const { return loader_.LacksRoom(); }  // the device could not take the last one
    bool UnloadAssetBundle(const std::string& name);        // its sprites draw nothing from then on
    void LoadCommonAssets();                                // what all episodes share
    void ClearAll();                                        // unloads and forgets every bundle
    const AssetBundle* GetCharacterAtlasBundle() const { return FindLoaded(CharacterAtlas); }
    std::string GetHash128(const std::string& name) const;  // empty for an unknown one

  private:
    base::Task<> Begin();
    base::Task<> Load(std::string name, bool checkStreamingAssets);
    void TellProgress(const std::string& name, double share);
    const AssetBundle* FindLoaded(const std::string& name) const;

    AssetBundleLoader loader_;
    bool isReady_ = false;
    std::map<std::string, std::string> hashes_;
    std::map<std::string, AssetBundle> loaded_;
    struct Waiting {
        OnComplete onComplete;
        OnProgress onProgress;
    };
    std::map<std::string, std::vector<Waiting>> loading_;
    static inline AssetBundleManager* instance_ = nullptr;
    base::Life life_;
};

}  // namespace QX

/*
 * Finds a usable copy of a bundle by trying one source after another: the cached version, the
 * server, and the copy shipped with the game, which comes before the server when the caller allows
 * it. Archives from either source pass through Keep, which unpacks them into a cache folder named
 * after the hash of their content. Reading, unpacking and checking run through Open, which turns
 * an exception into a log entry and an empty result, so that the next source can be tried.
 */
#include "game/assets/asset_bundle_loader.h"

#include <stdexcept>

#include "base/read_file.h"
#include "base/worker.h"
#include "game/assets/archive.h"
#include "game/util/debug.h"
#include "platform/content_hash.h"
#include "platform/http.h"
#include "platform/settings.h"

namespace QX {

// Where a content server keeps the bundles of the generation that this build reads.
static constexpr char PathOnServer[] = "/episode_data/AssetBundleFiles/Real/android/4";

std::string AssetBundleLoader::ServerAddress() {
    const std::string root = platform::Settings::Address("ContentServer");
    // The empty text has to stay empty, because callers take it as the sign that there is no
    // server.
    return root.empty() ? "" : root + PathOnServer;
}

// A game that knows no server takes the others from the folder which a server would be given.
std::filesystem::path AssetBundleLoader::ShippedFile(const std::string& name) const {
    const std::filesystem::path file = shipped_ / name;
    if (!ServerAddress().empty() || std::filesystem::exists(file)) return file;
    // PathOnServer starts with a slash, so it is joined as text. As the right side of the path
    // operator it would count as absolute and drop everything before it.
    return shipped_.parent_path() / ("content_server" + std::string(PathOnServer)) / name;
}

std::filesystem::path AssetBundleLoader::FolderOf(const std::string& name, const std::string& hash) const {
    return cache_ / name / hash;
}

bool AssetBundleLoader::IsCached(const std::string& name, const std::string& hash) const {
    // An empty hash would lead to the bundle's parent folder, which exists as soon as any version
    // is there.
    return !hash.empty() && std::filesystem::exists(FolderOf(name, hash));
}

std::optional<AssetBundle> AssetBundleLoader::FindKept(const std::string& name) const {
    // With the error code, a bundle that was never cached gives an empty loop instead of an
    // exception.
    std::error_code none;
    for (const auto& version : std::filesystem::directory_iterator(cache_ / name, none))
        if (version.path().extension() != ".part") return version.path();
    return std::nullopt;
}

bool AssetBundleLoader::CheckStreamingAssets(const std::string& name, const std::string& hash) const {
    return !IsCached(name, hash) && std::filesystem::exists(shipped_ / name);
}

// Unpacks the archive; it becomes the only version of the bundle on the device.
AssetBundle AssetBundleLoader::Keep(const std::string& name, const std::string& archive,
                                    const Check& check) const {
    // The hash is taken from the archive itself, not from the request, so the folder names what is
    // really in it.
    const AssetBundle bundle = FolderOf(name, platform::ContentHash(archive));
    Unpack(archive, bundle, check);
    // Reached only when Unpack succeeded; a refused archive throws before any other version is
    // deleted.
    for (const auto& version : std::filesystem::directory_iterator(bundle.parent_path()))
        if (version.path() != bundle) std::filesystem::remove_all(version.path());
    return bundle;
}

// Works on a worker; a copy that is refused is logged and counts as none.
base::Task<std::optional<AssetBundle>> AssetBundleLoader::Open(std::string what,
                                                               std::function<AssetBundle()> copy) {
    try {
        co_return co_await base::OnWorker(std::move(copy));
    } catch (const NotWritten& fault) {
        lacksRoom_ = true;
        Debug::LogError(what + ": " + fault.what());
    } catch (const std::exception& fault) {
        Debug::LogError(what + ": " + fault.what());
    }
    co_return std::nullopt;
}

// Runs the check again on files unpacked earlier, as they may have been damaged since. A refused
// folder stays until a later Keep replaces it.
base::Task<std::optional<AssetBundle>> AssetBundleLoader::OpenKept(std::string name, AssetBundle kept,
                                                                   Check check) {
    const auto open = [kept, check] {
        check(kept);
        return kept;
    };
    co_return co_await Open("The bundle " + name + " is damaged", open);
}

// Strings and the check are taken by value, since the coroutine still needs them after the
// caller's own are gone.
base::Task<std::optional<AssetBundle>> AssetBundleLoader::LoadFileFromLocal(std::string name, Check check) {
    const std::filesystem::path file = ShippedFile(name);
    auto bundle =
        co_await Open("failed to load from local path : " + file.string(), [this, name, file, check] {
            const auto archive = base::ReadFile(file);
            if (!archive) throw std::runtime_error("there is none");
            return Keep(name, *archive, check);
        });
    co_return bundle;
}

base::Task<std::optional<AssetBundle>> AssetBundleLoader::GetAssetBundle(
    std::string name, std::string hash, bool checkStreamingAssets, Check check,
    std::function<void(double)> onProgress) {
    // The name becomes part of a path and of an address, so separators must not get through.
    if (!IsPlainName(name)) {
        Debug::LogError("This is no name of a bundle: " + name);
        co_return std::nullopt;
    }
    lacksRoom_ = false;
    const std::string server = ServerAddress();
    // Decided before the cached copy is opened. If that version is cached but turns out damaged,
    // CheckStreamingAssets has said no, and a known server is asked before the shipped copy.
    const bool isShipped = server.empty() || (checkStreamingAssets && CheckStreamingAssets(name, hash));
    if (IsCached(name, hash))
        if (const auto bundle = co_await OpenKept(name, FolderOf(name, hash), check)) co_return bundle;
    if (isShipped) co_return co_await LoadFileFromLocal(name, check);
    // As long as something arrives: bundles are large, and some players' connections slow.
    const auto reply = co_await platform::SendHttp({.Address = server + "/" + name,
                                                    .Seconds = 0,
                                                    .MostBytes = 256 << 20,
                                                    .OnProgress = std::move(onProgress)});
    // A failed request throws in here as well, so it is logged by Open like a damaged archive. The
    // hash is compared before Keep, so a wrong version does not push out the one on the device.
    const auto open = [this, name, hash, check, reply] {
        if (!reply.IsSuccess()) throw std::runtime_error(reply.Error);
        if (!hash.empty() && platform::ContentHash(reply.Body) != hash)
            throw std::runtime_error("it is another version, or damaged");
        return Keep(name, reply.Body, check);
    };
    if (const auto bundle = co_await Open("The bundle " + name + " did not arrive", open)) co_return bundle;
    // Whatever version came last is newer than the game's own.
    if (const auto kept = hash.empty() ? FindKept(name) : std::nullopt)
        if (const auto bundle = co_await OpenKept(name, *kept, check)) co_return bundle;
    co_return co_await LoadFileFromLocal(name, check);
}

}  // namespace QX

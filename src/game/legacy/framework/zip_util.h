#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

#include "base/task.h"
#include "game/legacy/framework/singleton.h"

namespace Legacy {

// Packs a block of bytes into a container: its length as 32 bits, the lowest byte first, and a bzip2 stream.
// At once, or little by little, so that no frame waits. Failures are thrown; a task that fails ends without
// calling back.
class ZipUtil final : public Singleton<ZipUtil> {
  public:
    static constexpr int MostBytes = 256 << 20;  // no container of ours is larger

    // Block sizes from 1 to 9, in 100,000 bytes.
    static void CompressBytesToFile(std::string_view bytes, const std::filesystem::path& file, int blockSize);
    static std::string DecompressBytesFromFile(const std::filesystem::path& file);
    static std::string DecompressBytes(std::string_view container);  // a stream that ends early leaves zeros

    static base::Task<> CoCompressFile(std::string bytes, std::filesystem::path file);
    static base::Task<> CoDecompressBytes(std::string container,
                                          std::function<void(const std::string&)> action);
    static base::Task<> LoadStreamingAsset(std::string path, std::function<void(const std::string&)> action);

    void AsyncLoadFileData(std::string container, std::function<void(const std::string& text)> action);
    // A file, or an address. What cannot be read is an empty text.
    void DownloadDataFromPath(std::string path, std::function<void(const std::string& text)> action);

    void OnCreated() override { KeepThroughScenes(GetObject()); }
};

}  // namespace Legacy

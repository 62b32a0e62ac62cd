/*
 * Turns bytes into a length-prefixed bzip2 container and back, and loads texts from a file or over
 * HTTP. Packer and Unpacker wrap the library's stream and accept their work in pieces; the direct
 * functions pass everything in one go, while the coroutines pass one piece a frame. The length is
 * read before unpacking, because it decides how large the target buffer is.
 */
#include "game/legacy/framework/zip_util.h"

#include <bzlib.h>

#include <array>
#include <cstdint>
#include <stdexcept>

#include "base/log.h"
#include "base/read_file.h"
#include "base/write_file.h"
#include "platform/http.h"

namespace Legacy {

namespace {

constexpr std::size_t PrefixSize = 4;
constexpr int UsualBlockSize = 9;

std::string LengthPrefix(std::size_t length) {
    if (length > static_cast<std::size_t>(ZipUtil::MostBytes)) throw std::length_error("too much to pack");
    std::string prefix;
    // The shift binds tighter than the mask. A length of 1000, 0x3E8, gives the bytes E8 03 00 00.
    for (std::size_t i = 0; i < PrefixSize; ++i) prefix += static_cast<char>(length >> 8 * i & 0xFF);
    return prefix;
}

std::size_t ReadLength(std::string_view container) {
    if (container.size() < PrefixSize) throw std::runtime_error("the container has no length");
    std::uint32_t length = 0;
    // Without the cast to unsigned char a byte such as E8 could be widened as a negative number
    // and set all the higher bits.
    for (std::size_t i = 0; i < PrefixSize; ++i)
        length |= std::uint32_t{static_cast<unsigned char>(container[i])} << 8 * i;
    // Callers allocate this many bytes before they unpack anything, so the limit also bounds what
    // a damaged prefix can make them reserve.
    if (length > static_cast<std::uint32_t>(ZipUtil::MostBytes))  // negative ones among them
        throw std::runtime_error("the container's length cannot be right");
    return length;
}

// What both directions share: the library takes from one buffer and fills another.
class Stream {
  public:
    Stream() = default;
    // The library's inner state points back to this very bz_stream, so a copy at another address
    // would not work.
    Stream(const Stream&) = delete;
    Stream& operator=(const Stream&) = delete;

  protected:
    // Nothing is copied: the bytes must stay where they are until the library has taken them.
    void Offer(std::string_view bytes) {
        state_.next_in = const_cast<char*>(bytes.data());  // only read
        state_.avail_in = static_cast<unsigned>(bytes.size());
    }
    bz_stream state_{};
};

class Packer : Stream {
  public:
    explicit Packer(int blockSize) {
        if (BZ2_bzCompressInit(&state_, blockSize, 0, 0) != BZ_OK)
            throw std::invalid_argument("no such block size");
    }
    ~Packer() { BZ2_bzCompressEnd(&state_); }

    void Write(std::string_view bytes) {
        Offer(bytes);
        while (state_.avail_in > 0) Step(BZ_RUN);
    }
    std::string Close() {
        // Finishing fills one output part at a time and has to be repeated until the library
        // reports the end of the stream. Nothing can be written to the packer after that.
        while (Step(BZ_FINISH) != BZ_STREAM_END) {
        }
        return std::move(packed_);
    }

  private:
    int Step(int action) {
        std::array<char, 16384> part;
        state_.next_out = part.data();
        state_.avail_out = part.size();
        const int result = BZ2_bzCompress(&state_, action);
        if (result < 0) throw std::runtime_error("packing failed");
        // avail_out is what the library left unused of the part, so the difference is what it
        // wrote.
        packed_.append(part.data(), part.size() - state_.avail_out);
        return result;
    }
    std::string packed_;
};

class Unpacker : Stream {
  public:
    explicit Unpacker(std::string_view packed) {
        if (BZ2_bzDecompressInit(&state_, 0, 0) != BZ_OK) throw std::bad_alloc();
        Offer(packed);
    }
    ~Unpacker() { BZ2_bzDecompressEnd(&state_); }

    // Fills as much as there is.
    void Read(char* target, std::size_t count) {
        state_.next_out = target;
        state_.avail_out = static_cast<unsigned>(count);
        while (state_.avail_out > 0 && !ended_) {
            const unsigned before = state_.avail_out;
            const int result = BZ2_bzDecompress(&state_);
            if (result < 0) throw std::runtime_error("the packed bytes are damaged");
            // Spent input alone is no end, since the library may still hold decoded bytes; only
            // when a call also yields nothing is the stream over. Without this a stream cut short
            // would loop forever. The flag also keeps later reads from calling the library after
            // its end, which it answers with an error.
            ended_ = result == BZ_STREAM_END || (state_.avail_in == 0 && state_.avail_out == before);
        }
    }

  private:
    bool ended_ = false;
};

}  // namespace

void ZipUtil::CompressBytesToFile(std::string_view bytes, const std::filesystem::path& file, int blockSize) {
    Packer packer(blockSize);
    packer.Write(bytes);
    if (!base::ReplaceFile(file, LengthPrefix(bytes.size()) + packer.Close()))
        throw std::runtime_error("cannot write " + file.string());
}

std::string ZipUtil::DecompressBytesFromFile(const std::filesystem::path& file) {
    const auto container = base::ReadFile(file);
    if (!container) throw std::runtime_error("cannot read " + file.string());
    return DecompressBytes(*container);
}

std::string ZipUtil::DecompressBytes(std::string_view container) {
    std::string block(ReadLength(container), '\0');
    // ReadLength has thrown already if there are fewer than four bytes, so substr stays in range.
    Unpacker(container.substr(PrefixSize)).Read(block.data(), block.size());
    return block;
}

base::Task<> ZipUtil::CoCompressFile(std::string bytes, std::filesystem::path file) {
    constexpr std::size_t inOneFrame = 1024;
    Packer packer(UsualBlockSize);
    std::string_view rest = bytes;
    // Of 2500 bytes two pieces of 1024 go in, each followed by a wait, and the last 452 are
    // written below. Closing and writing the file then happen without another wait.
    for (; rest.size() >= inOneFrame; rest.remove_prefix(inOneFrame)) {
        packer.Write(rest.substr(0, inOneFrame));
        co_await base::NextFrame();
    }
    packer.Write(rest);
    if (!base::ReplaceFile(file, LengthPrefix(bytes.size()) + packer.Close()))
        throw std::runtime_error("cannot write " + file.string());
}

base::Task<> ZipUtil::CoDecompressBytes(std::string container,
                                        std::function<void(const std::string&)> action) {
    constexpr std::size_t inOneFrame = 65536;
    std::string block(ReadLength(container), '\0');
    // The view matters: substr on the string itself would make a temporary, and the unpacker would
    // be left pointing into freed memory. The container is a parameter by value, so it lives
    // through the waits.
    Unpacker unpacker(std::string_view(container).substr(PrefixSize));
    std::size_t done = 0;
    for (; block.size() - done >= inOneFrame; done += inOneFrame) {
        unpacker.Read(block.data() + done, inOneFrame);
        co_await base::NextFrame();
    }
    unpacker.Read(block.data() + done, block.size() - done);
    // The block dies with this task, so an action that needs the text later must copy it.
    action(block);
}

base::Task<> ZipUtil::LoadStreamingAsset(std::string path, std::function<void(const std::string&)> action) {
    // Whatever contains "://" is requested over HTTP; the rest is taken as a file path.
    if (path.find("://") != std::string::npos) {
        const platform::HttpReply reply = co_await platform::SendHttp({.Address = path});
        co_return action(reply.IsSuccess() ? reply.Body : "");
    }
    const auto text = base::ReadFile(path);
    if (!text) base::LogError("File not found : " + path);
    action(text.value_or(""));
}

void ZipUtil::AsyncLoadFileData(std::string container, std::function<void(const std::string&)> action) {
    base::Start(GetLife(), CoDecompressBytes(std::move(container), std::move(action)));
}

void ZipUtil::DownloadDataFromPath(std::string path, std::function<void(const std::string&)> action) {
    base::Start(GetLife(), LoadStreamingAsset(std::move(path), std::move(action)));
}

ENGINE_COMPONENT(ZipUtil)

}  // namespace Legacy

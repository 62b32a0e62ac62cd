/*
 * Packs and unpacks gzip data in memory with zlib. Both directions set up a stream, hand it the
 * whole input at once and let Drain collect the output in pieces.
 */
#include "game/server/compress_util.h"

#include <zlib.h>

#include <memory>
#include <stdexcept>

namespace QX {

static constexpr int GZipFormat = 15 + 16;  // the largest window, and the header of gzip

static void SetInput(z_stream& stream, std::string_view bytes) {
    // zlib declares its input pointer without const but does not write through it.
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());
}

// Calls step until the stream has given all it has.
template <class Step>
static std::string Drain(z_stream& stream, Step step) {
    std::string out;
    int state = Z_OK;
    while (state == Z_OK) {
        char part[16384];
        stream.next_out = reinterpret_cast<Bytef*>(part);
        stream.avail_out = sizeof part;
        state = step(&stream);
        // avail_out is what the step left unused: with 6384 left, 16384 - 6384 = 10000 bytes are
        // added.
        out.append(part, sizeof part - stream.avail_out);
    }
    // Input that ends early brings inflate to Z_BUF_ERROR, which ends the loop and lands here.
    if (state != Z_STREAM_END) throw std::runtime_error("gzip: the data is damaged or cut off");
    return out;
}

std::string CompressUtil::CompressGZip(std::string_view bytes) {
    constexpr int usualMemory = 8;
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GZipFormat, usualMemory,
                     Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::runtime_error("gzip: out of memory");
    // Frees zlib's memory on every way out, also when Drain throws.
    const std::unique_ptr<z_stream, decltype(&deflateEnd)> end(&stream, deflateEnd);
    SetInput(stream, bytes);
    // Z_FINISH says that no more input follows; the result is Z_OK while output is still to come.
    return Drain(stream, [](z_stream* running) { return deflate(running, Z_FINISH); });
}

std::string CompressUtil::DecompressGZip(std::string_view packed) {
    z_stream stream{};
    if (inflateInit2(&stream, GZipFormat) != Z_OK) throw std::runtime_error("gzip: out of memory");
    const std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&stream, inflateEnd);
    SetInput(stream, packed);
    return Drain(stream, [](z_stream* running) { return inflate(running, Z_NO_FLUSH); });
}

}  // namespace QX

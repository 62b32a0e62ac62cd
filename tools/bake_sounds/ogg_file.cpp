/*
 * Encodes a stereo mix as Ogg Vorbis and writes it to a file. The constructor sets up the encoder
 * and writes the headers; Write then feeds the samples in portions, and WriteBlocks moves them
 * from blocks to packets to pages, which WritePage stores. Write ends the stream and closes the
 * file, so it can be called only once per OggWriter.
 */
#include "ogg_file.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <fstream>
#include <stdexcept>

namespace sound {
namespace {

// The encoder's five nested states, and the file that its pages go to.
class OggWriter {
  public:
    explicit OggWriter(const std::filesystem::path& file) : out_(file, std::ios::binary) {
        vorbis_info_init(&info_);
        if (vorbis_encode_init_vbr(&info_, 2, sampleRate, 0.5f) != 0) {
            throw std::runtime_error("the sound encoder does not start");
        }
        vorbis_comment_init(&comment_);
        vorbis_analysis_init(&analysis_, &info_);
        vorbis_block_init(&analysis_, &block_);
        ogg_stream_init(&stream_, 1);  // the same in every build
        WriteHeader();
    }
    // Clears in the reverse order of the setup, because the later states refer to the earlier
    // ones.
    ~OggWriter() {
        ogg_stream_clear(&stream_);
        vorbis_block_clear(&block_);
        vorbis_dsp_clear(&analysis_);
        vorbis_comment_clear(&comment_);
        vorbis_info_clear(&info_);
    }
    // The library's states hold pointers to each other and to memory of their own; a copy would
    // free that memory a second time.
    OggWriter(const OggWriter&) = delete;
    OggWriter& operator=(const OggWriter&) = delete;

    void Write(const Stereo& mix) {
        constexpr size_t portion = 4096;
        for (size_t start = 0; start < mix[0].size(); start += portion) {
            // The length of the left side counts for both, so the sides must be equally long.
            const size_t count = std::min(portion, mix[0].size() - start);
            float** const buffer = vorbis_analysis_buffer(&analysis_, static_cast<int>(count));
            for (size_t side = 0; side < 2; ++side) {
                std::copy_n(mix[side].begin() + start, count, buffer[side]);
            }
            vorbis_analysis_wrote(&analysis_, static_cast<int>(count));
            WriteBlocks();
        }
        // Zero samples tell the encoder that the stream ends; the WriteBlocks after it fetches
        // what was still held back.
        vorbis_analysis_wrote(&analysis_, 0);
        WriteBlocks();
        // Closing writes out what is buffered. The stream remembers a failed opening or write, so
        // one check here covers them all, and BakeSound does not get as far as its rename.
        out_.close();
        if (!out_) {
            throw std::runtime_error("a sound cannot be written");
        }
    }

  private:
    void WriteHeader() {
        ogg_packet packets[3];
        vorbis_analysis_headerout(&analysis_, &comment_, &packets[0], &packets[1], &packets[2]);
        for (ogg_packet& packet : packets) {
            ogg_stream_packetin(&stream_, &packet);
        }
        // Flushing forces out pages that are not full: Vorbis wants the audio to begin on a fresh
        // page after the headers.
        for (ogg_page page; ogg_stream_flush(&stream_, &page) != 0;) {
            WritePage(page);
        }
    }
    void WriteBlocks() {
        while (vorbis_analysis_blockout(&analysis_, &block_) == 1) {
            vorbis_analysis(&block_, nullptr);
            vorbis_bitrate_addblock(&block_);
            for (ogg_packet packet; vorbis_bitrate_flushpacket(&analysis_, &packet) != 0;) {
                ogg_stream_packetin(&stream_, &packet);
            }
            // Hands out pages only as they fill up, except at the end of the stream, where the
            // rest comes too.
            for (ogg_page page; ogg_stream_pageout(&stream_, &page) != 0;) {
                WritePage(page);
            }
        }
    }
    void WritePage(const ogg_page& page) {
        // Header and body point into memory of the stream, which its next call may reuse, so they
        // are written at once.
        out_.write(reinterpret_cast<const char*>(page.header), page.header_len);
        out_.write(reinterpret_cast<const char*>(page.body), page.body_len);
    }

    std::ofstream out_;
    vorbis_info info_;
    vorbis_comment comment_;
    vorbis_dsp_state analysis_;
    vorbis_block block_;
    ogg_stream_state stream_;
};

}  // namespace

void WriteOgg(const std::filesystem::path& file, const Stereo& mix) {
    OggWriter(file).Write(mix);
}

}  // namespace sound

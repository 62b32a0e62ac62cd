#pragma once

#include <vorbis/vorbisfile.h>

#include <filesystem>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

namespace engine {

inline constexpr int soundRate = 44100;  // samples a second on each side

// One piece of music, decoded while it sounds. After its last sample comes its first one again.
class MusicStream {
  public:
    // Throws std::runtime_error unless the file is Ogg Vorbis in stereo at the rate above.
    explicit MusicStream(const std::filesystem::path& file);
    ~MusicStream() { ov_clear(&file_); }
    MusicStream(const MusicStream&) = delete;
    MusicStream& operator=(const MusicStream&) = delete;

    void FadeTo(float loudness, double seconds);
    bool HasFadedOut() const { return loudness_ <= 0 && change_ <= 0; }
    // Adds its next samples, left and right in turn, to what is there.
    void AddTo(std::span<float> sound);

  private:
    OggVorbis_File file_{};
    float loudness_ = 0;
    float change_ = 0;  // with each sample
};

// The pieces that can be heard now: the current one, and those that fade out. Mix runs on the sound device's
// thread, all else on the main one.
class MusicPlayer {
  public:
    void Play(const std::filesystem::path& file, double fadeSeconds);  // in place of the piece before
    void Stop(double fadeSeconds);
    void SetHalted(bool halted);  // silent, and no time passes in any piece
    void Mix(std::span<float> sound);

  private:
    void FadeOutAll(double seconds);

    std::mutex mutex_;
    std::vector<std::unique_ptr<MusicStream>> streams_;
    bool halted_ = false;
};

}  // namespace engine

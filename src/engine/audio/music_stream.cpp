/*
 * Decodes Ogg Vorbis piece by piece and adds it to the device's buffer, with a loudness that moves
 * a little at each sample. A change of music lets the old streams fade out while the new one fades
 * in. Mix drops a stream once it is silent, and one mutex keeps the main thread and the device's
 * thread apart.
 */
#include "engine/audio/music_stream.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

MusicStream::MusicStream(const std::filesystem::path& file) {
    if (ov_fopen(file.c_str(), &file_) != 0) throw std::runtime_error("no music: " + file.string());
    const vorbis_info* info = ov_info(&file_, -1);
    // An empty piece is refused too: AddTo would rewind it forever.
    if (info->rate == soundRate && info->channels == 2 && ov_pcm_total(&file_, -1) > 0) return;
    // The destructor does not run when a constructor throws, so the file is closed here.
    ov_clear(&file_);
    throw std::runtime_error("music must be in stereo at 44100 samples a second: " + file.string());
}

void MusicStream::FadeTo(float loudness, double seconds) {
    const double samples = seconds * soundRate;
    // From 0 to 1 in 0.8 seconds is 1 / 35280 for each sample. A fade shorter than one sample
    // takes effect at once. The clamp in AddTo ends the player's fades at 0 or 1.
    change_ = samples >= 1 ? static_cast<float>((loudness - loudness_) / samples) : 0;
    if (change_ == 0) loudness_ = loudness;
}

void MusicStream::AddTo(std::span<float> sound) {
    while (!sound.empty()) {
        float** sides = nullptr;
        int section = 0;
        // May give fewer samples than asked, hence the loop; 0 means the end, and the piece is
        // rewound.
        const long count = ov_read_float(&file_, &sides, static_cast<int>(sound.size() / 2), &section);
        if (count < 0 || (count == 0 && ov_pcm_seek(&file_, 0) != 0)) return;  // damaged here: silence
        for (std::size_t i = 0; i < static_cast<std::size_t>(count); ++i) {
            loudness_ = std::clamp(loudness_ + change_, 0.0f, 1.0f);
            sound[2 * i] += sides[0][i] * loudness_;
            sound[2 * i + 1] += sides[1][i] * loudness_;
        }
        sound = sound.subspan(2 * static_cast<std::size_t>(count));
    }
}

void MusicPlayer::Play(const std::filesystem::path& file, double fadeSeconds) {
    // Opened before the lock: if this throws, the piece before plays on, and the device's thread
    // does not wait for the file.
    auto stream = std::make_unique<MusicStream>(file);
    stream->FadeTo(1, fadeSeconds);
    const std::scoped_lock lock(mutex_);
    FadeOutAll(fadeSeconds);
    streams_.push_back(std::move(stream));
}

void MusicPlayer::Stop(double fadeSeconds) {
    const std::scoped_lock lock(mutex_);
    FadeOutAll(fadeSeconds);
}

// The caller holds mutex_. A stream already fading starts a new fade from its present loudness.
void MusicPlayer::FadeOutAll(double seconds) {
    for (const auto& stream : streams_) stream->FadeTo(0, seconds);
}

void MusicPlayer::SetHalted(bool halted) {
    const std::scoped_lock lock(mutex_);
    halted_ = halted;
}

void MusicPlayer::Mix(std::span<float> sound) {
    const std::scoped_lock lock(mutex_);
    if (halted_) return;
    std::erase_if(streams_, [](const auto& stream) { return stream->HasFadedOut(); });
    for (const auto& stream : streams_) stream->AddTo(sound);
}

}  // namespace engine

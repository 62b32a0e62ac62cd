/*
 * Plays short effects through SDL_mixer's channels and hands music to a player of its own, which
 * the mixer calls for samples. The constructor lists the files, then a loading thread opens the
 * device and decodes the effects one by one. The list's keys stay fixed while that thread runs, so
 * look-ups need no lock; the mutex guards the decoded chunks. A loader that was never started
 * means that there is no device to use or to close.
 */
#include "engine/audio/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>

#include "base/log.h"

namespace engine {
namespace {

constexpr int channels = 32;
// In bytes. Longer pieces are music: all of them decoded would fill 70 MB.
constexpr std::uintmax_t largestEffect = 256 * 1024;

// Clamping also keeps out negative numbers, which Mix_Volume takes as a mere question. With the
// mixer's maximum of 128, 0.5 becomes 64 and 1.5 becomes 128.
int ToMixer(float volume) {
    return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
}
// The size counts bytes: 8192 of them are 2048 floats, or 1024 for each side. The cast holds
// because Load opens the device with floating samples.
std::span<float> Samples(Uint8* bytes, int size) {
    return {reinterpret_cast<float*>(bytes), static_cast<size_t>(size) / sizeof(float)};
}
void MixMusic(void* player, Uint8* bytes, int size) {
    static_cast<MusicPlayer*>(player)->Mix(Samples(bytes, size));
}
void Limit(void* limiter, Uint8* bytes, int size) {
    static_cast<Limiter*>(limiter)->Pass(Samples(bytes, size));
}

}  // namespace

Audio::Audio(const std::filesystem::path& folder, AudioOutput output) {
    FindFiles(folder);
    if (output == AudioOutput::Silent) return;
    // Here, not on the thread: SDL's start-up calls must not overlap.
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
        base::LogInfo(std::string("no sound: ") + SDL_GetError());
        return;
    }
    loader_ = std::jthread([this](std::stop_token stop) { Load(stop); });
}

// The order matters: the loader must be done before the chunks are touched, channels stop before
// their chunks are freed, and the device closes before the player and the limiter, which its
// callbacks use, are destroyed.
Audio::~Audio() {
    if (!loader_.joinable()) return;
    loader_.request_stop();
    loader_.join();
    if (open_) Mix_HaltChannel(-1);
    sounds_.clear();
    if (open_) Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Audio::FindFiles(const std::filesystem::path& folder) {
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(folder, missing)) {
        const auto ending = entry.path().extension();
        if (ending != ".ogg" && ending != ".wav") continue;
        // A second file with the same stem, such as click.wav beside click.ogg, is ignored, since
        // emplace keeps the first one found.
        sounds_.emplace(entry.path().stem(), Sound{entry.path(), Chunk(nullptr, Mix_FreeChunk)});
    }
}

void Audio::Load(std::stop_token stop) {
    // The device's own format, if it is another one, is SDL's affair: the music counts on this one. Only
    // floating numbers can be louder than the device, until the limiter has seen the whole.
    if (Mix_OpenAudioDevice(soundRate, AUDIO_F32SYS, 2, 1024, nullptr, 0) != 0) {
        base::LogInfo(std::string("no sound: ") + Mix_GetError());
        return;
    }
    open_ = true;
    Mix_AllocateChannels(channels);
    Mix_HookMusic(MixMusic, &player_);
    Mix_SetPostMix(Limit, &limiter_);
    for (auto& [id, sound] : sounds_) {
        if (stop.stop_requested()) return;
        std::error_code missing;
        // On an error file_size returns the largest possible number, so an unreadable file is
        // passed over here as well.
        if (std::filesystem::file_size(sound.file, missing) > largestEffect) continue;
        // Decoded before the lock is taken, so that playing a sound never waits for a whole file.
        Chunk chunk(Mix_LoadWAV(sound.file.c_str()), Mix_FreeChunk);
        if (!chunk) base::LogWarning("cannot decode " + sound.file.string() + ": " + Mix_GetError());
        const std::scoped_lock lock(mutex_);
        sound.chunk = std::move(chunk);
    }
}

// The caller holds mutex_. Mix_GetChunk still names the last chunk after it has ended, hence the
// question to Mix_Playing.
void Audio::ForEachChannel(const Sound& sound, const std::function<void(int)>& use) const {
    if (!sound.chunk) return;
    for (int channel = 0; channel < channels; ++channel)
        if (Mix_Playing(channel) && Mix_GetChunk(channel) == sound.chunk.get()) use(channel);
}

bool Audio::IsPlaying(std::string_view id) const {
    // With no music, an empty id equals music_ and must still give false.
    if (id == music_) return !id.empty();
    const auto found = sounds_.find(id);
    if (found == sounds_.end()) return false;
    const std::scoped_lock lock(mutex_);
    bool playing = false;
    ForEachChannel(found->second, [&](int) { playing = true; });
    return playing;
}

void Audio::Play(std::string_view id, float volume) {
    const auto found = sounds_.find(id);
    if (found == sounds_.end()) return;
    {
        const std::scoped_lock lock(mutex_);
        Mix_Chunk* chunk = found->second.chunk.get();
        // Takes the first free channel and plays once. If all are busy it returns -1 and the
        // effect is dropped.
        const int channel = chunk ? Mix_PlayChannel(-1, chunk, 0) : -1;
        if (channel >= 0) Mix_Volume(channel, ToMixer(volume));
    }
    // Emitted outside the lock, because a listener may call Play again and the mutex cannot be
    // locked twice. It also comes when nothing could be heard.
    started_.Emit(found->first);
}

void Audio::PlayMusic(std::string_view id, double fadeSeconds) {
    const auto found = sounds_.find(id);
    if (found == sounds_.end() || id == music_) return;
    music_ = id;
    // Without a device nothing asks for its samples.
    if (loader_.joinable())
        base::RunGuarded("Music cannot play", [&] { player_.Play(found->second.file, fadeSeconds); });
    started_.Emit(found->first);
}

void Audio::Stop(std::string_view id) {
    if (!id.empty() && id == music_) return StopMusic();
    const auto found = sounds_.find(id);
    if (found == sounds_.end()) return;
    const std::scoped_lock lock(mutex_);
    ForEachChannel(found->second, [](int channel) { Mix_HaltChannel(channel); });
}

void Audio::StopMusic(double fadeSeconds) {
    // The name goes at once while the sound still fades, so asking for the same piece again starts
    // it anew.
    music_.clear();
    player_.Stop(fadeSeconds);
}

void Audio::StopAll() {
    StopMusic(0);
    if (open_) Mix_HaltChannel(-1);
}

void Audio::SetMuted(bool muted) {
    muted_ = muted;
    ApplyQuiet();
}

void Audio::SetPaused(bool paused) {
    paused_ = paused;
    ApplyQuiet();
}

// Sound returns only when both flags are off. Music stands still meanwhile, while effects run on
// unheard at volume 0.
void Audio::ApplyQuiet() {
    player_.SetHalted(IsQuiet());
    const std::scoped_lock lock(mutex_);
    if (open_) Mix_MasterVolume(IsQuiet() ? 0 : MIX_MAX_VOLUME);
}

}  // namespace engine

#include "engine/audio/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>

#include "base/log.h"

namespace engine {
namespace {

constexpr int channels = 32;
// Two for music, so that one piece can fade in while the other fades out.
constexpr int musicChannels = 2;

int ToMixer(float volume) {
    return static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME);
}
int Milliseconds(double seconds) {
    return static_cast<int>(seconds * 1000);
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
        sounds_.emplace(entry.path().stem(), Sound{entry.path(), Chunk(nullptr, Mix_FreeChunk)});
    }
}

void Audio::Load(std::stop_token stop) {
    if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) != 0) {
        base::LogInfo(std::string("no sound: ") + Mix_GetError());
        return;
    }
    open_ = true;
    Mix_AllocateChannels(channels);
    Mix_ReserveChannels(musicChannels);
    for (auto& [id, sound] : sounds_) {
        if (stop.stop_requested()) return;
        Chunk chunk(Mix_LoadWAV(sound.file.c_str()), Mix_FreeChunk);
        if (!chunk) base::LogWarning("cannot decode " + sound.file.string() + ": " + Mix_GetError());
        const std::scoped_lock lock(mutex_);
        sound.chunk = std::move(chunk);
        if (id == music_) StartMusic(0);
    }
}

void Audio::ForEachChannel(const Sound& sound, const std::function<void(int)>& use) const {
    if (!sound.chunk) return;
    for (int channel = 0; channel < channels; ++channel)
        if (Mix_Playing(channel) && Mix_GetChunk(channel) == sound.chunk.get()) use(channel);
}

bool Audio::IsPlaying(std::string_view id) const {
    if (id == music_) return !id.empty();
    const auto found = sounds_.find(id);
    if (found == sounds_.end()) return false;
    const std::scoped_lock lock(mutex_);
    bool playing = false;
    // Music that fades out counts as stopped.
    ForEachChannel(found->second, [&](int channel) { playing |= channel >= musicChannels; });
    return playing;
}

void Audio::Play(std::string_view id, float volume) {
    const auto found = sounds_.find(id);
    if (found == sounds_.end()) return;
    {
        const std::scoped_lock lock(mutex_);
        Mix_Chunk* chunk = found->second.chunk.get();
        const int channel = chunk ? Mix_PlayChannel(-1, chunk, 0) : -1;
        if (channel >= 0) Mix_Volume(channel, ToMixer(volume * effectsVolume_));
    }
    started_.Emit(found->first);
}

void Audio::PlayMusic(std::string_view id, double fadeSeconds) {
    const auto found = sounds_.find(id);
    if (found == sounds_.end() || id == music_) return;
    {
        const std::scoped_lock lock(mutex_);
        FadeOutMusic(fadeSeconds);
        music_ = id;
        StartMusic(fadeSeconds);
    }
    started_.Emit(found->first);
}

void Audio::StartMusic(double fadeSeconds) {
    Mix_Chunk* chunk = sounds_.find(music_)->second.chunk.get();
    if (!chunk) return;
    musicChannel_ = (musicChannel_ + 1) % musicChannels;
    Mix_HaltChannel(musicChannel_);
    Mix_Volume(musicChannel_, ToMixer(musicVolume_));
    Mix_FadeInChannel(musicChannel_, chunk, -1, Milliseconds(fadeSeconds));
}

void Audio::FadeOutMusic(double fadeSeconds) {
    const auto playing = sounds_.find(music_);
    if (playing != sounds_.end() && playing->second.chunk)
        Mix_FadeOutChannel(musicChannel_, Milliseconds(fadeSeconds));
    music_.clear();
}

void Audio::Stop(std::string_view id) {
    if (!id.empty() && id == music_) return StopMusic();
    const auto found = sounds_.find(id);
    if (found == sounds_.end()) return;
    const std::scoped_lock lock(mutex_);
    ForEachChannel(found->second, [](int channel) {
        if (channel >= musicChannels) Mix_HaltChannel(channel);
    });
}

void Audio::StopMusic(double fadeSeconds) {
    const std::scoped_lock lock(mutex_);
    FadeOutMusic(fadeSeconds);
}

void Audio::StopAll() {
    const std::scoped_lock lock(mutex_);
    music_.clear();
    for (const auto& [_, sound] : sounds_)
        ForEachChannel(sound, [](int channel) { Mix_HaltChannel(channel); });
}

void Audio::SetEffectsVolume(float volume) {
    const std::scoped_lock lock(mutex_);
    effectsVolume_ = volume;
}

void Audio::SetMusicVolume(float volume) {
    const std::scoped_lock lock(mutex_);
    musicVolume_ = volume;
    const auto playing = sounds_.find(music_);
    if (playing != sounds_.end() && playing->second.chunk) Mix_Volume(musicChannel_, ToMixer(volume));
}

void Audio::SetMuted(bool muted) {
    const std::scoped_lock lock(mutex_);
    if (open_) Mix_MasterVolume(muted ? 0 : MIX_MAX_VOLUME);
}

}  // namespace engine

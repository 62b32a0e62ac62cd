#pragma once

#include <atomic>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>

#include "base/observable.h"
#include "engine/audio/limiter.h"
#include "engine/audio/music_stream.h"

struct Mix_Chunk;

namespace engine {

enum class AudioOutput {
    Device,
    // Keeps all states, opens no device and decodes nothing.
    Silent,
};

// Plays the sounds of one folder; a file's name without its ending is the sound's id. Unknown ids and a
// missing device mean silence, never a failure. Opening the device and decoding the effects happen on a
// thread of their own, so an effect played in the first moments may be dropped. Music, known by the size of
// its file, is decoded while it plays.
class Audio {
  public:
    explicit Audio(const std::filesystem::path& folder, AudioOutput output = AudioOutput::Device);
    ~Audio();
    Audio(const Audio&) = delete;
    Audio& operator=(const Audio&) = delete;

    bool Knows(std::string_view id) const { return sounds_.contains(id); }
    // Music counts as playing from the moment it was asked for.
    bool IsPlaying(std::string_view id) const;

    void Play(std::string_view id, float volume = 1);
    // Endless, and one at a time: the piece before fades out meanwhile. The same piece again plays on.
    void PlayMusic(std::string_view id, double fadeSeconds = 0.8);
    const std::string& Music() const { return music_; }  // empty: none
    // Effect or music.
    void Stop(std::string_view id);
    void StopMusic(double fadeSeconds = 0.8);
    void StopAll();

    // Nothing can be heard while either is on; the music then goes on where it was.
    void SetMuted(bool muted);    // for an advertisement
    void SetPaused(bool paused);  // while the player is away
    bool IsQuiet() const { return muted_ || paused_; }

    // The id of each known sound and piece of music as it is started.
    base::Observable<std::string> Started() const { return started_.AsObservable(); }

  private:
    using Chunk = std::unique_ptr<Mix_Chunk, void (*)(Mix_Chunk*)>;
    struct Sound {
        std::filesystem::path file;
        Chunk chunk;  // null until it is decoded, and for music
    };

    void ApplyQuiet();
    void FindFiles(const std::filesystem::path& folder);
    void Load(std::stop_token stop);
    // Calls back for every mixer channel on which that sound can be heard.
    void ForEachChannel(const Sound& sound, const std::function<void(int)>& use) const;

    std::map<std::string, Sound, std::less<>> sounds_;
    std::string music_;
    bool muted_ = false, paused_ = false;
    base::Subject<std::string> started_;
    MusicPlayer player_;
    Limiter limiter_;
    mutable std::mutex mutex_;  // guards the chunks against the loading thread
    std::atomic<bool> open_ = false;
    std::jthread loader_;
};

}  // namespace engine

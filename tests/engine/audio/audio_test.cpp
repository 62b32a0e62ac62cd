#include "engine/audio/audio.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <chrono>
#include <fstream>
#include <vector>

namespace engine {
namespace {

// Half a second of silence as a mono WAV of 16 bits.
void WriteWav(const std::filesystem::path& file) {
    constexpr uint32_t rate = 44100;
    constexpr uint32_t bytes = rate;
    std::ofstream out(file, std::ios::binary);
    const auto number = [&out](uint32_t value, int size) {
        out.write(reinterpret_cast<const char*>(&value), size);
    };
    out << "RIFF";
    number(36 + bytes, 4);
    out << "WAVEfmt ";
    number(16, 4);
    number(1, 2);
    number(1, 2);
    number(rate, 4);
    number(rate * 2, 4);
    number(2, 2);
    number(16, 2);
    out << "data";
    number(bytes, 4);
    out << std::string(bytes, '\0');
}

class AudioTest : public testing::Test {
  protected:
    AudioTest() {
        const char* name = testing::UnitTest::GetInstance()->current_test_info()->name();
        folder_ = std::filesystem::temp_directory_path() / (std::string("thatchwood_audio_") + name);
        std::filesystem::create_directories(folder_);
        for (const char* id : {"click.wav", "forest.wav", "river.wav"}) WriteWav(folder_ / id);
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
    }
    ~AudioTest() override { std::filesystem::remove_all(folder_); }

    std::filesystem::path folder_;
};

TEST_F(AudioTest, KeepsOnePieceOfMusicAlsoWithoutADevice) {
    Audio audio(folder_, AudioOutput::Silent);
    std::vector<std::string> started;
    const auto subscription =
        audio.Started().Subscribe([&](const std::string& id) { started.push_back(id); });
    audio.PlayMusic("forest");
    audio.PlayMusic("forest");
    audio.Play("click");
    audio.Play("unknown");
    audio.PlayMusic("unknown");
    EXPECT_TRUE(audio.IsPlaying("forest"));
    audio.PlayMusic("river");
    EXPECT_FALSE(audio.IsPlaying("forest"));
    audio.Stop("river");
    EXPECT_FALSE(audio.IsPlaying("river"));
    EXPECT_FALSE(audio.IsPlaying(""));
    EXPECT_EQ(started, (std::vector<std::string>{"forest", "click", "river"}));
}

TEST_F(AudioTest, PlaysAndStopsThroughTheMixer) {
    Audio audio(folder_);
    audio.PlayMusic("river");
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    // Decoding goes on beside us: the first plays may be dropped.
    while (!audio.IsPlaying("click") && std::chrono::steady_clock::now() < deadline) {
        audio.Play("click");
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    EXPECT_TRUE(audio.IsPlaying("click"));
    audio.Stop("click");
    EXPECT_FALSE(audio.IsPlaying("click"));
    EXPECT_TRUE(audio.IsPlaying("river"));
    audio.StopAll();
    EXPECT_FALSE(audio.IsPlaying("river"));
}

}  // namespace
}  // namespace engine

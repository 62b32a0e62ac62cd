/*
 * Plays generated files through the audio classes and checks what is started, stopped and heard.
 * The fixture writes a silent WAV and two pieces of music into a folder of its own and removes it
 * afterwards. Some tests ask Audio only for its state; others look at samples, read from a file
 * written by SDL or mixed straight into a buffer. The latter need no device and no waiting, since
 * a call of the mixing function moves the music on by the length of the buffer.
 */
#include "engine/audio/audio.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <chrono>
#include <fstream>
#include <numbers>
#include <vector>

#include "engine/audio/music_stream.h"
#include "tools/bake_sounds/ogg_file.h"

namespace engine {
namespace {

// Half a second of silence as a mono WAV of 16 bits.
void WriteWav(const std::filesystem::path& file) {
    constexpr uint32_t rate = 44100;
    // Half a second at two bytes a sample: 44100 / 2 * 2 is the rate again.
    constexpr uint32_t bytes = rate;
    std::ofstream out(file, std::ios::binary);
    // Writes the lowest bytes of the number first, as WAV wants them, which holds on little-endian
    // machines.
    const auto number = [&out](uint32_t value, int size) {
        out.write(reinterpret_cast<const char*>(&value), size);
    };
    out << "RIFF";
    // The size of what follows this field: 4 for "WAVE", 24 for the format block and 8 for the
    // head of the data, then the samples.
    number(36 + bytes, 4);
    out << "WAVEfmt ";
    number(16, 4);
    // Uncompressed samples, then one channel.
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

constexpr size_t musicLength = soundRate / 2;

// Half a second of a tone that ends where it begins.
void WriteTone(const std::filesystem::path& file) {
    sound::Stereo tone;
    for (size_t i = 0; i < musicLength; ++i) {
        // Exactly 100 turns in half a second, so 200 Hz. The sample after the last would equal the
        // first, and the piece can repeat without a click.
        const double turns = 100.0 * static_cast<double>(i) / musicLength;
        for (auto& side : tone)
            side.push_back(static_cast<float>(0.5 * std::sin(turns * 2 * std::numbers::pi)));
    }
    sound::WriteOgg(file, tone);
}

class AudioTest : public testing::Test {
  protected:
    AudioTest() {
        const char* name = testing::UnitTest::GetInstance()->current_test_info()->name();
        // The name of the test keeps the folders apart when tests run side by side.
        folder_ = std::filesystem::temp_directory_path() / (std::string("thatchwood_audio_") + name);
        std::filesystem::create_directories(folder_);
        WriteWav(folder_ / "click.wav");
        for (const char* id : {"forest.ogg", "river.ogg"}) WriteTone(folder_ / id);
        // SDL reads this when it opens the device, so it must be set before a test creates its
        // Audio. The dummy driver needs no sound hardware.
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
    // It is playing already, so it is not started or told again.
    audio.PlayMusic("forest");
    audio.Play("click");
    audio.Play("unknown");
    // An unknown piece must not stop the one that plays.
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
    // Limits the loop below, so that a click that never plays fails the test instead of hanging
    // it.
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

TEST_F(AudioTest, ManySoundsAtOnceStayWithinWhatADeviceCanPlay) {
    const auto file = folder_ / "heard.raw";
    // Replaces the dummy of the fixture with the driver that writes the mixed sound to a file,
    // which can then be read back as floats.
    SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "disk", SDL_HINT_OVERRIDE);
    SDL_setenv("SDL_DISKAUDIOFILE", file.c_str(), 1);
    float loudest = 0;
    {
        Audio audio(folder_);
        const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (loudest < 0.9f && std::chrono::steady_clock::now() < deadline) {
            // Five tones of height 0.5 could add up to 2.5. The loop goes on until something above
            // 0.9 was heard, so the upper limit of 1 is checked on a mix that is really loud.
            for (int i = 0; i < 5; ++i) audio.Play("river");  // each half as loud as can be
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
            std::ifstream heard(file, std::ios::binary);
            // The file is still growing; an incomplete sample at its end fails the read and ends
            // the loop.
            for (float sample; heard.read(reinterpret_cast<char*>(&sample), sizeof sample);)
                loudest = std::max(loudest, std::abs(sample));
        }
    }
    EXPECT_GT(loudest, 0.9f);
    EXPECT_LE(loudest, 1);
}

TEST_F(AudioTest, MusicGoesOnWithItsStartWithoutAGap) {
    MusicStream music(folder_ / "river.ogg");
    music.FadeTo(1, 0);
    // Two sides times three rounds of the piece, so the join is passed twice.
    std::vector<float> heard(2 * 3 * musicLength);
    music.AddTo(heard);
    float loudest = 0, widestStep = 0;
    // The sides alternate, so the sample before on the same side is two places back.
    for (size_t i = 2; i < heard.size(); ++i) {
        loudest = std::max(loudest, std::abs(heard[i]));
        widestStep = std::max(widestStep, std::abs(heard[i] - heard[i - 2]));
    }
    // The tolerance is for Ogg, which does not give the samples back exactly.
    EXPECT_NEAR(loudest, 0.5, 0.06);
    // A tone of 200 Hz moves by 3 % of its height from one sample to the next; a missing sample shows.
    EXPECT_LT(widestStep, loudest * 0.05);
    // A round takes 2 * musicLength floats. The beginning of the second must equal that of the
    // first to the bit.
    EXPECT_EQ(std::vector(heard.begin(), heard.begin() + musicLength),
              std::vector(heard.begin() + 2 * musicLength, heard.begin() + 3 * musicLength));
}

TEST_F(AudioTest, OnePieceFadesOutWhileTheNextFadesIn) {
    MusicPlayer player;
    std::vector<float> heard(soundRate / 5);  // a tenth of a second
    // Each call plays the next tenth of a second and gives its peak, so the number of calls is the
    // clock of this test.
    const auto loudness = [&] {
        std::ranges::fill(heard, 0);
        player.Mix(heard);
        return *std::ranges::max_element(heard);
    };
    player.Play(folder_ / "river.ogg", 0);
    EXPECT_GT(loudness(), 0.43);
    player.Play(folder_ / "forest.ogg", 0.2);
    EXPECT_GT(loudness(), 0.21);  // together they are never silent
    // Called only to let the second half of the fade pass.
    loudness();
    EXPECT_GT(loudness(), 0.43);
    player.Stop(0.1);
    EXPECT_GT(loudness(), 0);
    // The fade took exactly the tenth of a second before, so now there must be true silence.
    EXPECT_EQ(loudness(), 0);
}

}  // namespace
}  // namespace engine

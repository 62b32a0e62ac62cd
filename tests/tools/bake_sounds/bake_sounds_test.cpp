/*
 * Runs the sound baking program as a process of its own on small recipe folders and examines the
 * Ogg files and the log it leaves, then checks the baked sounds of the project itself. The fixture
 * gives a test a fresh folder with one instrument and one effect; the test overwrites recipes with
 * Write, calls Bake, and looks at the result through Decode, Log or the file times. The tests
 * named Sounds use no fixture and read the folder BAKED_SOUNDS, so that folder has to be baked
 * before they run.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <numbers>
#include <vector>

#include "game/sound/sound_ids.h"

namespace {

namespace fs = std::filesystem;
using testing::HasSubstr;

// The left side of a sound.
std::vector<float> Decode(const fs::path& file) {
    OggVorbis_File ogg;
    // A file that cannot be opened gives no samples, so callers assert the size before they use
    // the values.
    if (ov_fopen(file.c_str(), &ogg) != 0) {
        return {};
    }
    std::vector<float> samples;
    float** sides = nullptr;
    int section = 0;
    // The count is per channel: zero means the end and a negative number an error, and both end
    // the loop. The library reuses its buffers at the next read, so the samples are copied at
    // once.
    for (long count; (count = ov_read_float(&ogg, &sides, 4096, &section)) > 0;) {
        samples.insert(samples.end(), sides[0], sides[0] + count);
    }
    ov_clear(&ogg);
    return samples;
}

// A small folder of recipes, baked by the real program.
class BakeSounds : public testing::Test {
  protected:
    void SetUp() override {
        // mkdtemp writes the final name over the six X, so it needs a string that can be changed.
        std::string folder = (fs::temp_directory_path() / "bake_sounds_XXXXXX").string();
        ASSERT_NE(mkdtemp(folder.data()), nullptr);
        root_ = folder;
        Write("instruments.json",
              R"({"tone": {"reverb": 0, "layers": {"a": {"attack": 0.1, "sustain": 1, "release": 0.3}}}})");
        Write("effects.json", R"({"tap": {"notes": {"tone": "C5@0:0.1"}}})");
    }
    void TearDown() override { fs::remove_all(root_); }

    void Write(const std::string& path, const std::string& text) {
        // The stream lives for this one statement only, so the text is on file before Bake starts
        // another process that reads it.
        fs::create_directories((root_ / path).parent_path());
        std::ofstream(root_ / path) << text;
    }
    bool Bake() {
        // Both output streams go to the log, and a second bake overwrites the first one's
        // messages.
        const std::string command = std::string(BAKE_SOUNDS) + " --source " + root_.string() + " --out " +
                                    (root_ / "out").string() + " >" + (root_ / "log").string() + " 2>&1";
        return std::system(command.c_str()) == 0;
    }
    std::string Log() {
        std::ifstream file(root_ / "log");
        return {std::istreambuf_iterator<char>(file), {}};
    }

    fs::path root_;
};

TEST_F(BakeSounds, LetsNotesRingOnFromTheEndOfALoopIntoItsStart) {
    // The second of two bars of a second each; held far over the end.
    Write("music/tune.json", R"({"tempo": 60, "beats": 1, "parts": {"tone": {}}, "form": ["all"],
        "sections": {"all": {"chords": "C | C", "tone": ". | ."}}, "notes": {"tone": "A4@1.5:1"}})");
    ASSERT_TRUE(Bake()) << Log();
    const std::vector<float> tune = Decode(root_ / "out/tune.ogg");
    // Two bars of one second at 44100 samples each make 88200: the ringing end must not lengthen
    // the loop.
    ASSERT_EQ(tune.size(), 2u * 44100);
    // Any three neighbours of a pure tone determine each other: a jump or a kink would show.
    const double turn = 2 * std::cos(2 * std::numbers::pi * 440 / 44100);
    const double loudest = *std::max_element(tune.begin(), tune.end());
    // The window starts 20 samples before the end and runs past it; the modulo lets sample 0
    // follow sample 88199, as it does when the loop repeats.
    for (size_t i = tune.size() - 20; i < tune.size() + 20; ++i) {
        const auto at = [&](size_t index) { return tune[index % tune.size()]; };
        EXPECT_NEAR(at(i) + at(i + 2), turn * at(i + 1), 0.01 * loudest) << i;
    }
    // Silence would pass the check above too. The first 200 samples span about two periods of 440
    // Hz, so a tone that rings on must come near a peak there.
    EXPECT_GT(std::abs(*std::max_element(tune.begin(), tune.begin() + 200)), 0.5 * loudest);
}

TEST_F(BakeSounds, SynthesisesOnlyWhatChangedAndLeavesNothingBehind) {
    Write("effects.json", R"({"a": {"notes": {"tone": "C5"}}, "b": {"notes": {"tone": "C5"}}})");
    ASSERT_TRUE(Bake()) << Log();
    const auto timeOfA = fs::last_write_time(root_ / "out/a.ogg");
    Write("effects.json", R"({"a": {"notes": {"tone": "C5"}}, "c": {"notes": {"tone": "D5"}}})");
    ASSERT_TRUE(Bake()) << Log();
    // An unchanged time shows that the second bake left the file of the unchanged recipe alone.
    EXPECT_EQ(fs::last_write_time(root_ / "out/a.ogg"), timeOfA);
    EXPECT_FALSE(fs::exists(root_ / "out/b.ogg"));
    EXPECT_TRUE(fs::exists(root_ / "out/c.ogg"));
}

TEST_F(BakeSounds, NamesFileAndPlaceOfAMistake) {
    // Stops right after the key of section "a"; each text appended below supplies the section and
    // the closing braces.
    const std::string tune = R"({"parts": {"tone": {}}, "form": ["a"], "sections": {"a": )";
    const struct {
        std::string file, text;
        // Each of these must occur in the log. An empty list, as for the torn JSON, asks for the
        // file name alone.
        std::vector<std::string> named;
    } mistakes[] = {
        {"effects.json", R"({"tap": {"notes": {"tone": "H5"}}})", {"tap", "tone", "H5"}},
        {"effects.json", R"({"tap": {"notes": {"tuba": "C5"}}})", {"tap", "tuba"}},
        {"effects.json", R"({"tap": {"note": {"tone": "C5"}}})", {"tap", "\"note\""}},
        {"effects.json", R"({"tap": )", {}},
        {"music/tune.json", tune + R"({"chords": "C | Cx", "tone": "1 | 1"}}})", {"a", "bar 2", "Cx"}},
        {"music/tune.json", tune + R"({"chords": "C | C | C", "tone": "1 | 1"}}})", {"tone", "2 bars"}},
        {"instruments.json", R"({"tone": {"layers": {"a": {"atack": 1}}}})", {"tone", "a", "atack"}},
    };
    for (const auto& mistake : mistakes) {
        // A fresh folder for each entry: otherwise the broken effects.json of an earlier one would
        // still make the bake fail when music/tune.json is under test.
        TearDown();
        SetUp();
        Write(mistake.file, mistake.text);
        EXPECT_FALSE(Bake()) << mistake.text;
        EXPECT_THAT(Log(), HasSubstr(mistake.file));
        for (const std::string& name : mistake.named) {
            EXPECT_THAT(Log(), HasSubstr(name)) << mistake.text;
        }
    }
}

TEST(Sounds, AreCleanAndAboutAsLoudAsEachOther) {
    for (const fs::directory_entry& entry : fs::directory_iterator(BAKED_SOUNDS)) {
        if (entry.path().extension() != ".ogg") {
            continue;
        }
        const std::string id = entry.path().stem();
        const std::vector<float> samples = Decode(entry.path());
        // This also catches files that cannot be decoded, and keeps the divisions by the size
        // below valid.
        ASSERT_GT(samples.size(), 1000u) << id;
        double sum = 0, power = 0, peak = 0;
        for (const double sample : samples) {
            sum += sample;
            power += sample * sample;
            peak = std::max(peak, std::abs(sample));
        }
        EXPECT_LT(peak, 0.99) << id << " clips";
        EXPECT_LT(std::abs(sum / samples.size()), 0.001) << id << " is off centre";
        // Mean power relative to full scale: a root mean square of 0.1 gives a power of 0.01 and
        // thus -20 decibels, inside the accepted band.
        const double decibels = 10 * std::log10(power / samples.size());
        EXPECT_GT(decibels, -36) << id;
        EXPECT_LT(decibels, -16) << id;
    }
}

template <class Ids>
void ExpectSounds() {
    for (const Ids id : base::AllValues<Ids>()) {
        const std::string& name = base::NameOf(id);
        // A value named "None" needs no file; for any other, the file must bear exactly the name
        // of the value.
        EXPECT_TRUE(name == "None" || fs::exists(fs::path(BAKED_SOUNDS) / (name + ".ogg"))) << name;
    }
}

TEST(Sounds, ExistForEveryIdOfTheGame) {
    ExpectSounds<QX::SFX>();
    ExpectSounds<QX::LobbySFX>();
    ExpectSounds<QX::BGM>();
}

}  // namespace

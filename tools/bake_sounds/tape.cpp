/*
 * Holds two channels of samples that voices add to, and finishes them for a file. Mix is the only
 * way in and decides whether a sound wraps round or is cut off at the end. AddRoom, SetLoudness
 * and CutSilence then rework the whole recording in place, so they come after the last Mix. Save
 * writes 16-bit samples and counts on SetLoudness having brought them within -1 to 1.
 */
#include "tape.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <stdexcept>

// right_ takes its size from left_, so left_ must stay declared first.
Tape::Tape(double seconds, bool isLoop)
    : isLoop_(isLoop), left_(static_cast<size_t>(std::lround(seconds * SampleRate))), right_(left_.size()) {}

// The sample must not be negative: % keeps the sign, and neither branch catches it.
void Tape::Mix(int sample, float value, float pan) {
    if (isLoop_)
        sample %= Length();
    else if (sample >= Length())
        return;
    // The roots keep the power of both channels together the same wherever the sound stands. In
    // the middle each gets 0.707 * 1.414, about 1; at the far left it is 1.414 and 0.
    left_[sample] += value * std::sqrt((1 - pan) / 2) * 1.414f;
    right_[sample] += value * std::sqrt((1 + pan) / 2) * 1.414f;
}

// ---- Room

namespace {

// Repeats its input after a while, each time softer and duller.
class Echo {
  public:
    Echo(int delay, float feedback) : line_(delay), feedback_(feedback) {}
    float Play(float input) {
        const float heard = line_[at_];
        // Follows the sound only partly, so highs are lost on each round. The feedback has to stay
        // below 1, or the echo would never die away.
        dull_ += (heard - dull_) * 0.45f;
        line_[at_] = input + dull_ * feedback_;
        at_ = (at_ + 1) % line_.size();
        return heard;
    }

  private:
    std::vector<float> line_;
    size_t at_ = 0;
    float feedback_, dull_ = 0;
};

// Smears a sound in time without colouring it.
class Smear {
  public:
    explicit Smear(int delay) : line_(delay) {}
    float Play(float input) {
        // Half the input is taken off here and half the output fed back below. The two must use
        // the same factor to let all frequencies through equally loud.
        const float heard = line_[at_] - 0.5f * input;
        line_[at_] = input + 0.5f * heard;
        at_ = (at_ + 1) % line_.size();
        return heard;
    }

  private:
    std::vector<float> line_;
    size_t at_ = 0;
};

}  // namespace

void Tape::MixRoom(std::vector<float>& channel, float share, int spread) {
    // The four delays, about 32 to 37 ms, differ so that their repeats do not fall together. They
    // run side by side, the smears one after the other.
    std::array<Echo, 4> echoes{Echo(1557 + spread, 0.78f), Echo(1617 + spread, 0.77f), Echo(1491 + spread, 0.76f),
                               Echo(1422 + spread, 0.75f)};
    std::array<Smear, 2> smears{Smear(225 + spread), Smear(556 + spread)};
    const std::vector<float> dry = channel;
    // The second time around a loop the room still rings from the first.
    for (int round = isLoop_ ? 0 : 1; round < 2; ++round)
        for (size_t i = 0; i < dry.size(); ++i) {
            float wet = 0;
            for (Echo& echo : echoes) wet += echo.Play(dry[i]) / 4;
            for (Smear& smear : smears) wet = smear.Play(wet);
            if (round == 1) channel[i] = dry[i] + wet * share;
        }
}

void Tape::AddRoom(float share) {
    MixRoom(left_, share, 0);
    // Slightly longer delays on the right make the two tails differ, which gives width. It also
    // means that equal channels are no longer equal, and Save then writes both.
    MixRoom(right_, share, 23);
}

// ---- Loudness

// Energy of the loudest 0.2 seconds. The ear hears low tones less: they are taken down before.
double Tape::LoudestMoment() const {
    const int moment = SampleRate / 5;
    std::vector<double> energy(left_.size());
    float lowLeft = 0, lowRight = 0;
    for (size_t i = 0; i < left_.size(); ++i) {
        lowLeft += (left_[i] - lowLeft) * 0.04f;
        lowRight += (right_[i] - lowRight) * 0.04f;
        // Takes off 70 percent of what a slow follower hears, so the lowest tones keep about a
        // third of their size.
        const float l = left_[i] - 0.7f * lowLeft, r = right_[i] - 0.7f * lowRight;
        energy[i] = (l * l + r * r) / 2;
    }
    double sum = 0, most = 0;
    for (int i = 0; i < Length(); ++i) {
        // A running sum: the new sample comes in, and the one 0.2 seconds back drops out. A
        // shorter recording is still divided by the full 0.2 seconds and so counts as quieter.
        sum += energy[i] - (i >= moment ? energy[i - moment] : 0);
        most = std::max(most, sum / moment);
    }
    return most;
}

void Tape::SetLoudness(float decibels) {
    const double loudest = LoudestMoment();
    if (loudest <= 0) throw std::runtime_error("the recording is silent");
    // The energy is a square, hence the root. For -20 decibels the goal is 0.1; a loudest moment
    // of 0.04 has the root 0.2, so the gain is 0.5.
    const float gain = static_cast<float>(std::pow(10, decibels / 20) / std::sqrt(loudest));
    // Peaks above three quarters are rounded off softly and never reach the limit.
    const auto limit = [gain](float& sample) {
        constexpr float knee = 0.75f, top = 0.95f;
        const float size = std::abs(sample * gain);
        const float over = std::max(0.0f, size - knee);
        // Up to 0.75 nothing changes. A peak of 0.95 is 0.2 over, and 0.75 + 0.2 * tanh(1) gives
        // about 0.90.
        sample = std::copysign(std::min(size, knee) + (top - knee) * std::tanh(over / (top - knee)), sample);
    };
    std::ranges::for_each(left_, limit);
    std::ranges::for_each(right_, limit);
}

void Tape::CutSilence() {
    // At least one sample stays, even if all are quiet.
    size_t end = left_.size();
    while (end > 1 && std::abs(left_[end - 1]) + std::abs(right_[end - 1]) < 0.0015f) --end;
    left_.resize(end);
    right_.resize(end);
    // The last 10 ms, or the whole sound if it is shorter, go down to 0, so the cut makes no
    // click.
    const size_t fade = std::min<size_t>(end, SampleRate / 100);
    for (size_t i = 0; i < fade; ++i) {
        const float share = static_cast<float>(i) / fade;
        left_[end - 1 - i] *= share;
        right_[end - 1 - i] *= share;
    }
}

// ---- File

template <class Number>
static void Write(std::ostream& file, Number number) {
    // Bytes go out in the machine's own order. WAV wants the lowest first, so this relies on a
    // little-endian machine; the callers choose the width by the type.
    file.write(reinterpret_cast<const char*>(&number), sizeof number);
}

void Tape::Save(const std::filesystem::path& name) const {
    const std::uint16_t channels = left_ == right_ ? 1 : 2;
    const auto bytes = static_cast<std::uint32_t>(left_.size() * channels * 2);
    std::ofstream file(name, std::ios::binary);
    file << "RIFF";
    // The size of all that follows this field: 36 bytes of header and the samples.
    Write<std::uint32_t>(file, 36 + bytes);
    file << "WAVEfmt ";
    Write<std::uint32_t>(file, 16);
    Write<std::uint16_t>(file, 1);
    Write(file, channels);
    Write<std::uint32_t>(file, SampleRate);
    Write<std::uint32_t>(file, SampleRate * channels * 2);
    Write<std::uint16_t>(file, channels * 2);
    Write<std::uint16_t>(file, 16);
    file << "data";
    Write(file, bytes);
    const auto write = [&file](float sample) {
        Write(file, static_cast<std::int16_t>(std::lround(sample * 32767)));
    };
    for (size_t i = 0; i < left_.size(); ++i) {
        write(left_[i]);
        if (channels == 2) write(right_[i]);
    }
    // A file that could not be opened ignores the writes above and stays failed, so this one check
    // covers opening as well as writing.
    if (!file.flush()) throw std::runtime_error("cannot write " + name.string());
}

/*
 * Turns a list of notes into a finished stereo recording. Mix renders each note with Sound and
 * adds it twice per side, once to the dry mix and once to a second buffer, which AddRoom runs
 * through Room to add the echoes. Master comes afterwards: it filters, measures, scales and, for
 * effects, trims. A loop keeps its length throughout: what passes its end wraps to its start, and
 * filters and room go round once unheard before their output counts.
 */
#include "mix.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace sound {
namespace {

// An allpass: a single 1 comes out as -0.6 at once, 0.64 after one line length, 0.384 after two
// and so on. The squares add up to 1, so it neither gains nor loses energy.
class Echo {  // scatters a sound without colouring it
  public:
    explicit Echo(size_t samples) : line_(samples) {}
    float Pass(float in) {
        const float old = line_[at_];
        const float stored = in + 0.6f * old;
        line_[at_] = stored;
        at_ = (at_ + 1) % line_.size();
        return old - 0.6f * stored;
    }

  private:
    std::vector<float> line_;
    size_t at_ = 0;
};

// Eight delay lines that feed each other: the warm room that everything is heard in.
class Room {
  public:
    std::array<float, 2> Pass(float left, float right) {
        for (size_t i = 0; i < 3; ++i) {
            left = scatter_[i].Pass(left);
            right = scatter_[i + 3].Pass(right);
        }
        std::array<float, 8> out;
        float sum = 0;
        for (size_t i = 0; i < 8; ++i) {
            out[i] = lines_[i][at_[i]];
            sum += out[i];
        }
        for (size_t i = 0; i < 8; ++i) {
            // Each line gets its own output minus a quarter of the sum, which keeps the energy: a
            // lone 1 returns as 0.75 to its own line and -0.25 to the other seven, and 0.5625 + 7
            // * 0.0625 = 1. Only keep_ and the smoothing below, which takes the highs first, make
            // the room fade.
            const float back = (out[i] - sum / 4) * keep_[i];
            dull_[i] += 0.45f * (back - dull_[i]);
            lines_[i][at_[i]] = dull_[i] + (i % 2 == 0 ? left : right);
            at_[i] = (at_[i] + 1) % lines_[i].size();
        }
        return {out[0] - out[2] + out[4] - out[6], out[1] - out[3] + out[5] - out[7]};
    }

    Room() {
        constexpr std::array lengths{1031, 1171, 1327, 1493, 1657, 1811, 1999, 2203};
        for (size_t i = 0; i < 8; ++i) {
            lines_[i].resize(lengths[i]);
            // Trips that last 1.5 seconds together multiply to 0.001 whatever the line's length:
            // about 0.898 per trip for 1031 samples, 0.795 for 2203.
            keep_[i] = static_cast<float>(std::pow(0.001, lengths[i] / (1.5 * sampleRate)));
        }
    }

  private:
    std::array<Echo, 6> scatter_{Echo(142), Echo(379), Echo(107), Echo(151), Echo(359), Echo(113)};
    std::array<std::vector<float>, 8> lines_;
    std::array<size_t, 8> at_{};
    std::array<float, 8> keep_{}, dull_{};
};

void Add(const std::vector<float>& sound, size_t start, double gain, bool loop, std::vector<float>& out) {
    if (!loop) {
        out.resize(std::max(out.size(), start + sound.size()));
    }
    // In a loop of 10 samples, a sound of five that starts at 18 lands on 8, 9, 0, 1 and 2.
    size_t at = start % out.size();
    for (const float sample : sound) {
        out[at] += static_cast<float>(gain) * sample;
        at = at + 1 < out.size() ? at + 1 : 0;
    }
}

// The filter's memory of a loop's end must be there at its start, hence two rounds.
template <typename Change>
void PassRound(std::vector<float>& samples, bool loop, Change change) {
    // Round 0 only warms up the state inside `change` and leaves the samples alone. `change` is
    // passed by value, so that state is fresh for each call.
    for (int round = loop ? 0 : 1; round < 2; ++round) {
        for (float& sample : samples) {
            const float changed = change(sample);
            if (round == 1) {
                sample = changed;
            }
        }
    }
}

auto HighPass(double hertz) {
    const auto speed = static_cast<float>(2 * std::numbers::pi * hertz / sampleRate);
    return [speed, slow = 0.0f](float in) mutable {
        // Follows the lows, which are then subtracted; a constant offset thus dies away to 0.
        slow += speed * (in - slow);
        return in - slow;
    };
}

void AddRoom(Stereo& mix, const Stereo& sent, bool loop) {
    Room room;
    for (int round = loop ? 0 : 1; round < 2; ++round) {
        for (size_t i = 0; i < mix[0].size(); ++i) {
            const auto echo = room.Pass(sent[0][i], sent[1][i]);
            if (round == 1) {
                mix[0][i] += 0.5f * echo[0];
                mix[1][i] += 0.5f * echo[1];
            }
        }
    }
}

// Mean power of the loudest `window` samples. Ears hardly mind the lows.
double LoudestPower(const Stereo& mix, bool loop, size_t window) {
    std::vector<double> power(mix[0].size());
    // A copy, since this filter serves the measuring only and must not reach the mix.
    for (std::vector<float> side : mix) {
        PassRound(side, loop, HighPass(300));
        for (size_t i = 0; i < side.size(); ++i) {
            power[i] += 0.5 * side[i] * side[i];
        }
    }
    double sum = 0, loudest = 0;
    for (size_t i = 0; i < power.size(); ++i) {
        // A running sum: with a window of 2, the powers 1, 3, 2 give the sums 1, 4, 5 and the
        // result 2.5.
        sum += power[i] - (i >= window ? power[i - window] : 0);
        loudest = std::max(loudest, sum);
    }
    return loudest / window;
}

// An effect ends where nobody hears it any more.
void TrimEnd(Stereo& mix, float silence) {
    size_t end = mix[0].size();
    while (end > 1 && std::abs(mix[0][end - 1]) < silence && std::abs(mix[1][end - 1]) < silence) {
        --end;
    }
    const size_t fade = std::min<size_t>(end, sampleRate / 50);
    for (std::vector<float>& side : mix) {
        side.resize(end);
        for (size_t i = 0; i < fade; ++i) {
            // The last sample is multiplied by 0, so the cut makes no click; the fade lasts at
            // most 882 samples, 20 ms.
            side[end - 1 - i] *= static_cast<float>(i) / fade;
        }
    }
}

}  // namespace

Stereo Mix(const std::vector<Note>& notes, const Instruments& instruments, double loopSeconds) {
    const bool loop = loopSeconds > 0;
    const auto loopSamples = static_cast<size_t>(loopSeconds * sampleRate);
    Stereo mix{std::vector<float>(loopSamples), std::vector<float>(loopSamples)};
    Stereo sent = mix;
    unsigned seed = 0;
    for (const Note& note : notes) {
        const Instrument& instrument = instruments.at(note.instrument);
        const std::vector<float> sound = Sound(instrument, note.pitch, note.length, seed += 97);
        const double early = loop ? loopSeconds : 0;  // a note may begin a little before the first bar
        // Add takes the extra round away again: in a loop of 8 seconds a note at -0.1 starts at
        // 7.9. In an effect it is moved to 0.
        const auto start = static_cast<size_t>(std::max(0.0, note.start + early) * sampleRate);
        // Runs from 0 (left) to a quarter circle (right). Cosine and sine keep the power equal:
        // the centre gives both sides about 0.707.
        const double angle = (std::clamp(instrument.pan + note.pan, -1.0, 1.0) + 1) * std::numbers::pi / 4;
        for (size_t side = 0; side < 2; ++side) {
            const double gain =
                note.level * instrument.level * (side == 0 ? std::cos(angle) : std::sin(angle));
            Add(sound, start, gain, loop, mix[side]);
            Add(sound, start, gain * instrument.reverb, loop, sent[side]);
        }
    }
    if (!loop) {
        for (size_t side = 0; side < 2; ++side) {
            // Space for the echoes, which take 1.5 seconds to fade to a thousandth. Both buffers
            // must stay equally long, as AddRoom indexes them together.
            mix[side].resize(mix[side].size() + sampleRate * 3 / 2);
            sent[side].resize(mix[side].size());
        }
    }
    AddRoom(mix, sent, loop);
    return mix;
}

void Master(Stereo& mix, bool loop, double decibels) {
    float peak = 1e-9f;
    for (std::vector<float>& side : mix) {
        PassRound(side, loop, HighPass(25));
        for (const float sample : side) {
            peak = std::max(peak, std::abs(sample));
        }
    }
    const size_t window = loop ? mix[0].size() : sampleRate / 5;
    const double wanted = std::pow(10, decibels / 20) / std::sqrt(LoudestPower(mix, loop, window) + 1e-18);
    // A knock is too short to be as loud as a note without hitting the ear. When several sound at once, the
    // game's limiter turns them down.
    constexpr double highest = 0.92;
    // At -12 dB, a measured root mean square of 0.1 asks for a gain of 2.51, but a peak of 0.5
    // allows only 1.84.
    const auto gain = static_cast<float>(std::min(wanted, highest / peak));
    for (std::vector<float>& side : mix) {
        for (float& sample : side) {
            sample *= gain;
        }
    }
    // Only after the gain, so that the threshold refers to the final loudness. A loop must keep
    // its length.
    if (!loop) {
        TrimEnd(mix, 0.0006f);
    }
}

}  // namespace sound

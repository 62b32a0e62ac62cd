// How the layers of an instrument sound.

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>

#include "instrument.h"

namespace sound {
namespace {

constexpr double tau = 2 * std::numbers::pi;
// Pitch, loudness and filter move in steps of so many samples; nobody hears that.
constexpr int controlSamples = 32;

// A small generator of its own, so that a seed gives the same sound again. It relies on unsigned
// numbers wrapping round at 32 bits.
class Random {
  public:
    explicit Random(unsigned seed) : state_(seed * 2654435761u + 1) {}
    double Next() {  // -1 to 1
        state_ = state_ * 1664525u + 1013904223u;
        // Read as a signed number, the state covers both halves of the range; dividing by 2 to the
        // 31st brings it to -1 to 1.
        return static_cast<int>(state_) / 2147483648.0;
    }

  private:
    unsigned state_;
};

// State variable filter that stays in tune and stable while it moves.
class Filter {
  public:
    explicit Filter(const Layer& layer) : kind_(layer.filter), damping_(1 / layer.filterQ) {}

    // Must be called before the first Pass. It leaves band_ and low_ alone, so the cutoff can move
    // in the middle of a note without a click. The tangent runs to infinity at half the sample
    // rate, which is why the frequency is held down.
    void Tune(double hertz) {
        slope_ = std::tan(std::numbers::pi * std::clamp(hertz, 20.0, 18000.0) / sampleRate);
        scale_ = 1 / (1 + slope_ * (slope_ + damping_));
    }
    double Pass(double in) {
        if (kind_ == FilterKind::None) {
            return in;
        }
        // high depends on band and low, which depend on high in turn. scale_ solves that circle at
        // once instead of using values one sample old, which keeps the tuning right.
        const double high = (in - (slope_ + damping_) * band_ - low_) * scale_;
        const double band = slope_ * high + band_;
        const double low = slope_ * band + low_;
        // Each memory moves on by twice the step that led to its output, the trapezoid rule; the
        // outputs must be computed before.
        band_ = slope_ * high + band;
        low_ = slope_ * band + low;
        switch (kind_) {
            case FilterKind::Low:
                return low;
            case FilterKind::High:
                return high;
            case FilterKind::Band:
                // At its centre the band is as loud as filterQ; the damping, 1 / Q, brings it back
                // to 1.
                return band * damping_;
            case FilterKind::None:
                break;
        }
        return in;
    }

  private:
    FilterKind kind_;
    double damping_;
    double slope_ = 0, scale_ = 1, band_ = 0, low_ = 0;
};

// A wave that runs round a delay line as long as the string swings, losing its highs on the way.
class PluckedString {
  public:
    // Up to 220 Hz the blur is a half, above that it shrinks, to 0.25 at 440, because a high note
    // passes it more often each second. loss_ is set so that after decay seconds, or decay * hertz
    // rounds, a thousandth is left.
    PluckedString(double hertz, double decay, double brightness, Random& random)
        : blur_(std::min(0.5, 110 / hertz)), loss_(std::pow(0.001, 1 / (decay * hertz))) {
        const double period = sampleRate / hertz - blur_;  // the blur takes that part of a sample
        line_.resize(static_cast<size_t>(period) + 1);
        // The line has whole samples, the period has not. For a period of 99.75 the line gets 100,
        // and reading 0.25 of the way towards the next sample makes up the difference.
        fraction_ = line_.size() - period;
        Pluck(brightness, random);
    }
    double Next() {
        const double out = line_[at_];
        const size_t next = (at_ + 1) % line_.size();
        const double swing = out + fraction_ * (line_[next] - out);
        // Writes over the sample just read, which comes round again one period later. The blur
        // mixes in the sample before, which takes more from the highs than from the lows.
        line_[at_] = loss_ * (swing + blur_ * (before_ - swing));
        before_ = swing;
        at_ = next;
        return out;
    }

  private:
    // Pulled aside at a fifth of its length. A soft finger rounds the corners.
    void Pluck(double brightness, Random& random) {
        constexpr double place = 0.2;
        for (size_t i = 0; i < line_.size(); ++i) {
            // A fifth of the line at 0.8 and the rest at -0.2 balance around 0. The noise gives
            // each seed its own attack.
            line_[i] = (i < place * line_.size() ? 1 - place : -place) + 0.1 * random.Next();
        }
        double smooth = 0;
        // The line is a ring, so smooth carries over from its end to its beginning; the second
        // round also closes the seam.
        for (int round = 0; round < 2; ++round) {
            for (double& sample : line_) {
                smooth += (0.05 + 0.9 * brightness) * (sample - smooth);
                sample = smooth;
            }
        }
        double mean = 0;  // would not swing but stay
        for (const double sample : line_) {
            mean += sample / line_.size();
        }
        for (double& sample : line_) {
            sample -= mean;
        }
    }

    std::vector<double> line_;
    size_t at_ = 0;
    double blur_, loss_, fraction_ = 0, before_ = 0;
};

// Phase runs from 0 to 1, and step is how far it goes in a sample. The corrections reach one step
// to either side of the jump and fade to nothing there; at the jump both sides meet at 0 instead
// of 1 and -1.
double Saw(double phase, double step) {
    double value = 2 * phase - 1;
    // Rounds the jump, which would otherwise fold back as a whistle.
    if (phase < step) {
        const double t = phase / step;
        value -= t + t - t * t - 1;
    } else if (phase > 1 - step) {
        const double t = (phase - 1) / step;
        value -= t * t + t + t + 1;
    }
    return value;
}

double Fading(double seconds, double duration) {
    // After the full duration about a thousandth is left, since exp(-6.9) is 0.001. AddTo can
    // therefore stop there unheard.
    return std::exp(-6.9 * seconds / duration);
}

class Voice {
  public:
    Voice(const Layer& layer, double pitch, double length, unsigned seed)
        : layer_(layer),
          pitch_(pitch),
          length_(length),
          decay_(layer.decay * std::exp2((69 - pitch) / 24)),
          random_(seed),
          filter_(layer) {
        if (layer.wave == Wave::String) {
            // Needs random_ and decay_ to be ready. The string is tuned once, for time 0; later
            // vibrato moves only its filter.
            string_.emplace(Hertz(0), decay_, layer.brightness, random_);
        }
    }

    void AddTo(std::vector<float>& out) {
        // A layer without sustain rings out by its decay, whatever the note's length. One with
        // sustain lasts for the note and its release.
        const double seconds = layer_.sustain > 0 ? length_ + layer_.release : layer_.attack + decay_;
        const size_t samples = static_cast<size_t>(seconds * sampleRate);
        // Only ever grows, so a short layer does not cut off a longer one before it.
        out.resize(std::max(out.size(), samples));
        double before = 0;
        for (size_t start = 0; start < samples; start += controlSamples) {
            const double time = static_cast<double>(start) / sampleRate;
            const double hertz = Hertz(time);
            const double cutoff = std::min(time / layer_.filterSeconds, 1.0);
            // The cutoff is a multiple of the note's frequency and glides by ratio: from 8 to 2 it
            // passes 4 halfway.
            filter_.Tune(hertz * layer_.filterAt * std::pow(layer_.filterEnd / layer_.filterAt, cutoff));
            fmDepth_ = layer_.fmDepth * Fading(time, layer_.fmDecay);
            // The loudness at the end of this block. The samples slide towards it from the last
            // block's value, and from 0 at the start, so the steps do not click.
            const double after = layer_.level * Loudness(time + 1.0 * controlSamples / sampleRate);
            const size_t end = std::min(start + controlSamples, samples);
            for (size_t i = start; i < end; ++i) {
                const double gain = before + (after - before) * (i - start) / controlSamples;
                out[i] += static_cast<float>(gain * filter_.Pass(Next(hertz / sampleRate)));
            }
            before = after;
        }
    }

  private:
    double Hertz(double time) const {
        double pitch = pitch_;
        // The note starts off by the whole bend, in semitones, and slides straight to its pitch.
        if (time < layer_.bendSeconds) {
            pitch += layer_.bend * (1 - time / layer_.bendSeconds);
        }
        const double swing = time < layer_.vibratoGrowth ? time / layer_.vibratoGrowth : 1;
        pitch += layer_.vibrato * swing * std::sin(tau * layer_.vibratoRate * time);
        // Pitch 69 is 440 Hz and 12 more doubles it. The ratio then places the layer against the
        // note, 2 being an octave above.
        return 440 * std::exp2((pitch - 69) / 12) * layer_.ratio;
    }

    double Loudness(double time) {
        double loudness = std::min(time / layer_.attack, 1.0);
        if (time > layer_.attack) {
            loudness = layer_.sustain + (1 - layer_.sustain) * Fading(time - layer_.attack, decay_);
        }
        // The release multiplies whatever the loudness is at that time, so it also works on a note
        // that ends during its attack.
        if (layer_.sustain > 0 && time > length_) {
            loudness *= Fading(time - length_, layer_.release);
        }
        return loudness * (1 - layer_.flutter * Flutter(time));
    }

    // 0 to 1, gliding from one random value to the next.
    double Flutter(double time) {
        if (layer_.flutter == 0) {
            return 0;
        }
        for (; flutterStep_ < time * layer_.flutterRate; ++flutterStep_) {
            flutterFrom_ = flutterTo_;
            flutterTo_ = 0.5 + 0.5 * random_.Next();
        }
        // flutterStep_ is the next whole step. At rate 8 and 0.3 seconds, 2.4 steps have passed
        // and it stands at 3, so the old value counts 0.6 and the new one 0.4.
        return flutterTo_ + (flutterFrom_ - flutterTo_) * (flutterStep_ - time * layer_.flutterRate);
    }

    double Next(double step) {
        phase_ += step;
        phase_ -= std::floor(phase_);
        switch (layer_.wave) {
            case Wave::Sine:
                break;
            case Wave::Triangle:
                return 4 * std::abs(phase_ - 0.5) - 1;
            case Wave::Saw:
                return Saw(phase_, step);
            case Wave::Noise:
                return random_.Next();
            case Wave::String:
                // string_ exists only for this wave; the constructor makes it.
                return string_->Next();
        }
        // The second phase is kept separately. Taken from phase_ times fmRatio, it would jump at
        // each wrap unless the ratio were a whole number.
        fmPhase_ += step * layer_.fmRatio;
        fmPhase_ -= std::floor(fmPhase_);
        return std::sin(tau * phase_ + fmDepth_ * std::sin(tau * fmPhase_));
    }

    const Layer& layer_;
    double pitch_, length_, decay_;
    Random random_;
    Filter filter_;
    std::optional<PluckedString> string_;
    double phase_ = 0, fmPhase_ = 0, fmDepth_ = 0;
    double flutterStep_ = 0, flutterFrom_ = 0, flutterTo_ = 0;
};

}  // namespace

std::vector<float> Sound(const Instrument& instrument, double pitch, double length, unsigned seed) {
    std::vector<float> out;
    for (const Layer& layer : instrument.layers) {
        // Each layer gets its own seed, so two noise layers do not run in step, while the same
        // call gives the same sound.
        Voice(layer, pitch, length, ++seed).AddTo(out);
    }
    return out;
}

}  // namespace sound

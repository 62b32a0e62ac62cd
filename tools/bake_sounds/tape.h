#pragma once

#include <cstddef>
#include <filesystem>
#include <vector>

constexpr int SampleRate = 44100;

// A stereo recording that many sounds are mixed into. A loop is a ring: what rings on at its end is heard at its
// beginning, so nobody hears where it starts again.
class Tape {
  public:
    Tape(double seconds, bool isLoop);

    int Length() const { return static_cast<int>(left_.size()); }
    bool IsLoop() const { return isLoop_; }
    // Pan: -1 left, 1 right. What lies behind the end of a tape that is no loop is cut off.
    void Mix(int sample, float value, float pan);

    void AddRoom(float share);           // soft echoes of a small room
    void SetLoudness(float decibels);    // of its loudest moment, as the ear weighs it; never clips
    void CutSilence();                   // at the end
    void Save(const std::filesystem::path& file) const;  // WAV; with one channel when both are equal

  private:
    void MixRoom(std::vector<float>& channel, float share, int spread);
    double LoudestMoment() const;

    bool isLoop_;
    std::vector<float> left_, right_;
};

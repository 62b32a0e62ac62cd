#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/draw/recorded_frame.h"

namespace engine {

// Remembers what the last frame drew, and finds the areas where the next one looks different.
class FrameChanges {
  public:
    // A quad that can be seen, short enough to compare whole frames.
    struct Trace {
        uint64_t look;  // of all that decides about its pixels
        SDL_Rect bounds;
        size_t batch;
        int quad;  // within the batch
    };

    // The frame is the last one from now on.
    void Compare(const RecordedFrame& frame);
    // Few, and they hardly overlap. Empty: both frames look the same.
    std::span<const SDL_Rect> Areas() const { return areas_; }
    bool IsMostOf(SDL_Point screen) const;
    // How far a quad went, in pixels.
    int LongestMove() const { return longestMove_; }
    // Of the last frame, in the order of drawing.
    std::span<const Trace> Traces() const { return now_; }

  private:
    void Trail(const RecordedFrame& frame);
    void FindAreas();
    void Add(SDL_Rect area);

    std::vector<Trace> before_, now_;
    std::vector<SDL_Rect> areas_;
    int longestMove_ = 0;
    uintptr_t newestTexture_ = 0;
};

}  // namespace engine

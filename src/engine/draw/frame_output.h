#pragma once

#include <SDL_events.h>

#include <atomic>
#include <span>
#include <vector>

#include "engine/draw/frame_changes.h"
#include "engine/draw/recorded_frame.h"

namespace engine {

// Brings recorded frames onto the screen with as little drawing as possible: only the areas that differ from
// the last one. Where a graphics card draws, which is quick, and exchanges the pictures that it shows, it
// gets whole frames.
class FrameOutput {
  public:
    explicit FrameOutput(SDL_Renderer* renderer);
    ~FrameOutput();
    FrameOutput(const FrameOutput&) = delete;
    FrameOutput& operator=(const FrameOutput&) = delete;

    // False when the screen shows all of it already: there is nothing to present then.
    bool Draw(const RecordedFrame& frame);
    int LongestMove() const { return changes_.LongestMove(); }

  private:
    static int WatchLosses(void* output, SDL_Event* event);
    void DrawWhole(const RecordedFrame& frame);
    void DrawArea(const RecordedFrame& frame, const SDL_Rect& area);
    void Submit(const RecordedFrame& frame, const RecordedFrame::Batch& batch, const SDL_Rect& clip,
                std::span<const int> indices);

    SDL_Renderer* renderer_;
    FrameChanges changes_;
    SDL_Point size_{0, 0};
    SDL_Color background_{0, 0, 0, 0};
    bool keepsPicture_;                // presenting leaves it where the next frame is drawn
    std::atomic<bool> isLost_ = true;  // what the last frame drew
    std::vector<int> quadIndices_;     // every shape is made of quads, so one list serves all batches
    std::vector<int> areaIndices_;
};

}  // namespace engine

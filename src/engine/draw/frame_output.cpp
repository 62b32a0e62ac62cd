/*
 * Draws a recorded frame either whole or only within the areas that changed. Draw first lets
 * FrameChanges compare the frame with the last one, then chooses; both ways end in Submit, which
 * hands the quads of one batch to SDL as indexed triangles. Drawing by area relies on the last
 * picture still being there, which the constructor tests once. An event watch sets isLost_ when
 * the window or the renderer may have lost the picture, and the next Draw then starts afresh.
 */
#include "engine/draw/frame_output.h"

#include <SDL_video.h>

#include <string_view>

namespace engine {
namespace {

SDL_BlendMode ToSdl(Blend blend) {
    switch (blend) {
        case Blend::Normal:
            return SDL_BLENDMODE_BLEND;
        case Blend::Additive:
            return SDL_BLENDMODE_ADD;
        case Blend::Replace:
            return SDL_BLENDMODE_NONE;
    }
    return SDL_BLENDMODE_BLEND;
}

// Two triangles that share the diagonal from corner 0 to corner 2. Quad 1 gives 4, 5, 6 and 4, 6,
// 7.
void AddQuadIndices(std::vector<int>& indices, int quad) {
    for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(quad * 4 + corner);
}

bool Same(SDL_Point a, SDL_Point b) {
    return a.x == b.x && a.y == b.y;
}
bool Same(SDL_Color a, SDL_Color b) {
    return a.r == b.r && a.g == b.g && a.b == b.b && a.a == b.a;
}

// True for SDL's software renderer and also for OpenGL on llvmpipe, Mesa's rasterizer on the
// processor, which SDL does not flag as software. Without a name to look at, the answer is false.
bool DrawsByProcessor(SDL_Renderer* renderer) {
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(renderer, &info);
    if (info.flags & SDL_RENDERER_SOFTWARE) return true;
    using GetString = const char* (*)(unsigned name);
    constexpr unsigned rendererName = 0x1f01;
    const auto getString = reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"));
    const char* const name = getString ? getString(rendererName) : nullptr;
    return name && std::string_view(name).find("llvmpipe") != std::string_view::npos;
}

// Tried out with a few dark pictures that nobody notices, since no driver tells it.
bool KeepsPicture(SDL_Renderer* renderer) {
    if (!DrawsByProcessor(renderer)) return false;
    // Neighbouring shades differ, so a renderer that swaps between several pictures gives itself
    // away by returning another shade than the one just presented. The last one leaves the screen
    // black.
    for (const Uint8 shade : {8, 16, 24, 0}) {
        SDL_SetRenderDrawColor(renderer, shade, shade, shade, 255);
        SDL_RenderClear(renderer);
        SDL_RenderPresent(renderer);
        const SDL_Rect corner{0, 0, 1, 1};
        // 255 is none of the shades: if reading fails and leaves this untouched, the picture
        // counts as not kept.
        Uint8 kept[4] = {255, 255, 255, 255};
        SDL_RenderReadPixels(renderer, &corner, SDL_PIXELFORMAT_RGBA32, kept, sizeof kept);
        if (kept[0] != shade) return false;
    }
    return true;
}

}  // namespace

FrameOutput::FrameOutput(SDL_Renderer* renderer)
    : renderer_(renderer), keepsPicture_(KeepsPicture(renderer)) {
    // SDL may call the watch on the thread that adds the event, hence the atomic flag. It holds
    // this address until the destructor removes it, so the object must not move.
    SDL_AddEventWatch(WatchLosses, this);
}

FrameOutput::~FrameOutput() {
    SDL_DelEventWatch(WatchLosses, this);
}

// The next frame is drawn whole then.
int FrameOutput::WatchLosses(void* output, SDL_Event* event) {
    const bool isUncovered =
        event->type == SDL_WINDOWEVENT && (event->window.event == SDL_WINDOWEVENT_EXPOSED ||
                                           event->window.event == SDL_WINDOWEVENT_SIZE_CHANGED);
    if (isUncovered || event->type == SDL_RENDER_TARGETS_RESET || event->type == SDL_RENDER_DEVICE_RESET)
        static_cast<FrameOutput*>(output)->isLost_ = true;
    return 0;
}

bool FrameOutput::Draw(const RecordedFrame& frame) {
    // Runs for lost frames too: the next comparison needs this frame as its predecessor, and
    // DrawArea needs its traces.
    changes_.Compare(frame);
    // The exchange stands first so that the flag is cleared whatever the other conditions say. A
    // loss reported after it counts for the next frame.
    const bool isLost =
        isLost_.exchange(false) || !Same(frame.size, size_) || !Same(frame.background, background_);
    size_ = frame.size;
    background_ = frame.background;
    if (!isLost && changes_.Areas().empty()) return false;
    if (isLost || !keepsPicture_ || changes_.IsMostOf(frame.size))
        DrawWhole(frame);
    else
        for (const SDL_Rect& area : changes_.Areas()) DrawArea(frame, area);
    return true;
}

void FrameOutput::DrawWhole(const RecordedFrame& frame) {
    SDL_RenderSetClipRect(renderer_, nullptr);
    const SDL_Color& color = frame.background;
    SDL_SetRenderDrawColor(renderer_, color.r, color.g, color.b, color.a);
    SDL_RenderClear(renderer_);
    for (const RecordedFrame::Batch& batch : frame.batches) {
        const auto quads = static_cast<size_t>(batch.count / 4);
        // The list grows to the largest batch so far and is kept. Smaller batches use its
        // beginning, since indices count from the first vertex of their batch.
        while (quadIndices_.size() < quads * 6)
            AddQuadIndices(quadIndices_, static_cast<int>(quadIndices_.size() / 6));
        Submit(frame, batch, batch.clip, std::span(quadIndices_).first(quads * 6));
    }
}

// Paints the background over the area, then draws again, in the old order, each quad that touches
// it. The clip keeps these quads from being blended a second time onto pixels outside.
void FrameOutput::DrawArea(const RecordedFrame& frame, const SDL_Rect& area) {
    // A clip left by the previous Submit would cut off part of the fill.
    SDL_RenderSetClipRect(renderer_, nullptr);
    const SDL_Color& color = frame.background;
    SDL_SetRenderDrawColor(renderer_, color.r, color.g, color.b, color.a);
    // The fill has to replace the old pixels; blending would let them shine through a translucent
    // background.
    SDL_SetRenderDrawBlendMode(renderer_, SDL_BLENDMODE_NONE);
    SDL_RenderFillRect(renderer_, &area);
    const auto traces = changes_.Traces();
    // Traces of one batch stand next to each other, so the inner loop moves i on to the next
    // batch.
    for (size_t i = 0; i < traces.size();) {
        const size_t batch = traces[i].batch;
        areaIndices_.clear();
        for (; i < traces.size() && traces[i].batch == batch; ++i)
            if (SDL_HasIntersection(&traces[i].bounds, &area)) AddQuadIndices(areaIndices_, traces[i].quad);
        if (areaIndices_.empty()) continue;
        SDL_Rect clip;
        // Not empty here: the bounds of a trace lie within the clip of its batch, and at least one
        // of them meets the area.
        SDL_IntersectRect(&frame.batches[batch].clip, &area, &clip);
        Submit(frame, frame.batches[batch], clip, areaIndices_);
    }
}

void FrameOutput::Submit(const RecordedFrame& frame, const RecordedFrame::Batch& batch, const SDL_Rect& clip,
                         std::span<const int> indices) {
    const bool isWhole = clip.x <= 0 && clip.y <= 0 && clip.w >= frame.size.x && clip.h >= frame.size.y;
    SDL_RenderSetClipRect(renderer_, isWhole ? nullptr : &clip);
    // With a texture SDL takes the blend mode from the texture, without one from the renderer.
    if (batch.texture)
        SDL_SetTextureBlendMode(batch.texture, ToSdl(batch.blend));
    else
        SDL_SetRenderDrawBlendMode(renderer_, ToSdl(batch.blend));
    SDL_RenderGeometry(renderer_, batch.texture, &frame.vertices[batch.first], batch.count, indices.data(),
                       static_cast<int>(indices.size()));
}

}  // namespace engine

#include "engine/draw/frame_changes.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace engine {
namespace {

uint64_t Mix(uint64_t hash, uint64_t word) {
    hash = (hash ^ word) * 0x9e3779b97f4a7c15;
    return hash ^ hash >> 32;
}

uint64_t Pair(int a, int b) {
    return static_cast<uint64_t>(static_cast<uint32_t>(a)) << 32 | static_cast<uint32_t>(b);
}

uint64_t LookOf(const SDL_Vertex* corners, uint64_t look) {
    uint64_t words[4 * sizeof(SDL_Vertex) / sizeof(uint64_t)];
    static_assert(sizeof words == 4 * sizeof(SDL_Vertex));
    std::memcpy(words, corners, sizeof words);
    for (const uint64_t word : words) look = Mix(look, word);
    return look;
}

// The pixels that the quad may touch.
SDL_Rect BoundsOf(const SDL_Vertex* corners, const SDL_Rect& clip) {
    SDL_FPoint min = corners[0].position, max = min;
    for (int i = 1; i < 4; ++i) {
        const SDL_FPoint& point = corners[i].position;
        min = {std::min(min.x, point.x), std::min(min.y, point.y)};
        max = {std::max(max.x, point.x), std::max(max.y, point.y)};
    }
    const auto within = [](float value, int start, int length) {
        return std::clamp(value, static_cast<float>(start), static_cast<float>(start + length));
    };
    const int left = static_cast<int>(std::floor(within(min.x, clip.x, clip.w)));
    const int top = static_cast<int>(std::floor(within(min.y, clip.y, clip.h)));
    return {left, top, static_cast<int>(std::ceil(within(max.x, clip.x, clip.w))) - left,
            static_cast<int>(std::ceil(within(max.y, clip.y, clip.h))) - top};
}

int64_t Size(const SDL_Rect& area) {
    return static_cast<int64_t>(area.w) * area.h;
}

SDL_Rect Union(const SDL_Rect& a, const SDL_Rect& b) {
    SDL_Rect both;
    SDL_UnionRect(&a, &b, &both);
    return both;
}

int WayBetween(const SDL_Rect& before, const SDL_Rect& now) {
    if (!SDL_HasIntersection(&before, &now)) return 0;  // one went, and another one came
    return std::max({std::abs(now.x - before.x), std::abs(now.y - before.y),
                     std::abs(now.x + now.w - before.x - before.w),
                     std::abs(now.y + now.h - before.y - before.h)});
}

// How many traces to pass over in each frame until both agree again.
struct Gap {
    size_t before, now;
};

template <class Traces>
Gap FindGap(const Traces& before, const Traces& now) {
    constexpr size_t farthest = 64;  // a text or a shower of sparks that came or went
    const size_t most = std::min(farthest, std::max(before.size(), now.size()));
    const auto agree = [&](size_t i, size_t j) {
        return i < before.size() && j < now.size() && before[i].look == now[j].look;
    };
    for (size_t far = 1; far < most; ++far) {
        if (agree(far, far)) return {far, far};
        for (size_t near = 0; near < far; ++near) {
            if (agree(far, near)) return {far, near};
            if (agree(near, far)) return {near, far};
        }
    }
    return {std::min(farthest, before.size()), std::min(farthest, now.size())};
}

}  // namespace

void FrameChanges::Compare(const RecordedFrame& frame) {
    std::swap(before_, now_);
    Trail(frame);
    FindAreas();
}

void FrameChanges::Trail(const RecordedFrame& frame) {
    now_.clear();
    for (size_t i = 0; i < frame.batches.size(); ++i) {
        const RecordedFrame::Batch& batch = frame.batches[i];
        // A new texture may lie where a deleted one was: its address says nothing, a number of its own does.
        if (batch.texture && !SDL_GetTextureUserData(batch.texture))
            SDL_SetTextureUserData(batch.texture, reinterpret_cast<void*>(++newestTexture_));
        const void* texture = batch.texture ? SDL_GetTextureUserData(batch.texture) : nullptr;
        uint64_t look = Mix(reinterpret_cast<uintptr_t>(texture), static_cast<uint64_t>(batch.blend));
        look = Mix(Mix(look, Pair(batch.clip.x, batch.clip.y)), Pair(batch.clip.w, batch.clip.h));
        for (int quad = 0; quad < batch.count / 4; ++quad) {
            const SDL_Vertex* corners = &frame.vertices[batch.first + static_cast<size_t>(quad) * 4];
            const SDL_Rect bounds = BoundsOf(corners, batch.clip);
            if (bounds.w > 0 && bounds.h > 0) now_.push_back({LookOf(corners, look), bounds, i, quad});
        }
    }
}

// Where the same quads are drawn in the same order, the pixels are the same, whatever came between elsewhere.
void FrameChanges::FindAreas() {
    areas_.clear();
    longestMove_ = 0;
    std::span<const Trace> before = before_, now = now_;
    while (!before.empty() || !now.empty()) {
        if (!before.empty() && !now.empty() && before[0].look == now[0].look) {
            before = before.subspan(1);
            now = now.subspan(1);
            continue;
        }
        const Gap gap = FindGap(before, now);
        if (gap.before == gap.now)  // else some came or went, and nobody knows who is who
            for (size_t i = 0; i < gap.now; ++i)
                longestMove_ = std::max(longestMove_, WayBetween(before[i].bounds, now[i].bounds));
        for (const Trace& trace : before.first(gap.before)) Add(trace.bounds);
        for (const Trace& trace : now.first(gap.now)) Add(trace.bounds);
        before = before.subspan(gap.before);
        now = now.subspan(gap.now);
    }
}

// Joins areas that are cheaper to draw together.
void FrameChanges::Add(SDL_Rect area) {
    constexpr int64_t costOfArea = 32 * 32;  // pixels that could be drawn in its place
    constexpr size_t mostAreas = 32;         // falling leaves, each for itself
    for (size_t i = 0; i < areas_.size();) {
        const SDL_Rect both = Union(areas_[i], area);
        if (Size(both) > Size(areas_[i]) + Size(area) + costOfArea) {
            ++i;
            continue;
        }
        area = both;
        areas_[i] = areas_.back();
        areas_.pop_back();
        i = 0;  // the larger one may reach others
    }
    if (areas_.size() < mostAreas) {
        areas_.push_back(area);
        return;
    }
    const auto growth = [&area](const SDL_Rect& other) { return Size(Union(other, area)) - Size(other); };
    SDL_Rect& nearest = *std::ranges::min_element(areas_, {}, growth);
    nearest = Union(nearest, area);
}

bool FrameChanges::IsMostOf(SDL_Point screen) const {
    int64_t changed = 0;
    for (const SDL_Rect& area : areas_) changed += Size(area);
    return changed * 2 > static_cast<int64_t>(screen.x) * screen.y;
}

}  // namespace engine

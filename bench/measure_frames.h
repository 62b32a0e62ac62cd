/*
 * Times the frames of a running app one by one and prints the best, the median, the processor time
 * and the allocations of a frame. Measure calls the caller's step and then DrawnFrame, which reads
 * a pixel back unless the screen is a dummy. Warming up is left to the caller, as the first frame
 * already counts.
 */
#pragma once

#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <vector>

#include "bench/brief.h"
#include "bench/count_allocations.h"
#include "engine/core/app.h"

// Until its last pixel is there: software OpenGL would else go on drawing behind our back.
inline void DrawnFrame(engine::App& app) {
    app.Frame(1.0 / 60);
    if (app.Settings().screen == engine::Screen::Dummy) return;
    Uint32 pixel = 0;
    const SDL_Rect corner{0, 0, 1, 1};
    SDL_RenderReadPixels(app.GetWindow().Renderer(), &corner, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
}

template <class Step>
void Measure(const char* what, engine::App& app, const Step& step) {
    const int frames = Brief(600, 2);
    std::vector<double> times;
    // Reserved before the allocations are counted, so that storing the times adds none.
    times.reserve(static_cast<size_t>(frames));
    const long before = allocations;
    const std::clock_t work = std::clock();  // of all threads: a busy machine does not change it
    for (int i = 0; i < frames; ++i) {
        const auto start = std::chrono::steady_clock::now();
        step(i);
        DrawnFrame(app);
        times.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    const double busy = static_cast<double>(std::clock() - work) * 1000 / CLOCKS_PER_SEC / frames;
    const long allocated = allocations - before;
    std::ranges::sort(times);
    std::printf("  %-28s best %7.3f ms, median %7.3f ms, busy %7.3f ms, %5.1f allocations\n", what,
                times.front(), times[frames / 2], busy, static_cast<double>(allocated) / frames);
}

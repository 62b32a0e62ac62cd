// What a frame with 63 pooled items costs, and what it looks like:
//   bench_ui ATLAS-FOLDER [PICTURE-FOLDER]
#include <SDL.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>

#include "bench/brief.h"
#include "engine/draw/window.h"
#include "tests/engine/ui/test_items.h"

using namespace engine;

namespace {

// A whole frame, until its last pixel is there: software OpenGL would else go on drawing behind our back.
void DrawnFrame(App& app) {
    // The fixed step makes every frame advance the scene by the same sixtieth of a second, however
    // long the drawing really takes.
    app.Frame(1.0 / 60);
    Uint32 pixel = 0;
    const SDL_Rect corner{0, 0, 1, 1};
    // One corner pixel is enough, because the read can answer only after the queued drawing has
    // been carried out. The pitch of 4 bytes is one RGBA32 pixel.
    SDL_RenderReadPixels(app.GetWindow().Renderer(), &corner, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
}

// Calls prepare with the frame's number before the stopwatch starts, so its cost shows up in the
// work figure but not in the single times.
template <class Prepare>
void Measure(const char* what, App& app, const Prepare& prepare) {
    std::vector<double> times;
    const int frames = Brief(200, 2);
    const std::clock_t work = std::clock();
    for (int i = 0; i < frames; ++i) {
        prepare(i);
        const auto start = std::chrono::steady_clock::now();
        DrawnFrame(app);
        times.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    // Work counts all threads, and does not depend on what else the machine has to do.
    const double worked = 1000.0 * static_cast<double>(std::clock() - work) / CLOCKS_PER_SEC / frames;
    // Sorting turns positions into shares: of 200 times, index 100 is the median and 190 have 190
    // before them. With 2 frames both indexes are 1, the slower one.
    std::sort(times.begin(), times.end());
    std::printf("  %-20s best %7.3f ms, median %7.3f ms, 19 of 20 below %7.3f ms, work %7.3f ms\n", what,
                times.front(), times[times.size() / 2], times[times.size() * 19 / 20], worked);
}

void MeasureScene(const char* name, const AppSettings& settings) {
    App app(settings);
    TestItems scene(app);
    scene.Speak(testWords[0]);
    std::printf("%s\n", name);
    // These frames are not timed, which keeps the cost of the first ones out of the figures below.
    for (int i = 0; i < 30; ++i) DrawnFrame(app);
    Measure("idle", app, [](int) {});
    Measure("all items moving", app, [&](int i) {
        // Every 15 frames, a quarter of a second at this step, each item heads for the next cell;
        // the modulo leads the last cell back to the first.
        if (i % 15 == 0)
            for (TestItem* item : scene.items)
                item->cell = (item->cell + 1) % TestItems::Count, item->MoveHome();
    });
    UIView::ShowByName("TestPopup");
    Measure("a popup over them", app, [](int) {});
}

// Saves one picture for each language with the popup open. Each round hides the popup again, so
// the next one opens it afresh and the closing picture is taken after the last hide.
void TakePictures(AppSettings settings, const std::string& folder) {
    App app(settings);
    TestItems scene(app);
    for (const TestWords& words : testWords) {
        scene.Speak(words);
        UIView::ShowByName("TestPopup", true);
        app.Frame(1.0 / 60);
        app.SavePicture(folder + "/items_" + words.language + ".png");
        app.CurrentScene()->Root().FindDescendant("Popup")->Need<UIView>().Hide(true);
    }
    app.SavePicture(folder + "/items.png");
}

}  // namespace

int main(int count, char** words) {
    if (count < 2) return std::puts("bench_ui ATLAS-FOLDER [PICTURE-FOLDER]"), 1;
    AppSettings settings{.contentFolder = "content", .atlasFolder = words[1], .width = 1080, .height = 1920};
    settings.screen = Screen::Dummy;
    MeasureScene("logic only", settings);
    // Only the screen changes between the two runs, so the difference in their figures is the cost
    // of drawing. The pictures below use this setting too.
    settings.screen = Screen::Offscreen;
    MeasureScene("drawn by software OpenGL, 1080 x 1920", settings);
    if (count > 2) TakePictures(settings, words[2]);
}

// What a frame with 63 pooled items costs, and what it looks like:
//   bench_ui ATLAS-FOLDER [PICTURE-FOLDER]
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <numeric>

#include "tests/engine/ui/test_items.h"

using namespace engine;

namespace {

template <class Run>
void Measure(const char* what, int frames, const Run& run) {
    std::vector<double> times;
    for (int i = 0; i < frames; ++i) {
        const auto start = std::chrono::steady_clock::now();
        run(i);
        times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    // The mean counts: software OpenGL draws behind our back and makes some later frame wait for it.
    const double mean = std::accumulate(times.begin(), times.end(), 0.0) / frames;
    std::sort(times.begin(), times.end());
    std::printf("%-34s mean %7.3f ms, median %7.3f ms\n", what, mean, times[times.size() / 2]);
}

void MeasureScene(const char* name, const AppSettings& settings) {
    App app(settings);
    TestItems scene(app);
    scene.Speak(testWords[0]);
    std::printf("%s\n", name);
    for (int i = 0; i < 30; ++i) app.Frame(1.0 / 60);
    Measure("  idle frame", 300, [&](int) { app.Frame(1.0 / 60); });
    Measure("  frame with all items moving", 300, [&](int i) {
        if (i % 15 == 0)
            for (TestItem* item : scene.items) item->cell = (item->cell + 1) % TestItems::Count, item->MoveHome();
        app.Frame(1.0 / 60);
    });
    app.CurrentScene()->Root().FindDescendant("Popup")->Need<UIView>().Show();
    Measure("  frame with the popup over them", 300, [&](int) { app.Frame(1.0 / 60); });
}

void TakePictures(AppSettings settings, const std::string& folder) {
    App app(settings);
    TestItems scene(app);
    for (const TestWords& words : testWords) {
        scene.Speak(words);
        UIView::Show("TestPopup", true);
        app.Frame(1.0 / 60);
        app.SavePicture(folder + "/items_" + words.language + ".png");
        app.CurrentScene()->Root().FindDescendant("Popup")->Need<UIView>().Hide(true);
    }
    app.Frame(1.0 / 60);
    app.SavePicture(folder + "/items.png");
}

}  // namespace

int main(int count, char** words) {
    if (count < 2) return std::puts("bench_ui ATLAS-FOLDER [PICTURE-FOLDER]"), 1;
    AppSettings settings{.contentFolder = "content", .atlasFolder = words[1], .width = 1080, .height = 1920};
    settings.screen = Screen::Dummy;
    MeasureScene("logic only", settings);
    settings.screen = Screen::Offscreen;
    MeasureScene("drawn by software OpenGL, 1080 x 1920", settings);
    if (count > 2) TakePictures(settings, words[2]);
}

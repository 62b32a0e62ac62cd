// What a frame of a full board costs the game itself, and with its drawing:
//   bench_boardview [PICTURE-FOLDER]
#include <unistd.h>

#include <cstdio>
#include <filesystem>

#include "bench/measure_frames.h"
#include "bench/test_board.h"
#include "engine/ui/input_system.h"
#include "game/board/merge_board_manager.h"
#include "game/boardview/board/board_slot_manager.h"
#include "game/data/save/user_data.h"
#include "game/ui/home_map.h"
#include "tests/game/board/board_text.h"
#include "tests/support/scene_service.h"

using namespace QX;

namespace {

// Producers, chests, bubbles, webs and hidden items: what a board holds after some weeks.
constexpr const char* FullBoard =
    "b4 b7 b9 c1 C1 f5 T5\nt1 t2 t3 t4 t5 t6 t7\n#t1 #b4 (t3) (b5) ?t1 ?t2 ?t3\n"
    "g1 g4 x1 x5 j1 j4 e1\nT1 T3 T4 T5 m1 m4 k1\nb1 b2 b3 b5 b6 b8 b9\n"
    "t1 t4 t7 t3 t6 t2 t5\nf1 f2 f3 f4 f5 f7 f10\nt2 t5 t1 t4 t7 t3 t6";

// A merge on its way, at full size.
void TakePictures(engine::App& app, const std::string& folder) {
    const auto place = [](int x, int y) { return BoardSlotManager::Instance->Position({x, y}); };
    const auto take = [&](const char* name, int frames) {
        for (int i = 0; i < frames; ++i) app.Frame(1.0 / 60);
        app.SavePicture(folder + "/board_" + name + ".png");
    };
    take("rest", 1);
    app.Input().InjectPointer(0, engine::TouchPhase::Began, place(0, 1));
    app.Input().InjectPointer(0, engine::TouchPhase::Moved, place(0, 6) + engine::Vec2{50, 50});
    take("drag", 30);
    app.Input().InjectPointer(0, engine::TouchPhase::Ended, place(0, 6));
    take("merge1", 6);
    take("merge2", 8);
    take("merge3", 12);
}

void Play(const char* name, engine::Screen screen, const std::string& pictures = {}) {
    const auto folder =
        std::filesystem::temp_directory_path() / ("thatchwood-bench-" + std::to_string(getpid()));
    const auto app = OpenTestBoard(folder, screen);
    app->Frame(1.0 / 60);
    UserData::Instance->DictBoardLocals.Set(MergeBoardIdent::Main, BoardFrom(FullBoard));
    SceneService<IHomeMap>().Root().SetActive(false);
    MergeBoardManager::Instance->Init(MergeBoardIdent::Main);
    // Until the board has looked for a hint, which it does once after each change.
    for (int i = 0; i < Brief(240, 10); ++i) app->Frame(1.0 / 60);

    if (!pictures.empty()) TakePictures(*app, pictures);
    std::printf("%s\n", name);
    Measure("nobody touches it", *app, [](int) {});
    const auto place = [](int x, int y) { return BoardSlotManager::Instance->Position({x, y}); };
    app->Input().InjectPointer(0, engine::TouchPhase::Began, place(1, 1));
    Measure("an item is dragged around", *app, [&](int i) {
        app->Input().InjectPointer(0, engine::TouchPhase::Moved, place(i / 20 % 7, i / 10 % 9));
    });
    std::filesystem::remove_all(folder);
}

}  // namespace

int main(int count, char** words) {
    Play("without drawing", engine::Screen::Dummy);
    Play("drawn at 1080 x 1920", engine::Screen::Offscreen, count > 1 ? words[1] : "");
}

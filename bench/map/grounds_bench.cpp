// What a frame of the grounds costs while the player moves them about: the game itself, and with its drawing.
//   bench_map [PICTURE-FOLDER]
#include <unistd.h>

#include <cmath>
#include <filesystem>

#include "bench/measure_frames.h"
#include "bench/test_board.h"
#include "engine/ui/camera.h"
#include "engine/ui/input_system.h"
#include "game/data/save/user_data.h"
#include "game/map/camera_manager.h"
#include "game/map/map_manager.h"
#include "game/map/out_game.h"
#include "game/map/slots/changeable_press_interaction_obj.h"

using namespace QX;

namespace {

// Everything that can be planted stands there in full growth.
void PlantEverything() {
    for (MapAreaFacade* area : OutGame::Instance->mapManager->GetAllAreaDataList())
        for (int i = 0; i < area->ChangeableCount(); ++i) {
            ChangeablePressInteractionObj& bed = *area->GetChangeableItem(i);
            if (const auto* row = GameTables::Get<ChangeableObjectRow>(bed.RowKey()))
                bed.TryChangeAfter(0, row->GetAfterImage(0));
        }
}

// The area with the most pictures.
engine::Object& FullestArea() {
    engine::Object* fullest = nullptr;
    size_t most = 0;
    for (MapAreaFacade* area : OutGame::Instance->mapManager->GetAllAreaDataList()) {
        const size_t pictures = area->GetObject().AllInChildren<engine::SpriteRenderer>(false).size();
        if (!fullest || pictures > most) fullest = &area->GetObject(), most = pictures;
    }
    return *fullest;
}

// What lies above it would be measured in its place.
void ShowOnly(engine::Object& root) {
    engine::Object& scene = *root.Parent();
    for (size_t i = 0; i < scene.ChildCount(); ++i) scene.Child(i).SetActive(&scene.Child(i) == &root);
}

void Play(const char* name, engine::Screen screen, const std::string& pictures = {}) {
    const auto folder =
        std::filesystem::temp_directory_path() / ("thatchwood-bench-" + std::to_string(getpid()));
    // The grounds come with every game scene; here nothing lies above them.
    const auto app = OpenTestBoard(folder, screen);
    for (int i = 0; i < 30 || !OutGame::Instance->HasStarted(); ++i) app->Frame(1.0 / 60);
    ShowOnly(OutGame::Instance->Root());
    PlantEverything();
    OutGame::Instance->cameraManager->MoveTo(FullestArea());
    for (int i = 0; i < Brief(120, 10); ++i) app->Frame(1.0 / 60);
    if (!pictures.empty()) app->SavePicture(pictures + "/grounds.png");

    std::printf("%s\n", name);
    Measure("nobody touches them", *app, [](int) {});
    engine::InputSystem& input = app->Input();
    input.InjectPointer(0, engine::TouchPhase::Began, {540, 960});
    Measure("the player pans", *app, [&](int i) {
        const float way = static_cast<float>(i) / 40;
        input.InjectPointer(0, engine::TouchPhase::Moved,
                            {540 + 300 * std::sin(way), 960 + 400 * std::sin(way * 0.7f)});
    });
    std::filesystem::remove_all(folder);
}

}  // namespace

int main(int count, char** words) {
    Play("without drawing", engine::Screen::Dummy);
    Play("drawn at 1080 x 1920", engine::Screen::Offscreen, count > 1 ? words[1] : "");
}
